/*
 * Shapes the tool schemas for the recognition and the assessment of practised sentences, and
 * reduces a review to the state an assessment depends on. Schemas are rewritten by one recursive
 * walk that builds copies, so the session's own tools and the shared review parameters stay as
 * they are. The recognition is cut out of a tool of the session, while the assessment is derived
 * from the shared review parameters.
 */
import { type JsonRecord, record } from "../../../common/read-json";
import { freeChatReviewParameters } from "../../../learning/review/review-decision-tool";
import type { FreeChatReviewContext } from "../../../learning/review/review-records";
import { closedObject } from "../../../learning/tool-schema";
import { declaredFields, namedTool, READING_TOOL, REVIEW_TOOL, requiredFields } from "../offered-tools";
import type { RealtimeTool } from "../realtime-event";
import { NO_ITEMS } from "./free-chat-tools";

/** A copy in which no object, at any depth, has a member called `description`. */
export function withoutDescriptions<T>(value: T): T {
  return mapObjects(value, ({ description: _text, ...rest }) => rest);
}

/** Pins the source that a `practice_review` may name to that of the point in hand, also where intents share one shape. */
export function reviewRecognitionContract<T>(tools: T, { sourceId }: { sourceId: string }): T {
  return mapObjects(tools, (schema) => {
    const properties = record(schema.properties);
    const id = record(properties?.id);
    const parameters = record(properties?.parameters);
    // The shape shared by several intents: `id` lists `practice_review` among its values and
    // `parameters` declares no fields. With source "u_1", the parameters gain one field, `source`,
    // whose only value is "u_1".
    const compact = Array.isArray(id?.enum) && id.enum.includes("practice_review") && !parameters?.properties;
    if (compact) {
      const pinned = { ...parameters, properties: { source: { type: "string", enum: [sourceId] } } };
      return { ...schema, properties: { ...properties, parameters: pinned } };
    }
    const source = record(declaredFields(parameters).source);
    // The other shape belongs to `practice_review` alone and declares `source` itself. A schema
    // that lists several intents and also declares fields is left alone, since the pin would bind
    // the other intents too.
    const practice = id?.const === "practice_review" || JSON.stringify(id?.enum) === '["practice_review"]';
    if (!practice || !source) return schema;
    const fields = { ...declaredFields(parameters), source: { ...source, enum: [sourceId] } };
    return { ...schema, properties: { ...properties, parameters: { ...parameters, properties: fields } } };
  });
}

/**
 * Works from the top down: an object is changed first, then the members of the result are walked.
 * What a change puts in is therefore visited as well, and what it takes out is not. Values that
 * are neither lists nor objects come back as they are.
 */
function mapObjects<T>(value: T, change: (object: JsonRecord) => JsonRecord): T {
  if (Array.isArray(value)) return value.map((item) => mapObjects(item, change)) as T;
  const object = record(value);
  if (!object) return value;
  const entries = Object.entries(change(object)).map(([key, member]) => [key, mapObjects(member, change)]);
  return Object.fromEntries(entries) as T;
}

/** The recognition alone, from the session's own tool; practised sentences tell nothing of the learner's life. */
export function reviewNativeRecognitionTool(sessionTools: readonly RealtimeTool[]): RealtimeTool | undefined {
  // Undefined when the session has no such tool or the tool declares no recognition;
  // `practiceStageRequest` then reports the stage tool as unavailable.
  const declared = record(declaredFields(namedTool(sessionTools, READING_TOOL)?.parameters).recognition);
  if (!declared) return undefined;
  const fields = declaredFields(declared);
  // Both lists are kept as fields but can only be empty, so a required list that names them can
  // still be met. A recognition that doesn't declare `signals` is passed on unchanged.
  const unread = "signals" in fields && { properties: { ...fields, signals: NO_ITEMS, profileFacts: NO_ITEMS } };
  const recognition = { ...declared, ...unread };
  return {
    type: "function",
    name: READING_TOOL,
    parameters: closedObject({ recognition }, ["recognition"]),
  };
}

/** The assessment of one try: the review stays on its point or moves on, and an attempt is always given. */
export function reviewNativeAssessmentTool(): RealtimeTool {
  const { properties, required } = freeChatReviewParameters;
  // The overrides follow the spread and so win over the shared fields. The plain "object" type
  // leaves no room for a null attempt, and "finish" and "decline", which the practice step of
  // `reviewDecisionTool` has, can't be answered here.
  return {
    type: "function",
    name: REVIEW_TOOL,
    parameters: withoutDescriptions({
      type: "object",
      properties: {
        ...properties,
        action: { type: "string", enum: ["none", "next"] },
        points: NO_ITEMS,
        attempt: { ...properties.attempt, type: "object" },
      },
      required,
      additionalProperties: false,
    }),
  };
}

/**
 * Describes a rejected assessment as JSON text: the fields the schema permits and requires, and
 * one fixed issue, an `attempt` of the wrong type. It doesn't look at the call itself.
 */
export function reviewNativeAssessmentFeedback(schema: JsonRecord | undefined): string {
  return JSON.stringify({
    contract: "review_assessment",
    allowedRootFields: Object.keys(declaredFields(schema)),
    requiredRootFields: requiredFields(schema),
    fieldHierarchy: declaredFields(schema),
    issues: [{ path: "attempt", code: "invalid_type" }],
  });
}

/** The state of the point in hand that an assessment rests on. Compared as JSON text: the order of keys counts. */
export function reviewAssessmentBasis(value: FreeChatReviewContext | undefined): JsonRecord | undefined {
  const review = record(value);
  // A missing index counts as the first point. A negative or fractional one gives no basis, and
  // one beyond the list fails at the check of the source id below.
  const index = typeof review?.index === "number" ? review.index : 0;
  if (review?.status !== "practice" || !Array.isArray(review.points) || !Number.isInteger(index) || index < 0) {
    return undefined;
  }
  const { sourceId, original, improved } = record(review.points[index]) ?? {};
  if (typeof sourceId !== "string" || !sourceId || typeof original !== "string" || typeof improved !== "string") {
    return undefined;
  }
  // Missing progress is spelled out as zeros and false, so a point without a progress entry and
  // one with `attempts: 0` and nothing else give the same text when compared.
  const progress = (Array.isArray(review.progress) ? record(review.progress[index]) : undefined) ?? {};
  return {
    index,
    sourceId,
    original,
    improved,
    promptMode: review.promptMode ?? "repeat",
    modelProvided: review.modelProvided === true,
    progress: {
      attempts: progress.attempts ?? 0,
      independent: progress.independent ?? 0,
      supported: progress.supported ?? 0,
      needsWork: progress.needsWork ?? 0,
      skipped: progress.skipped === true,
      unassessedAdvance: progress.unassessedAdvance === true,
      extraAttempts: progress.extraAttempts ?? 0,
    },
  };
}
