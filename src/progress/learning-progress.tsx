/*
 * Shows a card whose button fetches the learner's practice progress and lays out the answer below
 * it. ProgressLoader keeps the request state in a Store; LearningProgress makes one loader per
 * account, subscribes to that state and derives the button title, spinner, failure line and
 * results from it. A summary with points goes on to Points, which puts a short deck of due
 * expressions above the list, with one Point for each row. Mounting fetches nothing: loading
 * starts with a press.
 */
import { useEffect, useEffectEvent, useMemo } from "react";
import { StyleSheet, View } from "react-native";
import { apiForAccount } from "../api/client";
import { LatestOnly } from "../common/latest-only";
import { Store, useStore } from "../common/store";
import type { LearningProgressPoint, LearningProgressSummary } from "../learning/progress-summary";
import { Button } from "../ui/button";
import { dateText } from "../ui/date-text";
import { FailureLine } from "../ui/failure-line";
import { Heading } from "../ui/heading";
import { Spinner } from "../ui/spinner";
import { Text } from "../ui/text";
import { cardSurface, colors } from "../ui/theme";
import { typography } from "../ui/typography";
import { type InterfaceLanguage, uiText } from "../ui/ui-text";
import {
  buildGentleReviewDeckView,
  learningMasteryLabel,
  learningProgressStage,
  learningReviewDueHint,
} from "./review-deck";

/**
 * The fields vary apart from each other: after a failed refresh `summary` is still set while
 * `failed` is true, so old results and the failure line can stand together. No `summary` means
 * that no answer has been accepted yet.
 */
type ProgressState = { summary?: LearningProgressSummary; loading: boolean; failed: boolean };

/** Loads only when the learner asks; an earlier summary stays until a newer one has come. */
export class ProgressLoader {
  readonly state = new Store<ProgressState>({ loading: false, failed: false });
  readonly #account: string;
  /**
   * Gives each load a token, which `load` asks before it stores its outcome; `stop` cancels
   * through the same object.
   */
  readonly #requests = new LatestOnly();

  constructor(account: string) {
    this.#account = account;
  }

  /**
   * An arrow field, so that it can be handed over bare as an effect cleanup and still find `this`.
   */
  readonly stop = (): void => this.#requests.cancel();

  readonly load = async (): Promise<void> => {
    // A second call while a load is running is dropped, not queued.
    if (this.state.get().loading) return;
    const request = this.#requests.begin();
    this.state.patch({ loading: true, failed: false });
    // Failure is assumed until an answer for this account has come. A request that throws and an
    // answer that names another account therefore end alike: `failed` is true and the earlier
    // summary is kept.
    let outcome: Partial<ProgressState> = { failed: true };
    try {
      const answer = await apiForAccount(this.#account, "chat2/learning-progress", undefined, "GET");
      if (answer.account === this.#account) outcome = { summary: answer as LearningProgressSummary };
    } catch {}
    // Result and `loading: false` go in as one patch, so no subscriber sees the one without the
    // other. On success `failed` is still false from the patch before the request. A request that
    // is no longer current changes nothing.
    if (request.current()) this.state.patch({ ...outcome, loading: false });
  };
}

/**
 * `onAsk` is called on each press, before the load begins. Without `onStartChat` the empty state
 * shows its text but no button.
 */
type LearningProgressProps = {
  accountId: string;
  chinese: boolean;
  onStartChat?: () => void;
  onAsk?: () => void;
  /** The progress that the learner asked for stands below the button now. */
  onLoaded?: () => void;
};

/** How well the learner knows the sentences that they practise. */
export function LearningProgress({ accountId, chinese, onStartChat, onAsk, onLoaded }: LearningProgressProps) {
  // Another account gets another loader with an empty state, so the summary of the previous
  // account disappears at once.
  const loader = useMemo(() => new ProgressLoader(accountId), [accountId]);
  const { summary, loading, failed } = useStore(loader.state);
  // The cleanup runs when the loader is replaced and when the card unmounts, so that a late answer
  // isn't taken over after that.
  useEffect(() => loader.stop, [loader]);
  // An effect event calls the newest `onLoaded` without being a dependency. A parent that passes a
  // new function on each render thus doesn't set off the effect below again.
  const tellLoaded = useEffectEvent(() => onLoaded?.());
  // Depends on the identity of the summary: a refresh that stores a new object reports again even
  // if the contents are equal, while a failed one keeps the old object and reports nothing.
  useEffect(() => {
    if (summary) tellLoaded();
  }, [summary]);
  const language = chinese ? "zh" : "en";
  const t = (english: string, chinese: string) => uiText(language, english, chinese);
  const action = summary ? t("Refresh practice progress", "刷新练习进展") : t("View practice progress", "查看练习进展");
  return (
    <View style={styles.card}>
      <Heading style={typography.heading}>{t("Expression practice progress", "表达练习进展")}</Heading>
      <Button
        quiet
        title={loading ? t("Loading…", "正在读取…") : failed ? t("Retry", "重试") : action}
        disabled={loading}
        busy={loading}
        onPress={() => {
          onAsk?.();
          // Not awaited, since `load` turns a failed request into state instead of a rejection.
          void loader.load();
        }}
      />
      {loading && <Spinner label={t("Loading practice progress", "正在读取练习进展")} />}
      {failed && <FailureLine text={t("Could not load progress. Please retry.", "读取失败，请重试。")} />}
      {summary?.points.length === 0 && (
        <>
          <Text style={typography.body}>
            {t("Chat for a bit first, then review your speaking here.", "先去聊几句，再来这里回顾你的表达。")}
          </Text>
          {onStartChat && <Button title={t("Start chatting", "去聊一轮")} onPress={onStartChat} />}
        </>
      )}
      {summary && summary.points.length > 0 && <Points summary={summary} language={language} />}
    </View>
  );
}

type PointsProps = { summary: LearningProgressSummary; language: InterfaceLanguage };

function Points({ summary, language }: PointsProps) {
  const { points, omitted, timeZone } = summary;
  // The deck takes at most five due points, whereas the list below it shows all of `points`, so a
  // due expression can appear in both.
  const deck = buildGentleReviewDeckView(points, { cap: 5, locale: language });
  return (
    <>
      <View style={styles.deck}>
        <Text style={typography.body}>{deck.introduction}</Text>
        {deck.items.map(({ key, label, masteryLabel, progressLabel, dueHint }) => (
          <View key={key} style={styles.lines}>
            <Text style={[typography.body, styles.label]}>{label}</Text>
            <Text style={typography.small}>{`${masteryLabel} · ${progressLabel}`}</Text>
            {dueHint && <Text style={typography.muted}>{dueHint}</Text>}
          </View>
        ))}
        {deck.remainingHint && <Text style={typography.muted}>{deck.remainingHint}</Text>}
      </View>
      {points.map((point) => (
        <Point key={point.key} point={point} timeZone={timeZone} language={language} />
      ))}
      {omitted > 0 && (
        <Text style={typography.muted}>
          {uiText(
            language,
            `${omitted} more points; due points appear first.`,
            `还有${omitted}个语言点；当前优先展示到期内容。`,
          )}
        </Text>
      )}
    </>
  );
}

type PointProps = { point: LearningProgressPoint; timeZone: string; language: InterfaceLanguage };

function Point({ point, timeZone, language }: PointProps) {
  const { label, masteryLabelKey, stage, attempts } = point;
  const chinese = language === "zh";
  // `??` moves on to the second field for null or undefined only. With neither time the review
  // line is left out.
  const reviewAt = point.nextReviewDueAt ?? point.nextReviewAt;
  // `isDueNow` decides even when it is false: with `isDueNow` false and `due` true there is no
  // hint. `due` counts only where `isDueNow` is missing.
  const hint = learningReviewDueHint(point.isDueNow ?? point.due, chinese);
  return (
    <View style={styles.point}>
      <View style={styles.heading}>
        <Text style={[typography.body, styles.label]}>{label}</Text>
        {masteryLabelKey && <Text style={styles.chip}>{learningMasteryLabel(masteryLabelKey, chinese)}</Text>}
      </View>
      <Text style={typography.muted}>
        {[
          learningProgressStage(stage, chinese),
          uiText(language, `Practice records: ${attempts}`, `练习记录：${attempts}次`),
        ].join(" · ")}
      </Text>
      {reviewAt && (
        <Text style={typography.muted}>
          {uiText(language, "Suggested review: ", "建议复习：") +
            dateText(new Date(reviewAt), chinese ? "zh" : "en", { timeZone })}
        </Text>
      )}
      {hint && <Text style={typography.muted}>{hint}</Text>}
    </View>
  );
}

const styles = StyleSheet.create({
  card: {
    gap: 12,
    ...cardSurface,
  },
  deck: { gap: 12, padding: 14, borderRadius: 12, borderWidth: 1, borderColor: colors.line },
  lines: { gap: 2 },
  label: { flexShrink: 1, fontWeight: "600" },
  point: { gap: 2, paddingTop: 12, borderTopWidth: StyleSheet.hairlineWidth, borderTopColor: colors.line },
  heading: { flexDirection: "row", flexWrap: "wrap", alignItems: "center", columnGap: 10, rowGap: 4 },
  chip: {
    paddingHorizontal: 8,
    paddingVertical: 2,
    borderRadius: 8,
    backgroundColor: colors.tint,
    fontSize: 12,
    lineHeight: 17,
    overflow: "hidden",
  },
});
