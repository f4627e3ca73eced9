import { useSyncExternalStore } from "react";
import { type ReplayState, replayState, subscribeReplay } from "./replay-store";

/** What the app does now with the sound of one message. */
export function usePlayback(id: string | undefined): ReplayState["status"] {
  const status = () => {
    const playing = replayState();
    return playing.id === id ? playing.status : "idle";
  };
  return useSyncExternalStore(subscribeReplay, status, status);
}
