import type { Ears } from "./ears";

/** Ears that hear what a test names: one text for each take, and the last one for all that follow. */
export function earsFor(...words: string[]): Ears & { words: string[] } {
  const ears = {
    words,
    hear: async () => (ears.words.length > 1 ? ears.words.shift() : ears.words[0]) ?? "",
  };
  return ears;
}
