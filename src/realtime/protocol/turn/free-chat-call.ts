/*
 * Takes one free chat call through its decision, the operations it asks for and the output that
 * the spoken answer builds on. Operations run first, and the decision is then made anew, because
 * it was taken before their outcome was known. Each helper that yields nothing has already
 * arranged what follows, so an empty result simply ends this run.
 */
import type { JsonRecord } from "../../../common/read-json";
import { decideOrAskAgain } from "../calls/decide-call";
import { answerCall, type SilentAnswer } from "../calls/silent-answer";
import { cardSelectionResult } from "../requests/card-selection-result";
import { speakAnswer } from "../requests/spoken-request";
import { acceptReview, awaitReviewSave } from "../review-stage";
import { searchCardsOrAskAgain } from "../steps/card-search";
import { askForAssessment } from "../steps/practice-stage";
import { changePreferenceOrEnd } from "../steps/preference-change";
import { settleProfileOrEnd } from "../steps/profile-question";
import { carryOutOrEnd, endsWithReceipt, receiptOutput } from "../steps/recognition-dispatch";
import { prepareHistoryOrAskAgain } from "../steps/whole-history-review";
import { commitCaption } from "./settle-turn";

/**
 * The way of one call of free chat, from reading it to the reply. Whatever gives nothing has asked the model for another
 * call, with which this begins anew, or has ended the turn.
 */
export async function followFreeChatCall(answer: SilentAnswer): Promise<void> {
  const { engine, work, call } = answer;
  let decision = decideOrAskAgain(answer);
  if (!decision) return;

  // A query that stays unreadable finds nothing, and nothing else of its call counts.
  const accepted = decision.case !== "search" || decision.query !== undefined;
  // A recognition goes before a preference update; when a call carries both, this branch doesn't
  // carry out the preference.
  if (accepted && call.recognition) {
    if (!(await carryOutOrEnd(answer, call.recognition, decision))) return;
    // A receipt closes the matter without a new decision; otherwise the same call is decided
    // again.
    decision = endsWithReceipt(answer, decision) ?? decideOrAskAgain(answer, { again: true });
  } else if (accepted && call.preferenceUpdate !== undefined) {
    if (!(await changePreferenceOrEnd(answer))) return;
    decision = decideOrAskAgain(answer, { again: true });
  }
  if (!decision) return;
  // Waits until the operations have succeeded, and is skipped for an unreadable query.
  if (accepted) commitCaption(engine, work);

  // A loop, because the decision after one settled profile question may be another profile
  // question.
  while (decision?.case === "profile") {
    if (!(await settleProfileOrEnd(answer, decision))) return;
    decision = decideOrAskAgain(answer, { again: true });
  }
  if (!decision) return;

  let output: JsonRecord | undefined;
  switch (decision.case) {
    case "try":
      // Leaves without an output: the call isn't answered here and no spoken answer is requested,
      // since the assessment is asked for first.
      askForAssessment(answer, decision.recognition);
      return;
    case "receipt":
      output = receiptOutput(work);
      break;
    case "history":
      output = await prepareHistoryOrAskAgain(engine, work, call, decision.focus);
      break;
    case "search":
      output = await searchCardsOrAskAgain(answer, decision.query);
      break;
    case "review":
      acceptReview(engine, work, decision.event);
      output = { ok: true, ...cardSelectionResult(engine, work) };
      break;
    case "talk":
      Object.assign(work.turn, decision.fields);
      if (work.search?.found) work.search.found.noneFits = !decision.picked;
      if (decision.fields.review) awaitReviewSave(engine, work, decision.fields.review);
      output = { ok: true, ...cardSelectionResult(engine, work) };
      break;
    default:
      // Fails type checking when a new decision case has no branch here.
      decision satisfies never;
  }
  if (!output) return;
  // The output goes in before the spoken answer is requested, so the model can draw on it.
  answerCall(engine, call, output);
  speakAnswer(engine, work);
}
