import { randomUUID } from "node:crypto";
import { afterAll, expect, test } from "vitest";
import { INITIAL_REVIEW_STATE } from "../../src/learning/review/review-transitions";
import { createBackend } from "../backend";
import { noted, sessionOf } from "../free-chat/chat-sessions";
import { chattingLearner } from "../free-chat/chatting-learner.fixture";
import { thinkingBackend } from "../mind/thinking-backend.fixture";

const scripted = createBackend({ log: () => {} });
const { server, backend: thinking } = await thinkingBackend();
server.answers = () => ({});
afterAll(() => scripted.close());

test.each([
  ["a script", scripted, ["chat", "chat"]],
  ["a model, which can tell more about it", thinking, ["offered", "chat"]],
])("aloud, who talks past an invitation to practise has declined it, with %s", async (_who, backend, expected) => {
  const learner = await chattingLearner(backend);
  const { sessionId } = learner.state;
  const session = () => sessionOf(backend, learner.email, sessionId);
  noted(backend, session(), { review: { ...INITIAL_REVIEW_STATE, status: "offered" } });
  const stages: unknown[] = [];
  for (const user of ["I like soup.", "With bread."]) {
    const turn = { sessionId, requestId: randomUUID(), user, assistant: "I see.", extensions: [] };
    stages.push((await learner.ask("chat2/realtime-log", turn)).stage);
  }
  expect(stages).toEqual(expected);
  expect(session().notes.review?.declines).toBe(1);
});
