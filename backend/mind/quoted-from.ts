import { withStraightApostrophes } from "../straight-apostrophes";

/** A quotation as it stands in the words; models like to mend capitals and apostrophes in passing. */
export function quotedFrom(words: string, quotation: string): string | undefined {
  const plain = (text: string) => withStraightApostrophes(text).toLowerCase();
  const wanted = quotation.trim();
  const start = plain(words).indexOf(plain(wanted));
  return start < 0 || !wanted ? undefined : words.slice(start, start + wanted.length);
}
