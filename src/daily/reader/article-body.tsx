/*
 * Lays out an article as single words that can be marked and tapped, in paragraphs, or by sentence
 * with translations beneath. A word's place in the whole article ties the parts together:
 * `Highlight` follows the player and tells the word at that place that it is active, the word
 * hands its element to `onSpoken`, and a double tap uses the place to find the time from which to
 * read on. An article without words shows its plain transcript, with nothing to mark or tap.
 */
import { useEffect, useRef, useState, useSyncExternalStore } from "react";
import { type HostInstance, Text as PhoneText, Platform, StyleSheet, useWindowDimensions, View } from "react-native";
import { keepInEnglish } from "../../platform/page-language";
import { Text } from "../../ui/text";
import { colors } from "../../ui/theme";
import type { DailyArticle } from "../article-records";
import {
  type ArticleWord,
  dailySentenceGroups,
  dailyWordClosesPrevious,
  dailyWordParts,
  paragraphGroups,
} from "../article-words";
import type { DailyReadingSettings } from "../reading-settings";
import type { ArticlePlayer } from "./article-player";
import { Highlight } from "./highlight";

type ArticleBodyProps = {
  article: DailyArticle;
  player: ArticlePlayer;
  settings: DailyReadingSettings;
  /** Called with the word that is being read, so that the page can follow it. */
  onSpoken: (word: HostInstance) => void;
};

const doubleTapMs = 340;

/** The text, with the word marked that is being read. After a double tap on a word, the voice reads on from there. */
export function ArticleBody({ article, player, settings, onSpoken }: ArticleBodyProps) {
  const { words, translations, transcript, id } = article;
  const [highlight] = useState(() => new Highlight());
  // No word has place -1, so the first tap can't pass for a second one. A ref is enough, as a tap
  // changes nothing on the screen.
  const lastTap = useRef({ word: -1, at: 0 });
  useEffect(() => highlight.follow(player, words), [highlight, player, words]);
  const tap = (place: number) => {
    const { word, at } = lastTap.current;
    const now = Date.now();
    // Taps on the same word at 1000 and 1300 ms are 300 apart and count as double; at 1340 they no
    // longer do. A tap on another word starts the count anew.
    if (word === place && now - at < doubleTapMs) void player.restartAt(words[place]?.start ?? 0);
    lastTap.current = { word: place, at: now };
  };
  const look = readingStyle(settings);
  // The gaps have to grow with the system's text size as the letters do. A size of 20 at a scale
  // of 1.5 is drawn at 30, which puts 27 between paragraphs, or 21 between sentences.
  const drawnSize = settings.fontSize * useWindowDimensions().fontScale;
  if (words.length === 0)
    return (
      <Text selectable style={look}>
        {transcript}
      </Text>
    );
  // If all translations are blank, the text stays in paragraphs even with the setting on.
  const bySentence = settings.showTranslation && translations.some((translation) => translation.trim());
  // Translations are matched by position, so they fit only the grouping by sentence.
  const blocks = bySentence ? dailySentenceGroups(words) : paragraphGroups(words);
  return (
    <View style={[styles.text, { gap: drawnSize * (bySentence ? 0.7 : 0.9) }]}>
      {blocks.map((block, position) => (
        <View key={`${id}:${position}`}>
          <Words {...{ block, words, look, highlight, onSpoken }} gap={drawnSize * 0.3} onTap={tap} />
          {bySentence && translations[position]?.trim() && (
            <Text selectable style={[look, translationStyle(settings.fontSize)]}>
              {translations[position]}
            </Text>
          )}
        </View>
      ))}
    </View>
  );
}

type WordsProps = {
  block: readonly ArticleWord[];
  words: readonly ArticleWord[];
  look: ReturnType<typeof readingStyle>;
  gap: number;
  highlight: Highlight;
  onSpoken: (word: HostInstance) => void;
  onTap: (place: number) => void;
};

/** The words of one block, which a screen reader reads as a whole. */
function Words({ block, words, look, gap, highlight, onSpoken, onTap }: WordsProps) {
  // Turns places within the block into places within the article: in a block that begins at 12,
  // the third word has place 14. `indexOf` compares by identity, so blocks must hold the same
  // objects as `words`.
  const first = words.indexOf(block[0]!);
  const whole =
    Platform.OS === "web"
      ? { lang: "en" }
      : { accessible: true, "aria-label": block.map(({ text }) => text).join(" ") };
  return (
    <View ref={keepInEnglish} {...whole} style={styles.words}>
      {block.map((word, place) => (
        <Word
          key={word.i}
          text={word.text}
          place={first + place}
          look={look}
          gap={gap}
          highlight={highlight}
          onSpoken={onSpoken}
          onTap={onTap}
        />
      ))}
    </View>
  );
}

type WordProps = Pick<WordsProps, "look" | "gap" | "highlight" | "onSpoken" | "onTap"> & {
  text: string;
  place: number;
};

function Word({ text, place, look, gap, highlight, onSpoken, onTap }: WordProps) {
  // Each word listens for its own place, so when the voice moves on, only the words whose mark
  // changes need to render again.
  const active = useSyncExternalStore(
    (listener) => highlight.listen(place, listener),
    () => highlight.isActive(place),
  );
  const token = useRef<HostInstance>(null);
  // Runs after rendering, when the element exists, and reports a word as it becomes active, not
  // when it stops being so.
  useEffect(() => {
    if (active && token.current) onSpoken(token.current);
  }, [active, onSpoken]);
  const { before, word, after } = dailyWordParts(text);
  return (
    <PhoneText
      ref={token}
      onPress={() => onTap(place)}
      suppressHighlighting
      style={[styles.word, look, { marginRight: gap }, dailyWordClosesPrevious(text) && { marginLeft: -gap }]}
    >
      {before}
      <Text style={active && styles.active}>{word}</Text>
      {after}
    </PhoneText>
  );
}

const families = {
  system: undefined,
  serif: Platform.select({ android: "serif", default: "Georgia, 'Noto Serif', serif" }),
  rounded: Platform.select({ android: "sans-serif-medium", default: "'Avenir Next', Nunito, ui-rounded, sans-serif" }),
};

function readingStyle({ fontSize, font }: DailyReadingSettings) {
  // A font size of 20 gives a line height of 33.
  return { fontSize, lineHeight: Math.round(fontSize * 1.65), fontFamily: families[font] };
}

function translationStyle(fontSize: number) {
  // The lower limits keep small text readable: at 20 the size would be 13.6 and becomes 14, while
  // at 30 it is 20.4.
  return {
    marginTop: 2,
    color: colors.muted,
    fontSize: Math.max(14, fontSize * 0.68),
    lineHeight: Math.max(21, fontSize * 1.05),
  };
}

const styles = StyleSheet.create({
  text: { width: "100%" },
  words: { flexDirection: "row", flexWrap: "wrap", alignItems: "baseline" },
  word: { color: colors.ink, userSelect: "none" },
  active: { color: colors.activeWordInk, backgroundColor: colors.activeWordBg, borderRadius: 4 },
});
