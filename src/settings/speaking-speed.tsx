import { useEffect, useState } from "react";
import { StyleSheet, View } from "react-native";
import { COACH_SPEEDS } from "../learning/coach-speed";
import { Text } from "../ui/text";
import { typography } from "../ui/typography";
import { type InterfaceLanguage, uiText } from "../ui/ui-text";
import { type Preferences, playbackSpeed, roundedSpeed } from "./preferences";
import { Setting } from "./setting";
import { Slider } from "./slider";

type SpeakingSpeedProps = {
  language: InterfaceLanguage;
  value: Preferences;
  busy: boolean;
  /** The learner's own speed is known. */
  ready: boolean;
  onChange: (speed: number) => void;
};

const { min: slowest, max: fastest } = COACH_SPEEDS;

/** The speed stays where the learner leaves it until the stored one is known again. */
export function SpeakingSpeed({ language, value, busy, ready, onChange }: SpeakingSpeedProps) {
  const stored = value.playbackSpeed ?? playbackSpeed(value.speed);
  const [shown, setShown] = useState(stored);
  const [moving, setMoving] = useState(false);
  useEffect(() => {
    if (!busy && !moving) setShown(stored);
  }, [busy, moving, stored]);
  const title = uiText(language, "AI speaking speed", "AI 语速");
  const release = (position: number) => {
    const speed = roundedSpeed(position);
    setMoving(false);
    setShown(speed);
    onChange(speed);
  };
  return (
    <Setting title={title} value={times(shown)} language={language}>
      <Slider
        label={title}
        value={shown}
        min={slowest}
        max={fastest}
        step={0.01}
        // While a save runs it would lose the focus of whoever moves it by its keys.
        disabled={!ready}
        onChange={(position) => {
          setMoving(true);
          setShown(position);
        }}
        onRelease={release}
      />
      <View style={styles.ends}>
        <Text style={typography.muted}>{times(slowest)}</Text>
        <Text style={typography.muted}>{times(fastest)}</Text>
      </View>
    </Setting>
  );
}

function times(speed: number): string {
  return `${speed.toFixed(2)}×`;
}

const styles = StyleSheet.create({
  /** Closer to the track, which is lower than a finger needs. */
  ends: { flexDirection: "row", justifyContent: "space-between", marginTop: -12 },
});
