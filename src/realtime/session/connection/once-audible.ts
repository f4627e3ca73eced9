import { replayState, subscribeReplay } from "../../../audio/replay-store";
import { soundRefused } from "../../../platform/refused-sound";

type Changes = { subscribe(listener: () => void): () => void };

/**
 * Lets the coach speak unasked as soon as it can be heard: after a reload, a browser refuses sound until something is
 * pressed, and a message may be playing that was tapped meanwhile. What the learner begins goes first: `changes` tell
 * when it may be over, and `free` whether it is. Gives what calls the wait off, if there is one.
 */
export function onceAudible(changes: Changes, free: () => boolean, speak: () => void): (() => void) | undefined {
  const audible = () => !soundRefused.get() && replayState().status === "idle";
  if (audible()) {
    speak();
    return undefined;
  }
  let waits = true;
  const look = () => {
    if (!waits || !audible() || !free()) return;
    stop();
    speak();
  };
  // Between the end of a take and its submission nobody seems to talk for a moment.
  const lookSoon = () => queueMicrotask(look);
  const stops = [soundRefused.subscribe(lookSoon), changes.subscribe(lookSoon), subscribeReplay(lookSoon)];
  const stop = () => {
    waits = false;
    for (const end of stops) end();
  };
  return stop;
}
