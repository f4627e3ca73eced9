import type { EditKind } from "./edit-kinds";
import { lessonOf } from "./lesson-of";
import { formsOf, kindsOf } from "./word-forms";

const toPast = /^(?::past|=(?:was|were|had|did|didn't|wasn't|weren't|couldn't|could|would))$/;
const presents = /^(?:am|is|are|have|has|do|does|don't|doesn't|isn't|aren't|can|can't|will|i'm|it's)$/;

/** Begins another clause, or binds a time to something else: “the same as last year”, “leftovers from last night”. */
const border =
  /^(?:[,;:.!?]|and|but|because|so|that|who|which|when|while|if|as|than|from|since|of|after|before|about|like|until)$/;
const over =
  /\b(?:yesterday|last (?:night|week|weekend|month|year|time|spring|summer|autumn|winter|[a-z]+day)|ago|in (?:19\d\d|20[01]\d|202[0-4]))\b/;
const whenYoung = /\bwhen (?:i|we) (?:was|were)\b|\bas a (?:child|kid|boy|girl|student)\b/;

/** What may have happened already, or not yet. */
const once =
  /\b(?:today|tonight|this (?:morning|afternoon|evening|week|weekend|month|year)|once|twice|\w+ times(?! an?\b)|suddenly|then|again)\b/;
/** What lasts: “Yesterday I met her, she live near the sea” may be “lives”. */
const lasts =
  /^(?:believe|belong|cost|feel|hate|hope|know|like|live|look|love|mean|need|prefer|remember|smell|speak|study|taste|think|understand|want|wear|work)s?$/;
/** What mostly happened once, unless its sentence tells of a habit: “I think it shrink”. */
const happens = /^(?:break|crash|die|disappear|drop|explode|fall|forget|lose|shrink|steal|win)$/;
const habit = /\b(?:always|each|every|everybody|if|never|often|sometimes|usually|when|whenever)\b/;

/** Whether an edit puts something into the past that is right as it is, and whose own clause tells no such time. */
export const guessesPast = (kind: EditKind, words: readonly string[], at: number): boolean =>
  toPast.test(kind) && isRightToday(words, at) && !tellsOver(words, at);

/** Whether a verb is wrong, but nobody can tell in which time it would be right: “Today the bus come late”. */
export function guessesTime(kind: EditKind, words: readonly string[], at: number): boolean {
  const verb = words[at] ?? "";
  if (toPast.test(kind))
    return (
      (lasts.test(verb) || /\b(?:every|always|usually|times an?)\b/.test(clauseAt(words, at))) && !tellsOver(words, at)
    );
  // "I don't went" is more likely "I didn't go".
  if (/^(?::plain|=have|=do|=be)$/.test(kind) && /^(?:don't|doesn't|do|does)$/.test(words[at - 1] ?? ""))
    return /^(?:had|did|was|were)$/.test(verb) || formsOf(formsOf(verb).plain ?? "").past === verb;
  if (!/^(?::s|=has|=does|=doesn't)$/.test(kind) || !/^(?:third_person|do_does)$/.test(lessonOf(kind, words, at)))
    return false;
  // "Nobody know that it could swim."
  if (/^that .*\b(?:could|would|was|were|had)\b/.test(words.slice(at + 1).join(" "))) return true;
  const happened = happens.test(verb) && !habit.test(words.join(" "));
  return happened || once.test(clauseAt(words, at)) || tellsOver(words, at);
}

function tellsOver(words: readonly string[], at: number): boolean {
  if (whenYoung.test(words.join(" "))) return true;
  // "Last summer, we go": a time may stand before its clause.
  const first = words.slice(0, words.indexOf(",") + 1);
  return over.test(clauseAt(words, at)) || (first.length < 6 && over.test(first.join(" ")));
}

function clauseAt(words: readonly string[], at: number): string {
  let from = at;
  while (from > 0 && !border.test(words[from - 1] ?? "")) from--;
  let to = at;
  while (to < words.length && !border.test(words[to] ?? "")) to++;
  return words.slice(from, to).join(" ");
}

/** “I ask” and “he asks” may be about today; “he ask” is wrong anyway. */
function isRightToday(words: readonly string[], at: number): boolean {
  const verb = words[at] ?? "";
  if (presents.test(verb)) return true;
  const kinds = kindsOf(words);
  for (let place = at - 1; place >= Math.max(0, at - 4); place--) {
    const word = words[place] ?? "";
    const isOne =
      /^(?:he|she|it|nobody|everybody|everyone|somebody)$/.test(word) ||
      /^(?:Singular|ProperNoun)$/.test(kinds[place] ?? "");
    if (isOne) return /[^s]s$/.test(verb);
    if (/^(?:i|you|we|they|people)$/.test(word) || kinds[place] === "Plural")
      return !/[^s]s$/.test(verb) || verb.endsWith("ed");
  }
  return true;
}
