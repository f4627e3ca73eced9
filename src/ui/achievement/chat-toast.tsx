/*
 * Shows a short overlay line with a sound when it is handed an achievement, and calls onDone once
 * its time is up. It keeps no state of its own: the parent's achievement prop decides what is
 * drawn, so the line stays until the parent clears that prop.
 */
import { useEffect, useEffectEvent } from "react";
import { StyleSheet, View } from "react-native";
import { LiveArea } from "../live-area";
import { Text } from "../text";
import { colors, mobileUi } from "../theme";
import { typography } from "../typography";
import type { Achievement } from "./achievement";
import { playEffect } from "./sound-effects";

type ChatToastProps = { achievement: Achievement | undefined; onDone: () => void };

const shownMs = 2200;

/** The quiet way to celebrate a chat: a line that goes by itself. */
export function ChatToast({ achievement, onDone }: ChatToastProps) {
  // An effect event calls the latest onDone, so a parent that passes a new function on each render
  // neither restarts the timer nor repeats the sound.
  const done = useEffectEvent(onDone);
  useEffect(() => {
    if (!achievement) return;
    playEffect("ding");
    const timer = setTimeout(() => done(), shownMs);
    // Another achievement object or an unmount cancels the pending timer, so each one shown gets
    // its full time.
    return () => clearTimeout(timer);
  }, [achievement]);
  return (
    <LiveArea style={styles.layer}>
      {achievement && (
        <View style={styles.toast}>
          <Text style={[typography.small, styles.text]}>+1 chat ✓</Text>
        </View>
      )}
    </LiveArea>
  );
}

const styles = StyleSheet.create({
  layer: { position: "absolute", top: 72, left: 0, right: 0, zIndex: 10, alignItems: "center", pointerEvents: "none" },
  toast: {
    paddingHorizontal: 20,
    paddingVertical: 11,
    borderRadius: mobileUi.pillRadius,
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: colors.line,
    backgroundColor: colors.successBg,
  },
  text: { fontWeight: "600" },
});
