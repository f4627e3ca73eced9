import { type FreeChatReviewPromptMode, freeChatReviewPracticeContext } from "../review/practice-attempts";
import type { ReviewPreparationProgress } from "../review/preparation-wait";
import type { FreeChatReviewEvent, FreeChatReviewState, PracticeTeaching } from "../review/review-records";

/** The teaching that counts for the point in hand after a turn: the reply's own when the task changed, else the old. */
export function freeChatPracticeTeachingSource(
  previous: FreeChatReviewState,
  current: FreeChatReviewState,
  event: FreeChatReviewEvent | undefined,
  teaching: Record<string, unknown>,
): PracticeTeaching | undefined {
  const mode: FreeChatReviewPromptMode | undefined = current.promptMode;
  const { choiceRequired } = freeChatReviewPracticeContext(current.progress?.[current.index]);
  if (current.status !== "practice" || !mode || choiceRequired) return undefined;
  const kind = event?.attempt?.kind;
  const taughtAnew =
    previous.status !== "practice" ||
    previous.index !== current.index ||
    previous.promptMode !== mode ||
    kind === "needs_work" ||
    kind === "continue_requested";
  return taughtAnew ? { ...teaching, index: current.index, mode } : current.practiceTeaching;
}

/** A reply followed by a notice, unless it ends with it already. */
export function freeChatReviewText(text: string, _review?: unknown, notice?: string): string {
  return !notice || text.trimEnd().endsWith(notice) ? text : `${text}\n\n${notice}`;
}

export function freeChatReviewPreparationText(
  progress: ReviewPreparationProgress | undefined,
  chinese = false,
): string {
  const { phase, completed, phaseCompleted } = progress ?? {};
  if (!progress) return chinese ? "正在准备你的口语回顾…" : "Preparing your speaking review…";
  if (phase === "scan") {
    return chinese
      ? `正在检查历史对话 · 已完成 ${phaseCompleted} 步`
      : `Checking saved conversations · ${phaseCompleted} steps complete`;
  }
  if (phase === "select") {
    return chinese
      ? `正在挑选练习重点 · 已完成 ${phaseCompleted} 步`
      : `Choosing practice points · ${phaseCompleted} steps complete`;
  }
  return chinese ? `正在整理回顾 · 已完成 ${completed} 步` : `Preparing your review · ${completed} steps complete`;
}

/** The line that offers a prepared review; it quotes the learner's sentence when that is short and no question. */
export function freeChatReviewReadyText(
  _review?: unknown,
  _completed?: unknown,
  noTargets = false,
  sentence = "",
): string {
  if (noTargets) {
    return "I couldn’t find a clear practice point in those conversations. Let’s keep chatting.";
  }
  const quotable = sentence.trim() !== "" && sentence.length <= 120 && !/[?？\r\n]/.test(sentence);
  return quotable
    ? `You said, “${sentence.trim()}”. We can make that more natural. Shall we practice it?`
    : "We can make one of your sentences more natural. Shall we practice it together?";
}
