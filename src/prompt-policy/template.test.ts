// biome-ignore-all lint/suspicious/noTemplateCurlyInString: this is how a template writes its places
import { describe, expect, test } from "vitest";
import {
  PromptPolicyTemplateError,
  parsePromptPolicyTemplateRecord,
  renderPromptPolicyTemplate,
  renderReviewedUnit,
} from "./template";

const NAMED = "{{$ARTICLE.title}}";

/** The slots of the given placeholders, each found after the one before it. */
function slotsOf(text: string, placeholders: readonly string[]) {
  let end = 0;
  return placeholders.map((placeholder) => {
    const start = text.indexOf(placeholder, end);
    end = start + placeholder.length;
    return { start, end };
  });
}

test.each([
  ["touching placeholders", "${a}${b}", ["${a}", "${b}"], ["1", "2"], "12"],
  ["one name in two places", "${a} and ${a}", ["${a}", "${a}"], ["1", "2"], "1 and 2"],
  ["a placeholder after a character of two units", "😀${a}", ["${a}"], ["x"], "😀x"],
  ["values that look like placeholders", "${a}!", ["${a}"], ["${b} {{$C}}"], "${b} {{$C}}!"],
  ["a placeholder that is not listed", "${a} ${b}", ["${a}"], ["1"], "1 ${b}"],
  ["braces and quotes inside a placeholder", '${a ? "}" : `${b}`}.', ['${a ? "}" : `${b}`}'], ["x"], "x."],
  ["a named token", `${NAMED}!`, [NAMED], [7], "7!"],
  ["no placeholders", "plain", [], [], "plain"],
])("renders %s", (_, text, placeholders, values, expected) => {
  expect(renderPromptPolicyTemplate({ text, slots: slotsOf(text, placeholders) }, values)).toBe(expected);
});

describe("a malformed template", () => {
  const range = "Template slots must have ordered, nonoverlapping UTF-16 ranges";
  const span = "Template slot does not match its placeholder span";
  test.each([
    [{ text: "", slots: [], sha256: "" }, "Invalid template record"],
    [[], "Invalid template record"],
    [{ text: "" }, "Template text and ordered slots are required"],
    [{ text: "${a}", slots: [{ start: 0, end: 4, name: "a" }] }, "Invalid template slot"],
    [{ text: "${a}", slots: [{ start: 0, end: 5 }] }, range],
    [{ text: "${a}", slots: [{ start: 0.5, end: 4 }] }, range],
    [{ text: "${a}${b}", slots: [...slotsOf("${a}", ["${a}"]), { start: 3, end: 8 }] }, range],
    [{ text: "${ }", slots: [{ start: 0, end: 4 }] }, span],
    [{ text: "{{$1A}}", slots: [{ start: 0, end: 7 }] }, span],
    [{ text: NAMED, slots: [{ start: 0, end: NAMED.length, expression: "ARTICLE.fullText" }] }, span],
  ])("%j fails with its own text", (record, message) => {
    expect(() => parsePromptPolicyTemplateRecord(record)).toThrow(new PromptPolicyTemplateError(message));
  });
});

test("values must be as many as the placeholders", () => {
  const message = "Template value count does not match its slot occurrences";
  expect(() => renderPromptPolicyTemplate({ text: "plain", slots: [] }, ["extra"])).toThrow(message);
});

test("a reviewed template puts the caller's values where its order says", () => {
  const text = "{{$B}} {{$A}}";
  const slots = slotsOf(text, ["{{$B}}", "{{$A}}"]);
  const record = { text, sha256: "", dependencyHash: "", slots, valueOrder: [1, 0], valueCount: 2 };
  expect(renderReviewedUnit(record, () => ["a", "b"])).toBe("b a");
  expect(() => renderReviewedUnit(record, () => ["a"])).toThrow("Reviewed template argument count differs");
  expect(() => renderReviewedUnit({ ...record, valueCount: undefined }, () => [])).toThrow(
    "Reviewed unit is not a template",
  );
});
