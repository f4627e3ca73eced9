import { useEffect, useRef, useState } from "react";
import type { HostInstance } from "react-native";
import { readOnFrom } from "../platform/reading-place";

/** For steps that take away the button that was pressed, and the focus with it: it goes on from `place` in what follows. */
export function useReadOn() {
  const place = useRef<HostInstance>(null);
  const [step, setStep] = useState<object>();
  useEffect(() => {
    if (step) readOnFrom(place.current);
  }, [step]);
  return { place, readOn: () => setStep({}) };
}
