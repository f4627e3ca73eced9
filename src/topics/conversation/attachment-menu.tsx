/*
 * Offers photos, a text and a practice in a sheet, and hands each choice to its own callback. It
 * keeps no state: `visible` belongs to the caller, whose callbacks have to close the menu as well
 * as act on the choice.
 */
import { Pressable, StyleSheet, View } from "react-native";
import { ChatIcon } from "../../ui/chat-icon";
import { Sheet } from "../../ui/sheet";
import { Text } from "../../ui/text";
import { TextButton } from "../../ui/text-button";
import { colors, mobileUi } from "../../ui/theme";
import { typography } from "../../ui/typography";
import { type InterfaceLanguage, uiText } from "../../ui/ui-text";

type AttachmentMenuProps = {
  visible: boolean;
  language: InterfaceLanguage;
  /** The practice under way. */
  taskTitle: string | undefined;
  /**
   * Goes to the sheet alone; the tiles and rows don't call it.
   */
  onClose: () => void;
  onPhoto: (from: "camera" | "library") => void;
  onText: () => void;
  onTasks: () => void;
  /**
   * Can be called only during a practice, since its button shows only with a `taskTitle`.
   */
  onLeaveTask: () => void;
};

/** What can go with a message, and the ways into a practice and out of it. Every choice closes it. */
export function AttachmentMenu(props: AttachmentMenuProps) {
  const { visible, language, taskTitle, onClose, onPhoto, onText, onTasks, onLeaveTask } = props;
  return (
    <Sheet
      visible={visible}
      title={uiText(language, "Add a photo or text", "添加图片或文字")}
      language={language}
      closeLabel={uiText(language, "Close attachment menu", "关闭附件菜单")}
      onClose={onClose}
    >
      <View style={styles.menu}>
        <View style={styles.tiles}>
          <Tile title="Camera" icon="camera" onPress={() => onPhoto("camera")} />
          <Tile title="Photos" icon="photos" onPress={() => onPhoto("library")} />
          <Tile title="Text" icon="file" onPress={onText} />
        </View>
        <Pressable
          role="button"
          onPress={onTasks}
          style={({ pressed }) => [styles.row, { opacity: pressed ? 0.75 : 1 }]}
        >
          <Text style={typography.body}>Choose a practice</Text>
          <Text aria-hidden style={typography.muted}>
            ›
          </Text>
        </Pressable>
        {taskTitle && (
          <View style={[styles.row, styles.current]}>
            <Text numberOfLines={2} style={[typography.muted, styles.task]}>{`Practicing: ${taskTitle}`}</Text>
            <TextButton title="Leave practice" name="Leave practice and keep chatting" onPress={onLeaveTask} />
          </View>
        )}
      </View>
    </Sheet>
  );
}

type TileProps = { title: string; icon: string; onPress: () => void };

/**
 * Tiles share the width of their row evenly through `flex: 1`, so adding one makes the others
 * narrower.
 */
function Tile({ title, icon, onPress }: TileProps) {
  return (
    <Pressable role="button" onPress={onPress} style={({ pressed }) => [styles.tile, { opacity: pressed ? 0.75 : 1 }]}>
      <ChatIcon name={icon} size={28} />
      <Text style={typography.small}>{title}</Text>
    </Pressable>
  );
}

/**
 * Heights are minimums, so larger fonts can stretch tiles and rows. `current` is applied after
 * `row` and adds wrapping: the title asks for 150 and the button goes below when it doesn't fit
 * beside that. In a row 340 wide, the padding leaves 308, and 150 with the gap of 12 leaves 146
 * for the button. `rowGap: 0` keeps the `gap` of `row` from opening between the wrapped lines.
 */
const styles = StyleSheet.create({
  menu: { gap: 10, padding: mobileUi.pagePadding },
  tiles: { flexDirection: "row", gap: 10 },
  tile: {
    flex: 1,
    minHeight: 92,
    alignItems: "center",
    justifyContent: "center",
    gap: 8,
    borderRadius: mobileUi.cardRadius,
    backgroundColor: colors.tint,
  },
  row: {
    minHeight: 52,
    flexDirection: "row",
    alignItems: "center",
    justifyContent: "space-between",
    gap: 12,
    paddingHorizontal: 16,
    borderRadius: mobileUi.cardRadius,
    backgroundColor: colors.tint,
  },
  /** With large fonts, “Leave practice” goes below the title. */
  current: { flexWrap: "wrap", columnGap: 12, rowGap: 0, paddingVertical: 4 },
  task: { flexGrow: 1, flexShrink: 1, flexBasis: 150 },
});
