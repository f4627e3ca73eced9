/*
 * Lists the articles held in the store of `DailyHome`, with a choice of level above them and a
 * count below. The list draws a `LibraryCard` for an article, and a press on the card travels back
 * through `onOpen` to `daily.open`, which gets the article's id, the chosen level and the reader
 * as its screen. Nothing is loaded or kept here: the component reads `daily.state` and draws again
 * when that changes. Going back asks `daily` to hide the library.
 */
import { FlatList, Pressable, StyleSheet, View } from "react-native";
import { useStore } from "../common/store";
import { playingTime } from "../ui/duration-text";
import { HintedPressable } from "../ui/hinted-pressable";
import { useLargeText } from "../ui/large-text";
import { nearRows } from "../ui/near-rows";
import { Text } from "../ui/text";
import { colors, mobileUi } from "../ui/theme";
import { type InterfaceLanguage, uiText } from "../ui/ui-text";
import { newestFirst, publicationDate, wordCount } from "./article-facts";
import type { DailyArticleSummary } from "./article-records";
import { Cover } from "./cover";
import { DailyHeader } from "./daily-header";
import type { DailyHome } from "./daily-home-state";
import { dailyStyles } from "./daily-styles";
import { LevelChoice } from "./level-choice";
import { DAILY_LEVELS, type DailyLevel } from "./levels";

/** Every article of a level, newest first. */
export function DailyLibrary({ daily, language }: { daily: DailyHome; language: InterfaceLanguage }) {
  // The defaults are worked out from left to right, so `level` can look into `articles` even when
  // that was missing. A level in the store wins, then the level of the first article, then A1:
  // with no articles loaded, `articles` is [], `articles[0]` is undefined and the header shows A1.
  const { articles = [], level = articles[0]?.level ?? "A1" } = useStore(daily.state);
  return (
    <View style={dailyStyles.fullSheet}>
      <DailyHeader
        back="Daily"
        onBack={() => daily.showLibrary(false)}
        title={uiText(language, "Daily Library", "Daily 列表")}
      >
        <LevelChoice daily={daily} levels={DAILY_LEVELS} level={level} name="Daily list level" />
      </DailyHeader>
      <FlatList
        {...nearRows}
        data={newestFirst(articles)}
        keyExtractor={({ familyId }) => familyId}
        contentContainerStyle={dailyStyles.page}
        ListHeaderComponent={
          <Text style={dailyStyles.muted}>
            {uiText(
              language,
              "Newest first · Choose any story to read or listen.",
              "按最新发布排序 · 选择任意文章进行阅读或收听。",
            )}
          </Text>
        }
        renderItem={({ item }) => (
          <LibraryCard
            article={item}
            language={language}
            onOpen={(chosen) => daily.open({ id: item.id, level: chosen, screen: "reader" })}
          />
        )}
        ListFooterComponent={
          <Text style={[dailyStyles.meta, styles.total]}>
            {uiText(language, `${articles.length} articles in total`, `共 ${articles.length} 篇文章`)}
          </Text>
        }
      />
    </View>
  );
}

/**
 * What a card needs from the list, which alone knows how to open an article.
 */
type LibraryCardProps = {
  article: DailyArticleSummary;
  language: InterfaceLanguage;
  /**
   * Gets the article's own level from a press on the main area, or the level on the button that
   * was pressed. The list pairs it with the id of the listed article, so that id stays the same
   * whichever level is chosen.
   */
  onOpen: (level: DailyLevel) => void;
};

/**
 * The main area and the level buttons are siblings, not nested, so a press on a level can't also
 * open the article at its own level. In `availableLevels` a level must not occur twice, because it
 * serves as the React key. The button of the article's own level is marked as selected but can
 * still be pressed, and does the same as the main area.
 */
function LibraryCard({ article, language, onOpen }: LibraryCardProps) {
  const { title, description, coverUrl, publishedAt, level, availableLevels, durationSec } = article;
  // Word count and length share one line, and the length is formatted from seconds: 125 becomes
  // 2:05.
  const facts = `${wordCount(article.wordCount, language)} / ${playingTime(durationSec)}`;
  // With large text the card changes from a row to a column: the cover takes the full width, title
  // and description lose their line limits, and the chevron goes. Without it, `words` lets the
  // text fill what the cover leaves of the row.
  const largeText = useLargeText();
  return (
    <View style={styles.card}>
      <Pressable
        role="button"
        onPress={() => onOpen(level)}
        style={({ pressed }) => [styles.main, largeText && styles.stacked, pressed && dailyStyles.pressed]}
      >
        <Cover source={coverUrl} letter={false} style={[styles.cover, largeText && styles.wide]} />
        <View style={!largeText && styles.words}>
          <Text numberOfLines={largeText ? undefined : 2} style={dailyStyles.rowTitle}>
            {title}
          </Text>
          <Text numberOfLines={largeText ? undefined : 3} style={dailyStyles.muted}>
            {description}
          </Text>
          <Text style={dailyStyles.meta}>{publicationDate(publishedAt, language)}</Text>
        </View>
        {!largeText && (
          <Text aria-hidden style={styles.chevron}>
            ›
          </Text>
        )}
      </Pressable>
      <View style={styles.footer}>
        <Text style={dailyStyles.meta}>{facts}</Text>
        <View style={styles.levels}>
          {availableLevels.map((other) => (
            <HintedPressable
              key={other}
              role="button"
              aria-label={`Open ${title} at ${other}`}
              selected={other === level}
              onPress={() => onOpen(other)}
              style={({ pressed }) => [
                styles.level,
                other === level && styles.ownLevel,
                pressed && dailyStyles.pressed,
              ]}
            >
              <Text maxFontSizeMultiplier={1.4} style={[dailyStyles.meta, other === level && styles.ownLevelName]}>
                {other}
              </Text>
            </HintedPressable>
          ))}
        </View>
      </View>
    </View>
  );
}

/**
 * `stacked` and `wide` must come after `main` and `cover` in the style arrays, since later entries
 * win: that is how the cover goes from 108 by 100 to the full width by 150. `overflow` on the card
 * clips its contents to the rounded corners. The footer wraps, so the levels move beneath the
 * facts when both don't fit on one line, and 44 is the smallest width and height of a level
 * button.
 */
const styles = StyleSheet.create({
  card: { borderRadius: mobileUi.cardRadius, backgroundColor: colors.surface, overflow: "hidden" },
  main: { flexDirection: "row", alignItems: "center", gap: 12, padding: 12 },
  cover: { width: 108, height: 100, borderRadius: 12 },
  stacked: { flexDirection: "column", alignItems: "stretch" },
  wide: { width: "100%", height: 150 },
  words: { flex: 1, gap: 4 },
  chevron: { color: colors.muted, fontSize: 24, lineHeight: 30 },
  footer: {
    flexDirection: "row",
    flexWrap: "wrap",
    alignItems: "center",
    justifyContent: "space-between",
    columnGap: 12,
    paddingLeft: 12,
    paddingRight: 4,
    paddingVertical: 4,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: colors.line,
  },
  levels: { flexDirection: "row", flexWrap: "wrap" },
  level: { minWidth: 44, minHeight: 44, alignItems: "center", justifyContent: "center", borderRadius: 12 },
  ownLevel: { backgroundColor: colors.tint },
  ownLevelName: { color: colors.accent, fontWeight: "700" },
  total: { textAlign: "center", padding: 8 },
});
