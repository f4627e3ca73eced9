/*
 * Draws a switch with its label on one pressable line. It holds no state of its own: the caller
 * passes `on`, a press reports the opposite value through `onChange`, and the picture moves only
 * when the caller passes that value back in. The role and checked state sit on the line itself, so
 * the drawn sign stays hidden from assistive technology.
 */
import { Pressable, StyleSheet, View } from "react-native";
import { Text } from "./text";
import { colors } from "./theme";
import { typography } from "./typography";

type ToggleProps = {
  title: string;
  /** Stands under the title. */
  note?: string;
  /** Tells assistive technology more than the title does. */
  name?: string;
  on: boolean;
  disabled?: boolean;
  onChange: (on: boolean) => void;
};

/** Something to switch on and off, by a press anywhere on its line. */
export function Toggle({ title, note, name, on, disabled = false, onChange }: ToggleProps) {
  return (
    <Pressable
      role="switch"
      aria-label={name}
      aria-checked={on}
      disabled={disabled}
      onPress={() => onChange(!on)}
      style={({ pressed }) => [styles.line, { opacity: disabled ? 0.55 : pressed ? 0.75 : 1 }]}
    >
      <View style={styles.words}>
        <Text style={typography.body}>{title}</Text>
        {note !== undefined && <Text style={typography.muted}>{note}</Text>}
      </View>
      <SwitchSign on={on} />
    </Pressable>
  );
}

export function SwitchSign({ on }: { on: boolean }) {
  return (
    <View aria-hidden style={[styles.track, on && styles.on]}>
      <View style={styles.thumb} />
    </View>
  );
}

/**
 * The track is 46 wide with 3 of padding on both sides, which leaves 40 for the thumb of 22.
 * Aligning it to the end therefore moves it by 18. The radius of 14 is half the track's height of
 * 22 + 6.
 */
const styles = StyleSheet.create({
  line: { minHeight: 44, flexDirection: "row", alignItems: "center", gap: 12 },
  words: { flex: 1 },
  track: { width: 46, padding: 3, borderRadius: 14, backgroundColor: colors.line },
  on: { alignItems: "flex-end", backgroundColor: colors.button },
  thumb: { width: 22, height: 22, borderRadius: 11, backgroundColor: colors.ink },
});
