import type { ComponentProps, ReactNode } from "react";
import { Platform, Text as PlatformText, StyleSheet, type TextProps } from "react-native";
import { colors } from "./theme";

/**
 * The platform's text in the theme's ink; a colour in the caller's style wins. With `aria-live` or as an alert it is read
 * aloud when it appears.
 */
export function Text({ style, ...props }: ComponentProps<typeof PlatformText>) {
  const voice =
    Platform.OS === "web" ? { lang: languageOf(props.children) } : { accessibilityLiveRegion: liveRegionOf(props) };
  return <PlatformText {...voice} {...props} style={[styles.ink, style]} />;
}

/** On a Chinese page, too, the sentences that are learnt want an English voice. */
function languageOf(children: ReactNode): string | undefined {
  const text = [children].flat().filter((part) => typeof part === "string");
  return /^\P{L}*\p{Script=Latin}[\p{Script=Latin}\P{L}]*$/u.test(text.join("")) ? "en" : undefined;
}

/** React Native hands `aria-live` on for views alone, and an Android phone is silent about alerts. */
function liveRegionOf({ role, "aria-live": live }: TextProps): TextProps["accessibilityLiveRegion"] {
  if (live === "off") return "none";
  return live ?? (role === "alert" ? "assertive" : undefined);
}

const styles = StyleSheet.create({ ink: { color: colors.ink } });
