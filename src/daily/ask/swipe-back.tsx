import { type ReactNode, useState } from "react";
import { PanResponder, Platform, StyleSheet, View, type ViewStyle } from "react-native";

/** Fills a page, from which a pull from the left edge to the right leads back. */
export function SwipeBack({ onBack, children }: { onBack: () => void; children?: ReactNode }) {
  const [pull] = useState(() =>
    PanResponder.create({
      onMoveShouldSetPanResponder: (_event, { moveX, dx, dy }) =>
        moveX - dx <= 28 && dx > 14 && dx > 1.4 * Math.abs(dy),
      onPanResponderRelease: (_event, { dx, dy }) => {
        if (dx >= 80 && Math.abs(dy) <= 70) onBack();
      },
    }),
  );
  return (
    <View {...pull.panHandlers} style={[styles.page, inBrowser]}>
      {children}
    </View>
  );
}

/** Or the browser takes a pull for a gesture of its own, and tells the next one wrongly. */
const inBrowser = Platform.OS === "web" && ({ touchAction: "pan-y" } as ViewStyle);

const styles = StyleSheet.create({ page: { flex: 1 } });
