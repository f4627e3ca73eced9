import { expect, test } from "vitest";
import { writtenToday } from "./written-today";

test.each([
  ["Good-bye, see you to-morrow,", "Goodbye, see you tomorrow."],
  ["Thanks, good-by.", "Thanks, goodbye."],
  [
    "My suit-case is here, but where are the other suit cases?",
    "My suitcase is here, but where are the other suitcases?",
  ],
  ["yesterday i go to the market and i'm happy", "Yesterday I go to the market and I'm happy"],
  ["To-day every one is here, and some body sings.", "Today everyone is here, and somebody sings."],
  ["Every one of them has a T-shirt, any one can see it", "Every one of them has a T-shirt, anyone can see it"],
])("%s", (heard, written) => {
  expect(writtenToday(heard)).toBe(written);
});
