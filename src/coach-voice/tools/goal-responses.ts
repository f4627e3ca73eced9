import { promptText } from "../../prompt-policy/prompt-text";
import type { SentEvent, ToolChoice } from "../../realtime/protocol/realtime-event";
import { NEXT_TURN_TOOL, type VoiceToolResult } from "./voice-tool-result";

const LONGEST_SCHEMA = 12_000;

/** Makes the model report the learner's words before it may say anything. */
export const nextTurnChoice: ToolChoice = { type: "function", name: NEXT_TURN_TOOL };

/** Asks for the silent call once more, with the form of its arguments if that is known. */
export function goalGateRepairInstructions(parameters: object | undefined): string {
  const schema = JSON.stringify(parameters);
  const form = schema && schema.length <= LONGEST_SCHEMA ? promptText("gateSchema") + schema : "";
  return promptText("gateCallFailed") + form;
}

/** Asks for the reply that the backend has prepared; its instructions say all that is known of it. */
export function goalReplyResponse(_reply: string, { ok, instructions }: VoiceToolResult): SentEvent {
  if (!ok || !instructions?.trim()) throw new Error("Could not resolve the next conversation turn. Please reconnect.");
  const phase = JSON.stringify({ phase: "spoken_reply" });
  return {
    type: "response.create",
    response: {
      output_modalities: ["audio"],
      tool_choice: "none",
      instructions: instructions + promptText("spokenPhase") + phase,
    },
  };
}
