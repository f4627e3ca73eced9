import type { EditKind } from "./edit-kinds";
import { kindsOf } from "./word-forms";

const toPast = /^(?::past|=(?:was|were|had|did|didn't|wasn't|weren't|couldn't|could|would))$/;
const presents = /^(?:am|is|are|have|has|do|does|don't|doesn't|isn't|aren't|can|can't|will|i'm|it's)$/;

/** Begins another clause, or binds a time to something else: “the same as last year”, “leftovers from last night”. */
const border =
  /^(?:[,;:.!?]|and|but|because|so|that|who|which|when|while|if|as|than|from|since|of|after|before|about|like|until)$/;
const over =
  /\b(?:yesterday|last (?:night|week|weekend|month|year|time|spring|summer|autumn|winter|[a-z]+day)|ago|in (?:19\d\d|20[01]\d|202[0-4]))\b/;
const whenYoung = /\bwhen (?:i|we) (?:was|were)\b|\bas a (?:child|kid|boy|girl|student)\b/;

/** Whether an edit puts something into the past that is right as it is, and whose own clause tells no such time. */
export function guessesPast(kind: EditKind, words: readonly string[], at: number): boolean {
  if (!toPast.test(kind) || !isRightToday(words, at) || whenYoung.test(words.join(" "))) return false;
  let from = at;
  while (from > 0 && !border.test(words[from - 1] ?? "")) from--;
  let to = at;
  while (to < words.length && !border.test(words[to] ?? "")) to++;
  const clause = words.slice(from, to).join(" ");
  // "Last summer, we go": a time may stand before its clause.
  const first = words.slice(0, words.indexOf(",") + 1);
  return !over.test(clause) && !(first.length < 6 && over.test(first.join(" ")));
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
