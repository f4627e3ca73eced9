/*
 * Plays speech in a browser page and counts how many sounds it makes at once. The mocked client
 * and fetch get the speech from a browser command and note each path in one shared list, by which
 * the tests tell a download from playback off the device. That list and the replay state outlast a
 * test: playback is stopped after each one, the first test relies on an empty list, and later ones
 * clear it before they look at it.
 */
import { afterEach, beforeAll, beforeEach, expect, test, vi } from "vitest";
import { commands, userEvent } from "vitest/browser";
import type { ChatMessage } from "../chat/chat-message";
import { bytesOfBase64 } from "../common/base64";
import { pause } from "../common/pause";
import { createClipRecorder } from "../platform/audio-recorder";
import { files } from "../platform/files";
import { listenToPage } from "./loudness.fixture";
import { replayMessage } from "./message-replay";
import { replayState, stopReplay } from "./replay-store";
import { playTextReply } from "./text-reply";
import { speakLocalText } from "./text-to-speech";

declare module "vitest/browser" {
  interface BrowserCommands {
    speechOf(text: string): Promise<string>;
  }
}

// Real speech, real files and real players; only the way to the backend is short.

const reply: ChatMessage = {
  id: "reply",
  role: "assistant",
  content: "You hear me while I am still arriving, and you can stop me whenever you like to.",
  createdAt: "",
  speechSessionId: "session",
};
/**
 * Vitest lifts vi.mock above the imports, so the list that the mocks write to must be lifted too.
 */
const requests = vi.hoisted(() => [] as string[]);
vi.mock("../api/client", () => ({
  // The request for a reply carries no text, so the default makes sourceText equal the reply's
  // only piece; ReplySpeech.keep turns away an answer with another text.
  async api(path: string, { text: sourceText = reply.content } = {}) {
    requests.push(path);
    return { audio: await commands.speechOf(sourceText), format: "wav", sourceText };
  },
  authenticatedAudioSource: () => ({ uri: "/speech", headers: {} }),
}));
vi.mock("../platform/http", () => ({
  async httpFetch(uri: string) {
    requests.push(uri);
    // A plain WAV header takes 44 bytes; without it raw samples are left, as the stream player
    // expects them.
    return new Response(bytesOfBase64(await commands.speechOf(reply.content)).slice(44));
  },
}));

let sounding: () => number;
beforeAll(async () => {
  // A page makes no sound before someone has touched it.
  await userEvent.click(document.body);
  sounding = listenToPage();
});
// Vitest runs a function returned from this hook as a cleanup, and the spy is a function; void
// holds it back.
beforeEach(() => void vi.spyOn(console, "info").mockReturnValue());
afterEach(stopReplay);

const heard = () => vi.waitFor(() => expect(sounding()).toBe(1), { interval: 5 });

async function lengthOf(span: Promise<unknown>): Promise<number> {
  const start = performance.now();
  await span;
  return performance.now() - start;
}

/** The most sounds at once until this has ended. */
async function mostSounds(span: Promise<unknown>): Promise<number> {
  // Samples every 5 ms, so an overlap shorter than that can slip through.
  let most = 0;
  let ended = false;
  span.finally(() => {
    ended = true;
  });
  while (!ended) {
    most = Math.max(most, sounding());
    await pause(5);
  }
  return most;
}

test("a text is heard to its end, the next time from the device, and is silent as soon as it is stopped", async () => {
  const text = "Hello, it is good to hear you. How are you, and what have you done today?";
  const spoken = speakLocalText("text", text);
  await heard();
  expect(await lengthOf(spoken)).toBeGreaterThan(2000);
  // The text is cut after its first sentence, which makes two pieces and two requests.
  expect([replayState().status, requests.length]).toEqual(["idle", 2]);

  const again = speakLocalText("text", text);
  await heard();
  stopReplay();
  // A browser may let a last bit be heard after a moment of silence; a player that goes on sounds for seconds.
  let stretches = 0;
  // Each round listens for 300 ms, and the first silent one ends the loop; sound in three rounds
  // running fails the test.
  while (stretches < 3 && (await mostSounds(pause(300))) > 0) stretches++;
  expect(stretches).toBeLessThan(3);
  await again;
  expect(requests).toHaveLength(2);
});

test.each([
  ["another reply", () => playTextReply({ ...reply, id: "other" })],
  ["a text", () => speakLocalText("other", "Now it is my turn, and I have a lot to say.")],
])("a reply is heard as it arrives, and gives way to %s", async (next, play) => {
  const first = playTextReply({ ...reply, id: `before ${next}` });
  await heard();
  const second = play();
  expect(await first).toBe(false);
  // Not awaited yet, because the sampling must go on while the replay state is checked.
  const most = mostSounds(second);
  await vi.waitFor(() => expect(replayState()).toEqual({ status: "playing", id: "other" }));
  expect(await most).toBe(1);
});

test("what was overtaken while it loaded is never heard", async () => {
  requests.length = 0;
  const overtaken = [playTextReply({ ...reply, id: "late" })];
  // By now the first reply has asked for its stream; the other two are started and stopped with no
  // await between, before either can load.
  await vi.waitUntil(() => requests.includes("/speech"), { interval: 1 });
  overtaken.push(playTextReply({ ...reply, id: "later" }), playTextReply({ ...reply, id: "last" }));
  stopReplay();
  expect(await Promise.all(overtaken)).toEqual([false, false, false]);
  expect(await mostSounds(pause(1000))).toBe(0);
});

test("learners hear their own take as often as they like, and the backend's copy once theirs is gone", async () => {
  const recorder = createClipRecorder();
  await recorder.prepare();
  recorder.record();
  await pause(500);
  const audioUri = await recorder.stop();
  const take: ChatMessage = { id: "take", role: "user", content: "Hi.", createdAt: "", audioUri };
  requests.length = 0;
  await replayMessage(take);
  await replayMessage(take);
  expect(requests).toEqual([]);
  await files.remove(audioUri ?? "");
  const again = replayMessage({ ...take, audio: { id: "copy", durationMs: 500 } });
  await heard();
  stopReplay();
  await again;
  expect(requests).toEqual(["voice/audio/copy"]);
});
