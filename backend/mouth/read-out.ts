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

const isLoud = (sample: number) => Math.abs(sample) > 200;

/** A sentence without what is silent before and after it: some speakers leave nothing there, others a second. */
export async function* withoutSilence(sentence: AsyncIterable<Sound>): AsyncGenerator<Sound, void> {
  let begun = false;
  let quiet: Sound[] = [];
  for await (const sound of sentence) {
    const { samples, rate } = sound;
    const first = samples.findIndex(isLoud);
    if (first < 0) {
      if (begun) quiet.push(sound);
      continue;
    }
    yield* quiet;
    // Soft sounds begin and end a word.
    const start = begun ? 0 : Math.max(0, first - rate / 50);
    const end = samples.findLastIndex(isLoud) + rate / 12;
    yield { samples: samples.subarray(start, end), rate };
    quiet = end < samples.length ? [{ samples: samples.subarray(end), rate }] : [];
    begun = true;
  }
}
