/** A text cut after each sentence, each paragraph and "Dear Anna,", blanks included: the pieces joined give it back. */
export function sentences(text: string): string[] {
  return text.split(/(?<=[.!?]["')\]]*\s+|\n\s*\n|^(?:dear|hello|hi)\b.{0,40}\n)(?=\S)/i);
}

/** The same without the blanks, each with the place where it begins. */
export function placedSentences(text: string): { sentence: string; at: number }[] {
  let start = 0;
  return sentences(text).flatMap((part) => {
    const at = start + part.length - part.trimStart().length;
    start += part.length;
    return part.trim() ? { sentence: part.trim(), at } : [];
  });
}

/** The blanks behind a part of a text. Chinese and Japanese have none between sentences, but new lines stay. */
export function blanksAfter(part: string, language: string): string {
  const blanks = part.slice(part.trimEnd().length);
  return language === "zh" || language === "ja" ? blanks.replaceAll(" ", "") : blanks;
}

/** Learners often leave out the last full stop, and a clause begins small; a quotation has to look like a sentence. */
export const closed = (sentence: string) =>
  `${sentence.charAt(0).toUpperCase()}${sentence.slice(1)}${/[.!?]$/.test(sentence) ? "" : "."}`;

/**
 * The sentences of a text, and all of them together: "Which is right? I wait you or I wait for you?" is one question. Longer
 * than this, nobody asks about a word.
 */
export function shortQuestions(text: string): string[] {
  const plain = text.replace(/\s+/g, " ").trim();
  const said = sentences(plain);
  return [...said, ...(said.length > 1 ? [plain] : [])].filter((question) => question.length <= 200);
}
