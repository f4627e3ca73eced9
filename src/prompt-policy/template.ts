// A template names its placeholders by offset and never interprets them: values are given by position.
import { hasOnlyKeys, isMap, isWholeNumber, type PromptUnitRecord, type TemplateSlot } from "./records";

export interface TemplateRecord {
  text: string;
  slots: readonly TemplateSlot[];
}

export class PromptPolicyTemplateError extends Error {
  override name = "PromptPolicyTemplateError";
}

/** The double-brace token of reviewed templates, such as `{{$ARTICLE.title}}`; its first group is the path. */
export const SLOT_SYNTAX_PATTERN = /\{\{\$([A-Za-z][A-Za-z0-9_]*(?:\.[A-Za-z][A-Za-z0-9_]*)*)\}\}/g;

export function slotSyntaxMatches(text: string): { token: string; path: string; index: number }[] {
  return Array.from(text.matchAll(SLOT_SYNTAX_PATTERN), (match) => ({
    token: match[0],
    path: match[1] as string,
    index: match.index,
  }));
}

function placeholderName(span: string): string | undefined {
  const token = slotSyntaxMatches(span)[0];
  if (token?.token === span) return token.path;
  return span.startsWith("${") && span.endsWith("}") ? span.slice(2, -1) : undefined;
}

function parseSlot(text: string, slot: unknown, previousEnd: number): TemplateSlot {
  if (!isMap(slot) || !hasOnlyKeys(slot, ["start", "end", "expression"])) {
    throw new PromptPolicyTemplateError("Invalid template slot");
  }
  const { start, end, expression } = slot;
  if (!isWholeNumber(start, previousEnd) || !isWholeNumber(end, start + 1) || end > text.length) {
    throw new PromptPolicyTemplateError("Template slots must have ordered, nonoverlapping UTF-16 ranges");
  }
  const name = placeholderName(text.slice(start, end));
  if (!name?.trim() || (expression !== undefined && expression !== name)) {
    throw new PromptPolicyTemplateError("Template slot does not match its placeholder span");
  }
  return expression === undefined ? { start, end } : { start, end, expression: name };
}

export function parsePromptPolicyTemplateRecord(record: unknown): TemplateRecord {
  if (!isMap(record) || !hasOnlyKeys(record, ["text", "slots"])) {
    throw new PromptPolicyTemplateError("Invalid template record");
  }
  const { text, slots } = record;
  if (typeof text !== "string" || !Array.isArray(slots)) {
    throw new PromptPolicyTemplateError("Template text and ordered slots are required");
  }
  let previousEnd = 0;
  const parsed = slots.map((slot) => {
    const next = parseSlot(text, slot, previousEnd);
    previousEnd = next.end;
    return next;
  });
  return { text, slots: parsed };
}

export function coercePromptPolicyTemplateValue(value: unknown): string {
  return String(value);
}

export function renderPromptPolicyTemplate(record: unknown, values: readonly unknown[]): string {
  const { text, slots } = parsePromptPolicyTemplateRecord(record);
  if (!Array.isArray(values) || values.length !== slots.length) {
    throw new PromptPolicyTemplateError("Template value count does not match its slot occurrences");
  }
  let rendered = "";
  let end = 0;
  slots.forEach((slot, index) => {
    rendered += text.slice(end, slot.start) + coercePromptPolicyTemplateValue(values[index]);
    end = slot.end;
  });
  return rendered + text.slice(end);
}

/** Renders a reviewed template, whose `valueOrder` says which of the caller's values fills each slot. */
export function renderReviewedUnit(record: PromptUnitRecord, values: () => readonly unknown[]): string {
  const { text, slots, valueOrder, valueCount } = record;
  if (!slots || !valueOrder || valueCount === undefined) throw new Error("Reviewed unit is not a template");
  const given = values();
  if (given.length !== valueCount) throw new Error("Reviewed template argument count differs");
  return renderPromptPolicyTemplate(
    { text, slots },
    valueOrder.map((index) => given[index]),
  );
}
