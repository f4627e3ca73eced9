import { FLITE_RATE } from "./flite";
import type { Sound } from "./mouth";
import type { Narration, SentenceToRead } from "./narration";
import { timesInAnotherVoice } from "./same-moments";
import { samplesIn, soundFile } from "./sound-file";
import { wholeSound } from "./whole-sound";
import type { HeardTime } from "./word-times";

/** Reads aloud by another voice what has been narrated before, with the same pauses between the sentences. */
export async function inAnotherVoice(
  sentences: readonly SentenceToRead[],
  before: Narration,
  say: (sentence: string) => Promise<Sound>,
): Promise<Narration> {
  const known = { samples: samplesIn(before.wav), rate: FLITE_RATE };
  const words: HeardTime[] = [];

  async function* read(): AsyncGenerator<Sound, void> {
    let seconds = 0;
    let endBefore = 0;
    for (const sentence of sentences) {
      const heard = before.words.slice(words.length, words.length + sentence.words.length);
      const pause = (heard[0]?.start ?? 0) - endBefore;
      const said = await say(sentence.words.join(" "));
      yield { samples: new Int16Array(pause * said.rate), rate: said.rate };
      yield said;
      const begin = seconds + pause;
      const times = timesInAnotherVoice(heard, known, said);
      words.push(...times.map(({ start, end }) => ({ start: begin + start, end: begin + end })));
      seconds = begin + said.samples.length / said.rate;
      endBefore = heard.at(-1)?.end ?? 0;
    }
  }

  return { wav: soundFile(await wholeSound(read())), words };
}
