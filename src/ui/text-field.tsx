import { type Ref, useState } from "react";
import {
  Platform,
  StyleSheet,
  TextInput,
  type TextInputInstance,
  type TextInputProps,
  type TextStyle,
} from "react-native";
import { FullField } from "./full-field";
import { colors, mobileUi } from "./theme";
import { typography } from "./typography";

type TextFieldProps = Omit<TextInputProps, "ref" | "multiline"> & {
  ref?: Ref<TextInputInstance>;
  label: string;
  /** What stands in it can't be taken as it is. */
  refused?: boolean;
};

/** Where the learner writes an answer of some lines. */
export function TextField({ label, refused = false, style, onFocus, onBlur, ...props }: TextFieldProps) {
  const [focused, setFocused] = useState(false);
  const borderColor = refused ? colors.warning : focused ? colors.accent : colors.line;
  return (
    <>
      <TextInput
        multiline
        aria-label={label}
        placeholderTextColor={colors.placeholder}
        {...props}
        onFocus={(event) => {
          setFocused(true);
          onFocus?.(event);
        }}
        onBlur={(event) => {
          setFocused(false);
          onBlur?.(event);
        }}
        style={[typography.body, styles.field, { borderColor }, inBrowser, style]}
      />
      <FullField text={props.value ?? ""} maxLength={props.maxLength} />
    </>
  );
}

/** Lets it grow with its text, as it does on a phone by itself; its border shows the focus. */
const inBrowser = Platform.OS === "web" && ({ fieldSizing: "content", outlineStyle: "none" } as unknown as TextStyle);

const styles = StyleSheet.create({
  field: {
    minHeight: 96,
    padding: 14,
    borderRadius: mobileUi.controlRadius,
    borderWidth: 1,
    backgroundColor: colors.canvas,
    color: colors.ink,
    textAlignVertical: "top",
  },
});
