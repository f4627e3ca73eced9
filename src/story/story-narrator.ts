import startChime from "../../assets/sounds/story-start.wav";
import { pause } from "../common/pause";
import { createAudioPlayer } from "../platform/audio-player";
import type { AudioPlayer, AudioPlayerStatus } from "../platform/audio-player-type";

/** Follows the narration closely enough to stop it between two words. */
const UPDATE_MS = 40;
const CHIME_MS = 500;
const SILENCE_MS = 1000;
export const STORY_AUDIO_LEAD_IN_SECONDS = 0.12;

/** Where to begin, so that the first word isn't clipped. */
export function storyPlaybackStart(segmentStart: number): number {
  return Math.max(0, segmentStart - STORY_AUDIO_LEAD_IN_SECONDS);
}

/** The recorded voice of a story, and the chime before each of its parts. */
export class StoryNarrator {
  readonly #onStatus: (status: AudioPlayerStatus) => void;
  #story: AudioPlayer | undefined;
  #chime: AudioPlayer | undefined;
  #rate = 1;
  /** The sound that couldn't be played, to be loaded anew. */
  #failed: string | undefined;

  constructor(onStatus: (status: AudioPlayerStatus) => void) {
    this.#onStatus = onStatus;
  }

  open(sound: string): void {
    // Loaded only when it is needed, it would ring into the first words on a slow line.
    this.#chime ??= createAudioPlayer(startChime, { volume: 0.8, keepSession: true });
    this.#story?.release();
    this.#failed = undefined;
    this.#story = createAudioPlayer(sound, { updateInterval: UPDATE_MS, keepSession: true });
    this.#story.onStatus((status) => {
      if (status.error !== undefined) this.#failed = sound;
      this.#onStatus(status);
    });
    this.#story.setRate(this.#rate);
  }

  setRate(rate: number): void {
    this.#rate = rate;
    this.#story?.setRate(rate);
  }

  /** Rings the chime and lets it fade. Without a chime there is only the silence. */
  async announce(current: () => boolean): Promise<void> {
    if (this.#failed) this.open(this.#failed);
    await this.#ring(current).catch(() => {});
    // A player may take its time to begin: what is left of the chime is heard now.
    if (current()) await pause(SILENCE_MS);
    if (current()) this.#chime?.pause();
  }

  async #ring(current: () => boolean): Promise<void> {
    const chime = this.#chime;
    await chime?.seekTo(0);
    if (!chime || !current()) return;
    await new Promise<void>((resolve) => {
      const stopListening = chime.onStatus(({ didJustFinish }) => didJustFinish && over());
      const over = () => {
        stopListening();
        resolve();
      };
      setTimeout(over, CHIME_MS);
      chime.play();
    });
  }

  async seekTo(seconds: number): Promise<void> {
    await this.#story?.seekTo(seconds);
  }

  play(): void {
    this.#story?.play();
  }

  rest(): void {
    this.#story?.pause();
    this.#chime?.pause();
  }

  close(): void {
    this.#story?.release();
    this.#chime?.release();
    this.#story = this.#chime = undefined;
  }
}
