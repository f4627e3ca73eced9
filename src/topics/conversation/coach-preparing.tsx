/*
 * Shows a small box with a spinner and the wording of the current stage. It keeps no state or
 * timing: the caller decides when it appears and which stage it names.
 */
import { StyleSheet, View } from "react-native";
import { Spinner } from "../../ui/spinner";
import { colors, mobileUi } from "../../ui/theme";
import { typography } from "../../ui/typography";
import type { InterfaceLanguage } from "../../ui/ui-text";
import type { WaitingStage } from "../../ui/waiting-stages";
import { WaitingStatus } from "../../ui/waiting-status";

type CoachPreparingProps = { interfaceLanguage: InterfaceLanguage; stage: WaitingStage };

/** Stands where the coach's reply will appear. */
export function CoachPreparing({ interfaceLanguage, stage }: CoachPreparingProps) {
  return (
    <View style={styles.row}>
      <View style={styles.box}>
        <Spinner size="small" />
        <WaitingStatus stage={stage} locale={interfaceLanguage} style={typography.muted} />
      </View>
    </View>
  );
}

/**
 * In a row, the box is only as wide as its content, and `flexShrink` lets long wording wrap
 * instead of running past the edge.
 */
const styles = StyleSheet.create({
  row: { flexDirection: "row" },
  box: {
    flexShrink: 1,
    flexDirection: "row",
    alignItems: "center",
    gap: 10,
    paddingHorizontal: 14,
    paddingVertical: 10,
    borderRadius: mobileUi.cardRadius,
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: colors.line,
    backgroundColor: colors.tint,
  },
});
