import { parseJson, record } from "../../src/common/read-json";
import { endless } from "./model-failure";

/** A piece of an answer. Some models show their thoughts, too. */
export type Part = { words?: string; thoughts?: string };

/** Nothing more comes: some servers write blanks without an end before, within or after a form. */
export const neverEnds = (written: string) => /\s{100}$/.test(written);

/** Learners say the same sentence several times, or ask for that, and an answer may hold each of them. */
const mostAlike = 20;

/** Whether so many letters at the end are the same few words, or the same entry of a list, again and again. */
export function repeatsItself(written: string, letters: number): boolean {
  for (let length = 1; length <= 300; length++) {
    const enough = Math.max(letters, mostAlike * length);
    const newest = written.slice(-enough);
    if (newest.length === enough && newest.startsWith(newest.slice(length))) return true;
  }
  return false;
}

/** Thoughts may go round in circles for a while, and come to an end all the same. */
const longestCircle = 3000;

type Options = {
  /** The answer is to have a form. */
  hasForm: boolean;
  /** So many letters of thoughts have come beside the answer. */
  shown(letters: number): void;
};

/** What a model writes, part by part. Some servers take a form for its thoughts: then those are the answer. */
export async function* writtenParts(answer: AsyncIterable<Part>, { hasForm, shown }: Options): AsyncGenerator<string> {
  let [written, thought] = ["", ""];
  for await (const { words = "", thoughts = "" } of answer) {
    if (words) yield words;
    written += words;
    thought += thoughts;
    if (!/^\s*\{/.test(thought)) shown(thought.length);
    if (!hasForm) continue;
    const newest = written.trim() ? written : thought + written;
    if (neverEnds(newest)) break;
    if (repeatsItself(newest, longestCircle)) throw endless();
  }
  if (hasForm && !written.trim() && record(parseJson(thought))) yield thought;
}
