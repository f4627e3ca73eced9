/*
 * Checks how `LanguageModel` behaves towards servers that refuse, fall silent, think aloud, repeat
 * themselves or are busy with something else. A scripted server answers through `server.answers`,
 * and `server.habit` changes the manner in which it does so. The first tests are about failures,
 * the next about what a model remembers of its server, and the last ones about which request gives
 * way to which. Timers are faked only in part, because requests still travel over a real
 * connection and have to arrive before the time is moved on.
 */
import type { IncomingMessage } from "node:http";
import { afterAll, beforeAll, beforeEach, expect, test, vi } from "vitest";
import { ApiError } from "../../src/api/api-error";
import type { JsonRecord } from "../../src/common/read-json";
import { REVIEW_PATIENCE } from "../../src/learning/review/preparation-wait";
import { LanguageModel } from "./language-model";
import { localServer } from "./local-server.fixture";
import type { ModelFailure } from "./model-failure";
import { type Habit, type ModelServer, modelServer, type Refusal } from "./model-server.fixture";
import type { Search } from "./right-of-way";
import { answererAt, clientOf } from "./server";
import { type Pace, takeSome } from "./take-some";

let server: ModelServer;
const printed: string[] = [];
const key = "sk-very-secret-1234";
const ask = { instructions: "Be kind.", said: [{ role: "user", content: "Hi!" }] } as const;
const log = (line: string) => void printed.push(line);
/**
 * Each call makes a model that knows nothing of the server yet. Tests of what it remembers keep
 * one in `thinker`.
 */
const model = (url = server.url) => new LanguageModel(answererAt({ url, key, model: "thinker" }), log);

beforeAll(async () => {
  server = await modelServer();
});
// Empties the lists but leaves the habit as it is: a test that changes it has to put it back, or
// the next ones inherit it.
beforeEach(() => {
  printed.length = 0;
  server.asked.length = 0;
});
afterAll(() => server.close());

/**
 * Turns the expected failure into a value. Work that succeeds gives undefined, which isn't an
 * `ApiError`, so the test fails then, too.
 */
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
  // The learner's side gets 429 for each of these, whatever status the server gave.
  expect(status).toBe(429);
  expect(message).toMatch(told);
  expect(printed).toHaveLength(1);
  // Compares up to the colon, since the message about the wrong key has the key itself behind it.
  expect(printed[0]).toContain(String(refusal.error?.message).split(":")[0]);
  expect(printed[0]).not.toContain("secret");
});

test("nothing that the environment holds for the library reaches a server", async () => {
  // Fills the variables with one odd word, so that a single search through the headers shows
  // whether any got through.
  for (const name of ["API_KEY", "ADMIN_KEY", "ORG_ID", "PROJECT_ID", "WEBHOOK_SECRET", "BASE_URL"])
    vi.stubEnv(`OPENAI_${name}`, "elsewhere");
  vi.stubEnv("OPENAI_CUSTOM_HEADERS", "Authorization: Bearer elsewhere\nX-Team: elsewhere");
  const got: IncomingMessage[] = [];
  const { url, close } = await localServer(
    async (request, response) => {
      got.push(request);
      response.end("{}");
    },
    () => {},
  );
  // Once with a key and once without: a missing one is sent as “none” instead of being looked up
  // in the environment.
  for (const own of [key, undefined]) await clientOf({ url, key: own }).models.list();
  expect(got.map(({ headers }) => headers.authorization)).toEqual([`Bearer ${key}`, "Bearer none"]);
  expect(got.flatMap(({ rawHeaders }) => rawHeaders).join()).not.toContain("elsewhere");
  vi.unstubAllEnvs();
  await close();
});

test("a server that isn't there can't be reached, and the terminal says why", async () => {
  // Started and closed again to get an address where nobody listens any more.
  const closed = await modelServer();
  await closed.close();
  expect((await failure(model(closed.url).filled(ask))).message).toMatch(/can't be reached/);
  expect(printed.join()).toContain("ECONNREFUSED");
});

test("a server that falls silent is given up, and so is an answer that nobody wants any more", async () => {
  // Fakes only these two, so that the connection itself goes on working.
  vi.useFakeTimers({ toFake: ["setTimeout", "clearTimeout"] });
  server.answers = () => new Promise(() => {});
  const silent = failure(model().filled(ask));
  // The request has to be there before the time moves, or its limit might not be running yet.
  await vi.waitFor(() => expect(server.asked).toHaveLength(1));
  await vi.advanceTimersByTimeAsync(51_000);
  expect((await silent).message).toMatch(/too long/);
  vi.useRealTimers();
  const caller = new AbortController();
  const unwanted = model().filled({ ...ask, signal: caller.signal });
  await vi.waitFor(() => expect(server.asked).toHaveLength(2));
  caller.abort(new Error("Nobody listens"));
  await expect(unwanted).rejects.toThrow("Nobody listens");
  // The one line is from the silent server; an answer that the caller gave up isn't logged as a
  // failure.
  expect(printed).toHaveLength(1);
});

test("neither thoughts nor words without an end are waited for", async () => {
  // A thought that isn't closed: 200 words, one a second, so the server is never silent for long
  // and yet says nothing of use.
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
  // Each look at the clock comes 61 seconds after the last: 0, 61,000, 122,000. The ten words
  // arrive at once, but seem to take minutes.
  const clock = vi.spyOn(performance, "now").mockImplementation(() => 61_000 * minutes++);
  server.answers = () => "and ".repeat(10);
  expect((await failure(model().filled(ask))).message).toMatch(/too long/);
  clock.mockRestore();
});

test("a server that doesn't know how to be told not to think is asked without it, from then on at once", async () => {
  server.answers = ({ body }) =>
    body.reasoning_effort ? { status: 400, error: { message: "Unknown field" } } : "Hello!";
  const thinker = model();
  // Counted over both calls: the first needs two requests, one refused and one without the field,
  // and the second adds a single one.
  for (const requests of [2, 3]) {
    expect((await thinker.filled(ask)).text).toBe("Hello!");
    expect(server.asked).toHaveLength(requests);
  }
});

test.each([{ code: 503 }, { code: "429" }, { type: "server_error" }, { type: "service_unavailable_error" }])(
  "a server that says %j in its answer is asked in the same way from then on",
  async (refusesLate) => {
    const thinker = model();
    server.answers = () => ({ wish: "none" });
    server.habit = { refuses: () => "Overloaded", refusesLate };
    await failure(thinker.filled(ask, { name: "reply", schema: {} }));
    // The fixture doesn't list a request that it refuses in this way, so the one below is from the
    // second call.
    expect(server.asked).toHaveLength(0);
    server.habit = {};
    await thinker.filled(ask, { name: "reply", schema: {} });
    // An overloaded server hasn't said that it can't read the request, so the form and the word
    // against thinking both stay.
    expect(server.asked).toMatchObject([{ form: "reply", body: { reasoning_effort: "none" } }]);
  },
);

test("a server that leaves its forms empty answers all who ask at once", async () => {
  server.answers = () => ({ wish: "none" });
  server.habit = { inForm: () => [] };
  const thinker = model();
  // All three begin before the model has learnt that forms come back empty, so each has to find
  // its own way to an answer.
  const answers = [1, 2, 3].map(() => thinker.filled(ask, { name: "reply", schema: {} }));
  for (const { fields } of await Promise.all(answers)) expect(fields).toEqual({ wish: "none" });
  server.habit = {};
});

test("a service that declines to answer has forgotten no form", async () => {
  const thinker = model();
  const reply = () => thinker.filled(ask, { name: "reply", schema: {} });
  server.answers = () => "I can't talk about that.";
  // Refuses whatever comes with a form, for a reason that has nothing to do with forms.
  const refuses = ({ response_format: form }: JsonRecord) => form !== undefined && "Content policy";
  for (const habit of [{ inForm: () => [] }, { refuses }]) {
    server.habit = habit;
    expect((await reply()).text).toBe("I can't talk about that.");
  }
  server.habit = {};
  server.asked.length = 0;
  await reply();
  // The same refusal came in plain words without a form, so the form wasn't to blame, and the next
  // request has it again.
  expect(server.asked).toMatchObject([{ form: "reply" }]);
});

/**
 * The numbers make each thought different, so that they aren't taken for endless repeats.
 */
const thoughts = Array.from({ length: 50 }, (_, place) => `Hm, ${place}. `).join("");

test.each<[string, Habit]>([
  ["beside its answer", { thinks: thoughts, thinksIn: "reasoning_content" }],
  ["in another place beside it", { thinks: thoughts, thinksIn: "reasoning" }],
  ["before its words", { thinks: `<think>${thoughts}</think>` }],
  ["before its words, without saying so", { thinks: `${thoughts}</think>` }],
])("who thinks %s is asked in other words from then on, where the server takes them", async (_name, habit) => {
  server.habit = habit;
  server.answers = () => "Hello!";
  // The two fields by which a request asks for less thinking.
  const manners = () => server.asked.map(({ body }) => [body.reasoning_effort, body.chat_template_kwargs]);
  const thinker = model();
  for (const _ of [1, 2, 3]) expect((await thinker.filled(ask)).text).toBe("Hello!");
  const less = ["low", { enable_thinking: false }];
  // The first request finds out that “none” doesn't help; from the second on, the other words are
  // used.
  expect(manners()).toEqual([["none", undefined], less, less]);

  // Now the server turns down the template field as well. A new model then ends up asking with
  // neither field, and stays with that.
  server.habit = { ...habit, refuses: ({ chat_template_kwargs: word }) => word !== undefined && "Unknown field" };
  server.asked.length = 0;
  const strict = model();
  for (const _ of [1, 2, 3]) await strict.filled(ask);
  expect(manners()).toEqual([
    ["none", undefined],
    [undefined, undefined],
    [undefined, undefined],
  ]);
  server.habit = {};
});

test("a model's words are held back only as long as thoughts may stand before them", async () => {
  const thinker = model();
  const parts = async () => {
    const all: string[] = [];
    for await (const part of thinker.words(ask)) all.push(part);
    return all;
  };
  server.answers = () => "How are you?";
  server.habit = { thinks: "They say hello. </think>" };
  // Teaches the model that thoughts may come without an opening tag, so that it can't trust the
  // first words of the next reply.
  await thinker.filled(ask);
  expect((await parts()).join("")).toBe("How are you?");
  server.habit = {};
  // Held back to the end, since a closing tag could still have followed. This reply had none, so
  // the next comes word by word.
  expect(await parts()).toEqual(["How are you?"]);
  expect(await parts()).toEqual(["How ", "are ", "you?"]);
});

test("a form leaves its connection to the words after it", async () => {
  // A server of its own, because the connections are counted.
  const patient = await modelServer();
  // The end comes a little after the last word, and a blank in between.
  const ends: Habit["ends"] = (response) => void setTimeout(() => response.end("data: [DONE]\n\n"), 20);
  patient.habit = { staysOpen: true, ends, inForm: (words) => [{ content: words }, { content: "\n" }] };
  patient.answers = () => ({ words: "How are you?" });
  const thinker = model(patient.url);
  for (const _ of [1, 2, 3, 4, 5]) {
    await thinker.filled(ask, { name: "reply", schema: {} });
    // Reads the words to their end and throws them away.
    for await (const _part of thinker.words(ask));
  }
  // Ten requests in turn. If a form were dropped at its last bracket, each following one would
  // need a new connection.
  expect(patient.connections).toBeLessThan(3);
  await patient.close();
});

test.each<[string, NonNullable<Habit["ends"]>]>([
  ["never ends its answer", () => {}],
  ["loses the connection after it", (response) => void setTimeout(() => response.destroy(), 50)],
])("a form is whole, even if the server %s", async (_name, ends) => {
  server.answers = () => ({ wish: "none" });
  server.habit = { ends };
  // The form is complete with its closing bracket, so what happens to the connection afterwards
  // neither delays nor spoils it.
  expect((await model().filled(ask, { name: "reply", schema: {} })).fields).toEqual({ wish: "none" });
  expect(printed).toEqual([]);
  server.habit = {};
});

/**
 * Gives a first part and then the same one without an end, so only the reader can stop it.
 */
function* again(part: JsonRecord, first: JsonRecord = {}) {
  yield first;
  while (true) yield part;
}

// The first two never close their JSON, and the third never gets to it.
test.each<[string, Iterable<JsonRecord>]>([
  ["a few words", again({ content: "and so " }, { content: '{"words": "I went ' })],
  [
    "an entry of a list",
    again({ content: `{"message": 1, "said": "${"I go home. ".repeat(10)}"}, ` }, { content: "[" }),
  ],
  ["its thoughts", again({ reasoning: "But wait. " })],
])("a model that repeats %s without an end is given up", async (_name, parts) => {
  server.habit = { inForm: () => parts };
  const { words } = (await failure(model().filled(ask, { name: "reply", schema: {} }))) as ModelFailure;
  expect(words).toBe("unanswered");
  // Giving up is final here: the same question isn't sent a second time.
  expect(server.asked).toHaveLength(1);
  server.habit = {};
});

test("whoever asks for a sentence fifteen times gets it, written and spoken", async () => {
  // A short and a long sentence, since a limit by length and one by repeats would catch different
  // ones.
  for (const sentence of ["I like it. ", "I would rather have stayed at home with my family on that day. "]) {
    const words = sentence.repeat(15).trim();
    // The list repeats the sentence as well: fifteen equal entries are still an answer.
    server.answers = ({ form }) => (form ? { words, foreign: Array(15).fill({ said: sentence }) } : words);
    expect((await model().filled(ask, { name: "reply", schema: {} })).fields).toMatchObject({ words });
    expect(await saidBy(model())).toBe(words);
  }
});

async function saidBy(thinker: LanguageModel): Promise<string> {
  let said = "";
  for await (const part of thinker.words(ask)) said += part;
  return said;
}

test("a reply without an end stops after a few minutes of speech, and after twenty repeats", async () => {
  // The numbers from 0 to 1999 make almost 9,000 characters without a repeat, so it is the length
  // that ends this reply, near 4,000.
  server.answers = () => Array.from({ length: 2000 }, (_, place) => place).join(" ");
  expect(Math.abs((await saidBy(model())).length - 4000)).toBeLessThan(10);
  server.answers = () => `Well, ${"and so on ".repeat(1000)}`;
  expect(await saidBy(model())).toBe(`Well, ${"and so on ".repeat(20)}`);
  // A reply that is cut short counts as an answer, not as a failure.
  expect(printed).toEqual([]);
});

test("outside a talk, a model may think for minutes, but not until the app gives up", async () => {
  // Replaced when a request arrives, so the test decides when the server answers.
  let answer = () => {};
  server.answers = () =>
    new Promise((resolve) => {
      answer = () => resolve("at last");
    });
  vi.useFakeTimers({ toFake: ["setTimeout", "clearTimeout"] });
  const search = () => model().filled({ ...ask, search: { awaited: AbortSignal.abort(), madeRoom: 0 } });
  const found = search();
  await vi.waitFor(() => expect(server.asked).toHaveLength(1));
  // The limit lies between this step and the longer one below: 70 seconds before the app's
  // patience ends an answer is still taken, 50 seconds before it no more.
  await vi.advanceTimersByTimeAsync(REVIEW_PATIENCE - 70_000);
  answer();
  expect((await found).text).toBe("at last");
  const silent = failure(search());
  await vi.waitFor(() => expect(server.asked).toHaveLength(2));
  // Read before the time moves, so that the rise by one shows that the request was broken off at
  // the server, too.
  const { gone } = server;
  await vi.advanceTimersByTimeAsync(REVIEW_PATIENCE - 50_000);
  expect((await silent).message).toMatch(/too long/);
  await vi.waitFor(() => expect(server.gone).toBe(gone + 1));
  vi.useRealTimers();
});

/** The model answers at once in a talk, and to anything else only when it is told what. */
function searchesWait() {
  // Open requests by their last words. A search that begins again with the same words replaces its
  // old entry, so an answer goes to the newest request.
  const answers = new Map<string, (words: string) => void>();
  server.answers = ({ said }) => {
    const words = said.at(-1)?.content ?? "";
    if (words === "Hi!") return "first";
    return new Promise((resolve) => {
      answers.set(words, resolve);
    });
  };
  return (words: string) => answers.get(words)?.("found");
}

const asked = () => server.asked.map(({ said }) => said.at(-1)?.content);

/** Looks for something in as many texts as there is time for. */
function search(thinker: LanguageModel, name: string, awaited = new AbortController().signal, pace?: Pace) {
  const texts = ["One", "Two", "Three"].map((said) => ({ said }));
  // The request names the number of texts, so `asked` shows whether a search began with three or
  // with one.
  const takeIn = async (some: readonly unknown[], search: Search) => {
    const said = [{ role: "user", content: `${name}: ${some.length}` }] as const;
    await thinker.filled({ ...ask, said, search });
  };
  return takeSome(() => texts, takeIn, awaited, pace);
}

test("a search makes room for answers and begins again with less, but not for ever", async () => {
  vi.useFakeTimers({ toFake: ["performance", "setTimeout", "clearTimeout"] });
  const thinker = model();
  const answer = searchesWait();
  const gone = server.gone;
  // As if no search had been broken off yet. The later searches get the same object, and so know
  // of the breaks in this one.
  const pace = { brokenOffAt: Number.NEGATIVE_INFINITY };
  const found = search(thinker, "mistakes", undefined, pace);
  // The first three answers each break the search off, and it begins anew after a pause. The
  // fourth and fifth leave it alone, so the count stays at four.
  for (const begun of [1, 2, 3, 4, 4]) {
    await vi.waitFor(() => expect(asked().filter((words) => words !== "Hi!")).toHaveLength(begun));
    expect((await thinker.filled(ask)).text).toBe("first");
    await vi.advanceTimersByTimeAsync(3000);
  }
  expect(asked().slice(0, 3)).toEqual(["mistakes: 3", "Hi!", "mistakes: 1"]);
  expect(server.gone).toBe(gone + 3);
  answer("mistakes: 1");
  expect(await found).toBe(true);
  expect(printed).toEqual([]);
  // Who has just written may write on.
  for (const [name, later] of [
    ["more: 1", 0],
    ["more: 3", 60_000],
  ] as const) {
    await vi.advanceTimersByTimeAsync(3000 + later);
    const next = search(thinker, "more", undefined, pace);
    await vi.waitFor(() => expect(asked().at(-1)).toBe(name));
    answer(name);
    await next;
  }
  vi.useRealTimers();
});

test("what a learner waits for begins at once beside answers and before other searches, and makes room once", async () => {
  vi.useFakeTimers({ toFake: ["performance", "setTimeout", "clearTimeout"] });
  const thinker = model();
  const answer = searchesWait();
  const others = search(thinker, "mistakes");
  await vi.waitFor(() => expect(asked()).toEqual(["mistakes: 3"]));
  // Can't begin yet: another search is running.
  const facts = search(thinker, "facts");
  const said = [{ role: "user", content: "a long talk" }] as const;
  const talk = thinker.filled({ ...ask, said });
  // An aborted signal means that the learner is waiting already, so this one passes the other two.
  const practice = search(thinker, "practice", AbortSignal.abort());
  // Sorted, as the two begin together and either may arrive first.
  await vi.waitFor(() => expect(asked().slice(1).sort()).toEqual(["a long talk", "practice: 3"]));
  // The first answer breaks the practice off, so it begins again with one text; the second no
  // longer does.
  for (const _ of [1, 2]) await thinker.filled(ask);
  await vi.waitFor(() => expect(asked().slice(3).sort()).toEqual(["Hi!", "Hi!", "practice: 1"]));
  answer("practice: 1");
  expect(await practice).toBe(true);
  // One search, then the talk and the practice, then two answers and the second start of the
  // practice. Nothing else has begun meanwhile.
  expect(asked()).toHaveLength(6);
  answer("a long talk");
  await talk;
  await vi.advanceTimersByTimeAsync(3000);
  // One after the other.
  for (const name of ["facts: 3", "mistakes: 1"]) {
    await vi.waitFor(() => expect(asked().slice(6)).toContain(name));
    answer(name);
  }
  expect(await Promise.all([others, facts])).toEqual([true, true]);
  vi.useRealTimers();
});

test("a search that takes too long makes room again before an answer fails, and then for every answer", async () => {
  const thinker = model();
  const answer = searchesWait();
  // The intervals are faked as well, so that moving the time also moves whatever checks at
  // intervals.
  vi.useFakeTimers({ toFake: ["setTimeout", "clearTimeout", "setInterval", "clearInterval"] });
  const practice = search(thinker, "practice", AbortSignal.abort());
  const begun = (count: number) =>
    vi.waitFor(() => expect(asked().filter((words) => words?.startsWith("practice"))).toHaveLength(count));
  await begun(1);
  await thinker.filled(ask);
  await begun(2);
  const talk = thinker.filled({ ...ask, said: [{ role: "user", content: "a long talk" }] });
  await vi.waitFor(() => expect(asked()).toContain("a long talk"));
  // The practice has made room once already. Only because the talk still has no answer after 36
  // seconds does it do so again.
  await vi.advanceTimersByTimeAsync(36_000);
  await begun(3);
  answer("a long talk");
  await talk;
  // From now on each answer breaks it off, even one that comes at once.
  for (const count of [4, 5]) {
    await thinker.filled(ask);
    await begun(count);
  }
  answer("practice: 1");
  expect(await practice).toBe(true);
  vi.useRealTimers();
});

test("what may take minutes goes on beside answers, unless it holds them up for too long", async () => {
  const thinker = model();
  const answer = searchesWait();
  vi.useFakeTimers({ toFake: ["setTimeout", "clearTimeout", "setInterval", "clearInterval"] });
  const about = (content: string) => ({ ...ask, said: [{ role: "user", content }] as const });
  const translated = thinker.filled({ ...about("a long text"), unhurried: true });
  await vi.waitFor(() => expect(asked()).toEqual(["a long text"]));
  // A quick answer leaves the long text running: it isn't asked for a second time.
  await thinker.filled(ask);
  const talk = thinker.filled(about("a long talk"));
  await vi.waitFor(() => expect(asked()).toEqual(["a long text", "Hi!", "a long talk"]));
  await vi.advanceTimersByTimeAsync(36_000);
  // The long talk got no answer for 36 seconds, so the long text was broken off and asked for
  // again.
  await vi.waitFor(() => expect(asked().slice(3)).toEqual(["a long text"]));
  for (const words of ["a long talk", "a long text"]) answer(words);
  expect((await Promise.all([talk, translated])).map(({ text }) => text)).toEqual(["found", "found"]);
  vi.useRealTimers();
});

test("between two steps of a turn, or two translations of it, no search begins", async () => {
  vi.useFakeTimers({ toFake: ["performance", "setTimeout", "clearTimeout"] });
  const thinker = model();
  const answer = searchesWait();
  const answered = thinker.filled(ask);
  const found = search(thinker, "mistakes");
  await answered;
  // Each request comes 100 milliseconds before the three seconds are over and starts them anew,
  // whether it is unhurried or not.
  for (const unhurried of [true, true, false]) {
    await vi.advanceTimersByTimeAsync(2900);
    await thinker.filled({ ...ask, unhurried });
  }
  await vi.advanceTimersByTimeAsync(2900);
  expect(asked()).toEqual(["Hi!", "Hi!", "Hi!", "Hi!"]);
  // Completes the three seconds after the last request, and the search begins.
  await vi.advanceTimersByTimeAsync(100);
  await vi.waitFor(() => expect(asked()).toContain("mistakes: 3"));
  answer("mistakes: 3");
  await found;
  vi.useRealTimers();
});

test("a talk with something in it that the server refuses goes on with its newest words", async () => {
  // Refuses a request with this word anywhere in it, so an answer shows that the older message was
  // left out.
  server.habit = { refuses: (request) => JSON.stringify(request).includes("bomb") && "Content policy" };
  server.answers = () => "Hello!";
  const said = [
    { role: "user", content: "It was the bomb!" },
    { role: "user", content: "Hi!" },
  ] as const;
  expect((await model().filled({ ...ask, said })).text).toBe("Hello!");
  server.habit = {};
});

test("thoughts that come before the words are left out, and a form is found among them, whatever its words hold", async () => {
  // The braces among the thoughts must not be taken for the form, nor the fence around it for a
  // part of it.
  server.answers = () => '<think> {Hm} what </think>\n```json\n{"wish": "stories"}\n```';
  expect((await model().filled(ask)).fields).toEqual({ wish: "stories" });
  // These are real line breaks inside a JSON string, which strict JSON forbids. Each is read as a
  // space, so two of them leave two.
  server.answers = () => '{"wish": "none", "words": "Say “earlier”.\n\nAnd now?"}';
  expect((await model().filled(ask)).fields).toEqual({ wish: "none", words: "Say “earlier”.  And now?" });
  server.answers = () => "Just words.";
  expect(await model().filled(ask)).toEqual({ fields: undefined, text: "Just words." });
});
