import type { FreeChatReviewPromptMode } from "../../../src/learning/review/practice-attempts";
import type { FreeChatReviewPoint } from "../../../src/learning/review/review-point";
import type { FreeChatReviewState } from "../../../src/learning/review/review-records";
import type { FreeChatReviewSpokenTurn } from "../../../src/learning/review/spoken-review-plan";
import { lessonOf } from "../coach/correction-lessons";
import { type CoachMemory, put } from "../coach/memory";
import { type Speech, spoken } from "../coach/phrase";
import { closed } from "../coach/split-sentences";

export type Plan = Exclude<FreeChatReviewSpokenTurn, { phase: "none" | "invite" }> & {
  /** What the learner is to do, where they have said something else. */
  promptMode?: FreeChatReviewPromptMode;
};

/** What the coach says in a review. Quotations end their sentence, so that captions can be cut there. */
export const reviewSpeech = {
  quoted: [['You said: "{said}"', "你说过：“{said}”"]],
  model: [['This is better: "{better}"', "这样说更好：“{better}”"]],
  yourTurn: [["Now it's your turn.", "现在轮到你了。"]],
  right: [["Exactly right!", "完全正确！"]],
  ownWords: [["Now say something of your own in the same way.", "现在用同样的说法说一句你自己的话。"]],
  wellUsed: [["That works well in your own sentence, too.", "用在你自己的句子里也很好。"]],
  almost: [['Almost: "{better}"', "差一点：“{better}”"]],
  onceMore: [["Try it once more.", "再试一次。"]],
  unclear: [['The sentence is: "{better}"', "这句话是：“{better}”"]],
  orStop: [['Say it, or write "stop" to go back to our chat.', "说一遍，或者输入“stop”回到聊天。"]],
  choice: [
    ["You have worked hard on this one.", "这一句你已经练得很认真了。"],
    ["Shall we try once more, skip it or stop?", "再试一次、跳过，还是停下？"],
  ],
  skipped: [["Let's go on.", "我们继续。"]],
  next: [["Here is the next one.", "来看下一句。"]],
  finished: [["That was the last one, well done!", "这是最后一句，练得不错！"]],
  nonePractised: [["That was the last one.", "这是最后一句。"]],
  stopped: [["Then we stop here.", "那就到这里。"]],
  declined: [["Of course, let's just talk.", "当然，我们就聊天。"]],
  nothing: [
    ["I couldn't find a sentence to practise with you.", "我没找到适合练习的句子。"],
    ["Let's keep chatting.", "我们继续聊吧。"],
  ],
  notNow: [
    ["I can't prepare your review right now.", "我现在没法准备复习。"],
    ["Let's keep chatting.", "我们继续聊吧。"],
  ],
} satisfies Record<string, Speech>;

/** What the coach says for a plan. Back in the chat it puts the open question again. */
export function reviewWords(plan: Plan, chat: CoachMemory): string {
  const next = plan.phase === "coach" ? coaching(plan) : [put({ ...chat, put: 0 }, ending(plan)).text];
  return [...feedback(plan), ...next].join(" ");
}

/** How the last try went; a needed correction is the model that comes next. */
function feedback(plan: Plan): string[] {
  if (!("feedback" in plan) || !plan.feedback) return [];
  const { assessment } = plan.feedback;
  switch (assessment.kind) {
    case "independent_success":
      return [spoken(reviewSpeech.wellUsed)];
    case "supported_success":
      return [spoken(reviewSpeech.right)];
    case "skip":
      return [spoken(reviewSpeech.skipped)];
    default:
      return [];
  }
}

function coaching(plan: Extract<Plan, { phase: "coach" }>): string[] {
  const { point, practiceMode, promptMode, first, feedback: tried } = plan;
  const better = { better: closed(point.improved) };
  const samePoint = tried?.point.original === point.original && tried.point.sourceId === point.sourceId;
  if (practiceMode === "choice") return [spoken(reviewSpeech.choice)];
  if (!samePoint) return [...(first ? [] : [spoken(reviewSpeech.next)]), taught(point)];
  if (practiceMode === "clarify") {
    const wanted = promptMode === "application" ? reviewSpeech.ownWords : reviewSpeech.unclear;
    return [spoken([...wanted, ...reviewSpeech.orStop], better)];
  }
  if (tried.assessment.kind === "needs_work")
    return [spoken([...reviewSpeech.almost, ...reviewSpeech.onceMore], better)];
  return [spoken(practiceMode === "application" ? reviewSpeech.ownWords : reviewSpeech.onceMore)];
}

/** The sentence in hand once more, where a practice goes on. */
export function sentenceInHand({ points, index, promptMode }: FreeChatReviewState): string {
  const { ownWords, yourTurn } = reviewSpeech;
  return taught(points[index]!, promptMode === "application" ? ownWords : yourTurn);
}

function taught(point: FreeChatReviewPoint, next: Speech = reviewSpeech.yourTurn): string {
  const said = closed(point.original);
  const better = closed(point.improved);
  const lesson = lessonOf(point.learning);
  const rule: Speech = lesson ? [lesson.rule] : [];
  return spoken([...reviewSpeech.quoted, ...reviewSpeech.model, ...rule, ...next], { said, better });
}

function ending(plan: Extract<Plan, { phase: "resume_chat" }>): string {
  switch (plan.ending) {
    case "declined":
      return spoken(reviewSpeech.declined);
    case "stopped":
      return spoken(reviewSpeech.stopped);
    case "round_finished":
      return spoken(plan.outcome?.attempts === 0 ? reviewSpeech.nonePractised : reviewSpeech.finished);
    case "no_targets":
      return spoken(reviewSpeech.nothing);
  }
}
