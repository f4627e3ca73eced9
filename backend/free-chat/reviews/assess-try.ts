import type { FreeChatReviewAttempt } from "../../../src/learning/review/practice-attempts";
import type { FreeChatReviewContext, FreeChatReviewEvent } from "../../../src/learning/review/review-records";
import { freeChatReviewEvent } from "../../../src/learning/review/review-state";
import { containsPhrase, wordForm, words } from "../../../src/learning/text-forms";
import { nativeRecognitionReview } from "../../../src/realtime/protocol/recognition/recognition-actions";
import { mistakesIn } from "../coach/corrections/mistakes";
import { sameAnswers } from "../coach/corrections/same-answers";
import { showsLesson } from "./shown-lessons";

const nothingRecognised = { intent: null, needsClarification: false, signals: [], profileFacts: [] };

/** What a learner's words mean for the sentence in hand. */
export function assessedTry(review: FreeChatReviewContext, said: string): FreeChatReviewEvent | undefined {
  const attempt = attemptOf(review, said);
  // "I don't want to see him" may be the sentence in hand.
  const tried = attempt.kind === "supported_success" || attempt.kind === "needs_work";
  const stops = /^(stop|finish|end|enough|no more|i (want to stop|don't want to)|let's stop)\b/i.test(said.trim());
  if (takesLeave(said) || (stops && !tried)) return { action: "finish", requested: true, points: [] };
  const decision = nativeRecognitionReview(nothingRecognised, { action: "none", attempt }, review, false);
  return freeChatReviewEvent(decision);
}

export function takesLeave(said: string): boolean {
  return /^((good)?bye|good ?night|see you)\b/i.test(said.trim());
}

const leftOut: FreeChatReviewAttempt = { kind: "skip", quote: null, requested: false };

function attemptOf(review: FreeChatReviewContext, said: string): FreeChatReviewAttempt {
  const { points, index, promptMode, practice } = review;
  const point = points[index];
  const { improved = "" } = point ?? {};
  const model = spokenForm(improved);
  const requested = practice?.choiceRequired === true;
  const judged = (kind: FreeChatReviewAttempt["kind"]): FreeChatReviewAttempt => ({ kind, quote: said, requested });

  if (/^skip\b/i.test(said.trim())) return leftOut;
  if (requested && /^(once more|again|one more|try again|yes)\b/i.test(said.trim())) {
    return { kind: "continue_requested", quote: null, requested };
  }
  if (sameAnswers(improved).some((answer) => containsPhrase(spokenForm(said), spokenForm(answer))))
    return judged("supported_success");
  const asks = /\?\s*$/.test(said) || /\b(don't understand|don't know|help)\b/i.test(said);
  if (asks) return { kind: "clarification", quote: null, requested: false };
  if (promptMode === "application" && words(said).length >= 3) {
    // Another slip says nothing about this point.
    if (mistakesIn(said).some(({ lesson }) => lesson === point?.learning?.key)) return judged("needs_work");
    // Neither praise nor blame for a sentence about something else: the practice goes on.
    return point && showsLesson(said, point) ? { ...judged("independent_success"), application: null } : leftOut;
  }
  // There is more than one way to say it: only what is known to be wrong is called so.
  return resembles(spokenForm(said), model) && mistakesIn(said).length > 0
    ? judged("needs_work")
    : { kind: "recognition_uncertain", quote: null, requested: false };
}

/** Nobody hears an apostrophe, and people who type leave it out. */
const spokenForm = (text: string) => wordForm(text.replace(/['’]/g, ""));

/** Whether most words of the model were said. */
function resembles(said: string, model: string): boolean {
  const wanted = model.split(" ");
  return wanted.filter((word) => containsPhrase(said, word)).length * 2 > wanted.length;
}
