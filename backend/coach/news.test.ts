/*
 * Checks what newsIn makes of single sentences, and what the coach then says over several turns.
 * The first table calls newsIn alone, where undefined stands for "no news to take up". The other
 * tests go through put and answer, and hand the memory that one call returns to the next, since
 * what the coach has already asked is known from there. The expected questions are those of the
 * lists in news-talk, in their order.
 */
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
  ["But since my husband died three years ago I eat mostly alone", "loss"],
  ["my mother is dead since 2015 so I cook alone", "loss"],
  ["With my cat, because my wife passed away", "bad_news"],
  ["he leaved me", "bad_news"],
  ["My mom said I can't marry because I cook bad, haha", undefined],
  ["In September I fly to Toronto, my daughter becomes a second baby!", "good_news"],
  ["yesterday I take blood from a patient first time and I do it good!!", "good_news"],
  ["With my cat, my husband is not here, he is in heaven", "bad_news"],
  ["My father drinks again", "some_news"],
  ["I want to talk about my dreams.", undefined],
  ["my mom", undefined],
  ["My work.", undefined],
  ["The kids have the day off.", undefined],
  ["I work in the emergency room of a hospital.", undefined],
  ["My husband doesn't speak English.", undefined],
  ["The photos from our trip are on my laptop.", undefined],
  ["I am very well, thanks God.", undefined],
  ["In winter the hotel is closed, so I have four months free", undefined],
  ["Is my dog sick?", undefined],
  ["When I'm sad, I eat chocolate.", undefined],
])("%s: %s", (said, news) => expect(newsIn(said)).toBe(news));

test("the coach takes up news, and asks something else about it each time", () => {
  let { memory } = put(freshMemory);
  // News stands at 0, 2 and 4, and between them are answers to what the coach has asked. The
  // second good news gets the second question of its list, because the first has been used.
  const said = ["My son passed his exam!", "My mother", "And I got a new job!", "I cried", "My cat died today."];
  const heard = said.map((words) => {
    const { text, memory: next } = answer(memory, words);
    memory = next;
    return text;
  });
  expect(heard[0]).toMatch(/! Who did you tell first\?$/);
  expect(heard[2]).toMatch(/! How will you celebrate\?$/);
  expect(heard[4]).toMatch(/sorry.* Would you like to tell me more about it\?$/);
});

test("who wants to talk about what weighs on them is asked about it, and then led back", () => {
  // A beginner gets the "choice" form of a question, hence the wording that is expected below.
  const { memory } = answer(put({ ...freshMemory, beginner: true }).memory, "My boss was angry at me today");
  const first = answer(memory, "talk. he say i make wrong check-in but it was not me");
  expect(first.text).toMatch(/Do you think about it all the time, or only sometimes\?$/);
  // The talk goes from tellMore to hardest, and no further question follows on hardest, so the
  // coach turns to an everyday one.
  expect(answer(first.memory, "all the time").text).toMatch(/here is something else\. /);
  expect(answer(memory, "about something else please").text).not.toMatch(/think about it/);
  expect(answer(memory, "no no, it was a joke").text).toMatch(/^All right\. /);
  expect(answer(memory, "No").text).toMatch(/here is something else\. /);
});

test("nobody whom the learner has named is brought up again, nor what may be gone", () => {
  const last = put({ ...freshMemory, done: { food: 5 } }).memory;
  const said = ["I ate with my husband.", "My daughter cooks well.", "My dog was so funny.", "My cat is ill."];
  // Each sentence starts from the same memory, so none of the four results depends on another.
  expect(said.map((words) => answer(last, words).memory.own)).toEqual([[], [], [], []]);
  expect(answer({ ...last, own: ["my dog"] }, "He died in May.").text).not.toMatch(/your dog/);
});
