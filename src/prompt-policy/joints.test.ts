// Readers put these texts together without separators of their own.
import { describe, expect, test } from "vitest";
import { type PromptUnitId, promptPolicyTemplate, promptPolicyUnit } from "./prompt-policy";
import { RECOGNITION_DEFINITIONS } from "./recognition-definitions";

const join = (...parts: (PromptUnitId | { json: unknown })[]) =>
  parts.map((part) => (typeof part === "string" ? promptPolicyUnit(part) : JSON.stringify(part.json))).join("");

const ids = (family: string, ...numbers: number[]) =>
  numbers.map((number) => `${family}-${String(number).padStart(4, "0")}` as PromptUnitId);

test.each<[string, RegExp, PromptUnitId[]]>([
  [
    "opens with a blank line",
    /^\n\n\S/,
    [
      ...ids("FC", 103, 104, 107, 108, 109, 110, 116, 118, 120, 121, 162),
      ...ids("IN", 133, 134, 141, 954),
      ...ids("RV", 87, 88, 94, 98, 99, 100, 101, 107),
    ],
  ],
  ["opens with a line break", /^\n\S/, [...ids("FC", 111, 117, 161), ...ids("RV", 93, 106), ...ids("IN", 952)]],
  ["opens with a blank", /^ \S/, [...ids("FC", 123), ...ids("IN", 137, 140, 1816), ...ids("RV", 97)]],
  ["closes with a blank line", /[^\n]\n\n$/, ids("FC", 190, 191, 192)],
  ["closes with a line break", /\S\n$/, [...ids("FC", 103, 115), ...ids("RV", 87, 107), ...ids("IN", 952, 954)]],
  ["introduces JSON on its line", /: $/, ids("FC", 116, 118, 121, 149, 161, 162)],
  ["closes with a blank", /\S $/, [...ids("IN", 134, 137), ...ids("RV", 88, 94)]],
])("%s", (_, form, unitIds) => {
  for (const unitId of unitIds) expect(promptPolicyUnit(unitId), unitId).toMatch(form);
});

describe("joined texts read as one", () => {
  test("the repair of a card search, with and without its middle", () => {
    expect(join("FC-0104", "FC-0106")).toMatch(/ and `requested`, working from /);
    expect(join("FC-0104", "FC-0105", "FC-0106")).toMatch(
      / and `requested`, and with `unseenOnly`, .* before, working /,
    );
  });

  test("data between its header and its rule", () => {
    const selected = { json: { selected: [] } };
    expect(join("FC-0162", selected, "FC-0122", "FC-0123")).toMatch(/: \{"selected":\[\]\}\. Only .*\. An accepted /);
    expect(join("FC-0121", selected, "FC-0123")).toMatch(/: \{"selected":\[\]\} An accepted /);
    expect(join("FC-0118", { json: { question: null } }, "FC-0119")).toMatch(/: \{"question":null\}\. If /);
  });

  test("the remark at a story checkpoint", () => {
    for (const remark of [
      join("IN-0134", "IN-0135", "IN-0137", "IN-0138", "IN-0140"),
      join("IN-0134", "IN-0136", "IN-0137", "IN-0139", "IN-0140"),
    ]) {
      expect(remark).not.toMatch(/ {2}|[.:]\S/);
    }
  });

  test("the assessment of a review turn", () => {
    const control = promptPolicyTemplate("RV-0129", () => ["needs_work", promptPolicyUnit("RV-0130"), ""]);
    expect(control).toContain("`needs_work`");
    expect(control).toMatch(/historical evidence\. Speak only .*\. $/);
  });
});

test("the reply to shared material comes before the material, so that a cut leaves it whole", () => {
  const note = promptPolicyTemplate("IN-1461", () => ["m".repeat(4_000), "the reply"]).slice(0, 2_000);
  expect(note).toContain("the reply");
});

test("the recognition contracts differ early, so that neither is taken for the other", () => {
  const [plain, native] = [promptPolicyUnit("FC-0190"), promptPolicyUnit("FC-0191")];
  expect(plain.slice(0, 13)).toBe(native.slice(0, 13));
  expect(plain[13]).not.toBe(native[13]);
  const { 任务: _, output, ...shared } = RECOGNITION_DEFINITIONS;
  expect(JSON.parse(native)).toMatchObject({ ...shared, output: { recognition: output } });
});
