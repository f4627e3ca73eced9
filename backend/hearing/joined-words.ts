import { wordForm } from "../../src/learning/text-forms";

/**
 * The words of two parts of a take. A recogniser ends a sentence with each part, and begins one with the next: what it has
 * heard across the cut tells whether one ends there.
 */
export function joinedWords(before: string, after: string, across: string): string {
  const [words, rest, heard] = [before, after, across].map((text) => text.split(" ")) as [string[], string[], string[]];
  const isAt = (place: number) =>
    wordForm(heard[place - 1] ?? "") === wordForm(words.at(-1) ?? "") &&
    wordForm(heard[place] ?? "") === wordForm(rest[0] ?? "");
  const place = heard.findIndex((_, place) => isAt(place));
  if (place > 0) [words[words.length - 1], rest[0]] = heard.slice(place - 1, place + 1) as [string, string];
  return [...words, ...rest].join(" ").trim();
}
