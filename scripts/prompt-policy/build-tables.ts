// Turns the rows of src/prompt-policy/texts into the tables that the app reads.
import { createHash } from "node:crypto";
import type { PromptUnitRecord, TemplateSlot } from "../../src/prompt-policy/records";
import type { ReviewedUnitOverrides } from "../../src/prompt-policy/reviewed-activation";
import { REVIEWED_UNIT_SCOPE } from "../../src/prompt-policy/reviewed-scope";
import { parsePromptPolicyTemplateRecord } from "../../src/prompt-policy/template";
import { clientTexts, reviewedTexts } from "../../src/prompt-policy/texts/all-texts";
import type {
  ReviewedTextRow,
  ReviewedTextRows,
  Template,
  TextRow,
  TextRows,
  Wording,
} from "../../src/prompt-policy/texts/row";

export const digest = (text: string) => createHash("sha256").update(text, "utf8").digest("hex");
export const digestOf = (value: unknown) => digest(JSON.stringify(value));

/** Words by which the app recognises a request or a note, with the only units that may hold them. */
const RESERVED_WORDS: Readonly<Record<string, readonly string[]>> = {
  REALTIME_NEXT_TURN_GATE: ["IN-0169", "IN-0951"],
  "CONTENT BOUNDARY:": ["IN-2116"],
  TOOL_RESULT_READY: [],
  "V4 CONVERSATION PLAN DATA:": [],
};

const UNIT_ID = /^(FC|IN|RV|T5D|T5E)-\d{4}$|^T5D-TARGET-[ABC][12]$/;

const NAME = /^[a-z]\w*$/;

const isTemplate = (text: Wording | TextRow): text is Template => typeof text === "object" && "slots" in text;

const isRow = (row: Wording | TextRow): row is TextRow => typeof row === "object" && "text" in row && !isTemplate(row);

function checkWording(unitId: string, text: string) {
  if (!text || text !== text.trim()) throw new Error(`${unitId}: the text is blank or untrimmed; use before and after`);
  for (const [word, owners] of Object.entries(RESERVED_WORDS)) {
    if (text.includes(word) && !owners.includes(unitId)) throw new Error(`${unitId}: ${word} is reserved`);
  }
}

function buildText(
  unitId: string,
  { before = "", text, after = "" }: TextRow,
): { text: string; slots?: TemplateSlot[] } {
  const wording = isTemplate(text) ? text.text : [text].flat().join("\n");
  checkWording(unitId, wording);
  const joined = before + wording + after;
  if (!isTemplate(text)) return { text: joined };
  const slots = text.slots.map((slot) => ({
    ...slot,
    start: slot.start + before.length,
    end: slot.end + before.length,
  }));
  parsePromptPolicyTemplateRecord({ text: joined, slots });
  return { text: joined, slots };
}

export function buildClientRecord(unitId: string, row: Wording | TextRow): PromptUnitRecord {
  const { text, slots } = buildText(unitId, isRow(row) ? row : { text: row });
  const record = { text, sha256: digest(text), dependencyHash: digestOf([unitId, text, slots]) };
  return slots ? { ...record, slots } : record;
}

/** Where each placeholder finds its value among those that callers pass, in the order of the reviewed scope. */
function bindValues(unitId: string, slots: readonly TemplateSlot[] | undefined) {
  const names = REVIEWED_UNIT_SCOPE.slots.find((entry) => entry.unitId === unitId)?.bindings.map(({ name }) => name);
  if (!slots && !names) return {};
  const valueOrder = slots?.map(({ expression }) => names?.indexOf(expression ?? "") ?? -1) ?? [];
  if (!names || valueOrder.includes(-1) || new Set(valueOrder).size !== names.length) {
    throw new Error(`${unitId}: the placeholders differ from the values that the reviewed scope names`);
  }
  return { valueOrder, valueCount: names.length };
}

export function buildReviewedRecord(unitId: string, row: ReviewedTextRow): PromptUnitRecord {
  const { text, slots } = buildText(unitId, row);
  const { version, sourceSequence } = row;
  const { valueOrder, valueCount } = bindValues(unitId, slots);
  const contentHash = digest(row.reviewedText ?? text);
  return {
    text,
    sha256: digest(text),
    dependencyHash: digestOf([unitId, text, slots, valueOrder, valueCount]),
    version,
    contentHash,
    sourceRevision: digestOf([unitId, version, sourceSequence, contentHash]),
    sourceSequence,
    ...(slots && { slots, valueOrder, valueCount }),
  };
}

function collect<Row>(files: readonly Readonly<Record<string, Row>>[]): Map<string, Row> {
  const rows = new Map<string, Row>();
  for (const [unitId, row] of files.flatMap((file) => Object.entries(file))) {
    if (!UNIT_ID.test(unitId)) throw new Error(`${unitId} is no unit id`);
    if (rows.has(unitId)) throw new Error(`${unitId} is written twice`);
    rows.set(unitId, row);
  }
  return rows;
}

export function buildClientUnits(files: readonly TextRows[] = clientTexts): Record<string, PromptUnitRecord> {
  const rows = [...collect(files)].sort(([a], [b]) => (a < b ? -1 : 1));
  return Object.fromEntries(rows.map(([unitId, row]) => [unitId, buildClientRecord(unitId, row)]));
}

/** The unit of each name by which code reads a text. */
export function buildNames(files: readonly TextRows[] = [...clientTexts, ...reviewedTexts]): Record<string, string> {
  const names = new Map<string, string>();
  for (const [unitId, row] of files.flatMap((file) => Object.entries(file))) {
    const name = isRow(row) ? row.name : undefined;
    if (name === undefined) continue;
    if (!NAME.test(name)) throw new Error(`${unitId}: ${name} is no name`);
    if (names.has(name)) throw new Error(`${unitId}: ${name} is the name of ${names.get(name)}`);
    names.set(name, unitId);
  }
  return Object.fromEntries(names);
}

export function buildReviewedUnits(files: readonly ReviewedTextRows[] = reviewedTexts): ReviewedUnitOverrides {
  const rows = collect(files);
  const outside = [...rows.keys()].find((unitId) => !REVIEWED_UNIT_SCOPE.ids.includes(unitId));
  if (outside) throw new Error(`${outside} is outside the reviewed scope`);
  const records = REVIEWED_UNIT_SCOPE.ids.map((unitId) => {
    const row = rows.get(unitId);
    if (!row) throw new Error(`${unitId} has no reviewed text`);
    return [unitId, buildReviewedRecord(unitId, row)];
  });
  return { schema: 1, enabled: true, records: Object.fromEntries(records) };
}
