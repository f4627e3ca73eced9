import { expect, test } from "vitest";
import { articleReply, storyReply } from "./article-talk";
import { articleById } from "./library";
import { storyParts } from "./story-parts";

const article = articleById("swifts-b1");

test.each([
  ["What is it about?", "If you live in a European city"],
  ["Where do swifts spend the winter?", 'The text says: "Swifts spend the winter in Africa'],
  ["What does glide mean?", '"glide" means: to fly'],
  ["What do you mean by Africa?", /^"Swifts spend the winter in Africa.*" means: \p{Script=Han}/u],
  ["Who is the king of France?", "I can't answer that."],
  // One word in common tells too little.
  ["Where do swifts come from?", "I can't answer that."],
  ["And do you like flying?", "I'm only a program"],
  ["How do you say tuiuiu in English?", 'I don\'t know the English for "tuiuiu"'],
  ["猫用英语怎么说？", '"cat"'],
  ["I like birds.", /^(?!The text)/],
  ["👍", /^(?!The text)/],
  ["I like this article.", /^Thank you/],
  ["Is this article true?", "I can't answer that."],
  ["How do you pronounce Africa?", "I can't answer that."],
  ["Why do swifts spend the winter in Africa?", "I can't answer that."],
  ["这篇文章讲了什么？", "If you live in a European city"],
  ["Please speak slower.", "in the settings"],
  ["Let's talk about football.", "in the chat, after this"],
  ["I want to talk about the birds.", /^(?!We can do that)/],
])("the coach has read the article: %s", (asked, said) => {
  const coach = articleReply(article, 1, asked);
  expect(coach).toMatch(said);
  expect(coach).toContain("Where would you rest");
});

test.each([
  ["When it gets dark early.", /^(?!The text).*Where would you rest/],
  ["Say it again, please.", /^All right\. What tells you that summer is over\?$/],
  ["I don't understand.", /^All right\. What tells you that summer is over\?$/],
  ["As folhas caem e eu fico triste", /^I understand English best\. .* What tells you that summer is over\?$/],
  ["Goodbye!", /^Goodbye[^?]*$/],
])("asked what tells that summer is over, a learner says: %s", (said, expected) => {
  expect(articleReply(article, 1, said)).toMatch(expected);
});

test.each([
  ["I have a bad day.", /^I see\. What tells you/],
  ["Yes, let's start.", /^Gladly\. What tells you/],
])("before it has asked anything, a learner says: %s", (said, expected) => {
  expect(articleReply(article, 0, said)).toMatch(expected);
});

test("a talk goes through the questions of an article and asks whether there is anything else", () => {
  const said = Array.from({ length: 6 }, (_, turn) => articleReply(article, turn, "I like birds."));
  expect(said[0]).toContain("What tells you that summer is over?");
  expect(said[5]).toContain("anything else");
});

test.each([
  ["No, that's all.", /^Goodbye/],
  ["No, thanks. That's all.", /^Goodbye/],
  ["No, but how long do swifts stay in the air?", /^The text says/],
  ["No, everything is clear.", /^Goodbye/],
  ["Nothing.", /^Goodbye/],
  ["Thank you!", /^Goodbye/],
  ["OK, thanks.", /^Goodbye/],
  ["No question.", /^Goodbye/],
  ["No, it isn't clear.", /anything else/],
  ["Thank you, how do they sleep", /anything else/],
  ["No, tell me more about them.", /anything else/],
  ["No, I'd like to know more.", /anything else/],
  ["Thanks, but I didn't understand the end.", /anything else/],
  ["Yes", /^Of course, what is it\?$/],
  ["Yes, one question.", /^Of course, what is it\?$/],
  ["Thank you, I have a question.", /^Of course, what is it\?$/],
  ["Yes, how long do swifts stay in the air?", /^The text says/],
])("asked whether they'd like to know anything else, a learner says: %s", (said, expected) => {
  expect(articleReply(article, 6, said)).toMatch(expected);
});

test.each([
  ["Say that again, please.", /^Gladly\. Do you like the bus driver\?$/],
  ["I don't understand.", /^You can hear this part again/],
  ["Can we practise now?", /^We can do that in the chat/],
  ["I want to practise, but I have no time.", /Say “next”/],
  ["Great story!", /Say “next”/],
  ["I want to hear another story.", /^You can stop here and choose another one/],
  ["What does “gone” mean?", /^"gone" means: .* Say “next”/],
  ["I don't understand the word Mira. What does it mean?", /^"Mira .*" means: .*。 Say “next”/],
  ["Where is Mira's umbrella? I have one, too.", /^The text says.* Say “next”/],
  ["Why is she sad?", /^I can't answer that\. Say “next”/],
  ["Goodbye!", /^Goodbye/],
  ["I'm done.", /^Goodbye/],
  ["We ate and we talked. Enough!", /Say “next”/],
  ["My aunt tells stories, too.", /Say “next”/],
  ["She didn't catch the bus.", /Say “next”/],
  ["It reminds me of another story.", /Say “next”/],
])("a story stops, and its listener says: %s", (said, expected) => {
  const story = articleById("blue-umbrella-a1");
  expect(storyReply(story, storyParts(story)[1], said)).toMatch(expected);
});

test.each([
  ["Who is Emil?", /^The text says: "It was Emil, the bus driver/],
  ["Tell me more about the baker.", /^The text says: "She asked the baker/],
  ["Who is he?", /^I can't answer that/],
])("a learner wants to know who somebody in a story is: %s", (asked, said) => {
  expect(articleReply(articleById("slow-clock-a2"), 1, asked)).toMatch(said);
});

test("who asks in the middle of a story isn't told its end", () => {
  const story = articleById("slow-clock-a2");
  const parts = storyParts(story);
  expect(storyReply(story, parts[1], "Who is Emil?")).toMatch(/^I can't answer that/);
  expect(storyReply(story, parts.at(-1), "Who is Emil?")).toMatch(/^The text says: "It was Emil/);
});

test("a question that the text asks itself is answered by what follows it", () => {
  const said = articleReply(articleById("venice-a1"), 1, "Why don't the houses fall?");
  expect(said).toMatch(/^The text says: "They stand on trees!"/);
});

test.each([
  ["forks-a2", "Why did people laugh at the fork?", /^The text says: "They asked why he needed a tool/],
  ["forks-a2", "Why did Coryat go to Italy?", /^I can't answer that/],
  ["venice-a1", "Why do the trees stay strong?", /^The text says: "They are still strong, because/],
  ["venice-a1", "Why are there no cars in Venice?", /^I can't answer that/],
  ["honeyguides-b1", "Why do people need the bird?", /^The text says: "People can do both jobs/],
  ["honeyguides-b1", "Why does the bird call people?", /^I can't answer that/],
])("in %s, a reader asks: %s", (id, asked, said) => {
  expect(articleReply(articleById(id), 1, asked)).toMatch(said);
});

test("only who reads Chinese gets it for a word", () => {
  const story = articleById("blue-umbrella-a1");
  const asked = "What does “Mira” mean?";
  for (const coach of [
    articleReply(story, 1, asked, "es"),
    storyReply(story, storyParts(story)[1], asked, { language: "es" }),
  ])
    expect(coach).toMatch(/^I can't explain "mira"\./);
});
