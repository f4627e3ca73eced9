import { afterAll, afterEach, beforeEach, expect, test, vi } from "vitest";
import { pause } from "../../src/common/pause";
import { BetterMouth } from "./better-mouth";
import { FLITE_RATE } from "./flite";
import type { Manner, Sound } from "./mouth";
import { soundBytes, soundFile } from "./sound-file";
import { SpeechServer } from "./speech-server";
import { type Answer, humOf, speechServer } from "./speech-server.fixture";

const server = await speechServer();
const printed: string[] = [];
const { answers: hums } = server;
let mouth: BetterMouth;

beforeEach(() => {
  Object.assign(server, { asked: [], gone: 0, answers: hums });
  printed.length = 0;
  mouth = new BetterMouth(new SpeechServer({ url: server.url, model: "tts-1" }), (line) => printed.push(line));
});
afterEach(() => void vi.useRealTimers());
afterAll(() => server.close());

const sentence = "I went to the park.";

async function heard(parts: AsyncIterable<Sound>): Promise<Sound[]> {
  const all: Sound[] = [];
  for await (const part of parts) all.push(part);
  return all;
}
const ratesOf = async (text = sentence, manner?: Manner) =>
  (await heard(mouth.say(text, manner))).map((part) => part.rate);

test("a server is asked as it knows it, once for each sentence, and without any key", async () => {
  await heard(mouth.say("That is **very** good.", { voice: "echo", speed: 0.7 }));
  await heard(mouth.say(sentence, { voice: "marin" }));
  await heard(mouth.say(sentence, { voice: "marin" }));
  await heard(mouth.say("🙂"));
  const asked = { path: "/v1/audio/speech", model: "tts-1", response_format: "pcm" };
  expect(server.asked).toEqual([
    { ...asked, key: "Bearer none", input: "That is very good.", voice: "echo", speed: 0.7 },
    { ...asked, key: "Bearer none", input: sentence, voice: "alloy" },
  ]);
});

/** In pieces that end within a sample, and within what stands before the samples. */
function* torn(file: Uint8Array) {
  for (let place = 0; place < file.length; place += 1001) yield file.subarray(place, place + 1001);
}

test.each<[string, number, Answer]>([
  ["plain samples", 24_000, (asked) => torn(soundBytes(humOf(asked)))],
  ["a WAV file", 22_050, (asked) => torn(soundFile(humOf(asked, 22_050)))],
  [
    "a WAV file with a remark, a byte at a time",
    48_000,
    (asked) => {
      const file = soundFile(humOf({ ...asked, speed: 20 }, 48_000));
      const remark = Uint8Array.from([..."LIST\u0003\0\0\0abc\0"].map((letter) => letter.charCodeAt(0)));
      return [file.subarray(0, 36), remark, file.subarray(36)].flatMap((part) =>
        [...part].map((byte) => Uint8Array.of(byte)),
      );
    },
  ],
])("%s: the same sound, at its own rate", async (_name, rate, answers) => {
  server.answers = answers;
  const parts = await heard(mouth.say(sentence));
  expect(new Set(parts.map((part) => part.rate))).toEqual(new Set([rate]));
  const [asked] = server.asked;
  const samples = parts.flatMap((part) => [...part.samples]);
  const { samples: sent } = humOf({ ...asked!, speed: rate === 48_000 ? 20 : 1 }, rate);
  expect(samples).toEqual([...sent]);
  expect(printed).toEqual([]);
});

const breaksOff: Answer = function* (asked) {
  yield soundBytes(humOf(asked));
  throw new Error("The line breaks");
};

test.each<[string, Answer, RegExp]>([
  ["has a fault", () => ({ status: 500, told: { error: { message: "Out of memory" } } }), /Out of memory/],
  ["refuses a field", () => ({ status: 422, told: { detail: "speed: unknown" } }), /speed: unknown/],
  ["sends an MP3", () => [Buffer.from("ID3 and more")], /compressed/],
  ["sends nothing", () => [], /no sound/],
  ["says that it can't, as if all were well", () => [Buffer.from('{"error":"Unexpected endpoint"}')], /endpoint/],
  ["breaks off", breaksOff, /terminated|closed/],
])(
  "where a server %s, the synthesiser speaks for a minute, and the terminal tells why, once",
  async (_name, answers, told) => {
    vi.useFakeTimers({ toFake: ["performance"] });
    server.answers = answers;
    expect((await ratesOf()).at(-1)).toBe(FLITE_RATE);
    const { length } = server.asked;
    vi.advanceTimersByTime(59_000);
    expect(await ratesOf()).toEqual([FLITE_RATE]);
    expect((await mouth.read(sentence)).rate).toBe(FLITE_RATE);
    expect(server.asked).toHaveLength(length);
    vi.advanceTimersByTime(1000);
    await ratesOf();
    expect(server.asked.length).toBeGreaterThan(length);
    expect(printed).toEqual([expect.stringMatching(told)]);

    vi.advanceTimersByTime(60_000);
    server.answers = hums;
    expect(await ratesOf()).not.toContain(FLITE_RATE);
  },
);

/** Lets time pass until the server is left alone, and gives the seconds that it took. */
async function secondsUntilLeft(): Promise<number> {
  const begun = performance.now();
  for (const { gone } = server; server.gone === gone; await vi.advanceTimersByTimeAsync(100))
    await new Promise((resolve) => waitReally(resolve, 2));
  return (performance.now() - begun) / 1000;
}
const waitReally = setTimeout;

test("nobody waits for more than ten seconds for a sentence that doesn't come, nor 25 for a text", async () => {
  vi.useFakeTimers({ toFake: ["performance", "setTimeout", "clearTimeout"] });
  server.answers = async function* (asked) {
    await pause(60_000);
    yield soundBytes(humOf(asked));
  };
  const said = ratesOf();
  expect(Math.abs((await secondsUntilLeft()) - 10)).toBeLessThan(2);
  expect(await said).toEqual([FLITE_RATE]);

  vi.advanceTimersByTime(60_000);
  server.answers = async function* (asked) {
    for (;;) {
      yield soundBytes(humOf(asked));
      await pause(8000);
    }
  };
  const read = mouth.read(sentence);
  expect(Math.abs((await secondsUntilLeft()) - 25)).toBeLessThan(2);
  expect((await read).rate).toBe(FLITE_RATE);

  // It was still sending, and so it is asked for the next text.
  server.answers = hums;
  expect((await mouth.read("I went home.")).rate).not.toBe(FLITE_RATE);
  expect(printed).toHaveLength(1);
});

test("whoever stops listening ends the request, which is no failure", async () => {
  server.answers = async function* (asked) {
    yield soundBytes(humOf(asked));
    await new Promise(() => {});
  };
  const listener = new AbortController();
  const { signal } = listener;
  const stopped = expect(mouth.read(sentence, { signal })).rejects.toThrow("aborted");
  await vi.waitFor(() => expect(server.asked).toHaveLength(1));
  listener.abort();
  await stopped;
  for await (const _part of mouth.say(sentence)) break;
  await vi.waitFor(() => expect(server.gone).toBe(2));
  server.answers = hums;
  expect(await ratesOf()).not.toContain(FLITE_RATE);
  expect(printed).toEqual([]);
});

test("what is read ahead makes room for what somebody waits for", async () => {
  vi.useFakeTimers({ toFake: ["performance", "setTimeout", "clearTimeout"] });
  server.answers = async function* () {
    await new Promise(() => {});
  };
  const ahead = mouth.readAhead("For tomorrow.");
  await vi.waitFor(() => expect(server.asked).toHaveLength(1));
  server.answers = hums;
  for (const now of ["I went home.", sentence]) expect(await ratesOf(now)).not.toContain(FLITE_RATE);
  await vi.advanceTimersByTimeAsync(5000);
  expect(await ahead).toMatchObject({ rate: 24_000 });
  expect(server.asked.map(({ input }) => input)).toEqual(["For tomorrow.", "I went home.", sentence, "For tomorrow."]);
  expect([server.gone, printed]).toEqual([1, []]);
});
