import { BackgroundWorker, inProcess } from "../background-worker";
import { type Edit, editsInSteps, type Step } from "../coach/corrections/edits";
import { mendsIn } from "../coach/corrections/mends";
import { slipEdits } from "../coach/corrections/slip-edits";
import { answerToDespair } from "../coach/small-talk";
import { sentences } from "../coach/split-sentences";
import type { Heard, SoundAnswer, SoundOrder } from "./english-sound";
import type { Eyes, Seen } from "./eyes";
import { readLearnt } from "./learnt";
import { lessonOf } from "./lesson-of";
import { type Option, optionsIn, proposersFor } from "./options";
import { evidenceIn, familyOf, judged } from "./second-look";
import { guessesPast, guessesTime } from "./told-time";
import { isMark, sentencesOf, wordsOf } from "./words";

/** Where another edit is so likely beside it, nothing is shown; where it is no likelier than this, the clause is right. */
const doubtful = 0.2;
const certain = 0.12;

/** So sure is enough for each kind of edit, also where too few were seen to find out how sure it must be. */
const enough = 0.9;

/** One mend can bring out the next. */
const mostRounds = 3;
const longest = 600;
const longestSentence = 220;

/** So long the listener stays ready after the last look: it takes 0.5 GB of memory. */
const rest = 300_000;

type Judged = Option & { right: number; isSure: boolean };

/** Eyes of the app's own: they know from examples which edits are likely, and hear whether a sentence sounds English. */
export class OwnEyes implements Eyes {
  readonly #listener = new BackgroundWorker<SoundOrder, SoundAnswer>(
    new URL("./english-sound.ts", import.meta.url),
    inProcess,
    rest,
  );
  #known: ReturnType<typeof load> | undefined;

  get areAwake(): boolean {
    return this.#listener.isReady;
  }

  async see(text: string): Promise<Seen> {
    // Who tells of despair isn't corrected, whatever else they write.
    if (sentences(text).some((sentence) => answerToDespair(sentence.trim()))) return { edits: [], right: [] };
    if (text.length > longest) return { edits: slipEdits(text), right: [] };
    const edits: Edit[] = [];
    for (const words of sentencesOf(wordsOf(text))) {
      const from = words[0]?.from ?? 0;
      const sentence = text.slice(from, words.at(-1)?.to);
      const found = await this.#editsIn(sentence);
      edits.push(...found.map((edit) => ({ ...edit, from: from + edit.from, to: from + edit.to })));
    }
    const all = [...edits, ...slipEdits(text)];
    const seen: Seen = { edits: [], right: [] };
    for (const { at, said, better } of mendsIn(text, all)) {
      const part = { from: at, to: at + said.length };
      const doubt = await this.#doubtAbout(better);
      if (doubt < doubtful) seen.edits.push(...all.filter(({ from, to }) => part.from <= from && to <= part.to));
      if (doubt < certain) seen.right.push(part);
    }
    return seen;
  }

  async #editsIn(said: string): Promise<Edit[]> {
    const steps: Step[] = [];
    let sentence = said;
    for (let round = 0; round < mostRounds; round++) {
      const best = (await this.#options(sentence)).find(({ isSure }) => isSure);
      if (!best) break;
      const words = wordsOf(sentence).map(({ low }) => low);
      sentence = best.better;
      steps.push({ better: sentence, lesson: lessonOf(best.kind, words, best.at) });
    }
    return editsInSteps(said, steps);
  }

  /** How likely a clause needs another edit, be it one that nobody here could tell. */
  async #doubtAbout(clause: string): Promise<number> {
    const options = await this.#options(clause);
    this.#known ??= load();
    const unclear = this.#known.propose(wordsOf(clause).map(({ low }) => low)).flat();
    return Math.max(
      0,
      ...options.map(({ right }) => right),
      ...unclear.map(({ kind, sure }) => (kind === "?" ? sure : 0)),
    );
  }

  /** The edits that a sentence may need, the surest first. */
  async #options(sentence: string): Promise<Judged[]> {
    if (sentence.length > longestSentence || !/\p{Script=Latin}{2}/u.test(sentence)) return [];
    this.#known ??= load();
    const { propose, judge } = this.#known;
    const words = wordsOf(sentence);
    const options = optionsIn(sentence, words, propose);
    if (options.length === 0) return [];
    const said = words.map(({ low }) => low);
    const heard = await this.#listen([sentence, ...options.map(({ better }) => better)]);
    return evidenceIn(said, options, heard)
      .map((numbers, place) => {
        const option = options[place] as Option;
        const isRight = guessesPast(option.kind, said, option.at) || standsAlone(said, option.at);
        const right = isRight ? 0 : judged(judge, numbers);
        const least = Math.min(enough, judge.least[familyOf(option.kind, said[option.at] ?? "")] ?? 1);
        return { ...option, right, isSure: right >= least && !guessesTime(option.kind, said, option.at) };
      })
      .map((option, _, all) => ({ ...option, isSure: option.isSure && !mayBeSeveral(option, all) }))
      .sort((one, other) => other.right - one.right);
  }

  /** The listener may die, as where memory is short: a new one then gets the same once more. */
  async #listen(texts: readonly string[]): Promise<Heard[]> {
    const run = () => this.#listener.run({ texts });
    const { heard } = await run().catch(run);
    return heard;
  }
}

/** “Almost never, good, I can forget it”: a word between two marks belongs to nothing that it could be wrong in. */
const standsAlone = (words: readonly string[], at: number) =>
  isMark(words[at - 1] ?? ".") && isMark(words[at + 1] ?? "");

/** “I teach pregnant woman”: nobody knows whether she teaches one or several. */
const mayBeSeveral = ({ at, kind }: Judged, all: readonly Judged[]) =>
  kind === "+a" && all.some((other) => other.kind === ":s" && at <= other.at && other.at <= at + 2);

function load() {
  const { proposers, judge } = readLearnt();
  return { propose: proposersFor(proposers), judge };
}
