/*
 * Drives the client, the session and its store against a backend inside the test, and checks what
 * is left in `held`, in the secure store and in the list of requests. Signing up fills memory and
 * store; a test then moves the backend's clock, injects a fault or writes to the store directly,
 * and makes its next request. While `network.answer` is set, it answers in place of the backend.
 * The modules under test keep state between tests: the cleanup empties the device and the sign-in,
 * but leaves the generation and the clock where they are.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { backend, network, requests, secureStore } from "../../backend/test-device";
import { ApiError } from "./api-error";
import { api, apiForAccount, apiNdjson, authenticatedAudioSource } from "./client";
import { captureLearningContext, currentAccountId } from "./learner";
import { setExpiredHandler } from "./refresh";
import { restore } from "./session";
import { held } from "./session-store";
import { login, logout } from "./sign-in";
import { signUp } from "./sign-up.fixture";
import { switchTestRun } from "./switch-test-run";
import { type CycleTestRun, parseCycleTestRun } from "./test-run";
import { raw } from "./transport";

const sessionKey = "quorvel.mobile.session.v1";
const testRunKey = "quorvel.mobile.cycle-test.v1";
const hour = 3_600_000;
const expired = vi.fn();

// With one argument, `expired` also becomes the handler for a replaced sign-in, which undoes the
// separate one that the two-page test sets.
beforeEach(() => setExpiredHandler(expired));
afterEach(() => {
  network.answer = undefined;
  requests.length = 0;
  expired.mockClear();
  secureStore.entries.clear();
  secureStore.shared = false;
  Object.assign(held, { session: undefined, testRun: undefined });
});

/** What a new start of the app finds: nothing in memory, everything in the store. */
function restart() {
  // The generation stays, and `known` in the session store keeps its old value until `restore`
  // reads the store again.
  Object.assign(held, { session: undefined, testRun: undefined });
}

const paths = () => requests.map(({ url }) => url.split("/v1/")[1]);

test("requests refused with one token share one refresh, and the learner's work stays current", async () => {
  const { email } = await signUp();
  const context = captureLearningContext();
  backend.clock.advance(hour);
  requests.length = 0;
  const answers = await Promise.all([api("me"), api("languages"), api("preferences")]);
  expect(answers[0]).toMatchObject({ user: { email } });
  // The refused token is the key of the single flight. A refusal that comes in after the refresh
  // finds another token in `held` and just repeats its request.
  expect(paths().filter((path) => path === "auth/refresh")).toHaveLength(1);
  // A refresh keeps the generation, so work that began before it still counts.
  expect(context.current()).toBe(true);
  restart();
  expect(await restore()).toMatchObject({ email });
});

test("a token refused a second time is final", async () => {
  await signUp();
  // The repeated request runs inside the catch handler of `requestForAccount`, so its own 401 goes
  // straight to the caller instead of starting another round.
  backend.faults.fail("me", new ApiError("No", 401), 2);
  requests.length = 0;
  await expect(api("me")).rejects.toMatchObject({ status: 401, message: "No" });
  expect(paths()).toEqual(["me", "auth/refresh", "me"]);
});

test("an answer to the refresh that breaks off or makes no sense leaves the session as it was", async () => {
  const { email } = await signUp();
  backend.clock.advance(hour);
  const { session } = held;
  // Any failure but a 401 says nothing about the session, so `refresh` rethrows it before it
  // touches memory or store.
  backend.faults.cut("auth/refresh");
  await expect(api("me")).rejects.toThrow("Can't connect");
  // An empty object holds no tokens: `readSession` gives undefined, and `refresh` fails before
  // `remember`.
  network.answer = (request) => (request.url.endsWith("refresh") ? new Response("{}") : backend.fetch(request));
  await expect(api("me")).rejects.toThrow("could not be read");
  expect(held.session).toBe(session);
  network.answer = undefined;
  expect(await api("me")).toMatchObject({ user: { email } });
});

test("a refused refresh forgets the session and says so once", async () => {
  await signUp();
  // After 100 days the refresh token is refused as well, not just the access token.
  backend.clock.advance(100 * 24 * hour);
  const ends = await Promise.allSettled([api("me"), api("languages")]);
  expect(ends).toMatchObject([{ reason: { status: 401 } }, { reason: { status: 401 } }]);
  expect(expired).toHaveBeenCalledOnce();
  expect([...secureStore.entries.keys()]).toEqual([]);
  // This 401 comes from the client itself: `signedInAccount` throws before anything is sent.
  await expect(api("me")).rejects.toMatchObject({ status: 401, message: "Please sign in first" });
});

test("two pages of one browser: neither undoes the sign-in of the other", async () => {
  // With `shared` set, `stored` reads the entry itself instead of answering with `known`; without
  // it the changes below would go unnoticed.
  secureStore.shared = true;
  const replaced = vi.fn();
  setExpiredHandler(expired, replaced);
  const { email: bob } = await signUp();
  const bobs = secureStore.entries.get(sessionKey)!;
  const { email: ann } = await signUp();
  const here = held.session!;
  // Writes past the session store, so that `known` falls behind as it does when another page
  // writes.
  const signInElsewhere = (text: string) => secureStore.entries.set(sessionKey, text);

  // Ann signs out on the other page and comes back there: this page goes on with her new sign-in.
  const again = await backend.fetch(
    new Request("https://backend.test/api/mobile/v1/auth/login", {
      method: "POST",
      body: JSON.stringify({ email: ann, password: "correct horse" }),
    }),
  );
  signInElsewhere(await again.text());
  // From here both tokens of this page are refused. `refresh` gets a 401, `followStore` adopts
  // Ann's newer entry as "renewed", and `refresh` runs once more with the refresh token found
  // there.
  await raw("auth/logout", { refreshToken: here.refreshToken });
  expect(await api("me")).toMatchObject({ user: { email: ann } });

  // Whoever signs out is signed out, also where the other page has renewed their sign-in since.
  signInElsewhere(JSON.stringify({ ...held.session, accessToken: "renewed" }));
  // The stored text differs from `known` but carries the email of whoever leaves, so `isOwn` lets
  // the removal go ahead.
  await logout();
  expect(secureStore.entries.get(sessionKey)).toBeUndefined();
  await login(ann, "correct horse");

  // Both pages have slept for long: what the other one stored last has expired, too.
  const stale = secureStore.entries.get(sessionKey)!;
  backend.clock.advance(hour);
  await api("me");
  signInElsewhere(stale);
  backend.clock.advance(hour);
  // The backend has already renewed this page's tokens when `followStore` adopts the stale entry;
  // `remember` then puts the fresh answer over it.
  expect(await api("me")).toMatchObject({ user: { email: ann } });
  expect(replaced).not.toHaveBeenCalled();

  // Bob signs in there, whether Ann's session can still be renewed or not.
  for (const ended of [false, true]) {
    await login(ann, "correct horse");
    signInElsewhere(bobs);
    // With the session ended, the refresh is refused and the store is looked at in the catch
    // branch. Otherwise the refresh succeeds, and the store is looked at before the answer is
    // kept. Both ways find Bob, so Ann's tokens don't overwrite his.
    if (ended) await raw("auth/logout", { refreshToken: held.session!.refreshToken });
    else backend.clock.advance(hour);
    await expect(api("me")).rejects.toMatchObject({ status: 409 });
    expect([held.session, secureStore.entries.get(sessionKey)]).toEqual([undefined, bobs]);
    expect(replaced).toHaveBeenCalledTimes(ended ? 2 : 1);
  }
  expect(await restore()).toMatchObject({ email: bob });

  await login(ann, "correct horse");
  signInElsewhere(bobs);
  // Bob's entry is neither what this page knows nor Ann's, so signing out clears the memory and
  // leaves the store alone.
  await logout();
  expect([secureStore.entries.get(sessionKey), expired.mock.calls]).toEqual([bobs, []]);
});

test("an answer that arrives after signing out is dropped", async () => {
  const { email } = await signUp();
  const release = backend.faults.hold("me");
  const late = api("me");
  const changed = expect(late).rejects.toMatchObject({
    status: 409,
    message: "Account changed. Return to the original account before retrying.",
  });
  await logout();
  release();
  await changed;
  // With an account named but nobody signed in, the token check fails before sending, with 409
  // instead of the 401 of `api`.
  await expect(apiForAccount(email, "me")).rejects.toMatchObject({ status: 409 });
});

test("objects of a stream stop with a change of account", async () => {
  const { email } = await signUp();
  let stream: ReadableStreamDefaultController<Uint8Array> | undefined;
  const send = (n: number) => stream?.enqueue(new TextEncoder().encode(`{"n":${n}}\n`));
  const start = (controller: typeof stream) => {
    stream = controller;
  };
  network.answer = () => new Response(new ReadableStream({ start }));
  const heard: unknown[] = [];
  const listening = apiNdjson("chat2/turn", {}, ({ n }) => heard.push(n));
  const changed = expect(listening).rejects.toMatchObject({
    status: 409,
    message: "Account changed. Please retry from the current account.",
  });
  await vi.waitFor(() => expect(stream).toBeDefined());
  send(1);
  await vi.waitFor(() => expect(heard).toEqual([1]));
  network.answer = undefined;
  // The account id is the same after this sign-in, but the generation has risen. That alone makes
  // `ownEvent` drop the second object and the check after the stream fail.
  await login(email, "correct horse");
  send(2);
  stream?.close();
  await changed;
  expect(heard).toEqual([1]);
});

test("a start without a network or a sensible answer fails and keeps the session for the next try", async () => {
  const { email } = await signUp();
  restart();
  // Neither this failure nor the empty answer below is a 401, so `restore` rethrows them and the
  // stored entry stays.
  network.answer = () => Promise.reject(new TypeError("fetch failed"));
  await expect(restore()).rejects.toThrow("Can't connect. Check your network and try again.");
  network.answer = () => new Response("");
  await expect(restore()).rejects.toThrow("could not be read");
  network.answer = undefined;
  expect(await restore()).toMatchObject({ email });
});

test("a phone that can't open the kept sign-in asks for a new one at the second try", async () => {
  const { email } = await signUp();
  restart();
  // The first failed read turns `unreadable` on and throws; the second turns it off and counts as
  // nobody signed in. Writing still works, so the new sign-in can be kept.
  const locked = vi.spyOn(secureStore, "get").mockRejectedValue(new Error("Could not decrypt the value"));
  await expect(restore()).rejects.toThrow("Could not decrypt");
  expect(await restore()).toBeUndefined();
  await login(email, "correct horse");
  locked.mockRestore();
  restart();
  expect(await restore()).toMatchObject({ email });
});

test("a phone that has lost the kept sign-in keeps it anew when it is renewed", async () => {
  const { email } = await signUp();
  // `shared` is false, so `stored` answers with `known`. If the missing entry counted as a change,
  // `followStore` would report "replaced" and sign the learner out.
  secureStore.entries.clear();
  backend.clock.advance(hour);
  expect(await api("me")).toMatchObject({ user: { email } });
  restart();
  expect(await restore()).toMatchObject({ email });
});

test.each([
  ["nothing", undefined, undefined],
  ["broken JSON", "{", undefined],
  ["a session without a user", '{"accessToken":"a","refreshToken":"b"}', undefined],
  ["a damaged test run", undefined, "{"],
])("a start that finds %s begins signed out", async (_case, session, testRun) => {
  // The test run is read only after a readable session, so this row needs a real sign-in. Its
  // damage costs the learner both entries.
  if (testRun) {
    await signUp();
    secureStore.entries.set(testRunKey, testRun);
  }
  if (session) secureStore.entries.set(sessionKey, session);
  restart();
  requests.length = 0;
  expect(await restore()).toBeUndefined();
  expect([secureStore.entries.size, requests.length]).toEqual([0, 0]);
});

test("an inline picture stays in memory only", async () => {
  const { email } = await signUp();
  const user = { email, name: "", role: "user", image: "data:image/png;base64,AAAA" };
  network.answer = () => Response.json({ accessToken: "a", refreshToken: "b", user });
  await login(email, "correct horse");
  expect(held.session?.user.image).toBe(user.image);
  expect(secureStore.entries.get(sessionKey)).not.toContain("data:");
});

test("a test run puts the test learner in the owner's place until it ends", async () => {
  const { email: owner } = await signUp("admin@example.com");
  const before = captureLearningContext();
  const { run } = await api("cycle-test/start", { requestId: "1", expectedRun: null });
  const testRun = run as CycleTestRun;
  const learner = { email: testRun.learnerEmail, role: "user", learnerLevel: "A1", testRun };
  expect(await switchTestRun(testRun)).toMatchObject(learner);
  expect([currentAccountId(), before.current()]).toEqual([testRun.learnerEmail, false]);
  expect(await api("me")).toMatchObject({ user: { email: testRun.learnerEmail, role: "user" } });
  restart();
  expect(await restore()).toMatchObject({ email: testRun.learnerEmail, testRun });

  // The backend now has another run than the stored one. `confirmTestRun` compares the ids and
  // switches back to the owner before `restore` asks for the user.
  await api("cycle-test/start", { requestId: "2", expectedRun: testRun.id });
  restart();
  expect(await restore()).toMatchObject({ email: owner, role: "admin" });
  // The owner's account id is back, yet the generation has moved on, so work from before the run
  // stays outdated.
  expect([secureStore.entries.has(testRunKey), before.current()]).toEqual([false, false]);
});

test("only a whole run of the owner is a test run", async () => {
  const id = "0f8fad5b-d9cb-469f-a165-70867728950e";
  const run = { id, learnerEmail: `${id}@cycle-test.invalid`, ownerEmail: "a@b.c", createdAt: "2026-01-01T00:00:00Z" };
  expect(parseCycleTestRun({ ...run, more: 1 }, "a@b.c")).toEqual(run);
  // One field is spoiled at a time: an id with a digit too many, a learner address not made from
  // the id, another owner, and a date that can't be parsed.
  const faults = [{ id: `${id}0` }, { learnerEmail: "x@b.c" }, { ownerEmail: "x@b.c" }, { createdAt: "soon" }];
  for (const fault of faults) expect(parseCycleTestRun({ ...run, ...fault }, "a@b.c")).toBeUndefined();
  await signUp();
  await expect(switchTestRun(run)).rejects.toMatchObject({ status: 409, message: "The login account changed." });
});

test("a media player gets the address and the headers, not the client", async () => {
  expect(() => authenticatedAudioSource("text-voice/speech-stream", {})).toThrow("Please sign in first");
  await signUp();
  // `URLSearchParams` writes a space as + and the ampersand as %26, so the text stays one
  // parameter. The headers carry the token held at this moment; a player's own request gets no
  // refresh.
  const { uri, headers } = authenticatedAudioSource("text-voice/speech-stream", { text: "a & b" });
  expect(uri).toBe("https://backend.test/api/mobile/v1/text-voice/speech-stream?text=a+%26+b");
  expect(headers).toMatchObject({
    Authorization: `Bearer ${held.session?.accessToken}`,
    "X-Quorvel-Platform": "android",
  });
  expect(authenticatedAudioSource("x", {}).uri).toMatch(/\/x\?$/);
});
