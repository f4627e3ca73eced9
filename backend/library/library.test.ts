/*
 * Checks what is written in the library more than the code around it. For each article, faults
 * gathers all that it finds wrong as readable lines, and the test expects none, so one run names
 * everything there is to mend. The other tests walk through the questions offered to readers,
 * compare the list of pieces with the folders, and look at which piece begins each day.
 */
import { readdirSync } from "node:fs";
import { parse } from "node:path";
import { expect, test } from "vitest";
import { dailySentenceGroups } from "../../src/daily/article-words";
import type { DailyLevel } from "../../src/daily/levels";
import { daysLater } from "../calendar";
import { sentences as cut } from "../coach/split-sentences";
import { allPieces } from "./all-pieces";
import { articleReply } from "./article-talk";
import { articles, type LibraryArticle } from "./library";
import { publishedPieces } from "./published";
import { questionsToTap } from "./questions-to-tap";
import { storyParts } from "./story-parts";
import { roughlyTimedWords } from "./word-timing";

/**
 * Both ends are allowed, so 120 words suit A1 as well as A2.
 */
const wordsAt: Record<DailyLevel, [fewest: number, most: number]> = {
  A1: [60, 120],
  A2: [120, 180],
  B1: [200, 280],
  B2: [300, 400],
  C1: [350, 500],
  C2: [400, 600],
};

/** What keeps an article from being read, heard and talked about as it is written. */
function faults(article: LibraryArticle): string[] {
  const { sentences, level, questions } = article;
  const found: string[] = [];
  const words = roughlyTimedWords(article);
  const [fewest, most] = wordsAt[level];
  if (words.length < fewest || words.length > most)
    found.push(`${words.length} words: ${fewest} to ${most} fit ${level}`);

  // Translations belong to the sentences that the app finds in the words.
  const read = dailySentenceGroups(words).map((group) => group.map(({ text }) => text).join(" "));
  // Only the first difference is reported, since one wrong cut shifts all lines behind it. The
  // lengths are compared too: if the app finds more sentences than are written, each written one
  // may still match.
  const misread = sentences.find(({ english }, place) => english !== read[place]);
  if (misread || read.length !== sentences.length) {
    found.push(`The app doesn't read this line as one sentence: ${misread?.english}`);
  }
  for (const { english, chinese, stop } of sentences) {
    const [ask = "", askedInChinese = ""] = stop?.ask ?? [];
    if (stop && cut(ask).length > 1) found.push(`The coach asks in one sentence: ${ask}`);
    for (const text of [english, ask, stop?.answer ?? ""]) if (han.test(text)) found.push(`Not English: ${text}`);
    for (const text of [chinese, ...(stop ? [askedInChinese] : [])])
      if (!han.test(text)) found.push(`Not Chinese: ${text}`);
  }

  const parts = storyParts(article);
  for (const { text } of parts) {
    const end = text.split(" ").slice(-6).join(" ");
    if (!sentences.some(({ english }) => text.endsWith(english))) found.push(`A part ends inside a sentence: … ${end}`);
  }

  const asked = parts.filter(({ stop }) => stop).length;
  // Of five parts three need a stop, since 2 is less than 2.5; of four parts two are enough.
  if (asked < parts.length / 2)
    found.push(`The coach has questions for ${asked} of ${parts.length} parts: half of them need one`);
  // A question with "right" is one to choose from, any other is one to write, and a recap needs
  // both. One without questions gets both faults.
  if (!questions.some((question) => "right" in question)) found.push("The recap has nothing to choose from");
  if (questions.every((question) => "right" in question)) found.push("The recap has nothing to write");
  return found;
}

/**
 * It has no g flag, with which test would remember its place from one text to the next.
 */
const han = /\p{Script=Han}/u;

test.each(articles.map((article) => [article.id, article] as const))(
  "%s can be read, heard and talked about",
  (_, article) => {
    expect(faults(article)).toEqual([]);
  },
);

test("readers are offered questions that the coach can answer, each once and none from the recap", () => {
  const faults = articles.flatMap((article) => {
    const asked: string[] = [];
    const recap = article.questions.map(({ ask }) => ask);
    // Takes the first question on offer and notes it as asked, until none is left. One that came
    // back would keep this going forever, but the check against asked returns first.
    for (let [next] = questionsToTap(article, asked); next; [next] = questionsToTap(article, asked)) {
      // Only a quotation from the text or the meaning of a word counts as an answer; any other
      // reply is a fault.
      const answered = /^(?:The text says: "|".+" means: )/.test(articleReply(article, 1, next));
      if (!answered || next.length > 80 || asked.includes(next) || recap.includes(next))
        return [`${article.id}: ${next}`];
      asked.push(next);
    }
    return asked.length < 2 ? [`${article.id} has few questions`] : [];
  });
  expect(faults).toEqual([]);
});

test.each(["pieces", "covers"])("the library lists what stands in %s, each under the name of its file", (folder) => {
  // Sorted on both sides, since only the names matter; a piece listed twice fails as well.
  const written = readdirSync(`backend/library/${folder}`).map((file) => parse(file).name);
  expect(allPieces.map(({ id }) => id).sort()).toEqual(written.sort());
});

test("for two months, no day begins with what one of the five days before began with", () => {
  const first = Array.from({ length: 60 }, (_, day) => publishedPieces(daysLater("2026-12-23", day))[0]?.piece.id);
  // Day 7 is compared with days 2 to 6; the first days have fewer before them, and day 0 has none.
  for (const [day, id] of first.entries()) expect(first.slice(Math.max(0, day - 5), day)).not.toContain(id);
});
