import type { Recognition, RecognitionIntent } from "../../src/realtime/protocol/recognition/recognition-contract";
import type { Wish } from "../coach/small-talk";

/** How the speech model reports what the learner wants, or that they only talk. */
export function recognised(intent: RecognitionIntent | null): Recognition {
  return { intent, needsClarification: false, signals: [], profileFacts: [] };
}

/** The wish to be spoken to at another pace; nothing for any other. */
export function speechRate(wish: Wish | undefined, evidence: string): RecognitionIntent | null {
  if (wish !== "slower" && wish !== "faster") return null;
  const operation = wish === "slower" ? "decrease" : "increase";
  return { id: "set_speech_rate", parameters: { operation, value: null, target: "future_speech" }, evidence };
}
