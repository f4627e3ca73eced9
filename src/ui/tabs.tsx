/*
 * Draws a wrapping row of tabs and keeps no choice of its own: the caller passes the selected key
 * in, a press hands a key back through onSelect, and the highlight moves only once that key
 * returns as selected.
 */
import { StyleSheet, View } from "react-native";
import { HintedPressable } from "./hinted-pressable";
import { useLargeText } from "./large-text";
import { Text } from "./text";
import { colors } from "./theme";
import { typography } from "./typography";

type TabsProps<Key extends string> = {
  /**
   * Keys must differ within one list: each is both the React key and what selected is compared
   * with.
   */
  tabs: readonly { key: Key; title: string; hint?: string }[];
  selected: Key;
  onSelect: (key: Key) => void;
};

/** Parts of one page, of which one shows; equally wide. */
export function Tabs<Key extends string>({ tabs, selected, onSelect }: TabsProps<Key>) {
  // The hook stands first, so that it runs on every render whatever the number of tabs. Four tabs
  // then wrap as two and two, because a third basis of 45% would make 135%.
  const inPairs = useLargeText() && tabs.length > 3;
  return (
    <View role="tablist" style={styles.tabs}>
      {tabs.map(({ key, title, hint }) => (
        <HintedPressable
          key={key}
          role="tab"
          aria-selected={key === selected}
          hint={hint}
          onPress={() => onSelect(key)}
          style={({ pressed }) => [
            styles.tab,
            inPairs && styles.half,
            key === selected && styles.selected,
            pressed && styles.pressed,
          ]}
        >
          <Text maxFontSizeMultiplier={1.4} style={[typography.small, styles.title]}>
            {title}
          </Text>
        </HintedPressable>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  tabs: { flexDirection: "row", flexWrap: "wrap", gap: 6 },
  tab: {
    flexGrow: 1,
    minHeight: 44,
    alignItems: "center",
    justifyContent: "center",
    paddingHorizontal: 10,
    borderRadius: 12,
    backgroundColor: colors.surface,
  },
  half: { flexBasis: "45%" },
  selected: { backgroundColor: colors.button },
  pressed: { opacity: 0.75 },
  title: { fontWeight: "600" },
});
