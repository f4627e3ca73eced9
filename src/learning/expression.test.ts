/*
 * Checks how wordings are compared and how the memory of taught expressions changes from turn to
 * turn. Most memory cases start from `once`, a state in which "bus" was taught a single time. They
 * can share it because recording a turn returns a new state and leaves the given one as it was.
 */
import { describe, expect, test } from "vitest";
import { expressionHelpChange, expressionHelpText } from "./backend-rules/expression-speech";
import { containsExpression, normalizeExpression, sameExpression } from "./expression-form";
import {
  type ExpressionHelpState,
  expressionDemonstration,
  expressionHelpContext,
  recordExpressionHelp,
} from "./expression-help";

test.each([
  ["I’d like 3.5 kilos, please.", "i d like 3.5 kilos please"],
  ["At 10:30, um, bring 1,000 books!", "at 10:30 bring 1,000 books"],
  ["It costs $ 20 or 20 €.", "it costs $20 or 20€"],
  ["Minus - 5 and 20 %…", "minus -5 and 20%"],
  ["Well-known: 'yes'", "well known yes"],
  // Neighbours are those of the text as it came: the first dot stands between the digit and the second.
  ["1..2", "1 2"],
  ["ＯＫ　Ｇｏ", "ok go"],
])("the expression form of %j", (text, form) => {
  expect(normalizeExpression(text)).toBe(form);
});

test("the same expression, and one within a reply", () => {
  expect(sameExpression("Um, it’s raining!", "it's raining")).toBe(true);
  // Both sides have the form "ok", so an equal form alone doesn't make two texts the same
  // expression.
  expect(sameExpression("ok", "OK")).toBe(false);
  expect(containsExpression("Right, we missed the bus today.", "missed the bus")).toBe(true);
  // The letters of "missed the bus" do occur inside "dismissed the bus"; only whole words count.
  expect(containsExpression("It dismissed the bus.", "missed the bus")).toBe(false);
});

// The wording ends with the first full stop, Western or Chinese, and keeps it, while the opening
// quote mark is left out. Without a colon after the phrase nothing is demonstrated.
test.each([
  ['You could say: "I missed the bus." Try it!', "I missed the bus."],
  ["可以说：I am late。好吗", "I am late。"],
  ["You can say whatever you like.", null],
])("what %j demonstrates", (reply, wording) => {
  expect(expressionDemonstration(reply)).toBe(wording);
});

describe("the memory of taught expressions", () => {
  const taught = (key: string, example = "I missed the bus.") => ({ key, status: "taught", example, followUp: null });
  const reply = "You can say: I missed the bus.";
  // "bus gone" differs from the example and the reply holds it, so this counts as a teaching and
  // not as an empty correction.
  const once = recordExpressionHelp(undefined, taught("bus"), "bus gone", reply);

  test("counts a teaching, then its literal reuse whatever the model reports", () => {
    expect(once).toMatchObject({
      latestKey: "bus",
      items: { bus: { taught: 1, reused: 0, example: "I missed the bus." } },
    });
    expect(expressionHelpContext(once, "I missed the bus").instruction).toBeTypeOf("string");
    // The learner's words match the latest example, so the report about "other" gives way to a
    // reuse of "bus". "Great!" shows no wording, which leaves `taught` at 1 and the stored example
    // in place.
    const again = recordExpressionHelp(once, taught("other"), "i missed the bus", "Great!");
    expect(again.items).toMatchObject({ bus: { lastStatus: "reused", taught: 1, reused: 1 } });
    expect(expressionHelpChange(once, again)).toEqual({ recorded: true, status: "reused" });
    expect(expressionHelpChange(again, again)).toEqual({ recorded: false });
  });

  test.each([
    ["a reuse of what was never taught", { ...taught("train"), status: "reused" }, "Fine."],
    ["an example that the reply doesn't hold", taught("train", "I took the train."), "Fine."],
    ["nothing", null, "Fine."],
  ])("ignores %s", (_case, help, said) => {
    // "Fine." demonstrates nothing either, so the counter of empty corrections stays at 0 and the
    // state comes back equal, `latestKey` included.
    expect(recordExpressionHelp(once, help, "so what", said)).toEqual(once);
  });

  test("may come empty from the backend", () => {
    const empty = { emptyCorrections: null, items: null, latestKey: null };
    expect(recordExpressionHelp(empty, taught("bus"), "bus gone", reply)).toEqual(once);
  });

  test("a correction to the learner's own words is none", () => {
    // The wording isn't stored as an example, so saying it again later can't pass for a reuse of
    // something taught.
    const empty = recordExpressionHelp(undefined, taught("bus"), "I missed the bus", reply);
    expect(empty).toMatchObject({
      emptyCorrections: 1,
      items: { bus: { taught: 0, emptyCorrections: 1, example: "" } },
    });
    const { say } = expressionHelpText(undefined, taught("bus"), "I missed the bus", `${reply} Where were you?`);
    expect(say).toBe("Yes, that works. Where were you?");
  });

  test("keeps forty, and takes any key for what it is", () => {
    // Two names that plain objects inherit and 38 ordinary ones make exactly forty, the most that
    // is kept without dropping one.
    const keys = ["__proto__", "constructor", ...Array.from({ length: 38 }, (_, place) => `key ${place}`)];
    const teach = (state: ExpressionHelpState | undefined, key: string) =>
      recordExpressionHelp(state, taught(key), "bus gone", reply);
    const full = keys.reduce<ExpressionHelpState | undefined>(teach, undefined);
    expect(Object.keys(full?.items ?? {})).toEqual(keys);
    // Teaching a known key again replaces its item in place; it neither moves to the end nor
    // pushes another out.
    expect(Object.keys(teach(full, "__proto__").items ?? {})).toEqual(keys);
    // Whole numbers come first in an object and so count as the oldest; the latest key stays all the same.
    const numbered = teach(full, "7");
    // Of 41 entries the first is surplus, but that is "7", the key just taught, so all 41 stay for
    // now.
    expect(Object.keys(numbered.items ?? {})).toEqual(["7", ...keys]);
    // Now there are 42 and the surplus is two: "7" and "__proto__" go, which leaves 39 old keys
    // and the new one.
    expect(Object.keys(teach(numbered, "new").items ?? {})).toEqual([...keys.slice(1), "new"]);
  });
});
