export type PlaybackKind = "read_text" | "reply" | "replay" | "preview";

export type PlaybackTiming = {
  /** Sound is heard. */
  started(): void;
  /** A part of the sound has come to its end. */
  ended(): void;
};

/** Logs how long the learner waited for the first sound, counted from now, and then the gap before each further part. */
export function createPlaybackTiming(
  kind: PlaybackKind,
  clock = () => performance.now(),
  write: (line: string) => void = console.info,
): PlaybackTiming {
  let since = clock();
  let wait = "QUORVEL_FIRST_AUDIO";
  let heard = false;
  return {
    started() {
      if (heard) return;
      heard = true;
      const waited = Math.max(0, Math.round(clock() - since));
      write(`${wait} ms=${waited} kind=${kind} basis=playback_progress`);
      wait = "QUORVEL_SEGMENT_GAP";
    },
    ended() {
      if (heard) since = clock();
      heard = false;
    },
  };
}
