/*
 * Ties one voice session to a component's life: opened after mounting, closed on unmounting, with
 * its state read as an external store.
 */
import { useEffect, useLayoutEffect, useState, useSyncExternalStore } from "react";
import { useUpdateBlocker } from "../../update/update-store";
import { ArticleQuestions } from "./article/article-questions";
import { openVoice } from "./open-voice";

/** Questions about an article, by voice, for the component that calls it; an utterance lasts `maxVoiceSeconds` at most. */
export function useReadingRealtime(itemId: string, maxVoiceSeconds?: number) {
  const options = { itemId, maxVoiceSeconds };
  // The initializer runs for the first render only; later options arrive through `follow`.
  const [voice] = useState(() => openVoice(ArticleQuestions, options));
  // Without a dependency list this runs after every render, and on mounting before the effect that
  // opens the voice.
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
