// biome-ignore-all lint/suspicious/noTemplateCurlyInString: this is how a template writes its places
import { expect, test } from "vitest";
import activation from "../../src/prompt-policy/tables/activation.json";
import clientUnits from "../../src/prompt-policy/tables/client-units.json";
import names from "../../src/prompt-policy/tables/names.json";
import reviewedUnits from "../../src/prompt-policy/tables/reviewed-units.json";
import { slot, template, value } from "../../src/prompt-policy/texts/row";
import { approve } from "./approval";
import {
  buildClientRecord,
  buildClientUnits,
  buildNames,
  buildReviewedRecord,
  buildReviewedUnits,
  digest,
} from "./build-tables";
import { readTableFile, recognitionPrefixes } from "./table-files";

test("the tables are those of the texts (else: npm run prompts:generate)", () => {
  expect(clientUnits).toEqual(buildClientUnits());
  expect(reviewedUnits).toEqual(buildReviewedUnits());
  expect(names).toEqual(buildNames());
  for (const [name, text] of Object.entries(recognitionPrefixes(clientUnits))) expect(readTableFile(name)).toBe(text);
});

test("every record carries the digest of its text", () => {
  for (const record of [...Object.values(clientUnits), ...Object.values(reviewedUnits.records)]) {
    expect(record.sha256).toBe(digest(record.text));
  }
});

test("a template's places follow the text that stands before it", () => {
  const { text, slots } = buildClientRecord("FC-0001", { before: "\n", text: template("a ", slot('b("}")'), " c") });
  expect(text).toBe('\na ${b("}")} c');
  expect(slots).toEqual([{ start: 3, end: 12 }]);
});

const named = { name: "greeting", text: "a" };

test.each([
  ["blank or untrimmed", () => buildClientRecord("FC-0001", " a")],
  ["blank or untrimmed", () => buildClientRecord("FC-0001", [])],
  ["reserved", () => buildClientRecord("IN-0168", "TOOL_RESULT_READY")],
  ["written twice", () => buildClientUnits([{ "FC-0001": "a" }, { "FC-0001": "b" }])],
  ["no unit id", () => buildClientUnits([{ "FC-1": "a" }])],
  ["is the name of FC-0001", () => buildNames([{ "FC-0001": named, "FC-0002": named }])],
  ["has no reviewed text", () => buildReviewedUnits([])],
  [
    "placeholders differ",
    () => buildReviewedRecord("IN-1457", { text: template(value("IMAGE.scene")), version: 1, sourceSequence: 1 }),
  ],
])("a text that is %s is refused", (message, build) => {
  expect(build).toThrow(message);
});

test("a changed reviewed text is approved only in a higher version", () => {
  const change = (version: number, sourceSequence: number) => ({
    ...reviewedUnits,
    records: {
      ...reviewedUnits.records,
      "IN-1400": buildReviewedRecord("IN-1400", { text: "Changed.", version, sourceSequence }),
    },
  });
  const { version, sourceSequence } = reviewedUnits.records["IN-1400"];
  expect(() => approve(change(version, sourceSequence + 1), activation)).toThrow("IN-1400 has changed");
  expect(approve(change(version + 1, sourceSequence + 1), activation).sources).toHaveLength(activation.sources.length);
  expect(approve(reviewedUnits, activation)).toEqual(activation);
});
