import { availableParallelism } from "node:os";
import { wavFile } from "../../src/common/wav-file";
import { FLITE_RATE, speakable, speaking, WAV_HEADER } from "./flite";
import { FliteThread } from "./flite-thread";
import type { Manner } from "./mouth";
import { type HeardTime, printedSounds, wordTimes } from "./word-times";

export type SentenceToRead = { words: readonly string[]; paragraph: number };
export type Narration = { wav: Uint8Array; words: HeardTime[] };

/** Long texts have threads of their own, so that nobody in a conversation waits for them. */
const threads = Array.from({ length: Math.min(4, availableParallelism()) }, () => new FliteThread());
const threadOf = (place: number) => threads[place % threads.length] as FliteThread;

/** Seconds of silence before a paragraph, besides the pause between two sentences. */
const PARAGRAPH_PAUSE = 0.5;
const BYTES_A_SECOND = FLITE_RATE * 2;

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
  const alone = await soundsAlone(sentences.flatMap(({ words }) => words));
  const read = await Promise.all(
    sentences.map(({ words }, place) =>
      threadOf(place).run({ args: ["-psdur", ...speaking(words.join(" "), options)] }),
    ),
  );

  const sound: Uint8Array[] = [];
  const heard: HeardTime[] = [];
  let seconds = 0;
  for (const [place, { words, paragraph }] of sentences.entries()) {
    const { wav = new Uint8Array(), printed = "" } = read[place] ?? {};
    const pause = place > 0 && paragraph !== sentences[place - 1]?.paragraph ? PARAGRAPH_PAUSE : 0;
    const begin = seconds + pause;
    const times = wordTimes(alone.slice(heard.length, heard.length + words.length), printedSounds(printed).flat());
    heard.push(...times.map(({ start, end }) => ({ start: begin + start, end: begin + end })));
    const speech = wav.subarray(WAV_HEADER);
    sound.push(new Uint8Array(pause * BYTES_A_SECOND), speech);
    seconds = begin + speech.length / BYTES_A_SECOND;
  }
  return { wav: wavFile(Buffer.concat(sound), FLITE_RATE) ?? new Uint8Array(), words: heard };
}

/** How many sounds each word has. The quickest voice tells, with every word as a text of its own. */
async function soundsAlone(words: readonly string[]): Promise<number[]> {
  const text = words.map((word) => `${speakable(word)}\n\n`).join("");
  const { printed } = await threadOf(0).run({ args: ["-voice", "kal", "-ps", "-f", "/text"], text });
  return printedSounds(printed).map((sounds) => sounds.length);
}
