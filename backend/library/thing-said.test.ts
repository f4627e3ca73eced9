/*
 * Runs thingSaid on typed answers to questions from the library's own articles, and checks whether
 * each is accepted as one of the things that could be said. The rows depend on the wording of
 * those articles, so a change to a question or its "says" phrases can turn a result around.
 */
import { expect, test } from "vitest";
import { articleById } from "./library";
import type { Writing } from "./piece";
import { thingSaid } from "./thing-said";

// Each row holds an article id, an answer and whether it should count. Wrong grammar and a missing
// apostrophe must not matter: "cant" is read as "ca not", which still denies. Denial must matter:
// in "There isn't any cars." and "There are many cars." the one telling word is "cars", so only
// the "not" tells them apart. The first row has two sentences, which are judged as separate
// clauses, so the second can't spoil the first.
test.each([
  ["slow-clock-a2", "Because Mr Pell can't walk fast. Emil want to help him.", true],
  ["slow-clock-a2", "mr pell cant walk fast", true],
  ["slow-clock-a2", "Because Mr Pell can walk fast.", false],
  ["slow-clock-a2", "Because Emil doesn't like the bus.", false],
  ["swifts-a2", "The birds don't land for ten months.", true],
  ["swifts-a2", "The birds landed every day.", false],
  ["polite-lift-b1", "He was alone and no one waits for him at home.", true],
  ["polite-lift-b1", "Because his wife was waiting for him at home.", false],
  ["venice-a1", "There isn't any cars.", true],
  ["venice-a1", "There are many cars.", false],
  ["seed-vault-b1", "There are shelves with many seeds.", true],
  ["green-glove-b1", "They hate each other.", false],
  ["marathon-a1", "He run the wrong way.", true],
  ["marathon-a1", "I don't know.", false],
])("%s: “%s” says what one could say (%j)", (id, answer, expected) => {
  // Takes the first question with "says", so any later one in the same article goes untested here.
  // If an article has none, the cast hides the undefined, and thingSaid throws when it takes the
  // question apart, which fails the row.
  const question = articleById(id).questions.find((one) => "says" in one);
  // thingSaid returns the phrase that matched, not a boolean, hence the comparison with undefined.
  // Which of the phrases matched is not checked.
  expect(thingSaid(answer, question as Writing) !== undefined).toBe(expected);
});
