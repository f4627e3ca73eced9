import { wordForm } from "../../src/learning/text-forms";

/**
 * The words of two parts of a take. A recogniser ends a sentence with each part, and begins one with the next: what it has
 * heard across the cut tells whether one ends there. Sometimes it writes no marks at all, and that tells nothing.
 */
export function joinedWords(before: string, after: string, across: string): string {
  const [words, rest] = [before.split(" "), after.split(" ")];
  const heard = /[.,?!]/.test(across) ? across.split(" ") : [];
  const same = (one = "", other = "") => wordForm(one) === wordForm(other);
  const next = heard.findIndex((word, place) => same(word, rest[0]) && same(heard[place - 1], words.at(-1)));
  if (next > 0) [words[words.length - 1], rest[0]] = heard.slice(next - 1, next + 1) as [string, string];
  return [...words, ...rest].join(" ").trim();
}
