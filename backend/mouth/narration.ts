import { availableParallelism } from "node:os";
import { FLITE_RATE, speaking } from "./flite";
import { FliteThread } from "./flite-thread";
import type { Manner } from "./mouth";
import { samplesIn, soundFile } from "./sound-file";
import { soundsAlone } from "./sounds-alone";
import { joined } from "./whole-sound";
import { type HeardTime, printedSounds, wordTimes } from "./word-times";

export type SentenceToRead = { words: readonly string[]; paragraph: number };
export type Narration = { wav: Uint8Array; words: HeardTime[] };

/** Long texts have threads of their own, so that nobody in a conversation waits for them. */
const threads = Array.from({ length: Math.min(4, availableParallelism()) }, () => new FliteThread());
const threadOf = (place: number) => threads[place % threads.length] as FliteThread;

/** Seconds of silence before a paragraph, besides the pause between two sentences. */
const PARAGRAPH_PAUSE = 0.5;

let narrations = 0;

/** Reads sentences aloud and tells when each of their words is heard. */
export async function narrate(sentences: readonly SentenceToRead[], options: Manner): Promise<Narration> {
  narrations++;
  try {
    return await narration(sentences, options);
  } finally {
    narrations--;
    if (narrations === 0) for (const thread of threads) thread.rest();
  }
}

async function narration(sentences: readonly SentenceToRead[], options: Manner): Promise<Narration> {
  const said = await soundsAlone(
    threadOf(0),
    sentences.flatMap(({ words }) => words),
  );
  const alone = said.map((sounds) => sounds.length);
  const read = await Promise.all(
    sentences.map(({ words }, place) =>
      threadOf(place).run({ args: ["-psdur", ...speaking(words.join(" "), options)] }),
    ),
  );

  const sound: Int16Array[] = [];
  const heard: HeardTime[] = [];
  let seconds = 0;
  for (const [place, { words, paragraph }] of sentences.entries()) {
    const { wav = new Uint8Array(), printed = "" } = read[place] ?? {};
    const pause = place > 0 && paragraph !== sentences[place - 1]?.paragraph ? PARAGRAPH_PAUSE : 0;
    const begin = seconds + pause;
    const times = wordTimes(alone.slice(heard.length, heard.length + words.length), printedSounds(printed).flat());
    heard.push(...times.map(({ start, end }) => ({ start: begin + start, end: begin + end })));
    const speech = samplesIn(wav);
    sound.push(new Int16Array(pause * FLITE_RATE), speech);
    seconds = begin + speech.length / FLITE_RATE;
  }
  return { wav: soundFile({ samples: joined(sound), rate: FLITE_RATE }), words: heard };
}
