/*
 * Draws the sheet in which the reader's text size, speed, font and translation are set, and
 * exports the row of choices and the speed label it uses. The sheet takes its current settings
 * from `value` and reports changes upwards, so the printed size and speed move on only when the
 * parent passes a new `value`. Font and translation go out as a whole settings object, size and
 * speed as bare numbers through their own callbacks.
 */
import { ScrollView, StyleSheet, View } from "react-native";
import { Setting } from "../../settings/setting";
import { Slider } from "../../settings/slider";
import { Choices } from "../../ui/choices";
import { Sheet } from "../../ui/sheet";
import { Text } from "../../ui/text";
import { mobileUi } from "../../ui/theme";
import { Toggle } from "../../ui/toggle";
import { typography } from "../../ui/typography";
import type { DailyReadingSettings } from "../reading-settings";

type DailySettingsProps = {
  visible: boolean;
  value: DailyReadingSettings;
  /** Called with all settings, one of which has changed. */
  onChange: (settings: DailyReadingSettings) => void;
  /** Called while the learner moves the slider; `onFontSizeCommit`, once they let go. */
  onFontSizeChange: (size: number) => void;
  onFontSizeCommit: (size: number) => void;
  onSpeedChange: (speed: number) => void;
  onSpeedCommit: (speed: number) => void;
  onClose: () => void;
};

/** Such as 1×, 0.75× or 0.9×. */
export function speedLabel(speed: number): string {
  // `toFixed(2)` cuts off floating-point remainders from the 0.05 steps, and `Number` then drops
  // trailing zeros: 0.9000000000000001 becomes "0.90" and then 0.9.
  return `${Number(speed.toFixed(2))}×`;
}

/**
 * `sliders` gathers the four size and speed callbacks. They bypass `onChange`, so the parent has
 * to merge those numbers into its settings itself.
 */
export function DailySettings({ visible, value, onChange, onClose, ...sliders }: DailySettingsProps) {
  const { fontSize, speed, font, showTranslation } = value;
  // The texts under the sliders repeat `min` and `max` by hand: 18 and 26, 0.5 and 1.5. A new
  // range has to be entered in both places.
  return (
    <Sheet
      visible={visible}
      title="Reading settings"
      language="en"
      closeLabel="Close menu / 关闭菜单"
      onClose={onClose}
    >
      <ScrollView contentContainerStyle={styles.settings}>
        <Setting title="Text size" value={`${Math.round(fontSize)} px`} language="en">
          <Slider
            label="Article text size"
            value={fontSize}
            min={18}
            max={26}
            step={1}
            onChange={sliders.onFontSizeChange}
            onRelease={sliders.onFontSizeCommit}
          />
          <Ends low="18 px" high="26 px" />
        </Setting>
        <Setting title="Speed" value={speedLabel(speed)} language="en">
          <Slider
            label="Article reading speed"
            value={speed}
            min={0.5}
            max={1.5}
            step={0.05}
            onChange={sliders.onSpeedChange}
            onRelease={sliders.onSpeedCommit}
          />
          <Ends low="0.50×" high="1.50×" />
        </Setting>
        <SettingRow
          label="Font"
          values={["system", "serif", "rounded"]}
          selected={font}
          format={(name) => name.charAt(0).toUpperCase() + name.slice(1)}
          onPick={(chosen) => onChange({ ...value, font: chosen })}
        />
        <Toggle
          title="Translation"
          note="Show Chinese below each English sentence"
          name="Translation: Show sentence translation"
          on={showTranslation}
          onChange={(on) => onChange({ ...value, showTranslation: on })}
        />
      </ScrollView>
    </Sheet>
  );
}

type SettingRowProps<Value extends string> = {
  label: string;
  values: readonly Value[];
  selected: Value;
  format: (value: Value) => string;
  onPick: (value: Value) => void;
};

/** A setting with a few choices, side by side. */
export function SettingRow<Value extends string>(props: SettingRowProps<Value>) {
  const { label, values, selected, format, onPick } = props;
  // The label is for display alone; `onPick` gets the raw value back, so "Serif" on screen is
  // still "serif" in the settings.
  const choices = values.map((value) => ({ value, label: format(value) }));
  return (
    <Setting title={label} language="en">
      <Choices label={label} perLine={3} choices={choices} chosen={selected} onChoose={onPick} />
    </Setting>
  );
}

function Ends({ low, high }: { low: string; high: string }) {
  return (
    <View style={styles.ends}>
      <Text style={typography.muted}>{low}</Text>
      <Text style={typography.muted}>{high}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  settings: { gap: 18, padding: mobileUi.pagePadding },
  ends: { flexDirection: "row", justifyContent: "space-between", marginTop: -12 },
});
