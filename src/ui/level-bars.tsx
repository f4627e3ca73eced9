/*
 * Draws a row of bars whose heights at rest are fixed and whose vertical stretch follows one
 * shared animated level. The level moves the bars through interpolation, without a new render;
 * only `cancelling` needs one.
 */
import { Animated, StyleSheet, View } from "react-native";
import { colors } from "./theme";

const height = 40;
/**
 * Shares of `height`, one bar each: 0.28 gives 11.2, 1 gives 40. The stretch comes on top: that
 * tallest bar, at odd index 7, goes from 22 to 64 and so beyond the row.
 */
const shares = [0.28, 0.48, 0.72, 0.92, 0.62, 0.42, 0.78, 1, 0.68, 0.38, 0.58, 0.88, 0.7, 0.46, 0.8, 0.54, 0.3];

/** The live input level as bars; they fade while the hold is about to be cancelled. */
export function LevelBars({ level, cancelling }: { level: Animated.Value; cancelling: boolean }) {
  return (
    <View style={styles.meter}>
      {shares.map((share, index) => (
        <Animated.View
          key={index}
          style={[
            styles.bar,
            {
              height: height * share,
              backgroundColor: barColor(index),
              opacity: cancelling ? 0.55 : 1,
              transform: [{ scaleY: linear(level, 0.55, index % 2 === 1 ? 1.05 : 0.72) }],
            },
          ]}
        />
      ))}
    </View>
  );
}

/** `from` plus `rise` for a full level. */
export function linear(level: Animated.Value, from: number, rise: number) {
  // Nothing clamps here: a level above 1 goes on past `from + rise`.
  return level.interpolate({ inputRange: [0, 1], outputRange: [from, from + rise] });
}

function barColor(index: number): string {
  // Tested first, so index 12, which both 3 and 4 divide, gets the active glow.
  if (index % 4 === 0) return colors.voiceGlowActive;
  return index % 3 === 0 ? colors.voiceGlowIdle : colors.onButton;
}

const styles = StyleSheet.create({
  meter: { height, flexDirection: "row", alignItems: "center", gap: 4 },
  bar: { width: 3.5, borderRadius: 2 },
});
