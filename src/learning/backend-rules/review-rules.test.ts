/*
 * Checks the rules around a speaking review: when it is offered, what carries into the next
 * session, which points and teaching count, and how days, stages and voice turns are judged. The
 * review cases spread `point`, `learning` and `practising` into copies, so each differs from the
 * base in what it tests and leaves nothing behind for the next. Time enters through `now`, which
 * keeps the day and stage cases independent of the clock.
 */
import { describe, expect, test } from "vitest";
import { emptyReviewPractice } from "../review/practice-attempts";
import type { FreeChatReviewState } from "../review/review-records";
import { freeChatReviewCadence } from "./cadence-settings";
import { freeChatNeedsNewSegment, freeChatStage, freeChatVoiceTurnAllowed } from "./conversation-days";
import { carryFreeChatReview } from "./review-carry";
import { freeChatReviewContext } from "./review-context";
import {
  freeChatReviewModelProvided,
  preferMeaningfulReviewPoints,
  verifiedFreeChatGapEvidence,
} from "./review-points";
import { freeChatPracticeTeachingSource, freeChatReviewReadyText, freeChatReviewText } from "./review-texts";

const point = { sourceId: "u", original: "I lack the word", improved: "I'm stuck", explanation: "A short way." };
const learning = { key: "stuck", label: "Stuck", types: ["expression_gap" as const] };
/**
 * `points` and `progress` run in parallel under `index`, so with one entry in each, 0 is the last
 * valid index.
 */
const practising: FreeChatReviewState = {
  status: "practice",
  baseline: 4,
  through: 9,
  points: [{ ...point, learning }],
  index: 0,
  progress: [emptyReviewPractice()],
  promptMode: "repeat",
  sourceFloor: 3,
};

test("a running review goes on in the next session; a mere invitation doesn't", () => {
  // The old 4, 9 and 3 must not survive into the new session: they become 0, -1 and -1, and the
  // old id is kept as the origin.
  expect(carryFreeChatReview(practising, "old")).toMatchObject({
    baseline: 0,
    through: -1,
    sourceFloor: -1,
    originSessionId: "old",
  });
  // Index 1 is past the single point, so there is nothing left to carry.
  expect(carryFreeChatReview({ ...practising, index: 1 }, "old")).toBeUndefined();
  expect(carryFreeChatReview({ ...practising, status: "offered" }, "old")).toBeUndefined();
  const card = { sessionId: "c", title: "Dogs", sources: [], parentThrough: 5, parentSourceFloor: 2 };
  // A card makes an offer worth carrying, unlike the bare one above. `through` keeps its 9, while
  // the card's parent positions 5 and 2 go back to -1.
  expect(carryFreeChatReview({ ...practising, status: "offered", card }, "old")).toMatchObject({
    through: 9,
    card: { parentThrough: -1, parentSourceFloor: -1 },
  });
});

test("the context of a practice turn shows the archive of its point alone", () => {
  const other = { ...learning, key: "other" };
  const archived = (target: typeof learning) => ({ target, evidence: [] });
  const learningArchive = { totalPoints: 2, points: [archived(learning), archived(other)] } as never;
  // 6 less the baseline of 4 gives the 2 turns since the review.
  const context = freeChatReviewContext({ ...practising, learningArchive }, 6);
  expect(context).toMatchObject({
    turnsSinceReview: 2,
    invitation: "not_due",
    sources: [],
    practice: { defaultLimit: 3 },
  });
  expect(context.learningArchive).toMatchObject({
    includedPoints: 1,
    omittedPoints: 1,
    points: [{ target: learning }],
  });
});

// 7, 10 and 1000 are taken as they stand. A zero, a leading zero, a space or a decimal point drops
// the whole setting to 10, and so does 1001, which isn't clamped to 1000.
test.each([
  ["10", 10],
  ["1000", 1000],
  ["7", 7],
  ["0", 10],
  ["010", 10],
  ["1001", 10],
  [" 12", 10],
  ["12.0", 10],
  ["", 10],
])("the setting %j", (setting, first) => {
  expect(
    freeChatReviewCadence({ FREE_CHAT_REVIEW_INVITE_TURNS: setting, FREE_CHAT_REVIEW_REPEAT_ENABLED: "no" }),
  ).toEqual({
    first,
    repeat: 5,
    repeatEnabled: true,
    maxDeclines: 2,
  });
});

describe("review points", () => {
  test("polish comes only when there is nothing else", () => {
    const polish = { ...point, kind: "minor_polish" as const };
    const correction = { ...point, kind: "correction" as const };
    // The input order is reversed on purpose: the point with a learning target must move ahead of
    // the correction, and the polish must go.
    expect(preferMeaningfulReviewPoints([polish, correction, { ...point, learning }])).toEqual([
      { ...point, learning },
      correction,
    ]);
    expect(preferMeaningfulReviewPoints([polish])).toEqual([polish]);
  });

  test("a gap needs the very next reply to fill it", () => {
    const gapEvidence = {
      sourceId: "u",
      quote: "lack",
      simpleSaying: "I'm stuck",
      replySourceId: "a",
      basis: "explicit_help",
    };
    const said = { id: "u", role: "user", content: "I lack the word", sessionId: "s" };
    const reply = { id: "a", role: "assistant", content: "Say: I'm stuck.", sessionId: "s" };
    const verify = (...messages: (typeof said)[]) => verifiedFreeChatGapEvidence({ ...point, gapEvidence }, messages);
    expect(verify(said, reply)).toEqual(gapEvidence);
    // One more learner message in between breaks the link, even with the right reply following.
    // The next case breaks it by session instead.
    expect(verify(said, { ...said, id: "x" }, reply)).toBeUndefined();
    expect(verify(said, { ...reply, sessionId: "t" })).toBeUndefined();
  });

  test("a wording counts as given only in whole words", () => {
    expect(freeChatReviewModelProvided("You can say: I'M  STUCK!", "I'm stuck")).toBe(true);
    expect(freeChatReviewModelProvided("unstuck", "stuck")).toBe(false);
  });
});

test("new teaching counts when the task has changed", () => {
  const held = { index: 0, mode: "repeat" as const, text: "old" };
  const current = { ...practising, practiceTeaching: held };
  const teaching = { text: "new" };
  // `toBe` asks for the very same object: status, index and mode are unchanged and no event came,
  // so the held teaching stays.
  expect(freeChatPracticeTeachingSource(practising, current, undefined, teaching)).toBe(held);
  const applying = { ...current, promptMode: "application" as const };
  // The switch from repeat to application is a new task, so the reply's teaching is taken and
  // stamped with the current index and mode.
  expect(freeChatPracticeTeachingSource(practising, applying, undefined, teaching)).toEqual({
    text: "new",
    index: 0,
    mode: "application",
  });
  expect(
    freeChatPracticeTeachingSource(practising, { ...current, status: "chat" }, undefined, teaching),
  ).toBeUndefined();
});

test("texts around a review", () => {
  // Trailing spaces are ignored when looking for the notice, but the text comes back with them
  // untouched.
  expect(freeChatReviewText("Hi. Bye.  ", undefined, "Bye.")).toBe("Hi. Bye.  ");
  expect(freeChatReviewText("Hi.", undefined, "Bye.")).toBe("Hi.\n\nBye.");
  expect(freeChatReviewReadyText(undefined, undefined, false, " I go home ")).toContain("You said, “I go home”.");
  // 121 is one over the limit for quoting; a question or an empty sentence isn't quoted either.
  for (const sentence of ["x".repeat(121), "Why?", ""]) {
    expect(freeChatReviewReadyText(undefined, undefined, false, sentence)).toMatch(
      /^We can make one of your sentences/,
    );
  }
});

describe("conversation days", () => {
  // Midnight UTC is 08:00 on the 10th in Singapore, so the segment's day is still today.
  const now = new Date("2026-01-10T00:00:00.000Z");
  const segment = { day: "2026-01-10", timeZone: "Asia/Singapore" };

  // A past day or a closing makes a new segment due, but something pending that expires 1 ms after
  // `now`, or an open activity, holds it back.
  test.each([
    ["today", segment, false],
    ["yesterday", { ...segment, day: "2026-01-09" }, true],
    ["closed", { ...segment, closedAt: "2026-01-10" }, true],
    ["closed with something pending", { ...segment, closedAt: "x", pending: { expires: now.getTime() + 1 } }, false],
    ["yesterday with an activity open", { ...segment, day: "2026-01-09", child: {} }, false],
  ])("a new one is due: %s", (_case, value, due) => {
    expect(freeChatNeedsNewSegment(value, now)).toBe(due);
  });

  test("a week away makes a return", () => {
    expect(freeChatStage("2026-01-03T00:00:00.000Z", now)).toBe("reengagement");
    // One millisecond short of seven full days still counts as returning; exactly seven is the
    // first reengagement.
    expect(freeChatStage("2026-01-03T00:00:00.001Z", now)).toBe("returning");
    expect(freeChatStage("long ago", now)).toBe("newcomer");
  });

  test("voice turns come in order, and the last may come again", () => {
    const last = { index: 3, requestId: "r1" };
    const allowed = (index: number | undefined, id = "r1") => freeChatVoiceTurnAllowed(last, index, id);
    expect([allowed(3), allowed(4, "r2")]).toEqual([true, true]);
    // In turn: the last index under another request id, a step back, an index far ahead, a
    // fraction, and no index although a turn came before.
    expect([allowed(3, "r2"), allowed(2), allowed(10_001), allowed(2.5), allowed(undefined)]).not.toContain(true);
    expect(freeChatVoiceTurnAllowed(undefined, undefined, "r")).toBe(true);
  });
});
