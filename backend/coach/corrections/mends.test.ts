/*
 * Checks how single edits become mends: a whole clause as it was said, the same clause put right,
 * and its place in the text. Most cases run `slipEdits` first and hand its edits to `mendsIn`; the
 * last ones make the edits by hand or with `editsBetween`, so that they test the joining alone.
 */
import { expect, test } from "vitest";
import { editsBetween } from "./edits";
import { mendsIn } from "./mends";
import { slipEdits } from "./slip-edits";

const mendsOf = (text: string) => mendsIn(text, slipEdits(text));

test.each([
  ["My friend Omar is kind, he want help the neighbours", "he wants to help the neighbours"],
  ["With my wife, we are married since 20 years", "With my wife, we have been married for 20 years"],
  ["We go always to the same camping place in Croatia", "We always go to the same camping place in Croatia"],
  ["When I was a child I have written many stories", "When I was a child I wrote many stories"],
  ["When I will get my suitcase back?", "When will I get my suitcase back?"],
  ["When I was child?", "When I was a child?"],
  ["No, my daughter have eight years and she have reason.", "my daughter is eight years old", "she is right."],
  ["My dad don't want go there, he say tea is enough", "My dad doesn't want to go there", "he says tea is enough"],
  ["I make a cake every Sunday. Yesterday I make a cake.", "Yesterday I made a cake."],
  ["I don’t understand nothing what he says.", "I don’t understand anything that he says."],
])("of “%s”, each clause with a sure slip is told as a whole", (text, ...better) => {
  const mends = mendsOf(text);
  expect(mends.map((mend) => mend.better)).toEqual(better);
  // `at` counts from the start of the whole text, not of its sentence, so the clause must be found
  // exactly there.
  for (const { said, at } of mends) expect(text.slice(at).startsWith(said)).toBe(true);
});

test("right sentences have none, nor clauses in which something else would still be wrong", () => {
  const others = [
    "Those who want make it happen.",
    "My brother need not come.",
    "In Monday's meeting we talked a lot.",
    "We are a bigger family since last summer.",
    "Since five days are not enough, we stayed a week.",
    "I know they have been married since 1990.",
    "There is ten euros in my pocket.",
    "We had a five day and four night tour.",
    '"He don\'t know nothing" is a line from a song.',
    "When you think of home what do you see?",
    "What you are saying is that it's free?",
    "My father he 60 years old.",
    "He want open ramen shop.",
    "I have 30 years old and 2 childrens.",
    "We was tired and he have a big needle.",
  ];
  // Only the last text yields anything, and only its first clause: “he have a big needle” is left
  // out altogether rather than half mended.
  expect(others.flatMap(mendsOf).map(({ better }) => better)).toEqual(["We were tired"]);
});

test("edits of several readers come together: the first one to change some words counts", () => {
  const text = "He like tea and I has two cat.";
  const edit = (wrong: string, better: string) => {
    const from = text.indexOf(wrong);
    return { from, to: from + wrong.length, better, lessons: ["agreement" as const] };
  };
  // The first two both start at 18, so “has” wins and “own two” is dropped; “cat” at 26 touches
  // neither. No edit covers “He like tea”, so that clause isn't told.
  const edits = [edit("has", "have"), edit("has two", "own two"), edit("cat", "cats")];
  expect(mendsIn(text, edits)).toMatchObject([{ said: "I has two cat.", better: "I have two cats.", at: 16 }]);
});

test.each([
  ["Is very hot today.", "It is very hot today."],
  ["Is cold, is dark.", "It is cold, it is dark."],
  ["The people are nice.", "People are nice."],
])("“%s” has one capital letter when another word begins it", (said, better) => {
  expect(mendsIn(said, editsBetween(said, better, ["subject"]))).toMatchObject([{ better }]);
});
