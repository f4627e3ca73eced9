import type { ReactNode } from "react";
import { KeyboardAvoidingView, Pressable, StyleSheet, View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { column } from "./column";
import { Heading } from "./heading";
import { Overlay } from "./overlay";
import { Text } from "./text";
import { TextButton } from "./text-button";
import { colors, mobileUi } from "./theme";
import { typography } from "./typography";
import { type InterfaceLanguage, uiText } from "./ui-text";

type SheetProps = {
  visible: boolean;
  title: string;
  /** Stands under the title. */
  note?: string;
  language: InterfaceLanguage;
  /** "Done", the scrim, the system's back action and Escape. */
  onClose: () => void;
  /** Names the scrim for assistive technology. */
  closeLabel?: string;
  /** Covers the whole window, for a task of its own. */
  fullScreen?: boolean;
  /** Takes the place of "Done". */
  done?: string;
  /** Takes the place of "Done", named by `closeLabel`. */
  cross?: "×" | "✕";
  /** A press beside it doesn't close it. */
  stays?: boolean;
  /** Stands beside "Done". */
  tool?: ReactNode;
  /** The button that completes what the sheet is for, such as "Add"; "Done" then stands before the title. */
  action?: ReactNode;
  /** What scrolls brings its own scroll view. */
  children: ReactNode;
};

/** Rises from the bottom over the screen that opened it, above the keyboard. */
export function Sheet(props: SheetProps) {
  const { visible, title, note, language, onClose, fullScreen = false, done, cross } = props;
  const { stays = false, tool, action, children } = props;
  const closeLabel = props.closeLabel ?? uiText(language, "Close", "关闭");
  const { top, bottom } = useSafeAreaInsets();
  const wayOut = cross ? (
    <Pressable
      role="button"
      aria-label={closeLabel}
      onPress={onClose}
      style={({ pressed }) => [styles.cross, pressed && styles.pressed]}
    >
      <Text aria-hidden maxFontSizeMultiplier={1.3} style={styles.crossSign}>
        {cross}
      </Text>
    </Pressable>
  ) : (
    <TextButton
      title={done ?? uiText(language, "Done", "完成")}
      name={done && props.closeLabel}
      onPress={onClose}
      style={styles.done}
    />
  );
  return (
    <Overlay visible={visible} label={title} onRequestClose={onClose}>
      <KeyboardAvoidingView behavior="padding" style={styles.page}>
        <View
          style={[styles.sheet, { paddingBottom: bottom + 12 }, fullScreen && [styles.full, { paddingTop: top + 8 }]]}
        >
          <View style={styles.header}>
            {action && wayOut}
            <View style={[styles.titles, action !== undefined && styles.centred]}>
              <Heading style={typography.heading}>{title}</Heading>
              {note !== undefined && <Text style={typography.muted}>{note}</Text>}
            </View>
            {tool}
            {action ?? wayOut}
          </View>
          {children}
        </View>
        {stays ? (
          <View style={styles.scrim} />
        ) : (
          !fullScreen && (
            // Under the sheet, but after it for keyboards and screen readers.
            <Pressable role="button" aria-label={closeLabel} onPress={onClose} style={styles.scrim} />
          )
        )}
      </KeyboardAvoidingView>
    </Overlay>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, justifyContent: "flex-end" },
  scrim: { ...StyleSheet.absoluteFill, backgroundColor: colors.shadow, opacity: 0.6 },
  sheet: {
    ...column,
    zIndex: 1,
    maxHeight: "78%",
    paddingTop: 12,
    borderTopLeftRadius: 24,
    borderTopRightRadius: 24,
    backgroundColor: colors.surface,
  },
  full: {
    flex: 1,
    maxWidth: "100%",
    maxHeight: "100%",
    borderTopLeftRadius: 0,
    borderTopRightRadius: 0,
    backgroundColor: colors.canvas,
  },
  header: { flexDirection: "row", alignItems: "center", gap: 12, paddingHorizontal: mobileUi.pagePadding },
  titles: { flex: 1, gap: 2 },
  centred: { alignItems: "center" },
  done: { paddingHorizontal: 8 },
  cross: { width: 48, height: 48, marginRight: -8, alignItems: "center", justifyContent: "center", borderRadius: 24 },
  pressed: { backgroundColor: colors.tint },
  crossSign: { color: colors.accent, fontSize: 22, lineHeight: 28 },
});
