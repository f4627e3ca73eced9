/** A part of a message with the blanks behind it, and its translation; blank while there is none. */
export type CaptionLine = { source: string; translation: string };

/** A line as it is drawn. */
export type CaptionRow = CaptionLine & {
  key: number;
  /** Where the line begins in the message, in UTF-16 units. */
  offset: number;
  /** A new paragraph follows. */
  paragraphAfter: boolean;
};

const letters = /\p{L}/gu;
const hanCharacters = /\p{Script=Han}/gu;

const count = (text: string, pattern: RegExp) => text.match(pattern)?.length ?? 0;

const isChinese = (language: string) => /^zh(-|$)/i.test(language);

/** A reply that is mostly Chinese needs no translation into Chinese. */
export function captionNeedsTranslation(text: string, nativeLanguage: string): boolean {
  if (!isChinese(nativeLanguage)) return true;
  const han = count(text, hanCharacters);
  return han < 8 || han < 0.4 * count(text, letters);
}

/** The same for one sentence, which may also just begin in Chinese. */
export function captionRowNeedsTranslation(text: string, nativeLanguage: string): boolean {
  if (!isChinese(nativeLanguage)) return true;
  const beginning = (text.match(letters) ?? []).slice(0, 12).join("");
  return count(beginning, hanCharacters) < 4 && captionNeedsTranslation(text, nativeLanguage);
}

/**
 * The sentences that something follows, each with the blanks behind it. With the tail, what is left comes last, and all
 * parts together are the text.
 */
export function completedCaptionParts(text: string, withTail: boolean): string[] {
  const parts: string[] = [];
  let start = 0;
  for (const { index, 0: ending } of text.matchAll(/[.!?]["')\]]*\s+(?=\S)/g)) {
    parts.push(text.slice(start, index + ending.length));
    start = index + ending.length;
  }
  if (withTail && start < text.length) parts.push(text.slice(start));
  return parts;
}

/** The sentences of a whole message. Not every phone can tell them. */
export function captionSourceLines(text: string): CaptionLine[] {
  return sentences(text).map((source) => ({ source, translation: "" }));
}

function sentences(text: string): string[] {
  try {
    // biome-ignore lint/plugin: where it is missing, the points and question marks tell.
    const segmenter = new Intl.Segmenter("en", { granularity: "sentence" });
    return Array.from(segmenter.segment(text), ({ segment }) => segment);
  } catch {
    return completedCaptionParts(text, true);
  }
}

export function captionDisplayRows(lines: readonly CaptionLine[]): CaptionRow[] {
  const rows: CaptionRow[] = [];
  let offset = 0;
  for (const [key, { source, translation }] of lines.entries()) {
    const last = rows.at(-1);
    const words = source.trimEnd();
    if (words) {
      const blanks = source.slice(words.length);
      const paragraphAfter = blanks.indexOf("\n") !== blanks.lastIndexOf("\n");
      rows.push({ key, offset, source: words, translation: translation.trimEnd(), paragraphAfter });
    } else if (last && /[\r\n]/.test(source)) {
      last.paragraphAfter = true;
    }
    offset += source.length;
  }
  return rows;
}

/** What is translated so far, and the rest of the text without translation. */
export function progressiveCaptionDisplayRows(source: string, lines: readonly CaptionLine[]): CaptionRow[] {
  const translated = joinedSource(lines);
  const known = source.startsWith(translated) ? lines : [];
  const rest = completedCaptionParts(source.slice(joinedSource(known).length), true);
  return captionDisplayRows([...known, ...rest.map((part) => ({ source: part, translation: "" }))]);
}

export function joinedSource(lines: readonly CaptionLine[]): string {
  return lines.map(({ source }) => source).join("");
}
