import { speakable } from "./flite";
import type { FliteThread } from "./flite-thread";
import { printedSounds } from "./word-times";

/** The sounds of each word, by their names. The quickest voice tells, with every word as a text of its own. */
export async function soundsAlone(thread: FliteThread, words: readonly string[]): Promise<string[][]> {
  const text = words.map((word) => `${speakable(word)}\n\n`).join("");
  const { printed } = await thread.run({ args: ["-voice", "kal", "-ps", "-f", "/text"], text });
  return printedSounds(printed).map((sounds) => sounds.map(({ name }) => name));
}
