/*
 * Plays a stored recording from the position the backend has saved and reports how far the learner
 * came. play() asks for a session with "play_start", then loads, seeks and starts; a timer sends
 * "play_progress" while it sounds, and pause() ends the stretch with "play_pause". At most one
 * audio player is held at a time, and `state` tells the page whether it plays and what failed. The
 * timer and the pause on leaving the foreground work only between enter() and the function it
 * returns.
 */
import { stopReplay } from "../audio/replay-store";
import { failureText } from "../common/failure-text";
import { LatestOnly } from "../common/latest-only";
import { Store } from "../common/store";
import { appState, onAppState } from "../platform/app-state";
import { createAudioPlayer } from "../platform/audio-player";
import type { AudioPlayer } from "../platform/audio-player-type";
import { setAudioMode } from "../platform/audio-session";
import { mediaUrl } from "../ui/media-url";
import type { StandardListeningClient } from "./listening-client";

const reportEveryMs = 2000;

export const NOT_PLAYED = "Audio did not play. Check saved progress before restarting.";

/** Plays stored news and tells the backend how much was heard. */
export class NewsPlayer {
  readonly state = new Store({ playing: false, error: "" });
  readonly #client: StandardListeningClient;
  readonly #current: () => boolean;
  readonly #plays = new LatestOnly();
  #player: AudioPlayer | undefined;

  constructor(client: StandardListeningClient, current: () => boolean) {
    this.#client = client;
    this.#current = current;
  }

  /** Returns the function that ends it. */
  enter(): () => void {
    const reports = setInterval(() => this.#report(), reportEveryMs);
    const stopFollowing = onAppState((state) => {
      if (state !== "active") void this.pause();
    });
    return () => {
      clearInterval(reports);
      stopFollowing();
      this.silence();
    };
  }

  async play(): Promise<void> {
    // Checked after the waits below: a later play(), a silence(), the end of the visit or an
    // inactive app makes this attempt stop before it starts any sound.
    const play = this.#plays.begin(this.#current, () => appState() === "active");
    this.#rest();
    this.state.patch({ error: "" });
    stopReplay();
    try {
      await this.#client.send("play_start");
      const { snapshot, retry, error } = this.#client.state;
      const { audioUrl, positionMs, running, playSessionId } = snapshot?.playback ?? {};
      // Without a confirmed, running session nothing heard could be reported, so nothing is
      // played. The client's own error is shown by the page.
      if (!play.current() || retry || error || !running || !playSessionId || snapshot?.status !== "active") return;
      await setAudioMode({ playsInSilentMode: true, shouldPlayInBackground: false });
      const address = mediaUrl(audioUrl);
      if (!play.current()) return;
      if (!address) throw new Error("");
      const player = this.#load(address);
      // The backend counts in milliseconds, the player in seconds: 12500 becomes 12.5.
      await player.seekTo((positionMs ?? 0) / 1000);
      if (!play.current()) return;
      player.play();
      this.state.patch({ playing: true });
    } catch (failure) {
      if (!play.current()) return;
      this.#rest();
      this.state.patch({ error: failureText(failure, NOT_PLAYED) });
    }
  }

  /** Stops, and tells how far it came. */
  async pause(): Promise<void> {
    // Read before silence() lets go of the player. With 10000 ms saved and 12.5 s heard this gives
    // 12500; afterwards it would fall back to 10000.
    const position = this.#position();
    this.silence();
    // The last word about a stretch, which a report under way must not keep back.
    await this.#client.settled;
    await this.#tell("play_pause", position);
  }

  readonly silence = (): void => {
    this.#plays.cancel();
    stopReplay();
    this.#rest();
  };

  #load(uri: string): AudioPlayer {
    const player = createAudioPlayer({ uri }, { updateInterval: 100 });
    this.#player = player;
    player.onStatus(({ didJustFinish, interrupted, error }) => {
      // A status that still arrives from a replaced or released player must not stop its
      // successor.
      if (this.#player !== player) return;
      if (error !== undefined) {
        this.silence();
        this.state.patch({ error: NOT_PLAYED });
        return;
      }
      // Reaching the end is reported just as a press on “Pause” is.
      if (didJustFinish || interrupted) void this.pause();
    });
    return player;
  }

  #rest(): void {
    const player = this.#player;
    // Cleared before the player is paused, so that statuses caused by the stopping itself are
    // ignored in #load().
    this.#player = undefined;
    player?.pause();
    player?.release();
    this.state.patch({ playing: false });
  }

  /** In whole milliseconds, never behind the end, nor before the place from which a player that still loads will go on. */
  #position(): number {
    // With 60000 ms in all and 10000 saved, a player still at 0 gives 10000, and one at 60.02 s
    // gives 60000.
    const { durationMs = 0, positionMs = 0 } = this.#client.snapshot?.playback ?? {};
    const heardMs = (this.#player?.status().currentTime ?? 0) * 1000;
    return Math.round(Math.min(durationMs, Math.max(positionMs, heardMs)));
  }

  #report(): void {
    const { busy, retry } = this.#client.state;
    // A report that would collide with another request is skipped, not queued; a later tick sends
    // a newer position anyway.
    if (busy || retry || appState() !== "active" || !this.#player?.status().playing) return;
    void this.#tell("play_progress", this.#position());
  }

  async #tell(action: string, positionMs: number): Promise<void> {
    const playSessionId = this.#client.snapshot?.playback?.playSessionId;
    if (playSessionId) await this.#client.send(action, { playSessionId, positionMs });
  }
}
