import type { FoundMistake } from "../coach/corrections/mistake";
import type { BackendContext } from "../context";
import { isPractised } from "../free-chat/reviews/stored-reviews";
import { type Corrector, correctorBeside, practisable } from "./corrector";
import { inPlace, withMends } from "./in-place";
import { seenIn } from "./seen-words";
import { mayAskForWording } from "./taught-wordings";

/** Texts that were looked at, with their mistakes: a text counts once, wherever and however often it was said or saved. */
export function createMistakeTable({ database }: BackendContext): void {
  database.exec(`
    create table if not exists looked_at (
      learner text not null references learners on delete cascade,
      said text not null,
      mistakes text,
      primary key (learner, said)
    ) strict, without rowid;
  `);
}

/** Takes down that a text is looked at: what is found later has a place, unless the account is gone by then. */
export function beginLook({ sql }: BackendContext, learner: string, said: string): void {
  sql.run`insert or ignore into looked_at values (${learner}, ${said}, null)`;
}

/** A look that got no clear answer: the first may come from the server, the second tells that nobody can judge the words. */
const unclear = JSON.stringify("unclear");

/** Keeps what a look has found, or that it got no clear answer. */
export function keepMistakes(
  { sql }: BackendContext,
  learner: string,
  said: string,
  found: FoundMistake[] | undefined,
): void {
  const first = found ? JSON.stringify(found) : unclear;
  const second = JSON.stringify(found ?? null);
  sql.run`
    update looked_at set mistakes = case mistakes when ${unclear} then ${second} else ${first} end
    where learner = ${learner} and said = ${said}`;
}

/** The mistakes in something that the learner said; nothing while nobody has looked at it, and null where nobody can tell. */
export function judged(context: BackendContext, learner: string, said: string): FoundMistake[] | null | undefined {
  const { mind, sql } = context;
  if (!mind.findMistakes) return practisable(said, seenIn(context, learner, said)).map(({ at, ...mistake }) => mistake);
  const row = sql.get`select mistakes from looked_at where learner = ${learner} and said = ${said}`;
  if (row?.mistakes != null && row.mistakes !== unclear) return JSON.parse(String(row.mistakes));
  const nothingToFind = noLatin.test(said) ? !mayAskForWording(said) : singleWord.test(said);
  return nothingToFind || isPractised(context, learner, said) ? [] : undefined;
}

const noLatin = /^\P{Script=Latin}*$/u;
const singleWord = /^\P{L}*\p{L}+(?:[\p{M}'’-]+\p{L}+)*\P{L}*$/u;

/** Whether the model came to no end with some words, or its server refused them: they would spoil any other request, too. */
export function isRefused(context: BackendContext, learner: string, said: string): boolean {
  return judged(context, learner, said) === null;
}

/** Those that are known by now. */
export function mistakesOf(context: BackendContext, learner: string, said: string): FoundMistake[] {
  return judged(context, learner, said) ?? [];
}

/** All that is known of a learner's words, at once, for whoever looks back at them. */
export function correctorFor(context: BackendContext, learner: string): Corrector {
  if (!context.mind.findMistakes) return correctorBeside((text) => seenIn(context, learner, text));
  return {
    mistakesIn: (text) => inPlace(text, mistakesOf(context, learner, text)),
    isRight: (sentence, text) =>
      judged(context, learner, text)?.every(
        ({ original }) => !original.includes(sentence) && !sentence.includes(original),
      ) ?? false,
    mended: withMends,
  };
}
