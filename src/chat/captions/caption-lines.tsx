/*
 * Draws caption rows as selectable text, one view for each sentence. CaptionLines settles for each
 * row whether its translation is worth showing and which row is the last, so Sentence only has to
 * draw them and to report its view through onSentence.
 */
import { useLayoutEffect, useRef } from "react";
import { type HostInstance, View } from "react-native";
import { Text } from "../../ui/text";
import { typography } from "../../ui/typography";
import type { Measured } from "../list/row-window";
import { type CaptionRow, captionRowNeedsTranslation } from "./caption-parts";

type CaptionLinesProps = {
  rows: readonly CaptionRow[];
  nativeLanguage: string;
  /** Called with each sentence once it is drawn. Returns the function to call when it has gone. */
  onSentence?: (id: string, sentence: Measured) => () => void;
};

/** A text sentence by sentence, each with its translation below it. */
export function CaptionLines({ rows, nativeLanguage, onSentence }: CaptionLinesProps) {
  return rows.map((row, index) => (
    <Sentence
      key={row.key}
      row={row}
      translation={shownTranslation(row, nativeLanguage)}
      last={index === rows.length - 1}
      onSentence={onSentence}
    />
  ));
}

type SentenceProps = Pick<CaptionLinesProps, "onSentence"> & {
  row: CaptionRow;
  translation: string | undefined;
  last: boolean;
};

function Sentence({ row: { offset, source, paragraphAfter }, translation, last, onSentence }: SentenceProps) {
  const sentence = useRef<HostInstance>(null);
  // What onSentence returns becomes the cleanup of the effect, so a sentence is signed off when it
  // unmounts, and also before it is reported again under another offset or to another callback. A
  // callback that is new on every render would do both each time.
  useLayoutEffect(() => onSentence?.(String(offset), sentence.current!), [onSentence, offset]);
  return (
    <View ref={sentence} style={!last && { paddingBottom: paragraphAfter ? 2 * gap : gap }}>
      <Text selectable style={typography.body}>
        {source}
      </Text>
      {translation && (
        <Text selectable style={typography.muted}>
          {translation}
        </Text>
      )}
    </View>
  );
}

/** Nothing when it would only repeat the sentence. */
function shownTranslation({ source, translation }: CaptionRow, nativeLanguage: string): string | undefined {
  const text = translation.trim();
  // A blank translation gives undefined, not an empty string, so nothing but a Text is ever put
  // into the View.
  return text && text !== source.trim() && captionRowNeedsTranslation(source, nativeLanguage) ? text : undefined;
}

const gap = 8;
