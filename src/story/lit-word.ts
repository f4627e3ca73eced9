import { type ArticleWord, dailyWordParts } from "../daily/article-words";
import type { StorySegment } from "../realtime/protocol/story-segments";

/** Where the word that is being read stands in the text of its part; until the first one, nothing at its beginning. */
export function litWord(
  { text, start, end }: StorySegment,
  words: readonly ArticleWord[],
  sounding: ArticleWord | undefined,
): { from: number; to: number } {
  let next = 0;
  for (const word of words) {
    if (word.start < start || word.end > end) continue;
    const place = text.indexOf(word.text, next);
    next = place + word.text.length;
    if (word !== sounding) continue;
    const parts = dailyWordParts(word.text);
    return { from: place + parts.before.length, to: next - parts.after.length };
  }
  return { from: 0, to: 0 };
}
