import { containsPhrase, plainForm } from "./text-forms";

const FILLERS = ["um", "uh", "erm", "hmm"];
const SHORTEST_EXPRESSION = 4;

/**
 * The form in which expressions are compared. Letter case, quotation marks, punctuation and fillers don't matter, while
 * signs that belong to a number stay: 3.5, 10:30, 1,000, -5, 20%, $9.
 */
export function normalizeExpression(text: string): string {
  const characters = Array.from(
    plainForm(text)
      .replace(/([-+−\p{Sc}])\s+(?=\p{N})/gu, "$1")
      .replace(/(\p{N})\s+(?=[%‰\p{Sc}])/gu, "$1"),
  );
  return characters
    .map((character, place) => (isMeaningful(characters, place) ? character : " "))
    .join("")
    .split(/\s+/)
    .filter((word) => word !== "" && !FILLERS.includes(word))
    .join(" ");
}

/** Neighbours are those of the text as it came: a mark that goes still stands between the others. */
function isMeaningful(characters: readonly string[], place: number): boolean {
  const mark = characters[place] ?? "";
  if (!/\p{P}/u.test(mark)) return true;
  const afterNumber = isNumber(neighbour(characters, place, -1));
  const beforeNumber = isNumber(neighbour(characters, place, 1));
  if (afterNumber && beforeNumber && ".,:/'-".includes(mark)) return true;
  return (beforeNumber && mark === "-") || (afterNumber && "%‰".includes(mark));
}

function neighbour(characters: readonly string[], place: number, step: 1 | -1): string {
  let next = place + step;
  while (/^\s$/.test(characters[next] ?? "")) next += step;
  return characters[next] ?? "";
}

function isNumber(character: string): boolean {
  return /\p{N}/u.test(character);
}

/** Whether two texts say the same; a very short text is never the same as anything. */
export function sameExpression(text: string, other: string): boolean {
  const form = normalizeExpression(text);
  return form.length >= SHORTEST_EXPRESSION && form === normalizeExpression(other);
}

/** Whether the text holds the expression as whole words. */
export function containsExpression(text: string, expression: string): boolean {
  const form = normalizeExpression(expression);
  return form.length >= SHORTEST_EXPRESSION && containsPhrase(normalizeExpression(text), form);
}
