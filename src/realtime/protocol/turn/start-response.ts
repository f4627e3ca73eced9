import { requestSilentAnswer } from "../requests/silent-request";
import { startsDueReview } from "../review-stage";
import { canPrepareHistory, prepareWholeHistoryReview } from "../steps/whole-history-review";
import type { Connection } from "./connection";
import type { TurnWork } from "./turn-work";

/** Opens the response phase of the current turn, once, with the review and the switches of this moment. */
export function startResponse(connection: Connection, work: TurnWork): void {
  const { session, freeChat } = connection;
  if (!connection.isCurrent(work) || work.started) return;
  work.started = true;
  work.review = freeChat ? copyOf(session.learningReview?.()) : undefined;
  work.reviewTaskPolicy = session.reviewTaskPolicy?.();
  work.asksProfile = freeChat && session.profileGuidance?.() === true;
  work.learnsInterests = freeChat && session.interestLearning?.() === true;
  connection.expressionHelp ??= session.expressionHelpState?.();

  if (session.directReviewStart?.() && startsDueReview(work) && canPrepareHistory(connection, work)) {
    session.status("thinking");
    prepareWholeHistoryReview(connection, work, undefined, null);
  } else if (requestSilentAnswer(connection, work)) {
    session.status("thinking");
  }
}

/** A copy of a record, as far as there is one. */
function copyOf<T>(value: T | null | undefined): T | undefined {
  return value ? JSON.parse(JSON.stringify(value)) : undefined;
}
