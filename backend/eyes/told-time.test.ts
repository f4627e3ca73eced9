import { expect, test } from "vitest";
import { guessesPast } from "./told-time";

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
