import { playbackAudioMode } from "../../audio/open-audio-session";
import { LatestOnly } from "../../common/latest-only";
import { Store } from "../../common/store";
import { createAudioPlayer } from "../../platform/audio-player";
import type { AudioPlayer, AudioPlayerStatus } from "../../platform/audio-player-type";
import { activateAudio, setAudioMode } from "../../platform/audio-session";
import { mediaUrl } from "../../ui/media-url";

export const NO_ARTICLE_AUDIO = "This article's audio is not available on this device.";

/** How often the player tells where it is, so that the marked word keeps up with the voice. */
const statusEveryMs = 80;

export type ArticlePlayback = {
  position: number;
  playing: boolean;
  /** The narration is to play, and can't be heard yet. */
  loading: boolean;
  /** The narration couldn't be loaded, or broke off. The next play loads it again. */
  failed?: boolean;
};

const resting: ArticlePlayback = { position: 0, playing: false, loading: false };

/** The narration was heard to its end, or nearly. */
export function shouldRestartArticlePlayback({
  didJustFinish,
  duration,
  currentTime,
}: Pick<AudioPlayerStatus, "didJustFinish" | "duration" | "currentTime">): boolean {
  return didJustFinish || (duration > 0 && currentTime >= duration - 0.15);
}

/** Plays the narration of one article, or a stretch of it. */
export class ArticlePlayer {
  readonly state = new Store<ArticlePlayback>(resting);
  #player: AudioPlayer | undefined;
  #rate = 1;
  /** Where a stretch ends; set once its beginning has been reached. */
  #clipEnd: number | undefined;
  /** Loads the narration anew; set once it couldn't be loaded, or broke off. */
  #loadAgain: (() => void) | undefined;
  /** A pause also calls off a start that is still being prepared. */
  readonly #starts = new LatestOnly();
  readonly #onPlayKey: (() => void) | undefined;

  constructor(onPlayKey?: () => void) {
    this.#onPlayKey = onPlayKey;
  }

  /** It plays, or will as soon as it can. */
  get wanted(): boolean {
    const { playing, loading } = this.state.get();
    return playing || loading;
  }

  /** Takes up another narration, which rests at its beginning. Fails when this device may not load it. */
  open(audioUrl: string): void {
    this.close();
    const uri = mediaUrl(audioUrl);
    if (!uri) throw new Error(NO_ARTICLE_AUDIO);
    this.#load(uri);
  }

  close(): void {
    this.pause();
    this.#player?.release();
    this.#player = undefined;
    this.#loadAgain = undefined;
    this.state.set(resting);
  }

  setRate(rate: number): void {
    this.#rate = rate;
    this.#player?.setRate(rate);
  }

  /** From the beginning again once it has ended. */
  readonly playArticle = async (): Promise<void> => {
    const ended = this.#player && shouldRestartArticlePlayback(this.#player.status());
    await this.#play(ended ? 0 : undefined);
  };

  /** Plays on from a place, beginning a moment before it, so that the first sound isn't cut. */
  async restartAt(seconds: number): Promise<void> {
    this.pause();
    await this.#play(seconds - 0.04);
  }

  async playClip(start: number, end: number): Promise<void> {
    this.pause();
    await this.#play(start, end);
  }

  readonly pause = (): void => {
    this.#starts.cancel();
    this.#clipEnd = undefined;
    this.state.patch({ loading: false });
    this.#player?.pause();
  };

  #load(uri: string): void {
    this.#player?.release();
    const player = createAudioPlayer({ uri }, { updateInterval: statusEveryMs, onPlayKey: this.#onPlayKey });
    this.#player = player;
    this.#loadAgain = undefined;
    this.state.patch({ failed: undefined });
    player.setRate(this.#rate);
    player.onStatus((status) => {
      if (this.#player !== player) return;
      if (status.error) {
        this.#loadAgain = () => this.#load(uri);
        this.state.patch({ failed: true, loading: false });
      }
      this.#follow(status);
    });
  }

  async #play(place?: number, clipEnd?: number): Promise<void> {
    const from = place ?? (this.#loadAgain && this.state.get().position);
    this.#loadAgain?.();
    const player = this.#player;
    if (!player) return;
    const { current } = this.#starts.begin();
    this.#clipEnd = undefined;
    this.state.patch({ loading: true });
    if (from !== undefined) await player.seekTo(Math.max(0, from));
    if (!current()) return;
    this.#clipEnd = clipEnd;
    await setAudioMode(playbackAudioMode(false));
    await activateAudio();
    if (current()) player.play();
  }

  #follow({ currentTime: position, playing }: AudioPlayerStatus): void {
    this.state.patch(playing ? { position, playing, loading: false } : { position, playing });
    if (this.#clipEnd !== undefined && position >= this.#clipEnd) this.pause();
  }
}
