import { useState } from "react";
import {
  Platform,
  Pressable,
  StyleSheet,
  TextInput,
  type TextInputKeyPressEvent,
  type TextStyle,
  useWindowDimensions,
  View,
} from "react-native";
import { Text } from "../ui/text";
import { colors } from "../ui/theme";
import { typography } from "../ui/typography";
import { type InterfaceLanguage, uiText } from "../ui/ui-text";

type ComposerProps = {
  language: InterfaceLanguage;
  draft: string;
  onDraft: (draft: string) => void;
  /** The learner can write and send now. */
  ready: boolean;
  autoFocus: boolean;
  onSend: () => void;
};

export function Composer({ language, draft, onDraft, ready, autoFocus, onSend }: ComposerProps) {
  const sendable = ready && draft.trim() !== "";
  const [focused, setFocused] = useState(false);
  const { fontScale } = useWindowDimensions();
  return (
    <View style={[styles.composer, focused && styles.focused]}>
      <TextInput
        multiline
        autoFocus={autoFocus}
        editable={ready}
        aria-label={uiText(language, "Free chat message", "自由对话消息")}
        placeholder={uiText(language, "Your message", "说点什么")}
        placeholderTextColor={colors.placeholder}
        value={draft}
        onChangeText={onDraft}
        onKeyPress={(event) => {
          if (!sends(event.nativeEvent)) return;
          event.preventDefault();
          if (sendable) onSend();
        }}
        onFocus={() => setFocused(true)}
        onBlur={() => setFocused(false)}
        style={[typography.body, styles.field, { flexBasis: shortestLine * fontScale }, inBrowser]}
      />
      <Pressable
        role="button"
        aria-label={uiText(language, "Send message", "发送消息")}
        disabled={!sendable}
        onPress={onSend}
        style={({ pressed }) => [styles.send, { opacity: sendable ? (pressed ? 0.75 : 1) : 0.4 }]}
      >
        <Text maxFontSizeMultiplier={1.3} style={styles.sendTitle}>
          {uiText(language, "Send", "发送")}
        </Text>
      </Pressable>
    </View>
  );
}

/** In a browser, Enter sends and Shift+Enter begins a line. Enter also ends a word that is being composed. */
function sends(event: TextInputKeyPressEvent["nativeEvent"]): boolean {
  const { key, shiftKey, isComposing } = event as unknown as KeyboardEvent;
  return Platform.OS === "web" && key === "Enter" && !shiftKey && !isComposing;
}

/** Large fonts leave no room for the button beside it; it then goes below the field. */
const shortestLine = 130;

/** Lets the field grow with its text, as it does on a phone by itself; the composer around it shows the focus. */
const inBrowser = Platform.OS === "web" && ({ fieldSizing: "content", outlineStyle: "none" } as unknown as TextStyle);

const styles = StyleSheet.create({
  composer: {
    flexDirection: "row",
    flexWrap: "wrap",
    alignItems: "flex-end",
    justifyContent: "flex-end",
    gap: 4,
    padding: 7,
    borderRadius: 28,
    borderWidth: 1,
    borderColor: colors.line,
    backgroundColor: colors.surface,
  },
  focused: { borderColor: colors.accent },
  field: {
    flexGrow: 1,
    flexShrink: 1,
    minWidth: 0,
    minHeight: 48,
    maxHeight: 120,
    paddingHorizontal: 12,
    paddingVertical: 12,
    color: colors.ink,
  },
  send: {
    minWidth: 64,
    minHeight: 48,
    alignItems: "center",
    justifyContent: "center",
    paddingHorizontal: 14,
    borderRadius: 21,
    backgroundColor: colors.button,
  },
  sendTitle: { fontSize: 15, lineHeight: 21, fontWeight: "600", color: colors.onButton },
});
