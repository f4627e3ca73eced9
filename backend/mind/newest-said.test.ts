/*
 * Lets a talk grow to 100 exchanges of 430 letters and checks after each one what `newestSaid`
 * keeps of it.
 */
import { expect, test } from "vitest";
import type { Said } from "./language-model";
import { newestSaid } from "./newest-said";

test("a long talk loses about ten exchanges at once, and keeps as much as a small model can remember", () => {
  const talk: Said[] = [];
  const beginnings = new Set<Said | undefined>();
  for (let count = 0; count < 100; count++) {
    talk.push({ role: "user", content: "a".repeat(150) }, { role: "assistant", content: "b".repeat(280) });
    const kept = newestSaid(talk);
    expect(kept.at(-1)).toBe(talk.at(-1));
    const letters = kept.map(({ content }) => content).join("").length;
    expect(letters).toBeLessThanOrEqual(16_000);
    if (kept.length < talk.length) expect(letters).toBeGreaterThan(11_500);
    beginnings.add(kept[0]);
  }
  // At the end 43,000 letters are 27,000 too many, which makes seven parts of 4000: seven new
  // beginnings, and the first one.
  expect(beginnings.size).toBe(8);
});
