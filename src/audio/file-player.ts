/*
 * Plays sounds through the platform's player, one after another, and settles when a sound has
 * ended, failed or been aborted. The module keeps the current player in one variable across calls:
 * a finished player stays there until its successor has been started, while an abort pauses and
 * releases it at once. A player reported as stuck is replaced once by a new one for the same
 * source.
 */
import { abortable } from "../common/pause";
import { createAudioPlayer } from "../platform/audio-player";
import type { AudioPlayer, AudioSource } from "../platform/audio-player-type";
import { openAudioSession } from "./open-audio-session";
import type { Playback } from "./playback";
import { StuckPart, watchPosition } from "./position-watch";
import { stopReplay, voicePlaybackActive } from "./replay-store";

type SoundOptions = {
  /** One of the files of a text: the phone's sound stays ours between them, and a stuck player is replaced once. */
  textPart?: boolean;
};

/** Plays one sound to its end. */
export async function playUri(playback: Playback, source: AudioSource, { textPart = false }: SoundOptions = {}) {
  try {
    await play(playback, source, { textPart, again: false });
  } catch (error) {
    if (!(error instanceof StuckPart)) throw error;
    // The stuck player has to go first. `play` would otherwise treat it as the finished one before
    // and release it only after the new one had started.
    silencePlayer();
    await play(playback, source, { textPart, again: true });
  }
}

export async function playParts(playback: Playback, parts: readonly string[], options?: SoundOptions) {
  for (const part of parts) await playUri(playback, part, options);
}

let player: AudioPlayer | undefined;

function silencePlayer(): void {
  const silenced = player;
  player = undefined;
  silenced?.pause();
  silenced?.release();
}

async function play(playback: Playback, source: AudioSource, sound: { textPart: boolean; again: boolean }) {
  const { signal, timing, show } = playback;
  const { textPart } = sound;
  await openAudioSession(signal, textPart);
  // An abort during the wait above must stop here, since the listener that silences a player is
  // added only further down.
  signal.throwIfAborted();
  const before = player;
  const current = createAudioPlayer(source, { keepSession: textPart || voicePlaybackActive(), updateInterval: 100 });
  player = current;
  // It is the same function each time, so a signal that spans several parts holds it just once.
  signal.addEventListener("abort", silencePlayer);

  let rest = () => {};
  const heard = new Promise<void>((resolve, reject) => {
    const watch = watchPosition(sound, reject);
    const stopListening = current.onStatus((status) => {
      const { error, didJustFinish, interrupted, playing, currentTime } = status;
      if (error !== undefined) return reject(new Error("Playback failed. Please try again."));
      if (interrupted) return stopReplay();
      if (didJustFinish) {
        timing.ended();
        return resolve();
      }
      watch.follow(status);
      // Playing alone doesn't count as a start; the position must have moved off zero.
      if (playing && currentTime > 0) timing.started();
      if (playing) show("playing");
    });
    rest = () => {
      watch.stop();
      stopListening();
    };
    current.play();
  });
  // The player before has long ended. Had it gone then, other apps would have had the sound in between.
  before?.release();
  // Ends the watch and the listener however the sound ended, also after an abort, which leaves
  // `heard` itself unsettled.
  await abortable(heard, signal).finally(rest);
}
