/*
 * Shows a full-screen form for a longer text and for what to do with it. Both stay in local state
 * and reach the caller only through `onAdd`, so cancelling leaves the caller's text as it was. The
 * caller owns `visible`: neither adding nor cancelling hides the sheet here.
 */
import { useState } from "react";
import { ScrollView, StyleSheet, TextInput } from "react-native";
import type { MaterialAttachment, MaterialIntent } from "../../chat/chat-message";
import { textIntents } from "../../chat/sharing/text-intents";
import { Choices } from "../../ui/choices";
import { column } from "../../ui/column";
import { FullField } from "../../ui/full-field";
import { Sheet } from "../../ui/sheet";
import { Text } from "../../ui/text";
import { TextButton } from "../../ui/text-button";
import { colors, mobileUi } from "../../ui/theme";
import { typography } from "../../ui/typography";
import { type InterfaceLanguage, uiText } from "../../ui/ui-text";

/**
 * Takes the variant of the union whose `kind` is "text", so a photo can't be passed in or out.
 */
type SharedText = Extract<MaterialAttachment, { kind: "text" }>;

type AddTextSheetProps = {
  visible: boolean;
  /** The text that is to be changed, if there is one. */
  text: SharedText | undefined;
  language: InterfaceLanguage;
  /**
   * Gets the text as typed, outer spaces included; trimming only decides whether the button can be
   * pressed.
   */
  onAdd: (text: SharedText) => void;
  onClose: () => void;
};

const longest = 8000;

/** Takes a longer text to share with the coach; begins anew with every opening. */
export function AddTextSheet({ visible, text: before, language, onAdd, onClose }: AddTextSheetProps) {
  // The value of `visible` that was last dealt with; a difference between the two marks an opening
  // or a closing.
  const [opened, setOpened] = useState(false);
  const [text, setText] = useState("");
  const [intent, setIntent] = useState<MaterialIntent>("ask");
  // Setting state during rendering makes React render again before anything shows, so an opening
  // sheet doesn't flash its former text. `opened` has to follow `visible` here, or the condition
  // would stay true and rendering would loop.
  if (visible !== opened) {
    setOpened(visible);
    // Closing resets nothing, and a new `before` while the sheet is open doesn't overwrite what is
    // being typed.
    if (visible) {
      setText(before?.text ?? "");
      setIntent(before?.intent ?? "ask");
    }
  }
  return (
    <Sheet
      fullScreen
      visible={visible}
      title="Add text"
      language={language}
      done={uiText(language, "Cancel", "取消")}
      action={
        <TextButton
          title="Add"
          disabled={text.trim() === ""}
          onPress={() => onAdd({ kind: "text", text, intent })}
          style={styles.add}
        />
      }
      onClose={onClose}
    >
      <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.page}>
        <TextInput
          multiline
          autoFocus
          aria-label="Text to share"
          placeholder="Paste something to discuss, correct or practice with…"
          placeholderTextColor={colors.placeholder}
          maxLength={longest}
          value={text}
          onChangeText={setText}
          style={[typography.body, styles.field]}
        />
        <Text style={[typography.muted, styles.count]}>{`${text.length} / ${longest}`}</Text>
        <FullField text={text} maxLength={longest} />
        <Text style={typography.heading}>What should we do with this text?</Text>
        <Choices
          label="What should we do with this text?"
          choices={textIntents}
          chosen={intent}
          perLine={2}
          onChoose={setIntent}
        />
      </ScrollView>
    </Sheet>
  );
}

const styles = StyleSheet.create({
  page: { ...column, gap: 12, padding: mobileUi.pagePadding },
  add: { paddingHorizontal: 8 },
  field: {
    minHeight: 200,
    maxHeight: 360,
    padding: 14,
    textAlignVertical: "top",
    color: colors.ink,
    borderRadius: mobileUi.cardRadius,
    borderWidth: 1,
    borderColor: colors.line,
    backgroundColor: colors.surface,
  },
  count: { alignSelf: "flex-end" },
});
