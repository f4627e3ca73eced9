import { expect, test } from "vitest";
import { freeChatReviewPracticeContext } from "../../../src/learning/review/practice-attempts";
import { reviewWords } from "./review-speech";

test("who must choose how to go on hears the choice again, not the sentence", () => {
  const point = { sourceId: "u_1", original: "I go.", improved: "I went.", explanation: "Past." };
  const practice = freeChatReviewPracticeContext();
  const plan = { phase: "coach", first: false, total: 1, index: 0, point, practiceMode: "choice", practice } as const;
  expect(reviewWords({} as never, { notes: {} } as never, plan)).toContain(
    "Shall we try this sentence once more, skip it or stop the practice?",
  );
});

test("a learner who talks is told what to say, and one who types what to write", () => {
  const point = { sourceId: "u_1", original: "I go.", improved: "I went.", explanation: "Past." };
  const feedback = { point, assessment: { kind: "clarification", quote: null, requested: false } } as const;
  const practice = freeChatReviewPracticeContext();
  const plan = { phase: "coach", first: false, total: 1, index: 0, point, practiceMode: "clarify", practice } as const;
  const words = (typed?: boolean) => reviewWords({} as never, { notes: {} } as never, { ...plan, feedback, typed });
  expect([words(), words(true)].map((text) => /(\w+) "next"/.exec(text)?.[1])).toEqual(["say", "write"]);
});
