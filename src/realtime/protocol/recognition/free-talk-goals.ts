import { z } from "zod";
import { type JsonRecord, record } from "../../../common/read-json";
import { promptText } from "../../../prompt-policy/prompt-text";
import { declaredFields, namedTool, READING_TOOL, requiredFields } from "../offered-tools";
import type { RealtimeTool } from "../realtime-event";
import { declaredSchema } from "./declared-schema";
import { nativeConversationFlowSchema } from "./recognition-contract";

const GOALS = 5;

const line = (max: number) => z.string().min(1).max(max);

/** Goals that the learner's words reach, each with the words that do. */
export const freeTalkGoalHitsSchema = z
  .array(z.strictObject({ goalId: line(100), evidence: line(800), reason: z.string().max(800).nullable() }))
  .max(GOALS);

export const nativeFreeTalkGoalEvidenceSchema = z.strictObject({ freeTalkGoalHits: freeTalkGoalHitsSchema.nullable() });

export const freeTalkGoalSchema = z.looseObject({
  id: line(100),
  objective: line(1000),
  hitCriteria: z.array(line(1000)).min(1).max(10),
  materialIds: z.array(z.string()).max(0),
});

export const freeTalkGoalPlanSchema = z.looseObject({
  schemaVersion: z.literal(1),
  kind: z.enum(["first_visit", "return_visit"]),
  title: line(300),
  direction: line(1000),
  objective: line(1000),
  target: z.strictObject({ metric: z.literal("effective_learner_expressions"), count: z.literal(GOALS) }),
  goals: z
    .array(freeTalkGoalSchema)
    .length(GOALS)
    .refine((goals) => new Set(goals.map(({ id }) => id)).size === GOALS, "The goals' ids must differ"),
});

type UnifiedToolOptions = { goalEvidenceEnabled?: boolean };

/**
 * The one tool of an ordinary free-chat turn, made from the session's own: the model says what it heard and what the
 * learner wants, and everything that the app then does follows from that. Nothing when the session has no recognition.
 */
export function unifiedNativeDecisionTool(
  sessionTools: readonly RealtimeTool[],
  { goalEvidenceEnabled = false }: UnifiedToolOptions = {},
): RealtimeTool | undefined {
  const tool = namedTool(sessionTools, READING_TOOL);
  const fields = declaredFields(tool?.parameters);
  if (!tool || !("recognition" in fields)) return undefined;
  const kept = ["recognition", "latestLearnerText", "expressionHelp", "onboarding", "profile"];
  const properties: JsonRecord = Object.fromEntries(Object.entries(fields).filter(([name]) => kept.includes(name)));
  if ("profile" in properties) properties.profile = recognitionProfileMetadata(properties.profile);
  properties.flow = nativeConversationFlowSchema;
  if (goalEvidenceEnabled) properties.evidence = declaredSchema(nativeFreeTalkGoalEvidenceSchema);
  const inherited = requiredFields(tool.parameters).filter((name) =>
    ["recognition", "latestLearnerText"].includes(name),
  );
  const required = [...inherited, "recognition", "flow", ...(goalEvidenceEnabled ? ["evidence"] : [])];
  return {
    ...tool,
    description: promptText("turnReportTool"),
    parameters: { ...tool.parameters, properties, required: [...new Set(required)] },
  };
}

/** A session's tools with the unified decision in place of the plain tool, where it can be made. */
export function unifiedNativeSessionTools(
  tools: readonly RealtimeTool[],
  options: UnifiedToolOptions = {},
): readonly RealtimeTool[] {
  const unified = unifiedNativeDecisionTool(tools, options);
  return unified ? tools.map((tool) => (record(tool)?.name === READING_TOOL ? unified : tool)) : tools;
}

/** The schema of the profile field, narrowed: the model may propose a question but never records an answer. */
export function recognitionProfileMetadata(schema: unknown): unknown {
  const profile = record(schema);
  if (!profile) return schema;
  const properties = record(profile.properties);
  return {
    ...profile,
    ...(properties && "response" in properties && { properties: { ...properties, response: { type: "null" } } }),
    ...(Array.isArray(profile.anyOf) && { anyOf: profile.anyOf.map(recognitionProfileMetadata) }),
  };
}

/** Leaves a tool as it is: typed words need no evidence of their own. */
export function recognitionTypedEvidenceContract<Tool>(tool: Tool, _options: { typedLearnerText?: string } = {}): Tool {
  return tool;
}

type Utterance = {
  /** The request in which the learner said it. */
  requestId: string;
  /** The conversation item that holds it. */
  userItemId: string;
};

type FreeTalkGoalReceipt = z.infer<typeof freeTalkGoalHitsSchema>[number] & Utterance & { at: string };

type GoalProgressInput = Utterance & {
  previous: readonly FreeTalkGoalReceipt[];
  /** The learner ended the activity. */
  stopped: boolean;
  utterance: string;
  hits: z.infer<typeof freeTalkGoalHitsSchema>;
  goalIds: readonly string[];
  now: string;
};

/** The progress towards the goals after one more utterance, which counts for one goal at most. */
export function freeTalkGoalProgress(input: GoalProgressInput) {
  const { previous, stopped, utterance, requestId, userItemId, hits, goalIds, now } = input;
  const hit = hits.find(({ goalId, evidence }) => goalIds.includes(goalId) && evidence.trim());
  const reached = hit && !stopped && utterance.trim() ? [{ ...hit, requestId, userItemId, at: now }] : [];
  const receipts = independentFreeTalkReplies([...previous, ...reached]);
  return { receipts, count: receipts.length, target: GOALS, completed: receipts.length === GOALS };
}

/** The replies that count: each from a request and an utterance of its own, and no more than there are goals. */
export function independentFreeTalkReplies<Reply extends Utterance>(replies: readonly Reply[]): Reply[] {
  const independent: Reply[] = [];
  for (const reply of replies) {
    const repeated = independent.some(
      ({ requestId, userItemId }) => requestId === reply.requestId || userItemId === reply.userItemId,
    );
    if (!repeated && reply.requestId.trim() && reply.userItemId.trim()) independent.push(reply);
  }
  return independent.slice(0, GOALS);
}
