import { BackgroundWorker, inProcess } from "../background-worker";
import { type Edit, editsInSteps, type Step } from "../coach/corrections/edits";
import { mendsIn } from "../coach/corrections/mends";
import { slipEdits } from "../coach/corrections/slip-edits";
import { changeAt, changed } from "./edit-at";
import type { EditKind } from "./edit-kinds";
import type { Heard, SoundAnswer, SoundOrder } from "./english-sound";
import type { Eyes, Part, Seen } from "./eyes";
import { readLearnt } from "./learnt";
import { lessonOf } from "./lesson-of";
import { proposerFor } from "./likely-edits";
import { judged, numbersOf } from "./second-look";
import { sentencesOf, type Word, wordsOf } from "./words";

/** So sure an edit must be before somebody is corrected, and so unlikely any other one before a sentence is called right. */
const sureEnough = 0.9;
const doubtful = 0.12;
/** If so surely something would still be wrong beside a mend, nothing is corrected there. */
const stillWrong = 0.35;

/** So likely an edit must be at first to be looked at twice, and so many of a sentence are. */
const leastLikely = 0.006;
const mostLooks = 7;

/** One mend can bring out the next. */
const mostRounds = 3;
const longest = 600;
const longestSentence = 220;

/** So long the listener stays ready after the last look: it takes 0.4 GB of memory. */
const rest = 300_000;

type Option = { at: number; kind: EditKind; sure: number; keep: number; better: string };
type Judged = Option & { right: number };

/** Eyes of the app's own: they know from examples which edits are likely, and hear whether a sentence sounds English. */
export class OwnEyes implements Eyes {
  readonly #listener = new BackgroundWorker<SoundOrder, SoundAnswer>(
    new URL("./english-sound.ts", import.meta.url),
    inProcess,
  );
  #known: ReturnType<typeof load> | undefined;
  #resting: NodeJS.Timeout | undefined;

  async see(text: string): Promise<Seen> {
    if (text.length > longest) return { edits: slipEdits(text), right: [] };
    const edits: Edit[] = [];
    for (const words of sentencesOf(wordsOf(text))) {
      const from = words[0]?.from ?? 0;
      const sentence = text.slice(from, words.at(-1)?.to);
      const found = await this.#editsIn(sentence);
      edits.push(...found.map((edit) => ({ ...edit, from: from + edit.from, to: from + edit.to })));
    }
    const all = [...edits, ...slipEdits(text)];
    const right: Part[] = [];
    const wrong: Part[] = [];
    for (const { at, said, better } of mendsIn(text, all)) {
      const doubt = await this.#doubtOf(better);
      if (doubt < doubtful) right.push({ from: at, to: at + said.length });
      if (doubt >= stillWrong) wrong.push({ from: at, to: at + said.length });
    }
    const stays = (edit: Edit) => !wrong.some(({ from, to }) => from <= edit.from && edit.to <= to);
    return { edits: all.filter(stays), right };
  }

  async #editsIn(said: string): Promise<Edit[]> {
    const steps: Step[] = [];
    let sentence = said;
    for (let round = 0; round < mostRounds; round++) {
      const [best] = (await this.#options(sentence)).filter(({ right }) => right >= sureEnough);
      if (!best) break;
      const words = wordsOf(sentence).map(({ low }) => low);
      sentence = best.better;
      steps.push({ better: sentence, lesson: lessonOf(best.kind, words, best.at) });
    }
    return editsInSteps(said, steps);
  }

  /** How surely a clause still needs an edit. */
  async #doubtOf(clause: string): Promise<number> {
    const options = await this.#options(clause);
    return Math.max(0, ...options.map(({ right }) => right));
  }

  /** The edits that a sentence may need, the surest first. */
  async #options(sentence: string): Promise<Judged[]> {
    if (sentence.length > longestSentence || !/\p{Script=Latin}{2}/u.test(sentence)) return [];
    this.#known ??= load();
    const { propose, judge } = this.#known;
    const words = wordsOf(sentence);
    const options = optionsIn(sentence, words, propose);
    if (options.length === 0) return [];
    const [before, ...after] = await this.#listen([sentence, ...options.map(({ better }) => better)]);
    return options
      .map((option, place) => {
        const evidence = { ...option, before: before as Heard, after: after[place] as Heard, isRule: false };
        return { ...option, right: judged(judge, numbersOf(evidence, words[option.at]?.low ?? "")) };
      })
      .sort((one, other) => other.right - one.right);
  }

  async #listen(texts: readonly string[]): Promise<Heard[]> {
    clearTimeout(this.#resting);
    const { heard } = await this.#listener.run({ texts });
    this.#resting = setTimeout(() => this.#listener.rest(), rest).unref();
    return heard;
  }
}

function load() {
  const { proposer, judge } = readLearnt();
  return { propose: proposerFor(proposer), judge };
}

/** The likeliest edits of a sentence, with what becomes of it. */
export function optionsIn(sentence: string, words: readonly Word[], propose: ReturnType<typeof proposerFor>): Option[] {
  const quoted = quotedIn(sentence);
  return propose(words.map(({ low }) => low))
    .flatMap((likely, at) => {
      const keep = likely.find(({ kind }) => kind === "keep")?.sure ?? 0;
      const may = likely.filter(({ kind, sure }) => sure >= leastLikely && kind !== "keep" && kind !== "?");
      return may.map(({ kind, sure }) => ({ at, kind, sure, keep }));
    })
    .sort((one, other) => other.sure - one.sure)
    .slice(0, mostLooks)
    .flatMap((option) => {
      const change = changeAt(sentence, words, option.at, option.kind);
      if (!change || quoted.some(({ from, to }) => change.from < to && from < change.to)) return [];
      return { ...option, better: changed(sentence, change) };
    });
}

/** What is quoted was said by somebody else, or is talked about. */
const quotedIn = (sentence: string): Part[] =>
  [...sentence.matchAll(/["“„«][^"“”»]*["”“»]|(?<!\w)['‘][^'’]+['’](?!\w)/g)].map(({ 0: said, index }) => ({
    from: index,
    to: index + said.length,
  }));
