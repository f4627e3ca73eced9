/*
 * Runs an `AppSession` against the test backend and checks which view it settles on, above all
 * when answers come late, fail or are overtaken by a sign-out. Each test has a new session, but
 * the device stores, `held`, the request log and the mocked coach loader are shared. `signUp`
 * leaves a real stored sign-in behind, which `start` or `boot` then has to find.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { backend, keyValueStore, network, requests, secureStore } from "../../backend/test-device";
import { ApiError } from "../api/api-error";
import { api } from "../api/client";
import { held } from "../api/session-store";
import { signUp } from "../api/sign-up.fixture";
import { saveCachedLanguageProfile } from "../settings/language-profile";
import { AppSession } from "./app-session";

const japanese = { nativeLanguage: "ja", targetLanguage: "en" } as const;
const Coach = () => null;
const loadCoach = vi.fn(async () => ({ Coach }));
let session: AppSession;

beforeEach(() => {
  session = new AppSession(loadCoach);
});
afterEach(() => {
  network.answer = undefined;
  secureStore.entries.clear();
  keyValueStore.entries.clear();
  Object.assign(held, { session: undefined, testRun: undefined });
});

/** Starts the app anew and waits for what it shows first. */
async function start() {
  // Only the copy in memory is dropped; the device stores keep theirs, as after a restart of the
  // app.
  held.session = undefined;
  // Emptied so that `asked` lists only what this start requests.
  requests.length = 0;
  const stop = session.start();
  await vi.waitFor(() => expect(session.view.get().name).not.toBe("starting"));
  return stop;
}

/**
 * Gives the path below the API version: a URL ending in "/v1/me" becomes "me".
 */
const asked = () => requests.map(({ url }) => url.split("/v1/")[1]);

test("a device without a sign-in asks nobody", async () => {
  await start();
  expect(session.view.get()).toEqual({ name: "signedOut" });
  expect(asked()).toEqual([]);
});

test("a stored sign-in comes back with the language profile, from the device where it can", async () => {
  const user = await signUp();
  await api("languages", japanese);
  await start();
  expect(session.view.get()).toEqual({ name: "signedIn", user, languageProfile: japanese, Coach });
  await start();
  expect(asked()).not.toContain("languages");
  // A cached `null` is an answer of its own: it must come back as `null`, though the backend still
  // has the Japanese profile.
  await saveCachedLanguageProfile(user.email, null);
  await start();
  expect(session.view.get()).toMatchObject({ languageProfile: null });
});

test("the home of who was signed in last doesn't wait until the backend has confirmed them", async () => {
  const user = await signUp();
  await saveCachedLanguageProfile(user.email, japanese);
  const release = backend.faults.hold("me");
  requests.length = 0;
  // Not awaited, because `me` stays unanswered until `release`; the home has to appear before
  // that.
  const booted = session.boot();
  await vi.waitFor(() => expect(session.view.get()).toMatchObject({ name: "signedIn", user: { email: user.email } }));
  expect(asked()).toEqual(["me"]);

  session.signedOut();
  const other = await signUp();
  // The second learner is active before the first one's `me` is answered, so the late answer must
  // not bring the first one back.
  await session.activateUser(other);
  release();
  await booted;
  expect(session.view.get()).toMatchObject({ name: "signedIn", user: { email: other.email } });

  backend.faults.fail("me", new ApiError("Closed for a moment.", 403));
  await session.boot();
  expect(session.view.get()).toMatchObject({ name: "failed" });
});

test("a late failure puts nobody out of the home in which they talk already", async () => {
  const user = await signUp();
  await saveCachedLanguageProfile(user.email, japanese);
  // Replaced by the request's own `reject` once the network is asked, which lets the test choose
  // when the connection breaks.
  let lose = (_reason: Error) => {};
  network.answer = () => new Promise((_resolve, reject) => (lose = reject));
  const booted = session.boot();
  await vi.waitFor(() => expect(session.view.get().name).toBe("signedIn"));
  // Only `Date` is faked, so ten seconds seem to have passed while real timers and promises go on
  // working.
  vi.useFakeTimers({ toFake: ["Date"], now: Date.now() + 10_000 });
  lose(new TypeError("The connection was lost."));
  await booted;
  vi.useRealTimers();
  expect(session.view.get()).toMatchObject({ name: "signedIn", user: { email: user.email } });
});

test("without a network the learner reads why, and tries again", async () => {
  await signUp();
  network.answer = () => Promise.reject(new TypeError("offline"));
  await start();
  expect(session.view.get()).toEqual({
    name: "failed",
    error: "Can't connect. Check your network and try again.",
  });
  // Now just the languages fail. The learner still gets in, and the profile is `undefined` for
  // unknown, unlike the `null` above.
  network.answer = (request) =>
    request.url.endsWith("/languages") ? new Response("", { status: 500 }) : backend.fetch(request);
  await session.boot();
  expect(session.view.get()).toMatchObject({ name: "signedIn", languageProfile: undefined });
});

test("a coach home that can't be loaded is asked for again with the sign-in", async () => {
  const user = await signUp();
  // Rejects until the reset below, so both `start` and `activateUser` run into it.
  loadCoach.mockRejectedValue(new Error("Can't connect."));
  await start();
  expect(session.view.get()).toEqual({ name: "failed", error: "Can't connect." });
  await session.activateUser(user);
  expect(session.view.get()).toMatchObject({ name: "failed" });
  // Brings back the loader given to `vi.fn`, which the last check and the later tests need.
  loadCoach.mockReset();
  await session.boot();
  expect(session.view.get()).toMatchObject({ name: "signedIn", Coach });
});

test("a learner whom the backend signs out is shown the way in", async () => {
  const { email } = await signUp();
  await start();
  backend.database.prepare("delete from learners where email = ?").run(email);
  // This request doesn't go through `session`, so the view has to follow a sign-out that the
  // session didn't begin.
  await expect(api("me")).rejects.toMatchObject({ status: 401 });
  expect(session.view.get()).toEqual({ name: "signedOut" });
});

test("a learner who signs out while the languages are on their way stays signed out", async () => {
  const user = await signUp();
  const release = backend.faults.hold("languages");
  const activation = session.activateUser(user);
  // Waits until the request is under way, so that the sign-out falls in the middle of the
  // activation.
  await vi.waitFor(() => expect(asked()).toContain("languages"));
  session.signedOut();
  release();
  // The activation must have run to its end before the check, or a late return to the home would
  // go unnoticed.
  await activation;
  expect(session.view.get()).toEqual({ name: "signedOut" });
});
