import "../played-coach.fixture";
import { afterEach, expect, test, vi } from "vitest";
import { backend, keyValueStore, network } from "../../../backend/test-device";
import { api } from "../../api/client";
import type { ChatMessage } from "../../chat/chat-message";
import { pause } from "../../common/pause";
import { line, tell } from "../../realtime/session/played-line.fixture";
import { pass, until } from "../../realtime/session/played-voice.fixture";
import { coachVoice } from "../played-coach.fixture";

afterEach(() => {
  network.answer = undefined;
});

const ids = (messages: readonly ChatMessage[]) => messages.map(({ id }) => id);
const kept = async (sessionId = "") => ids((await api(`conversations/${sessionId}`)).messages as ChatMessage[]);

/** The backend answers each save with these words so. */
function refuseSaves(status: number, words = ""): void {
  network.answer = async (request) => {
    const refused = request.url.endsWith("/voice/save") && (await request.clone().text()).includes(words);
    return refused ? Response.json({ error: "No." }, { status }) : backend.fetch(request);
  };
}

test.each([400, 502])(
  "words that the backend answers with %i each time stay, also for the next run, until the learner gives them up",
  async (status) => {
    const before = await coachVoice();
    await before.open();
    await before.talk();
    await pass(5);
    await before.get().flushSaves();
    const { sessionId, messages: saved } = before.get();
    refuseSaves(status);
    await before.talk();
    await before.get().flushSaves();
    await pass(5);
    await before.get().flushSaves();
    expect(before.get()).toMatchObject({ mayDiscard: true, sync: "Some messages are waiting to sync" });
    const { messages } = before.get();
    refuseSaves(status, messages.at(-1)?.id);
    before.engine.close();
    await before.get().flushSaves();

    const coach = await coachVoice(before.accountId);
    void coach.get().start({ resumeSessionId: sessionId });
    coach.engine.follow({ active: true });
    await coach.reach("listening", { mayDiscard: true });
    expect(ids(coach.get().messages)).toEqual(ids(messages));
    await coach.talk();
    expect(ids(coach.get().messages).slice(0, messages.length)).toEqual(ids(messages));
    expect(await kept(sessionId)).toEqual(ids(saved));

    coach.get().discardUnsaved();
    await coach.reach("listening", { mayDiscard: false, sync: "" });
    expect(ids(coach.get().messages)).toEqual(ids(saved));
    await coach.talk();
    await pass(5);
    expect(await kept(sessionId)).toEqual(ids(coach.get().messages));
  },
);

test.each<[when: string, (coach: Awaited<ReturnType<typeof coachVoice>>) => unknown]>([
  ["while the learner talks", () => {}],
  ["as the learner ends the topic", ({ get }) => expect(get().prepareReview()).rejects.toThrow("hasn't synced yet")],
  ["as the learner leaves it", ({ get }) => get().park()],
  [
    "as the learner ends the topic again and again",
    async ({ get }) => {
      for (let end = 0; end < 3; end++) {
        await expect(get().prepareReview()).rejects.toThrow("hasn't synced yet");
        void get().start();
        await pass(1);
      }
    },
  ],
])("after one failure %s nobody is asked to give words up: they are sent again", async (_when, step) => {
  const coach = await coachVoice();
  await coach.open();
  await coach.talk();
  refuseSaves(502);
  await step(coach);
  await until(() => expect(coach.get().sync).not.toBe(""));
  expect(coach.get()).toMatchObject({ mayDiscard: false, sync: "Saved on this device. Tap to retry sync" });
  network.answer = undefined;
  // A phone may correct its clock.
  vi.setSystemTime(Date.now() - 3_600_000);
  await pass(20);
  expect(coach.get()).toMatchObject({ mayDiscard: false, sync: "" });
  expect(await kept(coach.get().sessionId)).toEqual(ids(coach.get().messages));
});

test("whoever leaves a topic doesn't wait until its words are saved", async () => {
  const coach = await coachVoice();
  await coach.open();
  network.answer = (request) => (request.url.endsWith("/voice/save") ? new Promise(() => {}) : backend.fetch(request));
  await coach.talk();
  const left = vi.fn();
  void coach.get().park().then(left);
  await pass(1);
  expect(left).toHaveBeenCalledWith(coach.get().sessionId);
});

test("words that don't arrive keep nobody from a topic begun earlier, which doesn't speak of them either", async () => {
  const coach = await coachVoice();
  await coach.open();
  const { sessionId } = coach.get();
  coach.engine.follow({ active: false });
  await coach.get().park();
  await coach.open("wrong-bill");
  const left = coach.get().sessionId;
  network.answer = async (request) => {
    if (!request.url.endsWith("/voice/save")) return backend.fetch(request);
    await pause(10_000);
    throw new TypeError("Network request failed");
  };
  await coach.talk();
  coach.engine.follow({ active: false });
  await coach.get().park();
  const { messages } = coach.get();
  void coach.get().resume(sessionId!);
  coach.engine.follow({ active: true });
  await pass(1);
  expect(coach.get()).toMatchObject({ status: "listening", sessionId });
  await pass(10);
  expect(coach.get().sync).toBe("");
  network.answer = undefined;
  await pass(20);
  expect(await kept(left)).toEqual(ids(messages));
});

test("three seconds in which nothing can be saved offer nobody to give up words, whenever they come", async () => {
  const coach = await coachVoice();
  await coach.open();
  for (let moment = 0; moment < 15; moment++) {
    await coach.get().sendText("I came from Rome.");
    await pass(moment);
    refuseSaves(502);
    for (let tenth = 0; tenth < 30; tenth++) {
      await pass(0.1);
      expect({ moment, mayDiscard: coach.get().mayDiscard }).toEqual({ moment, mayDiscard: false });
    }
    network.answer = undefined;
    await pass(20);
    expect(coach.get().sync).toBe("");
  }
});

test("words arrive though the backend breaks down at those of an earlier conversation", async () => {
  const coach = await coachVoice();
  await coach.open();
  const { sessionId = "" } = coach.get();
  refuseSaves(502, sessionId);
  await coach.talk();
  coach.get().stop(undefined, true);
  await coach.open("two-offers");
  await coach.talk();
  await pass(5);
  expect(coach.get()).toMatchObject({ mayDiscard: false, sync: "" });
  expect(await kept(coach.get().sessionId)).toEqual(ids(coach.get().messages));
});

test("on a device that can't write a topic is talked through, and ends with all of its words", async () => {
  const coach = await coachVoice();
  const full = vi.spyOn(keyValueStore, "set").mockRejectedValue(new Error("The quota has been exceeded."));
  await coach.open();
  refuseSaves(429);
  await coach.talk();
  await until(() => expect(coach.get().sync).toMatch("Couldn't save on this device."));
  network.answer = undefined;
  while (coach.get().reviewRequested === 0) await coach.talk();
  const { sessionId, messages } = coach.get();
  expect(await coach.get().prepareReview()).toBe(sessionId);
  await pass(60);
  expect(coach.get()).toMatchObject({ reviewRequested: 1, sync: "" });
  expect(await kept(sessionId)).toEqual(ids(messages));
  full.mockRestore();
});

test("what was said aloud is on the device once it is understood, however long the coach thinks", async () => {
  const coach = await coachVoice();
  await coach.open();
  await pass(5);
  line.model?.misbehave("no_answer");
  await coach.hold();
  const take = coach.get().messages.at(-1);
  const transcript = "It's a green suitcase.";
  tell({ type: "conversation.item.input_audio_transcription.completed", item_id: take?.id, transcript });
  await until(() => expect(coach.get().messages.at(-1)).toMatchObject({ role: "user", content: transcript }));
  expect(keyValueStore.entries.get(`quorvel.outbox.v1:${coach.accountId}`)).toContain(transcript);
});
