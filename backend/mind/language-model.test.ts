import { afterAll, beforeAll, beforeEach, expect, test, vi } from "vitest";
import { ApiError } from "../../src/api/api-error";
import { Ears, spokenIn, wordsIn } from "./ears";
import { LanguageModel } from "./language-model";
import { type ModelServer, modelServer, type Refusal } from "./model-server.fixture";
import { takeSome } from "./take-some";

let server: ModelServer;
const printed: string[] = [];
const key = "sk-very-secret-1234";
const ask = { instructions: "Be kind.", said: [{ role: "user", content: "Hi!" }] } as const;
const log = (line: string) => void printed.push(line);
const model = (url = server.url) => new LanguageModel({ url, key, model: "thinker" }, log);

beforeAll(async () => {
  server = await modelServer();
});
beforeEach(() => {
  printed.length = 0;
  server.asked.length = 0;
});
afterAll(() => server.close());

async function failure(work: Promise<unknown>): Promise<ApiError> {
  const error = await work.then(
    () => undefined,
    (reason: unknown) => reason,
  );
  expect(error).toBeInstanceOf(ApiError);
  return error as ApiError;
}

test.each<[string, Refusal, RegExp]>([
  ["a wrong key", { status: 401, error: { message: `Incorrect API key provided: ${key}.` } }, /key/],
  ["no credit", { status: 429, error: { code: "insufficient_quota", message: "No credit" } }, /credit/],
  ["too many requests", { status: 429, error: { message: "Slow down" } }, /too much to do/],
  ["an unknown model", { status: 404, error: { message: "No such model" } }, /name or address/],
  ["a fault of the server", { status: 500, error: { message: "Oh no" } }, /couldn't answer/],
])("%s: the learner reads what is wrong, the terminal the cause, and nobody the key", async (_name, refusal, told) => {
  server.answers = () => refusal;
  const { status, message } = await failure(model().filled(ask));
  expect(status).toBe(429);
  expect(message).toMatch(told);
  expect(printed).toHaveLength(1);
  expect(printed[0]).toContain(String(refusal.error?.message).split(":")[0]);
  expect(printed[0]).not.toContain("secret");
});

test("a server that isn't there can't be reached, and the terminal says why", async () => {
  const closed = await modelServer();
  await closed.close();
  expect((await failure(model(closed.url).filled(ask))).message).toMatch(/can't be reached/);
  expect(printed.join()).toContain("ECONNREFUSED");
});

test("a server that falls silent is given up, and so is an answer that nobody wants any more", async () => {
  vi.useFakeTimers({ toFake: ["setTimeout", "clearTimeout"] });
  server.answers = () => new Promise(() => {});
  const silent = failure(model().filled(ask));
  await vi.waitFor(() => expect(server.asked).toHaveLength(1));
  await vi.advanceTimersByTimeAsync(51_000);
  expect((await silent).message).toMatch(/too long/);
  vi.useRealTimers();
  const caller = new AbortController();
  const unwanted = model().filled({ ...ask, signal: caller.signal });
  await vi.waitFor(() => expect(server.asked).toHaveLength(2));
  caller.abort(new Error("Nobody listens"));
  await expect(unwanted).rejects.toThrow("Nobody listens");
  expect(printed).toHaveLength(1);
});

test("neither thoughts nor words without an end are waited for", async () => {
  server.answers = () => `<think> ${"hm ".repeat(200)}`;
  vi.useFakeTimers({ toFake: ["setTimeout", "clearTimeout"] });
  server.pause = 1000;
  const thinks = failure(model().filled(ask));
  await vi.waitFor(() => expect(server.asked).toHaveLength(1));
  for (let second = 0; second < 55; second++) {
    await vi.advanceTimersByTimeAsync(1000);
    // The words have to come over the wire.
    await new Promise((resolve) => setImmediate(resolve));
  }
  expect((await thinks).message).toMatch(/too long/);
  vi.useRealTimers();
  server.pause = 0;

  let minutes = 0;
  const clock = vi.spyOn(performance, "now").mockImplementation(() => 61_000 * minutes++);
  server.answers = () => "and ".repeat(10);
  expect((await failure(model().filled(ask))).message).toMatch(/too long/);
  clock.mockRestore();
});

test("a server that doesn't know how to be told not to think is asked without it, from then on at once", async () => {
  server.answers = ({ body }) =>
    body.reasoning_effort ? { status: 400, error: { message: "Unknown field" } } : "Hello!";
  const thinker = model();
  for (const requests of [2, 3]) {
    expect((await thinker.filled(ask)).text).toBe("Hello!");
    expect(server.asked).toHaveLength(requests);
  }
});

/** The model answers at once in a talk, and to anything else only when it is told what. */
function searchesWait() {
  let answer = (_words: string) => {};
  server.answers = ({ said }) => {
    if (said.at(-1)?.content === "Hi!") return "first";
    return new Promise((resolve) => {
      answer = resolve;
    });
  };
  return (words: string) => answer(words);
}

test("a search makes room for an answer and begins again with less; what a learner waits for comes before it", async () => {
  const thinker = model();
  const answer = searchesWait();
  const asked = () => server.asked.map(({ said }) => said.at(-1)?.content);
  const gone = server.gone;
  const texts = ["One", "Two", "Three"].map((said) => ({ said }));
  let heard = "";
  const aside = takeSome(
    () => texts,
    async (some) => {
      const said = [{ role: "user", content: `${some.length} texts` }] as const;
      heard = (await thinker.filled({ ...ask, said, awaited: new AbortController().signal })).text;
    },
  );
  await vi.waitFor(() => expect(asked()).toEqual(["3 texts"]));
  expect((await thinker.filled(ask)).text).toBe("first");
  await vi.waitFor(() => expect(asked()).toEqual(["3 texts", "Hi!", "1 texts"]));
  expect(server.gone).toBe(gone + 1);
  const said = [{ role: "user", content: "a practice" }] as const;
  const practice = thinker.filled({ ...ask, said, awaited: AbortSignal.abort() });
  await vi.waitFor(() => expect(asked().slice(3)).toEqual(["a practice"]));
  answer("begins");
  expect((await practice).text).toBe("begins");
  await vi.waitFor(() => expect(asked().slice(4)).toEqual(["1 texts"]));
  answer("at last");
  expect([await aside, heard]).toEqual([true, "at last"]);
  expect(printed).toEqual([]);
});

test("however fast somebody writes, a search comes to its end", async () => {
  const thinker = model();
  const answer = searchesWait();
  const searches = () => server.asked.filter(({ said }) => said.at(-1)?.content === "search").length;
  const search = takeSome(
    () => [{ said: "One" }],
    async () => {
      const said = [{ role: "user", content: "search" }] as const;
      await thinker.filled({ ...ask, said, awaited: new AbortController().signal });
    },
  );
  for (const begun of [1, 2, 3, 4, 4]) {
    await vi.waitFor(() => expect(searches()).toBe(begun));
    await thinker.filled(ask);
  }
  answer("found");
  expect([await search, searches()]).toEqual([true, 4]);
});

test("a talk with something in it that the server refuses goes on with its newest words", async () => {
  server.habit = { refuses: (request) => JSON.stringify(request).includes("bomb") && "Content policy" };
  server.answers = () => "Hello!";
  const said = [
    { role: "user", content: "It was the bomb!" },
    { role: "user", content: "Hi!" },
  ] as const;
  expect((await model().filled({ ...ask, said })).text).toBe("Hello!");
  server.habit = {};
});

test("thoughts that come before the words are left out, and a form is found among them", async () => {
  server.answers = () => '<think> {Hm} what </think>\n```json\n{"wish": "stories"}\n```';
  expect((await model().filled(ask)).fields).toEqual({ wish: "stories" });
  server.answers = () => "Just words.";
  expect(await model().filled(ask)).toEqual({ fields: undefined, text: "Just words." });
});

test("a silent take isn't sent, and what is no speech counts as silence", async () => {
  const ears = new Ears({ url: server.url, key, model: "hearer" }, log);
  const loud = new Int16Array(16_000).map((_, place) => 3000 * Math.sin(place / 10));
  expect(await ears.hear(new Int16Array(16_000).fill(20), 16_000)).toBe("");
  expect(server.sounds).toHaveLength(0);
  expect(await ears.hear(loud, 16_000)).toBe("Hello.");
  expect(spokenIn(new Int16Array(), 16_000)).toBe(false);
  const transcripts = ["[BLANK_AUDIO]", " (wind blowing) ", "", "...", "[noise] Yes, 3."];
  expect(transcripts.map(wordsIn)).toEqual(["", "", "", "", "Yes, 3."]);
  server.heard = { status: 401, error: { message: "Wrong key" } };
  expect((await failure(ears.hear(loud, 16_000))).message).toMatch(/key/);
});
