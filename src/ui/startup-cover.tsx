/*
 * Lays a picture over the app while the app already runs beneath it. A `CoverSequence` hears that
 * the cover has mounted, that its picture has loaded and that the first screen is ready, and calls
 * back to start the fade. The children stay mounted throughout.
 */
import { createContext, type ReactNode, use, useEffect, useState } from "react";
import { Animated, Image, Platform, StyleSheet, View } from "react-native";
import picture from "../../assets/splash-cover.jpg";
import { keepSplash } from "../platform/splash";
import { CoverSequence } from "./cover-sequence";
import { colors } from "./theme";

const fadeMs = 350;

// Runs on import, before anything is rendered.
keepSplash();

const CoverReady = createContext<() => void>(() => {});

/** Covers the app while it starts underneath. */
export function StartupCover({ children }: { children: ReactNode }) {
  const [visible, setVisible] = useState(true);
  const [opacity] = useState(() => new Animated.Value(1));
  // Built once, so `ready` stays the same function and effects that depend on it don't run again.
  const [sequence] = useState(
    () =>
      new CoverSequence(() => {
        // The web has no native driver for animations.
        const fade = { toValue: 0, duration: fadeMs, useNativeDriver: Platform.OS !== "web" };
        // The cover leaves the tree only when the fade has ended.
        Animated.timing(opacity, fade).start(() => setVisible(false));
      }),
  );
  useEffect(() => sequence.start(), [sequence]);
  return (
    <CoverReady value={sequence.ready}>
      <View style={styles.app}>
        {children}
        {visible && (
          <Animated.View style={[styles.cover, { opacity }]}>
            <Image
              source={picture}
              resizeMode="cover"
              role="img"
              aria-label="Quorvel speaking topics"
              onLoad={sequence.pictureLoaded}
              style={styles.picture}
            />
          </Animated.View>
        )}
      </View>
    </CoverReady>
  );
}

/** What the first real screen calls once it shows. The same function for the cover's life; nothing without a cover. */
export function useCoverReady(): () => void {
  return use(CoverReady);
}

const styles = StyleSheet.create({
  app: { flex: 1, backgroundColor: colors.canvas },
  cover: { ...StyleSheet.absoluteFill, backgroundColor: colors.canvas, pointerEvents: "none" },
  picture: { width: "100%", height: "100%" },
});
