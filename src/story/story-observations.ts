import type { AudioPlayerStatus } from "../platform/audio-player-type";
import type { StorySegment } from "../realtime/protocol/story-segments";

export type NarrationEvent = "narration_started" | "narration_segments_finished" | "narration_interrupted";

type PlaybackSample = Pick<AudioPlayerStatus, "playing" | "buffering" | "didJustFinish"> & { position: number };

/** A part while it plays. */
type Window = {
  part: number;
  start: number;
  end: number;
  /** Its sound was seen to move. */
  started: boolean;
  /** The last position that counts; none until one is near the start. */
  previous?: number;
};

/** Finds out from the player's positions what was really heard. Every call gives what it found, each thing once. */
export function createStoryPlaybackObservations(segments: readonly StorySegment[]) {
  let open: Window | undefined;
  const heard = new Set<number>();
  const raised = new Set<NarrationEvent>();
  const raise = (event: NarrationEvent): NarrationEvent[] => {
    if (raised.has(event)) return [];
    raised.add(event);
    return [event];
  };

  const interrupt = (): NarrationEvent[] => {
    const cut = open?.started;
    open = undefined;
    return cut ? raise("narration_interrupted") : [];
  };

  return {
    /** The part is left before its end. */
    interrupt,

    /** A part plays from here on. */
    begin(part: number, start: number): NarrationEvent[] {
      const events = interrupt();
      const end = segments[part]?.end ?? 0;
      if (end > start) open = { part, start, end, started: false };
      return events;
    },

    observe({ position, playing, buffering, didJustFinish }: PlaybackSample): NarrationEvent[] {
      if (!open || buffering || !Number.isFinite(position) || position < 0) return [];
      const { part, start, end, previous } = open;
      if (previous === undefined) {
        if (playing && position >= start - 0.1 && position <= start + 0.5) open.previous = position;
        return [];
      }
      if (position < previous - 0.1) {
        open = { part, start, end, started: false };
        return [];
      }
      const moves = playing && position > previous + 0.01;
      const events = moves ? raise("narration_started") : [];
      open.started ||= moves;
      open.previous = position;
      if (!open.started || !(didJustFinish || (playing && position >= end))) return events;
      open = undefined;
      heard.add(part);
      return heard.size === segments.length ? [...events, ...raise("narration_segments_finished")] : events;
    },
  };
}
