import { randomUUID } from "node:crypto";
import { beforeEach, expect, test, vi } from "vitest";
import { thinkingBackend } from "../mind/thinking-backend.fixture";
import { liveLearner } from "../voice/topics/live-learner.fixture";
import { recordedLearner } from "./recorded-learner.fixture";

const { server, backend } = await thinkingBackend();
beforeEach(() => {
  server.asked.length = 0;
  server.aside = { mistakes: () => ({ mistakes: [] }), told: () => ({}) };
  server.answers = ({ form }) =>
    form ? { seen: "A red suitcase with two wheels.", words: "A red one!" } : "I like it.";
});

const topicId = "lost-luggage";
const photo = { kind: "photo", image: "/9j/".repeat(8) };
const address = `data:image/jpeg;base64,${photo.image}`;
const letter = (intent: string) => ({ kind: "text", text: "Dear Anna,\nthe sea sings at night.", intent });
const picturesIn = (body: object) => JSON.stringify(body).split(address).length - 1;

/** Talks live, and shares as the app does. */
async function talkingLearner() {
  const learner = await liveLearner(backend);
  const { sessionId } = await learner.connect({ topicId });
  return {
    ...learner,
    share: (body: object, requestId: string = randomUUID()) =>
      learner.ask("text-voice/turn", { sessionId, requestId, ...body }),
    /** What the coach is told for its next reply. */
    async toldNext(): Promise<string> {
      const args = { latestLearnerText: "What did I show you?", recognition: null };
      const call = { sessionId, name: "resolve_realtime_next_turn", callId: randomUUID(), args };
      return (await learner.ask("voice/tool", call)).instructions;
    },
  };
}

test.each([
  ["ask", /whether they would like to talk about it/, /lead back/],
  ["discuss", /ask them one question about it/, /lead back/],
  ["practice", /one useful sentence/, /lead back/],
  ["correct", /no mistake was found.*lead back/s, /ask them one/],
])("a text to “%s” is answered by that wish, and known later", async (intent, asked, not) => {
  const { share, toldNext } = await talkingLearner();
  const { message, userMessage } = await share({ attachment: letter(intent) });
  expect([userMessage.content, message.content]).toEqual(["Shared some text", "I like it."]);
  const [{ instructions, said } = { instructions: "", said: [] }] = server.asked;
  expect(instructions).toMatch(asked);
  expect(instructions).not.toMatch(not);
  expect(said.at(-1)?.content).toBe('Shared some text\n"Dear Anna,\\nthe sea sings at night."');
  expect(await toldNext()).toContain("the sea sings at night.");
});

test("a photo is seen with the words to it, and what it shows is known later", async () => {
  const { share, toldNext, ask } = await talkingLearner();
  const { message, userMessage } = await share({ text: "This is my suitcase.", attachment: photo });
  expect(message.content).toBe("A red one!");
  const newest = [
    { type: "text", text: "This is my suitcase." },
    { type: "image_url", image_url: { url: address } },
  ];
  expect(server.asked[0]?.said.at(-1)).toEqual({ role: "user", content: newest });
  expect(await toldNext()).toContain("A red suitcase with two wheels.");
  const { attachment } = await ask("text-voice/attachment", { id: userMessage.attachment.id });
  expect(attachment).toMatchObject({ image: address });
  expect(attachment).not.toHaveProperty("seen");
});

test("a model that can't see says so, and one that doesn't answer at all is asked again", async () => {
  const { open, turn } = await recordedLearner(backend);
  await open({ topicId });
  const { answers } = server;
  server.answers = (asked) => (picturesIn(asked.body) ? { status: 400 } : answers(asked));
  expect((await turn({ attachment: photo })).message.content).toMatch(/^Thank you for the picture; I can't see it/);
  server.answers = () => ({ status: 402 });
  const request = randomUUID();
  await expect(turn({ attachment: photo }, request)).rejects.toThrow("no credit left");
  server.answers = answers;
  expect((await turn({ attachment: photo }, request)).message.content).toBe("A red one!");
});

test("material that is sent again and again is thought about once", async () => {
  const { share } = await talkingLearner();
  let answer = (_words: string) => {};
  server.answers = () =>
    new Promise((resolve) => {
      answer = resolve;
    });
  const request = randomUUID();
  const both = [1, 2].map(() => share({ attachment: letter("ask") }, request));
  await vi.waitFor(() => expect(server.asked).toHaveLength(1));
  answer("A letter!");
  const [one, other] = await Promise.all(both);
  expect(other).toEqual(one);
  expect(await share({ attachment: letter("ask") }, request)).toEqual(one);
  expect(server.asked).toHaveLength(1);
});

test("whoever shares their despair is comforted, with a model and without", async () => {
  const { share } = await talkingLearner();
  for (const shared of [
    { text: "I want to die.", attachment: photo },
    { attachment: { kind: "text", intent: "discuss", text: "I want to die." } },
  ])
    expect((await share(shared)).message.content).toMatch(/^I'm so sorry that you feel like this/);
  expect(server.asked.map(({ form }) => form)).toEqual(["danger", "danger"]);
});
