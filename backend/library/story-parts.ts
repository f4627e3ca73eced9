import { type StorySegment, storySegments } from "../../src/realtime/protocol/story-segments";
import type { LibraryArticle } from "./library";
import { roughlyTimedWords } from "./word-timing";
import type { Stop } from "./written-text";

export type StoryPart = StorySegment & { stop?: Stop; isLast: boolean };

/** The parts in which a piece is heard, each with the last question that comes up in it. */
export function storyParts(article: LibraryArticle): StoryPart[] {
  const words = roughlyTimedWords(article);
  let heard = 0;
  const stops = article.sentences.flatMap(({ english, stop }) => {
    heard += english.split(" ").length;
    return stop ? [{ stop, after: words[heard - 1]?.end ?? 0 }] : [];
  });
  const parts = storySegments(words);
  return parts.map((part) => {
    const { stop } = stops.findLast(({ after }) => after > part.start && after <= part.end) ?? {};
    return { ...part, stop, isLast: part === parts.at(-1) };
  });
}
