/*
 * Runs the outbox against a map in memory in place of the device's store and checks which
 * conversation states go out and which stay. `device` ties the parts together: `sent` logs what is
 * offered to the backend, and `waiting` reads the ids straight from the stored text. Most tests
 * stage some states, flush, and compare both lists, while the `send` they pass in plays the
 * backend that fails, refuses or is overtaken. The last test looks at `saveEntry` alone.
 */
import "../../../backend/test-device";
import { expect, test } from "vitest";
import { ApiError } from "../../api/api-error";
import { PersistentOutbox, saveEntry, type VoiceSaveEntry } from "./voice-outbox";

const createdAt = "2026-05-01T10:00:00.000Z";
const talk = (sessionId: string, content = "Hello.") =>
  saveEntry(sessionId, [{ id: "u1", role: "user", content, createdAt }], false);

function device(send: (entry: VoiceSaveEntry) => unknown = () => {}) {
  const kept = new Map<string, string>();
  const sent: string[] = [];
  const store = {
    get: async (key: string) => kept.get(key) ?? null,
    set: async (key: string, value: string) => void kept.set(key, value),
  };
  const outbox = new PersistentOutbox("ann@example.com", store, async (entry) => {
    // Logged before `send` is awaited, so an attempt that then fails counts as well.
    sent.push(`${entry.sessionId}: ${entry.messages[0]?.content}`);
    await send(entry);
  });
  const waiting = () => Object.keys(JSON.parse(kept.get("quorvel.outbox.v1:ann@example.com") ?? "{}"));
  return { outbox, sent, kept, waiting };
}

test("the newest state of each conversation goes out once, and stays until it has arrived", async () => {
  let failing = true;
  const { outbox, sent, waiting } = device(({ sessionId }) => {
    if (failing && sessionId === "b") throw new Error("No network.");
  });
  // The second state of "a" replaces "Old." but keeps its first place, so the order is a, b, c.
  // The plain error at "b" ends the flush, and "c" isn't tried.
  for (const entry of [talk("a", "Old."), talk("b"), talk("c"), talk("a", "New.")]) await outbox.stage(entry);
  await expect(outbox.flush()).rejects.toThrow("No network.");
  expect([sent, waiting()]).toEqual([
    ["a: New.", "b: Hello."],
    ["b", "c"],
  ]);
  failing = false;
  // Two flushes at once must not send twice: two attempts from before plus "b" and "c" once make
  // four.
  await Promise.all([outbox.flush(), outbox.flush()]);
  expect([sent.length, await outbox.count()]).toEqual([4, 0]);
});

test("what is said while an older state is on its way stays to be sent", async () => {
  const { outbox, sent, waiting } = device(async ({ messages }) => {
    // Stages under the same id in the middle of sending, so the arrival of "One." must not remove
    // the newer text.
    if (messages[0]?.content === "One.") await outbox.stage(talk("a", "One. Two."));
  });
  await outbox.stage(talk("a", "One."));
  await outbox.flush();
  expect(waiting()).toEqual(["a"]);
  await outbox.flush();
  expect([sent.at(-1), waiting()]).toEqual(["a: One. Two.", []]);
});

test("a conversation that the backend refuses holds up no other, and is offered again once it has changed", async () => {
  const { outbox, sent, waiting } = device(({ sessionId, messages }) => {
    if (sessionId === "bad" && messages[0]?.content === "Hello.") throw new ApiError("Not like this.", 400);
  });
  await outbox.stage(talk("bad"));
  await outbox.stage(talk("good"));
  await outbox.flush();
  // The second flush offers nothing: an `ApiError` with 400 marks this state as refused, where a
  // plain error would have made the flush reject.
  await outbox.flush();
  expect([sent, waiting(), outbox.refused().map(({ sessionId }) => sessionId)]).toEqual([
    ["bad: Hello.", "good: Hello."],
    ["bad"],
    ["bad"],
  ]);
  await outbox.stage(talk("bad", "Better."));
  await outbox.flush();
  expect([waiting(), outbox.refused()]).toEqual([[], []]);
});

test("a state that the backend refuses while a newer one is kept doesn't stand for that", async () => {
  const { outbox, sent } = device(async ({ messages }) => {
    if (messages[0]?.content !== "Bad.") return;
    // The refusal arrives when "Better." has already replaced the state it is about, so it must
    // not be held against the new one.
    await outbox.stage(talk("a", "Better."));
    throw new ApiError("Not like this.", 400);
  });
  await outbox.stage(talk("a", "Bad."));
  await outbox.flush();
  expect(outbox.refused()).toEqual([]);
  await outbox.flush();
  expect([sent, await outbox.count()]).toEqual([["a: Bad.", "a: Better."], 0]);
});

// The first text isn't JSON. The second is, but its entry has no `sessionId` equal to its key, so
// reading drops it and the next write leaves it out.
test.each(["{", '{"old":null}'])(
  "a text on the device that can't be read keeps nothing new from arriving: %s",
  async (text) => {
    const { outbox, sent, kept, waiting } = device();
    kept.set("quorvel.outbox.v1:ann@example.com", text);
    await outbox.stage(talk("a"));
    expect(waiting()).toContain("a");
    await outbox.flush();
    expect([sent, waiting()]).toEqual([["a: Hello."], []]);
  },
);

test("only words are saved, and no more than the backend takes", () => {
  const message = { id: "u1", role: "user", content: "x".repeat(5000), createdAt } as const;
  // The first message is cut from 5000 to 4000 characters and loses what belongs to the device,
  // the blank one goes, and of the two stored by the server the one with a `planNodeId` stays.
  const { messages } = saveEntry(
    "a",
    [
      { ...message, audioUri: "file:///voice.wav", durationMs: 900, toRead: true, spoken: true },
      { ...message, content: " " },
      { ...message, serverStored: true },
      { ...message, serverStored: true, planNodeId: "n1", content: "Plan." },
    ],
    true,
  );
  expect(messages).toEqual([
    { ...message, content: "x".repeat(4000), spoken: true },
    { ...message, serverStored: true, planNodeId: "n1", content: "Plan." },
  ]);
});
