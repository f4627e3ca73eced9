/*
 * Checks both exchanges of the transport, and the table of time limits, against the test device's
 * network. A test sets `network.answer`, calls `raw` or `rawNdjson`, and then looks at the result,
 * the error or the recorded `requests`. Those two and `held.testRun` are shared by the tests, so
 * they are reset after each one. The clock is fake throughout: a deadline passes only when a test
 * advances it.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { network, requests } from "../../backend/test-device";
import { ApiError } from "./api-error";
import { held } from "./session-store";
import { timeLimit } from "./time-limit";
import { raw, rawNdjson } from "./transport";

beforeEach(() => void vi.useFakeTimers());
afterEach(() => {
  vi.useRealTimers();
  network.answer = undefined;
  requests.length = 0;
  held.testRun = undefined;
});

const timedOut = "The request timed out. Please try again.";
const noConnection = "Can't connect. Check your network and try again.";

test("a request says which app sends it, and names the test run except where the owner is meant", async () => {
  // A 204 has no body, so its text is empty and `raw` gives an empty record.
  network.answer = () => new Response(null, { status: 204 });
  held.testRun = { id: "run", learnerEmail: "run@cycle-test.invalid", ownerEmail: "a@b.c", createdAt: "2026-01-01" };
  expect(await raw("me", undefined, "token")).toEqual({});
  await raw("account", { confirm: "DELETE" }, "token", "DELETE");
  for (const path of ["auth/refresh", "oauth/exchange", "cycle-test/status"]) await raw(path, {});
  const [me, deletion, ...others] = requests;
  expect([me?.method, me?.url]).toEqual(["GET", "https://backend.test/api/mobile/v1/me"]);
  // The whole set is compared, so an additional header fails the test too. Iterating `Headers`
  // gives the names in lower case.
  expect(Object.fromEntries(me?.headers ?? [])).toEqual({
    authorization: "Bearer token",
    "content-type": "application/json",
    "x-quorvel-api-version": "v1",
    "x-quorvel-app-version": "1.4.0",
    "x-quorvel-build": "52",
    "x-quorvel-channel": "production",
    "x-quorvel-platform": "android",
    "x-quorvel-runtime": "embedded",
    "x-quorvel-test-run": "run",
  });
  expect([deletion?.method, await deletion?.text()]).toEqual(["DELETE", '{"confirm":"DELETE"}']);
  // The empty object passed above still counts as a body, hence POST. `null` is what `get` returns
  // for a header that wasn't sent.
  expect(others.map(({ method, headers }) => [method, headers.get("X-Quorvel-Test-Run")])).toEqual(
    Array(3).fill(["POST", null]),
  );
});

// Unusable fields are dropped one by one: an empty message falls back to the status, a numeric
// code disappears, and `maxSeconds` must be a number above zero, so 30 stays while 0 and "30"
// don't.
test.each([
  ["<html>Bad gateway</html>", new ApiError("Request failed (502)", 502)],
  ['{"error":"","code":7,"maxSeconds":30}', new ApiError("Request failed (502)", 502, undefined, 30)],
  ['{"error":"Too long","code":"long","maxSeconds":0}', new ApiError("Too long", 502, "long")],
  ['{"error":"Too long","maxSeconds":"30"}', new ApiError("Too long", 502)],
])("a refusal reads the same from both exchanges: %s", async (body, refusal) => {
  network.answer = () => new Response(body, { status: 502 });
  const exchanges = [raw("me"), rawNdjson("chat2/turn", {}, "token", () => {})];
  // The cast doesn't hide a success: its `reason` would be undefined, and reading the message
  // would throw.
  for (const { reason } of (await Promise.allSettled(exchanges)) as PromiseRejectedResult[]) {
    // An error's message isn't enumerable, so the spread leaves it out and it is added by hand.
    expect({ ...reason, message: reason.message }).toEqual({ ...refusal, message: refusal.message });
  }
});

// The near misses matter here: "accounts" must not match the pattern for "account", and an article
// counts as slow only with an action such as `ask-stream` after it.
test.each([
  ["admin/article-candidates", { action: "publish" }, 180],
  ["admin/article-candidates", { action: "admit" }, 35],
  ["account", undefined, 120],
  ["accounts", undefined, 35],
  ["knowledge/state", undefined, 120],
  ["correction-workout", undefined, 120],
  ["daily/articles/7/ask-stream", undefined, 120],
  ["daily/articles/7", undefined, 35],
])("%s %o may take %i s", (path, body, seconds) => {
  expect(timeLimit(path, body)).toBe(seconds * 1000);
});

test("the limit covers the body, and a caller's abort wins over it", async () => {
  // Sends a single "{" and never closes, so the headers arrive at once but the body never ends.
  const stalled = () => new Response(new ReadableStream({ start: (body) => body.enqueue(new Uint8Array([123])) }));
  network.answer = stalled;
  // The expectations are attached before the clock moves, so that no rejection goes unhandled.
  const slow = expect(raw("me")).rejects.toThrow(timedOut);
  const stream = expect(rawNdjson("chat2/turn", {}, "token", () => {})).rejects.toThrow(timedOut);
  const stop = new AbortController();
  const stopped = expect(raw("me", undefined, "token", "GET", stop.signal)).rejects.toThrow("left the screen");
  // One second short of the 35 that "me" may take, so the abort finds its request still open.
  await vi.advanceTimersByTimeAsync(34_000);
  stop.abort(new Error("left the screen"));
  await stopped;
  await expect(raw("me", undefined, "token", "GET", stop.signal)).rejects.toThrow("left the screen");
  // The call with the signal already aborted never reached the network; only the first three did.
  expect(requests).toHaveLength(3);
  // 34 + 86 = 120 seconds: past the limit of "me" and exactly at that of the stream.
  await vi.advanceTimersByTimeAsync(86_000);
  await Promise.all([slow, stream]);
  // Finished and aborted exchanges alike must have cleared their deadline timers.
  expect(vi.getTimerCount()).toBe(0);
});

test("an answer that breaks off is a failure, never an empty success; nor is the page of a hotel's network", async () => {
  // The status is already a success when the body fails, so only reading the text can reveal it.
  const broken = new ReadableStream({ pull: (body) => body.error(new Error("socket hang up")) });
  network.answer = () => new Response(broken);
  await expect(raw("auth/refresh", {})).rejects.toThrow(noConnection);
  // The leading line break shows that white space before the first tag doesn't disguise a web
  // page.
  network.answer = () => new Response("\n<!doctype html><title>Welcome to our network</title>");
  await expect(raw("knowledge/draft", {})).rejects.toThrow("could not be read");
  network.answer = () => Promise.reject(new TypeError("fetch failed"));
  await expect(raw("me")).rejects.toThrow(noConnection);
  await expect(rawNdjson("chat2/turn", {}, "token", () => {})).rejects.toThrow(noConnection);
});

function streamOf(...chunks: (string | Uint8Array)[]) {
  const bytes = chunks.map((chunk) => (typeof chunk === "string" ? new TextEncoder().encode(chunk) : chunk));
  const start = (body: ReadableStreamDefaultController<Uint8Array>) => {
    for (const chunk of bytes) body.enqueue(chunk);
    body.close();
  };
  // The stream is built per request, because a body can be read only once.
  network.answer = () => new Response(new ReadableStream({ start }));
}

test("a stream delivers whole objects, wherever its chunks were cut", async () => {
  const bytes = new TextEncoder().encode('{"text":"你好"}\r\n');
  // `{"text":"` takes 9 bytes and "你" 3 more, so a cut at 11 falls inside the character. The blank
  // lines must be skipped, and the last object has no line break after it.
  streamOf('{"te', 'xt":"a"}\n\n  \n{"text":', '"b"}\n', bytes.slice(0, 11), bytes.slice(11), '{"text":"last"}');
  const texts: unknown[] = [];
  await rawNdjson("chat2/turn", {}, "token", ({ text }) => texts.push(text), "application/x-ndjson");
  expect(texts).toEqual(["a", "b", "你好", "last"]);
  expect(requests[0]?.headers.get("Accept")).toBe("application/x-ndjson");
});

test("a failure of the listener ends the stream as it is", async () => {
  streamOf('{"n":1}\n{"n":2}\n');
  const failure = new ApiError("Too much today", 429, "input_budget_exceeded");
  const heard: unknown[] = [];
  const listener = ({ n }: { n?: unknown }) => {
    heard.push(n);
    throw failure;
  };
  await expect(rawNdjson("chat2/turn", {}, "token", listener)).rejects.toBe(failure);
  // Both lines came in one chunk, yet the second is not delivered once the listener has thrown.
  expect(heard).toEqual([1]);
  // An error with an empty message is replaced by the one for a lost connection.
  streamOf('{"type":"error","error":""}\n');
  const silent = ({ error }: { error?: unknown }) => {
    throw new Error(String(error));
  };
  await expect(rawNdjson("chat2/turn", {}, "token", silent)).rejects.toThrow(noConnection);
  streamOf("not json\n");
  await expect(rawNdjson("chat2/turn", {}, "token", () => {})).rejects.toThrow("could not be read");
  network.answer = () => new Response(null);
  await expect(rawNdjson("chat2/turn", {}, "token", () => {})).rejects.toThrow(
    "The server did not return a response stream.",
  );
});
