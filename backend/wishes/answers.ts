import { type AnswerSet, examples } from "./examples";
import { chances, type Learnt, readLearnt, weighed } from "./learnt";
import { signsOfAnswer, wordsOf } from "./signs";

/** How likely an answer is of each kind, from 0 to 1. */
export type Chances = Readonly<Record<string, number>>;

/** So likely a yes has to be, since something else then takes the place of the talk, and a no, since two may end such offers. */
export const sureYes = 0.75;
export const sureNo = 0.6;

type Ear = (text: string) => Chances;

const ears: { [Set in AnswerSet]?: Ear } = {};

/** How likely what is said to something that the coach has asked is of each kind of a set. */
export function howLikely(set: AnswerSet, text: string): Chances {
  ears[set] ??= earForAnswers(readLearnt(set), examples(set));
  return ears[set](text);
}

/** Hears what was learnt from examples. Whoever says just what one of them says means the same. */
function earForAnswers(
  { kinds, rareness, weights, step }: Omit<Learnt, "digest">,
  examples: readonly { kind: string; text: string }[],
): Ear {
  const known = new Map(examples.map(({ kind, text }) => [plain(text), kind]));
  return (text) => {
    const example = known.get(plain(text));
    const found = example ? [] : chances(weighed(signsOfAnswer(text), rareness), weights, kinds.length, step);
    return Object.fromEntries(kinds.map((kind, at) => [kind, example ? Number(kind === example) : Number(found[at])]));
  };
}

const plain = (text: string) => wordsOf(text).join(" ");
