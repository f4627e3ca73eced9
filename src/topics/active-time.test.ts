import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { keyValueStore, network, requests } from "../../backend/test-device";
import { signUp } from "../api/sign-up.fixture";
import { ListenerSet } from "../common/listener-set";
import { ActiveTime, savedActiveTime } from "./active-time";
import { reportEngagement } from "./engagement-checkpoints";

/**
 * Mock factories run before the imports are ready, so this starts with an empty `follow` that is
 * replaced below.
 */
const phone = vi.hoisted(() => ({ state: "active", follow: (_listener: (state: string) => void) => () => {} }));
vi.mock("../platform/app-state", () => ({
  appState: () => phone.state,
  onAppState: (listener: (state: string) => void) => phone.follow(listener),
}));
const states = new ListenerSet<[string]>();
phone.follow = states.add;

let accountId = "";
beforeEach(async () => {
  accountId = (await signUp()).email;
  vi.useFakeTimers();
});
afterEach(() => {
  vi.useRealTimers();
  network.answer = undefined;
  keyValueStore.entries.clear();
});

const seconds = (count: number) => vi.advanceTimersByTimeAsync(count * 1000);

test("only the time counts in which the learner takes part, and it goes on where it stood", async () => {
  const time = new ActiveTime(accountId);
  const stop = time.start();
  const stored = () => keyValueStore.entries.get(`quorvel.active-time.v1:${accountId}:a`);
  time.follow("a", true);
  await seconds(20);
  // Twenty ticks have counted, but the count is stored on every fifteenth, hence 15000.
  expect([time.elapsed.get(), stored()]).toEqual([20_000, "15000"]);
  time.follow("a", false);
  await seconds(60);
  time.follow("a", true);
  states.emit("background");
  await seconds(600);
  states.emit("active");
  expect(time.elapsed.get()).toBe(20_000);

  // The phone slept: the clock went on without a tick.
  vi.setSystemTime(Date.now() + 3_600_000);
  // The gap is 3,601,000 ms, yet one step adds at most 2000: 20,000 becomes 22,000.
  await seconds(1);
  expect(time.elapsed.get()).toBe(22_000);

  time.follow("b", true);
  expect(time.elapsed.get()).toBe(0);
  await seconds(3);
  time.follow("a", true);
  // Lets the stored count be read; until then `elapsed` is 0.
  await seconds(0);
  expect(time.elapsed.get()).toBe(22_000);
  stop();
  expect(["x", "-5", "Infinity", "", null, "12000"].map(savedActiveTime)).toEqual([0, 0, 0, 0, 0, 12_000]);
});

test("the backend hears of the time every half minute and when the learner leaves, until it has accepted it", async () => {
  network.answer = () => Response.json({});
  requests.length = 0;
  let activeMilliseconds = 29_999;
  const stop = reportEngagement(accountId, () => ({ sessionId: "a", activeMilliseconds }));
  // Empties the list, so each call gives only the requests since the last.
  const reported = () => Promise.all(requests.splice(0).map((request) => request.json()));
  await seconds(30);
  expect(await reported()).toEqual([]);
  activeMilliseconds = 30_000;
  network.answer = () => Response.error();
  await seconds(30);
  network.answer = () => Response.json({});
  await seconds(30);
  // The failed report is sent again with the same time.
  expect(await reported()).toEqual([{ activeMilliseconds }, { activeMilliseconds }]);
  // 30,000 has already been accepted, so leaving now sends nothing; only 31,000 does.
  states.emit("background");
  activeMilliseconds = 31_000;
  states.emit("background");
  await seconds(0);
  stop();
  expect(await reported()).toEqual([{ activeMilliseconds }]);
});
