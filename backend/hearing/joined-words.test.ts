import { expect, test } from "vitest";
import { joinedWords } from "./joined-words";

test.each([
  ["Some people even ask.", "Me questions.", "people even ask me questions,", "Some people even ask me questions."],
  ["I like it.", "My sister, too.", "and I like it. My sister, too.", "I like it. My sister, too."],
  ["I was tired.", "But happy.", "I was tired, but happy.", "I was tired, but happy."],
  ["I came home wet.", "Later I slept.", "so i came home wet later i slept", "I came home wet. Later I slept."],
  ["We went to the.", "The sea.", "something else", "We went to the. The sea."],
  ["", "Hello.", "Hello.", "Hello."],
])("%s | %s", (before, after, across, joined) => {
  expect(joinedWords(before, after, across)).toBe(joined);
});
