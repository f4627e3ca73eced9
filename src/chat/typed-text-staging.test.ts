import { afterEach, expect, test } from "vitest";
import { FreeChatTextPending, inspectPendingFreeChatText, pendingTextConfirmed } from "./typed-text-staging";

const account = "ann@example.com";
const prefix = "quorvel.free-chat-text.v1:ann%40example.com:";
const typed = { sessionId: "monday", text: "Hello?", requestId: "r1" };
const entries = new Map<string, string>();
/** Runs before the next write reaches the device. */
let meanwhile: (() => Promise<void>) | undefined;

const store = {
  get: async (key: string) => entries.get(key) ?? null,
  async set(key: string, value: string) {
    const first = meanwhile;
    meanwhile = undefined;
    await first?.();
    entries.set(key, value);
  },
  remove: async (key: string) => void entries.delete(key),
  keys: async () => [...entries.keys()].sort(),
  removeMany: async (keys: readonly string[]) => keys.forEach((key) => void entries.delete(key)),
};
const device = (current = () => true) => new FreeChatTextPending(account, store, current);

afterEach(() => entries.clear());

test("a text is kept once under its request, until the backend has it", async () => {
  const pending = device();
  const { entry, existed } = await pending.stage(typed);
  expect([...entries.keys()]).toEqual([`${prefix}monday:r1`]);
  expect(existed).toBe(false);
  expect(await pending.stage(typed)).toEqual({ entry, existed: true });
  await expect(pending.stage({ ...typed, text: "Bye" })).rejects.toThrow("This request belongs to another message");
  await expect(pending.stage({ ...typed, text: "" })).rejects.toThrow("Invalid pending message identity");

  entries.set(`${prefix}monday:elsewhere`, entries.get(`${prefix}monday:r1`)!);
  expect(await pending.list("monday")).toEqual([entry]);
  expect(await pending.list("tuesday")).toEqual([]);
  expect(await pending.listElsewhere("tuesday")).toEqual([entry]);
  await pending.acknowledge(entry);
  expect(await pending.list("monday")).toEqual([]);
});

test("what was forgotten never comes back, not even when it is written late", async () => {
  const old = device();
  await old.list("monday");
  meanwhile = () => device().forget();
  await expect(old.stage(typed)).rejects.toThrow("Pending messages were removed.");
  expect(await device().list("monday")).toEqual([]);
  expect([...entries.keys()].filter((key) => key.startsWith(prefix))).toEqual([]);
  await expect(old.stage(typed)).rejects.toThrow("The account changed or pending messages were removed.");
  await expect(device(() => false).list("monday")).rejects.toThrow("The account changed");
});

test("only the same words in the same conversation, or where it was carried to, count as arrived", async () => {
  const pending = device();
  const { entry } = await pending.stage(typed);
  const state = (sessionId: string, content = typed.text, more = {}) =>
    ({ sessionId, messages: [{ id: "u_r1", role: "user", content }], ...more }) as never;
  const carried = { textRequestRollover: { fromSessionId: "monday", toSessionId: "tuesday", requestId: "r1" } };
  expect(pendingTextConfirmed(entry, state("monday"))).toBe(true);
  expect(pendingTextConfirmed(entry, state("monday", "Hello"))).toBe(false);
  expect(pendingTextConfirmed(entry, state("tuesday"))).toBe(false);
  expect(pendingTextConfirmed(entry, state("tuesday", typed.text, carried))).toBe(true);

  const inspect = (answer: never) =>
    inspectPendingFreeChatText(
      entry,
      pending,
      async () => answer,
      () => true,
    );
  await expect(inspect(state("tuesday"))).rejects.toThrow("The conversation changed");
  await expect(inspect(state("tuesday", "Hello", carried))).rejects.toThrow("The conversation changed");
  expect(await pending.list("monday")).toHaveLength(1);
  expect((await inspect(state("monday"))).confirmed).toBe(true);
  expect(await pending.list("monday")).toEqual([]);
});
