/*
 * Runs the correction code from typed sentence to result, with the rules, the spelling helpers and
 * the grammar working together and nothing mocked. The tables pair a sentence with what must come
 * back, while the two longer tests guard against false alarms and against damage to the text
 * around a mistake.
 */
import { expect, test } from "vitest";
import { articleSentences } from "../../../library/article-talk";
import { phrases } from "../../chinese-phrases";
import { betterVersion, changedWords, isKnownAsRight, mistakesIn } from "./mistakes";
import { sameAnswers } from "./same-answers";

// One pair may need several rules at once: "yesterday i go to cinema" lacks a capital, a past
// tense and an article, yet it must come back as a single mistake.
test.each([
  ["i am agree with you", "I agree with you"],
  ["My sister have 25 years old.", "My sister is 25 years old."],
  ["She don't likes coffee.", "She doesn't like coffee."],
  ["My father he is engineer.", "My father is an engineer."],
  ["I have two brother and one sister.", "I have two brothers and one sister."],
  ["yesterday i go to cinema", "Yesterday I went to the cinema"],
  ["my friend come to my home yesterday", "My friend came to my home yesterday"],
  ["yesterday we was tired", "Yesterday we were tired"],
  ["I didn't went home.", "I didn't go home."],
  ["I live here since two years.", "I have lived here for two years."],
  ["I want buy new car.", "I want to buy a new car."],
  ["He’s interesting in history, but he don’t read.", "He's interesting in history, but he doesn't read."],
])("%s", (said, better) => {
  // The list must hold exactly one mistake, but its lesson isn't compared, so a rule may change
  // its lesson without failing here.
  expect(mistakesIn(said)).toMatchObject([{ said, better }]);
});

test("nothing is found in sentences that are right", () => {
  // These hold bait for the rules, such as "yesterday" beside a present verb, or "let" and "put",
  // whose past looks like the present.
  const right = [
    "I am still tired from yesterday.",
    "I am happy that you came yesterday.",
    "I go to work every day, but yesterday I stayed at home.",
    "Does she like pizza?",
    "She let him go, and my brother and she live in Rome.",
    "I have a two year old son.",
    "We have five years of experience.",
    "I have worked here since last year.",
    "What you do is your problem.",
    "What he did went wrong.",
    "She let me sleep yesterday, and he put it there last night.",
  ];
  const written = [...phrases, ...articleSentences].map(([english]) => english);
  // An empty list means that no correction is offered, not that the grammar knows each sentence: a
  // mended sentence that stays doubtful is dropped as well.
  expect([...right, ...written].flatMap(mistakesIn)).toEqual([]);
});

test("a text comes back whole, and only what a script says is known to be right", () => {
  // The blank lines and the double space must survive, since only the trimmed part of each piece
  // is replaced.
  const letter = "Dear Anna,\n\nI am agree with you. The weather was nice!  My brother have a new car.\n\nYours, Li";
  const better = "Dear Anna,\n\nI agree with you. The weather was nice!  My brother has a new car.\n\nYours, Li";
  expect(betterVersion(letter)).toBe(better);
  expect(betterVersion("The weather was nice.")).toBeUndefined();
  expect(["Could you tell me where my suitcase is?", "The weather was nice."].map(isKnownAsRight)).toEqual([
    true,
    false,
  ]);
});

test.each([
  ["She don't like it.", "don't", "doesn't"],
  ["I go to cinema with my girlfriend.", "cinema", "the cinema"],
  ["I go to work by the bus.", "the bus", "bus"],
])("a note on %s", (sentence, wrong, right) => {
  // For the bus, five words match in front and "bus." behind, which leaves nothing on the shorter
  // side, so the neighbour "bus" is taken back into both parts.
  expect(mistakesIn(sentence).map(changedWords)).toEqual([{ wrong, right }]);
});

// The order counts: the sentence itself comes first, then its one variant.
test.each([
  ["He doesn't like fish.", "He does not like fish."],
  ["I am 25 years old.", "I'm 25 years old."],
  ["Yesterday I went home late.", "Yesterday, I went home late."],
])("%s may be written otherwise, too", (sentence, other) => expect(sameAnswers(sentence)).toEqual([sentence, other]));
