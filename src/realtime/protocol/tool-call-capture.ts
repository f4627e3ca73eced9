/*
 * Checks the arguments of a silent tool call against the schema offered for the turn, then parts
 * what is for the tool from what steers the conversation. The issue functions return lists that
 * are empty when nothing is wrong, and the first list with an entry goes to `repairCall` as
 * feedback. A sound call is tidied and stripped of its side fields, which are kept on `call`. It
 * then goes on to `followRecognition`, or keeps the remaining arguments for the tool.
 */
import { type JsonRecord, record, text } from "../../common/read-json";
import { expressionHelpParameters, parseExpressionGap } from "../../learning/expression-help";
import { promptPolicyUnit } from "../../prompt-policy/prompt-policy";
import type { Connection } from "./connection";
import { declaredFields, namedTool, READING_TOOL, requiredFields } from "./offered-tools";
import { followRecognition } from "./recognised-call";
import { nativeFreeTalkGoalEvidenceSchema } from "./recognition/free-talk-goals";
import { recognitionExecutionSchema } from "./recognition/recognition-contract";
import { nativeRecognitionValidationFeedback, type ValidationIssue } from "./recognition/recognition-feedback";
import { inheritRealtimeRecognitionTools } from "./recognition/recognition-tools";
import { separateReviewTools } from "./review-stage";
import { projectSchemaDeclaredFields } from "./schema-projection";
import { isEmptySpokenPreference } from "./spoken-preferences";
import { repairCall } from "./tool-call-repair";
import type { SilentAnswer, ToolCall } from "./tool-calls";
import type { ConversationFlow } from "./turn-client-types";
import type { TurnWork } from "./turn-work";

/**
 * Reads the call against what was offered and sets aside what isn't for the tool: what the learner wants, where the
 * conversation stands, goals that were hit, a change of settings.
 */
export function captureToolCall(answer: SilentAnswer): boolean {
  const { connection, work, call } = answer;
  const received = call.arguments;
  // Without arguments the call stays unchecked and nothing is set aside.
  if (!received) return false;

  // The form is judged before any tidying, so the paths in the feedback fit what the model itself
  // sent.
  const feedback = formFeedback(answer, received);
  if (feedback) return repairCall(answer, feedback);
  // Set once the form is sound: if the same call is read again, the strict field checks in
  // `formFeedback` are skipped.
  call.checked = true;

  // `tidied` returns a copy, so deleting from `rest` below leaves `received` whole for the lookups
  // that still need it.
  const { latestLearnerText: _words, preferenceUpdate, ...rest } = tidied(answer, received);
  if (connection.freeChat) {
    // Both fields leave the arguments in any case, but a flow is kept only while the turn has no
    // recognition yet.
    if ("evidence" in received) call.goalEvidence = received.evidence;
    if ("flow" in received && !work.recognition) call.flow = received.flow as ConversationFlow;
    delete rest.evidence;
    delete rest.flow;
  }
  // A recognition that the turn already has goes before the one in this call. When there is
  // neither, the value is falsy and the call goes on as an ordinary one.
  const recognition = recognises(connection, call) && (work.recognition ?? parsedRecognition(rest));
  if (recognition) {
    const { recognition: _recognition, ...others } = rest;
    return followRecognition(answer, recognition, others);
  }
  // The update was already taken out of `rest`, so in a compiled story, or when it is empty, it is
  // simply dropped.
  if (!connection.compiledStory && preferenceUpdate != null && !isEmptySpokenPreference(preferenceUpdate)) {
    call.preferenceUpdate = preferenceUpdate;
  }
  call.arguments = rest;
  return false;
}

/** Free chat dispatches a recognition with every call of a tool for which the session declares one. */
function recognises({ session, sessionTools }: Connection, { name }: ToolCall): boolean {
  if (!session.dispatchRecognition) return false;
  // The tool is passed in with empty parameters as a probe: a `recognition` field found afterwards
  // can only have come from the session's tools.
  const [tool] = inheritRealtimeRecognitionTools([{ type: "function", name, parameters: {} }], sessionTools);
  return "recognition" in declaredFields(tool?.parameters);
}

/**
 * A value that doesn't fit gives undefined instead of throwing.
 */
function parsedRecognition({ recognition }: JsonRecord) {
  return recognitionExecutionSchema.safeParse(recognition).data;
}

/** What is wrong with the form of the call, as the model reads it; nothing when it is sound. */
function formFeedback(answer: SilentAnswer, received: JsonRecord): string | undefined {
  const { connection, work, call } = answer;
  const schema = work.offered.get(call.name);
  // An empty list becomes undefined, which lets the `??` chain below move on to the next check.
  const feedback = (issues: ValidationIssue[], scope: "root" | "recognition" = "root") =>
    issues.length > 0 ? nativeRecognitionValidationFeedback(issues, received, schema, scope) : undefined;
  const strict = connection.minimalPolicy && connection.session.dispatchRecognition !== undefined && !call.checked;
  // The order decides what the model hears, one kind of fault at a time: a free-chat call with
  // malformed evidence and a missing field is told about the evidence alone.
  return (
    (connection.freeChat ? feedback(evidenceIssues(work, received, schema)) : undefined) ??
    (strict
      ? feedback([...undeclaredFieldIssues(received, schema), ...missingFieldIssues(received, schema)])
      : undefined) ??
    (connection.session.dispatchRecognition ? feedback(flowIssues(answer, received)) : undefined) ??
    (recognises(connection, call) ? feedback(recognitionIssues(answer, received), "recognition") : undefined) ??
    feedback(expressionHelpIssues(answer, received))
  );
}

function evidenceIssues(work: TurnWork, received: JsonRecord, schema: JsonRecord | undefined): ValidationIssue[] {
  if (!("evidence" in received)) return [];
  const parsed = nativeFreeTalkGoalEvidenceSchema.safeParse(received.evidence);
  // The parser saw the evidence alone, so its paths are put back under the whole call: `["x"]`
  // becomes `["evidence", "x"]`.
  if (!parsed.success) return parsed.error.issues.map((issue) => ({ ...issue, path: ["evidence", ...issue.path] }));
  // Well-formed evidence is still refused when the offered schema doesn't declare it or the turn
  // already has its recognition.
  const asked = "evidence" in declaredFields(schema) && !work.recognition;
  return asked ? [] : [issue(["evidence"], "unrecognized_keys", "Evidence was not issued for this turn")];
}

function undeclaredFieldIssues(received: JsonRecord, schema: JsonRecord | undefined): ValidationIssue[] {
  // `recognition` is opaque here because `recognitionIssues` judges its inside. The comparison is
  // by JSON text, so the order of keys counts as well.
  const declared = projectSchemaDeclaredFields(received, schema, { opaqueFields: ["recognition"] });
  const same = JSON.stringify(declared) === JSON.stringify(received);
  return same ? [] : [issue([], "unrecognized_keys", "unrecognized_keys")];
}

function missingFieldIssues(received: JsonRecord, schema: JsonRecord | undefined): ValidationIssue[] {
  // Presence is what counts: a field sent as null isn't missing. The learner's words may be left
  // out even where the schema requires them.
  return requiredFields(schema)
    .filter((name) => name !== "latestLearnerText" && !(name in received))
    .map((name) => issue([name], "invalid_type", "Required tool field is missing"));
}

/**
 * A flow that was sent is checked whatever the tool. A missing one is a fault only for the reading
 * tool, outside review practice, and when the session's own declaration requires it.
 */
function flowIssues({ connection, work, call }: SilentAnswer, received: JsonRecord): ValidationIssue[] {
  if (work.recognition) return [];
  if ("flow" in received) {
    const known = received.flow === "continuing" || received.flow === "needs_topic";
    return known ? [] : [issue(["flow"], "invalid_value", "Expected continuing or needs_topic")];
  }
  const sessionTool = namedTool(connection.sessionTools, READING_TOOL);
  const required =
    call.name === READING_TOOL &&
    work.review?.status !== "practice" &&
    requiredFields(sessionTool?.parameters).includes("flow");
  return required ? [issue(["flow"], "invalid_type", "Required flow field is missing")] : [];
}

function recognitionIssues({ work, call }: SilentAnswer, received: JsonRecord): ValidationIssue[] {
  // After an accepted recognition the field may be left out, but one that is sent again is still
  // parsed.
  if (work.recognition || (call.recognitionAccepted && !("recognition" in received))) return [];
  if (!("recognition" in received)) return [issue([], "invalid_type", "Required recognition object is missing")];
  return recognitionExecutionSchema.safeParse(received.recognition).error?.issues ?? [];
}

function expressionHelpIssues({ connection, work, call }: SilentAnswer, received: JsonRecord): ValidationIssue[] {
  const applies = connection.minimalPolicy && recognises(connection, call) && !work.recognition;
  if (!applies || call.name !== READING_TOOL || !("expressionHelp" in received)) return [];
  const valid = validNativeExpressionHelp(received.expressionHelp);
  return valid ? [] : [issue(["expressionHelp"], "invalid_type", promptPolicyUnit("IN-1800"))];
}

/**
 * Null is valid as a whole. Otherwise the required names must all be present, even those whose
 * value may be null.
 */
export function validNativeExpressionHelp(value: unknown): boolean {
  if (value === null) return true;
  const help = record(value);
  if (!help || !expressionHelpParameters.required.every((name) => name in help)) return false;
  const { gap, key, status, example, followUp } = help;
  // Accepts null or a text within the limit. For `key`, the lower bound drops from 1 to 0 when the
  // status is `none`.
  const optional = (member: unknown, max: number) => member === null || text({ max })(member) !== undefined;
  return (
    text({ max: 80, min: status === "none" ? 0 : 1 })(key) !== undefined &&
    ["none", "taught", "reused", "asked_again"].includes(status as string) &&
    optional(example, 500) &&
    optional(followUp, 300) &&
    (gap === null || parseExpressionGap(gap) !== undefined)
  );
}

/** Mends the slips of free-chat calls that carry no meaning: empty wrappers, and facts beside their profile. */
function tidied({ connection, work, call }: SilentAnswer, received: JsonRecord): JsonRecord {
  const args = { ...received };
  if (!connection.freeChat || call.name !== READING_TOOL) return args;
  // A null review is removed only while review tools are kept separate and no practice is under
  // way; otherwise it stays as it was sent.
  const separate = separateReviewTools(connection, work) && work.review?.status !== "practice";
  if (separate && args.review === null) delete args.review;
  if (args.cardSearch === null) delete args.cardSearch;
  const profile = record(args.profile);
  if (profile && !("facts" in profile)) {
    // The spread comes last, so the profile's own values win over the defaults. With `profile: {
    // question: "q" }` beside `facts: ["f"]`, the result is question "q", response null and facts
    // ["f"], and the outer list is removed.
    args.profile = { question: null, response: null, facts: Array.isArray(args.facts) ? args.facts : [], ...profile };
    if (Array.isArray(args.facts)) delete args.facts;
  }
  // A missing or null list becomes an empty one; a list that was sent is kept.
  if (work.learnsInterests) args.interestUpdates ??= [];
  return args;
}

function issue(path: string[], code: string, message: string): ValidationIssue {
  return { path, code, message };
}
