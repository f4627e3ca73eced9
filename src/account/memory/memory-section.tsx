import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { Heading } from "../../ui/heading";
import { colors } from "../../ui/theme";
import { typography } from "../../ui/typography";

/** One kind of memory under its title. */
export function MemorySection({ title, children }: { title: string; children: ReactNode }) {
  return (
    <View role="region" aria-label={title} style={styles.section}>
      <Heading style={typography.heading}>{title}</Heading>
      {children}
    </View>
  );
}

/** One remembered thing, parted from the next by a thin line. */
export function MemoryRow({ children }: { children: ReactNode }) {
  return <View style={styles.row}>{children}</View>;
}

const styles = StyleSheet.create({
  section: { gap: 10 },
  row: { gap: 4, paddingTop: 12, borderTopWidth: StyleSheet.hairlineWidth, borderTopColor: colors.line },
});
