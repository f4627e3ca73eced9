/*
 * Draws the three ways to answer a dictated sentence: typing into blanks, tapping words into
 * order, or writing the whole sentence. The answer itself lives in the store of the dictation,
 * which each input reads with `useStore` and changes by calling back into the dictation. That
 * redraws the input with the new state, so nothing typed is held here. What stays here are refs to
 * the mounted fields, used to move the focus and to hand a focused field to `show`.
 */
import { useEffect, useRef } from "react";
import {
  Platform,
  Pressable,
  StyleSheet,
  TextInput,
  type TextInputInstance,
  type TextStyle,
  useWindowDimensions,
  View,
} from "react-native";
import { useStore } from "../../common/store";
import { Text } from "../../ui/text";
import { TextField } from "../../ui/text-field";
import { colors, mobileUi } from "../../ui/theme";
import { typography } from "../../ui/typography";
import { type InterfaceLanguage, uiText } from "../../ui/ui-text";
import { type DictationSentence, gapDictation, type ShuffledWord, shuffledSentenceWords } from "../article-words";
import { type Dictation, solves } from "./dictation";
import type { FieldInView } from "./field-in-view";

/** Its line shows the focus. */
const inBrowser = Platform.OS === "web" && ({ outlineStyle: "none" } as unknown as TextStyle);

/**
 * Without these settings the keyboard could correct a word or mark it as misspelt, and so give
 * away part of the answer.
 */
const asHeard = { autoCapitalize: "none", autoCorrect: false, spellCheck: false } as const;

type InputProps = { dictation: Dictation; fields: FieldInView };
type WordsProps = { dictation: Dictation; sentence: DictationSentence };

/** The sentence with blanks to fill in. */
export function GapInput({ dictation, sentence, fields: view }: InputProps & WordsProps) {
  const { gaps, activeBlank, feedback } = useStore(dictation.state);
  // The mounted blanks by the index of their word in the sentence, the same key as in `gaps`. The
  // refs below keep it up to date, and no redraw depends on it.
  const fields = useRef(new Map<number, TextInputInstance>());
  const { blanks, tokens } = gapDictation(sentence);
  const { fontScale } = useWindowDimensions();
  // Moves the cursor when `fill` or a new sentence names another blank. The check is against
  // `undefined` because 0 is a valid word index. The cleanup drops a focus that is still waiting
  // when the blank changes again or the input goes away.
  useEffect(() => {
    if (activeBlank === undefined) return;
    const frame = requestAnimationFrame(() => fields.current.get(activeBlank)?.focus());
    return () => cancelAnimationFrame(frame);
  }, [activeBlank]);
  return (
    <View style={styles.words}>
      {tokens.map(({ word, index, blank }) => {
        if (!blank)
          return (
            <Text key={index} style={styles.word}>
              {word}
            </Text>
          );
        const solved = solves(gaps[index], word);
        const active = index === activeBlank;
        // The warning colour marks just the active blank while there is feedback. Other unsolved
        // blanks keep plain ink for their text.
        const color = solved ? colors.accent : active && feedback ? colors.warning : undefined;
        // The width follows the expected word: 4 letters give 60, so the minimum of 72 holds,
        // while 8 letters give 120. Both grow with the font scale of the device.
        return (
          <TextInput
            key={index}
            {...asHeard}
            ref={(field) => {
              if (field) fields.current.set(index, field);
              else fields.current.delete(index);
            }}
            aria-label={`Missing word ${blanks.findIndex((other) => other.index === index) + 1}`}
            value={gaps[index] ?? ""}
            readOnly={solved}
            onChangeText={(answer) => dictation.fill(index, answer)}
            onFocus={() => {
              // A tap can focus a blank that the dictation didn't choose, so the state has to
              // follow the field as well.
              dictation.focusBlank(index);
              const field = fields.current.get(index);
              if (field) view.show(field);
            }}
            style={[
              styles.word,
              styles.blank,
              inBrowser,
              { width: Math.max(72, 15 * word.length) * fontScale, color: color ?? colors.ink },
              { borderBottomColor: color ?? (active ? colors.accent : colors.line) },
            ]}
          />
        );
      })}
    </View>
  );
}

/** The words of the sentence to be put in order. */
export function PickInput({ dictation, sentence }: WordsProps) {
  const { picked } = useStore(dictation.state);
  const bank = shuffledSentenceWords(sentence.words);
  // Words are matched by index and not by spelling, so a word that occurs twice has two chips that
  // are used up separately.
  const isPicked = ({ index }: ShuffledWord) => picked.some((word) => word.index === index);
  return (
    <>
      <View style={[styles.words, styles.answer]}>
        {picked.length === 0 && <Text style={typography.muted}>Tap the words in the order you hear them.</Text>}
        {picked.map((entry, place) => (
          <Chip key={entry.index} word={entry.word} chosen onPress={() => dictation.unpick(place)} />
        ))}
      </View>
      <View style={styles.words}>
        {bank.map((entry) => (
          <Chip key={entry.index} word={entry.word} disabled={isPicked(entry)} onPress={() => dictation.pick(entry)} />
        ))}
      </View>
    </>
  );
}

type ChipProps = { word: string; chosen?: boolean; disabled?: boolean; onPress: () => void };

/**
 * A disabled chip is faded but keeps its place, so the rest of the bank doesn't shift while the
 * learner is tapping. Being disabled also stops a second pick of the same entry, which
 * `Dictation.pick` doesn't check.
 */
function Chip({ word, chosen = false, disabled = false, onPress }: ChipProps) {
  return (
    <Pressable
      role="button"
      disabled={disabled}
      onPress={onPress}
      style={({ pressed }) => [
        styles.chip,
        chosen && { backgroundColor: colors.button },
        { opacity: disabled ? 0.25 : pressed ? 0.75 : 1 },
      ]}
    >
      <Text style={[typography.body, chosen && { color: colors.onButton }]}>{word}</Text>
    </Pressable>
  );
}

/**
 * Any feedback, be it a missing sign-in or a failed save, shows the field as refused until the
 * next edit clears it. `dictation.write` can be passed on bare because it is an arrow function
 * bound to its instance.
 */
export function SentenceInput({ dictation, fields, language }: InputProps & { language: InterfaceLanguage }) {
  const { text, feedback } = useStore(dictation.state);
  const field = useRef<TextInputInstance>(null);
  const placeholder = uiText(language, "Type the whole sentence", "写出完整句子");
  return (
    <TextField
      {...asHeard}
      ref={field}
      label={placeholder}
      placeholder={placeholder}
      refused={feedback !== undefined}
      value={text}
      onChangeText={dictation.write}
      onFocus={() => field.current && fields.show(field.current)}
    />
  );
}

/**
 * `maxWidth` on a blank caps the width worked out from its word, so a long word at a large font
 * scale can't run past the row.
 */
const styles = StyleSheet.create({
  words: { flexDirection: "row", flexWrap: "wrap", alignItems: "center", gap: 8 },
  word: { fontSize: 20, lineHeight: 30 },
  blank: { minHeight: 44, padding: 4, borderBottomWidth: 2, maxWidth: "100%", textAlign: "center" },
  answer: {
    minHeight: 72,
    padding: 12,
    borderRadius: mobileUi.cardRadius,
    borderWidth: 1,
    borderStyle: "dashed",
    borderColor: colors.line,
  },
  chip: {
    minWidth: 44,
    minHeight: 44,
    alignItems: "center",
    justifyContent: "center",
    paddingHorizontal: 14,
    borderRadius: 14,
    backgroundColor: colors.tint,
  },
});
