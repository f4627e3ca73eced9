/*
 * Turns progress points into a small, worded deck of what is due. `buildGentleReviewDeckView`
 * checks the locale, lets `selectGentleReviewBatch` filter, sort and cut the points, and then
 * labels each one that is left. `batchText` words the introduction in both languages, of which the
 * view picks one. The label functions are exported too, so a single point can be worded in the
 * same way as a card.
 */
import {
  compareLearningProgress,
  type LearningProgressPoint,
  type MasteryLabelKey,
  type ProgressPoint,
  progressView,
} from "../learning/progress-summary";
import { type InterfaceLanguage, uiText } from "../ui/ui-text";

const masteryLabels: Record<MasteryLabelKey, [english: string, chinese: string]> = {
  new: ["Newly noted", "新记下"],
  initial_practice: ["Practice started", "已开始练习"],
  next_day_consolidation: ["Growing familiar", "渐渐熟悉"],
  cross_week_consolidation: ["Using it across days", "跨天用得更熟"],
  mastered: ["Mastery recorded · revisit sometimes", "已有掌握记录 · 偶尔再练"],
  needs_evidence: ["Needs more evidence", "还需更多练习证据"],
};

const stageLabels: Record<LearningProgressPoint["stage"], [english: string, chinese: string]> = {
  not_practiced: ["Not practiced yet", "尚未练习"],
  supported: ["Practiced with support", "已在提示下练习"],
  independent: ["Expressed independently", "已有独立表达记录"],
  varied_across_days: ["Used across days and contexts", "已有跨天不同情境的使用记录"],
  recent_difficulty: ["Worth practicing again", "建议再练一练"],
  classification_conflict: ["Needs more evidence", "还需更多练习证据"],
};

/**
 * Index 0 is English and 1 is Chinese. A key that its table lacks gives an empty string instead of
 * an error.
 */
const inLanguage = (labels: [string, string] | undefined, chinese: boolean) => labels?.[chinese ? 1 : 0] ?? "";

export function learningMasteryLabel(key: MasteryLabelKey, chinese: boolean): string {
  return inLanguage(masteryLabels[key], chinese);
}

export function learningProgressStage(stage: LearningProgressPoint["stage"], chinese: boolean): string {
  return inLanguage(stageLabels[stage], chinese);
}

export function learningReviewDueHint(due: boolean | undefined, chinese: boolean): string | undefined {
  // False and undefined both give undefined, so a caller can leave the line out with a plain truth
  // test.
  return due ? inLanguage(["Ready to practise when you like", "今天可以顺手练一练"], chinese) : undefined;
}

/** The few expressions that are due and would do most good now. */
export function selectGentleReviewBatch(points: readonly ProgressPoint[], cap: number) {
  // Zero, negatives, fractions, NaN and Infinity are refused. A cap of -1 would otherwise make
  // `slice` drop the last point instead of limiting the batch.
  if (!Number.isSafeInteger(cap) || cap < 1) throw new Error("An explicit positive review batch cap is required");
  // `filter` returns a new array, so the sort in place leaves the caller's `points` in their
  // order.
  const due = points.filter((point) => progressView(point).isDueNow).sort(compareLearningProgress);
  const items = due.slice(0, cap);
  // With 7 due and a cap of 5, this is 2 and the copy mentions the others.
  const remainingDueCount = due.length - items.length;
  return { items, totalDueCount: due.length, remainingDueCount, copy: batchText(items.length, remainingDueCount > 0) };
}

function batchText(count: number, more: boolean) {
  // `more` needs no look here: the cap is at least 1, so an empty batch means that nothing was
  // due.
  if (count === 0) return { en: "Come back whenever you would like to practise.", zh: "想练时再来看看就好。" };
  const these = count === 1 ? "this expression" : `these ${count} expressions`;
  if (!more) return { en: `Try ${these} whenever you like.`, zh: `想练时可以顺手练这${count}条。` };
  return {
    en: `Try ${these} when you like. The others can wait until another time.`,
    zh: `想练时先顺手练这${count}条，其余可以留到下次。`,
  };
}

export function buildGentleReviewDeckView(
  points: readonly ProgressPoint[],
  options: { cap: number; locale: InterfaceLanguage },
) {
  // Checked at run time besides the type. The `?.` makes missing options fail with this message
  // too.
  if (options?.locale !== "en" && options?.locale !== "zh")
    throw new Error("An explicit supported review locale is required");
  const { cap, locale } = options;
  const chinese = locale === "zh";
  const { items, totalDueCount, remainingDueCount, copy } = selectGentleReviewBatch(points, cap);
  // `remainingHint` is set only if the cap cut something off. `encouragement` is set only if
  // nothing is due, and then equals the introduction.
  return {
    items: items.map((point) => {
      // The batch holds the points as they were passed in, so the derived fields have to be worked
      // out again here.
      const { key, label, masteryStage, masteryLabelKey, nextReviewDueAt, isDueNow, stage } = progressView(point);
      return {
        key,
        label,
        masteryStage,
        masteryLabelKey,
        nextReviewDueAt,
        isDueNow,
        masteryLabel: learningMasteryLabel(masteryLabelKey, chinese),
        progressLabel: learningProgressStage(stage, chinese),
        dueHint: learningReviewDueHint(isDueNow, chinese),
      };
    }),
    batchCount: items.length,
    totalDueCount,
    remainingCount: remainingDueCount,
    introduction: copy[locale],
    remainingHint:
      remainingDueCount > 0
        ? uiText(locale, "The other cards can wait until another time.", "其余卡片可以留到下次再聊。")
        : undefined,
    encouragement: totalDueCount === 0 ? copy[locale] : undefined,
  };
}
