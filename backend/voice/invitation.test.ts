import { randomUUID } from "node:crypto";
import { expect, test, vi } from "vitest";
import { mistakesOf } from "../corrections/kept-mistakes";
import { sessionOf } from "../free-chat/chat-sessions";
import { chattingLearner, knowsApp } from "../free-chat/chatting-learner.fixture";
import type { Asked, ModelServer } from "../mind/model-server.fixture";
import { thinkingBackend } from "../mind/thinking-backend.fixture";

const { server, backend } = await thinkingBackend();

const wrong = "My sister work in a hospital.";
const better = "My sister works in a hospital.";
const found = ({ said: [messages] }: Asked) =>
  messages?.content.includes(wrong) ? { mistakes: [{ message: 1, said: wrong, better, why: "She “works”." }] } : {};

test("aloud, the coach invites only after a turn that the model calls a good moment, and asks it once for each", async () => {
  server.aside = { mistakes: found, told: () => ({}) };
  const moments = () => server.asked.filter(({ form }) => form === "moment");
  let judged: ReturnType<ModelServer["answers"]> = { good: false };
  server.answers = ({ form }) => (form === "moment" ? judged : {});

  const learner = await chattingLearner(backend);
  knowsApp(backend, learner);
  const { sessionId } = learner.state;
  const turn = (user: string) => ({ sessionId, requestId: randomUUID(), user, assistant: "I see.", extensions: [] });
  const say = async (user: string) => {
    const saved = turn(user);
    for (const _time of ["first", "again"]) await learner.ask("chat2/realtime-log", saved);
  };
  const invitation = async () => (await learner.ask("chat2/review-ready", { sessionId })).text;

  await say(wrong);
  await vi.waitFor(() => expect(mistakesOf(backend, learner.email, wrong)).toHaveLength(1));
  for (let count = 2; count < 6; count++) await say(`Sentence ${count}.`);
  expect(moments()).toEqual([]);
  for (let count = 6; count < 10; count++) await say(`Sentence ${count}.`);

  for (const answer of [{ good: false }, "Yes!", { status: 500 }]) {
    judged = answer;
    const before = moments().length;
    await say("Next question, please.");
    await vi.waitFor(() => expect(moments().length).toBeGreaterThan(before));
    expect(await invitation()).toBeUndefined();
  }
  judged = { good: true };
  await say("That was all.");
  await vi.waitFor(async () => expect(await invitation()).toContain("My sister work in a hospital"));
  const newest = '{"learner":"That was all."},{"coach":"I see."}]';
  expect(moments().filter(({ said }) => said[0]?.content.endsWith(newest))).toHaveLength(1);

  // Meanwhile, the practice is prepared: nobody waits for it after a yes.
  await vi.waitFor(() => expect(sessionOf(backend, learner.email, sessionId).notes.ahead).toBeDefined());
  server.asked.length = 0;
  const yes = { sessionId, requestId: randomUUID(), connectionId: "one", focus: null };
  const { reviewDecision } = await learner.ask("chat2/review-context", yes);
  expect([reviewDecision.points[0].improved, server.asked]).toEqual([better, []]);
});
