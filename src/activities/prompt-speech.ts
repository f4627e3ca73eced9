/*
 * Speaks prompts one at a time and keeps in a store whether one is playing and what went wrong.
 * `speak` publishes its end only while its play is still the latest; `silence` overtakes that
 * play, stops the sound and clears the store.
 */
import { stopReplay } from "../audio/replay-store";
import { speakLocalText } from "../audio/text-to-speech";
import { failureText } from "../common/failure-text";
import { LatestOnly } from "../common/latest-only";
import { Store } from "../common/store";

export type SpokenPrompt = { itemId: string; audioText: string };

/** Names the speech of a prompt on the device, where it is a file: the same prompt is spoken from there the next time. */
export function promptSpeechId(kind: string, roundId: string, itemId: string): string {
  // Other characters become underscores: kind `text`, round `r/2` and item `a:1` give
  // `standard-text-r_2-a_1`.
  return `standard-${kind}-${roundId}-${itemId}`.replace(/[^A-Za-z0-9_.-]/g, "_");
}

/** Reads one prompt at a time aloud. */
export class PromptSpeech {
  readonly state = new Store({ playing: false, error: "" });
  readonly #kind: "number" | "listening" | "text";
  readonly #current: () => boolean;
  readonly #notPlayed: string;
  readonly #plays = new LatestOnly();

  constructor(kind: "number" | "listening" | "text", current: () => boolean, notPlayed?: string) {
    this.#kind = kind;
    this.#current = current;
    this.#notPlayed = notPlayed ?? "Could not play audio. Tap Listen to retry.";
  }

  async speak(roundId: string, { itemId, audioText }: SpokenPrompt): Promise<void> {
    // A request made during a play is dropped, not queued.
    if (this.state.get().playing) return;
    const play = this.#plays.begin(this.#current);
    this.state.set({ playing: true, error: "" });
    let error = "";
    try {
      await speakLocalText(promptSpeechId(this.#kind, roundId, itemId), audioText);
    } catch (failure) {
      error = failureText(failure, this.#notPlayed);
    }
    // After `silence` a newer play may be under way, and this late end mustn't overwrite its
    // state.
    if (play.current()) this.state.set({ playing: false, error });
  }

  readonly silence = (): void => {
    this.#plays.cancel();
    stopReplay();
    this.state.set({ playing: false, error: "" });
  };
}
