import { useRef, useState } from "react";
import {
  Platform,
  Pressable,
  StyleSheet,
  TextInput,
  type TextInputInstance,
  type TextInputKeyPressEvent,
  type TextStyle,
  useWindowDimensions,
  View,
} from "react-native";
import { isComposingKey } from "../platform/composing-key";
import { leftWithWindow, writeOn } from "../platform/keyboard";
import { FullField } from "../ui/full-field";
import { Spinner } from "../ui/spinner";
import { Text } from "../ui/text";
import { colors } from "../ui/theme";
import { typography } from "../ui/typography";

type ComposerProps = {
  label: string;
  placeholder: string;
  draft: string;
  onDraft: (draft: string) => void;
  editable: boolean;
  autoFocus?: boolean;
  maxLength?: number;
  /** False where the learner's own spelling counts. */
  autoCorrect?: boolean;
  /** The learner begins to write: they come to the field, or write on there after they have pressed the action. */
  onBegin?: () => void;
  /** The button at its end, which Enter presses, too; without one the field has the whole width. */
  action?: ComposerAction;
};

export type ComposerAction = { title: string; name: string; disabled: boolean; busy?: boolean; onPress: () => void };

/** Where the learner writes, in every room with a coach. */
export function Composer({ label, draft, onDraft, onBegin, action, ...field }: ComposerProps) {
  const input = useRef<TextInputInstance>(null);
  const begun = useRef(false);
  const windowLeft = useRef(false);
  const [focused, setFocused] = useState(false);
  const { fontScale } = useWindowDimensions();
  const begin = () => {
    begun.current = true;
    onBegin?.();
  };
  const act = () => {
    begun.current = false;
    action?.onPress();
  };
  return (
    <>
      <FullField text={draft} maxLength={field.maxLength} />
      <View style={[styles.composer, focused && styles.focused]}>
        <TextInput
          {...field}
          ref={input}
          multiline
          aria-label={label}
          maxFontSizeMultiplier={largestText}
          placeholderTextColor={colors.placeholder}
          value={draft}
          onChangeText={(text) => {
            if (!begun.current) begin();
            onDraft(text);
          }}
          onKeyPress={(event) => {
            if (!sends(event.nativeEvent)) return;
            event.preventDefault();
            if (action && !action.disabled) act();
          }}
          onFocus={() => {
            setFocused(true);
            // A learner who comes back to the window may only want to hear the coach, and hasn't begun to write.
            if (windowLeft.current) begun.current = false;
            else begin();
          }}
          onBlur={() => {
            setFocused(false);
            windowLeft.current = leftWithWindow(input.current);
          }}
          style={[
            typography.body,
            styles.field,
            { flexBasis: shortestLine * Math.min(fontScale, largestText) },
            inBrowser,
          ]}
        />
        {action && (
          <ActionButton
            {...action}
            onPress={() => {
              writeOn(input.current);
              act();
            }}
          />
        )}
      </View>
    </>
  );
}

function ActionButton({ title, name, disabled, busy = false, onPress }: ComposerAction) {
  return (
    <Pressable
      role="button"
      aria-label={name}
      aria-busy={busy}
      disabled={disabled}
      onPress={onPress}
      style={({ pressed }) => [styles.send, { opacity: disabled ? 0.4 : pressed ? 0.75 : 1 }]}
    >
      {busy ? (
        <Spinner color={colors.onButton} />
      ) : (
        <Text maxFontSizeMultiplier={1.3} style={styles.sendTitle}>
          {title}
        </Text>
      )}
    </Pressable>
  );
}

/** In a browser, Enter sends and Shift+Enter begins a line. */
function sends(event: TextInputKeyPressEvent["nativeEvent"]): boolean {
  if (Platform.OS !== "web") return false;
  const key = event as unknown as KeyboardEvent;
  return key.key === "Enter" && !key.shiftKey && !isComposingKey(key);
}

/** Large fonts leave no room for the button beside it; it then goes below the field. */
const shortestLine = 130;

/** Larger letters would leave one or two words on a line, and two lines in sight. */
const largestText = 1.6;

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
