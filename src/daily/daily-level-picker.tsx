/*
 * Offers an article's levels in a bottom sheet or menu-like `Sheet` and reports the tapped one
 * through `onPick`. It holds no state: the parent decides when it is visible and closes it.
 */
import { StyleSheet, View } from "react-native";
import { Choices } from "../ui/choices";
import { Sheet } from "../ui/sheet";
import { mobileUi } from "../ui/theme";
import type { DailyArticleRef } from "./article-records";
import type { DailyLevel } from "./levels";

type DailyLevelPickerProps = {
  visible: boolean;
  levels: readonly DailyArticleRef[];
  value: DailyLevel;
  onPick: (level: DailyLevel) => void;
  onClose: () => void;
};

export function DailyLevelPicker({ visible, levels, value, onPick, onClose }: DailyLevelPickerProps) {
  // The current level gets a tick in its label, while its value stays plain: with B1 chosen, "B1
  // ✓" still reports "B1".
  const choices = levels.map(({ level }) => ({ value: level, label: level === value ? `${level}  ✓` : level }));
  return (
    <Sheet visible={visible} title="Article level" language="en" closeLabel="Close menu / 关闭菜单" onClose={onClose}>
      <View style={styles.levels}>
        <Choices label="Article level" perLine={3} choices={choices} chosen={value} onChoose={onPick} />
      </View>
    </Sheet>
  );
}

const styles = StyleSheet.create({ levels: { padding: mobileUi.pagePadding } });
