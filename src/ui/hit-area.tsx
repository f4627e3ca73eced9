import { type Insets, Platform, View } from "react-native";

/** Stands inside a button whose `hitSlop` makes it larger than it looks: in a browser, that alone does nothing. */
export function HitArea({ top = 0, right = 0, bottom = 0, left = 0 }: Insets) {
  if (Platform.OS !== "web") return null;
  return <View style={{ position: "absolute", top: -top, right: -right, bottom: -bottom, left: -left }} />;
}
