import { useState } from "react";
import { Image, StyleSheet, View } from "react-native";
import type { User } from "../api/user";
import { Text } from "../ui/text";
import { colors } from "../ui/theme";
import { avatarColor, initials } from "./initials";

/** The learner's picture, or their initials while there is none that loads. */
export function Avatar({ user, size }: { user: User; size: number }) {
  const { name, email, image } = user;
  const [failed, setFailed] = useState<string>();
  const shape = { width: size, height: size, borderRadius: 0.28 * size };
  if (image && image !== failed)
    return (
      <Image source={{ uri: image }} accessibilityLabel="My avatar" onError={() => setFailed(image)} style={shape} />
    );
  return (
    <View
      role="img"
      aria-label="My initials"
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
