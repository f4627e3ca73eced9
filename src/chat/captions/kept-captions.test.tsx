/*
 * Fills the browser's storage with kept captions until other writes no longer fit, and checks what
 * is given up for them. Nothing is named in the import of kept-captions; loading it is enough.
 */
import { afterEach, expect, test } from "vitest";
import { keyValueStore } from "../../platform/key-value-store";
import { CAPTION_KEYS, writeProgressiveCaptionCache } from "./device-captions";
import "./kept-captions";

afterEach(() => localStorage.clear());

const captions = async () => (await keyValueStore.keys()).filter((key) => key.startsWith(CAPTION_KEYS));

test("on a full device the oldest translations give way to what the learner says, and then all of them", async () => {
  const source = "x".repeat(4000);
  const lines = [{ source, translation: source }];
  const keep = async (message: number) => {
    const identity = { accountId: "ann", sessionId: "chat", messageId: `a_${message}`, nativeLanguage: "de" };
    await writeProgressiveCaptionCache(identity, { source, nativeLanguage: "de", lines }, () => true, keyValueStore);
  };
  // Each caption holds its source three times, about 12,000 characters, so 340 of them take some
  // 4.1 million.
  for (let message = 0; message < 340; message++) await keep(message);
  expect(await captions()).toHaveLength(340);

  const words = "y".repeat(1_300_000);
  await keyValueStore.set("words", words);
  const left = await captions();
  // The forty that were written first are gone, which frees nearly half a million characters.
  expect(left).toHaveLength(300);
  expect([left.some((key) => key.includes("a_339")), left.some((key) => key.includes("a_0:"))]).toEqual([true, false]);

  await keyValueStore.set("more", words);
  expect([await captions(), (await keyValueStore.get("more"))?.length]).toEqual([[], words.length]);
  // No captions are left to give up, so the write fails, and what the learner said before stays.
  await expect(keyValueStore.set("too much", words.repeat(3))).rejects.toThrow();
  expect(await keyValueStore.get("words")).toBe(words);
});
