import type { Phrase } from "../coach/phrase";

export type WrittenSentence = {
  english: string;
  chinese: string;
  /** Counted from 0. */
  paragraph: number;
  /** What a reader may ask, and this sentence tells. */
  answers?: string;
  stop?: Stop;
};

/** What the coach asks behind a sentence, and how an answer may sound. */
export type Stop = { ask: Phrase; answer?: string };

const SENTENCE = /^(?![<>?])(.+)\n(?![<>?])(.+)(?:\n\? (.+))?(?:\n> (.+)\n> (.+)(?:\n< (.+))?)?$/gm;

/** Reads the text of a piece, whose form `PieceText` tells. */
export function writtenSentences(text: string): WrittenSentence[] {
  const plain = text.replace(/^[^\S\n]+/gm, "").trim();
  return plain.split(/\n{2,}/).flatMap((lines, paragraph) => {
    const misread = lines.replace(SENTENCE, "").trim();
    if (misread) throw new Error(`This can't be read as sentences with their translations:\n${misread}`);
    return [...lines.matchAll(SENTENCE)].map(
      ([, english = "", chinese = "", answers, ask, chineseAsk = "", answer]) => ({
        english,
        chinese,
        paragraph,
        ...(answers && { answers }),
        ...(ask && { stop: { ask: [ask, chineseAsk] as const, answer } }),
      }),
    );
  });
}
