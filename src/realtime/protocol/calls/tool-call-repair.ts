import { hasOnlyKeys, text } from "../../../common/read-json";
import { closedObject } from "../../../learning/tool-schema";
import { promptText } from "../../../prompt-policy/prompt-text";
import { forced } from "../offered-tools";
import type { RealtimeResponse } from "../realtime-event";
import { sendResponse } from "../requests/send-response";
import type { SilentRequest } from "../requests/silent-plan";
import { requestSilentAnswer } from "../requests/silent-request";
import { separateReviewTools } from "../review-stage";
import { giveUpTurn } from "../turn/settle-turn";
import type { TurnEngine } from "../turn/turn-engine";
import type { TurnWork } from "../turn/turn-work";
import { answerCall, deleteStrayMessages, type SilentAnswer, wasOffered } from "./silent-answer";
import { type ToolCall, toolCalls } from "./tool-call";

const CAPTION_TOOL = "repair_learner_caption";

type Refusal = {
  /** What the model reads of its refused calls. */
  error?: string;
  /** Repeated in the next request, for a call whose form was wrong. */
  feedback?: string;
  repair?: SilentRequest["repair"];
  /** The notice when the turn is given up: the answer was incomplete, rather than not understood. */
  incomplete?: boolean;
};

/** The way back from an unusable answer: the model is asked once more for the same input, then the turn is given up. */
export function refuseCalls(engine: TurnEngine, work: TurnWork, calls: ToolCall[], refusal: Refusal): undefined {
  const { feedback, error = feedback ?? promptText("silentCallRejected"), incomplete = false } = refusal;
  for (const call of calls) answerCall(engine, call, { ok: false, error });
  if (work.repairUsed) {
    giveUpTurn(engine, work, { incomplete });
    return;
  }
  work.repairUsed = true;
  requestSilentAnswer(engine, work, {
    selection: work.searched,
    repair: refusal.repair ?? repairedTool(engine, work),
    feedback,
  });
}

/** Refuses an answer whose form was wrong; the feedback says where. */
export function repairCall({ engine, work, call }: SilentAnswer, feedback?: string): undefined {
  refuseCalls(engine, work, [call], { feedback, incomplete: true });
}

function repairedTool(engine: TurnEngine, work: TurnWork): "root" | "review" {
  const { review, searched } = work;
  if (!separateReviewTools(engine, work) || review?.status === "chat" || searched) return "root";
  return engine.recognises && review?.status !== "practice" && !review?.history ? "root" : "review";
}

/**
 * False for a call of a tool that wasn't offered or whose arguments can't be read: it is refused. When only the
 * learner's words are missing, they alone are asked for, outside the conversation, and the call stays open meanwhile.
 */
export function usableOrAskAgain(answer: SilentAnswer): boolean {
  const { engine, work, call } = answer;
  const wordless = engine.freeChat && !work.words;
  work.captionMissed ||= wordless;
  if (call.arguments && wasOffered(work, call) && !wordless) return true;
  if (!call.arguments || !wasOffered(work, call) || work.repairUsed) repairCall(answer);
  else requestCaption(answer);
  return false;
}

function requestCaption({ engine, work, call }: SilentAnswer): void {
  work.captionRepair = { call, offered: work.offered };
  work.repairUsed = true;
  const caption = { type: "string", maxLength: engine.captionLength };
  sendResponse(engine, work, {
    conversation: "none",
    output_modalities: ["text"],
    input: work.input,
    tool_choice: forced(CAPTION_TOOL),
    parallel_tool_calls: false,
    tools: [
      {
        type: "function",
        name: CAPTION_TOOL,
        parameters: closedObject({ latestLearnerText: caption }, ["latestLearnerText"]),
      },
    ],
    instructions: promptText("learnerWordsField"),
  });
}

/** The learner's words from the answer to that request; nothing when they are still missing. */
export function repairedCaption(engine: TurnEngine, response: RealtimeResponse): string | undefined {
  const [call, ...more] = toolCalls(response);
  const values = call?.name === CAPTION_TOOL && more.length === 0 ? call.arguments : undefined;
  if (response.status !== "completed" || !values || !hasOnlyKeys(values, ["latestLearnerText"])) return undefined;
  return text({ min: 1, max: engine.captionLength, trim: true })(values.latestLearnerText);
}

/** Articles and stories: asks once for the missing words, then answers the sound alone under a placeholder. */
export function heardOrAskAgain(answer: SilentAnswer): boolean {
  const { engine, work, call } = answer;
  if (work.words) return true;
  if (work.captionMissed) {
    work.turn.inputCaptionUnavailable = true;
    work.turn.user = "[Voice question: transcription unavailable]";
    engine.port.recoverableError?.("The question could not be transcribed. Its audio answer will still be saved.");
    return true;
  }
  work.captionMissed = true;
  answerCall(engine, call, { ok: false, error: promptText("learnerWordsMissing") });
  deleteStrayMessages(answer);
  requestSilentAnswer(engine, work);
  return false;
}
