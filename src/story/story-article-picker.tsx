/*
 * Shows a full-screen overlay where the learner switches levels and picks a story from a list. A
 * StoryShelf, created once per mounted picker, holds the chosen level, its articles and whether
 * loading failed, and the picker redraws from that store. Choosing a level tells the parent and
 * loads the shelf, while picking a story just hands its reference to the parent. The parent then
 * controls busy, which locks the levels, the rows and the ways out, and errorMessage.
 */
import { useEffect, useState } from "react";
import { FlatList, Image, Pressable, StyleSheet, View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { useStore } from "../common/store";
import type { DailyArticleRef, DailyArticleSummary } from "../daily/article-records";
import { DAILY_LEVELS, type DailyLevel } from "../daily/levels";
import { Button } from "../ui/button";
import { Choices } from "../ui/choices";
import { column } from "../ui/column";
import { FailureLine } from "../ui/failure-line";
import { Heading } from "../ui/heading";
import { useLargeText } from "../ui/large-text";
import { mediaUrl } from "../ui/media-url";
import { nearRows } from "../ui/near-rows";
import { Overlay } from "../ui/overlay";
import { LoadingPage } from "../ui/page-state";
import { Text } from "../ui/text";
import { TextButton } from "../ui/text-button";
import { colors, mobileUi } from "../ui/theme";
import { typography } from "../ui/typography";
import { StoryShelf } from "./story-shelf";

type StoryArticlePickerProps = {
  /** The stories of this level show first. */
  level: DailyLevel;
  /** The story that the learner has picked is being opened. */
  busy?: boolean;
  errorMessage?: string;
  /**
   * Told of each level chosen here. The picker loads the stories of that level itself.
   */
  onLevel: (level: DailyLevel) => void;
  onPick: (story: DailyArticleRef) => void;
  onClose: () => void;
};

/** Every story there is to hear, by its level. */
export function StoryArticlePicker(props: StoryArticlePickerProps) {
  const { level, busy = false, errorMessage, onLevel, onPick, onClose } = props;
  // The initializer runs on the first render only, so a later change of the level prop does not
  // move an open picker to another level.
  const [shelf] = useState(() => new StoryShelf(level));
  const { level: chosen, articles, failed } = useStore(shelf.state);
  // void keeps the result of load out of the effect, because React takes whatever an effect
  // returns for its cleanup.
  useEffect(() => void shelf.load(), [shelf]);
  const { top, bottom } = useSafeAreaInsets();
  const levels = DAILY_LEVELS.map((value) => ({
    value,
    label: value,
    name: `Story level ${value} / 故事等级 ${value}`,
  }));
  const largeText = useLargeText();
  // Built once and put in one of two places: fixed above the list, or inside it as its header when
  // the text is large.
  const head = (
    <View style={styles.head}>
      <Heading style={typography.title}>Choose a story / 选一篇</Heading>
      <TextButton title="Back to story / 返回故事" disabled={busy} onPress={onClose} style={styles.back} />
      <Choices
        label="Story level / 故事等级"
        perLine={6}
        choices={levels}
        chosen={chosen}
        disabled={busy}
        onChoose={(wanted) => {
          // The list follows the shelf and not the level prop, so telling the parent alone would
          // leave the old stories on show.
          onLevel(wanted);
          void shelf.load(wanted);
        }}
      />
      <Text style={typography.muted}>Newest first / 最新发布在前</Text>
    </View>
  );
  // An empty list can mean three things. Articles that are undefined are still loading, unless
  // failed is set, when the list stays blank because the Retry button above it already tells. An
  // empty array means that the level really has no stories. The close request, such as Android's
  // back button, is ignored while busy, just as the back link is disabled.
  return (
    <Overlay visible label="Choose a story / 选一篇" onRequestClose={() => !busy && onClose()}>
      <View style={[styles.page, { paddingTop: top + 12, paddingBottom: bottom }]}>
        <View style={styles.top}>
          {!largeText && head}
          <FailureLine text={errorMessage} />
          {busy && (
            <Text aria-live="polite" style={typography.muted}>
              Saving story… / 正在保存故事…
            </Text>
          )}
          {failed && <Button quiet title="Could not load. Retry / 读取失败，重试" onPress={() => shelf.load()} />}
        </View>
        <FlatList
          {...nearRows}
          data={articles ?? []}
          keyExtractor={({ id }) => id}
          keyboardShouldPersistTaps="handled"
          contentContainerStyle={styles.list}
          // Large text makes the head so high that it has to scroll along with the stories.
          ListHeaderComponent={largeText ? head : undefined}
          ListEmptyComponent={
            articles ? (
              <Text style={styles.empty}>No stories at this level yet. / 这个等级暂时没有故事。</Text>
            ) : failed ? undefined : (
              <LoadingPage text="Loading stories / 正在读取故事" />
            )
          }
          renderItem={({ item }) => <StoryRow story={item} disabled={busy} onPick={onPick} />}
        />
      </View>
    </Overlay>
  );
}

type StoryRowProps = { story: DailyArticleSummary; disabled: boolean; onPick: StoryArticlePickerProps["onPick"] };

/**
 * One story as a single large button. With large text the cover moves above the words and the line
 * limits of 2 and 3 are lifted, so nothing is cut off.
 */
function StoryRow({ story, disabled, onPick }: StoryRowProps) {
  const { id, level, title, description, coverUrl, publishedAt } = story;
  const largeText = useLargeText();
  // Without a usable address there is no image at all, and the words take the full width.
  const cover = mediaUrl(coverUrl);
  // Only id and level go to onPick, not the whole summary. The date is the first ten characters of
  // publishedAt, cut from the text without converting it to the learner's time zone.
  return (
    <Pressable
      role="button"
      disabled={disabled}
      onPress={() => onPick({ id, level })}
      style={({ pressed }) => [
        styles.story,
        largeText && styles.stacked,
        { opacity: disabled ? 0.5 : pressed ? 0.75 : 1 },
      ]}
    >
      {cover && <Image alt="" source={{ uri: cover }} style={styles.cover} />}
      <View style={[styles.words, !largeText && styles.beside]}>
        <Text numberOfLines={largeText ? undefined : 2} style={typography.heading}>
          {title}
        </Text>
        <Text numberOfLines={largeText ? undefined : 3} style={typography.small}>
          {description}
        </Text>
        <Text style={typography.muted}>{`${level} · ${publishedAt.slice(0, 10)}`}</Text>
      </View>
    </Pressable>
  );
}

/**
 * flexGrow lets the list's content fill the screen even when it holds few rows or just a message.
 * beside is left out of the stacked layout, because in a column flex: 1 would govern the height of
 * the words instead of their width.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.canvas },
  top: { ...column, gap: 10, paddingHorizontal: mobileUi.pagePadding, paddingBottom: 12 },
  head: { gap: 10 },
  back: { alignSelf: "flex-start" },
  list: { ...column, flexGrow: 1, gap: 10, paddingHorizontal: mobileUi.pagePadding, paddingBottom: 24 },
  empty: { ...typography.muted, padding: 24, textAlign: "center" },
  story: {
    flexDirection: "row",
    gap: 14,
    padding: 12,
    borderRadius: mobileUi.cardRadius,
    backgroundColor: colors.surface,
  },
  stacked: { flexDirection: "column" },
  cover: { width: 72, height: 72, borderRadius: 12, backgroundColor: colors.imageFallback },
  words: { gap: 4 },
  beside: { flex: 1 },
});
