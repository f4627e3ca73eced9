import { chats, examples } from "../../backend/eyes/examples";
import type { Learnt } from "../../backend/eyes/likely-edits";
import { readMarked, rightIn } from "../../backend/eyes/marked";
import { learn } from "./learner";
import { madeWrong } from "./made-wrong";

export type Half = 0 | 1;

/** Lines of one talk stand together, so they are kept aside in blocks. */
const block = 40;
const isIn = (half: Half, place: number) => Math.floor(place / block) % 2 === half;

export const talksIn = (half: Half) => chats().flatMap((lines) => lines.filter((_, place) => isIn(half, place)));

/** Some of the other talks, from each a fair part: to try them all would take long. */
export const toTry = (half: Half) => talksIn(half).filter((_, place) => Math.floor(place / (block / 4)) % 2 === 0);

/** Learns from all examples and one half of the talks. */
export function learnFrom(half: Half): Learnt {
  const talks = talksIn(half);
  const once = examples();
  // Each mistake stands beside the same words where they are right, and right words beside typical mistakes in them.
  const right = [...new Set([...once, ...talks].map(rightIn))].flatMap(sentencesIn);
  const wrong = right.flatMap((sentence) => madeWrong(sentence) ?? []);
  // Talks count twice: they are what people really write.
  return learn([...[...once, ...talks, ...talks].flatMap(sentencesIn), ...right, ...wrong]);
}

const sentencesIn = (line: string) => readMarked(line).sentences;
