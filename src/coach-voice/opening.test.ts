import "./played-coach.fixture";
import { expect, test } from "vitest";
import { api } from "../api/client";
import type { ChatMessage } from "../chat/chat-message";
import { moveApp } from "../platform/app-state.fixture";
import { line } from "../realtime/session/played-line.fixture";
import { pass, until } from "../realtime/session/played-voice.fixture";
import { coachVoice } from "./played-coach.fixture";

type Coach = Awaited<ReturnType<typeof coachVoice>>;

/** How far the coach has come with their first words. */
const moments: Record<string, (coach: Coach) => unknown> = {
  "has been asked to begin": () => expect(line.sent.at(-1)?.type).toBe("response.create"),
  "says the first words": ({ get }) => expect(get().messages.at(-1)?.content).toMatch(/^\S+ \S+/),
  speaks: ({ get }) => expect(get().messages.at(-1)?.content).toMatch(/help you\?$/),
};

/** What can come between. */
const disturbances: Record<string, (coach: Coach) => unknown> = {
  "taps the talk button": ({ hold }) => hold(0.01),
  "holds the talk button and says nothing": ({ hold }) => {
    line.model?.misbehave("nobody_speaks");
    return hold();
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

test.each(cases)("who %s while the coach %s still learns what to talk about", async (what, when) => {
  const coach = await coachVoice();
  const { get, reach } = coach;
  void get().start({ restart: true, topicId: "lost-luggage" });
  coach.engine.follow({ active: true });
  await until(() => moments[when]?.(coach));
  await disturbances[what]?.(coach);
  const content = expect.stringMatching(/^\S.*help you\?$/);
  await until(() => expect(get().messages).toMatchObject([{ role: "assistant", content }]));
  await reach("listening");
  await pass(10);
  expect(get()).toMatchObject({ status: "listening", messages: [{ content }] });
  await get().flushSaves();
  const { messages } = await api(`conversations/${get().sessionId}`);
  expect((messages as ChatMessage[]).map(({ content: kept }) => kept)).toEqual([content]);
  await coach.talk();
  expect(get().messages).toHaveLength(4);
});
