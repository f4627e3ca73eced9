import { randomUUID } from "node:crypto";
import { afterAll, expect, test } from "vitest";
import { FREE_CHAT_DUE_REVIEW_REQUEST, SPEAKING_REVIEW_SKIP_REQUEST } from "../../src/learning/review/review-records";
import { createBackend } from "../backend";
import { latestSession, sessionOf } from "./chat-sessions";
import { chattingLearner } from "./chatting-learner.fixture";
import { earlierChats, saidLately } from "./earlier-chats";
import { beginRecord } from "./reviews/stored-reviews";
import { keepTurn } from "./turns";

const backend = createBackend();
afterAll(() => backend.close());

test("an evening of practices leaves the coach what was told that day, then and later", async () => {
  backend.clock.advanceToNoon();
  const learner = await chattingLearner(backend);
  const session = sessionOf(backend, learner.email, learner.state.sessionId);
  const say = (words: string, practice: boolean) => {
    backend.clock.advance(1000);
    keepTurn(backend, { session: session.id, request: randomUUID(), learner: words, coach: "I see.", practice });
  };
  const point = { sourceId: "s", explanation: "One person." };
  const sentences = [
    { ...point, original: "She don't like her job", improved: "She doesn't like her job." },
    { ...point, original: "Yesterday I go to Rome.", improved: "Yesterday I went to Rome." },
  ];
  const told = ["My friend Ana has a bakery.", "Yesterday I went to Rome."];
  for (const words of told) say(words, false);
  const toldBeside = ["He doesn't like his car.", "Yesterday I went to Rome. My cat is ill.", "Yes, with Ana!"];
  for (let practice = 0; practice < 4; practice++) {
    beginRecord(backend, session, sentences, {});
    say(FREE_CHAT_DUE_REVIEW_REQUEST, true);
    say(SPEAKING_REVIEW_SKIP_REQUEST, true);
    for (const words of [
      "She don't like",
      "she does not like her job",
      "I went to Rome, yesterday",
      "I go yesterday to Rome",
    ])
      for (const _again of [1, 2]) say(words, true);
    if (practice === 0) for (const words of toldBeside) say(words, true);
  }
  const here = JSON.parse(saidLately(backend, session).replace("In this chat: ", ""));
  expect(here.map(({ learner }: { learner: string }) => learner)).toEqual([...told, ...toldBeside]);
  backend.clock.advance(24 * 3_600_000);
  await learner.visit();
  const today = latestSession(backend, learner.email) ?? session;
  expect(earlierChats(backend, today)).toContain(JSON.stringify({ yesterday: [...told, ...toldBeside] }));
});
