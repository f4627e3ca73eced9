import { useEffect } from "react";
import { AccessibilityInfo } from "react-native";
import { Store, useStore } from "../common/store";

const reduced = new Store(true);
let followed = false;

/** The system's reduce-motion setting. Taken to be on until the system has answered; a change wins over a late answer. */
export function useReducedMotion(): boolean {
  useEffect(follow, []);
  return useStore(reduced);
}

/** One subscription for the whole run, however many screens ask. */
function follow(): void {
  if (followed) return;
  followed = true;
  let changed = false;
  AccessibilityInfo.addEventListener("reduceMotionChanged", (value) => {
    changed = true;
    reduced.set(value);
  });
  AccessibilityInfo.isReduceMotionEnabled().then(
    (value) => changed || reduced.set(value),
    () => {},
  );
}
