import "./played-coach.fixture";
import { expect, test } from "vitest";
import { backend } from "../../backend/test-device";
import { api } from "../api/client";
import type { ChatMessage } from "../chat/chat-message";
import { bodies } from "../realtime/session/played-voice.fixture";
import { coachVoice } from "./played-coach.fixture";

const ids = (messages: readonly ChatMessage[]) => messages.map(({ id }) => id);

test.each(["compiled", "gated", "plain"] as const)(
  "a topic is talked through, from the coach's first words to the last, and all of it is kept: %s",
  async (liveTurns) => {
    backend.topicEngine.liveTurns = liveTurns;
    const coach = await coachVoice();
    await coach.open();
    let turns = 0;
    for (; coach.get().reviewRequested === 0; turns++) await coach.talk();
    expect(coach.get()).toMatchObject({ status: "idle", error: "", sync: "", task: { kind: "roleplay" } });
    expect(coach.seen.slice(0, 7)).toEqual([
      ...["connecting", "listening", "speaking", "listening"],
      ...["thinking", "speaking", "listening"],
    ]);
    const { messages } = coach.get();
    expect(messages.filter(({ role, audioUri }) => role === "user" && audioUri)).toHaveLength(turns);
    expect(messages.at(-1)?.content).toMatch(/enjoy your trip!$/);
    expect(await bodies("voice/meter")).toHaveLength(turns + 1);

    const id = await coach.get().prepareReview();
    const kept = await api(`conversations/${id}`);
    expect(ids(kept.messages as ChatMessage[])).toEqual(ids(messages));
    coach.engine.close();
  },
);
