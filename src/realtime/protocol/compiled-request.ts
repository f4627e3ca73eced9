import type { ResponseOrder, SentEvent } from "./realtime-event";
import { withoutRecognitionPrefix } from "./recognition/recognition-tools";

type TurnPhase = "spoken_reply" | "metadata";

/**
 * On a compiled connection the backend's instructions take the place of the turn client's, followed by a block of data
 * about the turn. All else of a request stays, and other events pass as they are.
 */
export function compiledRequest(
  event: SentEvent,
  instructions: string,
  turnData: (phase: TurnPhase) => string,
): SentEvent {
  if (event.type !== "response.create") return event;
  const { response } = event;
  if (!response || Array.isArray(response)) return event;
  const text = asksForSpeech(event)
    ? withoutRecognitionPrefix(instructions) + turnData("spoken_reply")
    : instructions + turnData("metadata");
  return { ...event, response: { ...response, instructions: text } };
}

export function asksForSpeech(event: SentEvent): boolean {
  const modalities = event.type === "response.create" && event.response?.output_modalities;
  return Array.isArray(modalities) && modalities.includes("audio");
}

/** Adds the keys by which the response is known again. Their values are texts. */
export function withMetadata(event: ResponseOrder, metadata: Record<string, string>): SentEvent {
  return { ...event, response: { ...event.response, metadata: { ...event.response?.metadata, ...metadata } } };
}
