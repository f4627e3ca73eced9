// biome-ignore-all lint/suspicious/noTemplateCurlyInString: this is how a template writes its places
import { describe, expect, test, vi } from "vitest";
import {
  REVIEWED_UNIT_PRODUCTION_ACTIVATION as activation,
  createPromptPolicy,
  requireReviewedUnitRecord,
  reviewedUnitRecords,
  REVIEWED_UNIT_OVERRIDES as reviewedUnits,
} from "./prompt-policy";
import type { PromptUnitRecord } from "./records";
import { productionReviewedRecords, type ReviewedUnitActivation } from "./reviewed-activation";
import { REVIEWED_UNIT_SCOPE } from "./reviewed-scope";

/**
 * Has the form that a record needs: 64 lower-case hex digits. The malformed cases below break it
 * with capitals or with one digit too few.
 */
const sha256 = "0".repeat(64);
/**
 * `more` is spread last, so it can replace a field as well as add one.
 */
const record = (text: string, more: object = {}): PromptUnitRecord => ({
  text,
  sha256,
  dependencyHash: sha256,
  ...more,
});

/**
 * A slot runs from `start` up to but not including `end`: "Hello " takes 0 to 5, and the seven
 * characters of the placeholder take 6 to 12. The empty text tells an empty unit from a missing
 * one. `IN-1400` is also among the reviewed records, so its text here must not come out.
 */
const units = {
  "FC-0001": record("plain"),
  "FC-0002": record("Hello ${name}", { slots: [{ start: 6, end: 13 }] }),
  "FC-0003": record(""),
  "IN-1400": record("never served"),
};

describe("lookups", () => {
  const policy = createPromptPolicy(units, reviewedUnits, activation);

  test("give the text of a unit, placeholders and all", () => {
    expect(policy.unit("FC-0001")).toBe("plain");
    expect(policy.unit("FC-0002")).toBe("Hello ${name}");
    // An empty text counts as found, so the lookup can't decide by truthiness.
    expect(policy.unit("FC-0003", () => "fallback")).toBe("");
    expect(policy.template("FC-0002", () => ["Ada"])).toBe("Hello Ada");
  });

  test("give the reviewed text in place of a client text", () => {
    expect(policy.unit("IN-1400")).toBe(reviewedUnits.records["IN-1400"].text);
  });

  test("use the fallback only for a unit that is missing", () => {
    // A spy, to prove at the end that no values are asked for when there is no template to fill.
    const values = vi.fn(() => []);
    // Plain objects inherit `constructor`, so a bare property read or an `in` test would take it
    // for a unit.
    expect(policy.unit("constructor", () => "fallback")).toBe("fallback");
    expect(policy.template("FC-0009", values, () => "fallback")).toBe("fallback");
    expect(() => policy.unit("FC-0009")).toThrow("No approved client policy or legacy fallback: FC-0009");
    // The unit exists but has no slots. That is an error, and the fallback doesn't cover it up.
    expect(() => policy.template("FC-0001", values, () => "fallback")).toThrow(
      "Generated client template has no verified occurrence slots: FC-0001",
    );
    expect(values).not.toHaveBeenCalled();
  });

  test.each([
    record("x", { extra: 1 }),
    record("x", { sha256: "A".repeat(64) }),
    record("x", { dependencyHash: "0".repeat(63) }),
  ])("refuse a malformed record", (malformed) => {
    // Creating the policy must succeed here; the record is refused when it is looked up. The
    // fallback is passed to show that a malformed record isn't treated as a missing one.
    const policy = createPromptPolicy({ "FC-0001": malformed }, reviewedUnits, activation);
    expect(() => policy.unit("FC-0001", () => "fallback")).toThrow("Invalid generated client policy record: FC-0001");
  });
});

test("a disabled manifest refuses every reviewed unit and no other", () => {
  // The cast allows a manifest with nothing but the switch. Creation has to accept it, so that
  // ordinary units are still served.
  const disabled = { enabled: false } as ReviewedUnitActivation;
  const policy = createPromptPolicy(units, reviewedUnits, disabled);
  expect(policy.unit("FC-0001")).toBe("plain");
  for (const unitId of REVIEWED_UNIT_SCOPE.ids) {
    expect(() => policy.unit(unitId, () => "fallback")).toThrow(
      `Reviewed source unit is not currently approved: ${unitId}`,
    );
  }
});

test("what was approved can't change while it is served", () => {
  // `structuredClone` gives copies that aren't frozen, so the errors below can only come from what
  // `createPromptPolicy` does to its arguments.
  const [records, manifest] = [structuredClone(reviewedUnits), structuredClone(activation)];
  createPromptPolicy(units, records, manifest);
  // `Object.assign` throws a TypeError when it can't write. The three attempts cover a single
  // record, the table of records and the manifest, so a shallow freeze would not be enough.
  expect(() => Object.assign(records.records["IN-1400"], { text: "unapproved" })).toThrow(TypeError);
  expect(() => Object.assign(records.records, { "IN-1400": record("unapproved") })).toThrow(TypeError);
  expect(() => Object.assign(manifest, { enabled: false })).toThrow(TypeError);
});

describe("the manifest", () => {
  const [first, ...rest] = activation.sources;
  // Changes the first source and keeps the others. The messages below that name `IN-0276` rely on
  // that unit being first.
  const withFirst = (change: object) => ({ sources: [{ ...first, ...change }, ...rest] });

  test("approves the shipped records in any order", () => {
    // `toBe` asks for the very same object, so approval hands the records through without copying
    // them.
    const reversed = { ...activation, sources: activation.sources.toReversed() };
    expect(productionReviewedRecords(reviewedUnits, reversed)).toBe(reviewedUnits.records);
    // The number is fixed, so adding or dropping a reviewed record fails here until it is changed
    // too.
    expect(Object.keys(reviewedUnitRecords())).toHaveLength(89);
    expect(requireReviewedUnitRecord("IN-1400")).toBe(reviewedUnits.records["IN-1400"]);
  });

  // Each row spoils one thing in a good manifest. `rest` alone is one source short, while
  // `[...rest, rest[0]]` has the right length with a duplicate and so fails on identity instead of
  // completeness.
  test.each<[string, object]>([
    ["Invalid frozen reviewed-unit production activation", { authorization: "  " }],
    ["Invalid frozen reviewed-unit production activation", { scopeHash: "A".repeat(64) }],
    ["Incomplete frozen reviewed-unit production scope", { sources: rest }],
    ["Invalid frozen reviewed-unit source identity", { sources: [...rest, rest[0]] }],
    ["Invalid frozen reviewed-unit source identity", withFirst({ status: "pending" })],
    ["Invalid frozen reviewed-unit source identity", withFirst({ sourceSequence: 1.5 })],
    ["Frozen reviewed-unit production identity differs: IN-0276", withFirst({ wireHash: sha256 })],
    ["Frozen reviewed-unit production identity differs: IN-0276", withFirst({ version: 9 })],
  ])("is refused with “%s”", (message, change) => {
    const changed = { ...activation, ...change };
    expect(() => productionReviewedRecords(reviewedUnits, changed)).toThrow(message);
    // Such a manifest stops the policy from being made at all, unlike a disabled one, which is
    // refused at lookup.
    expect(() => createPromptPolicy(units, reviewedUnits, changed)).toThrow(message);
  });

  test("covers a whole set of records only", () => {
    // The opposite gap: the manifest is whole and the records lack one.
    const { "IN-0276": _, ...records } = reviewedUnits.records;
    expect(() => productionReviewedRecords({ ...reviewedUnits, records }, activation)).toThrow(
      "Incomplete frozen reviewed-unit production scope",
    );
  });
});
