/*
 * Draws the logo, the name and a small badge in one row, which wraps when large fonts make it too
 * wide.
 */
import { Image, StyleSheet, View } from "react-native";
import logo from "../../../assets/logo.png";
import { Text } from "../../ui/text";
import { colors, mobileUi } from "../../ui/theme";

/**
 * The texts follow the learner's font size only up to a limit: the name grows from 20 to 27 at
 * most, the badge from 11 to 13.2.
 */
export function Brand() {
  return (
    <View style={styles.brand}>
      <Image source={logo} accessibilityLabel="Quorvel Logo" style={styles.logo} />
      <Text maxFontSizeMultiplier={1.35} style={styles.name}>
        Quorvel
      </Text>
      <Text maxFontSizeMultiplier={1.2} style={styles.badge}>
        AI COACH
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  brand: { flexDirection: "row", flexWrap: "wrap", alignItems: "center", gap: 10 },
  logo: { width: 31, height: 31, borderRadius: 8 },
  name: { fontSize: 20, lineHeight: 26, fontWeight: "700", letterSpacing: -0.3 },
  badge: {
    paddingHorizontal: 8,
    paddingVertical: 3,
    overflow: "hidden",
    borderRadius: mobileUi.pillRadius,
    backgroundColor: colors.tint,
    color: colors.accent,
    fontSize: 11,
    lineHeight: 15,
    fontWeight: "700",
    letterSpacing: 0.6,
  },
});
