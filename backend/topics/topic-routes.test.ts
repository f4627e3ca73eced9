import { afterAll, expect, test } from "vitest";
import type { Topic } from "../../src/topics/topic";
import { createBackend } from "../backend";
import { recordedLearner } from "../text-voice/recorded-learner.fixture";
import { allTopics, openTopics } from "./all-topics";
import { topicPlay } from "./topic-play.fixture";

const backend = createBackend({ log: (line) => expect(line).toContain("One-time code") });
afterAll(() => backend.close());

test("topics are suggested in turn, for the learner's level and without those that are finished", async () => {
  const learner = await recordedLearner(backend);
  const { ask } = learner;
  const next = async (after?: Topic): Promise<Topic> =>
    (await ask(`topics/next${after ? `?excludeId=${after.id}` : ""}`)).topic;
  const first = await next();
  const seen = [first];
  for (let topic = await next(first); topic.id !== first.id; topic = await next(topic)) seen.push(topic);
  expect(seen.map(({ poolPosition }) => poolPosition)).toEqual(seen.map((_, place) => place + 1));
  expect(seen).toHaveLength(Number(first.poolSize));
  const levels = new Set(allTopics.filter(({ id }) => seen.some((topic) => topic.id === id)).map(({ level }) => level));
  expect([...levels].sort()).toEqual(["A1", "A2"]);

  const talk = async (...said: string[]) => {
    await learner.open({ topicId: first.id });
    for (const words of said) await learner.type(words);
    await ask(`conversations/${learner.sessionId}/finish`, { activeMilliseconds: 1000 });
    return ask("achievements/chat", { conversationId: learner.sessionId, quiet: false });
  };
  // Whoever says no more than hello and goodbye has finished nothing.
  expect(await talk("Hello!", "Bye!")).toMatchObject({ show: false, total: { topics: 0 } });
  expect((await next()).id).toBe(first.id);
  const lines = topicPlay(first.id).turns.map((turn) => turn.learner);
  const praise = expect.stringMatching(/^You said \d\d words in English\.$/);
  expect(await talk(...lines)).toMatchObject({ show: true, total: { topics: 1 }, praise });
  expect(await next()).toMatchObject({ id: seen[1]?.id, poolSize: seen.length - 1 });
});

test("a talk that was begun anew and finished doesn't lead back to its first half", async () => {
  const learner = await recordedLearner(backend);
  const underWay = async () => (await learner.ask("conversations/current?topicId=lost-luggage")).conversation?.id;
  await learner.open({ topicId: "lost-luggage" });
  await learner.type("My suitcase isn't here.");
  expect(await underWay()).toBe(learner.sessionId);
  await learner.open({ topicId: "lost-luggage" });
  await learner.type("My suitcase isn't here.");
  await learner.ask(`conversations/${learner.sessionId}/finish`, { activeMilliseconds: 1000 });
  expect(await underWay()).toBeUndefined();
});

test("only who reads Chinese is helped in Chinese", async () => {
  const learner = await recordedLearner(backend);
  const explained = async () => {
    await learner.open({ topicId: "lost-luggage" });
    return (await learner.type('What does "your suitcase" mean?')).message.content;
  };
  expect(await explained()).toContain("行李箱");
  await learner.ask("languages", { nativeLanguage: "es", targetLanguage: "en" });
  expect(await explained()).not.toMatch(/\p{Script=Han}/u);
});

test("the catalogue comes page by page, and every topic has its picture", async () => {
  const { ask } = await recordedLearner(backend);
  const page = (offset: number) => ask(`topics/catalog?offset=${offset}&limit=10`);
  const { items, total } = await page(0);
  expect(items).toHaveLength(10);
  while (items.length < total) items.push(...(await page(items.length)).items);
  expect(items.map(({ id }: Topic) => id).sort()).toEqual(openTopics.map(({ id }) => id).sort());
  // Nobody is asked about a text that they may never have read.
  expect(items.filter(({ dailyFamilyId }: Topic) => dailyFamilyId)).toEqual([]);
  for (const { imageUrl } of items) {
    const picture = await backend.fetch(new Request(`http://localhost${imageUrl}`));
    expect([imageUrl, picture.status, picture.headers.get("Content-Type")]).toEqual([imageUrl, 200, "image/jpeg"]);
  }
  expect((await ask("topics/catalog?offset=0&limit=24&type=news")).items).toMatchObject([{ type: "news" }]);
  const outside = await backend.fetch(new Request("http://localhost/api/media/image/..%2Fcovers%2Fswifts/0"));
  expect(outside.status).toBe(404);
});
