import { type Example, type ExampleSet, exampleSets, examples, type SetForm } from "./examples";
import { chances, type Learnt, readLearnt, weighed } from "./learnt";
import { signsOf, wordsOf } from "./signs";

/** What somebody most likely wants, how sure it is that they want anything, and how likely each kind is, from 0 to 1. */
export type Likely = { kind: string; sure: number; each?: Readonly<Record<string, number>> };

type Ear = (text: string) => readonly Likely[];

const ears: { [Set in ExampleSet]?: Ear } = {};

/** What a text wants as a whole, and what each of its sentences does, the surest first: many tell something before they ask. */
export const likelyWishes = (text: string) => likelyKinds("examples", text);

/** What a text most likely is, of the kinds of a set, the surest first; nothing for what is likely of no kind. */
export function likelyKinds(set: ExampleSet, text: string): readonly Likely[] {
  ears[set] ??= earFor(readLearnt(set), examples(set), exampleSets[set]);
  return ears[set](text);
}

const longestWish = 300;
const kept = 50;

/** Hears what was learnt from examples. Whoever says just what one of them says wants the same. */
export function earFor(
  { kinds, rareness, weights, step }: Omit<Learnt, "digest">,
  examples: readonly Example[],
  { bySentence }: SetForm = exampleSets.examples,
): Ear {
  const known = new Map(examples.map(({ kind, text }) => [plain(text), kind]));

  function likelyWish(text: string): Likely | undefined {
    // The examples are English ones.
    if (!/[a-z]/i.test(text) || text.length > longestWish) return undefined;
    const example = known.get(plain(text));
    if (example) return example === "talk" ? undefined : { kind: example, sure: 1 };
    const found = chances(weighed(signsOf(text), rareness), weights, kinds.length, step);
    const kind = kinds[found.indexOf(Math.max(...found))] as string;
    const each = Object.fromEntries(kinds.map((kind, at) => [kind, found[at] as number]));
    return kind === "talk" ? undefined : { kind, sure: 1 - (each.talk as number), each };
  }

  /** The same words are looked at for one wish after another. */
  const latest = new Map<string, readonly Likely[]>();
  return (text) => {
    const heard = latest.get(text);
    if (heard) return heard;
    const sentences = text.split(/(?<=[.!?;])\s+/).filter((sentence) => sentence.split(/\s+/).length > 2);
    const parts = known.has(plain(text)) || !bySentence ? [text] : [...new Set([text, ...sentences])];
    const found = parts.flatMap((part) => likelyWish(part) ?? []).sort((one, other) => other.sure - one.sure);
    if (latest.size >= kept) latest.clear();
    latest.set(text, found);
    return found;
  };
}

/** Texts with the same one are one example. */
export const plain = (text: string) =>
  wordsOf(text)
    .filter((word) => word !== "?")
    .join(" ");
