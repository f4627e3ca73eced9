import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { ListenerSet } from "../../../common/listener-set";
import { microphoneFailureNotice } from "./microphone";
import { PushToTalk, type PushToTalkPort } from "./push-to-talk";

const appStates = new ListenerSet<[string]>();
vi.mock("../../../platform/webrtc", () => ({}));
vi.mock("../../../platform/app-state", () => ({ onAppState: (listener: () => void) => appStates.add(listener) }));
beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

const opened = ["response.cancel", "output_audio_buffer.clear", "input_audio_buffer.clear"];
const thrownAway = ["stop discard", "recording off", "input_audio_buffer.clear"];
const tooShort = "Too short. Hold the button while you say a full sentence.";
const committed = ["stop", "recording off", "input_audio_buffer.commit"];

/** A button whose microphone takes 100 ms to open, and all that it does. */
function button(port: Partial<PushToTalkPort> = {}) {
  const log: string[] = [];
  const talk: PushToTalk = new PushToTalk({
    send: (type) => log.push(type),
    acquire: async () => {
      await new Promise((resolve) => setTimeout(resolve, 100));
      return (discard) => log.push(discard ? "stop discard" : "stop");
    },
    recording: (on) => log.push(on ? "recording on" : "recording off"),
    submitted: () => log.push(`submitted ${talk.lastTakeMs}`),
    failed: (message) => log.push(message),
    ...port,
  });
  return { talk, log };
}

const wait = async (milliseconds: number) => void (await vi.advanceTimersByTimeAsync(milliseconds));

test.each<[string, (talk: PushToTalk) => Promise<void>, string[], Partial<PushToTalkPort>?]>([
  [
    "a take counts its tail",
    async (talk) => {
      await wait(250);
      talk.release();
      await wait(320);
    },
    [...committed, "submitted 570"],
  ],
  [
    "a short hold",
    async (talk) => {
      await wait(249);
      talk.release();
    },
    [...thrownAway, tooShort],
  ],
  [
    "once the learner has let go, whatever they press sends what they said, at once",
    async (talk) => {
      await wait(1000);
      talk.release();
      await wait(300);
      void talk.press();
      talk.release();
      talk.release(true);
      await wait(1000);
      talk.release(true);
    },
    [...committed, "submitted 1300"],
  ],
  [
    "the limit in the tail",
    async (talk) => {
      await wait(900);
      talk.release();
      await wait(1000);
    },
    [...committed, "submitted 1000"],
    { maxDurationMs: () => 1000 },
  ],
  [
    "the app is left while the learner speaks",
    async () => {
      await wait(500);
      appStates.emit("background");
    },
    [...committed, "submitted 500"],
  ],
  [
    "the app is left in the tail",
    async (talk) => {
      await wait(500);
      talk.release();
      await wait(100);
      appStates.emit("background");
      appStates.emit("active");
      await wait(1000);
    },
    [...committed, "submitted 600"],
  ],
  [
    "a limit that may not be reached",
    () => wait(1000),
    [...thrownAway, "No more than 1000"],
    { maxDurationMs: 1000, maxDurationError: (limit) => `No more than ${limit}` },
  ],
  [
    "without a tail",
    async (talk) => {
      await wait(300);
      talk.release();
    },
    [...committed, "submitted 300"],
    { tailDelayMs: 0 },
  ],
])("a hold ends once: %s", async (_case, play, end, port) => {
  const { talk, log } = button(port);
  void talk.press();
  await wait(100);
  await play(talk);
  expect(log).toEqual([...opened, "recording on", ...end]);
});

test("a hold that begins while the microphone still opens for mere taps gets it after that, and shows that it waits", async () => {
  const log: string[] = [];
  const { talk, log: done } = button({ preparing: (on) => log.push(on ? "preparing" : "prepared") });
  for (const heldMs of [50, 10]) {
    void talk.press();
    await wait(heldMs);
    talk.release();
  }
  const given = ["recording off", "input_audio_buffer.clear"];
  expect(done).toEqual([...opened, ...given, ...opened, ...given]);
  void talk.press();
  await wait(139);
  expect(done.slice(10)).toEqual([...opened, "stop discard"]);
  expect(log).toEqual(["preparing", "prepared", "preparing", "prepared", "preparing"]);
  await wait(1);
  expect([done.at(-1), log.at(-1)]).toEqual(["recording on", "prepared"]);
  await wait(1000);
  talk.release();
  await wait(320);
  expect(done.at(-1)).toBe("submitted 1320");
});

test("a failure to open shows only while the learner holds", async () => {
  const refused = async () => {
    await new Promise((resolve) => setTimeout(resolve, 100));
    throw new Error("Failed to set engine availability: permission not granted");
  };
  const held = button({ acquire: refused });
  void held.talk.press();
  await wait(100);
  expect(held.log.slice(3)).toEqual([
    "recording off",
    "Voice chat needs microphone access. Allow it and reconnect voice.",
  ]);
  const released = button({ acquire: refused });
  void released.talk.press();
  released.talk.release();
  await wait(100);
  expect(released.log.slice(3)).toEqual(["recording off", "input_audio_buffer.clear"]);
  const absent = button({ acquire: async () => undefined });
  await absent.talk.press();
  expect(absent.log.at(-1)).toBe("Couldn't open the microphone. Please try again.");
});

test.each([
  [
    new Error("Failed to set engine availability: -4010"),
    "No microphone input is available. Check your microphone and reconnect voice.",
  ],
  [
    new Error("Failed to set engine availability: -1"),
    "The microphone could not start. Stop voice and reconnect, then try again.",
  ],
  [new Error("Busy"), "Busy"],
  ["thrown text", "Couldn't open the microphone"],
])("%s reads as its notice", (error, notice) => {
  expect(microphoneFailureNotice(error)).toBe(notice);
});
