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
  /** The learner's own speed has been loaded. */
  ready: boolean;
  onChange: (speed: number) => void;
};

const { min: slowest, max: fastest } = COACH_SPEEDS;

/** The slider stays where the learner lets go of it until the speed has been saved. */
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
        // It isn't disabled during a save: who moves it with the arrow keys would lose the focus.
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
  /** The slider is as high as a finger needs, and its line much lower: the labels move up towards the line. */
  ends: { flexDirection: "row", justifyContent: "space-between", marginTop: -12 },
});
