import { expect, test } from "vitest";
import { withoutMarks } from "../../../scripts/wishes/learner";
import { answerToOffer } from "./answer-to-offer";
import { practiceOfferedIn } from "./kinds";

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
    "My father told us a story every evening|Yes, my sister is a nurse|Okay, so it's “went”, thank you|What is it about?|I want to end my life.|Every time I open the fridge, the cat comes running.|Many tourists come to my stand and ask me what it is",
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

test("readers of Chinese may answer in it", () => {
  const answers = {
    yes: "听听看|想听，不过要短一点",
    no: "不想听|以后再说",
    talk: "我爱吃面条|我在学校当老师",
    articles: "我更想看新闻",
  };
  const said = Object.entries(answers).flatMap(([answer, texts]) => texts.split("|").map((text) => [text, answer]));
  expect(said.map(([text = ""]) => [text, answerToOffer("story", text)])).toEqual(said);
});

test.each([
  ["story", "Nice! Would you like to hear a short story?|Want to hear another story?"],
  ["role_play", "Shall we practise your interview?"],
  ["picture_talk", "How about a picture?"],
  [
    undefined,
    "Do you want to take photos there?|Do you want to talk about your job interview?|Would you like to tell me a story?|Why do you want to read the news in English?|Do you want to play a game?",
  ],
])("a model offers in its own words: %s", (practice, texts) => {
  expect(texts.split("|").map(practiceOfferedIn)).toEqual(texts.split("|").map(() => practice));
});
