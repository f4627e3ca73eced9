import { expect, test } from "vitest";
import type { FreeChatReviewContext } from "../../../src/learning/review/review-records";
import { correctionLessons, type LessonId, learningTarget } from "../../coach/correction-lessons";
import { explained, mistakesIn } from "../../coach/corrections/mistakes";
import { assessedTry, wantsCards } from "./assess-try";

test.each([
  ["I go home by train.", "independent_success"],
  ["I go to school by the bus.", "needs_work"],
  ["I go to work by bus, too.", "independent_success"],
  ["I go to work by bus!", "clarification"],
  ["I listen music every day.", "skip"],
  ["My city is big.", "skip"],
])("in place of “I go to work by bus”: %s", (said, kind) => {
  const points = mistakesIn("I go to work by the bus.").map(explained);
  const review = { status: "practice", points, index: 0, promptMode: "application" };
  expect(assessedTry(review as unknown as FreeChatReviewContext, said)?.attempt?.kind).toBe(kind);
});

test.each([
  ["Yesterday I go home.", "Last week I lost my bag.", "independent_success"],
  ["Where you live?", "Where do you work?", "independent_success"],
  ["Where you live?", "What does it mean?", "clarification"],
  ["I live here since 2010.", "I have a dog since 2010.", "skip"],
  ["She sings very good.", "My friend dances very good.", "skip"],
  ["I have two dog.", "My sister have three cat.", "needs_work"],
])("in the same way as in “%s”, corrected: %s", (mistaken, said, kind) => {
  const points = mistakesIn(mistaken).map(explained);
  const review = { status: "practice", points, index: 0, promptMode: "application" };
  expect(assessedTry(review as unknown as FreeChatReviewContext, said)?.attempt?.kind).toBe(kind);
});

test.each([
  ["my sister has two dogs", "supported_success"],
  ["My sister have two dogs.", "needs_work"],
  ["My sister have the two dogs.", "needs_work"],
  ["My sister owns two dogs.", "recognition_uncertain"],
])("after “My sister has two dogs”: %s", (said, kind) => {
  const points = mistakesIn("My sister have two dog.").map(explained);
  const review = { status: "practice", points, index: 0, promptMode: "repeat", modelProvided: true };
  expect(assessedTry(review as unknown as FreeChatReviewContext, said)?.attempt?.kind).toBe(kind);
});

test.each([
  ["I dont want to buy it.", "independent_success"],
  ["I don't want buy it.", "needs_work"],
  ["I don't want to practise any more.", undefined],
  ["Can we stop?", undefined],
  ["Please stop.", undefined],
  ["That's all.", undefined],
  ["Sorry, I have to go now.", undefined],
  ["That's enough for today.", undefined],
  ["Can we talk about something else?", undefined],
  ["not this one", "skip"],
  ["Can we do another one?", "skip"],
  ["I don't want to buy it. Very good, I like this. Can we do another sentence?", "independent_success"],
  ["Next!", "skip"],
])("asked for “I don't want to buy it”: %s", (said, kind) => {
  const points = mistakesIn("I don't want buy it.").map(explained);
  const review = { status: "practice", points, index: 0, promptMode: "repeat" };
  const event = assessedTry(review as unknown as FreeChatReviewContext, said);
  expect(event).toMatchObject(kind ? { attempt: { kind } } : { action: "finish" });
});

test.each([
  ["Tell me a story.", "repeat", true],
  ["I want to play.", "repeat", true],
  ["I want to play.", "application", false],
  ["I don't want to buy it.", "repeat", false],
] as const)("“%s” asks for cards, when the learner is to %s: %s", (said, promptMode, asks) => {
  const points = mistakesIn("I don't want buy it.").map(explained);
  const review = { status: "practice", points, index: 0, promptMode };
  expect(wantsCards(review as unknown as FreeChatReviewContext, said)).toBe(asks);
});

test.each([
  ["I want to listen to a story.", "I want listen a story"],
  ["I have to go home now.", "I have go home now."],
  ["I don't know what to say.", "I don't know what say."],
  ["Could you speak more slowly?", "Could you speak slowly?"],
])("a try at “%s” wants nothing else, though words are missing: %s", (improved, said) => {
  const points = [{ improved, original: said }];
  const review = { status: "practice", points, index: 0, promptMode: "repeat" } as unknown as FreeChatReviewContext;
  expect(wantsCards(review, said)).toBe(false);
  expect(assessedTry(review, said)?.action).not.toBe("finish");
  expect(assessedTry(review, said)?.attempt?.kind).not.toBe("clarification");
});

test("the first mistake once more is a mistake, however little of the better sentence is in it", () => {
  const points = mistakesIn("My husband has 50 years.").map(explained);
  const review = { status: "practice", points, index: 0, promptMode: "repeat", modelProvided: true };
  const event = assessedTry(review as unknown as FreeChatReviewContext, "My husband has 50 year");
  expect(event?.attempt?.kind).toBe("needs_work");
});

test.each(Object.keys(correctionLessons) as LessonId[])("a take can go on from every lesson: %s", (id) => {
  const point = { sourceId: "source", original: "…", improved: "…", explanation: "", learning: learningTarget(id) };
  const review = { status: "practice", points: [point], index: 0, promptMode: "application" };
  const { own } = correctionLessons[id];
  expect(assessedTry(review as unknown as FreeChatReviewContext, own)?.attempt?.kind).toBe("independent_success");
});
