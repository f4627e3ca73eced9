/*
 * Runs TypedTextStaging against a store in memory, to check how texts are kept, ordered,
 * acknowledged and forgotten. Instances made by device() share the entries map and nothing else,
 * so two of them behave like two runs of the app on one device. The meanwhile hook lets a test
 * slip a failure or another instance's work in just before a write.
 */
import { afterEach, expect, test } from "vitest";
import { TypedTextStaging } from "./typed-text-staging";

const account = "ann@example.com";
const prefix = "quorvel.free-chat-text.v1:ann%40example.com:";
const typed = { sessionId: "monday", text: "Hello?", requestId: "r1" };
const entries = new Map<string, string>();
/** Runs before the next write reaches the device. */
let meanwhile: (() => Promise<void>) | undefined;

const store = {
  get: async (key: string) => entries.get(key) ?? null,
  async set(key: string, value: string) {
    // The hook is cleared before it runs, because forget() writes through this same method and
    // would otherwise set it off again. If it throws, nothing is stored and the next write goes
    // through.
    const first = meanwhile;
    meanwhile = undefined;
    await first?.();
    entries.set(key, value);
  },
  remove: async (key: string) => void entries.delete(key),
  keys: async () => [...entries.keys()].sort(),
  removeMany: async (keys: readonly string[]) => keys.forEach((key) => void entries.delete(key)),
};
const device = (current = () => true) => new TypedTextStaging("quorvel.free-chat-text", account, store, current);

afterEach(() => entries.clear());

test("a text is kept once under its request, until the backend has it", async () => {
  const pending = device();
  const { entry, existed } = await pending.stage(typed);
  expect([...entries.keys()]).toEqual([`${prefix}monday:r1`]);
  expect(existed).toBe(false);
  expect(await pending.stage(typed)).toEqual({ entry, existed: true });
  await expect(pending.stage({ ...typed, text: "Bye" })).rejects.toThrow("This request belongs to another message");
  await expect(pending.stage({ ...typed, text: "" })).rejects.toThrow("Invalid pending message identity");

  // A copy under a key that doesn't fit the request inside it. Listing rebuilds the key from each
  // entry and skips this one, so the text comes back once.
  entries.set(`${prefix}monday:elsewhere`, entries.get(`${prefix}monday:r1`)!);
  expect(await pending.list("monday")).toEqual([entry]);
  expect(await pending.list("tuesday")).toEqual([]);
  expect(await pending.listElsewhere("tuesday")).toEqual([entry]);
  await pending.acknowledge(entry);
  expect(await pending.list("monday")).toEqual([]);
});

test("texts come back in the order in which they were typed, whatever their requests are called", async () => {
  const pending = device();
  // The store sorts its keys, so r1 would come first by name. Each stage takes a time at least one
  // above the last: three within millisecond 1000 get 1000, 1001 and 1002.
  for (const requestId of ["r3", "r1", "r2"]) await pending.stage({ ...typed, requestId });
  expect((await device().list("monday")).map(({ requestId }) => requestId)).toEqual(["r3", "r1", "r2"]);
});

test("a device that can't write keeps nobody from typing", async () => {
  const pending = device();
  meanwhile = async () => {
    throw new Error("SQLITE_FULL");
  };
  const { entry, existed } = await pending.stage(typed);
  expect([existed, entries.size, await pending.list("monday")]).toEqual([false, 0, [entry]]);
  // The hook is used up and the device could write again, yet the text held in memory is found
  // first and counts as existing.
  expect(await pending.stage(typed)).toEqual({ entry, existed: true });
  await pending.acknowledge(entry);
  expect(await pending.list("monday")).toEqual([]);
});

test("what was forgotten never comes back, not even when it is written late", async () => {
  const old = device();
  await old.list("monday");
  // Another instance has its own chain, so its forget() completes between the old instance's
  // checks and its write. The write then lands, finds a changed generation and removes itself.
  meanwhile = () => device().forget();
  await expect(old.stage(typed)).rejects.toThrow("Pending messages were removed.");
  expect(await device().list("monday")).toEqual([]);
  // The generation key does stay in the store. It carries only a hash of the account, which is why
  // no key contains the name.
  expect([...entries.keys()].filter((key) => key.startsWith(prefix) || key.includes("ann"))).toEqual([]);
  await expect(old.stage(typed)).rejects.toThrow("The account changed or pending messages were removed.");
  await expect(device(() => false).list("monday")).rejects.toThrow("The account changed");
});
