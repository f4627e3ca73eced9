import type { Manner, Mouth, Sound } from "./mouth";
import { SentencesToSay } from "./sentences-to-say";

type Speaker = Pick<Mouth, "say">;

/** Says a text sentence by sentence: each can be made while those before it are heard. */
export async function* readOut(speaker: Speaker, text: string, manner?: Manner): AsyncGenerator<Sound, void> {
  const sentences = new SentencesToSay();
  let before = "";
  for (const sentence of [...sentences.add(text), sentences.rest()]) {
    if (before) yield silenceAfter(before);
    yield* withoutSilence(speaker.say(sentence, manner));
    before = sentence;
  }
}

/** Between two sentences, or where one takes a breath. */
export function silenceAfter(words: string): Sound {
  const rate = 24_000;
  return { samples: new Int16Array(rate * (/[,;:–—]\s*$/.test(words) ? 0.15 : 0.4)), rate };
}

export const isLoud = (sample: number) => Math.abs(sample) > 200;

/** So many seconds may a word end softly. */
const longestEnd = 1 / 12;

/** A sentence without what is silent before and after it: some speakers leave nothing there, others a second. */
export async function* withoutSilence(sentence: AsyncIterable<Sound>): AsyncGenerator<Sound, void> {
  let quiet: Sound[] = [];
  let begun = false;
  let soft = 0;
  for await (const { samples, rate } of sentence) {
    const first = samples.findIndex(isLoud);
    // A word may begin softly, too.
    const start = begun ? 0 : Math.max(0, first - rate / 50);
    if (first >= 0) {
      yield* quiet;
      quiet = [];
      begun = true;
      soft = longestEnd;
    }
    if (!begun) continue;
    const loud = samples.findLastIndex(isLoud) + 1;
    const end = Math.round(loud + soft * rate);
    soft = Math.max(0, soft - (samples.length - loud) / rate);
    if (end > 0) yield { samples: samples.subarray(start, end), rate };
    if (end < samples.length) quiet.push({ samples: samples.subarray(end), rate });
  }
}
