/*
 * Makes bad input for parser tests from a seeded dice: nonsense builds values from nothing, and
 * nearMiss damages a good one.
 */
import { dice } from "../common/dice.fixture";

/** Values that nobody should send, the same ones on every run. */
export function nonsenseMaker(seed: number) {
  const { below, chance, pick } = dice(seed);
  const scalars = [undefined, null, true, false, 0, -1, 2.5, Number.NaN, 2 ** 53, "", "  ", "\ud800", "x".repeat(900)];

  // The depth falls with each level and at 0 only scalars are left, which ends the recursion.
  function nonsense(depth = 3): unknown {
    const kind = depth > 0 ? pick(["scalar", "list", "record"]) : "scalar";
    if (kind === "scalar") return pick(scalars);
    const members = Array.from({ length: below(4) }, () => nonsense(depth - 1));
    if (kind === "list") return members;
    // Object.fromEntries makes "__proto__" an ordinary own key, where an assignment would set the
    // prototype.
    return Object.fromEntries(
      members.map((member) => [pick(["kind", "action", "points", "__proto__", "facts"]), member]),
    );
  }

  /** A copy of a good value with one part, at any depth, put out of shape. */
  function nearMiss(value: unknown): unknown {
    if (typeof value !== "object" || value === null || chance(0.2)) return nonsense(1);
    const entries = Object.entries(value);
    const [key, member] = pick(entries) ?? ["extra", undefined];
    const change = pick(["change", "change", "drop", "add"]);
    // The later pair of the same key wins, so the damaged member replaces the good one.
    const changed = change === "change" ? [...entries, [key, nearMiss(member)] as const] : entries;
    const result = Object.fromEntries(change === "add" ? [...entries, ["extra", nonsense(1)]] : changed);
    if (change === "drop") delete result[key];
    // Object.values closes the gap that a dropped member leaves in a list.
    return Array.isArray(value) ? Object.values(result) : result;
  }

  return { nonsense, nearMiss };
}
