import { expect, test } from "vitest";
import { createBackend } from "../backend";
import { chattingLearner } from "../free-chat/chatting-learner.fixture";

test.each([
  ["Can we do a dictation?", "dictation"],
  ["I want to do an exercise with numbers.", "number_listening"],
  ["I want do shadowing, my friend said it's good for the accent", "shadowing"],
  ["A listening exercise with news, please.", "news_listening"],
])("whoever names an exercise gets that one first, in writing and aloud: %s", async (words, mode) => {
  const backend = createBackend();
  const learner = await chattingLearner(backend);
  const search = {
    sessionId: learner.state.sessionId,
    query: words,
    mode: "mixed",
    subjects: [],
    excludedSubjects: [],
  };
  const [found] = (await learner.ask("chat2/card-search", search)).cards;
  expect(found.practiceMode).toBe(mode);
  await learner.say(words);
  expect(learner.state.offers?.[0]?.practiceMode).toBe(mode);
  await backend.close();
});
