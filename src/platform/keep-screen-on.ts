import { activateKeepAwakeAsync, deactivateKeepAwake } from "expo-keep-awake";
import { SerialChain } from "../common/serial-chain";
import { appState, onAppState } from "./app-state";

// Left alone, a phone goes dark after half a minute, and takes the app out of sight with everything that sounds in it.

const owners = new Set<unknown>();
const steps = new SerialChain();
let on = false;

/** Holds until the same owner lets it sleep. */
export function keepScreenOn(owner: unknown): void {
  owners.add(owner);
  follow();
}

export function letScreenSleep(owner: unknown): void {
  if (owners.delete(owner)) follow();
}

/** Asks anew after each return to the app: its window may be another one, and a browser has forgotten. */
onAppState(follow);

function follow(): void {
  const step = async () => {
    const wanted = owners.size > 0 && appState() === "active";
    if (wanted === on) return;
    on = wanted;
    await (on ? activateKeepAwakeAsync("sound") : deactivateKeepAwake("sound"));
  };
  // A screen that goes dark is no reason to be silent.
  steps.run(step).catch(() => {});
}
