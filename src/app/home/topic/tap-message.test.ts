import { beforeEach, expect, test, vi } from "vitest";
import { replayMessage } from "../../../audio/message-replay";
import { publishReplay, replayState } from "../../../audio/replay-store";
import type { ChatMessage } from "../../../chat/chat-message";
import { coachVoice } from "../../../coach-voice/played-coach.fixture";
import { line } from "../../../realtime/session/played-line.fixture";
import type { ConversationState } from "../../../topics/conversation-session";
import { scriptedEngine } from "./scripted-engine.fixture";
import { tapMessage } from "./tap-message";
import type { Pipeline } from "./topic-state";

vi.mock("../../../audio/message-replay", () => ({ replayMessage: vi.fn(async () => {}) }));
vi.mock("../../../platform/alerts", () => ({ showAlert: vi.fn() }));

beforeEach(() => vi.mocked(replayMessage).mockClear());

const speaking = { status: "speaking", playingId: "live" } as const;

test.for<[when: string, Pipeline, Partial<ConversationState>, Partial<ChatMessage>, told: string[], replayed: boolean]>(
  [
    ["the coach listens", "realtime", { status: "listening" }, {}, ["interrupt"], true],
    ["the learner talks", "realtime", { recording: true }, {}, [], false],
    ["the microphone opens", "realtime", { preparing: true }, {}, [], false],
    ["the live voice speaks", "realtime", speaking, {}, ["suppress"], true],
    ["the live voice speaks it", "realtime", speaking, { id: "live" }, [], false],
    ["a recorded reply plays", "staged", speaking, {}, ["interrupt"], true],
    ["a recorded reply is on its way", "staged", { status: "thinking" }, {}, [], true],
    ["it is the reply that plays", "staged", speaking, { id: "live" }, ["interrupt"], false],
    ["its reply is spoken piece by piece", "staged", speaking, { mustFinishPlayback: true }, [], false],
  ],
)("a tap on a message while %s", async ([, mode, state, message, expected, replayed]) => {
  const told: string[] = [];
  const { engine, know } = scriptedEngine("it:", told);
  know(state);
  const tapped: ChatMessage = { id: "old", role: "assistant", content: "Hello", createdAt: "", ...message };
  await tapMessage(tapped, engine.session.get(), mode);
  expect(told).toEqual(expected.map((order) => `it: ${order}`));
  expect(vi.mocked(replayMessage).mock.calls).toEqual(replayed ? [[tapped]] : []);
});

test("the answer to what was just said doesn't sound over a message that is heard again", async () => {
  const coach = await coachVoice();
  await coach.open();
  await coach.hold();
  const [opening] = coach.get().messages;
  await tapMessage(opening!, coach.get(), "realtime");
  await coach.reach("speaking");
  expect([line.muted, vi.mocked(replayMessage).mock.calls]).toEqual([true, [[opening]]]);
  coach.engine.close();
});

test("whoever hears one message after another again isn't shown their texts", async () => {
  const coach = await coachVoice();
  await coach.open();
  await coach.hold();
  await coach.reach("speaking");
  await coach.reach("listening");
  const [opening, , answer] = coach.get().messages;
  publishReplay({ status: "playing", id: opening!.id });
  await tapMessage(answer!, coach.get(), "realtime");
  await coach.get().sendMaterial("It's green.");
  expect(vi.mocked(replayMessage).mock.calls).toEqual([[answer]]);
  expect(coach.get().messages.filter(({ toRead }) => toRead)).toEqual([]);
  coach.engine.close();
});

test("a second tap stops a message that is heard again", async () => {
  publishReplay({ status: "playing", id: "old" });
  const { engine } = scriptedEngine("it:", []);
  await tapMessage({ id: "old", role: "user", content: "", createdAt: "" }, engine.session.get(), "text");
  expect([replayState().status, vi.mocked(replayMessage).mock.calls]).toEqual(["idle", []]);
});
