import { type JsonRecord, record } from "../../../common/read-json";
import { RECOGNITION_DEFINITIONS } from "../../../prompt-policy/recognition-definitions";
import { declaredFields, requiredFields } from "../offered-tools";
import { recognitionIntentSchema, recognitionModelSchema } from "./recognition-contract";

export type ValidationIssue = { path: readonly PropertyKey[]; code?: string; message: string };

const RECOGNITION_FIELDS = Object.keys(recognitionModelSchema.shape);

/** The parameters that each intent needs, by its id. */
const INTENT_PARAMETERS = new Map<unknown, string[]>(
  recognitionIntentSchema.options.map(({ shape }) => [shape.id.value, Object.keys(shape.parameters.shape)]),
);

/** The short form of an intent, for schemas that the model reads. */
export const compactIntentShape = {
  ...RECOGNITION_DEFINITIONS.intentShape,
  properties: {
    ...RECOGNITION_DEFINITIONS.intentShape.properties,
    id: { type: "string", enum: [...INTENT_PARAMETERS.keys()] },
  },
};

const RECOGNITION_HIERARCHY = {
  type: "object",
  properties: {
    intent: compactIntentShape,
    needsClarification: { type: "boolean" },
    signals: { type: "array" },
    profileFacts: { type: "array" },
  },
  required: RECOGNITION_FIELDS,
  additionalProperties: false,
};

/**
 * What the model reads of a silent call that it must correct: JSON that says which fields its tool takes, where the
 * parts of a recognition belong and what was wrong. The issues' paths start in the recognition or at the arguments' root.
 */
export function nativeRecognitionValidationFeedback(
  issues: readonly ValidationIssue[],
  args: JsonRecord,
  schema: unknown,
  scope: "recognition" | "root" = "recognition",
): string {
  const fields = declaredFields(schema);
  const names = Object.keys(fields);
  const recognition = record(args.recognition);
  const intentId = record(recognition?.intent)?.id;
  const parameters = INTENT_PARAMETERS.get(intentId);
  const intentFields = ["id", "parameters", "evidence", ...(parameters ?? []).map((name) => `parameters.${name}`)];
  return JSON.stringify({
    contract: "recognition",
    allowedRootFields: names.length > 0 ? names : ["recognition", "latestLearnerText"],
    requiredRootFields: requiredFields(schema),
    fieldHierarchy: {
      recognition: RECOGNITION_HIERARCHY,
      latestLearnerText: { type: "string" },
      ...Object.fromEntries(
        names.filter((name) => name !== "recognition").map((name) => [name, fieldType(name, fields[name])]),
      ),
    },
    misplacedRecognitionFields: Object.keys(recognition ?? {}).filter((name) => !RECOGNITION_FIELDS.includes(name)),
    requiredObjectFields: RECOGNITION_FIELDS.map((name) => `recognition.${name}`),
    transportField: "latestLearnerText",
    requiredIntentFields: parameters ? intentFields.map((name) => `recognition.intent.${name}`) : [],
    issues: issues.map(({ path, code, message }) => ({
      path: [...(scope === "recognition" ? ["recognition"] : []), ...path].join("."),
      code,
      message,
    })),
    misplacedRootFields: RECOGNITION_FIELDS.filter((name) => name in args),
  });
}

function fieldType(name: string, schema: unknown): JsonRecord {
  const { type, anyOf, enum: values } = record(schema) ?? {};
  const alternatives = Array.isArray(anyOf) ? anyOf.map((branch) => record(branch)?.type) : undefined;
  return { type: type ?? alternatives, ...(name === "flow" && { enum: values }) };
}
