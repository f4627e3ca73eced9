import type { RealtimeEvent } from "../../src/realtime/protocol/realtime-event";
import type { SpeechModel } from "./speech-model";

/** All that a speech model answers to an event. */
export async function toldBy(model: SpeechModel | undefined, event: RealtimeEvent): Promise<RealtimeEvent[]> {
  const told: RealtimeEvent[] = [];
  for await (const answer of model?.receive(event, new AbortController().signal) ?? []) told.push(answer);
  return told;
}
