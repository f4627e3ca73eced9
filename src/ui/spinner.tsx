import { ActivityIndicator, type ActivityIndicatorProps } from "react-native";
import { Text } from "./text";
import { colors } from "./theme";
import { typography } from "./typography";

type SpinnerProps = Pick<ActivityIndicatorProps, "color" | "size" | "style"> & {
  /** Says what is under way, where neither a text nor the name of its control does. */
  label?: string;
};

/** Shows that something is under way; silent without a label. */
export function Spinner({ label, ...props }: SpinnerProps) {
  return (
    <>
      <ActivityIndicator color={colors.accent} {...props} aria-hidden />
      {label !== undefined && (
        <Text aria-live="polite" style={typography.unseen}>
          {label}
        </Text>
      )}
    </>
  );
}
