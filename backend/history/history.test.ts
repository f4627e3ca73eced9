import { randomUUID } from "node:crypto";
import { afterAll, expect, test } from "vitest";
import type { HistorySession } from "../../src/history/history-records";
import { createBackend } from "../backend";
import { addConversation, changed } from "../conversations/conversations";
import { ruleCorrector } from "../corrections/corrector";
import { chattingLearner } from "../free-chat/chatting-learner.fixture";
import { newWords } from "./new-words";
import { inDepthReview, quickReview } from "./written-review";

const backend = createBackend();
afterAll(() => backend.close());

const createdAt = "2026-05-01T10:00:00.000Z";
const said = (content: string) => [{ id: "u_1", role: "user" as const, content, createdAt }];

test("what was said is found again by kind and page, with its reviews", async () => {
  const learner = await chattingLearner(backend);
  const { ask, email } = learner;
  const list = (kind: string, offset = 0) => ask(`conversations?offset=${offset}&kind=${kind}`);
  expect(await list("conversation")).toEqual({ sessions: [], nextOffset: null });
  await learner.say("Yesterday I go to the market.");
  const { sessions } = await list("conversation");
  expect(sessions).toMatchObject([{ title: "Yesterday I go to the market.", hasCorrections: false }]);

  const review = async (id: string, brief: boolean) => {
    const response = await learner.request("review-stream", { sessionId: id, brief, messages: [], locale: "zh-CN" });
    return JSON.parse((await response.text()).trim().split("\n").at(-1) ?? "").data;
  };
  const [{ id }] = sessions;
  const { brief } = await review(id, true);
  expect(brief.highlights).toEqual([
    { said: "Yesterday I go to the market.", better: "Yesterday I went to the market." },
  ]);
  expect((await review(id, false)).review.sentences).toMatchObject([
    { ok: false, corrected: "Yesterday I went to the market." },
  ]);
  expect((await ask(`conversations/${id}`)).saved).toMatchObject({ brief, review: { focus: [{}] } });
  expect((await list("conversation")).sessions).toMatchObject([{ hasCorrections: true, hasReview: true }]);
  expect(await review("nobody's", true)).toEqual({ nothingNew: true });
  // A review says nothing of what is said after it.
  await learner.say("I have two dog. Their names are Bo and Li.");
  expect((await list("conversation")).sessions).toMatchObject([{ hasCorrections: false, hasReview: false }]);
  expect((await ask(`conversations/${id}`)).saved).toEqual({});
  expect((await review(id, true)).brief.highlights).toHaveLength(2);
  const spoken = {
    sessionId: id,
    user: "I like them.",
    assistant: "So do I.",
    extensions: [],
    connectionId: randomUUID(),
  };
  await ask("chat2/realtime-log", { ...spoken, requestId: randomUUID(), voiceTurnIndex: 1 });
  const { summary, sentences, classSummary } = (await review(id, false)).review;
  expect(classSummary).toEqual({ spokenTurns: 1, learnerTurns: 3 });
  expect(summary).toMatch(/^You said 4 sentences, and I have a suggestion for 2\. I can't judge every sentence\./);
  expect(sentences).toHaveLength(4);

  for (let number = 0; number < 21; number++) {
    const talk = addConversation(backend, { learner: email, topic: "rainy-sunday", place: {}, fromCard: false });
    changed(backend, talk, { messages: said(`Talk ${number}`), endedAt: backend.clock.now() });
  }
  // A mistake that comes back is listed with each sentence, but corrected once.
  await learner.say("I have two dog.");
  expect((await review(id, true)).brief.highlights).toHaveLength(2);

  const first = await list("topic");
  const second = await list("topic", first.nextOffset);
  expect([first.sessions.length, second.sessions.length, second.nextOffset]).toEqual([20, 1, null]);
  const ids = [...first.sessions, ...second.sessions].map((session: HistorySession) => session.id);
  expect(new Set(ids).size).toBe(21);
});

const reviewOf = (said: string) => inDepthReview({ said: [said], talk: [] }, ruleCorrector);

test("only where every sentence is judged does an in-depth review find no issues", () => {
  expect(reviewOf("Could you tell me where my suitcase is?").focus).toEqual([]);
  expect(reviewOf("She wake people because of fire.").focus).toMatchObject([
    { pattern: "I can't judge every sentence." },
  ]);
  // Among other points, it isn't one.
  const { summary, focus } = reviewOf("She wake people because of fire. My sister work here.");
  expect([summary.includes("I can't judge every sentence."), focus.length]).toEqual([true, 1]);
  expect(focus).not.toMatchObject([{ pattern: "I can't judge every sentence." }]);
  // What follows is wrong, too, but the rules don't see that.
  expect(reviewOf("I am waiter and we eat before the work.").sentences).toMatchObject([
    { ok: false, corrected: "I am a waiter" },
  ]);
});

test.each([
  [["Yes.", "In Madrid.", "I like it."], "whole sentences"],
  [["I live in Madrid with my parents.", "I work in a bank there."], "a reason or an example"],
  [["I live in Madrid because my family is there.", "I work in a bank there."], "ask a question, too"],
  [["I live in Madrid because my family is there.", "And where do you live?"], "keeps a talk going"],
])("where nothing is wrong, a quick review takes up how they spoke: %j", (said, next) => {
  expect(quickReview(said, ruleCorrector).spoken).toContain(next);
});

test("new words are those of the coach's that the learner hasn't said, and no names", () => {
  const talk = [
    { id: "a_1", role: "assistant" as const, content: "Is there a shelf for your slippers? Ask Miller.", createdAt },
    ...said("My slippers are in the bath."),
  ];
  expect(newWords(talk)).toEqual([
    { kind: "word", text: "shelf", meaning: expect.any(String), evidence: "Is there a shelf for your slippers?" },
  ]);
});

test("a title ends between two signs", async () => {
  const learner = await chattingLearner(backend);
  const family = "👨‍👩‍👧";
  await learner.say(`${"a".repeat(59)}${family}${family}`);
  const { sessions } = await learner.ask("conversations?offset=0&kind=conversation");
  expect(sessions[0].title).toBe(`${"a".repeat(59)}${family}`);
});

test("what was said about an article that is no longer offered stays, and hides nothing else", async () => {
  const { ask } = await chattingLearner(backend);
  const ids = { sessionId: randomUUID(), requestId: randomUUID() };
  await ask("daily/articles/of-last-year/realtime-log", { ...ids, user: "Why?", assistant: "Because." });
  expect((await ask("conversations?offset=0&kind=reading_qa")).sessions).toMatchObject([
    { id: ids.sessionId, count: 2 },
  ]);
});

test("a finished topic can be learnt again, without losing what was said", async () => {
  const { ask, email } = await chattingLearner(backend);
  const talkedAbout = (topic: string, step: number) => {
    const talk = addConversation(backend, { learner: email, topic, place: { step }, fromCard: false });
    return changed(backend, talk, { messages: said("It rains."), endedAt: backend.clock.now() });
  };
  const talk = talkedAbout("rainy-sunday", 9);
  talkedAbout("rainy-sunday", 9);
  // Hardly begun, it has never been finished.
  talkedAbout("lost-luggage", 0);
  expect(await ask("conversations/relearn-all", {})).toEqual({ count: 1 });
  expect(await ask("conversations/relearn-all", {})).toEqual({ count: 0 });
  expect(await ask(`conversations/${talk.id}/relearn`, {})).toEqual({ topicId: "rainy-sunday" });
  expect((await ask("conversations?offset=0&kind=topic")).sessions).toHaveLength(3);
});
