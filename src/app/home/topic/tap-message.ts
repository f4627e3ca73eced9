import { replayMessage } from "../../../audio/message-replay";
import {
  realtimeReplyOwnsAudio,
  replayState,
  requiredSequenceOwnsPlayback,
  stopReplay,
} from "../../../audio/replay-store";
import type { ChatMessage } from "../../../chat/chat-message";
import { failureText } from "../../../common/failure-text";
import { showAlert } from "../../../platform/alerts";
import type { ConversationSession } from "../../../topics/conversation-session";
import type { Pipeline } from "./topic-state";

/** Plays a message of the conversation again, or stops it; the coach gives way as far as the session allows. */
export async function tapMessage(
  message: ChatMessage,
  session: ConversationSession,
  mode: Pipeline | undefined,
): Promise<void> {
  const { status, playingId, recording, preparing } = session;
  if (recording || preparing || requiredSequenceOwnsPlayback(message, status)) return;
  if (realtimeReplyOwnsAudio(mode, status)) {
    if (message.id === playingId || !session.suppressReplyPlayback()) return;
  } else if (replayState().id === message.id) {
    return stopReplay();
  } else if (status !== "thinking") {
    // A reply that is still on its way is heard after the message.
    session.interruptReply(false);
    if (status === "speaking" && message.id === playingId) return;
  }
  await replayMessage(message).catch((error) => showAlert("Voice playback", failureText(error, "Please try again.")));
}
