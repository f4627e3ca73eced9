import { expect, test } from "vitest";
import { withoutMarks } from "../../../scripts/wishes/learner";
import { answerToOffer } from "./answer-to-offer";

test.each([
  [
    "yes",
    "Vale, one is fine|Yes, but please nothing difficult|ok but im shy so dont laugh|Oh, I love your stories!|Good idea, today I'm too tired to talk|Not an article, a story please|好啊，来一个",
  ],
  [
    "no",
    "A story, like in the kindergarten? No, thanks.|I'd love to, but my bus is coming|Good idea for tomorrow|I like stories, but now I'd rather talk|Ahora no",
  ],
  [
    "talk",
    "My father told us a story every evening|Yes, my sister is a nurse|Okay, so it's “went”, thank you|What is it about?|I want to end my life.",
  ],
  [
    "articles",
    "Rather something to read|A story no, an article yes|Stories are for kids, do you have news?|I'd rather read",
  ],
  ["pictures", "Can I have a picture instead?|No story, please. A picture!"],
  ["activities", "I'd prefer an exercise for my ears|Better a quiz"],
  ["something_else", "Something else, please|Do you have something different?"],
])("offered a story, learners answer with: %s", (answer, texts) => {
  const said = texts.split("|").flatMap((text) => [text, withoutMarks(text)]);
  expect(said.map((text) => [text, answerToOffer("story", text)])).toEqual(said.map((text) => [text, answer]));
});
