import type { ReactNode } from "react";
import { Platform, StyleSheet, View, type ViewStyle } from "react-native";

type KeptPageProps = { hidden: boolean; children: ReactNode };

/** A page that stays as it is, scrolled to the same place, while another lies over it; also hidden from assistive technology. */
export function KeptPage({ hidden, children }: KeptPageProps) {
  return <View style={hidden ? styles.hidden : styles.page}>{children}</View>;
}

/** A browser that doesn't display a page measures everything on it anew, as having no size: a long list then loses its place. */
const inBrowser = { ...StyleSheet.absoluteFill, contentVisibility: "hidden" } as ViewStyle;

const styles = StyleSheet.create({
  page: { flex: 1 },
  hidden: Platform.OS === "web" ? inBrowser : { display: "none" },
});
