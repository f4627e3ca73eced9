/*
 * Draws an icon by name as vector strokes, scaled from one square grid to the size asked for. The
 * name picks a path from a table, with two special cases: "stop" is a filled square that the table
 * doesn't hold, and "settings" gets a second path on top of its lines. Icons with a part in common
 * build their paths from the same strings.
 */
import { View } from "react-native";
import Svg, { Path, Rect } from "react-native-svg";
import { colors } from "./theme";

/**
 * A closed upright sheet with rounded corners, from 5 to 19 across and 3 to 21 down. What is
 * appended to it has to begin with an absolute M, so that its strokes start at their own place.
 */
const page = "M7.5 3h9A2.5 2.5 0 0 1 19 5.5v13a2.5 2.5 0 0 1-2.5 2.5h-9A2.5 2.5 0 0 1 5 18.5v-13A2.5 2.5 0 0 1 7.5 3Z";
/**
 * The body runs from 4 to 20 across and 4.5 to 17 down; the tail reaches from its lower edge to
 * the point 7.5, 20.5.
 */
const bubble = "M7 4.5h10a3 3 0 0 1 3 3V14a3 3 0 0 1-3 3h-5.5l-4 3.5V17H7a3 3 0 0 1-3-3V7.5a3 3 0 0 1 3-3Z";
/**
 * Two pages mirrored about x = 12; the last stroke, from 6.5 down to 19.5, is the spine between
 * them.
 */
const book =
  "M12 6.5C10.2 5.2 7.6 4.7 4 5v13c3.6-.3 6.2.2 8 1.5 1.8-1.3 4.4-1.8 8-1.5V5c-3.6-.3-6.2.2-8 1.5ZM12 6.5v13";
/**
 * Not in the table: a lookup that finds nothing ends here, so a mistyped name draws this and
 * raises no error.
 */
const microphone = "M12 3a3 3 0 0 1 3 3v5a3 3 0 0 1-6 0V6a3 3 0 0 1 3-3ZM5.5 11a6.5 6.5 0 0 0 13 0M12 17.5V21M8.5 21h7";

/** Outlines on a grid of 24 by 24 units. */
const outlines = new Map([
  ["daily", `${page}M8.5 8h7M8.5 12h7M8.5 16h3.5`],
  ["new", "M13 4.5H7a3 3 0 0 0-3 3V14a3 3 0 0 0 3 3h.5v3.5l4-3.5H17a3 3 0 0 0 3-3v-2.5M18 3v6M15 6h6"],
  ["coach", `${bubble}M8 9h8M8 12.5h4.5`],
  ["chat", `${bubble}M8 9h8M8 12.5h4.5`],
  ["knowledge", book],
  ["courses", book],
  [
    "practice",
    "M5.3 3.5h3.4a1.8 1.8 0 0 1 1.8 1.8v3.4a1.8 1.8 0 0 1-1.8 1.8H5.3a1.8 1.8 0 0 1-1.8-1.8V5.3a1.8 1.8 0 0 1 1.8-1.8Z" +
      "M15.3 3.5h3.4a1.8 1.8 0 0 1 1.8 1.8v3.4a1.8 1.8 0 0 1-1.8 1.8h-3.4a1.8 1.8 0 0 1-1.8-1.8V5.3a1.8 1.8 0 0 1 1.8-1.8Z" +
      "M5.3 13.5h3.4a1.8 1.8 0 0 1 1.8 1.8v3.4a1.8 1.8 0 0 1-1.8 1.8H5.3a1.8 1.8 0 0 1-1.8-1.8v-3.4a1.8 1.8 0 0 1 1.8-1.8Z" +
      "M13.8 17.3l2.3 2.4 4.4-5",
  ],
  ["account", "M12 4a4 4 0 1 1 0 8 4 4 0 0 1 0-8ZM4.5 20.5c.8-3.7 3.6-5.7 7.5-5.7s6.7 2 7.5 5.7"],
  ["history", "M12 3.5a8.5 8.5 0 1 1 0 17 8.5 8.5 0 0 1 0-17ZM12 7.2V12l3.3 2"],
  [
    "achievements",
    "M7.5 3.5h9v6a4.5 4.5 0 0 1-9 0ZM7.5 5.5H4.3v1a3.7 3.7 0 0 0 3.7 3.7M16.5 5.5h3.2v1a3.7 3.7 0 0 1-3.7 3.7" +
      "M12 14v3.5M8.5 20.5a2.6 2.6 0 0 1 2.6-3h1.8a2.6 2.6 0 0 1 2.6 3Z",
  ],
  [
    "articleCandidates",
    "M8 4h8a4 4 0 0 1 4 4v8a4 4 0 0 1-4 4H8a4 4 0 0 1-4-4V8a4 4 0 0 1 4-4ZM8 9h8M8 12.2h8M8 15.4h4",
  ],
  ["settings", "M4 8h16M4 16h16"],
  [
    "camera",
    "M6 6.5h2.2l1.4-2h4.8l1.4 2H18a2 2 0 0 1 2 2V17a2 2 0 0 1-2 2H6a2 2 0 0 1-2-2V8.5a2 2 0 0 1 2-2Z" +
      "M12 9.4a3.3 3.3 0 1 1 0 6.6 3.3 3.3 0 0 1 0-6.6Z",
  ],
  [
    "photos",
    "M6 4.5h12a2.5 2.5 0 0 1 2.5 2.5v10a2.5 2.5 0 0 1-2.5 2.5H6A2.5 2.5 0 0 1 3.5 17V7A2.5 2.5 0 0 1 6 4.5Z" +
      "M8.6 8a1.5 1.5 0 1 1 0 3 1.5 1.5 0 0 1 0-3ZM4 17.4l4.6-4 3.2 2.7 3.4-3.6 5.1 4.9",
  ],
  ["file", "M13.5 3.5h-6a2 2 0 0 0-2 2v13a2 2 0 0 0 2 2h9a2 2 0 0 0 2-2v-10ZM13.5 3.5v5h5M8.8 13h6.4M8.8 16.4h6.4"],
  ["plus", "M12 5v14M5 12h14"],
  ["play", "M8.5 5.2v13.6L19 12Z"],
  ["pause", "M8.5 6v12M15.5 6v12"],
  ["replay", "M5 5v5h5M5.4 10A7.3 7.3 0 1 1 4.8 13.8"],
  ["next", "M6 5.8v12.4l9-6.2ZM18.5 6v12"],
  [
    "keyboard",
    "M5.5 6h13A2.5 2.5 0 0 1 21 8.5v7a2.5 2.5 0 0 1-2.5 2.5h-13A2.5 2.5 0 0 1 3 15.5v-7A2.5 2.5 0 0 1 5.5 6Z" +
      "M6.8 9.3h.01M10.3 9.3h.01M13.7 9.3h.01M17.2 9.3h.01M6.8 12.1h.01M10.3 12.1h.01M13.7 12.1h.01M17.2 12.1h.01M9 15h6",
  ],
]);

/**
 * Two circles of radius 2.4 around 9, 8 and 15, 16, so each sits on one of the two lines that
 * "settings" draws at heights 8 and 16.
 */
const sliderKnobs = "M9 5.6a2.4 2.4 0 1 1 0 4.8 2.4 2.4 0 0 1 0-4.8ZM15 13.6a2.4 2.4 0 1 1 0 4.8 2.4 2.4 0 0 1 0-4.8Z";

type ChatIconProps = { name: string; color?: string; size?: number };

/** One of the line icons; any name without a drawing of its own is the microphone. */
export function ChatIcon({ name, color = colors.accent, size = 22 }: ChatIconProps) {
  // The stroke width is in grid units and grows with the icon: 1.7 becomes about 1.56 at size 22
  // and 3.4 at size 48. The round caps turn the 0.01 long strokes of "keyboard" into visible dots.
  const line = { stroke: color, strokeWidth: 1.7, strokeLinecap: "round", strokeLinejoin: "round" } as const;
  // The knobs have to come after the lines: their canvas-coloured fill hides the piece of line
  // behind them.
  return (
    <View style={{ width: size, height: size }}>
      <Svg width={size} height={size} viewBox="0 0 24 24" fill="none">
        {name === "stop" ? (
          <Rect x={5.5} y={5.5} width={13} height={13} rx={3} fill={color} />
        ) : (
          <Path d={outlines.get(name) ?? microphone} {...line} />
        )}
        {name === "settings" && <Path d={sliderKnobs} {...line} fill={colors.canvas} />}
      </Svg>
    </View>
  );
}
