import { expect, test } from "vitest";
import { answer } from "./answer";
import { freshMemory, put } from "./memory";
import { newsIn } from "./news";

test.each([
  ["My daughter passed her exam.", "good_news"],
  ["I cooked rice for my children. My daughter passed her exam today!!", "good_news"],
  ["My sister has had a baby yesterday, a boy!", "good_news"],
  ["My mother is out of hospital!", "good_news"],
  ["i got the visa today!!", "good_news"],
  ["Our old parrot died this morning.", "bad_news"],
  ["My cousin was not accepted at the university.", "bad_news"],
  ["Somebody has stolen my bike.", "bad_news"],
  ["But he is a little sick today, he don't eat nothing", "worry"],
  ["I feel lonely sometimes.", "worry"],
  ["My daughter passed the salt.", undefined],
  ["The film is sad but good.", undefined],
  ["I was sick last year, now I'm fine.", undefined],
  ["My grandfather died before I was born.", undefined],
  ["My work.", undefined],
  ["Is my dog sick?", undefined],
  ["When I'm sad, I eat chocolate.", undefined],
])("%s: %s", (said, news) => expect(newsIn(said)).toBe(news));

test("the coach takes up news, and asks something else about it each time", () => {
  let { memory } = put(freshMemory);
  const said = ["My son passed his exam!", "My mother", "And I got a new job!", "I cried", "My cat died today."];
  const heard = said.map((words) => {
    const { text, memory: next } = answer(memory, words);
    memory = next;
    return text;
  });
  expect(heard[0]).toMatch(/! Who did you tell first\?$/);
  expect(heard[2]).toMatch(/! How will you celebrate\?$/);
  expect(heard[4]).toMatch(/sorry.* What helps you on a day like this\?$/);
});
