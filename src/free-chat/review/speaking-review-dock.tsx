/*
 * A foldable panel with the buttons of a speaking review. Its header shows the progress while
 * expressions are practised, and otherwise that the review is an invitation. The only state is
 * whether it is folded; each button calls back to the parent, whose new props then decide which
 * buttons exist and which can be pressed.
 */
import { useState } from "react";
import { StyleSheet, View } from "react-native";
import { FirstMoment } from "../../platform/first-moment";
import { Button } from "../../ui/button";
import { TextButton } from "../../ui/text-button";
import { colors, mobileUi } from "../../ui/theme";
import { uiText } from "../../ui/ui-text";
import { FoldHeader } from "./fold-header";

/**
 * `index` is shown one higher: 1 with a `total` of 3 reads "2/3". Outside practice neither number
 * is used.
 */
type SpeakingReviewDockProps = {
  /** "practice" while expressions are practised, else the review is only offered. */
  phase: string;
  /** The expression in hand, counted from 0. */
  index: number;
  total: number;
  zh: boolean;
  /**
   * Disables every action button here, in both phases. The fold itself can still be opened and
   * closed.
   */
  busy: boolean;
  /** The coach can't take anything from the learner now. */
  inputBusy: boolean;
  /**
   * Concerns "Replay" alone; an expression can be skipped even when there is nothing to replay.
   */
  canReplay: boolean;
  onReplay: () => void;
  onSkip: () => void;
  /**
   * Serves two buttons: "End" during practice and "Keep chatting" on the invitation. The handler
   * therefore has to cope with a review that never started.
   */
  onFinish: () => void;
  onStart: () => void;
};

/** The controls of a speaking review. */
export function SpeakingReviewDock(props: SpeakingReviewDockProps) {
  const { phase, index, total, zh, busy, inputBusy, canReplay, onReplay, onSkip, onFinish, onStart } = props;
  // Starts folded so that the dock takes little room. The buttons are unmounted while it is
  // folded, not merely hidden.
  const [collapsed, setCollapsed] = useState(true);
  const locale = zh ? "zh" : "en";
  // Every phase other than "practice" gets the invitation's buttons, so a new phase would land
  // there too.
  const practising = phase === "practice";
  // For the actions that need the coach: replay, skip and start. "End" and "Keep chatting" look at
  // `busy` alone, so the learner can get out while the coach is still speaking or thinking.
  const blocked = busy || inputBusy;
  return (
    <FirstMoment
      of={collapsed}
      role="group"
      aria-label={uiText(locale, "Speaking review controls", "口语复盘控制")}
      style={styles.dock}
    >
      <FoldHeader
        title={uiText(locale, "Practice", "练习进度")}
        detail={practising ? `${index + 1}/${total}` : uiText(locale, "Invitation", "邀请")}
        label={
          collapsed
            ? uiText(locale, "Expand speaking review controls", "展开口语复盘控制")
            : uiText(locale, "Collapse speaking review controls", "收起口语复盘控制")
        }
        open={!collapsed}
        onToggle={() => setCollapsed(!collapsed)}
      />
      {!collapsed && (
        <View style={styles.actions}>
          {practising ? (
            <>
              <Button
                compact
                title={uiText(locale, "Replay", "重听")}
                name={uiText(locale, "Replay review reply", "重听复盘回复")}
                disabled={blocked || !canReplay}
                onPress={onReplay}
              />
              <Button
                compact
                title={uiText(locale, "Skip", "跳过")}
                name={uiText(locale, "Skip current expression", "跳过当前表达")}
                disabled={blocked}
                onPress={onSkip}
              />
              <TextButton
                title={uiText(locale, "End", "结束")}
                name={uiText(locale, "End · Finish review · Keep chatting", "结束回顾，继续聊天")}
                disabled={busy}
                onPress={onFinish}
              />
            </>
          ) : (
            <>
              <Button compact title={uiText(locale, "Start review", "开始复盘")} disabled={blocked} onPress={onStart} />
              <TextButton title={uiText(locale, "Keep chatting", "继续聊天")} disabled={busy} onPress={onFinish} />
            </>
          )}
        </View>
      )}
    </FirstMoment>
  );
}

const styles = StyleSheet.create({
  dock: { borderRadius: mobileUi.cardRadius, backgroundColor: colors.tint, overflow: "hidden" },
  actions: { flexDirection: "row", flexWrap: "wrap", columnGap: 16, rowGap: 8, padding: 16, paddingTop: 0 },
});
