import { useEffect, useLayoutEffect, useState } from "react";
import { currentAccountId } from "../../api/learner";
import { useStore } from "../../common/store";
import { onAppState } from "../../platform/app-state";
import { useUpdateBlocker } from "../../update/update-store";
import { stopFreeChatForAppState } from "./app-state-rule";
import { endVoice } from "./connection/end-voice";
import { followFreeChatSaves, followReadingSaves } from "./saving/turn-saving";
import { type VoiceOperations, voiceOperations } from "./voice-operations";
import { VoiceSessionContext } from "./voice-session";
import type { FreeChatRealtimeOptions, StoryRealtimeOptions, VoiceState } from "./voice-state";

export type ReadingRealtimeSession = VoiceState & VoiceOperations & { preconnected: false };

/**
 * The live voice of a screen: free chat, a story, or questions about the article `itemId`. It holds one connection at a
 * time and ends it with the screen.
 */
export function useReadingRealtime(
  itemId: string,
  maxVoiceSeconds: number,
  story?: StoryRealtimeOptions,
  freeChat?: FreeChatRealtimeOptions,
): ReadingRealtimeSession {
  const options = { itemId, maxVoiceSeconds, story, freeChat };
  const [{ session, operations }] = useState(() => {
    const session = new VoiceSessionContext(options);
    return { session, operations: voiceOperations(session) };
  });
  useLayoutEffect(() => session.follow(options));

  useEffect(() => {
    session.onScreen = true;
    const stopFollowing = onAppState((appState) => {
      const isFreeChat = session.options.freeChat !== undefined;
      if (stopFreeChatForAppState(appState, { freeChat: isFreeChat })) void endVoice(session);
    });
    return () => {
      stopFollowing();
      session.onScreen = false;
      void endVoice(session);
    };
  }, [session]);

  const chatAccount = freeChat?.accountId;
  useEffect(() => (chatAccount ? followFreeChatSaves(session, chatAccount) : undefined), [session, chatAccount]);
  const readingAccount = freeChat ? undefined : (story?.accountId ?? currentAccountId());
  useEffect(
    () => (readingAccount && itemId ? followReadingSaves(session, readingAccount, itemId) : undefined),
    [session, readingAccount, itemId],
  );

  const state = useStore(session.state);
  const { status, waitingStage } = state;
  useUpdateBlocker(status !== "idle" && status !== "error");
  return {
    ...state,
    sessionId: freeChat?.sessionId ?? state.sessionId,
    waitingStage: status === "connecting" || status === "thinking" ? waitingStage : undefined,
    preconnected: false,
    ...operations,
  };
}
