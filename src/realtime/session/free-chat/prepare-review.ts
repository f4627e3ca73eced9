/*
 * Stops the meter, asks the backend for a review until it is prepared or no longer wanted, and
 * stores its policy and instructions in the voice's terms for use after this call. The preparation
 * is built once, so however often it is posted it carries the same attempt id.
 */
import { waitForFreeChatReview } from "../../../learning/review/preparation-wait";
import { randomUuid } from "../../../platform/ids";
import type { PreparedFreeChatReview } from "../../protocol/turn-client-types";
import type { FreeChatVoice } from "./free-chat-voice";

/** Waits until the backend has prepared a speaking review. Meanwhile no voice time passes and no reply is due. */
export async function prepareReview(
  { connection, terms }: FreeChatVoice,
  requestId: string,
  voiceTurnIndex: number,
  focus?: string | null,
): Promise<PreparedFreeChatReview> {
  const { session, sessionId, line } = connection;
  const preparation = {
    sessionId,
    connectionId: terms.connectionId,
    requestId,
    voiceTurnIndex,
    preparationAttempt: randomUuid(),
    serverSelection: true,
    focus: focus ?? terms.readyReviewFocus ?? null,
  };
  // A focus left by a ready review serves one preparation only.
  terms.readyReviewFocus = undefined;
  // The wait is worthwhile only while the request is still the newest turn on an open connection.
  const current = () => !connection.closed && connection.client.turns.at(-1)?.id === requestId;

  line.meter.pause();
  session.setPreparingReview(true);
  try {
    const prepared = await waitForFreeChatReview(
      () => connection.post<PreparedFreeChatReview>("chat2/review-context", preparation),
      {
        current,
        progress(_completed, _total, reviewProgress) {
          session.state.patch({ reviewProgress });
        },
      },
    );
    const { reviewTaskPolicy, reviewTeachingInstructions, reviewAssessmentInstructions } = prepared;
    Object.assign(terms, { reviewTaskPolicy, reviewTeachingInstructions, reviewAssessmentInstructions });
    return prepared;
  } finally {
    // The meter belongs to this line and always resumes, but the session may have moved on once
    // the connection is closed.
    line.meter.resume();
    if (!connection.closed) session.setPreparingReview(false);
  }
}
