import { randomUUID } from "node:crypto";
import { afterEach, expect, onTestFinished, test, vi } from "vitest";
import { pause } from "../../src/common/pause";
import type { JsonRecord } from "../../src/common/read-json";
import type { DailyArticle, DailyArticleList } from "../../src/daily/article-records";
import { type Backend, createBackend } from "../backend";
import { chattingLearner } from "../free-chat/chatting-learner.fixture";
import { localDay } from "../learner/today";
import type { VoiceCall } from "../mind/mind";
import { scriptedMind } from "../mind/scripted-mind";
import { FLITE_RATE, flite } from "../mouth/flite";
import type { Mouth } from "../mouth/mouth";
import { narrate } from "../mouth/narration";
import { articleById, atLevel } from "./library";
import { Narrations } from "./narrations";
import { publishedPieces } from "./published";

vi.mock("../mouth/narration", async () => {
  const { narrate } = await import("../mouth/silent-narration.fixture");
  return { narrate: vi.fn(narrate) };
});

/** Silence has other times than the synthesiser: only of this article are they known. */
const known = vi.hoisted(() => "venice-a2");
vi.mock("./known-times", async (original) => {
  const times = await original<typeof import("./known-times")>();
  return { ...times, knownTimes: new Map([...times.knownTimes].filter(([name]) => name.startsWith(known))) };
});

const MINUTE_MS = 60_000;
const RATE = 24_000;
const WORD_SECONDS = 0.25;

/** A voice that hums for as long as a sentence has words. */
const hum: NonNullable<Mouth["readAhead"]> = async (sentence) => ({
  samples: new Int16Array(sentence.split(" ").length * WORD_SECONDS * RATE).map(
    (_, place) => 8000 * Math.sin(place / 20),
  ),
  rate: RATE,
});

/** A service that takes every call, which goes on until somebody hangs up. */
function call(): VoiceCall {
  let close = () => {};
  const ended = new Promise<void>((resolve) => {
    close = resolve;
  });
  return { answer: async () => "", close, ended };
}

afterEach(() => void vi.useRealTimers());

async function newLearner({ hasBetterVoice = true } = {}) {
  const readAhead = vi.fn(hum);
  const mind = { ...scriptedMind, service: { voices: flite.voices, call } };
  const backend = createBackend({ mind, mouth: hasBetterVoice ? { ...flite, readAhead, reader: "hummer" } : flite });
  onTestFinished(() => backend.close());
  const learner = await chattingLearner(backend);
  const open = async (id = ""): Promise<DailyArticle> => (await learner.ask(`daily/articles/${id}`)).article;
  return { backend, readAhead, learner, open };
}

/** What a player gets: whose voice it is shows in its rate. */
async function sound(backend: Backend, path: string) {
  const file = await backend.fetch(new Request(`http://localhost${path}`));
  expect(file.status).toBe(200);
  const bytes = Buffer.from(await file.arrayBuffer());
  return { rate: bytes.readUInt32LE(24), seconds: (bytes.length - 44) / 2 / bytes.readUInt32LE(24) };
}

test("an article opens before it has been read aloud, and a player waits for its sound", async () => {
  const { backend, open } = await newLearner({ hasBetterVoice: false });
  let read = () => {};
  const whileHeld = new Promise<void>((resolve) => {
    read = resolve;
  });
  const silent = vi.mocked(narrate).getMockImplementation()!;
  vi.mocked(narrate).mockImplementationOnce((...asked) => whileHeld.then(() => silent(...asked)));
  const { audioUrl, words } = await open(known);
  expect(words.at(-1)?.end).toBeGreaterThan(30);
  const heard = vi.fn();
  const playing = sound(backend, audioUrl).then(heard);
  await pause(100);
  expect(heard).not.toHaveBeenCalled();
  read();
  await playing;
  expect(heard).toHaveBeenCalledWith(expect.objectContaining({ rate: FLITE_RATE }));
  const unknown = await backend.fetch(new Request(`http://localhost${audioUrl}0`));
  expect(unknown.status).toBe(404);
});

test("a better voice reads today's page and tomorrow's while nobody talks; what somebody listens to stays", async () => {
  const { backend, readAhead, learner, open } = await newLearner();
  const page = async (): Promise<DailyArticleList> => learner.ask("daily/articles?level=A1");
  backend.clock.advanceToNoon();
  await backend.voices.answer("call", "", {} as Parameters<typeof backend.voices.answer>[2]);
  const [featured] = (await page()).articles;
  const before = await open(featured?.id);
  expect(readAhead).not.toHaveBeenCalled();

  backend.voices.end("call");
  const after = await vi.waitFor(async () => {
    const article = await open(featured?.id);
    expect(article.audioUrl).not.toBe(before.audioUrl);
    return article;
  });
  const { rate, seconds } = await sound(backend, after.audioUrl);
  expect(rate).toBe(RATE);
  expect(seconds).toBeCloseTo(after.words.length * WORD_SECONDS);
  for (const [place, { start }] of after.words.entries()) expect(start).toBeCloseTo(place * WORD_SECONDS, 1);
  expect((await page()).articles[0]?.durationSec).toBe(after.words.at(-1)?.end);
  expect(await sound(backend, before.audioUrl)).toMatchObject({ rate: FLITE_RATE });

  const [next] = publishedPieces(localDay(backend, learner.email, backend.clock.now() + 24 * 3_600_000));
  const { id } = atLevel(next!.piece, "A1");
  await vi.waitFor(async () => expect(await sound(backend, (await open(id)).audioUrl)).toMatchObject({ rate: RATE }));
});

test("where it fails in the middle, it goes on from there later, but not forever", async () => {
  const { backend, readAhead } = await newLearner();
  vi.useFakeTimers({ toFake: ["setTimeout", "clearTimeout"] });
  const narrations = new Narrations(backend);
  const article = articleById("swifts-a2");
  const sentences = article.sentences.map(({ english }) => english);
  const before = narrations.nameOf(article, "nova");
  const fault = new Error("Out of memory");

  readAhead.mockImplementationOnce(hum).mockRejectedValue(fault);
  narrations.readAhead(article, "nova");
  await vi.waitUntil(() => readAhead.mock.calls.length === 2);
  await vi.advanceTimersByTimeAsync(MINUTE_MS);
  expect(readAhead).toHaveBeenCalledTimes(2);
  for (let hour = 0; hour < 24; hour++) await vi.advanceTimersByTimeAsync(60 * MINUTE_MS);
  expect(readAhead).toHaveBeenCalledTimes(4);

  readAhead.mockReset().mockImplementation(hum).mockImplementationOnce(hum).mockRejectedValueOnce(fault);
  narrations.readAhead(article, "nova");
  await vi.waitUntil(() => readAhead.mock.calls.length === 2);
  expect(narrations.nameOf(article, "nova")).toBe(before);
  await vi.advanceTimersByTimeAsync(3 * MINUTE_MS);
  await vi.waitUntil(() => narrations.nameOf(article, "nova") !== before);
  expect(readAhead.mock.calls.map(([sentence]) => sentence)).toEqual([...sentences.slice(0, 2), ...sentences.slice(1)]);
});

/** Opens a short exercise of the chat, and gives what asks for its next step. */
async function exercise({ learner }: Awaited<ReturnType<typeof newLearner>>, mode: string, path: string) {
  await learner.say("Can we do something short?");
  const { sessionId: parentSessionId } = learner.state;
  const cardId = `activity:${mode}`;
  const { selectionId } = await learner.ask("chat2/action", { sessionId: parentSessionId, action: "select", cardId });
  return (action: string, fields: JsonRecord = {}) =>
    learner.ask(path, { parentSessionId, selectionId, action, requestId: randomUUID(), ...fields });
}

test.each([true, false])(
  "a listening activity has the best voice as it begins to play (%j), and keeps it",
  async (plays) => {
    const chat = await newLearner();
    const { backend, open } = chat;
    await backend.voices.answer("call", "", {} as Parameters<typeof backend.voices.answer>[2]);
    const step = await exercise(chat, "news_listening", "chat2/activity-listening");
    const { roundId, playback } = await step("start");
    const play = async () => (await step("play_start", { roundId, positionMs: 0 })).playback.audioUrl;
    if (plays) expect(await play()).toBe(playback.audioUrl);
    backend.voices.end("call");
    const [, id = ""] = /narration\/(.+)-\w+$/.exec(playback.audioUrl) ?? [];
    await vi.waitFor(async () => expect((await open(id)).audioUrl).not.toBe(playback.audioUrl));
    expect((await play()) === playback.audioUrl).toBe(plays);
  },
);

test("whoever chooses another voice hears it in articles", async () => {
  const { backend, readAhead, learner, open } = await newLearner();
  const before = await open("swifts-a2");
  await learner.ask("preferences", { ttsVoice: "fable" });
  expect((await open("swifts-a2")).audioUrl).not.toBe(before.audioUrl);
  await sound(backend, before.audioUrl);
  await learner.ask("daily/articles");
  await vi.waitFor(() =>
    expect(readAhead).toHaveBeenCalledWith(expect.anything(), expect.objectContaining({ voice: "fable" })),
  );
});

test("and in the exercise that they are in the middle of, from its beginning", async () => {
  // A better voice may have read the piece before, and then goes on until it has read that anew.
  const chat = await newLearner({ hasBetterVoice: false });
  const news = await exercise(chat, "news_listening", "chat2/activity-listening");
  const { roundId, playback } = await news("start");
  await news("play_start", { roundId, positionMs: 900 });
  await chat.learner.ask("preferences", { ttsVoice: "fable" });
  const { playback: anew } = await news("play_start", { roundId, positionMs: 900 });
  expect([anew.audioUrl === playback.audioUrl, anew.positionMs]).toEqual([false, 0]);
});

test("a number is said anew in another voice or at another pace, and an answer to the first counts all the same", async () => {
  const chat = await newLearner();
  const numbers = await exercise(chat, "number_listening", "chat2/activity");
  const { roundId, prompt } = await numbers("start");
  const names = [prompt.itemId];
  for (const change of [{ ttsVoice: "fable" }, { speed: 1.2 }]) {
    await chat.learner.ask("preferences", change);
    names.push((await numbers("read")).prompt.itemId);
  }
  expect(new Set(names).size).toBe(3);
  const answered = await numbers("answer", { roundId, itemId: prompt.itemId, answer: prompt.audioText });
  expect(answered).toMatchObject({ correct: 1, index: 1 });
});
