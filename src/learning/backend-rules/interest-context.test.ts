/*
 * Checks which interests come first for a given text and how two sources are ordered in time. The
 * builders fill in the fields these checks need and cast the result to the full type.
 */
import { expect, test } from "vitest";
import type { FreeChatInterest, FreeChatInterestSource } from "../interests";
import { compareFreeChatInterestSources, freeChatInterestPromptContext } from "./interest-context";

const source = (sessionId: string, position: number, capturedAt: string) =>
  ({ sessionId, requestId: "r", position, capturedAt, quote: "I said so" }) as FreeChatInterestSource;
const interest = (kind: string, value: string) =>
  ({ tag: { kind, value }, polarity: "like", certainty: "explicit", source: source("s", 0, "") }) as FreeChatInterest;

test("interests that the text touches come first, then the others in their order", () => {
  const stored = [
    interest("subject", "dogs"),
    interest("category", "money_basics"),
    interest("subject", "table tennis"),
  ];
  const values = (text: string) => freeChatInterestPromptContext(stored, text).map(({ tag }) => tag.value);
  // Only "tennis" matches, for a score of 1; the other two tie at 0 and keep their stored order.
  expect(values("Tennis! I love tennis.")).toEqual(["table tennis", "dogs", "money_basics"]);
  // The underscore parts money_basics into two words, both spoken, for a score of 2.
  expect(values("The basics of money")).toEqual(["money_basics", "dogs", "table tennis"]);
});

test("interests in the order in which they were heard", () => {
  const later = source("a", 1, "2026-01-02T00:00:00.000Z");
  const sources = [later, source("b", 9, "2026-01-01T00:00:00.000Z"), source("a", 0, "2026-01-03T00:00:00.000Z")];
  expect(sources.slice(0, 2).sort(compareFreeChatInterestSources)[0]?.sessionId).toBe("b");
  // Within one session the position decides, 1 - 0, although the second source has the later time.
  expect(compareFreeChatInterestSources(later, sources[2] ?? later)).toBeGreaterThan(0);
});
