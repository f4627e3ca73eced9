import { randomUUID } from "node:crypto";
import "../../backend/test-device";
import { expect, test } from "vitest";
import { StoredTurns } from "./stored-turns";

test("each conversation finds its newest turn again, and none that was answered", async () => {
  const turns = new StoredTurns("waiting");
  const [train, hotel] = [randomUUID(), randomUUID()];
  const turn = (sessionId: string, text: string) => ({ sessionId, requestId: randomUUID(), text });
  const [early, other, late] = [turn(train, "Hello."), turn(hotel, "Good evening."), turn(train, "One ticket.")];
  for (const said of [early, other, late]) await turns.keep(said);
  expect([await turns.find(), await turns.find(hotel)]).toEqual([late, other]);
  await turns.drop(late);
  expect([await turns.find(train), await turns.find(hotel)]).toEqual([undefined, other]);
});
