import type { RealtimeEvent } from "../../src/realtime/protocol/realtime-event";
import type { ModelFault } from "./scripted-model";

/** What answers the app's events, whoever thinks behind it. */
export type SpeechModel = {
  /** What a connection opens with. */
  open(): RealtimeEvent[];
  /**
   * The answers to an event, at once or one after another while the model thinks. The signal ends a response that nobody
   * waits for any more; what fails on the way is thrown.
   */
  receive(event: RealtimeEvent, signal: AbortSignal): Iterable<RealtimeEvent> | AsyncIterable<RealtimeEvent>;
  /** Spoils what comes next, where a test can say how. */
  misbehave?(fault: ModelFault): void;
};
