/*
 * Opens the audio session, then hands one address to the PCM player and turns its events into
 * status, timing and a settled promise. Aborting the playback's signal stops the player.
 */
import type { AuthenticatedAudioSource } from "../api/client";
import { abortable } from "../common/pause";
import { pcmStreamPlayer } from "../platform/pcm-stream-player";
import { openAudioSession } from "./open-audio-session";
import type { Playback } from "./playback";

/** Plays raw speech from the backend while it arrives. */
export async function playPcmStream(playback: Playback, { uri, headers }: AuthenticatedAudioSource): Promise<void> {
  const { signal, timing, show } = playback;
  await openAudioSession(signal, false);
  signal.throwIfAborted();
  // A listener added to a signal that has already aborted never runs, so the check above has to
  // come first.
  signal.addEventListener("abort", pcmStreamPlayer.stop);

  let stopListening = () => {};
  const heard = new Promise<void>((resolve, reject) => {
    // Listening starts before `play`, so that no early event is lost.
    stopListening = pcmStreamPlayer.onEvent((event) => {
      if (event.type === "pcmError") reject(new Error(event.message || "Playback failed. Please try again."));
      else if (event.type === "pcmStarted") show("playing");
      else if (event.type === "pcmProgressStarted") timing.started();
      else if (event.type === "pcmPlaybackEnded") timing.ended();
      else resolve();
    });
    pcmStreamPlayer.play(uri, headers);
  });
  await abortable(heard, signal).finally(stopListening);
}
