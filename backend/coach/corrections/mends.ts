import { clausesIn } from "./clause-borders";
import { day, languages } from "./common-words";
import { type Edit, edited, meet } from "./edits";
import type { Mistake, Placed } from "./mistake";
import { seemsWrong } from "./still-wrong";
import { mayBeOver } from "./told-times";

/**
 * Where all edits of a text come together, whoever saw them. Of two that change the same words, the first one counts.
 * Each mistake is told once, with the whole clause in which it stands, and not at all where something else is still
 * wrong there.
 */
export function mendsIn(text: string, edits: readonly Edit[]): Placed<Mistake>[] {
  const apart = edits
    .filter((edit, place) => !edits.slice(0, place).some((other) => meet(edit, other)))
    .sort((one, other) => one.from - other.from);
  return clausesIn(text).flatMap(({ from, to }) => {
    const inside = apart.map((edit) => atEnd(text, edit, to)).filter((edit) => from <= edit.from && edit.to <= to);
    const [lesson, ...moreLessons] = new Set(inside.flatMap(({ lessons }) => lessons));
    if (!lesson || apart.some((edit) => edit.from < to && from < edit.to && !(from <= edit.from && edit.to <= to)))
      return [];
    const said = text.slice(from, to);
    const better = edited(text, inside, from, to);
    if (seemsWrong(better)) return [];
    const mend = {
      at: from,
      said,
      better: withCapitals(better, /^\p{Lu}/u.test(said) || begins.test(text.slice(0, from))),
      lesson,
      moreLessons,
    };
    return mayBeOver(mend, text) ? [] : mend;
  });
}

/** What comes before a sentence. */
const begins = /(?:^|[.!?\n]["')\]]*\s*)$/;
const capitals = new RegExp(`\\b(?:i(?!\\.)|${day}s?|${languages})\\b`, "g");

function withCapitals(clause: string, isFirst: boolean): string {
  const spelled = clause.replace(capitals, toCapital);
  return isFirst ? toCapital(spelled) : spelled;
}

const toCapital = (word: string) => word.charAt(0).toUpperCase() + word.slice(1);

/** A word that comes before the next clause may belong to the end of this one: "he is ten years [old] and she is nine". */
function atEnd(text: string, edit: Edit, end: number): Edit {
  const isThere = edit.from === edit.to && edit.from > end && !text.slice(end, edit.from).trim();
  return isThere ? { ...edit, from: end, to: end, better: ` ${edit.better.trim()}` } : edit;
}
