import { BackgroundWorker, inProcess } from "../../backend/background-worker";
import { editedWord } from "../../backend/eyes/edit-kinds";
import type { Heard, SoundAnswer, SoundOrder } from "../../backend/eyes/english-sound";
import { type Learnt, proposerFor } from "../../backend/eyes/likely-edits";
import { readMarked } from "../../backend/eyes/marked";
import { optionsIn } from "../../backend/eyes/own-eyes";
import { numbersOf } from "../../backend/eyes/second-look";
import { wordsOf } from "../../backend/eyes/words";
import type { Case } from "./judge-learner";

/** The edits that seem likely in marked messages, each with the evidence for it and whether it was marked. */
export async function casesIn(lines: readonly string[], proposer: Learnt): Promise<Case[]> {
  const propose = proposerFor(proposer);
  const listener = new BackgroundWorker<SoundOrder, SoundAnswer>(
    new URL("../../backend/eyes/english-sound.ts", import.meta.url),
    inProcess,
  );
  // The listener alone keeps nobody waiting.
  const awake = setInterval(() => {}, 60_000);
  const cases: Case[] = [];
  for (const line of lines) {
    const { said, sentences } = readMarked(line);
    for (const { words: marked, kinds } of sentences) {
      const sentence = said.slice(marked[0]?.from, marked.at(-1)?.to);
      const words = wordsOf(sentence);
      const options = optionsIn(sentence, words, propose);
      if (options.length === 0) continue;
      const { heard } = await listener.run({ texts: [sentence, ...options.map(({ better }) => better)] });
      const [before, ...after] = heard as [Heard, ...Heard[]];
      for (const [place, option] of options.entries()) {
        const word = words[option.at]?.low ?? "";
        const wanted = kinds[option.at] ?? "keep";
        const isRight =
          option.kind === wanted || (wanted !== "keep" && editedWord(wanted, word) === editedWord(option.kind, word));
        cases.push({
          numbers: numbersOf({ ...option, before, after: after[place] as Heard, isRule: false }, word),
          isRight,
        });
      }
    }
  }
  clearInterval(awake);
  listener.rest();
  return cases;
}
