/*
 * Checks the JSON readers against tables of inputs and expected results, with undefined for a
 * refusal. One table covers single readers, the other a record shape under different treatments of
 * unlisted keys.
 */
import { expect, test } from "vitest";
import * as read from "./read-json";

// The readers run while this table is built, so one that throws stops the whole file from loading,
// not just its own case. Length limits differ: " ab " has 4 units and breaks a max of 3, though
// trimmed it has 2.
test.each([
  ["a list is no record", read.record([]), undefined],
  ["null is no record", read.record(null), undefined],
  ["too short once trimmed", read.text({ min: 1 })("  "), undefined],
  ["too long as it came", read.text({ max: 3, trim: true })(" ab "), undefined],
  ["trimmed on request", read.text({ trim: true })(" ab "), "ab"],
  ["an unsafe number", read.integer()(2 ** 53), undefined],
  ["a number as text", read.integer()("3"), undefined],
  ["infinity", read.finite()(Number.POSITIVE_INFINITY), undefined],
  ["one bad item", read.listOf(read.integer())([1, "2"]), undefined],
  ["a date that isn't one", read.date("2026-13-01"), undefined],
  ["a time in another form", read.canonicalTime("2026-12-23T00:00:00Z"), undefined],
  ["a time in the one form", read.canonicalTime("2026-12-23T00:00:00.000Z"), "2026-12-23T00:00:00.000Z"],
  ["broken JSON", read.parseJson("{"), undefined],
])("%s", (_case, value, expected) => {
  expect(value).toEqual(expected);
});

const pair = { name: read.text({ min: 1 }), note: read.optional(read.orNull(read.text())) };

test.each([
  ["dropped", { extra: 1, name: "a" }, { name: "a" }],
  ["kept", { extra: 1, name: "a" }, { extra: 1, name: "a" }],
  ["refused", { extra: 1, name: "a" }, undefined],
  ["refused", { note: null, name: "a" }, { name: "a", note: null }],
  ["dropped", { name: "a", note: 1 }, undefined],
  ["dropped", { note: "a" }, undefined],
] as const)("a record with other keys %s: %o", (otherKeys, value, expected) => {
  // Compared as JSON text because `toEqual` ignores key order: with "refused", `note` comes first
  // in the input but `name` must come first in the result. A refusal stays undefined on both
  // sides.
  expect(JSON.stringify(read.recordOf(otherKeys, pair)(value))).toBe(JSON.stringify(expected));
});
