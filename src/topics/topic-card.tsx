/*
 * Draws the card for the suggested topic, or a waiting card while there is none. The parent owns
 * the topic, the loading and the errors; the card itself remembers only that its own start button
 * was pressed. Both buttons are disabled while something is loading or being opened, so a second
 * choice can't overlap the first. Narrow screens and large text change the layout and not the
 * content.
 */
import { useState } from "react";
import { StyleSheet, View } from "react-native";
import { Button } from "../ui/button";
import { minutesText } from "../ui/duration-text";
import { FailureLine } from "../ui/failure-line";
import { Heading } from "../ui/heading";
import { useLargeText } from "../ui/large-text";
import { Spinner } from "../ui/spinner";
import { Text } from "../ui/text";
import { colors, mobileUi } from "../ui/theme";
import { typography } from "../ui/typography";
import { type InterfaceLanguage, uiText } from "../ui/ui-text";
import { useLasting } from "../ui/use-settled";
import type { Topic } from "./topic";
import { TopicPicture } from "./topic-picture";

type TopicCardProps = {
  topic: Topic | undefined;
  /** A suggestion is being fetched. */
  loading: boolean;
  /** A topic is being opened, this one or another. */
  opening: boolean;
  /**
   * Empty when nothing failed. Without a topic, an empty one is replaced by a general sentence.
   */
  error: string;
  interfaceLanguage: InterfaceLanguage;
  /** Opens the topic, and tells the learner itself if that fails. */
  onStart: () => Promise<void>;
  /**
   * Asks for another suggestion in place of the one shown; onRetry is offered only when there is
   * none.
   */
  onReplace: () => void;
  onRetry: () => void;
};

/** “Getting another…” shows only if it takes longer than this. */
const slowMs = 300;

/** Suggests what to talk about next. */
export function TopicCard(props: TopicCardProps) {
  const { topic, loading, opening, error, interfaceLanguage, onStart, onReplace, onRetry } = props;
  // Differs from opening, which is also true when another topic is opened: only this one makes the
  // card's own picture show that it is opening.
  const [starting, setStarting] = useState(false);
  // Changes the title of the quiet button and swaps the widths of the two, so the longer title
  // gets the wider place. The buttons themselves are disabled by loading at once, without the
  // delay.
  const slow = useLasting(loading, slowMs);
  const largeText = useLargeText();
  // Two lines each for title, summary and practice; with large text the limit is lifted, as two
  // lines would cut off too much.
  const lines = largeText ? undefined : 2;
  const t = (english: string, chinese: string) => uiText(interfaceLanguage, english, chinese);
  // Comes after all hooks, so their order stays the same whether there is a topic or not. Loading
  // or opening goes before an error: the spinner shows, and the failure with its button only once
  // both are over.
  if (!topic) {
    return (
      <View style={[styles.card, styles.waiting]}>
        {loading || opening ? (
          <>
            <Spinner />
            <Text aria-live="polite" style={typography.muted}>
              {t("Preparing a fresh topic…", "正在准备新话题……")}
            </Text>
          </>
        ) : (
          <>
            <FailureLine text={error || t("Your topic isn't ready yet.", "话题还没有准备好。")} />
            <Button title={t("Try again", "重试")} onPress={onRetry} />
          </>
        )}
      </View>
    );
  }
  // The position is kept within the pool: 12 of 11 shows as 11/11, and a missing position or 0 as
  // 1. Without a pool size, or with 0, no count is drawn; the explicit null matters, because a
  // bare 0 outside a Text can't be rendered by React Native.
  const { poolSize, poolPosition } = topic;
  const disabled = loading || opening;
  // Counts on onStart to resolve even when the topic couldn't be opened, as its type promises; a
  // rejection would skip the last step and leave the picture in its opening state.
  const start = async () => {
    setStarting(true);
    await onStart();
    setStarting(false);
  };
  return (
    <View style={styles.card}>
      <View style={styles.top}>
        <Text style={typography.eyebrow}>{t("YOUR NEXT TOPIC", "下一个话题")}</Text>
        {poolSize ? (
          <Text style={typography.muted}>{`${Math.min(poolSize, poolPosition || 1)}/${poolSize}`}</Text>
        ) : null}
      </View>
      <View style={styles.picture}>
        <TopicPicture large imageUrl={topic.imageUrl} interfaceLanguage={interfaceLanguage} opening={starting} />
        <Text style={styles.badge}>{minutesText(topic.estimatedMinutes, interfaceLanguage)}</Text>
      </View>
      <View style={styles.words}>
        <Heading numberOfLines={lines} style={typography.title}>
          {topic.title}
        </Heading>
        <Text numberOfLines={lines} style={typography.body}>
          {topic.summary}
        </Text>
        <View>
          <Text style={typography.eyebrow}>{t("YOU'LL PRACTICE", "你将练习")}</Text>
          <Text numberOfLines={lines} style={typography.body}>
            {topic.youWillLearn}
          </Text>
        </View>
        <FailureLine text={error} />
        <View style={styles.actions}>
          <View style={[slow ? styles.longer : styles.shorter, largeText && styles.alone]}>
            <Button
              quiet
              title={slow ? t("Getting another…", "正在切换……") : t("Try another", "换一个")}
              disabled={disabled}
              onPress={onReplace}
            />
          </View>
          <View style={[slow ? styles.shorter : styles.longer, largeText && styles.alone]}>
            <Button title={t("Start this topic", "开始话题")} disabled={disabled} onPress={start} />
          </View>
        </View>
        <Text style={[typography.muted, styles.hint]}>
          {t("Hard idea? You can speak in your own language.", "不好表达时，你可以使用母语。")}
        </Text>
        <Text style={styles.note}>{t("AI-generated learning content", "内容由 AI 生成")}</Text>
      </View>
    </View>
  );
}

/**
 * Side by side the two buttons need 142 + 10 + 162 = 314 points, and the sum stays the same when
 * their widths are swapped. In a narrower row they wrap, and wrap-reverse puts the second one on
 * top. With large text, alone comes last in the style list, so its full width wins and each button
 * has its own line.
 */
const styles = StyleSheet.create({
  card: {
    overflow: "hidden",
    borderRadius: mobileUi.cardRadius,
    borderWidth: 1,
    borderColor: colors.line,
    backgroundColor: colors.surface,
  },
  waiting: { minHeight: 220, alignItems: "center", justifyContent: "center", gap: 14, padding: 24 },
  picture: { width: "100%", aspectRatio: 16 / 9 },
  badge: {
    position: "absolute",
    right: 12,
    bottom: 12,
    overflow: "hidden",
    paddingHorizontal: 12,
    paddingVertical: 5,
    borderRadius: mobileUi.pillRadius,
    backgroundColor: colors.canvas,
    color: colors.imageBadgeInk,
    fontSize: 13,
    lineHeight: 18,
    fontWeight: "600",
  },
  words: { gap: 12, padding: mobileUi.cardPadding },
  top: {
    flexDirection: "row",
    alignItems: "center",
    justifyContent: "space-between",
    paddingHorizontal: mobileUi.cardPadding,
    paddingVertical: 12,
  },
  /** Where the two buttons don't fit side by side, “Start this topic” stands above. */
  actions: { flexDirection: "row", flexWrap: "wrap-reverse", gap: 10 },
  shorter: { flexGrow: 1, flexBasis: 142 },
  longer: { flexGrow: 1, flexBasis: 162 },
  alone: { flexBasis: "100%" },
  hint: { textAlign: "center" },
  note: { color: colors.muted, fontSize: 12, lineHeight: 17, textAlign: "center" },
});
