import { ScrollView, StyleSheet, View } from "react-native";
import { SettingRow } from "../../settings/setting-row";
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
  /** While a slider moves. */
  onPreview: (change: Partial<DailyReadingSettings>) => void;
  onChange: (change: Partial<DailyReadingSettings>) => void;
  onClose: () => void;
};

/** Such as 1×, 0.75× or 0.9×. */
export function speedLabel(speed: number): string {
  return `${Number(speed.toFixed(2))}×`;
}

export function DailySettings({ visible, value, onPreview, onChange, onClose }: DailySettingsProps) {
  const { fontSize, speed, font, showTranslation } = value;
  return (
    <Sheet
      visible={visible}
      title="Reading settings"
      language="en"
      closeLabel="Close menu / 关闭菜单"
      onClose={onClose}
    >
      <ScrollView contentContainerStyle={styles.settings}>
        <SettingRow title="Text size" value={`${Math.round(fontSize)} px`} language="en">
          <Slider
            label="Article text size"
            value={fontSize}
            min={18}
            max={26}
            step={1}
            onChange={(size) => onPreview({ fontSize: size })}
            onRelease={(size) => onChange({ fontSize: size })}
          />
          <Ends low="18 px" high="26 px" />
        </SettingRow>
        <SettingRow title="Speed" value={speedLabel(speed)} language="en">
          <Slider
            label="Article reading speed"
            value={speed}
            min={0.5}
            max={1.5}
            step={0.05}
            onChange={(rate) => onPreview({ speed: rate })}
            onRelease={(rate) => onChange({ speed: rate })}
          />
          <Ends low="0.50×" high="1.50×" />
        </SettingRow>
        <SettingRow title="Font" language="en">
          <Choices
            label="Font"
            perLine={3}
            choices={[
              { value: "system", label: "System" },
              { value: "serif", label: "Serif" },
              { value: "rounded", label: "Rounded" },
            ]}
            chosen={font}
            onChoose={(chosen) => onChange({ font: chosen })}
          />
        </SettingRow>
        <Toggle
          title="Translation"
          note="Show Chinese below each English sentence"
          name="Translation: Show sentence translation"
          on={showTranslation}
          onChange={(on) => onChange({ showTranslation: on })}
        />
      </ScrollView>
    </Sheet>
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
