import { abortable } from "../../src/common/pause";
import { FliteThread } from "./flite-thread";
import type { Manner, Mouth } from "./mouth";
import { readOut } from "./read-out";
import { withPlainMarks } from "./sayable";
import { samplesIn } from "./sound-file";
import { wholeSound } from "./whole-sound";

/** Samples per second of all that the synthesiser says. */
export const FLITE_RATE = 16_000;

const SPEAKERS: Record<string, string> = {
  ash: "rms",
  ballad: "rms",
  cedar: "rms",
  echo: "rms",
  onyx: "rms",
  verse: "rms",
  fable: "awb",
};

/** One thread speaks for all learners. */
export const talkThread = new FliteThread();

/** The synthesiser that needs no server. */
export const flite: Mouth = {
  voices: [
    { id: "nova", label: "Nova · American, female", chineseLabel: "Nova · 美式口音，女声", recommended: true },
    { id: "echo", label: "Echo · American, male", chineseLabel: "Echo · 美式口音，男声", recommended: false },
    { id: "fable", label: "Fable · Scottish, male", chineseLabel: "Fable · 苏格兰口音，男声", recommended: false },
  ],
  speaksOnlyEnglish: true,
  async *say(sentence, manner) {
    const { wav } = await abortable(talkThread.run({ args: speaking(sentence, manner) }), manner?.signal);
    yield { samples: samplesIn(wav), rate: FLITE_RATE };
  },
  read: (text, manner) => wholeSound(readOut(flite, text, manner)),
};

/** The arguments with which the synthesiser says a text as one sentence. */
export function speaking(text: string, { voice = "", speed = 1 }: Manner = {}): string[] {
  const stretch = `duration_stretch=${1 / (speed * 0.9)}`;
  return ["-voice", SPEAKERS[voice] ?? "slt", "--setf", stretch, "-t", speakable(text)];
}

/** The synthesiser reads plain letters; anything else would be read as noise. */
export function speakable(text: string): string {
  return withPlainMarks(text)
    .normalize("NFKD")
    .replace(/\p{M}/gu, "")
    .replace(/[^ -~]+/g, " ");
}
