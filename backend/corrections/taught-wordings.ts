import type { FreeChatReviewPoint } from "../../src/learning/review/review-point";
import { words } from "../../src/learning/text-forms";
import { asks } from "../coach/asks";
import { withoutOwnQuestion } from "../coach/own-words/own-question";
import { sentences } from "../coach/split-sentences";
import type { BackendContext } from "../context";

/** What a learner asked how to say, the English that the coach's answer gave them for it, and when people say that. */
export type Wording = Pick<FreeChatReviewPoint, "original" | "improved" | "explanation">;

export function createWordingTable({ database }: BackendContext): void {
  database.exec(`
    create table if not exists taught_wordings (
      learner text not null references learners on delete cascade,
      said text not null,
      wordings text not null,
      primary key (learner, said)
    ) strict, without rowid;
  `);
}

/** Keeps what the answer to some words has taught, in place of an earlier report. */
export function keepWordings({ sql }: BackendContext, learner: string, said: string, taught: readonly Wording[]): void {
  if (taught.length === 0)
    sql.run`delete from taught_wordings where learner = ${learner} and said = ${said} and wordings = ${unanswered}`;
  else sql.run`insert or replace into taught_wordings values (${learner}, ${said}, ${JSON.stringify(taught)})`;
}

/** Some words were looked at before they had an answer. */
const unanswered = JSON.stringify([]);

/** Takes down that somebody has to look at the answer to these words once it is there. */
export function awaitAnswer({ sql }: BackendContext, learner: string, said: string): void {
  sql.run`insert or ignore into taught_wordings values (${learner}, ${said}, ${unanswered})`;
}

export function awaitsAnswer({ sql }: BackendContext, learner: string, said: string): boolean {
  const row = sql.get`
    select 1 from taught_wordings where learner = ${learner} and said = ${said} and wordings = ${unanswered}`;
  return row !== undefined;
}

/** All that a learner was taught in this way, by the words with which they asked. */
export function wordingsTaught({ sql }: BackendContext, learner: string): ReadonlyMap<string, readonly Wording[]> {
  const rows = sql.all`select said, wordings from taught_wordings where learner = ${learner}`;
  return new Map(rows.map(({ said, wordings }) => [String(said), JSON.parse(String(wordings))]));
}

/** Whether an answer to these words may teach a wording. Most don't ask for one, and nobody needs to look at their answers. */
export const mayAskForWording = (said: string): boolean =>
  asksAnything.test(said) || sentences(said).some(asks) || withoutOwnQuestion(said) !== undefined;

/** Many leave out the mark, and "How I call this" has no other sign of a question. */
const asksAnything =
  /[?？؟]|\b(?:say|word|english|called|translat(?:e|ion))\b|(?:^|[.!,;] *)(?:(?:and|but|so) )?(?:how|what|which)\b/i;

/** Each wording is learnt by itself. */
export const wordingTarget = (english: string) => ({
  key: `say.${words(english.toLowerCase())
    .join("_")
    .replace(/[^a-z0-9_]/g, "")}`.slice(0, 80),
  label: `“${english.slice(0, 100)}”`,
  types: ["expression_gap" as const],
});
