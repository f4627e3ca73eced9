/*
 * Shows a spinner, the current stage, a running clock and a note while a review is being prepared.
 * The stage comes from `progress`, but the clock and the change of note depend only on how long
 * this component has been mounted. The button calls `onPause` and changes nothing here, so the
 * parent has to take the panel away.
 */
import { useEffect, useState } from "react";
import { StyleSheet, View } from "react-native";
import { playingTime } from "../../ui/duration-text";
import { Spinner } from "../../ui/spinner";
import { Text } from "../../ui/text";
import { TextButton } from "../../ui/text-button";
import { colors, mobileUi } from "../../ui/theme";
import { typography } from "../../ui/typography";
import { uiText } from "../../ui/ui-text";
import { WaitingStatus } from "../../ui/waiting-status";
import { type ReviewProgress, reviewStage } from "../waiting";

type ReviewPreparationStatusProps = {
  progress: ReviewProgress;
  zh: boolean;
  onPause: () => void;
};

/** From then on the learner reads that it takes longer than usual. */
const longWaitSeconds = 20;

/** Stands while a speaking review is prepared, says how far it is, and lets the learner chat on instead. */
export function ReviewPreparationStatus({ progress, zh, onPause }: ReviewPreparationStatusProps) {
  // Whole seconds, so the note changes when the clock reads 0:20; at 19.9 seconds this is still 19
  // and the first note stands.
  const seconds = useSecondsShown();
  const locale = zh ? "zh" : "en";
  const note =
    seconds < longWaitSeconds
      ? uiText(locale, "Your first expression will begin when it is ready.", "准备好后，会直接开始第一句练习。")
      : uiText(
          locale,
          "This history is taking a little longer. You can keep chatting.",
          "历史较多，还在整理中。你可以先继续聊天。",
        );
  // Used both as the visible title and as the start of the accessible name, so that someone who
  // speaks the words on the button still reaches it.
  const pause = uiText(locale, "Keep chatting for now", "先继续聊天");
  return (
    <View
      role="group"
      aria-label={uiText(locale, "Preparing speaking review", "正在准备口语复盘")}
      style={styles.panel}
    >
      <View style={styles.row}>
        <Spinner size="small" />
        <View style={styles.line}>
          <WaitingStatus stage={reviewStage(progress)} locale={locale} style={typography.small} />
        </View>
        <Text style={[typography.muted, styles.clock]}>{playingTime(seconds)}</Text>
      </View>
      <Text style={typography.muted}>{note}</Text>
      <TextButton title={pause} name={`${pause} · Pause review preparation`} onPress={onPause} style={styles.pause} />
    </View>
  );
}

/**
 * Counts from the first render. A panel that is unmounted and shown again starts at 0, while a
 * change of `progress` leaves the count alone.
 */
function useSecondsShown(): number {
  // The initialiser runs on the first render only, which keeps the start fixed through all later
  // ones.
  const [start] = useState(() => Date.now());
  const [seconds, setSeconds] = useState(0);
  useEffect(() => {
    // Each tick works the time out from the clock instead of adding one. Timers can come late or
    // be held up, and a counter would then fall behind for good; this one is right again at the
    // next tick.
    const timer = setInterval(() => setSeconds(Math.floor((Date.now() - start) / 1000)), 1000);
    // Without this the interval would go on after the panel is gone.
    return () => clearInterval(timer);
  }, [start]);
  return seconds;
}

const styles = StyleSheet.create({
  panel: {
    gap: 6,
    paddingHorizontal: mobileUi.cardPadding,
    paddingTop: 14,
    paddingBottom: 4,
    borderRadius: mobileUi.cardRadius,
    backgroundColor: colors.surface,
  },
  row: { flexDirection: "row", alignItems: "center", gap: 10 },
  line: { flex: 1 },
  clock: { fontVariant: ["tabular-nums"] },
  pause: { alignSelf: "flex-start" },
});
