/*
 * Checks the arguments of a tool call and words what is wrong so that the model can repair it.
 * `formFeedback` runs the checks in a fixed order and stops at the first with issues, so a call
 * with several faults may need several rounds. A check that doesn't apply to the session, the tool
 * or the state of the turn returns an empty list, which counts as sound. Several fall silent once
 * the turn has a recognition, because `readCallOrAskAgain` then uses that one and ignores what the
 * call brings.
 */
import { type JsonRecord, record, text } from "../../../common/read-json";
import { expressionHelpParameters, parseExpressionGap } from "../../../learning/expression-help";
import { promptText } from "../../../prompt-policy/prompt-text";
import { declaredFields, namedTool, READING_TOOL, requiredFields } from "../offered-tools";
import { nativeFreeTalkGoalEvidenceSchema } from "../recognition/free-talk-goals";
import { recognitionExecutionSchema } from "../recognition/recognition-contract";
import { nativeRecognitionValidationFeedback, type ValidationIssue } from "../recognition/recognition-feedback";
import { inheritRealtimeRecognitionTools } from "../recognition/recognition-tools";
import { projectSchemaDeclaredFields } from "../schema-projection";
import type { TurnEngine } from "../turn/turn-engine";
import type { Reading, SilentAnswer } from "./silent-answer";
import type { ToolCall } from "./tool-call";

type FormCheck = (answer: SilentAnswer, received: JsonRecord, reading: Reading) => ValidationIssue[];

/** The first that finds something is what the model hears of. */
const CHECKS: readonly FormCheck[] = [goalEvidence, undeclaredFields, missingFields, flow, recognition, expressionHelp];

/** What is wrong with the form of a call, as the model reads it; nothing when it is sound. */
export function formFeedback(answer: SilentAnswer, received: JsonRecord, reading: Reading): string | undefined {
  // Undefined when no tool of this name was offered; the checks and the feedback then work without
  // a schema.
  const schema = answer.work.offered.get(answer.call.name);
  for (const check of CHECKS) {
    const issues = check(answer, received, reading);
    if (issues.length > 0) return nativeRecognitionValidationFeedback(issues, received, schema, "root");
  }
  return undefined;
}

/** Free chat dispatches a recognition with every call of a tool for which the session declares one. */
export function carriesRecognition({ port, sessionTools }: TurnEngine, { name }: ToolCall): boolean {
  if (!port.dispatchRecognition) return false;
  // The tool is passed with empty parameters, so a `recognition` field found afterwards comes from
  // the session's declaration, not from the call.
  const [tool] = inheritRealtimeRecognitionTools([{ type: "function", name, parameters: {} }], sessionTools);
  return "recognition" in declaredFields(tool?.parameters);
}

function goalEvidence({ engine, work, call }: SilentAnswer, received: JsonRecord): ValidationIssue[] {
  if (!engine.freeChat || !("evidence" in received)) return [];
  const { error } = nativeFreeTalkGoalEvidenceSchema.safeParse(received.evidence);
  // Zod's paths start inside `evidence`; the prefix makes them start at the call's arguments, as
  // the feedback is given from the root.
  if (error) return error.issues.map((issue) => ({ ...issue, path: ["evidence", ...issue.path] }));
  // Well-formed evidence is still refused when the offered schema had no such field or when the
  // turn already has a recognition.
  const asked = "evidence" in declaredFields(work.offered.get(call.name)) && !work.recognition;
  return asked ? [] : [issue("evidence", "unrecognized_keys", "Evidence was not issued for this turn")];
}

/** Under the backend's policy a call fits the schema that was offered, the first time that it is read. */
function heldToSchema({ engine }: SilentAnswer, { again }: Reading): boolean {
  return engine.minimalPolicy && engine.port.dispatchRecognition !== undefined && !again;
}

function undeclaredFields(answer: SilentAnswer, received: JsonRecord, reading: Reading): ValidationIssue[] {
  const schema = answer.work.offered.get(answer.call.name);
  // Drops what the schema doesn't declare; if the JSON then differs, something undeclared was
  // there. `recognition` is left whole, since it has a check of its own.
  const declared = projectSchemaDeclaredFields(received, schema, { opaqueFields: ["recognition"] });
  const fits = !heldToSchema(answer, reading) || JSON.stringify(declared) === JSON.stringify(received);
  return fits ? [] : [{ path: [], code: "unrecognized_keys", message: "unrecognized_keys" }];
}

function missingFields(answer: SilentAnswer, received: JsonRecord, reading: Reading): ValidationIssue[] {
  if (!heldToSchema(answer, reading)) return [];
  // `latestLearnerText` may be missing although it is required, because `readCallOrAskAgain` sets
  // it aside unread.
  return requiredFields(answer.work.offered.get(answer.call.name))
    .filter((name) => name !== "latestLearnerText" && !(name in received))
    .map((name) => issue(name, "invalid_type", "Required tool field is missing"));
}

function flow({ engine, work, call }: SilentAnswer, received: JsonRecord): ValidationIssue[] {
  // A repaired call needn't repeat its flow: once one was read, `call.flow` holds it and the check
  // is skipped.
  if (!engine.port.dispatchRecognition || work.recognition || call.flow) return [];
  if ("flow" in received) {
    // A flow that was sent must be one of the two values, even where none is required.
    const known = received.flow === "continuing" || received.flow === "needs_topic";
    return known ? [] : [issue("flow", "invalid_value", "Expected continuing or needs_topic")];
  }
  // Whether flow is required is read from the session's own tool, not from the one offered for
  // this answer; in a practice it never is.
  const sessionTool = namedTool(engine.sessionTools, READING_TOOL);
  const required =
    call.name === READING_TOOL &&
    work.review?.status !== "practice" &&
    requiredFields(sessionTool?.parameters).includes("flow");
  return required ? [issue("flow", "invalid_type", "Required flow field is missing")] : [];
}

function recognition({ engine, work, call }: SilentAnswer, received: JsonRecord): ValidationIssue[] {
  if (!carriesRecognition(engine, call) || work.recognition) return [];
  if (!("recognition" in received)) {
    return [issue("recognition", "invalid_type", "Required recognition object is missing")];
  }
  const { error } = recognitionExecutionSchema.safeParse(received.recognition);
  return (error?.issues ?? []).map((issue) => ({ ...issue, path: ["recognition", ...issue.path] }));
}

function expressionHelp({ engine, work, call }: SilentAnswer, received: JsonRecord): ValidationIssue[] {
  const applies = engine.minimalPolicy && carriesRecognition(engine, call) && !work.recognition;
  // Missing help is no fault here. `followRecognitionOrEnd` asks for it when the learner's intent
  // is `language_help`.
  if (!applies || call.name !== READING_TOOL || !("expressionHelp" in received)) return [];
  const valid = validNativeExpressionHelp(received.expressionHelp);
  return valid ? [] : [issue("expressionHelp", "invalid_type", promptText("expressionHelpMalformed"))];
}

export function validNativeExpressionHelp(value: unknown): boolean {
  // Null means that there is no help to report, which is valid; an object must carry every
  // required name, even for members that may be null.
  if (value === null) return true;
  const help = record(value);
  if (!help || !expressionHelpParameters.required.every((name) => name in help)) return false;
  const { gap, key, status, example, followUp } = help;
  const optional = (member: unknown, max: number) => member === null || text({ max })(member) !== undefined;
  return (
    text({ max: 80, min: status === "none" ? 0 : 1 })(key) !== undefined &&
    ["none", "taught", "reused", "asked_again"].includes(status as string) &&
    optional(example, 500) &&
    optional(followUp, 300) &&
    (gap === null || parseExpressionGap(gap) !== undefined)
  );
}

function issue(field: string, code: string, message: string): ValidationIssue {
  return { path: [field], code, message };
}
