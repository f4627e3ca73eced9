/*
 * Checks that signing out and deleting an account come to an end, and that a deletion leaves no
 * trace of the account, even with speech or saves under way. Two tests play a conversation, delete
 * the account and search the fake device's storage for its id; the last runs both actions against
 * saves that fail or hang.
 */
import { expect, test, vi } from "vitest";
import { keyValueStore } from "../../../backend/test-device";
import { currentAccountId } from "../../api/learner";
import { signUp } from "../../api/sign-up.fixture";
import { phone } from "../../audio/phone.fixture";
import { coachVoice } from "../../coach-voice/played-coach.fixture";
import { articleVoice, freeChatVoice, pass } from "../../realtime/session/played-voice.fixture";
import { ActiveTime } from "../../topics/active-time";
import { AccountActions } from "./account-actions";

vi.mock("../../platform/alerts", () => ({ showAlert: vi.fn() }));

/**
 * Key and value are joined into one text, so an entry counts whether the id stands in its name or
 * in its content.
 */
const tracesOf = (accountId: string) => [...keyValueStore.entries].filter((entry) => entry.join().includes(accountId));

test("whoever deletes their account in the middle of a topic leaves nothing on the device", async () => {
  const coach = await coachVoice();
  const { accountId, get } = coach;
  const time = new ActiveTime(accountId);
  const stopTime = time.start();
  await coach.open();
  time.follow(get().sessionId, true);
  await coach.hold();
  await coach.reach("speaking");
  const account = new AccountActions({ session: get, onLogout: stopTime });
  const removed = account.remove();
  await pass(30);
  await removed;
  coach.engine.close();
  // Time passes once more after the engine has closed, so that a late write would be found too.
  await pass(30);
  expect([tracesOf(accountId), [...phone.files.keys()].filter((file) => file.endsWith(".wav"))]).toEqual([[], []]);
});

test.each([
  ["free chat", freeChatVoice],
  ["an article", articleVoice],
])("nor does whoever deletes it right after speaking in %s, though the answer comes later", async (_where, open) => {
  const voice = await open();
  const accountId = currentAccountId()!;
  await voice.connect();
  await voice.reach("ready");
  await voice.hold(2);
  voice.close();
  await pass(0.2);
  // This session has nothing to flush, so the deletion doesn't wait for the answer that the closed
  // voice may still get.
  const session = () => ({ stop() {}, flushSaves: async () => {} });
  const removed = new AccountActions({ session, onLogout() {} }).remove();
  await pass(30);
  await removed;
  expect(tracesOf(accountId)).toEqual([]);
});

test.each([
  ["no network", () => Promise.reject(new Error("Can't connect."))],
  ["a network that doesn't answer", () => new Promise<void>(() => {})],
])("%s keeps nobody signed in, nor from deleting their account", async (_case, flushSaves) => {
  for (const way of ["signOut", "remove"] as const) {
    await signUp();
    vi.useFakeTimers();
    const onLogout = vi.fn();
    void new AccountActions({ session: () => ({ stop() {}, flushSaves }), onLogout })[way]();
    // Ten seconds outlast both limits on the flush: 8 s when signing out, 3 s when deleting.
    await vi.advanceTimersByTimeAsync(10_000);
    vi.useRealTimers();
    await vi.waitFor(() => expect(onLogout).toHaveBeenCalledOnce());
    expect(currentAccountId()).toBeUndefined();
  }
});
