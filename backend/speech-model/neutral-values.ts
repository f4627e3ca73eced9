import { type JsonRecord, record } from "../../src/common/read-json";
import type { FreeChatReviewAttempt } from "../../src/learning/review/practice-attempts";

/** The arguments of a call that has nothing to report: exactly the required ones, each as empty as its schema allows. */
export function neutralArguments(parameters: unknown): JsonRecord {
  const { properties, required } = record(parameters) ?? {};
  const names = Array.isArray(required) ? required : [];
  return Object.fromEntries(names.map((name) => [name, neutralValue(record(properties)?.[name])]));
}

/** The arguments with those that are required and missing, at any depth. */
export function completed(parameters: unknown, values: JsonRecord): JsonRecord {
  const fields = record(record(parameters)?.properties) ?? {};
  const given = Object.entries(values).map(([name, value]) => {
    const inner = record(value);
    return [name, inner && name in fields ? completed(fields[name], inner) : value];
  });
  return { ...neutralArguments(parameters), ...Object.fromEntries(given) };
}

/** A try at a sentence of which nothing is known, neither good nor bad. */
const notMadeOut: FreeChatReviewAttempt["kind"] = "recognition_uncertain";

function neutralValue(value: unknown): unknown {
  const schema = record(value) ?? {};
  const alternatives = [schema.anyOf, schema.oneOf].find(Array.isArray) ?? [];
  const types = [schema.type, ...alternatives.map((alternative) => record(alternative)?.type)].flat();
  if (types.includes("null")) return null;
  if ("const" in schema) return schema.const;
  if (Array.isArray(schema.enum)) return schema.enum.find((name) => name === notMadeOut) ?? schema.enum[0];
  if (alternatives.length > 0) return neutralValue(alternatives[0]);
  if (types.includes("array")) return [];
  if (types.includes("boolean")) return false;
  if (types.includes("number") || types.includes("integer")) return schema.minimum ?? 0;
  return types.includes("object") ? neutralArguments(schema) : "";
}
