import type { narrate as narrateAloud } from "./narration";

const WORD_SECONDS = 0.4;

/** Takes the place of `narration` where nobody hears it: every word is as long as the next. */
export const narrate: typeof narrateAloud = async (sentences) => {
  const words = sentences.flatMap((sentence) => sentence.words);
  const times = words.map((_, place) => ({ start: place * WORD_SECONDS, end: (place + 1) * WORD_SECONDS }));
  return { wav: new Uint8Array(), words: times };
};
