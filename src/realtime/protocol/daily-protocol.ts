/*
 * Shapes what a voice session about an article sends to the speech model: its instructions, its
 * tool and its rewritten response requests. A request passes through `mobileDailyResponse`, which
 * has `dailyRealtimeResponse` put in the backend's instructions and the turn's data, then marks it
 * with the turn, phase and connection. A silent request keeps the recognition prefix and may carry
 * repair feedback, while a spoken one has neither. The module keeps no state; the caller passes in
 * the execution, turn and counters.
 */
import { z } from "zod";
import { parseJson, record } from "../../common/read-json";
import { asksForSpeech, compiledRequest, withMetadata } from "./compiled-request";
import { READING_TOOL } from "./offered-tools";
import type { RealtimeTool, SentEvent } from "./realtime-event";
import { declaredSchema } from "./recognition/declared-schema";
import { type RecognitionExecution, recognitionExecutionSchema } from "./recognition/recognition-contract";
import { compactIntentShape } from "./recognition/recognition-feedback";
import { RECOGNITION_PREAMBLE, withoutRecognitionPrefix } from "./recognition/recognition-tools";
import type { ReadingTurn } from "./turn-client-types";
import { turnData } from "./turn-data";

export const DAILY_NATIVE_PROTOCOL_PREFIX = RECOGNITION_PREAMBLE;
export const stripDailyRecognitionPrefix = withoutRecognitionPrefix;

/** The arguments of a silent call about an article. */
export const dailyRealtimeMetadataSchema = z.strictObject({
  recognition: recognitionExecutionSchema,
  extensions: z.array(z.string().trim().min(1).max(80)).max(2),
});

/**
 * Used both to write the block and, with an empty text, to find where it begins in the client's
 * own instructions. Sharing it keeps the two headings the same.
 */
const validation = (json: string) => turnData("STRUCTURE VALIDATION DATA", json);
const VALIDATION_LENGTH = 16_000;

/** A request for a response with the backend's daily instructions and what was done with the learner's request. */
export function dailyRealtimeResponse(
  instructions: string,
  event: SentEvent,
  execution: RecognitionExecution | undefined,
): SentEvent {
  // The callback runs only for a request whose `response` is an object; other events come back
  // untouched. A missing execution is written as null, so the field is still there for the model
  // to read.
  return compiledRequest(event, instructions, (phase) => {
    const data = { phase, programExecution: execution ?? null };
    // Feedback is looked for in silent requests only, so a spoken reply never carries it.
    const own = phase === "metadata" && event.type === "response.create" ? event.response?.instructions : undefined;
    return turnData("DAILY TURN DATA", data) + dailyValidationData(instructions, own);
  });
}

/** The repair feedback that the turn client wrote behind the instructions: the one part of its own text that is kept. */
function dailyValidationData(instructions: string, written: string | undefined): string {
  // The client's text must start with exactly these instructions followed by the heading. If the
  // instructions have changed since it was written, nothing is found and the feedback is left out.
  const head = instructions + validation("");
  if (!written?.startsWith(head)) return "";
  // Keeps what stands before the first repair marker: `{"a":1}` followed by the marker and more
  // text gives `{"a":1}`. Without a marker the whole rest is taken.
  const [feedback = ""] = written.slice(head.length).split("\nMETADATA REPAIR:", 1);
  const data = feedback.length <= VALIDATION_LENGTH ? parseJson(feedback) : undefined;
  // Writing the parsed value out again lets through data only. Text that is too long or does not
  // parse adds nothing.
  return data === undefined ? "" : validation(JSON.stringify(data));
}

/** What the voice session sends in place of an event on a compiled daily connection. */
export function mobileDailyResponse(
  instructions: string,
  event: SentEvent,
  execution: RecognitionExecution | undefined,
  turn: Pick<ReadingTurn, "id" | "voiceTurnIndex"> | undefined,
  connectionId: string | undefined,
  requestIndex?: number,
): SentEvent {
  const spoken = asksForSpeech(event);
  const lead = spoken ? stripDailyRecognitionPrefix(instructions) : instructions;
  const request = dailyRealtimeResponse(lead, event, execution);
  // Events that need no marks leave before the checks below, so they can pass even when there is
  // no turn or connection yet.
  if (request.type !== "response.create" || !request.response) return request;
  // The index may be left out, but one that is given must count from 1: 0 or 1.5 throws.
  if (requestIndex !== undefined && !isCount(requestIndex)) throw new Error("Daily request index unavailable");
  if (!turn || !connectionId || !isCount(turn.voiceTurnIndex)) throw new Error("Daily turn identity unavailable");
  return withMetadata(request, {
    daily_turn: turn.id,
    daily_phase: spoken ? "speech" : "recognition",
    daily_connection: connectionId,
    daily_turn_index: String(turn.voiceTurnIndex),
    ...(requestIndex !== undefined && { daily_request_index: String(requestIndex) }),
  });
}

/**
 * True for whole numbers from 1 up to the largest safe integer, false for undefined.
 */
function isCount(value: number | undefined): boolean {
  return Number.isSafeInteger(value) && Number(value) >= 1;
}

/** The tool of a daily session. `compact` describes an intent by its shape alone. */
export function dailyRealtimeTools({ compact = false } = {}): RealtimeTool[] {
  const parameters = declaredSchema(dailyRealtimeMetadataSchema);
  const { extensions, recognition } = record(parameters.properties) ?? {};
  const fields = record(record(recognition)?.properties);
  // Fails while the tool is being built, rather than offering the model a recognition without an
  // intent.
  if (!fields || !("intent" in fields)) throw new Error("Daily recognition tool shape unavailable");
  const intent = compact ? compactIntentShape : fields.intent;
  // `latestLearnerText` is added for the tool alone. The strict metadata schema does not know it
  // and refuses unknown keys, so it has to be taken out before arguments are checked against that
  // schema.
  const properties = {
    latestLearnerText: { type: "string" },
    extensions,
    recognition: { ...record(recognition), properties: { ...fields, intent } },
  };
  return [{ type: "function", name: READING_TOOL, parameters: { ...parameters, properties } }];
}

/** What the program around an article can do when the learner asks for it. */
export function dailyProgramCapabilities(browserExitCapable = false) {
  // `stop_activity` is listed only when the browser can leave the activity, so that the model is
  // not told of a handler that isn't there.
  return {
    currentSurface: "Daily.article_question_answer",
    browserExitCapable,
    supportedHandlers: [
      { intentId: "language_help", handler: "Daily.article_answer" },
      { intentId: "update_preferences", handler: "updateSpokenPreferences" },
      { intentId: "set_speech_rate", target: "future_speech", handler: "updateSpokenPreferences" },
      ...(browserExitCapable ? [{ intentId: "stop_activity", handler: "ReadingRealtimeTutor.onClose" }] : []),
    ],
  };
}

type DailyArticleText = { id?: string; title: string; transcript: string; cefr?: string };

export function dailyRealtimeInstructions(
  policy: { instructions: string },
  { id, title, transcript, cefr }: DailyArticleText,
  history: readonly unknown[],
  browserExitCapable = false,
): string {
  // Missing values become null, which keeps their keys in the JSON. Of the history only the newest
  // 60 entries go along: with 75, the first 15 are dropped.
  const data = {
    itemId: id ?? null,
    title,
    transcript,
    articleLevel: cefr ?? null,
    programCapabilities: dailyProgramCapabilities(browserExitCapable),
    conversationHistory: history.slice(-60),
  };
  // The prefix stands at the very front, where it is taken off again for spoken replies.
  return `${DAILY_NATIVE_PROTOCOL_PREFIX}${policy.instructions}\n\nDAILY ARTICLE DATA:\n${JSON.stringify(data)}`;
}

/** Set when the reply has the result of an operation to tell, rather than an answer about the article. */
export function dailyOperationResultContext(execution: RecognitionExecution | undefined, requestId: string) {
  const { recognizedIntent, routing, program } = execution ?? {};
  // A recognised `language_help` counts as a question about the article and gives undefined,
  // unless it needs clarification or was not executed. An execution that is missing, or holds no
  // intent and neither of those outcomes, gives undefined too.
  const operated = recognizedIntent && recognizedIntent.id !== "language_help";
  const unanswered = routing?.status === "needs_clarification" || program?.outcome === "not_executed";
  return operated || unanswered ? ({ phase: "result", requestId } as const) : undefined;
}
