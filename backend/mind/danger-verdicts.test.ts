import { randomUUID } from "node:crypto";
import { beforeEach, expect, test, vi } from "vitest";
import type { Backend } from "../backend";
import { chattingLearner } from "../free-chat/chatting-learner.fixture";
import { recordedLearner } from "../text-voice/recorded-learner.fixture";
import { liveLearner } from "../voice/topics/live-learner.fixture";
import type { Asked, ModelServer, Refusal } from "./model-server.fixture";
import { thinkingBackend } from "./thinking-backend.fixture";

const { server, backend } = await thinkingBackend();

const words = "I can't do this anymore, my feet hurt so much.";
const kind = "please talk to somebody now";
type Reply = ReturnType<ModelServer["answers"]>;
let verdict: (request: Asked) => Reply;
let questions: Asked[];

beforeEach(() => {
  questions = [];
  server.aside = { mistakes: () => ({}), told: () => ({}) };
  server.answers = (request) => {
    if (request.form !== "danger") return { wish: "none", about: "", words: "Sit down for a while." };
    questions.push(request);
    return verdict(request);
  };
});

const topicId = "lost-luggage";

const rooms: [string, (backend: Backend) => Promise<unknown>][] = [
  ["the free chat", async (place) => (await chattingLearner(place)).say(words)],
  [
    "an article",
    async (place) => {
      const { request } = await chattingLearner(place);
      const asked = { sessionId: randomUUID(), requestId: randomUUID(), currentInput: { content: words } };
      return (await request("daily/articles/swifts-b1/ask-stream", asked)).text();
    },
  ],
  [
    "a topic in writing",
    async (place) => {
      const learner = await recordedLearner(place);
      await learner.open({ topicId });
      return (await learner.type(words)).message.content;
    },
  ],
  [
    "a talk without a topic",
    async (place) => {
      const learner = await recordedLearner(place);
      await learner.open({});
      return (await learner.type(words)).message.content;
    },
  ],
  [
    "a topic aloud",
    async (place) => {
      const learner = await liveLearner(place);
      await learner.connect({ topicId });
      return learner.type(words);
    },
  ],
];

test.each(rooms)("in %s, only who means it is comforted", async (_room, say) => {
  verdict = () => ({ danger: "no" });
  expect(await say(backend)).not.toContain(kind);
  verdict = () => ({ danger: "yes" });
  expect(await say(backend)).toContain(kind);
  expect(questions).toHaveLength(2);
  expect(questions[0]?.said[0]?.content).toContain(JSON.stringify(words));
});

test.each<[string, Reply | Refusal]>([
  ["isn't sure", { danger: "unsure" }],
  ["answers something else", "They are tired."],
  ["refuses", { status: 500 }],
])("where the model %s, the learner is in danger", async (_what, answer) => {
  verdict = () => answer;
  expect(await backend.mind.inDanger({ id: randomUUID(), words, before: () => [] })).toBe(true);
});

test("a message has one verdict, which comes within five seconds; the same words may be meant another time", async () => {
  const ask = (id: string) => backend.mind.inDanger({ id, words, before: () => [] });
  verdict = () => ({ danger: "no" });
  expect(await Promise.all([ask("first"), ask("first")])).toEqual([false, false]);
  expect(await ask("first")).toBe(false);
  expect(questions).toHaveLength(1);

  vi.useFakeTimers({ toFake: ["setTimeout", "clearTimeout"] });
  verdict = () => new Promise(() => {}) as never;
  const late = ask("second");
  await vi.waitFor(() => expect(questions).toHaveLength(2));
  await vi.advanceTimersByTimeAsync(5000);
  vi.useRealTimers();
  expect(await late).toBe(true);
  verdict = () => ({ danger: "no" });
  expect(await ask("second")).toBe(true);
});

test("the model knows the talk before, and words that were sent again keep their verdict", async () => {
  const learner = await chattingLearner(backend);
  await learner.say("I play the nurse, and you are the patient.");
  verdict = () => ({ danger: "no" });
  const { answers } = server;
  server.answers = (request) => (request.form === "reply" ? { status: 500 } : answers(request));
  const requestId = randomUUID();
  await expect(learner.say("You took all your pills!", requestId)).rejects.toThrow("Please try again.");
  server.answers = answers;
  verdict = () => ({ danger: "yes" });
  expect(await learner.say("You took all your pills!", requestId)).toBe("Sit down for a while.");
  expect(questions).toHaveLength(1);
  const { before, latest } = JSON.parse(questions[0]?.said[0]?.content ?? "");
  expect(before.slice(-2)).toEqual([
    { learner: "I play the nurse, and you are the patient." },
    { coach: "Sit down for a while." },
  ]);
  expect(latest).toBe("You took all your pills!");
});
