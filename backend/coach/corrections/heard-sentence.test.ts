/*
 * Checks how far what was heard may be moved towards the sentence that a learner was asked to
 * repeat. Blanks, hyphens and a misheard “bye” are put right by `meantWords`, a lost article by
 * `withArticles`, and whatever may be the learner's own mistake has to come back unchanged.
 */
import { expect, test } from "vitest";
import { meantWords, withArticles } from "./heard-sentence";

const bus = "I go to work by bus.";
const buy = "I don't want to buy it.";
const suitcase = "Could you tell me where my suitcase is?";

// A “Bye” with another word behind it becomes the missing “by” or “buy”, in small letters and with
// the heard punctuation left around it. At the end, or if “by” was heard as well, it is dropped.
test.each([
  [bus, "I go to work. Bye, bus.", "I go to work. by, bus."],
  [bus, "I go to school by bus. Bye!", "I go to school by bus."],
  [bus, "I have to go to work now. Bye bye!", "I have to go to work now."],
  [buy, "I don't want to. Bye, it.", "I don't want to. buy, it."],
  [suitcase, "Okay, could you tell me where my suit-case is?", "Okay, could you tell me where my suitcase is?"],
  ["Everybody knows her.", "Every body. Knows her.", "Everybody knows her."],
])("asked for “%s”, “%s” was meant as “%s”", (sentence, heard, meant) => {
  expect(meantWords(heard, sentence)).toBe(meant);
});

test.each([
  [bus, ["I go to work by the bus.", "I go to work by boss.", "I go to work by car.", "I go to work.", "Bye!"]],
  ["Bye, see you on Monday!", ["Bye, see you on Monday."]],
  ["Please keep our quality.", ["Please keep our quantity."]],
  ["I agree with her.", ["I disagree with her."]],
  ["She hasn't called.", ["She haven't called.", "She has called."]],
  ["My father is 30.", ["My father is 31."]],
  ["We have two dogs.", ["We have two dog.", "We have too dogs."]],
])("what may be the learner's own mistake stays: %s", (sentence, tries) => {
  expect(tries.map((heard) => meantWords(heard, sentence))).toEqual(tries);
});

const hotel = "I have worked in a hotel for three years.";

// The own sentence must have the very articles of the one asked for: “a old car” doesn't vouch for
// “an”. “Two” for “three” is another difference, so nothing is restored there.
test.each([
  ["I have worked in hotel for three years.", hotel, "I work in a hotel since three years.", true],
  ["I have worked in hotel for two years.", hotel, "I work in a hotel since three years.", false],
  ["I want to buy car.", "I want to buy a car.", "I want buy car.", false],
  ["I have old car.", "I have an old car.", "I have a old car.", false],
  ["I go by the bus.", "I go by bus.", "I goes by bus.", false],
])("“%s” for “%s”, after “%s”: an article was lost by the ears: %s", (heard, sentence, own, isLost) => {
  expect(withArticles(heard, sentence, own)).toBe(isLost ? sentence : heard);
});
