/*
 * Turns the reasons for which a keyed outbox fails into errors with a text and, for some, an HTTP
 * status, and holds the notices shown while a turn waits. The storage notice is the message of its
 * own error, so the text that `noticeOf` shows is one that `takeWaitingNoticeAway` can recognise
 * and clear.
 */
import type { OutboxFailure } from "../../../common/keyed-outbox";

/** Why a finished turn of any live conversation couldn't be kept or sent. */
export class FreeChatSaveError extends Error {
  override readonly name = "FreeChatSaveError";

  constructor(
    message: string,
    readonly status?: number,
    readonly reason?: OutboxFailure,
  ) {
    super(message);
  }
}

/**
 * Has to stand above `waitingNotices`, which reads it while the module loads. A reason without a
 * status leaves `status` undefined.
 */
const failures: Record<OutboxFailure, [message: string, status?: number]> = {
  removed: ["This account's pending replies were removed", 410],
  conflict: ["This saved reply belongs to another message", 409],
  noStorage: ["Device storage is unavailable. Keep this page open and retry saving."],
  unreadable: ["A saved reply could not be read. Keep this page open and retry saving."],
  notOwner: ["Sign in to the original account to save this conversation", 401],
};

export function saveFailure(reason: OutboxFailure): FreeChatSaveError {
  const [message, status] = failures[reason];
  return new FreeChatSaveError(message, status, reason);
}

/** What the learner reads while something waits: it is over once nothing does any more. */
export const waitingNotices = {
  answer: "The answer is waiting to be saved. Keep this page open and retry saving; no new AI reply will be generated.",
  words:
    "Your words are waiting to be saved without an assessment. Keep this page open and retry saving; no new AI reply will be generated.",
  earlierAnswer:
    "A previous material answer is waiting to be saved. Retry saving when connected; no new AI reply will be generated.",
  noStorage: saveFailure("noStorage").message,
};
