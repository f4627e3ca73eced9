import { expect, test } from "vitest";
import { chinesePhrases, phrases } from "../../free-chat/chinese-phrases";
import { articles } from "../../library/library";
import { languagePoints } from "../../shell/lesson-content";
import { allTopics } from "../../topics/all-topics";
import { meaningInEnglish } from "../about-english/english-help";
import { correctionLessons } from "../correction-lessons";
import { explainedWords, isEasiest, meaningOf } from "./meaning-of";

/** All texts in a record, without ids and patterns. */
function textsIn(value: unknown): string[] {
  if (typeof value === "string") return /^[A-Z][a-z]+$|[ .?!]/.test(value) ? [value] : [];
  return value instanceof Object && !(value instanceof RegExp) ? Object.values(value).flatMap(textsIn) : [];
}

test("whatever the app says can be explained, but for names and what everybody knows", () => {
  const lessons = languagePoints.map(({ exercises, ...point }) => [
    point,
    exercises.map(({ shows: _, ...task }) => task),
  ]);
  const topics = allTopics.map(({ subjects: _, ...topic }) => topic);
  const texts = [phrases, articles.map(({ piece: _, ...article }) => article), topics, correctionLessons, lessons]
    .flatMap(textsIn)
    .join("\n")
    .replace(/\{\w+\}/g, "");
  const used = new Set(texts.match(/\p{Script=Latin}+(?:['’-]\p{Script=Latin}+)*/gu));
  const isKnown = (word: string) => word.length < 2 || isEasiest(word) || meaningOf(word) !== undefined;
  const unknown = [...used]
    .filter((word) => word === word.toLowerCase())
    .map((word) => word.replace(/^o['’]|['’](?:s|m|d|re|ve|ll)$|n['’]t$/, "").replace(/^(?:ai|ca|wo)$/, "will"))
    .filter((word) => !isKnown(word) && !word.split("-").every(isKnown));
  // Each needs a line in `meanings.ts`, or a place in `easiest-words.ts`.
  expect([...new Set(unknown)]).toEqual([]);
});

test("each explanation is one sentence with its Chinese, and no word has two", () => {
  const words = explainedWords.map(({ word }) => word.toLowerCase());
  expect(words.filter((word, place) => words.indexOf(word) !== place)).toEqual([]);
  const uncaptioned = explainedWords.filter(
    ({ word, english }) => !/的意思是：.*\p{Script=Han}/u.test(chinesePhrases(`"${word}" means: ${english}.`) ?? ""),
  );
  expect(uncaptioned).toEqual([]);
});

test.each([
  ["argued", /^"argued" comes from "argue"\. "argue" means: /],
  ["cheaper", /"cheap" means: /],
  ["staring", /"stare" means: /],
  ["chillies", /"chilli" means: /],
  ["went", '"went" comes from "go".'],
  ["gives up", /"give up" means: /],
  ["to give up", /^"give up" means: /],
  ["traffic jams", /"traffic jam" means: /],
  ["pulling my leg", /"pull (?:my|somebody's) leg" means: /],
  ["I'm broke", /^"broke" means: /],
  ["organisation", undefined],
  ["recognized", /"recognise" means: |"recognize" means: /],
  // They only look like forms of "bake", "even" and "star".
  ["baker", /^"baker" means: a person/],
  ["evening", /^"evening" means: the time/],
  ["started", '"started" comes from "start".'],
  ["herring", undefined],
  ["paprika", undefined],
])("%s is explained: %s", (word, expected) => {
  if (expected) expect(meaningInEnglish(word)).toMatch(expected);
  else expect(meaningInEnglish(word)).toBe(undefined);
});
