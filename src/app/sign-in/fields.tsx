import type { Ref } from "react";
import {
  Pressable,
  StyleSheet,
  TextInput,
  type TextInputInstance,
  type TextInputProps,
  useWindowDimensions,
  View,
} from "react-native";
import Svg, { Circle, Path } from "react-native-svg";
import { Text } from "../../ui/text";
import { colors, mobileUi } from "../../ui/theme";
import { typography } from "../../ui/typography";

type FieldProps = Omit<TextInputProps, "ref"> & { label: string; ref?: Ref<TextInputInstance> };

/** A text field whose label is read aloud; its placeholder says the same unless another one is given. */
export function Field({ label, style, ...props }: FieldProps) {
  return (
    <TextInput
      aria-label={label}
      placeholder={label}
      placeholderTextColor={colors.placeholder}
      {...props}
      style={[styles.field, style]}
    />
  );
}

/** Letters of the usual size that fit in a field on a small phone. */
const fieldLength = 36;

type PasswordFieldProps = FieldProps & {
  shown: boolean;
  /** Adds the eye that shows and hides the password. */
  onShownChange?: (shown: boolean) => void;
};

export function PasswordField({ shown, onShownChange, ...props }: PasswordFieldProps) {
  const { fontScale } = useWindowDimensions();
  const { label, placeholder = label } = props;
  // With large fonts a long placeholder would be cut off, and with it what a password must be like.
  const above = placeholder.length * fontScale > fieldLength;
  return (
    <View style={styles.labelled}>
      {above && (
        <Text aria-hidden style={typography.muted}>
          {placeholder}
        </Text>
      )}
      <View>
        <Field
          autoCapitalize="none"
          autoCorrect={false}
          {...props}
          placeholder={above ? "" : placeholder}
          secureTextEntry={!shown}
          style={onShownChange && styles.besideEye}
        />
        {onShownChange && (
          <Pressable
            role="switch"
            aria-label={shown ? "Hide password" : "Show password"}
            aria-checked={shown}
            disabled={props.readOnly}
            onPress={() => onShownChange(!shown)}
            style={styles.eye}
          >
            <Eye crossedOut={!shown} />
          </Pressable>
        )}
      </View>
    </View>
  );
}

function Eye({ crossedOut }: { crossedOut: boolean }) {
  return (
    <Svg width={22} height={22} viewBox="0 0 24 24" fill="none" stroke={colors.muted} strokeWidth={1.8} aria-hidden>
      <Path d="M2 12s3.6-6.5 10-6.5S22 12 22 12s-3.6 6.5-10 6.5S2 12 2 12z" strokeLinejoin="round" />
      <Circle cx={12} cy={12} r={3} />
      {crossedOut && <Path d="M4 20 20 4" strokeLinecap="round" />}
    </Svg>
  );
}

const styles = StyleSheet.create({
  field: {
    minHeight: 52,
    paddingHorizontal: 16,
    borderRadius: mobileUi.controlRadius,
    borderWidth: 1,
    borderColor: colors.line,
    backgroundColor: colors.surface,
    color: colors.ink,
    fontSize: 16,
  },
  labelled: { gap: 4 },
  besideEye: { paddingRight: 48 },
  eye: {
    position: "absolute",
    right: 4,
    top: 4,
    width: 44,
    height: 44,
    alignItems: "center",
    justifyContent: "center",
  },
});
