import { vi } from "vitest";
import { playAlone } from "../audio/playback";
import type { ChatMessage } from "../chat/chat-message";
import { abortable, pause } from "../common/pause";
import type { ClipRecorder } from "../platform/audio-recorder";

// A phone whose microphone hears a numbered take each time, and whose coach speaks without a sound.
vi.mock("../platform/app-state", () => import("../platform/app-state.fixture"));
vi.mock("../platform/audio-recorder", () => import("./talking-phone.fixture"));
vi.mock("../platform/audio-player", () => import("./talking-phone.fixture"));
vi.mock("../platform/audio-session", () => import("./talking-phone.fixture"));
vi.mock("../platform/files", () => import("./talking-phone.fixture"));
vi.mock("../audio/text-reply", () => import("./talking-phone.fixture"));
vi.spyOn(console, "info").mockReturnValue();

export const phone = {
  microphone: { granted: true, canAskAgain: true },
  /** The length of each recording, in seconds. */
  recordings: new Map<string, number>(),
  /** What a recorder that starves of sound makes of any take, in seconds. */
  starved: undefined as number | undefined,
  /** What the coach began to say aloud. */
  heard: [] as string[],
  speechMs: 500,
  /** So many of the next replies come without sound. */
  soundless: 0,
  /** The recorder that has the microphone. Another one fails until it is released. */
  listening: undefined as ClipRecorder | undefined,
  /** Whatever the phone does waits for this, so that a test can slow it down or stop it. */
  step: async (): Promise<void> => {},
};

let takes = 0;

export async function microphonePermission() {
  await phone.step();
  return phone.microphone;
}
export const askForMicrophone = microphonePermission;
export const setAudioMode = () => phone.step();

export function createClipRecorder(): ClipRecorder {
  let startedAt: number | undefined;
  const recorder: ClipRecorder = {
    async prepare() {
      await phone.step();
      if (phone.listening) throw new Error("The microphone is in use");
      phone.listening = recorder;
      await pause(50);
    },
    record() {
      startedAt = Date.now();
    },
    async stop() {
      const seconds = phone.starved ?? (Date.now() - startedAt!) / 1000;
      await phone.step();
      const uri = `file:///cache/take-${++takes}`;
      phone.recordings.set(uri, seconds);
      return uri;
    },
    state: () => ({ recording: startedAt !== undefined, level: -10 }),
    release() {
      if (phone.listening === recorder) phone.listening = undefined;
    },
  };
  return recorder;
}

export function createAudioPlayer({ uri }: { uri: string }) {
  let loaded = false;
  const status = () => ({ loaded, duration: phone.recordings.get(uri) ?? 0 });
  return {
    status,
    onStatus(listener: (now: ReturnType<typeof status>) => void) {
      const load = () => {
        loaded = true;
        listener(status());
      };
      phone.step().then(load, () => {});
    },
    release() {},
  };
}

export const cacheFolder = () => "file:///cache/";
export const files = {
  async info(uri: string) {
    await phone.step();
    return { exists: phone.recordings.has(uri) };
  },
  async readBase64(uri: string) {
    await phone.step();
    if (!phone.recordings.has(uri)) throw new Error("There is no such file");
    return btoa(uri);
  },
  async remove(uri: string) {
    await phone.step();
    phone.recordings.delete(uri);
  },
};

export async function playTextReply({ id, content }: ChatMessage): Promise<boolean> {
  if (phone.soundless > 0) {
    phone.soundless--;
    throw new Error("No sound.");
  }
  phone.heard.push(content);
  return playAlone(id, "reply", async ({ signal, show }) => {
    await abortable(phone.step(), signal);
    show("playing");
    await pause(phone.speechMs, signal);
  });
}

/** Time passes only when the test says so. */
export function holdTime(): void {
  const toFake = ["setTimeout", "clearTimeout", "setInterval", "clearInterval", "Date", "performance"] as const;
  vi.useFakeTimers({ toFake: [...toFake] });
}

export const pass = (milliseconds: number) => vi.advanceTimersByTimeAsync(milliseconds);

/** Lets time pass, in small steps, until nothing fails any more. */
export async function until(check: () => void): Promise<void> {
  for (let waited = 0; ; waited += 50) {
    try {
      return check();
    } catch (error) {
      if (waited > 150_000) throw error;
    }
    await pass(50);
  }
}
