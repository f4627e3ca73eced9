import { randomUUID } from "node:crypto";
import { expect, test, vi } from "vitest";
import { keyValueStore } from "../../backend/test-device";
import { StoredTurns } from "./stored-turns";

const turn = (sessionId: string, text: string) => ({ sessionId, requestId: randomUUID(), text });

test("each conversation finds its newest turn again, and none that was answered", async () => {
  const turns = new StoredTurns("waiting");
  const [train, hotel] = [randomUUID(), randomUUID()];
  const [early, other, late] = [turn(train, "Hello."), turn(hotel, "Good evening."), turn(train, "One ticket.")];
  for (const said of [early, other, late]) await turns.keep(said);
  expect([await turns.find(), await turns.find(hotel)]).toEqual([late, other]);
  await turns.drop(late);
  expect([await turns.find(train), await turns.find(hotel)]).toEqual([undefined, other]);
  // An answer may come late, when more was said there.
  const next = turn(train, "A return ticket.");
  for (const said of [next, other]) await turns.keep(said);
  await turns.drop(late);
  expect(await turns.find(train)).toEqual(next);
});

test("the end of a turn from an earlier visit leaves the next one on a slow device", async () => {
  const [earlier, now] = [new StoredTurns("slow"), new StoredTurns("slow")];
  const [answered, next] = [turn(randomUUID(), "Hello."), turn(randomUUID(), "Good evening.")];
  await earlier.keep(answered);
  vi.spyOn(keyValueStore, "remove").mockImplementationOnce(async (key) => {
    await new Promise(setImmediate);
    keyValueStore.entries.delete(key);
  });
  await Promise.all([earlier.drop(answered), now.keep(next)]);
  expect(await now.find()).toEqual(next);
});
