import { StyleSheet, View, type ViewProps } from "react-native";
import { LiveArea } from "./live-area";
import { Spinner } from "./spinner";
import { Text } from "./text";
import { colors, mobileUi } from "./theme";
import { typography } from "./typography";
import { useLasting } from "./use-settled";

/** What comes sooner needs no word. */
const slowMs = 300;

type OnItsWayProps = Pick<ViewProps, "style"> & { leaving: boolean; text: string };

/** Lies over the page that the learner is about to leave, until the next one takes its place. */
export function OnItsWay({ leaving, text, style }: OnItsWayProps) {
  const slow = useLasting(leaving, slowMs);
  return (
    <LiveArea style={[styles.layer, style]}>
      {slow && (
        <View style={styles.line}>
          <Spinner size="small" />
          <Text style={typography.small}>{text}</Text>
        </View>
      )}
    </LiveArea>
  );
}

const styles = StyleSheet.create({
  layer: { position: "absolute", bottom: 88, left: 16, right: 16, alignItems: "center", pointerEvents: "none" },
  line: {
    flexDirection: "row",
    alignItems: "center",
    gap: 10,
    paddingHorizontal: 18,
    paddingVertical: 11,
    borderRadius: mobileUi.pillRadius,
    borderWidth: 1,
    borderColor: colors.line,
    backgroundColor: colors.tint,
  },
});
