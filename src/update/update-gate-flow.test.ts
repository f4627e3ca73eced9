/*
 * Runs the update gate on a faked phone and a faked clock, through the start window, later
 * restarts, store checks on return and reminders. A test sets the fake answers first, since
 * `startGate` loads the flow, starts it and lets the first check run; `awayFor` then leads to the
 * later checks. Results are read from the flow's state, the shared update store and the calls that
 * the phone recorded.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { storeOffer } from "./offered-update.fixture";
import { freshPhone } from "./phone.fixture";
import type { StorePolicy } from "./store-policy";

const offer = (change: Partial<StorePolicy> = {}): StorePolicy => ({ ...storeOffer, ...change });

let phone: ReturnType<typeof freshPhone>;

beforeEach(() => {
  // Checks and reminders compare times from `Date.now()`, so the clock is faked before the flow is
  // loaded and moves only as far as a test advances it.
  vi.useFakeTimers({ now: 1_800_000_000_000 });
  phone = freshPhone();
});
afterEach(() => void vi.useRealTimers());

/** The gate as it is right after the start, with its first check done. */
async function startGate() {
  const { UpdateGateFlow } = await import("./update-gate-flow");
  const updates = await import("./update-store");
  const flow = new UpdateGateFlow();
  const stop = flow.start();
  // An advance by zero still lets pending promises go on, so the first check ends if its fakes
  // answer at once, while a delayed download stays open.
  await vi.advanceTimersByTimeAsync(0);
  return { flow, stop, updates };
}

/** Leaves the app and returns after this many minutes. */
async function awayFor(minutes: number) {
  // The background comes first because only a change from inactive to active counts as a return.
  phone.become("background");
  await vi.advanceTimersByTimeAsync(minutes * 60_000);
  phone.become("active");
  await vi.advanceTimersByTimeAsync(0);
}

/**
 * Makes a fake download that succeeds after this much faked time, to place its end before or after
 * the 8000 ms of the start window.
 */
function answerAfter(milliseconds: number) {
  return () => new Promise<boolean>((resolve) => setTimeout(() => resolve(true), milliseconds));
}

test("new content restarts the app inside the start window", async () => {
  phone.content.fetch.mockImplementation(answerAfter(7000));
  const { flow } = await startGate();
  expect(flow.state.get().released).toBe(false);
  // The window is still open at 7000 ms, so the content is applied. The faked reload doesn't end
  // the app, which is why the release can be seen afterwards.
  await vi.advanceTimersByTimeAsync(7000);
  expect(phone.content.reload).toHaveBeenCalledOnce();
  expect(flow.state.get().released).toBe(true);
});

test("a late download releases the app, waits, and restarts it only from the free-chat home", async () => {
  phone.content.fetch.mockImplementation(answerAfter(9000));
  const { flow, updates } = await startGate();
  // The window closes at 8000 ms and takes the leave to restart with it; the download goes on and
  // ends at 9000 ms.
  await vi.advanceTimersByTimeAsync(8000);
  expect(flow.state.get().released).toBe(true);
  await vi.advanceTimersByTimeAsync(1000);
  expect(phone.content.reload).not.toHaveBeenCalled();
  expect(updates.updateSnapshot().contentReady).toBe(true);

  // Three restarts are refused, each for its own reason: the app isn't at home, updates are
  // blocked, or the app is in the background.
  await flow.restart();
  updates.updateState({ home: true });
  const release = updates.blockUpdates();
  await flow.restart();
  release();
  phone.become("background");
  await flow.restart();
  expect(phone.content.reload).not.toHaveBeenCalled();

  phone.become("active");
  // Nothing stands in the way now, so the restart is tried, and its rejection shows up as
  // `restartFailed`.
  phone.content.reload.mockRejectedValueOnce(new Error("no"));
  await flow.restart();
  expect(phone.content.reload).toHaveBeenCalledOnce();
  expect(flow.state.get().restartFailed).toBe(true);
});

test("leaving the app during the start window forbids the restart, not the download", async () => {
  phone.content.fetch.mockImplementation(answerAfter(3000));
  const { flow, updates } = await startGate();
  // Leaving closes the window for good: the return doesn't open it again, but the app stays
  // covered until the download ends.
  phone.become("background");
  phone.become("active");
  expect(flow.state.get().released).toBe(false);
  await vi.advanceTimersByTimeAsync(3000);
  expect(flow.state.get().released).toBe(true);
  expect(updates.updateSnapshot().contentReady).toBe(true);
  expect(phone.content.reload).not.toHaveBeenCalled();
});

// Either fact makes the gate start as released, so no start window opens. The store check doesn't
// depend on them.
test.each([{ enabled: false }, { emergencyLaunch: true }])(
  "with %o the app shows at once and the store is still asked",
  async (facts) => {
    Object.assign(phone.content, facts);
    const { flow } = await startGate();
    expect(flow.state.get().released).toBe(true);
    expect(phone.content.check).not.toHaveBeenCalled();
    expect(phone.backend).toHaveBeenCalledOnce();
  },
);

test("a failed download releases the app and may be tried again later", async () => {
  phone.content.check.mockRejectedValueOnce(new Error("offline"));
  const { flow, updates } = await startGate();
  expect(flow.state.get().released).toBe(true);
  // 31 minutes are past the half-hour limit, so this return starts a new download.
  await awayFor(31);
  expect(updates.updateSnapshot().contentReady).toBe(true);
  await awayFor(31);
  // One fetch in all: the start failed at `check`, before any fetch, and the last return doesn't
  // repeat the one that succeeded.
  expect(phone.content.fetch).toHaveBeenCalledOnce();
});

test("the store is asked again after half an hour, and a required update arrives at any time", async () => {
  const { updates } = await startGate();
  await awayFor(29);
  expect(phone.backend).toHaveBeenCalledTimes(1);
  phone.backend.mockImplementation(async () => Response.json(offer({ updateMode: "required" })));
  // The limit counts from the last check, not from the last return: 29 and 2 minutes make 31.
  await awayFor(2);
  expect(phone.backend).toHaveBeenCalledTimes(2);
  expect(updates.updateSnapshot().policy?.updateMode).toBe("required");
  expect(phone.alerts).toEqual([]);
});

test("a failed or unacceptable answer keeps the last policy", async () => {
  phone.backend.mockImplementationOnce(async () => Response.json(offer()));
  const { updates } = await startGate();
  const { policy } = updates.updateSnapshot();
  expect(policy).toMatchObject({ latestVersion: "1.5.0" });
  const { checkStoreVersion } = await import("./store-check");
  // The link must suit the distribution channel, so this answer is parsed to null and never
  // reaches the store.
  phone.backend.mockImplementationOnce(async () => Response.json(offer({ storeUrl: "https://elsewhere.test/" })));
  expect(await checkStoreVersion()).toBeNull();
  // This request settles only when its signal aborts, so the null after 8000 ms comes from the
  // time limit.
  phone.backend.mockImplementationOnce(
    (_address, { signal }) =>
      new Promise((_, reject) => signal?.addEventListener("abort", () => reject(signal.reason))),
  );
  const stalled = checkStoreVersion();
  await vi.advanceTimersByTimeAsync(8000);
  expect(await stalled).toBeNull();
  // `toBe` compares identity: the stored policy is still the same object, not an equal one.
  expect(updates.updateSnapshot().policy).toBe(policy);
});

test("the store is asked without a token", async () => {
  await startGate();
  const [address, { headers }] = phone.backend.mock.calls[0]!;
  expect(address).toBe("https://coach.test/api/mobile/v1/app-version");
  expect(headers).toMatchObject({ "X-Quorvel-App-Version": "1.4.0", "X-Quorvel-Channel": "production" });
  expect(headers).not.toHaveProperty("Authorization");
});

test("an optional update is announced in the learner's language, twice at most", async () => {
  phone.stored.set("quorvel.interface-language.v1", "zh");
  phone.backend.mockImplementation(async () => Response.json(offer()));
  const { flow } = await startGate();
  expect(phone.alerts).toMatchObject([{ title: "有可用更新 · 1.5.0", message: "Calmer voices." }]);
  phone.press("查看更新");
  expect(flow.state.get().viewing).toBe(true);
  flow.closeUpdate();
  // The start has already shown one alert. Three returns, spread over 7.1 days, add only one more.
  for (const days of [1, 2.1, 4]) await awayFor(days * 24 * 60);
  expect(phone.alerts).toHaveLength(2);
});

test("an update that was overtaken since its announcement doesn't open", async () => {
  phone.backend.mockImplementationOnce(async () => Response.json(offer()));
  const { flow, updates } = await startGate();
  // The alert keeps the key of the release that it announced, which no longer matches the stored
  // policy at the press.
  updates.updateState({ policy: offer({ latestVersion: "1.6.0" }) });
  phone.press("View update");
  expect(flow.state.get().viewing).toBe(false);
});

test("no announcement while the app is away, and none is used up", async () => {
  phone.backend.mockImplementation(async () => Response.json(offer()));
  phone.state = "background";
  await startGate();
  expect(phone.alerts).toEqual([]);
  // A reminder is recorded just before its alert, so an empty store shows that none was counted.
  expect([...phone.stored.keys()]).toEqual([]);
});

test("a downloaded store update restarts through the store, and an app that goes on says that it failed", async () => {
  const { flow, updates } = await startGate();
  phone.storeUpdateArrives();
  updates.updateState({ home: true });
  // Drops any reload of the start window, so that only the restart below is judged.
  phone.content.reload.mockClear();
  // Not awaited, because the promise settles only after a ten-second wait that the faked clock has
  // yet to pass.
  flow.restart();
  expect(phone.store.completeUpdate).toHaveBeenCalledOnce();
  expect(phone.content.reload).not.toHaveBeenCalled();
  await vi.advanceTimersByTimeAsync(10_000);
  expect(flow.state.get().restartFailed).toBe(true);
});

test("a gate that is gone hears nothing more", async () => {
  phone.content.fetch.mockImplementation(answerAfter(1000));
  const { flow, stop } = await startGate();
  // The download is still running here. Its end at 1000 ms may neither restart nor release, and
  // the window's timer and the app-state listener are gone too.
  stop();
  await vi.advanceTimersByTimeAsync(9000);
  await awayFor(40);
  expect(flow.state.get().released).toBe(false);
  expect(phone.content.reload).not.toHaveBeenCalled();
  expect(phone.backend).toHaveBeenCalledOnce();
});
