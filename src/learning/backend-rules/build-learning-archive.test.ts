/*
 * Checks how stored speaking reviews become an archive of learning points with mastery, evidence
 * and the date of the next review. Most cases pass made-up turns through build, which wraps them
 * in one review around a single corrected sentence and fixes the clock and the zone. The cases
 * cover both evidence policies, what is refused as evidence, points that clash or can't be used,
 * and excerpts cut from a finished archive. The last one feeds in random data to show that reading
 * it doesn't throw.
 */
import { describe, expect, test } from "vitest";
import { nonsenseMaker } from "../nonsense.fixture";
import { freeChatLearningContext } from "../review/learning-context";
import { buildFreeChatLearningArchive } from "./build-learning-archive";
import { nextFreeChatReviewAt } from "./review-dates";

// New York changes its clocks in these cases. 14:30Z on 6 March is 9:30 in winter time, and 9:30 a
// week later is 13:30Z in summer time. The skipped 2:30 of 8 March becomes 3:30, and of the two
// 1:30s on 1 November the earlier is taken, with its milliseconds kept.
test.each([
  ["the same time of day, an hour less away", "2026-03-06T14:30:00.000Z", 7, "2026-03-13T13:30:00.000Z"],
  ["a time that the clocks skip", "2026-03-07T07:30:00.000Z", 1, "2026-03-08T07:30:00.000Z"],
  ["a time that comes twice", "2026-10-31T05:30:00.250Z", 1, "2026-11-01T05:30:00.250Z"],
])("the next review: %s", (_case, at, days, expected) => {
  expect(nextFreeChatReviewAt(at, days, "America/New_York")).toBe(expected);
});

/**
 * The key is what the excerpt tests ask for; label and types are what the conflict test varies.
 */
const target = { key: "past_simple", label: "Past simple", types: ["tense"] };
const point = { sourceId: "m1", original: "I go", improved: "I went", explanation: "It is over.", learning: target };
const messages = [{ id: "m1", content: "Yesterday I go home", occurredAt: "2026-01-01T02:00:00.000Z" }];
/**
 * Later than the review dates expected below, so those reviews are already due.
 */
const now = new Date("2026-02-01T00:00:00.000Z");

/** A turn of the review, on a day of January at noon. */
const turn = (day: number, kind: string, more: object = {}, assessment: object = {}) => ({
  index: 0,
  kind: "practice",
  requestId: `r${day}`,
  user: "I went home",
  assistant: "Well done.",
  at: new Date(Date.UTC(2026, 0, day, 4)).toISOString(),
  promptModeBefore: "application",
  modelProvidedBefore: false,
  assessment: { kind, quote: `I went home ${day}`, ...assessment },
  ...more,
});

/**
 * The null and the object with a number for its points go in ahead of the real review, so each
 * case also shows that broken episodes don't stop the build.
 */
function build(events: object[], episode: object = {}, points: object[] = [point]) {
  const review = { id: "e", sessionId: "s", startedAt: "2026-01-01T02:00:00.000Z", points, events, ...episode };
  return buildFreeChatLearningArchive([null, { points: 1 }, review], messages, { now, timeZone: "Asia/Singapore" });
}
/**
 * Spread into the review, this starts the second policy before the first turn, so the turns are
 * judged by it.
 */
const version2 = { learningEvidenceV2From: "2026-01-01T00:00:00.000Z" };

describe("evidence of the first policy", () => {
  test("a varied use on another day raises mastery to three", () => {
    const first = turn(2, "independent_success", {}, { application: { context: "at home", contrast: null } });
    // Refers to the first turn, since turn(2) gets the requestId "r2".
    const contrast = { requestId: "r2", reason: "another place" };
    const varied = turn(5, "independent_success", {}, { application: { context: "at work", contrast } });
    // Mastery 3 puts the next review seven days after the use on 5 January.
    expect(build([first, varied]).points[0]).toMatchObject({
      mastery: 3,
      basis: "varied_across_days",
      nextReviewAt: "2026-01-12T04:00:00.000Z",
      due: true,
    });
    // Without a context that differs from the first, the second success stays at mastery 2 and the
    // review comes after three days, on the 8th.
    expect(build([first, turn(5, "independent_success")]).points[0]).toMatchObject({
      mastery: 2,
      basis: "independent",
      nextReviewAt: "2026-01-08T04:00:00.000Z",
    });
  });

  test("a difficulty lowers it, and support keeps an earlier review", () => {
    const events = [turn(2, "independent_success"), turn(3, "supported_success"), turn(4, "needs_work")];
    // The success on the 2nd alone would lead to the 5th. The supported use on the 3rd brings the
    // review forward to the 4th, without lowering mastery.
    expect(build(events.slice(0, 2)).points[0]).toMatchObject({ mastery: 2, nextReviewAt: "2026-01-04T04:00:00.000Z" });
    expect(build(events).points[0]).toMatchObject({ mastery: 1, basis: "recent_difficulty" });
  });
});

describe("evidence of the second policy", () => {
  const mastery = (events: object[]) => build(events, version2).points[0];

  test("credits one use a day, and none on the day of the sentence itself", () => {
    // The sentence was said on this same local day, so the success earns nothing: no review date
    // is set, yet the point is due.
    expect(mastery([turn(1, "independent_success")])).toMatchObject({ mastery: 0, nextReviewAt: null, due: true });
    const days = [turn(1, "independent_success"), turn(2, "independent_success")];
    expect(mastery(days)).toMatchObject({ mastery: 2, nextReviewAt: "2026-01-05T04:00:00.000Z" });
    // A requestId of its own makes this a separate turn, but the day has already been credited and
    // mastery stays at 2.
    expect(mastery([...days, turn(2, "independent_success", { requestId: "again" })])).toMatchObject({ mastery: 2 });
    // Three credited days, the 2nd to the 4th, reach mastery 4; the turn on the 1st still adds
    // nothing.
    expect(mastery([...days, turn(3, "independent_success"), turn(4, "independent_success")])).toMatchObject({
      mastery: 4,
    });
  });

  // The assessment says independent_success in all four rows. The recorded kind follows from the
  // turn's own fields on prompt mode and given wording, and a missing field leaves the success
  // unclassified.
  test.each([
    ["repeated", { promptModeBefore: "repeat" }, "supported_success", "repetition"],
    ["with the wording given", { modelProvidedBefore: true }, "supported_success", "prompted_application"],
    ["without support", {}, "independent_success", "spontaneous_use"],
    ["for unknown reasons", { modelProvidedBefore: undefined }, "unclassified_success", "unclassified"],
  ])("a success %s", (_case, more, kind, practice) => {
    expect(mastery([turn(2, "independent_success", more)])?.evidence).toMatchObject([
      { kind, practice, policyVersion: 2 },
    ]);
  });
});

test("what counts as evidence", () => {
  const roundId = "0f8fad5b-d9cb-469f-a165-70867728950e";
  const workout = {
    kind: "supported_use",
    assessmentBasis: "saved_workout_submission",
    roundId,
    exerciseId: "exercise_03",
    requestId: `workout:${roundId}:exercise_03`,
    assistant: "",
  };
  const evidence = (event: object) => build([event]).points[0]?.evidence.length;
  expect(evidence(turn(2, "supported_use", workout))).toBe(1);
  // Only exerciseId changes while requestId still names exercise_03, and the evidence is dropped.
  expect(evidence(turn(2, "supported_use", { ...workout, exerciseId: "exercise_06" }))).toBe(0);
  // A turn at exactly the archive's time counts; one a millisecond later lies in the future and
  // doesn't.
  expect(evidence(turn(2, "needs_work", { at: now.toISOString() }))).toBe(1);
  expect(evidence(turn(2, "needs_work", { at: "2026-02-01T00:00:00.001Z" }))).toBe(0);
  expect(evidence(turn(2, "needs_work", { kind: "navigation" }))).toBe(0);
  // This is the name of a practice, not an accepted kind of assessment.
  expect(evidence(turn(2, "spontaneous_use"))).toBe(0);
});

test("one turn counts once across points, and contradicting points are in conflict", () => {
  const other = { ...point, learning: { ...target, key: "other_key" } };
  // Both events carry the requestId "r2" but point at different learning points by index. The
  // first point gets the evidence and the second none.
  const events = [turn(2, "needs_work"), turn(2, "needs_work", { index: 1 })];
  expect(build(events, {}, [point, other]).points.map(({ evidence }) => evidence.length)).toEqual([1, 0]);

  const labelled = (label: string, types = ["tense"]) => ({ ...point, learning: { ...target, label, types } });
  // Case and punctuation in a label make no conflict.
  expect(build([], {}, [point, labelled("PAST simple!")]).points[0]).toMatchObject({ mastery: 0 });
  // Different types under one key do: mastery becomes null, while the evidence is still kept.
  const conflict = build([turn(2, "needs_work")], {}, [point, labelled("Past simple", ["tense", "agreement"])]);
  expect(conflict.points[0]).toMatchObject({ mastery: null, basis: "classification_conflict", evidence: [{}] });
});

test("points without their words or without a target are left out", () => {
  const archive = build([], {}, [{ ...point, original: "I do" }, { ...point, learning: null }, point]);
  expect(archive).toMatchObject({ version: 1, policy: "learning-evidence/v1", totalPoints: 1, unclassifiedPoints: 1 });
});

test("an excerpt takes what fits, with counts of the whole", () => {
  const second = { ...point, learning: { ...target, key: "second" } };
  const events = [2, 3, 4, 5].map((day) => turn(day, "independent_success"));
  const archive = build([...events, turn(6, "needs_work")], {}, [point, second]);
  // The callback decides whether an excerpt fits. Here it accepts fewer than two points, so one of
  // the two is left out and counted as omitted.
  const excerpt = freeChatLearningContext(archive, ["past_simple"], ({ points }) => points.length < 2);
  expect(excerpt).toMatchObject({
    includedPoints: 1,
    omittedPoints: 1,
    points: [{ examples: [], examplesOmitted: 1, totalEvidence: 5 }],
  });
  // The latest three of the five turns remain, oldest first, while totalEvidence still says 5.
  expect(excerpt?.points[0]?.evidence.map(({ requestId }) => requestId)).toEqual(["r4", "r5", "r6"]);
  // A refused point doesn't end the search: past_simple is turned down and the next point is still
  // tried.
  const refusing = freeChatLearningContext(
    archive,
    ["past_simple"],
    ({ points }) => points[0]?.target.key === "second",
  );
  expect(refusing?.points.map((entry) => entry.target.key)).toEqual(["second"]);
  // An excerpt of an excerpt keeps the counts of the full archive instead of counting what was
  // left.
  expect(freeChatLearningContext(excerpt)?.points[0]).toMatchObject({ examplesOmitted: 1, totalEvidence: 5 });
});

// The episodes are random values and damaged copies of a good review. The build must not throw and
// can yield no more than the one point that the good review holds.
test("stored reviews may hold anything", () => {
  const { nonsense, nearMiss } = nonsenseMaker(5);
  const good = { id: "e", sessionId: "s", points: [point], events: [turn(2, "independent_success")], ...version2 };
  for (let round = 0; round < 1_000; round++) {
    const archive = buildFreeChatLearningArchive([nonsense(), nearMiss(good)], messages, { now });
    expect(archive.points.length).toBeLessThanOrEqual(1);
  }
});
