/*
 * Exercises the speaking review from the model's raw decision to the plan of the spoken reply.
 * Small builders make messages, points, decisions and attempts, and states are reached by folding
 * decisions through the real transitions instead of being written out by hand where possible. The
 * suites cover the course of a review, what is refused, when invitations fall due, the source
 * handles and caption gate of the realtime model, and the coach's next move. A last test feeds in
 * malformed decisions to show that nothing throws.
 */
import { describe, expect, test } from "vitest";
import { freeChatReviewContext } from "../backend-rules/review-context";
import { nonsenseMaker } from "../nonsense.fixture";
import { freeChatReviewInvitation, normalizeFreeChatReviewCadence } from "./invitation-cadence";
import {
  applyReviewAttempt,
  emptyReviewPractice,
  type FreeChatReviewAttempt,
  freeChatReviewOutcome,
  reviewAttemptAllowed,
} from "./practice-attempts";
import {
  freeChatReviewSourceHandles,
  gateRealtimeFreeChatReview,
  resolveFreeChatReviewSources,
} from "./review-decision-tool";
import {
  FREE_CHAT_CARD_REVIEW_REQUEST,
  FREE_CHAT_DUE_REVIEW_REQUEST,
  type FreeChatReviewContext,
  type FreeChatReviewEvent,
  type FreeChatReviewState,
} from "./review-records";
import { allowedFreeChatReviewEvent } from "./review-state";
import { applyFreeChatReview, INITIAL_REVIEW_STATE } from "./review-transitions";
import { freeChatReviewSpokenTurn } from "./spoken-review-plan";

const message = (id: string, position: number, content: string) => ({ id, scope: "session", position, content });
/**
 * The shared chat: two sentences with mistakes, the app's own request at position 5, and a
 * sentence from earlier practice at 6. The positions matter, as tests below tell by a through of 5
 * or 6 whether the practice message was counted.
 */
const sources = [
  message("s1", 1, "I go there yesterday."),
  message("s2", 3, "She have two dogs."),
  message("s3", 5, FREE_CHAT_DUE_REVIEW_REQUEST),
  { ...message("p1", 6, "He don't know."), purpose: "speaking_review" },
];
const point = (sourceId: string, original: string, improved: string) => ({
  sourceId,
  original,
  improved,
  explanation: "That is how it is said.",
});
/**
 * Each original is an exact part of its message above; changing either text breaks the grounding
 * that most tests rely on.
 */
const went = point("s1", "I go there", "I went there");
const has = point("s2", "She have", "She has");
const knows = point("p1", "He don't", "He doesn't");

/**
 * Unrequested and without points by default, so a test spells out just what it depends on.
 */
const decision = (action: FreeChatReviewEvent["action"], more: Partial<FreeChatReviewEvent> = {}) => ({
  action,
  requested: false,
  points: [],
  ...more,
});
const tried = (kind: FreeChatReviewAttempt["kind"], requested = false): FreeChatReviewAttempt => ({
  kind,
  quote: "I went there",
  requested,
});

/** The state after some decisions, each taken at the same number of completed turns. */
function stateAfter(
  events: readonly FreeChatReviewEvent[],
  state: FreeChatReviewState = INITIAL_REVIEW_STATE,
  turns = 12,
) {
  // Twelve completed turns are enough for an unrequested offer under the default cadence; the
  // refusal table below uses 5 for one that comes too early.
  return events.reduce((current, event) => applyFreeChatReview(current, event, turns, sources), state);
}

/**
 * The learner asked, so the practice message is in the pool and through becomes 6. States are
 * never changed in place, so the tests can share this one.
 */
const practising = stateAfter([decision("accept", { requested: true, points: [went, has] })]);
const contextOf = (state: FreeChatReviewState, turns = 12) => freeChatReviewContext(state, turns, sources);

describe("a speaking review", () => {
  test("takes the points that quote the learner, one after another, and ends in chat", () => {
    expect(practising).toMatchObject({
      status: "practice",
      points: [went, has],
      index: 0,
      promptMode: "repeat",
      through: 6,
    });
    // The first point is answered alone and the second is passed without an attempt, which gives
    // the one independent and the one unassessed point in the outcome below.
    const second = stateAfter([decision("next", { attempt: tried("independent_success") })], practising);
    expect(second).toMatchObject({ status: "practice", index: 1, promptMode: "repeat" });
    const ended = stateAfter([decision("next")], second);
    // Leaving after 12 turns sets the baseline to 13. The points are gone, yet the outcome can
    // still be told because the progress stays.
    expect(ended).toMatchObject({ status: "chat", baseline: 13, points: [], through: 6 });
    expect(contextOf(ended).outcome).toMatchObject({
      total: 2,
      independent: 1,
      unassessed: 1,
      mastery: "not_assessed",
    });
  });

  test("asks to apply the wording after a first supported success, and for a choice at the limit", () => {
    const applying = stateAfter([decision("none", { attempt: tried("supported_success") })], practising);
    expect(applying.promptMode).toBe("application");
    // An unclear recording keeps the application task instead of falling back to repetition.
    const unclear = stateAfter([decision("none", { attempt: tried("recognition_uncertain") })], applying);
    expect(unclear.promptMode).toBe("application");
    const struggled = decision("none", { attempt: tried("needs_work") });
    // Starts from applying, not from unclear: one supported success and two tries that need work
    // make the 3 attempts. At that limit the mode is undefined, which means the learner must
    // choose.
    const choosing = stateAfter([struggled, struggled], applying);
    expect(choosing.promptMode).toBeUndefined();
    expect(contextOf(choosing).practice).toMatchObject({ attempts: 3, choiceRequired: true });
    // A fresh try is refused until the learner asks for one; then exactly one more counts.
    expect(stateAfter([struggled], choosing)).toBe(choosing);
    // Asking to continue lifts the limit without being a try itself: the next struggle is attempt
    // 4, and the choice is due again.
    const more = stateAfter([decision("none", { attempt: tried("continue_requested", true) })], choosing);
    expect(contextOf(more).practice?.choiceRequired).toBe(false);
    expect(contextOf(stateAfter([struggled], more)).practice).toMatchObject({ attempts: 4, choiceRequired: true });
  });

  // Each row breaks one rule of the transitions. The optional last number is the count of
  // completed turns, needed just for the early offer.
  test.each([
    ["an unrequested start", INITIAL_REVIEW_STATE, decision("accept", { points: [went] })],
    ["an offer before it is due", INITIAL_REVIEW_STATE, decision("offer"), 5],
    [
      "an attempt outside practice",
      { ...INITIAL_REVIEW_STATE, status: "offered" },
      decision("none", { attempt: tried("needs_work") }),
    ],
    ["a second offer", { ...INITIAL_REVIEW_STATE, status: "offered" }, decision("offer")],
    ["moving on after a try that needs work", practising, decision("next", { attempt: tried("needs_work") })],
    ["skipping without moving on", practising, decision("none", { attempt: tried("skip") })],
    ["declining with an attempt", practising, decision("decline", { attempt: tried("needs_work") })],
    ["a new start in practice", practising, decision("accept", { requested: true, points: [went] })],
  ] as [string, FreeChatReviewState, FreeChatReviewEvent, number?][])(
    "%s changes nothing and is not allowed",
    (_case, state, event, turns = 12) => {
      // toBe and not toEqual: an equal copy would look like an allowed decision to the callers,
      // who compare by identity.
      expect(applyFreeChatReview(state, event, turns, sources)).toBe(state);
      expect(allowedFreeChatReviewEvent(contextOf(state, turns), event)).toBeUndefined();
    },
  );

  // All rows are requested starts from chat, so nothing but the grounding of the points can refuse
  // them. With the same words twice, one point does survive, but 1 < 2 still refuses the whole
  // accept.
  test.each([
    ["words that were never said", [point("s1", "I went", "I had gone")]],
    ["the same words twice", [went, went]],
    ["a wording that changes nothing", [point("s1", "I go there", " I go there ")]],
    ["the app's own request", [point("s3", "Start a speaking review", "Begin a review")]],
    ["an unknown message", [point("s9", "I go there", "I went there")]],
  ])("refuses %s", (_case, points) => {
    expect(
      allowedFreeChatReviewEvent(contextOf(INITIAL_REVIEW_STATE), decision("accept", { requested: true, points })),
    ).toBeUndefined();
  });

  test("takes words from earlier practice only when the learner asked for the review", () => {
    const offered = stateAfter([decision("offer")]);
    expect(offered).toMatchObject({ status: "offered", invitationUsed: true });
    const accept = decision("accept", { points: [knows] });
    // Without a request the practice message is filtered out, no point is left, and the accept is
    // refused. The same points pass once requested is true.
    expect(allowedFreeChatReviewEvent(contextOf(offered), accept)).toBeUndefined();
    expect(allowedFreeChatReviewEvent(contextOf(offered), { ...accept, requested: true })).toBeDefined();
  });

  test("leaves quietly when nothing useful was found, back to where the card was opened", () => {
    const card = { sessionId: "c", title: "Dogs", sources, parentThrough: 2, parentSourceFloor: 1 };
    const nothing = decision("accept");
    // Through is 5, not 6: the unrequested accept leaves out the practice message, while the app's
    // request at 5 still counts as a position taken in, though it can't be quoted.
    expect(stateAfter([nothing], { ...INITIAL_REVIEW_STATE, status: "offered" })).toMatchObject({
      status: "chat",
      baseline: 13,
      through: 5,
      progress: [],
    });
    // The card's parent values win over the state's own: through becomes 2 and the floor goes from
    // 4 back to 1.
    const left = stateAfter([nothing], { ...INITIAL_REVIEW_STATE, status: "offered", card, sourceFloor: 4 });
    expect(left).toMatchObject({ status: "chat", through: 2, sourceFloor: 1, card: undefined });
  });

  test("in plain chat, nothing is nothing, whatever stands beside it", () => {
    // Neither the points nor the attempt could be read strictly, so this passes only by the short
    // cut for plain chat.
    const plain = { action: "none", requested: false, points: "?", attempt: 7 };
    expect(allowedFreeChatReviewEvent(contextOf(INITIAL_REVIEW_STATE), plain)).toEqual(decision("none"));
    const card = { sessionId: "c", title: "Dogs" };
    // With a card in the context it is no longer plain chat, so the whole value must be readable
    // and is refused.
    expect(allowedFreeChatReviewEvent({ ...contextOf(INITIAL_REVIEW_STATE), card }, plain)).toBeUndefined();
  });
});

// Calls the attempt rules directly with 3 attempts used up. Unrequested, a further try is refused;
// requested, it makes 4 attempts, of which 1 is extra.
test("at the limit a requested try counts and reaches the new limit at once", () => {
  const full = { ...emptyReviewPractice(), attempts: 3, needsWork: 3 };
  expect(reviewAttemptAllowed(full, "none", tried("needs_work"), "repeat", undefined)).toBe(false);
  expect(reviewAttemptAllowed(full, "none", tried("needs_work", true), "repeat", undefined)).toBe(true);
  expect(applyReviewAttempt(full, "none", tried("needs_work", true))).toMatchObject({ attempts: 4, extraAttempts: 1 });
  // The application step needs a try of its own.
  const last = { ...emptyReviewPractice(), attempts: 2, needsWork: 2 };
  // Two attempts are used, so this success would be the third and leave none for the application
  // it leads to.
  expect(reviewAttemptAllowed(last, "none", tried("supported_success"), "repeat", "application")).toBe(false);
});

// The first point has both a success and a failure and counts as independent; the second was
// skipped after a failure and counts as skipped, not as needing practice. The classes add up to
// the total: 1 independent, 1 skipped, 1 unassessed and 1 not practised make 4.
test("every point falls into one class of the outcome", () => {
  const practice = (changes: object) => ({ ...emptyReviewPractice(), ...changes });
  const outcome = freeChatReviewOutcome([
    practice({ attempts: 2, independent: 1, needsWork: 1 }),
    practice({ attempts: 1, needsWork: 1, skipped: true }),
    practice({ unassessedAdvance: true }),
    practice({}),
  ]);
  expect(outcome).toEqual({
    total: 4,
    attempts: 3,
    independent: 1,
    supported: 0,
    needsPractice: 0,
    skipped: 1,
    unassessed: 1,
    notPracticed: 1,
    mastery: "not_assessed",
  });
});

describe("invitations", () => {
  const turns = Array.from({ length: 30 }, (_, turn) => turn);
  // Gives the first turn from 0 to 29 at which each phase shows, or -1 if it never does. Index and
  // turn are the same number, so findIndex can be read as a turn.
  const phases = (state: Partial<FreeChatReviewState>, cadence = normalizeFreeChatReviewCadence(10)) => {
    const first = (wanted: string) =>
      turns.findIndex((turn) => freeChatReviewInvitation(state, turn, cadence) === wanted);
    return [first("natural_pause"), first("due")];
  };

  // The pairs are the first natural pause and the first due turn. After a decline they come 5 and
  // 10 turns past 11, at 16 and 21. Coming back at 6 opens a natural pause at 8, but the
  // invitation never becomes due.
  test.each([
    ["from the start", {}, [10, 20]],
    ["after a first decline at turn 10", { invitationUsed: true, baseline: 11, declinedAt: 11, declines: 1 }, [16, 21]],
    ["after a second decline", { invitationUsed: true, declinedAt: 11, declines: 2 }, [-1, -1]],
    ["after a review", { baseline: 4 }, [-1, -1]],
    ["two turns after coming back", { baseline: 4, returnOpportunity: { baseline: 6 } }, [8, -1]],
    ["while one is open", { status: "offered" } as const, [-1, -1]],
  ])("%s", (_case, state, expected) => {
    expect(phases(state)).toEqual(expected);
  });

  // One decline is enough here, where the default table needs two to end the invitations.
  test("a decline ends them when they are not to be repeated", () => {
    const once = { first: 10, repeat: 5, repeatEnabled: false };
    expect(phases({ declinedAt: 2, declines: 1 }, normalizeFreeChatReviewCadence(once))).toEqual([-1, -1]);
  });
});

describe("the realtime model", () => {
  test("names sources by their place, and only the context knows them", () => {
    // The last point names a message that no source has, to show that an unknown id is passed on
    // unchanged.
    const proposedPoints = [has, knows, point("s9", "a", "b")];
    const context: FreeChatReviewContext = { ...contextOf(INITIAL_REVIEW_STATE), history: { proposedPoints } };
    const shown = freeChatReviewSourceHandles(context);
    // The app's request gets no handle, and the practice message has a P handle of its own instead
    // of a place in this list.
    expect(shown.sources.map(({ id }) => id)).toEqual(["R1", "R2"]);
    expect(shown.history?.proposedPoints?.map(({ sourceId }) => sourceId)).toEqual(["R2", "P1", "s9"]);
    // A handle must match exactly: "R02" isn't read as "R2". It stays as written, so the grounding
    // later finds no such message and refuses it.
    const points = ["P1", "R2", "R02"].map((sourceId) => ({ ...went, sourceId }));
    const resolved = resolveFreeChatReviewSources(context, decision("accept", { points }));
    expect(resolved?.points.map(({ sourceId }) => sourceId)).toEqual(["p1", "s2", "R02"]);
  });

  // Null practice sources must work at each step: the handles show an empty list, "R2" still
  // resolves to s2, and the point passes the review rules.
  test("does without sources from practice", () => {
    const context: FreeChatReviewContext = { ...contextOf(INITIAL_REVIEW_STATE), practiceSources: null };
    const accept = decision("accept", { requested: true, points: [{ ...has, sourceId: "R2" }] });
    expect(freeChatReviewSourceHandles(context).practiceSources).toEqual([]);
    const event = resolveFreeChatReviewSources(context, accept);
    expect(allowedFreeChatReviewEvent(context, event)?.points).toEqual([has]);
  });

  test("may not invite, nor assess words without a caption", () => {
    // An offer from this model turns into a plain "none", even with a usable caption.
    expect(gateRealtimeFreeChatReview(decision("offer"), "Hello").event).toEqual(decision("none"));
    const assessed = decision("next", { attempt: tried("independent_success") });
    expect(gateRealtimeFreeChatReview(assessed, "I went there")).toEqual({ event: assessed, basis: "caption" });
    // A blank caption, the app's own request and a failed transcription hold no words of the
    // learner. The claimed success becomes an uncertain recognition, and "next" becomes "none", so
    // the review stays at the same point.
    for (const caption of ["  ", FREE_CHAT_CARD_REVIEW_REQUEST, "[Transcription failed]"]) {
      const { event, basis } = gateRealtimeFreeChatReview(assessed, caption);
      expect([event?.action, event?.attempt?.kind, basis]).toEqual([
        "none",
        "recognition_uncertain",
        "native_unverified",
      ]);
    }
  });
});

describe("the spoken reply", () => {
  // The event is unknown on purpose, so that malformed decisions can be passed as they would come
  // from a model.
  const plan = (state: FreeChatReviewState, event: unknown) => freeChatReviewSpokenTurn(contextOf(state), event);

  test("teaches the first point, and the next with feedback on the last", () => {
    const start = plan(INITIAL_REVIEW_STATE, decision("accept", { requested: true, points: [went, has] }));
    expect(start).toMatchObject({
      phase: "coach",
      first: true,
      total: 2,
      index: 0,
      point: went,
      practiceMode: "repeat",
    });
    const attempt = tried("independent_success");
    // The plan already speaks of the second point, while the feedback is about the first. In the
    // outcome the second still counts as not practised.
    expect(plan(practising, decision("next", { attempt }))).toMatchObject({
      phase: "coach",
      first: false,
      index: 1,
      point: has,
      practiceMode: "repeat",
      feedback: { point: went, assessment: attempt },
      outcome: { independent: 1, notPracticed: 1 },
    });
  });

  // Covers the ways out of a review and the cases with nothing to say. The last row lacks
  // requested and points, so it can't be read as a decision and gives no phase, even in the middle
  // of practice.
  test.each([
    [
      "no target",
      INITIAL_REVIEW_STATE,
      decision("accept", { requested: true }),
      { phase: "resume_chat", ending: "no_targets" },
    ],
    [
      "stopped",
      practising,
      decision("finish", { attempt: tried("needs_work") }),
      { ending: "stopped", outcome: { needsPractice: 1 } },
    ],
    ["the end", { ...practising, index: 1 }, decision("next"), { phase: "resume_chat", ending: "round_finished" }],
    [
      "a question",
      practising,
      decision("none", { attempt: tried("clarification") }),
      { phase: "coach", practiceMode: "clarify" },
    ],
    ["declined in chat", INITIAL_REVIEW_STATE, decision("decline"), { phase: "none" }],
    ["nonsense", practising, { action: "next" }, { phase: "none" }],
  ])("%s", (_case, state, event, expected) => {
    expect(plan(state, event)).toMatchObject(expected);
  });

  // Teaching belongs to one index and one mode. A first try that needs work keeps point 0 in
  // "repeat", so the text is given again; a first supported success moves on to "application", so
  // it is dropped.
  test("repeats earlier teaching only while its task stands", () => {
    const taught = { ...practising, practiceTeaching: { index: 0, mode: "repeat" as const, text: "Say it again." } };
    const context = { ...contextOf(taught), practiceTeaching: taught.practiceTeaching };
    const again = freeChatReviewSpokenTurn(context, decision("none", { attempt: tried("needs_work") }));
    expect(again).toHaveProperty("practiceTeaching", taught.practiceTeaching);
    const applying = freeChatReviewSpokenTurn(context, decision("none", { attempt: tried("supported_success") }));
    expect(applying).not.toHaveProperty("practiceTeaching");
  });
});

// Runs 2,000 values against a state in chat and one in practice, through the same chain of
// resolving, gating and planning. Every third value is plain nonsense and the others are near
// misses of a good decision, which get further into the rules. A phase that is a string is all
// that is asked, since which phase is right depends on the value.
test("no decision of a model makes the review rules throw", () => {
  const { nonsense, nearMiss } = nonsenseMaker(11);
  const good = decision("next", { attempt: tried("independent_success"), points: [went] });
  for (let round = 0; round < 2_000; round++) {
    const value = round % 3 === 0 ? nonsense() : nearMiss(good);
    for (const state of [INITIAL_REVIEW_STATE, practising]) {
      const resolved = resolveFreeChatReviewSources(contextOf(state), value);
      const { event } = gateRealtimeFreeChatReview(resolved, "I went there");
      expect(freeChatReviewSpokenTurn(contextOf(state), event).phase).toBeTypeOf("string");
    }
  }
});
