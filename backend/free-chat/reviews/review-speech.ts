import { countedReviewAttempt } from "../../../src/learning/review/practice-attempts";
import type { FreeChatReviewPoint } from "../../../src/learning/review/review-point";
import type { FreeChatReviewSpokenTurn } from "../../../src/learning/review/spoken-review-plan";
import { containsPhrase, wordForm } from "../../../src/learning/text-forms";
import { formSpeech } from "../../coach/about-english/asked-form";
import { sentencesJudged } from "../../coach/about-english/asked-judgement";
import {
  helpWithEnglish,
  helpWithWords,
  judgedEnglish,
  lacksEnglish,
  namedInEnglish,
  wordsToldApart,
} from "../../coach/about-english/english-help";
import { cantHelp, onlyProgram } from "../../coach/answer";
import { asks, sameToYou } from "../../coach/asks";
import { changedWords, mistakesIn } from "../../coach/corrections/mistakes";
import { says, shareOf } from "../../coach/corrections/same-answers";
import { putAgain } from "../../coach/memory";
import { type Speech, spoken } from "../../coach/phrase";
import { aboutItself } from "../../coach/small-talk";
import { closed, sentences } from "../../coach/split-sentences";
import type { BackendContext } from "../../context";
import { looksToTake } from "../../corrections/look-at-words";
import { trueOfTranslations } from "../../learner/own-language";
import { heard } from "../../wishes/heard";
import type { ChatSession } from "../chat-sessions";
import { makesOwnSentence, needsHelp, wantsAnother, withoutQuestions } from "./assess-try";
import { choosePoints, dueAmong, learningArchive, otherPoints } from "./choose-points";
import { mistakeAgain, usesLesson } from "./shown-lessons";
import { questionsFor } from "./stored-reviews";

export type Plan = Exclude<FreeChatReviewSpokenTurn, { phase: "none" | "invite" }> & {
  /** The learner writes their tries. */
  typed?: boolean;
  /** The button that began this has ended the learner's voice connection. */
  voiceRests?: boolean;
  /** What a model answers to the learner's own words. It comes first. */
  remark?: string;
  /** The learner's words, if no model has answered them: the script then answers a question in them. */
  said?: string;
};

/** What the coach says in a review. Quotations end their sentence, so that captions can be cut there. */
export const reviewSpeech = {
  quoted: [['You said: "{said}"', "你说过：“{said}”"]],
  model: [['This is better: "{better}"', "这样说更好：“{better}”"]],
  yourTurn: [["Now it's your turn: say the better sentence.", "现在轮到你了：说说更好的那一句。"]],
  wasAsked: [['You asked how to say "{said}".', "你问过“{said}”怎么说。"]],
  wasQuestion: [['You asked: "{said}"', "你问过：“{said}”"]],
  shallWe: [["Shall we practise it?", "要练一练吗？"]],
  inEnglish: [['In English, that is "{better}".', "用英语说，就是“{better}”。"]],
  sayIt: [["Now it's your turn: say it.", "现在轮到你了：说说看。"]],
  practisedBefore: [["We have practised this one before.", "这一句我们练过。"]],
  canSkip: [['Say "next" to skip a sentence.', "想跳过一句，就说“next”。"]],
  canSkipTyping: [['Write "next" to skip a sentence.', "想跳过一句，就输入“next”。"]],
  canSkipEitherWay: [
    ['Say or write "next" to skip a sentence.', "想跳过一句，就说或者输入“next”。"],
    ["The button below starts the voice again.", "按下面的按钮，就能重新开始语音。"],
  ],
  fromMemory: [["How do you say it now?", "现在你会怎么说？"]],
  right: [["Exactly right!", "完全正确！"]],
  thisIsRight: [['This is right: "{better}"', "这句是对的：“{better}”"]],
  ownQuestion: [["Now a sentence of your own: {question}", "现在自己造一句：{question}"]],
  ownWords: [["Now try something of your own in the same way.", "现在用同样的说法，自己造一句。"]],
  wellUsed: [["Thank you, that's a sentence of your own.", "谢谢，这是你自己的句子。"]],
  almost: [['Almost: "{better}"', "差一点：“{better}”"]],
  compare: [
    ["Thank you!", "谢谢！"],
    ['Here is our sentence once more, to compare: "{better}"', "再看一遍我们练的那一句，比一比：“{better}”"],
  ],
  onceMore: [["Try it once more.", "再试一次。"]],
  onlyThis: [['Just say this: "{better}"', "只要说这一句：“{better}”"]],
  onlyThisTyping: [['Just write this: "{better}"', "只要写这一句：“{better}”"]],
  unclear: [['The sentence is: "{better}"', "这句话是：“{better}”"]],
  orStop: [
    [
      'You can also say "next" for another sentence or "stop" for our chat.',
      "也可以说“next”换一句，或者说“stop”回到聊天。",
    ],
  ],
  orStopTyping: [
    [
      'You can also write "next" for another sentence or "stop" for our chat.',
      "也可以输入“next”换一句，或者输入“stop”回到聊天。",
    ],
  ],
  choice: [
    ["Shall we try this sentence once more, skip it or stop the practice?", "这一句再试一次、跳过，还是结束练习？"],
  ],
  skipped: [["Let's go on.", "我们继续。"]],
  next: [["Here is the next one.", "来看下一句。"]],
  finished: [["That's it for now, well done!", "这次就练到这里，练得不错！"]],
  last: [["That was the last one for now, well done!", "这是这次的最后一句，练得不错！"]],
  nonePractised: [["That's it for now.", "这次就练到这里。"]],
  stopped: [["Let's end the practice here.", "练习就先到这里。"]],
  declined: [["Of course, let's just talk.", "当然，我们就聊天。"]],
  noneLikeThat: [["I couldn't find the sentences that you mean.", "我没找到你说的那些句子。"]],
  cantChoose: [["I can't look for other sentences right now.", "我现在没法找别的句子。"]],
  others: [["Shall we practise others?", "要练别的句子吗？"]],
  resting: [
    ["You have practised all your sentences for now.", "你的句子目前都练过了。"],
    ["They come back when you have had time to forget them a little.", "等你有点淡忘的时候，它们会再回来。"],
  ],
  nothing: [
    ["I couldn't find a sentence to practise with you.", "我没找到适合练习的句子。"],
    ["Let's keep chatting.", "我们继续聊吧。"],
  ],
  noneKnown: [
    [
      "I couldn't find a sentence to practise with you, but I only know the most common mistakes.",
      "我没找到适合练习的句子，不过我只认得最常见的错误。",
    ],
    ["Let's keep chatting.", "我们继续聊吧。"],
  ],
  noInvitations: [
    ["I won't suggest anything any more.", "我不会再主动提议什么了。"],
    ["When you want to practise or do something else, just say so.", "想练习或者做点别的，说一声就行。"],
  ],
  invitationsAgain: [["I'll suggest something now and then.", "我会不时给你提个建议。"]],
  notNow: [
    ["I can't prepare your review right now.", "我现在没法准备复习。"],
    ["Let's keep chatting.", "我们继续聊吧。"],
  ],
} satisfies Record<string, Speech>;

/** What the coach says in a turn of a review, as `plan` has it. */
export function reviewWords(context: BackendContext, session: ChatSession, plan: Plan): string {
  const next = plan.phase === "coach" ? coaching(context, session, plan) : [backInChat(context, session, plan)];
  const words = [plan.remark, ...feedback(session, plan), answerBeside(session, plan), ...next]
    .filter(Boolean)
    .join(" ");
  return trueOfTranslations(context, session.learner, words);
}

/** What the script tells a learner who asks something or needs help: what a word means, or the rule behind the sentence. */
function answerBeside({ notes }: ChatSession, plan: Plan): string | undefined {
  const { said } = plan;
  if (said === undefined || !("feedback" in plan) || !plan.feedback) return undefined;
  const { assessment, point } = plan.feedback;
  const isTry = countedReviewAttempt(assessment) || assessment.quote !== null;
  const { language } = notes.coach;
  if (!isTry && assessment.kind !== "clarification" && !asksAnything(said, language)) return undefined;
  const help =
    namedInEnglish(said, language) ??
    helpWithWords(said) ??
    (lacksEnglish(said, language) ? helpWithEnglish(said, language)?.help : undefined);
  if (help) return help;
  const judged = sentencesJudged(said);
  const isOfPoint = judged.some((sentence) => shareOf(point.improved, sentence) >= 0.5);
  if (judged.length > 0 && !isOfPoint) return judgedEnglish(said);
  // The sentence comes once more anyway.
  if (!isTry && isOfPoint) return undefined;
  if (!isTry && isLost(said)) return inShort(point);
  const itself = isTry ? undefined : aboutItself(said);
  if (itself) return itself;
  if (!isTry && wantsItAgain(said)) return undefined;
  const asked = sentences(said).filter((text) => withoutQuestions(text, point.improved) !== text.trim());
  const isHeard = (question: string) => isAnswered(question, point) || wantsItAgain(question) || wantsAnother(question);
  if (isTry && asked.every(isHeard)) return undefined;
  const wantsRule = asked.length === 0 || asksForRule.test(said) || heard(said, needsHelp) !== undefined;
  if (wantsRule) return point.explanation;
  return sameToYou.test(said) ? spoken(onlyProgram) : noAnswer;
}

/** Some ask without a question mark, or in the middle of other words. */
const asksAnything = (said: string, language?: string) =>
  sentences(said).some((sentence) => asks(sentence) || /[?？]\s*$/.test(sentence)) || lacksEnglish(said, language);

const isLost = (said: string) => heard(said, ["meaning", "no_idea"]) !== undefined;

/** The words that change, for whoever understands no rule; else the rule. */
function inShort({ original, improved, explanation, gapEvidence }: FreeChatReviewPoint): string | undefined {
  const { wrong, right } = changedWords({ said: original, better: improved });
  const isShort = wrong && right && [wrong, right].every((words) => words.split(" ").length <= mostWords);
  return isShort && !gapEvidence ? spoken(formSpeech.right, { wrong, right }) : explanation;
}

const mostWords = 4;

const wantsItAgain = (said: string) => heard(said, ["repeat"]) !== undefined;

/** How a try went answers "Is that right?", but not "Is “more tall” right?" */
const isAnswered = (question: string, { improved }: FreeChatReviewPoint) =>
  !sameToYou.test(question) && (says(question, improved) || asksHowItWent.test(question));
const asksHowItWent =
  /^(?:(?:and|so|but|now)\W+)*(?:(?:(?:is|was) (?:it|that|this)|(?:it|that|this)(?: is|['’]s)|did i (?:say|do) (?:it|that)) )?(?:right|correct|correctly|ok(?:ay)?|good|better)(?: now)?\W*$/i;

const asksForRule = /\b(?:why|wrong|mistakes?|rules?|use|say)\b/i;
const noAnswer = spoken(cantHelp.slice(0, 1));

/** How the last try went, for whoever gets other sentences at once. */
export const howItWent = (session: ChatSession, plan: Plan) => feedback(session, plan).join(" ");

/** How the last try went, unless the model's remark tells that already. */
function feedback(session: ChatSession, plan: Plan): string[] {
  const { notes } = session;
  if (!("feedback" in plan) || !plan.feedback) return [];
  const { assessment, point } = plan.feedback;
  if (plan.remark && assessment.kind !== "skip") return [];
  const compared = spoken(reviewSpeech.compare, { better: closed(point.improved) });
  const quote = withoutQuestions(assessment.quote ?? "", point.improved);
  const repeats = says(quote, point.improved);
  const isOwn = notes.review && makesOwnSentence(notes.review) && !repeats;
  const mistake = isOwn ? (mistakeAgain(quote, point) ?? mistakesIn(quote)[0]) : undefined;
  const almost = (better: string) => [spoken(reviewSpeech.almost, { better: closed(better) })];
  switch (assessment.kind) {
    case "independent_success":
    case "supported_success":
      // The learner has used what is practised rightly, but may have made another mistake.
      if (mistake) return almost(mistake.better);
      if (!repeats && assessment.kind !== "supported_success") return [spoken(reviewSpeech.wellUsed)];
      // "Exactly right!" would sound like a yes to what they ask beside it.
      if (
        answerBeside(session, plan) !== noAnswer &&
        !wordsToldApart(plan.said ?? "") &&
        sentencesJudged(plan.said ?? "").length === 0 &&
        !wantsItAgain(plan.said ?? "")
      ) {
        return [spoken(reviewSpeech.right)];
      }
      return [spoken(reviewSpeech.thisIsRight, { better: closed(repeats ? point.improved : triedIn(quote, point)) })];
    case "needs_work":
      if (!isOwn) return almost(point.improved);
      return mistake ? almost(mistake.better) : [compared];
    case "skip":
      // The learner has said a sentence, and the script can't tell whether it was right.
      if (assessment.quote) return [compared];
      return plan.phase === "coach" ? [spoken(reviewSpeech.skipped)] : [];
    default:
      return [];
  }
}

/** The sentence that was practised, without "Very good, I like this" behind it. */
function triedIn(quote: string, point: FreeChatReviewPoint): string {
  const said = sentences(quote).map((sentence) => sentence.trim());
  return said.find((sentence) => usesLesson(sentence, point)) ?? said[0] ?? quote;
}

function coaching(context: BackendContext, session: ChatSession, plan: Extract<Plan, { phase: "coach" }>): string[] {
  const { point, practiceMode, first, feedback: tried, typed, voiceRests, remark } = plan;
  const better = { better: closed(point.improved) };
  const samePoint = tried?.point.original === point.original && tried.point.sourceId === point.sourceId;
  if (practiceMode === "choice") return [spoken(reviewSpeech.choice)];
  if (!samePoint) {
    const sentence = dueAmong(context, session, [point]).length > 0 ? asked(point) : taught(point);
    const canSkipSo = typed ? reviewSpeech.canSkipTyping : reviewSpeech.canSkip;
    const canSkip = voiceRests ? reviewSpeech.canSkipEitherWay : canSkipSo;
    return first ? [sentence, spoken(canSkip)] : [spoken(reviewSpeech.next), sentence];
  }
  if (practiceMode === "clarify") {
    const { unclear, yourTurn, inEnglish, sayIt, onlyThis, onlyThisTyping } = reviewSpeech;
    const simply = plan.said !== undefined && isLost(plan.said);
    const sentence = simply ? (typed ? onlyThisTyping : onlyThis) : [...unclear, ...yourTurn];
    const again = point.gapEvidence
      ? spoken([...inEnglish, ...sayIt], { better: point.improved })
      : spoken(sentence, better);
    const wanted = session.notes.review?.promptMode === "application" ? ownSentence(context, session, point) : again;
    const orStop = typed ? reviewSpeech.orStopTyping : reviewSpeech.orStop;
    return [wanted, spoken(remark ? [] : orStop)];
  }
  if (practiceMode !== "application") return [spoken(reviewSpeech.onceMore)];
  const again = tried.assessment.kind === "needs_work";
  return [
    again
      ? (questionAbout(context, session, point) ?? spoken(reviewSpeech.onceMore))
      : ownSentence(context, session, point),
  ];
}

const questionAbout = (context: BackendContext, session: ChatSession, point: FreeChatReviewPoint) =>
  questionsFor(context, session, [point])[point.improved];

/** Leads to a sentence of the learner's own that needs what they have just practised. */
function ownSentence(context: BackendContext, session: ChatSession, point: FreeChatReviewPoint): string {
  const question = questionAbout(context, session, point);
  return question ? spoken(reviewSpeech.ownQuestion, { question }) : spoken(reviewSpeech.ownWords);
}

/** Says again which sentence the learner practises, where a practice goes on in another conversation. */
export function sentenceInHand(context: BackendContext, session: ChatSession): string {
  const { points, index, promptMode, modelProvided } = session.notes.review!;
  const point = points[index]!;
  if (!modelProvided && dueAmong(context, session, [point]).length > 0) return asked(point);
  return promptMode === "application" ? taught(point, ownSentence(context, session, point)) : taught(point);
}

/** Whether the coach's reply named the sentence that is practised now, if there is one: it may have been cut off. */
export function namesSentenceInHand(context: BackendContext, session: ChatSession, reply: string): boolean {
  const { status, points = [], index = 0 } = session.notes.review ?? {};
  const point = status === "practice" && points[index];
  if (!point) return true;
  const named = dueAmong(context, session, [point]).length > 0 ? point.original : point.improved;
  return containsPhrase(wordForm(reply), wordForm(named));
}

/** Reminds the learner of what they once asked how to say. */
export const whatWasAsked = (original: string) =>
  spoken(/[?？]$/.test(original) ? reviewSpeech.wasQuestion : reviewSpeech.wasAsked, { said: original });

/** A sentence that is due: the learner tries it before the coach says it, or nobody would know whether they remember it. */
function asked({ original, gapEvidence }: FreeChatReviewPoint): string {
  const { practisedBefore, quoted, fromMemory } = reviewSpeech;
  if (gapEvidence) return [spoken(practisedBefore), whatWasAsked(original), spoken(fromMemory)].join(" ");
  return spoken([...practisedBefore, ...quoted, ...fromMemory], { said: closed(original) });
}

function taught(point: FreeChatReviewPoint, next?: string): string {
  const { quoted, model, yourTurn, inEnglish, sayIt } = reviewSpeech;
  if (point.gapEvidence) {
    const wording = spoken(inEnglish, { better: point.improved });
    return [whatWasAsked(point.original), wording, point.explanation, next ?? spoken(sayIt)].filter(Boolean).join(" ");
  }
  const said = closed(point.original);
  const better = closed(point.improved);
  return [spoken([...quoted, ...model], { said, better }), point.explanation, next ?? spoken(yourTurn)]
    .filter(Boolean)
    .join(" ");
}

type Ending = Extract<Plan, { phase: "resume_chat" }>;

/**
 * After a review, a scripted coach puts its open question again, unless it has just asked one: it can only follow answers.
 */
function backInChat(context: BackendContext, session: ChatSession, plan: Ending): string {
  const over = ending(context, session, plan);
  const ends = context.mind.speaksFreely || over.endsWith("?");
  return ends ? over : putAgain(session.notes.coach, over).text;
}

function ending(context: BackendContext, session: ChatSession, plan: Ending): string {
  switch (plan.ending) {
    case "declined":
      return spoken(reviewSpeech.declined);
    case "stopped":
      return spoken(reviewSpeech.stopped);
    case "round_finished":
      if (!plan.outcome?.attempts) return spoken(reviewSpeech.nonePractised);
      if (!wantsAnother(plan.said ?? "") || otherPoints(context, session).length > 0)
        return spoken(reviewSpeech.finished);
      return spoken(reviewSpeech.last);
    case "no_targets":
      return spoken(nothingNow(context, session));
  }
}

/** Why there is nothing to practise, or not what the learner wants. */
export function nothingNow(context: BackendContext, session: ChatSession): Speech {
  if (choosePoints(context, session).length > 0) return [...reviewSpeech.noneLikeThat, ...reviewSpeech.others];
  if (looksToTake(context, session.learner) > 0) return reviewSpeech.notNow;
  const practised = learningArchive(context, session).points.some(({ lastPracticedAt }) => lastPracticedAt);
  if (practised) return reviewSpeech.resting;
  return context.mind.findMistakes ? reviewSpeech.nothing : reviewSpeech.noneKnown;
}
