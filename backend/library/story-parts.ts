import { type StorySegment, storySegments } from "../../src/realtime/protocol/story-segments";
import type { LibraryArticle } from "./library";
import { roughlyTimedWords } from "./word-timing";
import type { Stop } from "./written-text";

export type StoryPart = StorySegment & { stop?: Stop };

/** A story waits for the learner after every third part, and only comments on the others. */
const ROUND = 3;

/** The parts in which a piece is heard. The last question of each round is kept for where the story waits. */
export function storyParts(article: LibraryArticle): StoryPart[] {
  const words = roughlyTimedWords(article);
  let heard = 0;
  const stops = article.sentences.flatMap(({ english, stop }) => {
    heard += english.split(" ").length;
    return stop ? [{ ...stop, after: words[heard - 1]?.end ?? 0 }] : [];
  });
  const lastOf = (parts: readonly StorySegment[]) =>
    stops.findLast(({ after }) => after > (parts[0]?.start ?? 0) && after <= (parts.at(-1)?.end ?? 0));

  const parts = storySegments(words);
  return parts.map((part, index) => {
    const begin = index - (index % ROUND);
    const round = parts.slice(begin, begin + ROUND);
    const kept = lastOf(round);
    const stop = part === round.at(-1) ? kept : lastOf([part]);
    return stop && (part === round.at(-1) || stop !== kept) ? { ...part, stop } : part;
  });
}
