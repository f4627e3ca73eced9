import { useEffect, useEffectEvent } from "react";
import { BackHandler } from "react-native";

/** Offers the system's back action to this screen. The newest screen is asked first; true means that it was used. */
export function useBackButton(handler: () => boolean): void {
  const latest = useEffectEvent(handler);
  useEffect(() => {
    const subscription = BackHandler.addEventListener("hardwareBackPress", () => latest());
    return () => subscription.remove();
  }, []);
}
