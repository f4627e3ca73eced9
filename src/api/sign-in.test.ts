/*
 * Takes accounts through registration, password reset, browser sign-in, sign-out and deletion, and
 * checks both the device and the backend afterwards. The browser page and the cache folder are
 * mocks, and the codes that a learner would receive are read from `backend.codes`. The cleanup
 * empties the device and the memory but not the backend, so the tests register addresses of their
 * own.
 */
import { afterEach, expect, test, vi } from "vitest";
import { backend, keyValueStore, network, secureStore } from "../../backend/test-device";
import { registerAccountCleanup } from "./account-cleanup";
import { deleteAccount } from "./account-deletion";
import { api } from "./client";
import { installationId } from "./installation-id";
import { mobileOAuthRedirectForSchemes } from "./oauth-redirect";
import { held } from "./session-store";
import { googleLogin, login, logout, resetPassword, sendPasswordResetCode } from "./sign-in";
import { signUp } from "./sign-up.fixture";
import { switchTestRun } from "./switch-test-run";
import type { CycleTestRun } from "./test-run";

/**
 * Vitest moves `vi.mock` above the imports, so what the factories use has to be hoisted too; a
 * plain constant would not be set yet when they run.
 */
const cache = vi.hoisted(() => ({ names: ["a.jpg"], removed: [] as string[], openPage: vi.fn() }));
vi.mock("../platform/browser", () => ({ openSignInPage: cache.openPage }));
vi.mock("../platform/files", () => ({
  cacheFolder: () => "cache/",
  files: { list: async () => cache.names, remove: async (address: string) => void cache.removed.push(address) },
}));

afterEach(() => {
  network.answer = undefined;
  secureStore.entries.clear();
  keyValueStore.entries.clear();
  Object.assign(held, { session: undefined, testRun: undefined });
});

test("a learner registers, resets the password and signs in with the new one only", async () => {
  const email = "reset@example.com";
  await signUp(email);
  await sendPasswordResetCode(email);
  await resetPassword(email, backend.codes.get(email) ?? "", "battery staple");
  await logout();
  expect(held.session).toBeUndefined();
  await expect(login(email, "correct horse")).rejects.toThrow("isn't right");
  // The address was registered in lower case: signing in ignores the case of its letters.
  expect(await login("Reset@Example.com", "battery staple")).toMatchObject({ email });
});

test("an answer without a user signs nobody in", async () => {
  network.answer = () => Response.json({ accessToken: "a", refreshToken: "b" });
  await expect(login("a@b.co", "correct horse")).rejects.toThrow("could not be read");
  expect([held.session, secureStore.entries.size]).toEqual([undefined, 0]);
});

test("signing out waits for no network, and tells the backend even when the store fails", async () => {
  await signUp("out@example.com");
  // A promise that never settles: `logout` would hang here if it waited for the backend's answer.
  network.answer = () => new Promise(() => {});
  await logout();
  network.answer = undefined;
  await login("out@example.com", "correct horse");
  const token = held.session?.accessToken;
  // One removal fails. The caller hears of it, and the backend must end the session all the same.
  vi.spyOn(secureStore, "remove").mockRejectedValueOnce(new Error("The store is locked"));
  await expect(logout()).rejects.toThrow("The store is locked");
  const me = new Request("https://backend.test/api/mobile/v1/me", { headers: { Authorization: `Bearer ${token}` } });
  // `logout` doesn't wait for the backend, so the check repeats until the old access token is
  // refused.
  await vi.waitFor(async () => expect((await backend.fetch(me)).status).toBe(401));
});

/** Plays the learner in the browser: proves the address with its code and follows the way back into the app. */
async function throughThePage(opened: Promise<string>, email: string) {
  // The address comes as a promise because the page has to open before it is known.
  const address = await opened;
  const post = (fields: Record<string, string>) =>
    backend.fetch(new Request(address, { method: "POST", body: new URLSearchParams(fields) }));
  // Three steps: the page loads, posting the email gives a page that names it, and posting email
  // and code answers with a redirect whose Location leads back into the app.
  expect((await backend.fetch(new Request(address))).status).toBe(200);
  expect(await (await post({ email })).text()).toContain(email);
  const done = await post({ email, code: backend.codes.get(email) ?? "" });
  return done.headers.get("Location") ?? undefined;
}

test("the browser page signs a learner in, once, and only whoever holds the verifier", async () => {
  let returned = "";
  cache.openPage.mockImplementation(async (address, redirectUri) => {
    expect(redirectUri).toBe("quorvel-preview://auth");
    returned = (await throughThePage(address, "browser@example.com")) ?? "";
    return returned;
  });
  expect(await googleLogin()).toMatchObject({ email: "browser@example.com" });
  expect(await api("me")).toMatchObject({ user: { email: "browser@example.com" } });

  // `googleLogin` has already exchanged this code, and the verifier sent with it below is a
  // different one.
  const again = new URL(returned).searchParams.get("code");
  const exchange = (code: string | null) =>
    backend.fetch(
      new Request("https://backend.test/api/mobile/v1/oauth/exchange", {
        method: "POST",
        body: JSON.stringify({ code, verifier: "stolen" }),
      }),
    );
  expect((await exchange(again)).status).toBe(400);
});

// The last row goes back to an address that `mobileOAuthRedirect` allows, but the sign-in began
// with the preview scheme: the way back has to match the one asked for, not just the list.
test.each([
  ["another state", (address: string) => address.replace(/state=[^&]+/, "state=x")],
  ["no code", (address: string) => address.replace(/code=.*/, "code=")],
  ["another allowed scheme", (address: string) => address.replace("quorvel-preview", "quorvel")],
])("a way back with %s is refused", async (_case, spoil) => {
  cache.openPage.mockImplementation(async (address) =>
    spoil((await throughThePage(address, "spoilt@example.com")) ?? ""),
  );
  await expect(googleLogin()).rejects.toThrow("Sign-in check failed. Please try again.");
  expect(held.session).toBeUndefined();
});

test("closing the page changes nothing; the way back is one of the app's own schemes", async () => {
  // The reset drops the page that earlier tests have played; undefined is what a closed page
  // gives.
  cache.openPage.mockReset().mockResolvedValue(undefined);
  const signedIn = googleLogin();
  // A browser lets the page open only at once after the press.
  expect(cache.openPage).toHaveBeenCalled();
  expect(await signedIn).toBeUndefined();
  // Without a scheme the default is taken. In the list, "evil" isn't allowed and gives undefined,
  // so the next scheme is chosen.
  expect([undefined, "quorvel-dev", ["evil", "quorvel-preview"]].map(mobileOAuthRedirectForSchemes)).toEqual([
    "quorvel://auth",
    "quorvel-dev://auth",
    "quorvel-preview://auth",
  ]);
});

test("a deleted account leaves nothing of its own on the device", async () => {
  const email = "gone@example.com";
  await signUp(email);
  // Near misses that have to survive: a key without an account, a longer address that begins with
  // this one, and one that ends with it.
  const kept = ["quorvel.daily.level.v1", `quorvel.x.v1:${email}.au:1`, `quorvel.x.v1:not-${email}`];
  // An account's keys may go on after the address, and may hold it encoded, with %40 for the @
  // sign.
  const own = [
    `quorvel.captions.v1:${email}`,
    `quorvel.free-chat-save.v1:${email}:session:turn`,
    `quorvel.free-chat-text.v1:${encodeURIComponent(email)}:session:turn`,
  ];
  for (const key of [...kept, ...own]) await keyValueStore.set(key, "1");
  const cleaned: string[] = [];
  // A cleanup that fails must not keep the next one from running, which `cleaned` shows below.
  registerAccountCleanup(() => Promise.reject(new Error("busy")));
  registerAccountCleanup((accountId) => void cleaned.push(accountId));

  // Another request hears first that the account is gone, and ends the session.
  const release = backend.faults.hold("account");
  const deletion = deleteAccount();
  await vi.waitFor(() => expect(backend.sql.get`select 1 from learners where email = ${email}`).toBeUndefined());
  await expect(api("me")).rejects.toMatchObject({ status: 401 });
  release();

  expect(await deletion).toBe(false);
  expect(await keyValueStore.keys()).toEqual(kept);
  expect([cleaned, cache.removed, secureStore.entries.size]).toEqual([[email], ["cache/a.jpg"], 0]);
});

test("a deletion whose answer got lost can be asked for again, and a new account of the address finds nothing", async () => {
  const email = "again@example.com";
  const key = `quorvel.captions.v1:${email}`;
  await signUp(email);
  await keyValueStore.set(key, "1");
  // The account is gone at the backend, but the device can't know it. Session and data stay, so
  // that the learner can ask again.
  backend.faults.cut("account");
  await expect(deleteAccount()).rejects.toThrow("Can't connect");
  expect([held.session?.user.email, await keyValueStore.get(key)]).toEqual([email, "1"]);
  await deleteAccount();
  expect([held.session, await keyValueStore.get(key)]).toEqual([undefined, null]);

  // The learner doesn't ask again, but goes on until the session is refused.
  await signUp(email);
  await keyValueStore.set(key, "1");
  backend.faults.cut("account");
  await expect(deleteAccount()).rejects.toThrow("Can't connect");
  await expect(api("me")).rejects.toMatchObject({ status: 401 });
  await signUp(email);
  // The data left by the unconfirmed deletion must be gone by now, or the new account would find
  // that of the old one.
  expect(await keyValueStore.get(key)).toBeNull();
});

test("the learner of a test run goes with its owner", async () => {
  await signUp(backend.administrators[0]!);
  const { run } = await api("cycle-test/start", { requestId: "1", expectedRun: null });
  const { email: learnerEmail } = await switchTestRun(run as CycleTestRun);
  // This key carries the test learner's address, not the owner's, so a cleanup for the owner's
  // address alone would miss it.
  await keyValueStore.set(`quorvel.mobile.language-profile.v1:${learnerEmail}`, "1");
  await deleteAccount();
  expect((await keyValueStore.keys()).filter((key) => key.includes(learnerEmail))).toEqual([]);
});

// Only the boolean true confirms a deletion; the text "true" and a missing field count as no.
test.each([{ ok: false }, { ok: "true" }, {}])("a deletion answered with %o touches nothing", async (answer) => {
  // The answer's length gives each row its own address: 12, 13 and 2 characters make kept12,
  // kept13 and kept2.
  await signUp(`kept${JSON.stringify(answer).length}@example.com`);
  const { session } = held;
  network.answer = () => Response.json(answer);
  await expect(deleteAccount()).rejects.toThrow("Account deletion was not confirmed. Please try again later.");
  expect(held.session).toBe(session);
});

test("one id for the installation", async () => {
  const id = await installationId();
  expect(id).toMatch(/^[0-9a-f-]{36}$/);
  // With the store emptied, the same id can come only from the promise kept in `task`.
  keyValueStore.entries.clear();
  expect(await installationId()).toBe(id);
});
