/*
 * Checks the order of progress points, the size and wording of the review deck, and the milestone
 * sentence, all through plain functions without rendering. The helper `point` makes a due point
 * with modest progress, and the cases override just the fields that matter to them.
 */
import { expect, test } from "vitest";
import { compareLearningProgress, type LearningProgressPoint } from "../learning/progress-summary";
import { nextMilestoneText } from "./milestones";
import { buildGentleReviewDeckView } from "./review-deck";

const point = (key: string, change: Partial<LearningProgressPoint> = {}): LearningProgressPoint => ({
  key,
  label: key,
  stage: "supported",
  attempts: 1,
  masteryStage: 1,
  masteryLabelKey: "initial_practice",
  isDueNow: true,
  ...change,
});

test("what is due, least known and longest not practised comes first", () => {
  // Due comes before not due, even when the latter is at stage 0. Among due points a lower stage
  // comes first and null comes after 4; within a stage, never practised precedes the older date,
  // then the newer. "b" and "c" differ in key and label alone.
  const ordered = [
    point("a", { masteryStage: 0, masteryLabelKey: "new" }),
    point("never"),
    point("long ago", { lastPracticedAt: "2026-01-01T00:00:00Z" }),
    point("b", { lastPracticedAt: "2026-02-01T00:00:00Z" }),
    point("c", { lastPracticedAt: "2026-02-01T00:00:00Z" }),
    point("mastered", { masteryStage: 4 }),
    point("unclear", { masteryStage: null }),
    point("not due", { isDueNow: false, masteryStage: 0 }),
  ];
  // Sorting starts from the reverse, so a comparator that called "b" and "c" equal would leave "c"
  // first and fail.
  expect([...ordered].reverse().sort(compareLearningProgress)).toEqual(ordered);
});

test.for<[due: number, cards: number, introduction: string, more: boolean]>([
  [0, 0, "Come back whenever you would like to practise.", false],
  [1, 1, "Try this expression whenever you like.", false],
  [3, 3, "Try these 3 expressions whenever you like.", false],
  [7, 5, "Try these 5 expressions when you like. The others can wait until another time.", true],
])("%i expressions that are due make a deck of %i", ([due, cards, introduction, more]) => {
  // The first `due` of eight points are due. With 7 of them and a cap of 5, the deck has five
  // cards and a hint about the rest.
  const points = Array.from({ length: 8 }, (_, number) => point(`p${number}`, { isDueNow: number < due }));
  const deck = buildGentleReviewDeckView(points, { cap: 5, locale: "en" });
  expect([deck.items.length, deck.introduction, deck.remainingHint !== undefined]).toEqual([cards, introduction, more]);
});

test("the way to the next milestone", () => {
  const line = (kind: string, remaining: number, threshold: number) => ({
    kind,
    steps: [],
    next: { remaining, threshold, progress: 0 },
  });
  expect(nextMilestoneText(line("reviews", 1, 5), "en")).toBe("1 more personalized review to 5");
  expect(nextMilestoneText(line("dailies", 2, 10), "en")).toBe("2 more Daily readings to 10");
  expect(nextMilestoneText(line("anything", 2, 10), "zh")).toBe("距 10 次还差 2 次");
  expect(nextMilestoneText({ kind: "chats", steps: [] }, "en")).toBe("All milestones reached");
});
