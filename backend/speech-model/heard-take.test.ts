/*
 * Checks that two takes told at the same time are confirmed in the order they came, though their
 * words arrive in the other order.
 */
import { expect, test, vi } from "vitest";
import type { RealtimeEvent } from "../../src/realtime/protocol/realtime-event";
import { heardTake } from "./heard-take";

test("a silent take doesn't overtake the slow one before it: each has its own words", async () => {
  const told: RealtimeEvent[] = [];
  const tell = async (id: string, words: Promise<string>) => {
    for await (const event of heardTake(id, words)) told.push(event);
  };
  let write = (_words: string) => {};
  const slow = new Promise<string>((resolve) => {
    write = resolve;
  });
  // Not awaited, as this one can't end before `write` is called.
  void tell("slow", slow);
  void tell("silent", Promise.resolve(""));
  await vi.waitFor(() => expect(told.at(-1)?.transcript).toBe(""));
  write("I went to the sea.");
  await vi.waitFor(() => expect(told.at(-1)?.transcript).toBe("I went to the sea."));
  const about = (kind: string) => told.flatMap(({ type, item_id }) => (type.endsWith(kind) ? [item_id] : []));
  // The words come in reverse, so whoever listens has to match them to a take by `item_id`.
  expect([about("buffer.committed"), about("transcription.completed")]).toEqual([
    ["slow", "silent"],
    ["silent", "slow"],
  ]);
});
