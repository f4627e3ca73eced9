import { api } from "../../src/api/client";
import { login } from "../../src/api/sign-in";
import type { FreeChatSessionState } from "../../src/learning/free-chat-state";
import { type FreeChatRealtimeOptions, LiveFreeChat } from "../../src/realtime/session/free-chat/live-free-chat";
import { type LiveVoice, openVoice } from "../../src/realtime/session/open-voice";
import type { VoiceState } from "../../src/realtime/session/voice-state";

// A free chat that is only its voice: `voice` holds all that a screen would draw and do.

globalThis.openChat = async (email, password) => {
  await login(email, password);
  enter(email, (await api("chat2/session", { timeZone: "UTC" })) as FreeChatSessionState);
};

function enter(accountId: string, entered: FreeChatSessionState): void {
  const { sessionId } = entered;
  let shown = entered;
  const live = openVoice(LiveFreeChat, {
    accountId,
    sessionId,
    inSight: () => shown,
    onSaved(state) {
      shown = state;
      if (state.sessionId === sessionId) return;
      live.close();
      enter(accountId, state);
    },
  });
  const show = () => {
    globalThis.voice = { ...live, ...live.state() };
    document.body.textContent = JSON.stringify(globalThis.voice, null, 2);
  };
  live.subscribe(show);
  show();
  globalThis.leaveChat = live.close;
}

declare global {
  var voice: LiveVoice<FreeChatRealtimeOptions, LiveFreeChat["operations"]> & VoiceState;
  var openChat: (email: string, password: string) => Promise<void>;
  var leaveChat: () => void;
}
