import { Platform, Text as PlatformText, StyleSheet, type TextProps } from "react-native";
import { colors } from "./theme";

/**
 * The platform's text in the theme's ink; a colour in the caller's style wins. With `aria-live` or as an alert it is read
 * aloud when it appears.
 */
export function Text({ style, ...props }: TextProps) {
  const liveRegion = Platform.OS === "android" ? liveRegionOf(props) : undefined;
  return <PlatformText accessibilityLiveRegion={liveRegion} {...props} style={[styles.ink, style]} />;
}

/** React Native hands `aria-live` on for views alone, and an Android phone is silent about alerts. */
function liveRegionOf({ role, "aria-live": live }: TextProps): TextProps["accessibilityLiveRegion"] {
  if (live === "off") return "none";
  return live ?? (role === "alert" ? "assertive" : undefined);
}

const styles = StyleSheet.create({ ink: { color: colors.ink } });
