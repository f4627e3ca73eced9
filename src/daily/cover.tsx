/*
 * Shows an article's picture by the address that mediaUrl makes of its source, and changes to a
 * tinted box once loading that address fails.
 */
import { useState } from "react";
import { Image, type ImageStyle, type StyleProp, StyleSheet, View } from "react-native";
import { mediaUrl } from "../ui/media-url";
import { Text } from "../ui/text";
import { colors } from "../ui/theme";

/**
 * letter decides whether the box shows its "D"; it has no effect on a picture.
 */
type CoverProps = { source: string | undefined; style: StyleProp<ImageStyle>; letter?: boolean };

/** An article's picture, or a tinted box in its place when there is none, or it can't be loaded. */
export function Cover({ source, style, letter = true }: CoverProps) {
  // Keeps the address that failed instead of a flag, so another source gets its own try without a
  // reset, while the failed one isn't requested again on each render.
  const [failed, setFailed] = useState<string>();
  const uri = mediaUrl(source);
  if (uri && uri !== failed) {
    const fail = () => setFailed(uri);
    return <Image alt="" source={{ uri }} resizeMode="cover" onError={fail} style={[styles.picture, style]} />;
  }
  return (
    <View style={[styles.box, style]}>
      {letter && (
        <Text aria-hidden style={styles.letter}>
          D
        </Text>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  picture: { backgroundColor: colors.surface },
  box: { alignItems: "center", justifyContent: "center", backgroundColor: colors.tint },
  letter: { color: colors.accent, fontSize: 30, lineHeight: 38, fontWeight: "700" },
});
