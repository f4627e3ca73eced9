import { afterAll, afterEach, beforeAll, beforeEach, expect, test, vi } from "vitest";
import type { JsonRecord } from "../../src/common/read-json";
import { type ModelServer, modelServer } from "../mind/model-server.fixture";
import { earsFor } from "./named-words.fixture";
import { Transcriber, wordsIn } from "./transcriber";

const loud = new Int16Array(32_000).map((_, place) => 3000 * Math.sin(place / 10));
const key = "sk-very-secret-1234";
const printed: string[] = [];
let server: ModelServer;
beforeAll(async () => {
  server = await modelServer();
});
beforeEach(() => {
  server.habit = {};
  printed.length = 0;
});
afterEach(() => void vi.useRealTimers());
afterAll(() => server.close());

/** Ears behind the server, where the app itself would hear something else. */
function transcriber(model = "gpt-transcribe", others = earsFor("The app heard this.")) {
  return new Transcriber({ url: server.url, key, model }, { others, log: (line) => void printed.push(line) });
}

/** Lets the server write one text after another, and gives what it was asked for each. */
function writes(...texts: string[]): JsonRecord[] {
  const asked: JsonRecord[] = [];
  server.heard = ({ file: _, ...fields }) => {
    asked.push(fields);
    return texts[asked.length - 1] ?? "Hello.";
  };
  return asked;
}

test("a silent take isn't sent, and what is no speech counts as silence", async () => {
  const asked = writes();
  expect(await transcriber().hear(new Int16Array(16_000).fill(20))).toBe("");
  expect(asked).toEqual([]);
  const transcripts = ["[BLANK_AUDIO]", " (wind blowing) ", "", "...", "[noise] Yes, 3."];
  expect(transcripts.map(wordsIn)).toEqual(["", "", "", "", "Yes, 3."]);
});

test("a line that a server breaks within a sentence is one sentence", async () => {
  writes(" Yesterday I have\n seen my\r\n brother.\n");
  expect(await transcriber("whisper-1").hear(loud)).toBe("Yesterday I have seen my brother.");
});

const wordForWord = expect.stringMatching(/^Transcribe the learner word for word(?!.*native speaker)/);
const withAccent = expect.stringMatching(/^Transcribe .* native speaker of Korean.* English or Korean/);
test.each<[string, string | undefined, JsonRecord]>([
  ["gpt-transcribe", "ko", { prompt: withAccent, languages: ["en", "ko"] }],
  ["gpt-transcribe", undefined, { prompt: wordForWord }],
  ["gpt-4o-transcribe", "ko", { prompt: withAccent }],
  ["whisper-1", "ko", { language: "en" }],
])("%s is told of the accent %s in its own way", async (model, accent, guidance) => {
  const asked = writes();
  await transcriber(model).hear(loud, { accent });
  expect(asked).toEqual([{ model, ...guidance }]);
});

test.each([
  ["the hint", "Transcribe the learner word for word, in the language they speak."],
  ["a short part of it", "Keep grammar mistakes."],
  ["the hint after a word", "Yes. The speaker is a native speaker of Korean, is learning English"],
  ["too many words for two seconds", "word ".repeat(14)],
  ["letters of another language", "Продолжить"],
])("%s, written down for unclear sound, is nobody's sentence: it is asked for once more", async (_what, invented) => {
  const asked = writes(invented, "Continue.");
  expect(await transcriber().hear(loud, { accent: "ko" })).toBe("Continue.");
  expect(asked[1]).toEqual({ model: "gpt-transcribe", languages: ["en"] });
});

test("words that only sound like the hint stay the learner's own", async () => {
  const asked = writes("English or Korean.", "English or Korean.", "I am a native speaker of Korean.", "Korean.");
  const ears = transcriber();
  const hear = () => ears.hear(loud, { accent: "ko" });
  expect([await hear(), await hear(), await hear()]).toEqual([
    "English or Korean.",
    "I am a native speaker of Korean.",
    "Korean.",
  ]);
  expect(asked).toHaveLength(4);
});

test("the app itself hears what the server can't, and the terminal tells each reason once", async () => {
  const ears = transcriber();
  const hear = () => ears.hear(loud);
  server.heard = { status: 401, error: { message: `Incorrect API key provided: ${key}.` } };
  expect([await hear(), await hear()]).toEqual(Array(2).fill("The app heard this."));
  server.heard = { status: 200, error: { message: "Failed to process" } };
  expect(await hear()).toBe("The app heard this.");
  writes("Продолжить", "계속", "Hello.", "Продолжить", "계속");
  expect([await hear(), await hear(), await hear()]).toEqual(["The app heard this.", "Hello.", "The app heard this."]);
  const reasons = ["Incorrect API key", "Failed to process", "can't be right"];
  expect(printed).toEqual(reasons.map((reason) => expect.stringContaining(reason)));
  expect(printed.join()).not.toContain("secret");
});

test("a server that is silent keeps only one take waiting, and is asked again after a minute", async () => {
  vi.useFakeTimers({ toFake: ["performance", "setTimeout", "clearTimeout"] });
  const ears = transcriber();
  server.heard = new Promise(() => {});
  const first = ears.hear(loud);
  await vi.advanceTimersByTimeAsync(15_000);
  expect([await first, await ears.hear(loud)]).toEqual(Array(2).fill("The app heard this."));
  vi.advanceTimersByTime(60_000);
  server.heard = "Hello.";
  expect(await ears.hear(loud)).toBe("Hello.");
});

test("where neither hears a take, the learner reads why the server didn't", async () => {
  server.heard = { status: 429, error: { code: "insufficient_quota" } };
  const deaf = { words: [], hear: () => Promise.reject(new Error("No memory")) };
  await expect(transcriber("whisper-1", deaf).hear(loud)).rejects.toThrow(/no credit/);
});

test("a server that refuses to be told of an accent is asked without it, and the next time at once", async () => {
  const asked: string[] = [];
  server.heard = "Hello.";
  server.habit.refuses = ({ file: _, model: __, ...guidance }) => {
    asked.push(Object.keys(guidance).join());
    return "languages" in guidance && "Unknown parameter: languages";
  };
  const ears = transcriber();
  for (let takes = 0; takes < 2; takes++) expect(await ears.hear(loud, { accent: "ko" })).toBe("Hello.");
  expect(asked).toEqual(["prompt,languages", "", ""]);
});
