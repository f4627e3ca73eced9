/*
 * Draws a learner's picture at the given size, or a coloured tile with initials when there is no
 * image address or the present one has failed to load. Both branches share one shape, so the
 * switch between them keeps the size and the rounded corners.
 */
import { useState } from "react";
import { Image, StyleSheet, View } from "react-native";
import type { User } from "../api/user";
import { Text } from "../ui/text";
import { colors } from "../ui/theme";
import { type InterfaceLanguage, uiText } from "../ui/ui-text";
import { avatarColor, initials } from "./initials";

type AvatarProps = { user: User; size: number; language: InterfaceLanguage };

/** The learner's picture, or their initials while there is none that loads. */
export function Avatar({ user, size, language }: AvatarProps) {
  const { name, email, image } = user;
  // Keeps the address that failed, not a yes or no: when the user gets another picture, the
  // comparison below no longer matches and the new one is tried.
  const [failed, setFailed] = useState<string>();
  const shape = { width: size, height: size, borderRadius: 0.28 * size };
  if (image && image !== failed)
    return (
      <Image
        source={{ uri: image }}
        accessibilityLabel={uiText(language, "My avatar", "我的头像")}
        onError={() => setFailed(image)}
        style={shape}
      />
    );
  return (
    <View
      role="img"
      aria-label={uiText(language, "My initials", "我的姓名缩写")}
      style={[styles.tile, shape, { backgroundColor: avatarColor(email || name) }]}
    >
      <Text aria-hidden allowFontScaling={false} style={[styles.initials, { fontSize: 0.37 * size }]}>
        {initials(name, email)}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  tile: { alignItems: "center", justifyContent: "center" },
  initials: { color: colors.avatarInk, fontWeight: "700" },
});
