import { randomUUID } from "node:crypto";
import { afterAll, expect, test } from "vitest";
import {
  FREE_CHAT_CARD_REVIEW_REQUEST,
  FREE_CHAT_DUE_REVIEW_REQUEST,
  type FreeChatReviewContext,
  SPEAKING_REVIEW_SKIP_REQUEST,
} from "../../src/learning/review/review-records";
import { createBackend } from "../backend";
import { explained, mistakesIn } from "../coach/corrections/mistakes";
import { dictationCoach } from "../conversations/dictation-coach";
import { type ChattingLearner, chattingLearner } from "../free-chat/chatting-learner.fixture";
import { assessedTry } from "../free-chat/reviews/assess-try";
import { articleReply, wantsToGoOn } from "../library/article-talk";
import { articleById } from "../library/library";
import { planCoach } from "../topics/plan-coach";
import { wordBlocks } from "../topics/subjects/word-blocks";

const backend = createBackend({ log: (line) => expect(line).toContain("One-time code") });
afterAll(() => backend.close());

const rooms = {
  async "the free chat"(said: string) {
    const learner: ChattingLearner = await chattingLearner(backend);
    const requestId = randomUUID();
    const reply = await learner.say(said, requestId);
    return reply ?? `prepares a review: ${learner.state.reviewPreparation?.requestId === requestId}`;
  },
  "a review"(said: string) {
    const points = mistakesIn("I don't want buy it.").map(explained);
    const review = { status: "practice", points, index: 0, promptMode: "repeat", practice: { choiceRequired: true } };
    const { action, attempt } = assessedTry(review as unknown as FreeChatReviewContext, said) ?? {};
    return attempt?.kind ?? String(action);
  },
  "an article": (said: string) => articleReply(articleById("swifts-b1"), 1, said),
  "a story": (said: string) => `goes on: ${wantsToGoOn(said)}`,
  "a topic"(said: string) {
    const coach = planCoach(wordBlocks);
    return coach.answer(coach.open().place, said).text;
  },
  "a dictation"(said: string) {
    const coach = dictationCoach("A1");
    return `next: ${coach.answer({ sentence: 1, done: 0 }, said).text === coach.nextLine({ sentence: 2, done: 1 })}`;
  },
};

/** All that buttons send in the learner's place, and all that the app and the coach propose to say. */
test.each<[keyof typeof rooms, string, RegExp]>([
  ["the free chat", FREE_CHAT_DUE_REVIEW_REQUEST, /^prepares a review: true/],
  ["the free chat", FREE_CHAT_CARD_REVIEW_REQUEST, /^prepares a review: true/],
  ["the free chat", "review", /^prepares a review: true/],
  ["the free chat", "keep chatting", /^Gladly\./],
  ["a review", SPEAKING_REVIEW_SKIP_REQUEST, /^skip$/],
  ["a review", "next", /^skip$/],
  ["a review", "skip it", /^skip$/],
  ["a review", "once more", /^continue_requested$/],
  ["a review", "try this sentence once more", /^continue_requested$/],
  ["a review", "stop", /^finish$/],
  ["a review", "stop the practice", /^finish$/],
  ["a review", "结束练习", /^finish$/],
  ["an article", "What is it about?", /^It begins like this/],
  ["an article", "What does glide mean?", /^"glide" means: to fly/],
  ["a story", "继续", /true/],
  ["a story", "next", /true/],
  ["a topic", "slower", /more slowly/],
  ["a topic", "give me a hint", /^You could say something like this/],
  ["a topic", "another word", /^Then let's leave that one/],
  ["a dictation", "Next question", /true/],
  ["a dictation", "下一题", /true/],
  ["a dictation", "换一道", /true/],
])("%s understands the app's own words: %s", async (room, said, expected) => {
  expect(await rooms[room](said)).toMatch(expected);
});
