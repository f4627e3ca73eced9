/*
 * Draws one part of a story as a card. Without `heard` it is plain text that can be selected; with
 * it, the text is cut around the word that `litWord` finds for the segment and the sounding word.
 * The store is read in the inner component, so the light can move without new props for the card.
 */
import { type LayoutChangeEvent, StyleSheet, View } from "react-native";
import { type Store, useStore } from "../common/store";
import type { ArticleWord } from "../daily/article-words";
import { keepInEnglish } from "../platform/page-language";
import type { StorySegment } from "../realtime/protocol/story-segments";
import { Text } from "../ui/text";
import { colors, mobileUi } from "../ui/theme";
import { typography } from "../ui/typography";
import { litWord } from "./lit-word";

/** A part while it is heard, with the article's words and the one of them that sounds now. */
export type HeardPart = {
  segment: StorySegment;
  words: readonly ArticleWord[];
  soundingWord: Store<ArticleWord | undefined>;
};

type StoryCardProps = {
  text: string;
  /** Counts from 0. */
  part: number;
  heard?: HeardPart;
  onLayout?: (event: LayoutChangeEvent) => void;
};

/** A part of the story, to read along. */
export function StoryCard({ text, part, heard, onLayout }: StoryCardProps) {
  return (
    <View ref={keepInEnglish} onLayout={onLayout} style={styles.card}>
      <Text style={typography.eyebrow}>{`Story · Part ${part + 1}`}</Text>
      {heard ? (
        <HeardText {...heard} />
      ) : (
        <Text selectable style={styles.text}>
          {text}
        </Text>
      )}
    </View>
  );
}

/** The word that sounds now is lit. */
function HeardText({ segment, words, soundingWord }: HeardPart) {
  // The slices below must come from the segment's own text, since `litWord` is given the segment
  // and not the card's `text`.
  const { text } = segment;
  // With `from` 4 and `to` 7, “The cat sleeps.” becomes “The ”, “cat” and “ sleeps.”. The pieces
  // meet without a gap, so spaces and punctuation stay.
  const { from, to } = litWord(segment, words, useStore(soundingWord));
  return (
    <Text style={styles.text}>
      {text.slice(0, from)}
      <Text style={styles.spoken}>{text.slice(from, to)}</Text>
      <Text style={styles.toCome}>{text.slice(to)}</Text>
    </Text>
  );
}

const styles = StyleSheet.create({
  card: {
    gap: 10,
    padding: 20,
    borderRadius: mobileUi.cardRadius,
    borderWidth: 1,
    borderColor: colors.line,
    backgroundColor: colors.surface,
  },
  text: { fontSize: 20, lineHeight: 33 },
  spoken: { borderRadius: 5, color: colors.activeWordInk, backgroundColor: colors.activeWordBg },
  toCome: { color: colors.muted },
});
