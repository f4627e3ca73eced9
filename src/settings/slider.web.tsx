import { colors } from "../ui/theme";
import type { SliderProps } from "./slider-props";

/** The browser's own slider, which keys and screen readers can move. */
export function Slider({ label, onChange, onRelease, ...props }: SliderProps) {
  return (
    <input
      {...props}
      type="range"
      aria-label={label}
      onChange={(event) => onChange(event.target.valueAsNumber)}
      // React reports every move as a change; the browser's own event comes once, at the release.
      ref={(input) => {
        const release = () => input && onRelease(input.valueAsNumber);
        input?.addEventListener("change", release);
        return () => input?.removeEventListener("change", release);
      }}
      style={{ width: "100%", height: 44, margin: 0, accentColor: colors.accent }}
    />
  );
}
