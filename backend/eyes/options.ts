import { changeAt, changed } from "./edit-at";
import type { EditKind } from "./edit-kinds";
import type { Part } from "./eyes";
import { type Learnt, type Likely, proposerFor } from "./likely-edits";
import type { Word } from "./words";

/** So likely an edit must be at first to be looked at twice, and so many of a sentence are. */
const leastLikely = 0.02;
const mostLooks = 6;

/** An edit at a word that may be needed, how likely that is, and what becomes of the sentence. */
export type Option = { at: number; kind: EditKind; sure: number; keep: number; better: string };

type Propose = (words: readonly string[]) => readonly Likely[][];

/** Several who have learnt from different talks know more than one. */
export function proposersFor(learnt: readonly Learnt[]): Propose {
  const proposers = learnt.map(proposerFor);
  return (words) => {
    const all = proposers.map((propose) => propose(words));
    return [...words, ""].map((_, at) => {
      const sure = new Map<EditKind, number>();
      for (const { kind, sure: share } of all.flatMap((each) => each[at] ?? []))
        sure.set(kind, (sure.get(kind) ?? 0) + share / all.length);
      return [...sure].map(([kind, sure]) => ({ kind, sure }));
    });
  };
}

/** The likeliest edits of a sentence, with what becomes of it. */
export function optionsIn(sentence: string, words: readonly Word[], propose: Propose): Option[] {
  const quoted = quotedIn(sentence);
  const options = propose(words.map(({ low }) => low))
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
  // "Say" becomes "says" as another form, and as another word.
  return options.filter(({ better }, place) => options.findIndex((other) => other.better === better) === place);
}

/** What is quoted was said by somebody else, or is talked about. */
const quotedIn = (sentence: string): Part[] =>
  [...sentence.matchAll(/["“„«][^"“”»]*["”“»]|(?<!\w)['‘][^'’]+['’](?!\w)/g)].map(({ 0: said, index }) => ({
    from: index,
    to: index + said.length,
  }));
