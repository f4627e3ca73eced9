/*
 * Runs `validAttachment` over a table of accepted and refused values, mostly in pairs on either
 * side of a limit: a photo of 16 or 15 characters, a text of 8,000 or 8,001.
 */
import { expect, test } from "vitest";
import { validAttachment } from "./chat-message";

/**
 * A valid base that the rows below spread and change in one field, so a refusal can come from that
 * field alone.
 */
const shared = { kind: "text", text: "My holiday", intent: "correct" };

test.for<[valid: boolean, name: string, attachment: unknown]>([
  [true, "the smallest photo", { kind: "photo", image: "A".repeat(16) }],
  [false, "a smaller photo", { kind: "photo", image: "A".repeat(15) }],
  [true, "the largest photo", { kind: "photo", image: "A".repeat(2_000_000) }],
  [false, "a larger photo", { kind: "photo", image: "A".repeat(2_000_001) }],
  [true, "a padded photo", { kind: "photo", image: `${"+/".repeat(8)}==` }],
  [false, "too much padding", { kind: "photo", image: `${"A".repeat(16)}===` }],
  [false, "a photo with a prefix", { kind: "photo", image: `data:image/jpeg;base64,${"A".repeat(16)}` }],
  [true, "a text", shared],
  [true, "the longest text", { ...shared, text: "a".repeat(8000) }],
  [false, "a longer text", { ...shared, text: "a".repeat(8001) }],
  [false, "a blank text", { ...shared, text: "  " }],
  [false, "a text without intent", { kind: "text", text: "My holiday" }],
  [false, "nothing", undefined],
])("%s for %s", ([valid, , attachment]) => {
  // Compares with `toBe`, so the check must return a real boolean, also for `undefined`.
  expect(validAttachment(attachment)).toBe(valid);
});
