import { dayIn, lastDay } from "./days-of-plans";
import { type Fact, formOf, isPlan, shown } from "./fact";

// On the page “What AI knows about me”, each fact is a text of its own, or one part of a text: "looks for a flat (told
// 2026-12-26); interview at Tesco (2026-12-28)". What the learner writes stands there as they wrote it.

const longest = 300;
const usual = "; ";

/** Learners also write facts one below the other, and Chinese keyboards have a semicolon of their own. */
const between = /(?<=[^\s;；])(\s*[;；\n][\s;；]*)/;

export const partsIn = (text: string) => text.split(/\s*[;；\n]\s*/).filter(Boolean);

/** What was understood of the learner's words, short enough to stand beside other facts. The day is added when it is shown. */
export function asPart(heard: string, day?: string): string {
  const part = partsIn(heard).join(", ").replace(` (${day})`, "");
  return part.slice(0, longest / 2).trim();
}

export type Text = [Fact, ...Fact[]];

/** The facts, by the text in which they stand. */
export function textsOf(facts: readonly Fact[]): Text[] {
  const texts = new Set(facts.map((fact) => (formOf(fact) === "shared" ? fact.dimension : fact)));
  return [...texts].map((text) => facts.filter((fact) => fact === text || fact.dimension === text) as Text);
}

export function textOf(facts: readonly Fact[]): string {
  const last = facts.length - 1;
  return facts
    .map((fact, place) => shown(fact) + (fact.then ?? (place < last ? usual : "")))
    .join("")
    .trimEnd();
}

/** The facts once the learner has changed a text: parts that they left alone stay as they were, and the rest is theirs. */
export function rewritten(before: Text, text: string, now: { day: string; time: string }): Fact[] {
  const [{ dimension, source }] = before;
  const pieces = formOf(before[0]) === "shared" ? text.split(between) : [text];
  return pieces.flatMap((words, place): Fact[] => {
    if (place % 2 === 1 || !words) return [];
    const behind = pieces[place + 1];
    const then = behind === usual ? undefined : behind;
    const known = before.find((fact) => shown(fact) === words);
    if (known) return [{ ...known, then }];
    const scope = isPlan({ dimension }) ? "dated" : "durable";
    const written = { told: now.day, editedAt: now.time, source: { ...source, quote: words } };
    return [{ dimension, words, scope, day: dayIn(words), ...written, then }];
  });
}

/**
 * As many facts of one text as there is room for: what the learner wrote, and what was told just now. Then what comes next
 * takes turns with the newest two of today's events, so that neither a full week nor an eventful day drives out the other. All
 * other events have the room that is left: a wedding in four months is told only once.
 */
export function withRoom(facts: readonly Fact[], today: string): Fact[] {
  const heard = facts.filter(({ editedAt }) => !editedAt);
  const isAhead = ({ day }: Fact) => day !== undefined && lastDay(day) >= today;
  const ahead = heard.filter(isAhead).sort((one, other) => String(one.day).localeCompare(String(other.day)));
  const others = heard.filter((fact) => !isAhead(fact)).reverse();
  const events = others.filter(({ told }) => told === today).slice(0, 2);
  const inTurns = ahead.flatMap((plan, place) => [plan, ...events.slice(place, place + 1)]);
  return [...heard.slice(-1), ...inTurns, ...others].reduce(
    (chosen, fact) => {
      const more = facts.filter((other) => other === fact || chosen.includes(other));
      return textOf(more).length <= longest ? more : chosen;
    },
    facts.filter(({ editedAt }) => editedAt),
  );
}
