/*
 * Fits `SliderProps` to the names of the platform's slider: `onChange` runs during the move and
 * `onRelease` at its end, while value, step and `disabled` pass through unchanged.
 */
import PlatformSlider from "@react-native-community/slider";
import { colors } from "../ui/theme";
import type { SliderProps } from "./slider-props";

export function Slider({ label, min, max, onChange, onRelease, ...props }: SliderProps) {
  return (
    <PlatformSlider
      {...props}
      accessibilityLabel={label}
      minimumValue={min}
      maximumValue={max}
      onValueChange={onChange}
      onSlidingComplete={onRelease}
      minimumTrackTintColor={colors.accent}
      maximumTrackTintColor={colors.line}
      thumbTintColor={colors.accent}
      style={{ height: 44 }}
    />
  );
}
