import { expect, test } from "vitest";
import { slipsAlone } from "./slips-alone";

test.each([
  ["My friend Omar is kind, he want help the neighbours", "he wants to help"],
  ["I like Cairo, my uncle have a dental practice there.", "my uncle has"],
  ["he always says sorry and then he does the same mistake", "he makes the same mistake"],
  ["With my wife, we are married since 20 years", "we have been married for 20 years"],
  ["We go always to the same camping place in Croatia", "We always go"],
  ["I have seen a documentary about whales last night", "I saw"],
  ["In my city people is always in a hurry", "city people are always"],
  ["I am very agree with happy endings", "I really agree"],
  ["When I was a child I have written many stories", "I wrote many stories"],
  ["When I will get my suitcase back?", "When will I get"],
  ["My dad don't want go there, he say tea is enough", "don't want to go", "he says tea"],
])("of “%s”, a review shows what is sure, with the words around it", (said, ...better) => {
  expect(slipsAlone(said).map((slip) => slip.better)).toEqual(better);
  for (const slip of slipsAlone(said)) expect(said).toContain(slip.said);
});

test("right sentences have none, nor those in which something else close by would still be wrong", () => {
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
    "Yesterday I have go to the doctor.",
    "My father he 60 years old.",
  ];
  expect(others.flatMap(slipsAlone)).toEqual([]);
});
