import { vi } from "vitest";
import { playAlone } from "../audio/playback";
import type { ChatMessage } from "../chat/chat-message";
import { pause } from "../common/pause";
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
};

let takes = 0;

export const microphonePermission = async () => phone.microphone;
export const askForMicrophone = microphonePermission;
export const setAudioMode = async () => {};

export function createClipRecorder(): ClipRecorder {
  let startedAt = 0;
  return {
    prepare: () => pause(50),
    record() {
      startedAt = Date.now();
    },
    async stop() {
      const uri = `file:///cache/take-${++takes}`;
      phone.recordings.set(uri, phone.starved ?? (Date.now() - startedAt) / 1000);
      return uri;
    },
    state: () => ({ recording: startedAt > 0, level: -10 }),
    release() {},
  };
}

export const createAudioPlayer = ({ uri }: { uri: string }) => ({
  status: () => ({ loaded: true, duration: phone.recordings.get(uri) }),
  onStatus: () => () => {},
  release() {},
});

export const cacheFolder = () => "file:///cache/";
export const files = {
  info: async (uri: string) => ({ exists: phone.recordings.has(uri) }),
  readBase64: async (uri: string) => btoa(uri),
  remove: async (uri: string) => void phone.recordings.delete(uri),
};

export async function playTextReply({ id, content }: ChatMessage): Promise<boolean> {
  if (phone.soundless > 0) {
    phone.soundless--;
    throw new Error("No sound.");
  }
  phone.heard.push(content);
  return playAlone(id, "reply", ({ signal }) => pause(phone.speechMs, signal));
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
