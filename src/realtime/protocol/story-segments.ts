/** A stretch of a story's audio that is heard in one go. */
export type StorySegment = {
  index: number;
  text: string;
  /** Seconds in the story's audio. */
  start: number;
  end: number;
};

type TimedWord = { text: string; start: number; end: number };

const SENTENCE_END = /[.!?]["')”’]*$/;
const ABBREVIATION = /^(?:Mr|Mrs|Ms|Dr|Prof|St)\.$/i;

/**
 * Cuts a story into segments: at the first sentence end from 20 words on, at 45 words or after 25 seconds. Saved progress
 * names this plan "words20-v1": who changes the rule must change `SEGMENT_PLAN` in `story-progress.ts`, too.
 */
export function storySegments(words: readonly TimedWord[]): StorySegment[] {
  const segments: StorySegment[] = [];
  let open: TimedWord[] = [];
  for (const [place, word] of words.entries()) {
    if (!Number.isFinite(word.start) || !Number.isFinite(word.end) || word.end < word.start) {
      throw new Error("Story audio alignment is unavailable");
    }
    open.push(word);
    const start = open[0]?.start ?? word.start;
    const sentenceEnds = SENTENCE_END.test(word.text) && !ABBREVIATION.test(word.text);
    const full = (sentenceEnds && open.length >= 20) || open.length >= 45 || word.end - start >= 25;
    if (!full && place < words.length - 1) continue;
    const text = open.map((entry) => entry.text).join(" ");
    segments.push({ index: segments.length, text: text.replace(/\s+(?=[,.;:!?])/g, ""), start, end: word.end });
    open = [];
  }
  return segments;
}
