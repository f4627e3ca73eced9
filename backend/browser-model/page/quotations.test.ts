import { expect, test } from "vitest";
import { articleSentences } from "../../library/article-talk";
import { aroundQuotations } from "./quotations";

/** Knows a few words, and leaves the rest and all numbers as they are. */
const german: Record<string, string> = { say: "sag", not: "nicht", means: "heißt", you: "du", said: "sagtest" };
const inGerman = async (text: string) => text.replace(/\p{L}+/gu, (word) => german[word.toLowerCase()] ?? word);
/** Loses a number that stands in quotation marks. */
const losingNumbers = async (text: string) => (await inGerman(text)).replace(/(?<=["“])\d+/g, "?");

test.each([
  ["Say “went”, not “go”.", "sag “went”, nicht “go”."],
  ['You said: "Say it 3 times." Not "say"!', 'du sagtest: "Say it 3 times." nicht "say"!'],
  ['"Not" means 12.', '"Not" heißt 12.'],
  ["“You said.”", "“You said.”"],
  ["You say it.", "du sag it."],
])("%s keeps the English that it quotes", async (text, translation) => {
  expect(await aroundQuotations(text, inGerman)).toBe(translation);
  expect(await aroundQuotations(text, losingNumbers)).toBe(translation);
});

test("what people in a story say is translated, and a word that an article explains isn't", async () => {
  const quoting = articleSentences.map(([english]) => english).filter((text) => /[“"]/.test(text));
  const asked: string[] = [];
  const asks = async (text: string) => {
    asked.push(text);
    return text;
  };
  for (const text of quoting) await aroundQuotations(text, asks);
  const speaks = (text: string) => /^“.*[,?]”/.test(text);
  expect(quoting.filter(speaks).length).toBeGreaterThan(50);
  expect(asked.filter((text) => /“\D/.test(text))).toEqual(quoting.filter(speaks));
});
