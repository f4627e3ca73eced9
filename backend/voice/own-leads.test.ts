import { randomUUID } from "node:crypto";
import { expect, test, vi } from "vitest";
import { type ChattingLearner, chattingLearner, knowsApp } from "../free-chat/chatting-learner.fixture";
import { thinkingBackend } from "../mind/thinking-backend.fixture";
import { talkingLearner } from "./talking-learner.fixture";
import { voiceLine } from "./voice-line.fixture";

vi.mock("../../src/common/pause", async (real) => ({ ...(await real<object>()), pause: async () => {} }));

const { server, backend } = await thinkingBackend();
const connect = voiceLine();

const understood = { intent: null, needsClarification: false };
const recognition = { ...understood, signals: [], profileFacts: [] };
const question = { dimension: "learning_goal", text: "What do you need English for?" };

/** Talks aloud for some turns, and gives those in which the coach asks the model's question. */
async function asksIn(learner: ChattingLearner): Promise<number[]> {
  server.answers = ({ form, schema, said }) => {
    if (form === "moment") return { good: false };
    const mayAsk = JSON.stringify(schema)?.includes("learning_goal");
    if (form) return { recognition: understood, flow: "continuing", ...(mayAsk && { profile: { question } }) };
    return said.at(-1)?.content.includes(question.text) ? question.text : "I see.";
  };
  const { take } = talkingLearner(backend, learner, await connect(learner));
  const turns: number[] = [];
  for (let turn = 1; turn <= 5; turn++) {
    if ((await take("I like it.")).assistant === question.text) turns.push(turn);
  }
  return turns;
}

test("aloud, the coach asks a newcomer about themselves once in a chat, and nobody who wants nothing remembered", async () => {
  expect(await asksIn(await chattingLearner(backend))).toHaveLength(1);
  const known = await chattingLearner(backend);
  knowsApp(backend, known);
  expect(await asksIn(known)).toEqual([]);
  const discreet = await chattingLearner(backend);
  const { revision: expectedRevision } = await discreet.ask("chat2/profile");
  await discreet.ask("chat2/profile", { action: "set_enabled", enabled: false, expectedRevision });
  expect(await asksIn(discreet)).toEqual([]);
});

test("a voice that invites by itself may do so when something is due, and hears of what", async () => {
  server.answers = () => ({});
  const learner = await chattingLearner(backend);
  const { sessionId } = learner.state;
  const onboarding = { action: "invite", quote: "" };
  const invites = async () => {
    const turn = { sessionId, requestId: randomUUID() };
    const wish = { ...turn, command: null, recognition, learnerText: "I like it.", proactiveOnboarding: true };
    const { nativeProactiveInvitation = false, conversationReply } = await learner.ask("preferences/spoken", wish);
    const said = { user: "I like it.", assistant: "Would you like to see a picture?", extensions: [] };
    await learner.ask("chat2/realtime-log", { ...turn, ...said, ...(nativeProactiveInvitation && { onboarding }) });
    expect(conversationReply.instructions.includes("talk about a picture")).toBe(nativeProactiveInvitation);
    return nativeProactiveInvitation;
  };
  const turns: boolean[] = [];
  for (let turn = 1; turn <= 9; turn++) turns.push(await invites());
  expect(turns.indexOf(true)).toBeGreaterThan(5);
  expect(turns.filter(Boolean)).toHaveLength(1);
  const accepts = { ...recognition, intent: { id: "accept_invitation", parameters: {}, evidence: "Yes" } };
  const wish = { sessionId, requestId: randomUUID(), command: null, recognition: accepts, learnerText: "Yes" };
  expect((await learner.ask("preferences/spoken", wish)).nativeOnboarding).toBeUndefined();
});
