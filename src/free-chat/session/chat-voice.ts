/*
 * Builds one voice session for a conversation and hands out its operations together with its
 * observable state. Whoever opens it must call close, which stops the following of saves and ends
 * the voice.
 */
import { endVoice } from "../../realtime/session/connection/end-voice";
import { followFreeChatSaves } from "../../realtime/session/saving/turn-saving";
import { type VoiceOperations, voiceOperations } from "../../realtime/session/voice-operations";
import { VoiceSessionContext } from "../../realtime/session/voice-session";
import type { FreeChatRealtimeOptions, VoiceState } from "../../realtime/session/voice-state";

/** The live voice of one conversation. It goes on while the app is away. */
export type ChatVoice = Pick<
  VoiceOperations,
  | "connect"
  | "disconnect"
  | "flushSaves"
  | "startTalk"
  | "stopTalk"
  | "retrySaving"
  | "checkReadyReview"
  | "prepareTextAction"
> & {
  state(): VoiceState;
  subscribe(listener: () => void): () => void;
  close(): void;
};

const longestTakeSeconds = 60;

export function openChatVoice(freeChat: FreeChatRealtimeOptions): ChatVoice {
  const session = new VoiceSessionContext({ itemId: "", maxVoiceSeconds: longestTakeSeconds, freeChat });
  const stopFollowing = followFreeChatSaves(session, freeChat.accountId);
  return {
    ...voiceOperations(session),
    state: session.state.get,
    subscribe: session.state.subscribe,
    close() {
      stopFollowing();
      // The session is marked as off screen before endVoice begins. That ending isn't awaited, so
      // close can return while the voice is still winding down.
      session.onScreen = false;
      void endVoice(session);
    },
  };
}
