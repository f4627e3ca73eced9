import "./played-coach.fixture";
import { afterEach, expect, test } from "vitest";
import { backend } from "../../backend/test-device";
import { api } from "../api/client";
import type { ChatMessage } from "../chat/chat-message";
import { moveApp } from "../platform/app-state.fixture";
import { line } from "../realtime/session/played-line.fixture";
import { pass, until } from "../realtime/session/played-voice.fixture";
import { coachVoice } from "./played-coach.fixture";

afterEach(() => {
  line.delayMs = 0;
});

type Coach = Awaited<ReturnType<typeof coachVoice>>;

/** How far the coach has come with their first words. */
const moments: Record<string, (coach: Coach) => unknown> = {
  "has been asked to begin": () => expect(line.sent.at(-1)?.type).toBe("response.create"),
  "says the first words": ({ get }) => expect(get().messages.at(-1)?.content).toMatch(/^\S+ \S+/),
  speaks: ({ get }) => expect(get().messages.at(-1)?.content).toMatch(/flowers are\?$/),
};

/** What can come between. */
const disturbances: Record<string, (coach: Coach) => unknown> = {
  "taps the talk button": ({ hold }) => hold(0.01),
  "holds the talk button and says nothing": ({ hold }) => {
    line.model?.misbehave("nobody_speaks");
    return hold();
  },
  "says nothing, and waits for a slow backend": async ({ hold }) => {
    line.model?.misbehave("nobody_speaks");
    const answer = backend.faults.hold("voice/topic-context");
    await hold();
    await pass(6);
    answer();
  },
  "says nothing, and taps the talk button": async ({ get, hold }) => {
    line.model?.misbehave("nobody_speaks");
    await hold();
    await until(() => expect(get().error).toMatch("I didn't hear you"));
    await hold(0.1);
  },
  "turns to the keyboard": ({ get }) => get().interruptReply(),
  "puts the app away for a while": async () => {
    moveApp("background");
    await pass(30);
    moveApp("active");
  },
  "loses the line": () => line.peer?.channel.close(),
};

const cases = Object.keys(disturbances).flatMap((what) => Object.keys(moments).map((when) => [what, when] as const));

async function beginTopic(): Promise<Coach> {
  const coach = await coachVoice();
  void coach.get().start({ restart: true, topicId: "dancing-bees" });
  coach.engine.follow({ active: true });
  return coach;
}

/** The coach's first words are there once, on the screen and in what is saved, and the talk goes on. */
async function hearTopic({ get, reach, talk }: Coach): Promise<void> {
  const content = expect.stringMatching(/^\S.*flowers are\?$/);
  await until(() => expect(get().messages).toMatchObject([{ role: "assistant", content }]));
  await reach("listening");
  await pass(10);
  expect(get()).toMatchObject({ status: "listening", messages: [{ content }] });
  await get().flushSaves();
  const { messages } = await api(`conversations/${get().sessionId}`);
  expect((messages as ChatMessage[]).map(({ content: kept }) => kept)).toEqual([content]);
  await talk();
  expect(get().messages).toHaveLength(4);
}

test.each(cases)("who %s while the coach %s still learns what to talk about", async (what, when) => {
  const coach = await beginTopic();
  await until(() => moments[when]?.(coach));
  await disturbances[what]?.(coach);
  await hearTopic(coach);
});

test.each([100, 200, 300])(
  "on a slow line, so does who taps the talk button %i ms after the coach was asked to begin",
  async (milliseconds) => {
    line.delayMs = 150;
    const coach = await beginTopic();
    await until(() => expect(line.sent.at(-1)?.type).toBe("response.create"));
    await pass(milliseconds / 1000);
    await coach.hold(0.01);
    await hearTopic(coach);
  },
);
