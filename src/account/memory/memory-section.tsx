import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { Heading } from "../../ui/heading";
import { Text } from "../../ui/text";
import { colors } from "../../ui/theme";
import { Toggle } from "../../ui/toggle";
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

type MemorySwitchProps = { title: string; on: boolean; disabled: boolean; onChange: (on: boolean) => void };

export function MemorySwitch({ title, on, disabled, onChange }: MemorySwitchProps) {
  return (
    <View style={styles.switch}>
      <Text style={[typography.body, styles.title]}>{title}</Text>
      <Toggle name={title} on={on} disabled={disabled} onChange={onChange} />
    </View>
  );
}

/** One remembered thing, parted from the next by a thin line. */
export function MemoryRow({ children }: { children: ReactNode }) {
  return <View style={styles.row}>{children}</View>;
}

const styles = StyleSheet.create({
  section: { gap: 10 },
  switch: { minHeight: 44, flexDirection: "row", alignItems: "center", gap: 12 },
  title: { flex: 1 },
  row: { gap: 4, paddingTop: 12, borderTopWidth: StyleSheet.hairlineWidth, borderTopColor: colors.line },
});
