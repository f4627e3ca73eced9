import { BackgroundWorker, inProcess } from "../../backend/background-worker";
import type { Heard, SoundAnswer, SoundOrder } from "../../backend/eyes/english-sound";
import { alsoRight } from "../../backend/eyes/examples";
import type { Learnt } from "../../backend/eyes/likely-edits";
import { readMarked } from "../../backend/eyes/marked";
import { type Option, optionsIn, proposersFor } from "../../backend/eyes/options";
import { evidenceIn, familyOf } from "../../backend/eyes/second-look";
import { wordsOf } from "../../backend/eyes/words";
import { fits } from "./fits";
import type { Case } from "./judge-learner";

/** A sentence with the edits that seemed likely in it, how it sounds without them and with each, and which were marked. */
export type Tried = { words: string[]; options: Option[]; heard: Heard[]; marked: boolean[] };

/** Tries the likely edits in marked messages that their proposer hasn't learnt. */
export async function tryIn(lines: readonly string[], proposer: Learnt): Promise<Tried[]> {
  const propose = proposersFor([proposer]);
  const fine = alsoRight();
  const listener = new BackgroundWorker<SoundOrder, SoundAnswer>(
    new URL("../../backend/eyes/english-sound.ts", import.meta.url),
    inProcess,
  );
  // The listener alone keeps nobody waiting.
  const awake = setInterval(() => {}, 60_000);
  const tried: Tried[] = [];
  for (const { said, sentences } of lines.map(readMarked)) {
    const message = wordsOf(said);
    for (const { words: marked, kinds } of sentences) {
      const sentence = said.slice(marked[0]?.from, marked.at(-1)?.to);
      const all = wordsOf(sentence);
      const options = optionsIn(sentence, all, propose);
      if (options.length === 0) continue;
      const words = all.map(({ low }) => low);
      const { heard } = await listener.run({ texts: [sentence, ...options.map(({ better }) => better)] });
      const before = message.findIndex(({ from }) => from === marked[0]?.from);
      const isMarked = ({ at, kind, better }: Option) => {
        const others = message.filter((_, place) => place !== before + at).map(({ low }) => low);
        return fine.has(better) || fits(kind, kinds[at] ?? "keep", words[at] ?? "", others);
      };
      tried.push({ words, options, heard, marked: options.map(isMarked) });
    }
  }
  clearInterval(awake);
  listener.rest();
  return tried;
}

export const casesIn = (tried: readonly Tried[]): Case[] =>
  tried.flatMap(({ words, options, heard, marked }) =>
    evidenceIn(words, options, heard).map((numbers, place) => ({
      family: familyOf(options[place]?.kind ?? "", words[options[place]?.at ?? 0] ?? ""),
      numbers,
      isRight: marked[place] === true,
    })),
  );
