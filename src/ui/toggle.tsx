import { Platform, Switch, type SwitchProps } from "react-native";
import { colors } from "./theme";

type ToggleProps = { name: string; on: boolean; disabled: boolean; onChange: (on: boolean) => void };

/** A switch in the app's colours. The text beside it says the same as its name. */
export function Toggle({ name, on, disabled, onChange }: ToggleProps) {
  return (
    <Switch
      aria-label={name}
      value={on}
      disabled={disabled}
      trackColor={{ false: colors.line, true: colors.button }}
      thumbColor={colors.ink}
      {...browserThumb}
      onValueChange={onChange}
    />
  );
}

/** Only the browser's switch has a colour of its own for when it is on. */
const browserThumb = Platform.OS === "web" && ({ activeThumbColor: colors.ink } as SwitchProps);
