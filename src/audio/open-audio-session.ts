import { SerialChain } from "../common/serial-chain";
import { activateAudio, deactivateAudio, setAudioMode } from "../platform/audio-session";
import { voicePlaybackActive } from "./replay-store";

export type PlaybackAudioMode = ReturnType<typeof playbackAudioMode>;

/** The mode to set before the app plays or records: heard on a muted phone too, and alone. */
export function playbackAudioMode(allowsRecording: boolean) {
  return {
    playsInSilentMode: true,
    allowsRecording,
    shouldRouteThroughEarpiece: false,
    interruptionMode: "doNotMix",
  } as const;
}

const releases = new SerialChain();

/**
 * Readies the phone's sound for a player. With `hold` it stays ours when the player rests, until the playback is
 * silenced; a live conversation keeps it in any case.
 */
export async function openAudioSession(signal: AbortSignal, hold: boolean): Promise<void> {
  await releases.settled();
  signal.throwIfAborted();
  await setAudioMode(playbackAudioMode(voicePlaybackActive()));
  signal.throwIfAborted();
  // The same listener counts once, however many parts a text has.
  if (hold) signal.addEventListener("abort", releaseAudioSession);
  await activateAudio();
}

function releaseAudioSession(): void {
  releases.run(() => (voicePlaybackActive() ? undefined : deactivateAudio())).catch(() => {});
}
