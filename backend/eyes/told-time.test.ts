/*
 * Tries `guessesPast` and `guessesTime` on whole sentences, each split at its spaces, with the
 * verb's index as the place of the edit. That is why commas stand apart and all is in lower case.
 */
import { expect, test } from "vitest";
import { guessesPast, guessesTime } from "./told-time";

// A time counts in the verb's own clause: “as” cuts “last year” off from “buy”, so the past would
// be a guess, while “when i was small” holds for the whole sentence.
test.each([
  ["they ask me for water", "ask", true],
  ["i buy the same bread as last year", "buy", true],
  ["i eat leftovers from last night", "eat", true],
  ["we play against the team that won last year", "play", true],
  ["he was a pilot and he tells me about the clouds", "tells", true],
  ["yesterday i buy bread", "buy", false],
  ["last summer , we go to the sea", "go", false],
  ["when i was small we live on a farm", "live", false],
  ["my brother cry more than the bride", "cry", false],
])("“%s”: whether the past would be guessed", (said, verb, guessed) => {
  const words = said.split(" ");
  expect(guessesPast(":past", words, words.indexOf(verb))).toBe(guessed);
});

// In the first row, “yesterday” and all up to the comma make six words, one too many for a time
// that stands before its clause, so it says nothing about “live”. “Three times a week” is a habit,
// but “four times a day” still leaves ":past" a guess.
test.each([
  ["yesterday i visit my aunt , she live near the sea", "live", ":past", true],
  ["last year she live near the sea", "live", ":past", false],
  ["then he tell me a story", "tell", ":past", false],
  ["today the electricity go off", "go", ":s", true],
  ["this morning the bus don't come", "don't", "=doesn't", true],
  ["my mother go there three times a week", "go", ":s", false],
  ["today i have two lesson", "lesson", ":s", false],
  ["we don't went to the market", "went", ":plain", true],
  ["he doesn't likes it", "likes", ":plain", false],
  ["i think it shrink", "shrink", ":s", true],
  ["my mother call me four times a day to ask what i ate", "call", ":past", true],
  ["nobody know that it could swim", "know", ":s", true],
  ["when somebody die , they cry", "die", ":s", false],
])("“%s”: whether the time of “%s” would be guessed with “%s”", (said, verb, kind, guessed) => {
  // `indexOf` finds the first occurrence, so the verb of a row mustn't stand earlier in its
  // sentence as well.
  const words = said.split(" ");
  expect(guessesTime(kind, words, words.indexOf(verb))).toBe(guessed);
});
