import { FLITE_RATE } from "./flite";
import type { narrate as narrateAloud } from "./narration";
import { soundFile } from "./sound-file";

const WORD_SECONDS = 0.4;

/** Takes the place of `narration` where nobody hears it: a second of silence, and each word as long as the next. */
export const narrate: typeof narrateAloud = async (sentences) => {
  const words = sentences.flatMap((sentence) => sentence.words);
  const times = words.map((_, place) => ({ start: place * WORD_SECONDS, end: (place + 1) * WORD_SECONDS }));
  return { wav: soundFile({ samples: new Int16Array(FLITE_RATE), rate: FLITE_RATE }), words: times };
};
