/*
 * Turns a line with marked mistakes into the edit that each word needs. The line is read piece by
 * piece while `place` counts the words as they were said; `mark` and then `findMoves` write into
 * one shared list of kinds, which is cut into sentences last. That list is one longer than the
 * words, for what is missing at the end.
 */
import { type EditKind, kindOfChange } from "./edit-kinds";
import { isMark, sentencesOf, type Word, wordsOf } from "./words";

/** A sentence whose mistakes are marked: the right edit at each of its words, and behind them. */
export type Marked = { words: Word[]; kinds: EditKind[] };

const marks = /\[([^[\]]*)>([^[\]]*)\]/g;
/**
 * Taking a side of a mark can leave two spaces, or one before a full stop: “must [to>] go” would
 * become “must  go”.
 */
const plain = (text: string) =>
  text
    .replace(/ +/g, " ")
    .replace(/ (?=[.,!?;:])/g, "")
    .trim();

export const saidIn = (line: string): string => plain(line.replace(marks, "$1"));
export const rightIn = (line: string): string => plain(line.replace(marks, "$2"));

/** Reads "I am [>a] nurse." Gives the sentences of a line. */
export function readMarked(line: string): { said: string; sentences: Marked[] } {
  const said = saidIn(line);
  const words = wordsOf(said);
  const kinds: EditKind[] = [...words.map(() => "keep"), "keep"];
  let place = 0;
  for (const [number, part] of line.split(/(\[[^[\]]*>[^[\]]*\])/).entries()) {
    const [wrong = "", right = ""] = number % 2 ? part.slice(1, -1).split(">") : [part];
    const before = wordsOf(wrong).map(({ low }) => low);
    if (number % 2)
      mark(
        kinds,
        place,
        before,
        wordsOf(right).map(({ low }) => low),
      );
    place += before.length;
  }
  // A mark within a word, as in “[c>b]at”, makes two words of one. Then the places no longer fit,
  // and the line gives no sentences.
  if (place !== words.length) return { said, sentences: [] };
  findMoves(words, kinds);
  let from = 0;
  const sentences = sentencesOf(words).map((sentence) => {
    const end = from + sentence.length;
    const own = kinds.slice(from, end);
    // Only the last sentence can own the place behind all words; for the others it is the first
    // word of the next sentence.
    const isLast = end === words.length;
    from = end;
    return { words: sentence, kinds: [...own, isLast ? (kinds[end] as string) : "keep"] };
  });
  return { said, sentences };
}

function mark(kinds: EditKind[], at: number, wrong: readonly string[], right: readonly string[]): void {
  let from = 0;
  // What both sides share at the beginning and the end isn't wrong: of “[in the house>in a house]”
  // only “the” is marked, one place further on.
  while (from < wrong.length && wrong[from] === right[from]) from++;
  let end = 0;
  // Without taking off `from`, a word could count at both ends: “[the>the the]” would seem to need
  // nothing.
  while (end < Math.min(wrong.length, right.length) - from && wrong.at(-1 - end) === right.at(-1 - end)) end++;
  const [said, better] = [wrong, right].map((words) => words.slice(from, words.length - end)) as [string[], string[]];
  const place = at + from;
  // “An” is learnt as “a”, so that both are one kind. The order of these cases matters: turned
  // words have equal lengths too, and would otherwise be taken for replaced ones.
  if (said.length === 0 && better.length > 0 && better.length < 3 && !better.some(isMark))
    kinds[place] = `+${better.join(" ").replace(/^an\b/, "a")}`;
  else if (said.length === 1 && better.length === 0) kinds[place] = "-";
  else if (said.length === 1 && better.length === 1)
    kinds[place] = kindOfChange(said[0] as string, better[0] as string);
  else if (isTurned(said, better)) kinds[place] = `>${said.length - 1}`;
  else if (isTurned(better, said)) kinds[place + said.length - 1] = `<${said.length - 1}`;
  else if (said.length === better.length && said.length < 4)
    for (const [number, word] of said.entries()) {
      if (word !== better[number]) kinds[place + number] = kindOfChange(word, better[number] as string);
    }
  else if (said.length + better.length > 0) kinds.fill("?", place, place + Math.max(1, said.length));
}

/** Whether the first word has gone behind the others. */
const isTurned = (before: readonly string[], after: readonly string[]) =>
  before.length === after.length && before.length < 6 && [...before.slice(1), before[0]].join(" ") === after.join(" ");

/** A word that is left out in one place and said in another has moved. */
function findMoves(words: readonly Word[], kinds: EditKind[]): void {
  // In “I [always>] am [>always] late”, “always” is left out at 1 and put in before 3. It passes
  // one word, so it becomes `>1` at 1, and place 3 is kept.
  for (const [at, { low }] of words.entries()) {
    if (kinds[at] !== "-") continue;
    for (const by of [2, 3, 4, 5, -1, -2, -3, -4]) {
      if (kinds[at + by] !== `+${low}`) continue;
      kinds[at + by] = "keep";
      kinds[at] = by > 0 ? `>${by - 1}` : `<${-by}`;
      break;
    }
  }
}
