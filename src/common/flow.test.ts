/*
 * Tests the small helpers that order, share, repeat or end asynchronous work, and the store and
 * listener set beside them. Time is faked, so a test moves the clock itself or passes its own
 * `wait`. Most expectations rest on counters or on lists of what happened, which show how often
 * and in which order work ran.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { LatestOnly } from "./latest-only";
import { ListenerSet } from "./listener-set";
import { abortable, pause } from "./pause";
import { pollUntil } from "./poll-until";
import { retry } from "./retry";
import { SerialChain } from "./serial-chain";
import { SingleFlight } from "./single-flight";
import { Store } from "./store";
import { UpkeepRunner } from "./upkeep";

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

test("only the newest work is current, and only while its own tests hold", () => {
  const latest = new LatestOnly();
  let mounted = true;
  const first = latest.begin();
  // The extra test is asked anew at every `current()`, so the token ends once `mounted` is false,
  // though nothing newer began.
  const second = latest.begin(() => mounted);
  expect([first.current(), second.current()]).toEqual([false, true]);
  mounted = false;
  expect(second.current()).toBe(false);
  const third = latest.begin();
  latest.cancel();
  expect(third.current()).toBe(false);
});

test("a second caller joins the flight; a failure is forgotten, a remembered success is not", async () => {
  for (const remember of [false, true]) {
    const flight = new SingleFlight<number>({ remember });
    let calls = 0;
    const work = async () => {
      // Only the first call fails. Had the second caller started its own work, it would have got 2
      // instead of the rejection.
      if (++calls === 1) throw new Error("first");
      return calls;
    };
    const both = [flight.run(work), flight.run(work)];
    expect((await Promise.allSettled(both)).map((end) => end.status)).toEqual(["rejected", "rejected"]);
    expect(await flight.run(work)).toBe(2);
    // A remembered success comes back as 2 without a call; otherwise the work runs a third time
    // and gives 3.
    expect(await flight.run(work)).toBe(remember ? 2 : 3);
  }
});

test("the chain keeps the order and goes on after a failure", async () => {
  const chain = new SerialChain();
  const seen: string[] = [];
  const slow = chain.run(async () => {
    await pause(50);
    seen.push("slow");
    throw new Error("slow");
  });
  // `push` returns the new length: 2 proves that "slow" was already in the list.
  const quick = chain.run(() => seen.push("quick"));
  // The rejection comes while the timers run, before the test awaits it; without this handler it
  // would count as unhandled.
  slow.catch(() => {});
  await vi.runAllTimersAsync();
  await expect(slow).rejects.toThrow("slow");
  expect(await quick).toBe(2);
  expect(seen).toEqual(["slow", "quick"]);
});

test("an abort ends a wait at once and the abandoned work fails unheard", async () => {
  const stop = new AbortController();
  const waiting = pause(1000, stop.signal);
  // The signal is aborted before the wait begins, and its reason wins over the error of the work.
  const working = abortable(Promise.reject(new Error("late")), AbortSignal.abort(new Error("stopped")));
  stop.abort(new Error("stopped"));
  await expect(waiting).rejects.toThrow("stopped");
  await expect(working).rejects.toThrow("stopped");
  // The aborted pause must not leave its timer of 1000 ms behind.
  expect(vi.getTimerCount()).toBe(0);
});

test("retries pause as told and stop at a failure that is final", async () => {
  const waits: number[] = [];
  const wait = async (ms: number) => void waits.push(ms);
  let tries = 0;
  const fail = async () => {
    tries++;
    throw new Error(`try ${tries}`);
  };
  await expect(retry(fail, { wait })).rejects.toThrow("try 3");
  // Three tries by default have two pauses between them, and the second is twice as long.
  expect(waits).toEqual([250, 500]);
  tries = 0;
  await expect(retry(fail, { wait, retryable: () => false })).rejects.toThrow("try 1");
});

test("polling ends when ready and when used up", async () => {
  const wait = async () => {};
  let asked = 0;
  // The third question is answered with true, within the five attempts.
  expect(await pollUntil(() => ++asked === 3, { attempts: 5, every: 1, wait })).toBe(true);
  expect(await pollUntil(() => false, { attempts: 5, every: 1, wait })).toBe(false);
});

test("what is kept up is repeated, but not for the times that passed while the last run was out", async () => {
  let runs = 0;
  const run = async () => {
    runs++;
    // The first run lasts 3500 ms, beyond three intervals of 1000 ms. At 3900 ms none of them has
    // been made up for, and by 4900 ms there is just one more run.
    await pause(runs === 1 ? 3500 : 10);
  };
  const upkeep = new UpkeepRunner<boolean>({ when: (wanted) => (wanted ? [] : undefined), run, every: () => 1000 });
  upkeep.follow(true);
  await vi.advanceTimersByTimeAsync(3900);
  expect(runs).toBe(1);
  await vi.advanceTimersByTimeAsync(1000);
  expect(runs).toBe(2);
  upkeep.follow(false);
  await vi.advanceTimersByTimeAsync(5000);
  expect(runs).toBe(2);
});

test("a store keeps its object while nothing changes; a listener removed on the way is not called", () => {
  const store = new Store({ count: 0, label: "a" });
  const before = store.get();
  store.patch({ count: 0 });
  // `toBe` compares identity: an equal value must not produce a new object.
  expect(store.get()).toBe(before);
  const heard: string[] = [];
  const listeners = new ListenerSet();
  // `removeSecond` is assigned on the next line, which is early enough because the listener runs
  // only at `emit`.
  listeners.add(() => removeSecond());
  const removeSecond = listeners.add(() => heard.push("second"));
  listeners.add(() => heard.push("third"));
  listeners.emit();
  expect(heard).toEqual(["third"]);
});
