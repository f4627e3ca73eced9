/*
 * Shows an account's totals, its week, its practice progress and its milestones on one scrolling
 * page. The loader fetches when the page mounts and its store decides between loading, failure and
 * figures. Refs follow the scroll position, so that freshly loaded progress is brought into sight
 * only if the learner has stayed where they asked for it.
 */
import { useEffect, useMemo, useRef } from "react";
import { ScrollView, type ScrollViewInstance, StyleSheet, View } from "react-native";
import { useStore } from "../common/store";
import { column } from "../ui/column";
import { FailurePage, LoadingPage } from "../ui/page-state";
import { Text } from "../ui/text";
import { colors, mobileUi } from "../ui/theme";
import { typography } from "../ui/typography";
import { type InterfaceLanguage, uiText } from "../ui/ui-text";
import { AchievementsLoader, type AchievementsSummary } from "./achievements-summary";
import { LearningProgress } from "./learning-progress";
import { LearningWeek } from "./learning-week";
import { Milestones } from "./milestones";

type AchievementsProps = { accountId: string; interfaceLanguage?: InterfaceLanguage; onStartChat?: () => void };

/** The learner's growth at a glance. */
export function Achievements({ accountId, interfaceLanguage: language = "en", onStartChat }: AchievementsProps) {
  // A new account gets a new loader with an empty store, so the figures of the last one can't show
  // under it.
  const loader = useMemo(() => new AchievementsLoader(accountId), [accountId]);
  const page = useRef<ScrollViewInstance>(null);
  // Top of the progress section within the page, set at layout. These are refs, not state, because
  // no drawing depends on them.
  const top = useRef(0);
  const place = useRef(0);
  // Where the page stood when progress was asked for. Asked at 120 and still at 120, the page
  // scrolls to the section; at 300 by then, it stays.
  const placeWhenAsked = useRef(0);
  const { summary, error } = useStore(loader.state);
  // Stopping on unmount or on a change of account drops an answer that is still on its way.
  useEffect(() => {
    void loader.load();
    return loader.stop;
  }, [loader]);
  // The failure takes over the page only when there are no figures. If a later load fails, the old
  // figures stay.
  if (!summary && error)
    return (
      <FailurePage
        text={error}
        language={language}
        retry={uiText(language, "Try again", "重试")}
        onRetry={loader.load}
      />
    );
  if (!summary) return <LoadingPage text={uiText(language, "Loading your progress…", "正在读取学习成就…")} />;
  // The position is reported at most every 100 ms, so `place` can lag a little behind a moving
  // page. Scrolling stops one section gap above the progress, which leaves some space over it.
  return (
    <ScrollView
      ref={page}
      onScroll={({ nativeEvent }) => (place.current = nativeEvent.contentOffset.y)}
      scrollEventThrottle={100}
      contentContainerStyle={styles.page}
    >
      <Totals totals={summary.totals} language={language} />
      {summary.learning && <LearningWeek report={summary.learning} locale={language} />}
      <View onLayout={({ nativeEvent }) => (top.current = nativeEvent.layout.y)}>
        <LearningProgress
          accountId={accountId}
          chinese={language === "zh"}
          onStartChat={onStartChat}
          onAsk={() => (placeWhenAsked.current = place.current)}
          onLoaded={() => {
            // A learner who has scrolled on meanwhile is reading something else.
            if (place.current === placeWhenAsked.current)
              page.current?.scrollTo({ y: top.current - mobileUi.sectionGap });
          }}
        />
      </View>
      {summary.lines.map((line) => (
        <Milestones key={line.kind} line={line} language={language} />
      ))}
    </ScrollView>
  );
}

/**
 * `reviews` may be missing from the totals and then counts as 0.
 */
function Totals({ totals, language }: { totals: AchievementsSummary["totals"]; language: InterfaceLanguage }) {
  // The labels are also the keys of the tiles, so they must differ within each language.
  const tiles = [
    [uiText(language, "Chats", "对话"), totals.chats],
    [uiText(language, "Daily", "每日阅读"), totals.dailies],
    [uiText(language, "Topics", "主题"), totals.topics],
    [uiText(language, "Reviews", "专属回顾"), totals.reviews ?? 0],
  ] as const;
  // Each tile is one element for screen readers, read as "28 Chats" rather than as a number and a
  // word apart.
  return (
    <View style={styles.tiles}>
      {tiles.map(([label, value]) => (
        <View key={label} accessible aria-label={`${value} ${label}`} style={styles.tile}>
          <Text maxFontSizeMultiplier={1.6} style={styles.value}>
            {value}
          </Text>
          <Text maxFontSizeMultiplier={1.4} style={[typography.muted, styles.label]}>
            {label}
          </Text>
        </View>
      ))}
    </View>
  );
}

/**
 * Equal `flex` gives the tiles the same width, and tabular digits keep the numbers evenly spaced.
 */
const styles = StyleSheet.create({
  page: { ...column, padding: mobileUi.pagePadding, gap: mobileUi.sectionGap },
  tiles: { flexDirection: "row", gap: 8 },
  tile: {
    flex: 1,
    alignItems: "center",
    gap: 2,
    paddingVertical: 14,
    borderRadius: mobileUi.cardRadius,
    backgroundColor: colors.surface,
  },
  value: { fontSize: 24, lineHeight: 31, fontWeight: "700", fontVariant: ["tabular-nums"] },
  label: { fontSize: 13, lineHeight: 18, textAlign: "center" },
});
