import { expect, test } from "vitest";
import { articleById } from "../library/library";
import { inAnotherVoice } from "./another-voice";
import { FLITE_RATE } from "./flite";
import { narrate } from "./narration";
import { samplesIn } from "./sound-file";

test("whoever reads at another pace, with other pauses, is followed word by word", async () => {
  const sentences = articleById("venice-b2").sentences.slice(0, 6);
  const toRead = sentences.map(({ english, paragraph }) => ({ words: english.split(" "), paragraph }));
  const truth = await narrate(toRead, { voice: "echo", speed: 0.8 });
  const samples = samplesIn(truth.wav);

  /** How far behind the beginning of its sentence each word is heard. */
  const behind = ({ words }: Pick<typeof truth, "words">) => {
    const starts = words.map(({ start }) => start);
    return toRead.flatMap((sentence) => {
      const own = starts.splice(0, sentence.words.length);
      return own.map((start) => start - (own[0] ?? 0));
    });
  };
  let said = 0;
  const say = async (sentence: string) => {
    const words = truth.words.slice(said, said + sentence.split(" ").length);
    said += words.length;
    const [start, end] = [words[0]?.start ?? 0, words.at(-1)?.end ?? 0];
    return { samples: samples.subarray(start * FLITE_RATE, end * FLITE_RATE), rate: FLITE_RATE };
  };
  const found = behind(await inAnotherVoice(toRead, await narrate(toRead, { voice: "nova" }), say));
  const off = behind(truth).map((start, place) => Math.abs(start - (found[place] ?? 0)));
  off.sort((one, other) => one - other);
  expect(off[Math.floor(off.length / 2)]).toBeLessThan(0.1);
  expect(off[Math.floor(off.length * 0.9)]).toBeLessThan(0.25);
});
