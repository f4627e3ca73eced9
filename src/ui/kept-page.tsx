import { createContext, type ReactNode, useContext, useLayoutEffect, useState } from "react";
import { Platform, StyleSheet, View, type ViewStyle } from "react-native";

type KeptPageProps = { hidden: boolean; children: ReactNode };

const Covered = createContext(false);

/** Whether another page lies over the one that asks. */
export const useCovered = (): boolean => useContext(Covered);

/** A page that stays as it is, scrolled to the same place, while another lies over it; also hidden from assistive technology. */
export function KeptPage({ hidden, children }: KeptPageProps) {
  const [height, setHeight] = useState<number>();
  const covered = useCovered() || hidden;
  useLayoutEffect(() => (hidden && Platform.OS === "web" ? keepFocus() : undefined), [hidden]);
  return (
    <View
      onLayout={({ nativeEvent }) => hidden || setHeight(nativeEvent.layout.height)}
      style={hidden ? [styles.hidden, { height }] : styles.page}
    >
      <Covered value={covered}>{children}</Covered>
    </View>
  );
}

/** Whoever uses a keyboard goes on where they were, too. */
function keepFocus() {
  const focused = document.activeElement as HTMLElement | null;
  return () => focused?.focus({ preventScroll: true });
}

/**
 * A browser that doesn't display a page measures everything on it anew, as having no size, and a long list then loses
 * its place. So the page keeps its size there, beneath the others.
 */
const inBrowser = {
  position: "absolute",
  width: "100%",
  contentVisibility: "hidden",
  pointerEvents: "none",
} as ViewStyle;

const styles = StyleSheet.create({
  page: { flex: 1 },
  hidden: Platform.OS === "web" ? inBrowser : { display: "none" },
});
