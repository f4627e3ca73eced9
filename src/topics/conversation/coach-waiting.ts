import { type ChatMessage, hasBegun } from "../../chat/chat-message";
import type { WaitingStage } from "../../ui/waiting-stages";
import type { ConversationState } from "../conversation-session";

/** What the row under the last message says that the learner waits for; nothing while no row is due. */
export function coachWaiting({ status, messages, waitingStage }: ConversationState): WaitingStage | undefined {
  const awaitsOpening = !hasBegun(messages) && (status === "listening" || status === "thinking");
  if (status !== "connecting" && !(status === "thinking" && !hasPendingUserVoice(messages)) && !awaitsOpening)
    return undefined;
  return waitingStage ?? (status === "thinking" ? "response_wait" : "operation_wait");
}

/** A voice message is on its way, and says itself how far it is. */
export function hasPendingUserVoice(messages: readonly ChatMessage[]): boolean {
  return messages.some(
    ({ role, delivery }) => role === "user" && (delivery === "preparing" || delivery === "transcribing"),
  );
}
