import { useEffect, useLayoutEffect, useState, useSyncExternalStore } from "react";
import { useUpdateBlocker } from "../../update/update-store";
import type { Conversation, OpenKind } from "./conversation-kind";
import { openVoice } from "./open-voice";
import type { VoiceOptions } from "./voice-session";

/** The live voice of the component that calls it, with its state; it always follows the latest options. */
export function useReadingRealtime<Options extends VoiceOptions, Talk extends Conversation, Operations>(
  Kind: OpenKind<Options, Talk, Operations>,
  options: NoInfer<Options>,
) {
  const [voice] = useState(() => openVoice(Kind, options));
  useLayoutEffect(() => voice.follow(options));
  useEffect(() => {
    voice.open();
    return voice.close;
  }, [voice]);

  const state = useSyncExternalStore(voice.subscribe, voice.state);
  const { status, waitingStage } = state;
  useUpdateBlocker(status !== "idle" && status !== "error");
  const waits = status === "connecting" || status === "thinking";
  return { ...voice, ...state, waitingStage: waits ? waitingStage : undefined };
}
