import { Text as PlatformText, StyleSheet, type TextProps } from "react-native";
import { colors } from "./theme";

/** The platform's text in the theme's ink; a colour in the caller's style wins. */
export function Text({ style, ...props }: TextProps) {
  return <PlatformText {...props} style={[styles.ink, style]} />;
}

const styles = StyleSheet.create({ ink: { color: colors.ink } });
