import { type ReactNode, type Ref, useId } from "react";
import { type HostInstance, Platform, Pressable, type PressableProps } from "react-native";
import { Text } from "./text";
import { typography } from "./typography";

type HintedPressableProps = Omit<PressableProps, "children"> & {
  ref?: Ref<HostInstance>;
  /** Tells a screen reader what a press does. */
  hint?: string;
  /** Of a button that is one of several or has two states: this is what is chosen. */
  selected?: boolean;
  children?: ReactNode;
};

/** A button that tells a screen reader more than its title. A browser has other ways to say it than a phone. */
export function HintedPressable({ hint, selected, children, ...props }: HintedPressableProps) {
  const hintId = useId();
  if (Platform.OS !== "web")
    return (
      <Pressable accessibilityHint={hint} aria-selected={selected} {...props}>
        {children}
      </Pressable>
    );
  return (
    <Pressable {...props} {...{ "aria-pressed": selected }} aria-describedby={hint && hintId}>
      {children}
      {hint && (
        <Text id={hintId} aria-hidden style={typography.unseen}>
          {hint}
        </Text>
      )}
    </Pressable>
  );
}
