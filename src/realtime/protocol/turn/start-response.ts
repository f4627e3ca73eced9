import { requestSilentAnswer } from "../requests/silent-request";
import { speakAnswer } from "../requests/spoken-request";
import { startsDueReview } from "../review-stage";
import { canPrepareHistory, prepareHistoryOrAskAgain } from "../steps/whole-history-review";
import type { TurnEngine } from "./turn-engine";
import type { TurnWork } from "./turn-work";

/** Opens the response phase of the current turn, once, with the review and the switches of this moment. */
export function startResponse(engine: TurnEngine, work: TurnWork): void {
  const { port, freeChat } = engine;
  if (!engine.isCurrent(work) || work.started) return;
  work.started = true;
  work.review = freeChat ? copyOf(port.learningReview?.()) : undefined;
  work.reviewTaskPolicy = port.reviewTaskPolicy?.();
  work.asksProfile = freeChat && port.profileGuidance?.() === true;
  work.learnsInterests = freeChat && port.interestLearning?.() === true;
  engine.expressionHelp ??= port.expressionHelpState?.();

  if (port.directReviewStart?.() && startsDueReview(work) && canPrepareHistory(engine, work)) {
    port.status("thinking");
    void prepareHistoryOrAskAgain(engine, work, undefined, null).then((prepared) => {
      if (prepared) speakAnswer(engine, work);
    });
  } else if (requestSilentAnswer(engine, work)) {
    port.status("thinking");
  }
}

/** A copy of a record, as far as there is one. */
function copyOf<T>(value: T | null | undefined): T | undefined {
  return value ? JSON.parse(JSON.stringify(value)) : undefined;
}
