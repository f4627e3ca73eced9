import { type PendingText, type TypedTextStaging, typedTextStaging } from "../../chat/typed-text-staging";
import type { FreeChatSessionState } from "../../learning/free-chat-state";
import { holdsLearnerText } from "../../learning/messages/turn-messages";

/** The typed texts of free chat that the backend isn't known to have. */
export const freeChatTextPending = typedTextStaging("quorvel.free-chat-text");

/** The backend has the text, in its conversation or in the one to which it carried this very request. */
export function pendingTextConfirmed(entry: PendingText, state: FreeChatSessionState): boolean {
  return belongsTo(entry, state) && holdsLearnerText(state, entry.requestId, entry.text);
}

function belongsTo(entry: PendingText, state: FreeChatSessionState): boolean {
  return state.sessionId === entry.sessionId || wasCarriedOver(entry, state);
}

function wasCarriedOver(
  { sessionId, requestId }: PendingText,
  { sessionId: now, textRequestRollover: rollover }: FreeChatSessionState,
): boolean {
  return rollover?.fromSessionId === sessionId && rollover.toSessionId === now && rollover.requestId === requestId;
}

/** Asks the backend whether it has a text, which then leaves the device. */
export function inspectPendingFreeChatText(
  entry: PendingText,
  pending: TypedTextStaging,
  readSnapshot: () => Promise<FreeChatSessionState>,
  current: () => boolean,
): Promise<{ state: FreeChatSessionState; confirmed: boolean }> {
  const must = (holds: boolean) => {
    if (!holds) throw new Error("The conversation changed");
  };
  return pending.inspect(entry, async () => {
    must(current());
    const state = await readSnapshot();
    must(current() && belongsTo(entry, state));
    const confirmed = pendingTextConfirmed(entry, state);
    must(confirmed || state.sessionId === entry.sessionId);
    return { state, confirmed };
  });
}
