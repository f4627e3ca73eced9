/*
 * Reads and trims tool definitions whose shape is not taken for granted: values pass through
 * `record`, and missing parts become empty objects or lists. The same helpers serve whole tools
 * and bare `parameters`.
 */
import { type JsonRecord, record } from "../../common/read-json";
import type { RealtimeTool, ToolChoice } from "./realtime-event";

export const READING_TOOL = "set_reading_extensions";
export const CARD_SEARCH_TOOL = "find_free_chat_cards";
export const REVIEW_TOOL = "set_free_chat_review";

/** The tools of a silent request by name, each with the schema of its arguments. */
export type OfferedTools = ReadonlyMap<string, JsonRecord | undefined>;

/**
 * Tools without a name are dropped. If none is left, the map holds one name without a schema: that
 * of the forced tool, or `READING_TOOL`, as for an empty list with the choice "auto". If a name
 * occurs twice, the last schema stays.
 */
export function offeredTools(tools: readonly RealtimeTool[], choice: ToolChoice | undefined): OfferedTools {
  const named = tools.filter((tool) => typeof record(tool)?.name === "string");
  if (named.length > 0) return new Map(named.map((tool) => [tool.name as string, record(tool.parameters)]));
  return new Map([[typeof choice === "object" ? choice.name : READING_TOOL, undefined]]);
}

/** The argument schemas that a tool, or its `parameters` alone, declares. */
export function declaredFields(parameters: unknown): JsonRecord {
  return record(record(parameters)?.properties) ?? {};
}

export function requiredFields(parameters: unknown): string[] {
  const required = record(parameters)?.required;
  return Array.isArray(required) ? required.filter((name) => typeof name === "string") : [];
}

export function declaresRecognition(tool: RealtimeTool): boolean {
  return "recognition" in declaredFields(record(tool)?.parameters);
}

/**
 * If a name occurs twice, the first tool is found.
 */
export function namedTool(tools: readonly RealtimeTool[], name: string): RealtimeTool | undefined {
  return tools.find((tool) => record(tool)?.name === name);
}

export function forced(name: string): ToolChoice {
  return { type: "function", name };
}

/** The tool without some of its fields. */
export function withoutFields(tool: RealtimeTool, names: readonly string[]): RealtimeTool {
  // The names must leave both lists, or the schema would require a field that it no longer
  // declares. The tool passed in stays unchanged.
  const properties = Object.entries(declaredFields(tool.parameters)).filter(([name]) => !names.includes(name));
  const required = requiredFields(tool.parameters).filter((name) => !names.includes(name));
  return { ...tool, parameters: { ...tool.parameters, properties: Object.fromEntries(properties), required } };
}
