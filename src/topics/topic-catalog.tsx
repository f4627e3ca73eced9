/*
 * Lists topics under a hero that the caller supplies, with a strip of type chips above the cards
 * and a button for more below them. A `ListedTopics` object holds the chosen type, the rows, the
 * total and the loading, failure and opening states; the component reads them through `useStore`
 * and hands presses back to that object. Pressing a card passes its id and the caller's `onChoose`
 * to `open`, and `openingId` and `openError` then decide which card shows a spinner, which are
 * dimmed and which carries a message.
 */
import { type ReactNode, useEffect, useState } from "react";
import { FlatList, Platform, Pressable, ScrollView, StyleSheet, View, type ViewStyle } from "react-native";
import { useStore } from "../common/store";
import { Button } from "../ui/button";
import { column } from "../ui/column";
import { minutesText } from "../ui/duration-text";
import { FailureLine } from "../ui/failure-line";
import { Heading } from "../ui/heading";
import { HintedPressable } from "../ui/hinted-pressable";
import { useLargeText } from "../ui/large-text";
import { nearRows } from "../ui/near-rows";
import { Spinner } from "../ui/spinner";
import { Text } from "../ui/text";
import { colors, mobileUi } from "../ui/theme";
import { typography } from "../ui/typography";
import { type InterfaceLanguage, uiText } from "../ui/ui-text";
import { ListedTopics } from "./listed-topics";
import type { Topic } from "./topic";
import { TOPIC_FILTERS, topicTypeLabel } from "./topic-filters";
import { TopicPicture } from "./topic-picture";

type TopicCatalogProps = {
  /** Stands above the list. */
  hero: ReactNode;
  interfaceLanguage: InterfaceLanguage;
  /** Opens a topic, or fails with what the learner reads. */
  onChoose: (topicId: string) => Promise<void>;
};

/** Everything there is to talk about. */
export function TopicCatalog({ hero, interfaceLanguage: language, onChoose }: TopicCatalogProps) {
  // The initialiser function makes one store for as long as the catalogue is mounted. Built
  // directly in the body, a new one would replace it at each render and the loaded rows would be
  // lost.
  const [listedTopics] = useState(() => new ListedTopics());
  const { type, topics, total, loading, error, openingId, openError } = useStore(listedTopics.state);
  // What `start` returns becomes the effect's cleanup. The store stays the same between renders,
  // so a re-render doesn't start it again.
  useEffect(() => listedTopics.start(), [listedTopics]);
  const t = (english: string, chinese: string) => uiText(language, english, chinese);
  // A failure that brings no words gets the general sentence, which also keeps it truthy for the
  // checks below. An undefined error passes through and counts as no failure.
  const failure = error === "" ? t("Couldn't load the topic list.", "无法加载话题列表。") : error;
  // The count shows as soon as there are rows, or when loading has ended without a failure. An
  // empty type therefore still gets its count, while an empty list that is loading or has failed
  // shows none.
  const known = topics.length > 0 || (!loading && !failure);
  /** Stands where the learner waits for topics. */
  const failed = failure && (
    <View style={styles.failure}>
      <FailureLine text={failure} />
      <Button compact quiet title={t("Try again", "重试")} onPress={() => listedTopics.load()} />
    </View>
  );
  // The failure has two places: the header while there are no rows, and the footer above the
  // button once there are some and more remain. With 24 of 60 topics loaded the footer offers
  // more; at 60 of 60 it is gone. `filter` and `loadMore` are handed over without their object, so
  // they must work without a `this` from the call.
  return (
    <FlatList
      {...nearRows}
      data={topics}
      keyExtractor={({ id }) => id}
      contentContainerStyle={styles.page}
      renderItem={({ item }) => (
        <TopicRow
          topic={item}
          language={language}
          opening={item.id === openingId}
          disabled={openingId !== undefined}
          error={
            openError?.id === item.id
              ? openError.text || t("Couldn't open this topic. Tap to try again.", "无法打开这个话题，请点击重试。")
              : undefined
          }
          onPress={() => listedTopics.open(item.id, onChoose)}
        />
      )}
      ListHeaderComponent={
        <View style={styles.head}>
          {hero}
          <View style={styles.title}>
            <Heading style={typography.heading}>{t("All topics", "全部话题")}</Heading>
            {known && <Text style={typography.muted}>{t(`${total} ready`, `${total} 个可用`)}</Text>}
          </View>
          <TypeFilter chosen={type} language={language} onChoose={listedTopics.filter} />
          {topics.length === 0 && failed}
          {loading === "first" && <Spinner style={styles.spinner} />}
        </View>
      }
      ListEmptyComponent={
        loading || failure ? undefined : (
          <Text style={[typography.muted, styles.empty]}>
            {t("No ready topics in this type yet.", "这一类型暂时没有可用话题。")}
          </Text>
        )
      }
      ListFooterComponent={
        topics.length === 0 || topics.length >= total ? undefined : loading === "more" ? (
          <Spinner style={styles.spinner} />
        ) : (
          <View style={styles.more}>
            {failed}
            <Button quiet title={t("Show more", "显示更多")} onPress={listedTopics.loadMore} />
          </View>
        )
      }
    />
  );
}

type TypeFilterProps = {
  /**
   * Undefined stands for all types.
   */
  chosen: string | undefined;
  language: InterfaceLanguage;
  onChoose: (type: string | undefined) => void;
};

/**
 * Keeps no choice of its own: a press reports the chip's type, and the highlight moves only when
 * `chosen` comes back changed.
 */
function TypeFilter({ chosen, language, onChoose }: TypeFilterProps) {
  return (
    <ScrollView
      horizontal
      role="tablist"
      showsHorizontalScrollIndicator={Platform.OS === "web"}
      style={[styles.filter, scrollBar]}
      contentContainerStyle={styles.chips}
    >
      {TOPIC_FILTERS.map(({ type }) => {
        // The row for all topics has no `type`, so with nothing chosen `undefined === undefined`
        // selects it. The same row needs the word `all` as its key.
        const selected = type === chosen;
        return (
          <Pressable
            key={type ?? "all"}
            role="tab"
            aria-selected={selected}
            onPress={() => onChoose(type)}
            style={({ pressed }) => [styles.chip, selected && styles.selected, pressed && styles.pressed]}
          >
            <Text style={[typography.small, selected && styles.selectedTitle]}>{topicTypeLabel(type, language)}</Text>
          </Pressable>
        );
      })}
    </ScrollView>
  );
}

/** Without the bar, nobody could reach the last kinds with a mouse. */
const scrollBar =
  Platform.OS === "web" &&
  ({ paddingBottom: 4, scrollbarWidth: "thin", scrollbarColor: `${colors.line} transparent` } as ViewStyle);

type TopicRowProps = {
  topic: Topic;
  language: InterfaceLanguage;
  /**
   * The topic of this very row is being opened.
   */
  opening: boolean;
  /**
   * Some topic is being opened, be it this one or another, so that a second press can't begin
   * another opening meanwhile.
   */
  disabled: boolean;
  error: string | undefined;
  onPress: () => void;
};

/**
 * Sets picture and words side by side and stretches a press surface over both. The surface is the
 * last child, so it lies on top and takes presses anywhere on the card; it has no text inside, so
 * its label has to name the topic.
 */
function TopicRow({ topic, language, opening, disabled, error, onPress }: TopicRowProps) {
  const { title, summary, imageUrl, type } = topic;
  // With large text the summary loses its limit of two lines, which would cut it off after a few
  // words.
  const largeText = useLargeText();
  // Only the rows that have to wait are dimmed: while one topic opens, its own row stays at 1 and
  // the others go to 0.6.
  return (
    <View style={[styles.row, { opacity: disabled && !opening ? 0.6 : 1 }]}>
      <View style={styles.picture}>
        <TopicPicture imageUrl={imageUrl} interfaceLanguage={language} opening={opening} />
      </View>
      <View style={styles.words}>
        <Text
          style={typography.eyebrow}
        >{`${topicTypeLabel(type, language)} · ${minutesText(topic.estimatedMinutes, language)}`}</Text>
        <Text style={typography.heading}>{title}</Text>
        <Text numberOfLines={largeText ? undefined : 2} style={typography.muted}>
          {summary}
        </Text>
        <Text style={styles.note}>{uiText(language, "AI-generated content", "内容由 AI 生成")}</Text>
        <FailureLine text={error} />
      </View>
      <HintedPressable
        role="button"
        aria-label={`${uiText(language, "Open topic", "打开话题")} ${title}`}
        hint={uiText(language, "Enter this Topic conversation", "进入这个话题的对话")}
        aria-busy={opening}
        disabled={disabled}
        onPress={onPress}
        style={({ pressed }) => [styles.surface, pressed && styles.pressedSurface]}
      />
    </View>
  );
}

/**
 * `filter` takes back the page padding and `chips` adds the same amount inside the scrolled
 * content, so the first chip still lines up with the cards; change them together. `picture` has to
 * set a width because `TopicPicture` is positioned absolutely and gives its parent no size. `row`
 * clips its children to the rounded corners.
 */
const styles = StyleSheet.create({
  page: { ...column, gap: 12, padding: mobileUi.pagePadding },
  head: { gap: 12 },
  title: { flexDirection: "row", alignItems: "baseline", justifyContent: "space-between", paddingTop: 8 },
  /** The row reaches from edge to edge of the screen, so that its chips aren't cut off before. */
  filter: { marginHorizontal: -mobileUi.pagePadding },
  chips: { gap: 8, paddingHorizontal: mobileUi.pagePadding },
  chip: {
    minHeight: 44,
    justifyContent: "center",
    paddingHorizontal: 16,
    borderRadius: mobileUi.pillRadius,
    backgroundColor: colors.tint,
  },
  selected: { backgroundColor: colors.button },
  selectedTitle: { color: colors.onButton, fontWeight: "600" },
  pressed: { opacity: 0.75 },
  failure: { alignItems: "flex-start", gap: 8 },
  spinner: { padding: 12 },
  more: { gap: 8 },
  empty: { paddingVertical: 24, textAlign: "center" },
  row: {
    flexDirection: "row",
    overflow: "hidden",
    borderRadius: mobileUi.cardRadius,
    borderWidth: 1,
    borderColor: colors.line,
    backgroundColor: colors.surface,
  },
  /** The button lies over the row's words instead of around them, so that a screen reader can read them one by one. */
  surface: { ...StyleSheet.absoluteFill },
  pressedSurface: { backgroundColor: colors.canvas, opacity: 0.3 },
  picture: { width: 108 },
  words: { flex: 1, gap: 3, padding: 12 },
  note: { color: colors.muted, fontSize: 12, lineHeight: 17 },
});
