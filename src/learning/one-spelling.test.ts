/*
 * Checks that answers differing only in number style or regional spelling get one form, and that
 * inOneSpelling leaves other words and marks alone.
 */
import { expect, test } from "vitest";
import { answerForm, inOneSpelling } from "./one-spelling";

// Both sides are rewritten before they are compared: "1992" and "nineteen ninety-two" both become
// "one thousand nine hundred ninety two".
test.each([
  ["I have 2 brothers.", "I have two brothers"],
  ["She is 25。", "She is twenty-five!"],
  ["I was born in 1992.", "I was born in nineteen ninety-two."],
  ["2,010 people live there.", "Two thousand and ten people live there."],
  ["There were 101 dogs.", "There were a hundred and one dogs."],
  ["We live on the 3rd floor of house 21.", "We live on the third floor of house twenty-one."],
  ["It's the 20th, and 50% are here.", "It's the twentieth, and fifty per cent are here."],
  ["My favorite theater is in the center.", "My favourite theatre is in the centre."],
  ["I realized that I was traveling.", "I realised that I was travelling."],
  ["I practice to improve my humor.", "I practise to improve my humour."],
])("%s is also written %s", (one, other) => {
  expect(answerForm(one)).toBe(answerForm(other));
});

test("other words and numbers stay apart, and keep their marks", () => {
  // "b2" keeps its digit because no word boundary precedes it, and "prize" has too few letters
  // before "iz" for that rule.
  const text = "the prize size of b2, and a metal lever: a citizen's doctor or a parking meter? 0.5 kg, 60 not 16";
  expect(inOneSpelling(text)).toBe(
    "the prize size of b2, and a metal lever: a citizen's doctor or a parking metre? zero.five kg, sixty not sixteen",
  );
});
