import { text } from "../../../src/common/read-json";
import { countedReviewAttempt, type FreeChatReviewAttempt } from "../../../src/learning/review/practice-attempts";
import type {
  FreeChatReviewContext,
  FreeChatReviewEvent,
  FreeChatReviewState,
} from "../../../src/learning/review/review-records";
import { freeChatReviewEvent } from "../../../src/learning/review/review-state";
import { words } from "../../../src/learning/text-forms";
import { nativeRecognitionReview } from "../../../src/realtime/protocol/recognition/recognition-actions";
import { sameToYou } from "../../coach/asks";
import { mistakesIn, seemingSlips } from "../../coach/corrections/mistakes";
import { says, shareOf, spokenForm } from "../../coach/corrections/same-answers";
import { cardWishes } from "../../coach/small-talk";
import { sentences } from "../../coach/split-sentences";
import type { Thread } from "../../coach/threads/thread";
import { wantedSubject } from "../../coach/wanted-subject";
import { endsTalk } from "../../wishes/ends-talk";
import { heard } from "../../wishes/heard";
import { mistakeAgain, usesLesson } from "./shown-lessons";

const nothingRecognised = { intent: null, needsClarification: false, signals: [], profileFacts: [] };

/** What the learner's words mean for the sentence that they practise; whether they want to stop may be known already. */
export function assessedTry(
  review: FreeChatReviewContext,
  said: string,
  stops = wantsToStop(besideTry(review, said)),
): FreeChatReviewEvent | undefined {
  const attempt = attemptOf(review, said);
  const tried = decidedTry(review, attempt);
  return stops ? { ...finish, attempt: countedReviewAttempt(attempt) ? tried?.attempt : undefined } : tried;
}

/** All but the sentence in hand, which may be "I don't want to see him", and wrong tries at it. */
export function besideTry(review: FreeChatReviewContext, said: string): string {
  const { improved = "" } = review.points[review.index] ?? {};
  const isTry = (text: string) =>
    says(text, improved) || nearly(text, improved) || attemptOf(review, text).kind === "needs_work";
  return sentences(said)
    .filter((sentence) => !isTry(sentence))
    .join("");
}

/** Most of a sentence and nothing else is a try, though "I want listen a story" also sounds like a wish. */
const nearly = (said: string, sentence: string) => shareOf(sentence, said) > 0.6 && shareOf(said, sentence) === 1;

/** The same where a model has judged the try. Learners who say the sentence and want to stop have done both. */
export function tryJudgedAs(
  review: FreeChatReviewContext,
  said: string,
  kind: FreeChatReviewAttempt["kind"],
  stops: boolean,
): FreeChatReviewEvent | undefined {
  const requested = review.practice?.choiceRequired === true || kind === "continue_requested";
  const counted = countedReviewAttempt({ kind });
  const judged = decidedTry(review, { kind, quote: counted ? said.slice(0, 800) : null, requested });
  return stops ? { ...finish, attempt: counted ? judged?.attempt : undefined } : judged;
}

export const finish: FreeChatReviewEvent = { action: "finish", requested: true, points: [] };

/** The end of a practice aloud, where nobody has judged the words with which the learner left: a right try in them counts. */
export function finishedWith(review: FreeChatReviewContext, said: string): FreeChatReviewEvent {
  const tried = assessedTry(review, said, true);
  return tried?.attempt?.kind.endsWith("_success") ? tried : finish;
}

/** The review moves on by how the try went. */
function decidedTry(review: FreeChatReviewContext, attempt: FreeChatReviewAttempt): FreeChatReviewEvent | undefined {
  const decision = nativeRecognitionReview(nothingRecognised, { action: "none", attempt }, review, false);
  return freeChatReviewEvent(decision);
}

/** Whether the learner has had enough of practising, however politely they say it. */
export function wantsToStop(said: string): boolean {
  const wish = heard(said, ["skip", "goodbye", "stop", "end_chat", "not_now", "another_topic", "chat"]);
  return wish === undefined ? endsTalk(said) : wish !== "skip";
}

/** The learner doesn't try the sentence in hand, but would like a story, an exercise or another subject. */
export function wantsCards(review: FreeChatReviewContext, said: string): boolean {
  const wish = heard(besideTry(review, said), cardWishes);
  return wish !== undefined && !countedReviewAttempt(attemptOf(review, said));
}

/** The learner doesn't try the sentence in hand, but would like to be spoken to at another pace. */
export function wantedPace(review: FreeChatReviewContext, said: string): "slower" | "faster" | undefined {
  return countedReviewAttempt(attemptOf(review, said))
    ? undefined
    : heard(besideTry(review, said), ["slower", "faster"]);
}

/** What the learner would rather talk about. A sentence of their own is none, though it may say "I want to talk about …". */
export function otherSubject(review: FreeChatReviewContext, said: string): Thread | undefined {
  return wantedSubject(withoutTries(review, said))?.thread;
}

/** Whether the learner never wants to be asked to practise again. */
export function wantsNoInvitation(review: FreeChatReviewContext, said: string): boolean {
  return heard(withoutTries(review, said), ["pause_invitations", "never_again"]) !== undefined;
}

const withoutTries = (review: FreeChatReviewContext, said: string) =>
  sentences(said)
    .filter((sentence) => !countedReviewAttempt(attemptOf(review, sentence)))
    .join("");

/** Whether the learner says goodbye: then the coach asks nothing more. */
export const takesLeave = (said: string) => heard(said, ["goodbye"]) !== undefined;

/** Whether the learner's words may be a sentence of their own, for which the coach asks after the practised one. */
export function makesOwnSentence({
  promptMode,
  progress,
  index,
}: Pick<FreeChatReviewState, "promptMode" | "progress" | "index">): boolean {
  return promptMode === "application" || (progress?.[index]?.supported ?? 0) > 0;
}

/** The sentences that the coach has just said as examples: to repeat one isn't to make one's own. */
const quotedIn = (teaching: unknown) =>
  [...(text()(teaching) ?? "").matchAll(/["“]([^"”]+)["”]/g)].map(([, sentence = ""]) => sentence);

export const needsHelp = ["meaning", "help", "idea", "no_idea"] as const;

/** The learner's try without what they ask beside it. If a question is practised, a question is a try. */
export function withoutQuestions(said: string, improved: string): string {
  if (improved.endsWith("?")) return said;
  return sentences(said.replace(sameToYou, "").replace(/[, ]+$/, ""))
    .filter((sentence) => !/\?\s*$/.test(sentence))
    .join("")
    .trim();
}

const leftOut: FreeChatReviewAttempt = { kind: "skip", quote: null, requested: false };

/** Whether the learner would like another sentence, beside whatever else they say. */
export const wantsAnother = (said: string) =>
  sentences(said).some((sentence) => heard(sentence, ["another_one"]) !== undefined);

/** "I have two dogs. Can we do another one?" is a try; the wish alone skips the sentence in hand. */
function attemptOf(review: FreeChatReviewContext, said: string): FreeChatReviewAttempt {
  const { improved = "" } = review.points[review.index] ?? {};
  const isWish = (sentence: string) => !says(sentence, improved) && heard(sentence, ["another_one", "skip"]);
  const parts = sentences(said);
  const others = parts.filter((sentence) => !isWish(sentence));
  if (others.length === parts.length) return triedWith(review, said);
  const tried = triedWith(review, others.join("").trim());
  return countedReviewAttempt(tried) ? tried : leftOut;
}

function triedWith(review: FreeChatReviewContext, said: string): FreeChatReviewAttempt {
  const { points, index, promptMode, practice, practiceTeaching, modelProvided } = review;
  const point = points[index];
  const { improved = "" } = point ?? {};
  const model = spokenForm(improved);
  const applies = promptMode === "application";
  const requested = practice?.choiceRequired === true;
  const judged = (kind: FreeChatReviewAttempt["kind"]): FreeChatReviewAttempt => ({ kind, quote: said, requested });
  const question: FreeChatReviewAttempt = { kind: "clarification", quote: null, requested: false };

  if (heard(said, ["skip"])) return leftOut;
  if (requested && heard(said, ["once_more", "yes"])) {
    return { kind: "continue_requested", quote: null, requested };
  }
  if (says(said, improved)) {
    // Asked for a sentence of their own, the learner has only repeated the practised one.
    if (applies) return spokenForm(said) === model ? question : judged("independent_success");
    // If the coach hasn't said the sentence yet, the learner has found it alone.
    return judged(modelProvided ? "supported_success" : "independent_success");
  }
  const tried = withoutQuestions(said, improved);
  if (!tried || (!nearly(said, improved) && heard(said, needsHelp))) return question;
  if (point && makesOwnSentence(review) && words(tried).length >= 3) {
    const quoted = quotedIn(practiceTeaching?.text);
    const isQuoted = (text: string) => quoted.some((sentence) => says(text, sentence));
    // Only the mistake that is practised counts here, unless the coach has just said the very sentence as it is right.
    const mistake = mistakeAgain(tried, point) ?? mistakesIn(tried).find(({ better }) => isQuoted(better));
    if (mistake) return judged("needs_work");
    if (isQuoted(tried)) return judged("supported_success");
    if (usesLesson(tried, point)) {
      return applies ? { ...judged("independent_success"), application: null } : judged("supported_success");
    }
    // Neither praise nor blame for a sentence about something else, or a doubtful one: the practice goes on.
    if (!requested) return judged("skip");
  }
  // There is more than one way to say it: only what is known to be wrong is called so.
  const mistakes = mistakesIn(tried);
  const isWrong = mistakes.length > 0 || seemingSlips(tried).some((lesson) => lesson === point?.learning?.key);
  return mistakes.some(({ better }) => says(better, improved)) || (isWrong && shareOf(improved, tried) > 0.5)
    ? judged("needs_work")
    : { kind: "recognition_uncertain", quote: null, requested: false };
}
