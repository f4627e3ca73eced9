import { createHash } from "node:crypto";
import { readdirSync, readFileSync } from "node:fs";

export type Example = { kind: string; text: string };

const read = (file: string) =>
  readFileSync(new URL(file, import.meta.url), "utf8")
    .split(/\r?\n/)
    .filter(Boolean);

/** How a set is learnt and heard. */
export type SetForm = {
  /** A text may hold several sentences of which one tells: each is looked at by itself, too. */
  bySentence: boolean;
  /** These are answers to something that the coach has just asked: how they begin and end tells much, in any language. */
  answers: boolean;
  /** The examples of this set count, too, as far as they say nothing of its own signs. */
  beside?: string;
};

const answers = { bySentence: false, answers: true } as const;

/**
 * What is told by examples, each in a folder of its name: a file for each kind, and a line for each example. `talk.txt` holds
 * what is of no kind.
 */
export const exampleSets = {
  /** What learners want. */
  examples: { bySentence: true, answers: false },
  /**
   * Answers to an offer of something to do: a yes, a no, or the wish for something else instead. "offeredkind" stands for the
   * kind that was offered, and "otherkind" for any other.
   */
  offers: answers,
  /**
   * What is said to cards on the screen: a choice, a look for cards that have gone, or anything else. "offeredcard" and
   * "offeredplace" stand for what names the card in question, and "othercard" and "otherplace" for what names another one.
   */
  choices: answers,
  /** News of the learner's own life: what weighs on them, and what they are glad about. */
  news: { bySentence: true, answers: false },
  /** Answers to an invitation to practise one's own sentences. What is said to other offers is an example, too. */
  invitations: { ...answers, beside: "offers" },
} satisfies Record<string, SetForm>;

export type ExampleSet = keyof typeof exampleSets;

/** The sets of answers. */
export type AnswerSet = {
  [Set in ExampleSet]: (typeof exampleSets)[Set] extends typeof answers ? Set : never;
}[ExampleSet];

/** The set's own ones come last. */
export function examples(set: ExampleSet = "examples"): Example[] {
  const { beside }: SetForm = exampleSets[set];
  const own = examplesIn(set);
  const kinds = new Set(own.map(({ kind }) => kind));
  const others = beside
    ? examplesIn(beside).filter(({ kind, text }) => kinds.has(kind) && !/(?:offered|other)kind/.test(text))
    : [];
  return [...others, ...own];
}

/** Those that stand in a folder itself. A text has one kind: of two files that hold it, only the last would count. */
export function examplesIn(folder: string): Example[] {
  const files = readdirSync(new URL(`${folder}/`, import.meta.url)).sort();
  return files.flatMap((file) => read(`${folder}/${file}`).map((text) => ({ kind: file.replace(".txt", ""), text })));
}

/** Changes with the examples, and with what counts as a sign in them. */
export function digestOfExamples(set: ExampleSet): string {
  const said = examples(set).map(({ kind, text }) => `${kind}\t${text}`);
  const all = [...said, ...["alike-words.ts", "answer-words.ts", "signs.ts"].flatMap(read)].join("\n");
  return createHash("sha256").update(all).digest("hex").slice(0, 16);
}
