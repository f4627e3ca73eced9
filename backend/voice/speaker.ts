import type { BackendContext } from "../context";
import { preferencesOf } from "../learner/stored-preferences";

export type Speaker = { voice: string; speed?: number };

/** How the coach sounds to a learner. */
export function speakerOf(context: BackendContext, learner: string): Speaker {
  const { ttsVoice: voice, playbackSpeed: speed } = preferencesOf(context, learner);
  return { voice, speed };
}
