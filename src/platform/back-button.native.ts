import { useEffect, useEffectEvent } from "react";
import { BackHandler } from "react-native";

/**
 * Offers the system's back action to this screen. The newest screen is asked first; true means that it was used.
 * `byKey` tells of Escape in a browser.
 */
export function useBackButton(handler: (byKey: boolean) => boolean): void {
  const latest = useEffectEvent(handler);
  useEffect(() => {
    const subscription = BackHandler.addEventListener("hardwareBackPress", () => latest(false));
    return () => subscription.remove();
  }, []);
}
