import { type ChildProcess, fork } from "node:child_process";
import { EventEmitter } from "node:events";
import { afterEach, expect, test, vi } from "vitest";
import { flite } from "../mouth/flite";
import { joined } from "../mouth/whole-sound";
import { SPEECH_RATE } from "./ears";
import { OwnEars } from "./own-ears";
import type { RecogniserOrder } from "./recogniser-worker";

vi.mock("node:child_process", { spy: true });
afterEach(() => void vi.mocked(fork).mockRestore());

const ears = new OwnEars();
const click = new Int16Array(800).fill(9000);
const silence = new Int16Array(3 * SPEECH_RATE);

test("a new recogniser hears the take with which the last one died; if that dies, too, the learner is told to write", async () => {
  const { fork: start } = await vi.importActual<typeof import("node:child_process")>("node:child_process");
  const dying = ((...how: Parameters<typeof fork>) => {
    const recogniser = start(...how);
    recogniser.kill("SIGKILL");
    return recogniser;
  }) as typeof fork;
  const { samples } = await flite.read("I like green tea.", { voice: "echo" });
  vi.mocked(fork).mockImplementationOnce(dying).mockImplementationOnce(dying);
  await expect(ears.hear(samples)).rejects.toThrow("Please write instead");
  vi.mocked(fork).mockImplementationOnce(dying);
  expect(await ears.hear(samples)).toBe("I like green tea.");
});

test("a short answer is heard once, also after a tap and a long thought, and where the take ends with it; noise is no words", async () => {
  for (const [voice, words] of [
    ["nova", "Again."],
    ["echo", "My sister."],
    ["fable", "With my friends."],
  ] as const) {
    const { samples } = await flite.read(words, { voice });
    const end = samples.findLastIndex((sample) => Math.abs(sample) > 300);
    expect(await ears.hear(joined([click, silence, samples.subarray(0, end)]))).toBe(words);
  }
  for (const words of ["Maybe", "My sister"]) {
    const { samples } = await flite.read(words, { voice: "fable" });
    const inNoise = joined([samples, silence]).map((sample, place) => sample / 2 + 300 * Math.sin(place ** 2));
    expect((await ears.hear(inNoise)).replace(/\.$/, "")).toBe(words);
  }
  const beeps = new Int16Array(320_000).map((_, place) => (place % 16_000 < 3000 ? 8000 * Math.sin(place / 4) : 0));
  for (const noise of [click, beeps]) expect(await ears.hear(noise)).toBe("");
});

test("a take that nobody waits for any more is dropped between two parts", async () => {
  const wanted: unknown[] = [];
  const wait = new AbortController();
  const recogniser = Object.assign(new EventEmitter(), {
    unref() {},
    send(order: RecogniserOrder & { id: number }) {
      wanted.push(order.wanted);
      if (order.wanted === "words") wait.abort();
      recogniser.emit("message", { id: order.id, voice: Array(2000).fill(1), words: "Hello." });
    },
  });
  vi.mocked(fork).mockReturnValueOnce(recogniser as unknown as ChildProcess);
  const take = new Int16Array(60 * SPEECH_RATE);
  await expect(new OwnEars().hear(take, { signal: wait.signal })).rejects.toThrow("aborted");
  expect(wanted).toEqual(["voice", "words"]);
});
