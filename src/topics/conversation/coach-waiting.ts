import { hasBegun } from "../../chat/chat-message";
import type { WaitingStage } from "../../ui/waiting-stages";
import type { ConversationState } from "../conversation-session";

/** What the row under the last message says that the learner waits for; nothing while no row is due. */
export function coachWaiting({ status, messages, waitingStage }: ConversationState): WaitingStage | undefined {
  // A voice message on its way says itself how far it is.
  const sendsVoice = messages.some(({ delivery }) => delivery === "preparing" || delivery === "transcribing");
  const awaitsOpening = !hasBegun(messages) && (status === "listening" || status === "thinking");
  if (status !== "connecting" && !(status === "thinking" && !sendsVoice) && !awaitsOpening) return undefined;
  return waitingStage ?? (status === "thinking" ? "response_wait" : "operation_wait");
}
