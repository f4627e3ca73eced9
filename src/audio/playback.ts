import { createPlaybackTiming, type PlaybackKind, type PlaybackTiming } from "./playback-timing";
import { publishReplay, replaySignal, stopReplay } from "./replay-store";

/** One thing that the learner asked to hear. */
export type Playback = {
  readonly id: string;
  /** Aborts when the playback is silenced. Its work may then fail wherever it stands: nobody hears of it. */
  readonly signal: AbortSignal;
  readonly timing: PlaybackTiming;
  show(status: "loading" | "playing"): void;
};

/** Silences everything else and plays. True when it came to its end, false when it was silenced before. */
export async function playAlone(
  id: string,
  kind: PlaybackKind,
  play: (playback: Playback) => Promise<void>,
): Promise<boolean> {
  const timing = createPlaybackTiming(kind);
  stopReplay();
  const signal = replaySignal();
  const show = (status: "loading" | "playing") => {
    if (!signal.aborted) publishReplay({ status, id });
  };
  show("loading");
  try {
    await play({ id, signal, timing, show });
    return !signal.aborted;
  } catch (error) {
    if (!signal.aborted) throw error;
    return false;
  } finally {
    if (!signal.aborted) stopReplay();
  }
}
