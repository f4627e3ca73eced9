import { randomUUID } from "node:crypto";
import { beforeEach, expect, test } from "vitest";
import type { JsonRecord } from "../../src/common/read-json";
import { latestWords } from "../mind/model-server.fixture";
import { thinkingBackend } from "../mind/thinking-backend.fixture";
import { offerTopic } from "../topics/topic-play.fixture";
import { recordedLearner } from "./recorded-learner.fixture";

const { server, backend } = await thinkingBackend();
beforeEach(() => {
  server.asked.length = 0;
  server.aside = { mistakes: () => ({ mistakes: [] }), told: () => ({}) };
});

const topicId = "lost-luggage";
const leads = (answer: JsonRecord) => {
  server.answers = () => ({ wish: "none", about: "", words: "I see.", ...answer });
};
const newest = () => String(server.asked.at(-1)?.said.at(-1)?.content);

test("a model leads through a topic, asked once for each message, and the plan follows it to the end", async () => {
  const { open, type, take } = await recordedLearner(backend);
  await open({ topicId });
  leads({ step: 1, words: "A cheese for your grandmother! Ask me where it is." });
  const begun = await type("My suitcase was full of cheese.");
  expect(begun).toMatchObject({
    message: { content: "A cheese for your grandmother! Ask me where it is." },
    end: false,
  });
  expect(begun.cards).toMatchObject([{ activity: { kind: "repeat" } }]);

  // What the coach passes over comes into view all the same, and the practice is over.
  leads({ step: 4 });
  const { result } = await take({ words: "Where is it? It is red." });
  expect([newest(), result.cards]).toMatchObject([
    expect.stringMatching(/^The open step is 1\./),
    [{ activity: { kind: "roleplay" }, picture: { id: topicId } }],
  ]);
  leads({ step: 9, words: "That is all." });
  expect((await type("A toothbrush.")).end).toBe(false);
  leads({ step: 6, words: "One more thing: how old is she?" });
  expect((await type("Thank you.")).end).toBe(false);
  leads({ step: 6, words: "Goodbye!" });
  expect((await type("Ninety.")).end).toBe(true);
  expect(server.asked).toHaveLength(5);
  expect(new Set(server.asked.map(({ instructions }) => instructions)).size).toBe(1);
});

test("whoever wants another voice, level or share of their own language has it from the next reply on", async () => {
  const { open, type } = await recordedLearner(backend);
  await open({ topicId });
  for (const [wish, about, setting] of [
    ["level", "B1", { freeChatLevel: "B1" }],
    ["own_language", "more", { chinese: "more" }],
    ["level", "the moon", undefined],
  ] as const) {
    leads({ wish, about, step: 0 });
    const { preferences } = await type("Please change that.");
    if (setting) expect(preferences).toMatchObject(setting);
    else expect(preferences).toBeUndefined();
  }
  expect(server.asked.at(-1)?.instructions).toContain("CEFR level B1");
  leads({ wish: "stop", step: 0, words: "Goodbye!" });
  expect((await type("I must go.")).end).toBe(true);
});

test("what the model fails at is answered when it is sent again, from where the talk stood", async () => {
  const { open, type, turn } = await recordedLearner(backend);
  await open({ topicId });
  server.answers = () => ({ status: 402 });
  const request = randomUUID();
  await expect(turn({ text: "It is red." }, request)).rejects.toThrow("no credit left");
  leads({ step: 2, words: "Red!" });
  expect((await turn({ text: "It is red." }, request)).message.content).toBe("Red!");
  leads({ step: 2 });
  for (const said of ["Wait.", "My phone rings.", "Now?"]) await type(said);
  expect(latestWords(server.asked.at(-1)!)).toBe("Now?");
  expect(newest()).toMatch(/^The open step is 2\. .*lead to the next one/);
});

test("only who reads the coach is answered in their own language, too", async () => {
  const learner = await recordedLearner(backend);
  const { open, type, ask, email, chat } = learner;
  await ask("languages", { nativeLanguage: "es", targetLanguage: "en" });
  leads({ step: 0 });
  await open({ topicId });
  await type("Hello!");
  expect(server.asked.at(-1)?.instructions).toContain("your voice can say nothing else");

  offerTopic(backend, email, topicId);
  const { offers, sessionId } = await chat.visit();
  await ask("chat2/action", { action: "select", sessionId, cardId: offers[0]?.id, resumeVoice: false });
  await open({ topicId });
  await type("Hello!");
  expect(server.asked.at(-1)?.instructions).toContain("add a sentence in Spanish");
});
