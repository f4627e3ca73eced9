/*
 * Follows a newcomer from the first invitation to regular sessions, and checks when the coach may
 * ask profile questions. One catalog, built from a small set of cards, feeds both the invitation
 * tests and the session goals. In the invitation tests each state comes from the one before, as it
 * would between turns. The profile tests instead vary a single input one field at a time.
 */
import { describe, expect, test } from "vitest";
import type { OnboardingEvent } from "../onboarding-event";
import {
  applyOnboardingEvent,
  EMPTY_ONBOARDING,
  type OnboardingState,
  onboardingCatalog,
  onboardingContext,
  onboardingVisit,
} from "./onboarding-progress";
import { type ProfilePolicyInput, profilePolicy, profileQuestionAllowed } from "./profile-questions";
import { freeChatSessionGoals, proactivePrompt, sessionGoalAllows } from "./session-goals";

/**
 * The counts lie around the minimum of three cards: news falls short with 2, and "any" is no kind
 * of practice, however many cards it has.
 */
const cards = Object.entries({
  picture_talk: 5,
  spot_difference: 3,
  read_and_listen: 4,
  mixed: 3,
  news: 2,
  any: 9,
}).flatMap(([mode, count]) => Array.from({ length: count }, (_, place) => ({ mode, id: `${mode} ${place}` })));
const catalog = onboardingCatalog(cards, ["read_and_listen 1"]);

test("kinds of practice come in turns, and only with enough cards", () => {
  // The first round takes the best-stocked kind of each rank: picture_talk with 5 cards,
  // read_and_listen, then mixed. Only the second round reaches spot_difference, which shares the
  // first rank but has 3 cards.
  expect(catalog.map(({ mode }) => mode)).toEqual(["picture_talk", "read_and_listen", "mixed", "spot_difference"]);
  expect(catalog.map(({ experienced }) => experienced)).toEqual([false, true, false, false]);
});

describe("newcomer invitations", () => {
  // The fifth argument, blocked, stays false throughout, so a refused invitation comes from the
  // state or the timing.
  const context = (state: OnboardingState, turns: number, atEntry = false, session = "s") =>
    onboardingContext(catalog, state, session, turns, false, atEntry);
  const apply = (state: OnboardingState, action: OnboardingEvent["action"], turns: number, quote = "no thanks") =>
    applyOnboardingEvent(state, { action, quote }, context(state, turns, true), "s");

  // Columns are state, completed turns, at the entry, and whether an invitation is allowed. In the
  // same session five turns must pass: 8 - 4 is too few even at the entry, 9 - 4 is enough.
  test.each([
    ["at the entry", EMPTY_ONBOARDING, 0, true, true],
    ["too early", EMPTY_ONBOARDING, 5, false, false],
    ["in time", EMPTY_ONBOARDING, 6, false, true],
    ["soon after the last", { ...EMPTY_ONBOARDING, lastSession: "s", lastCompletedTurn: 4 }, 8, true, false],
    ["later", { ...EMPTY_ONBOARDING, lastSession: "s", lastCompletedTurn: 4 }, 9, false, true],
    ["after two refusals", { ...EMPTY_ONBOARDING, refusals: 2 }, 9, true, false],
    ["when closed", { ...EMPTY_ONBOARDING, closed: true }, 9, true, false],
  ])("%s", (_case, state, turns, atEntry, canInvite) => {
    expect(context(state, turns, atEntry).canInvite).toBe(canInvite);
  });

  test("go on to the next kind after a skip, and end with the second refusal", () => {
    const invited = apply(EMPTY_ONBOARDING, "invite", 0, "");
    expect(invited).toMatchObject({ offered: "picture_talk", lastSession: "s", lastCompletedTurn: 0 });
    const skipped = apply(invited, "skip", 1);
    // The skip came at turn 1, so turn 6 is timely again. picture_talk is skipped and
    // read_and_listen already visited, which leaves mixed.
    expect(context(skipped, 6)).toMatchObject({ offered: null, next: { mode: "mixed" } });
    const declined = apply(invited, "decline", 1);
    expect(declined).toMatchObject({ refusals: 1, closed: false });
    // A decline, unlike a skip, leaves the kind available, so picture_talk is offered a second
    // time.
    const again = apply(declined, "invite", 6, "");
    expect(apply(again, "decline", 7)).toMatchObject({ refusals: 2, closed: true });
    // Trying the very kind that was offered wipes out the earlier refusal.
    expect(onboardingVisit(again, "picture_talk")).toMatchObject({ refusals: 0, experienced: ["picture_talk"] });
  });

  test("are refused with a reason", () => {
    expect(() => apply(EMPTY_ONBOARDING, "skip", 0)).toThrow("There is no newcomer invitation to decline or skip");
    expect(() => apply(EMPTY_ONBOARDING, "close", 0, " ")).toThrow("Newcomer choice needs evidence text");
    expect(() => apply({ ...EMPTY_ONBOARDING, closed: true }, "invite", 0)).toThrow(
      "Newcomer invitation is not available this turn",
    );
    // Closing works without an open invitation, but it still needs the learner's words.
    expect(apply(EMPTY_ONBOARDING, "close", 0).closed).toBe(true);
  });
});

test("a session's goals decide what the coach brings up", () => {
  const progress = { taskVisits: 2.7, profileAnswered: true, reviewCompleted: false };
  const newcomer = freeChatSessionGoals(catalog, false, { ...progress, taskVisits: 1 });
  // One task visit and one answered profile question make 2; three of the four kinds in the
  // catalog are still untried.
  expect(newcomer).toMatchObject({ stage: "onboarding", completed: 2, target: 4, remainingOnboarding: 3 });
  expect(sessionGoalAllows(newcomer, "cards")).toBe(false);
  expect(sessionGoalAllows({ ...newcomer, regularTaskFallback: true }, "cards")).toBe(true);
  const regular = freeChatSessionGoals(catalog, true, progress);
  // The fraction is cut off: 2.7 visits count as 2 topic tasks.
  expect(regular).toMatchObject({ stage: "regular", topicTasks: { completed: 2 }, completed: 2, target: 3 });
  const flags = { busy: false, onboarding: true, review: true, cards: true, profile: true };
  expect(proactivePrompt(flags, regular)).toBe("review");
  expect(proactivePrompt({ ...flags, busy: true }, regular)).toBeNull();
});

describe("profile questions", () => {
  // The week's personal question is used up, and the newest question stands first in
  // recentQuestions.
  const input: ProfilePolicyInput = {
    enabled: true,
    ordinary: true,
    reserved: false,
    known: ["name"],
    paused: [],
    skipped: [],
    recentQuestions: (["city", "pet", "travel", "routine", "hometown"] as const).map((dimension) => ({ dimension })),
    turnsSinceQuestion: 2,
    segmentQuestionAsked: false,
    deepQuestionThisWeek: true,
  };

  test("leave out what is known, fresh or too personal", () => {
    const { allowed } = profilePolicy(input);
    // Only the four latest questions block their subject; hometown is the fifth and is open again.
    expect(allowed).toEqual(expect.arrayContaining(["food", "hometown"]));
    // name is known, city was just asked, and family and plan are personal subjects.
    for (const dimension of ["name", "city", "family", "plan"]) expect(allowed).not.toContain(dimension);
    expect(profilePolicy({ ...input, turnsSinceQuestion: 1 }).allowed).toEqual([]);
  });

  test("may only be repeated when the learner didn't understand", () => {
    const resumable = { dimension: "food", text: "What do you eat?" } as const;
    const policy = profilePolicy({ ...input, resumable });
    const unclear = { dimension: "food", status: "clarification", quote: "What?" } as const;
    expect(profileQuestionAllowed(policy, resumable, unclear)).toBe(true);
    // After a clarification the text must match exactly, even though food itself is allowed.
    expect(profileQuestionAllowed(policy, { ...resumable, text: "Do you cook?" }, unclear)).toBe(false);
    expect(profileQuestionAllowed(policy, { ...resumable, text: "Do you cook?" })).toBe(true);
    // Asking nothing passes even when profile questions are turned off.
    expect(profileQuestionAllowed({ ...policy, enabled: false }, null)).toBe(true);
  });
});
