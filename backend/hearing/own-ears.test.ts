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

test("a word with which the take begins is heard, and all that a soft voice says", async () => {
  const { samples: coffee } = await flite.read("Coffee.", { voice: "nova" });
  expect(await ears.hear(coffee.subarray(coffee.findIndex((sample) => Math.abs(sample) > 300)))).toBe("Coffee.");
  for (const words of ["I agree.", "Do you like to read?"]) {
    const { samples } = await flite.read(words, { voice: "echo" });
    const soft = joined([silence, samples, silence]).map((sample, place) => sample / 100 + 12 * Math.sin(place ** 2));
    expect(await ears.hear(soft)).toBe(words);
  }
});

/** The next recogniser that starts hears a voice everywhere, and writes these words. */
function recogniserWrites(write: (sound: Int16Array) => string) {
  const wanted: unknown[] = [];
  const recogniser = Object.assign(new EventEmitter(), {
    unref() {},
    send({ id, sound = new Int16Array(), wanted: what }: RecogniserOrder & { id: number }) {
      wanted.push(what);
      recogniser.emit("message", {
        id,
        voice: Array(Math.ceil(sound.length / 512)).fill(1),
        words: what === "words" ? write(sound) : undefined,
      });
    },
  });
  vi.mocked(fork).mockReturnValueOnce(recogniser as unknown as ChildProcess);
  return wanted;
}

test("a take that nobody waits for any more is dropped between two parts", async () => {
  const wait = new AbortController();
  const wanted = recogniserWrites(() => {
    wait.abort();
    return "Hello.";
  });
  const take = new Int16Array(60 * SPEECH_RATE);
  await expect(new OwnEars().hear(take, { signal: wait.signal })).rejects.toThrow("aborted");
  expect(wanted).toEqual(["voice", "words"]);
});

test("a voice for which the recogniser writes nothing is heard once more, with less silence around it", async () => {
  const lengths: number[] = [];
  recogniserWrites(({ length }) => (lengths.push(length) === 1 ? "" : "Spain."));
  expect(await new OwnEars().hear(new Int16Array(SPEECH_RATE))).toBe("Spain.");
  expect(lengths[0]! - lengths[1]!).toBe(SPEECH_RATE / 4);
});
