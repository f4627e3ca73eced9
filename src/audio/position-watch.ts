import { TimerSlot } from "../common/timer-slot";
import type { AudioPlayerStatus } from "../platform/audio-player-type";
import { soundPatience } from "../platform/sound-patience";

const patience = {
  ...soundPatience,
  /** A file of a text waits for no network. */
  textPart: 9_000,
};

/** A file of a text that its player has, and doesn't play: another player may. */
export class StuckPart extends Error {}

type WatchedSound = {
  textPart: boolean;
  /** Its first player got stuck. */
  again: boolean;
};

/** Gives a sound up when its position stands still for too long. */
export function watchPosition({ textPart, again }: WatchedSound, giveUp: (error: Error) => void) {
  const timer = new TimerSlot();
  let position = 0;
  let ready = again;
  const wait = (milliseconds: number) => {
    const Failure = ready ? StuckPart : Error;
    const due = performance.now() + milliseconds;
    timer.arm(milliseconds, () => {
      // While the app is away, player and timers rest: a timer that comes late says nothing of the player.
      if (performance.now() > due + 1000) wait(milliseconds);
      else giveUp(new Failure("Playback stopped responding. Please try again."));
    });
  };
  wait(ready ? patience.textPart : patience.firstSound);

  return {
    follow({ loaded, playing, currentTime: reached }: AudioPlayerStatus): void {
      const moved = reached > position;
      const loadedNow = textPart && !ready && (loaded || playing);
      if (moved) position = reached;
      if (loadedNow) ready = true;
      if (moved || loadedNow) wait(ready ? patience.textPart : patience.nextSound);
    },
    stop: () => timer.cancel(),
  };
}
