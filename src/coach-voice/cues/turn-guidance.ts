// Older backends: this folder guides the coach where the backend doesn't prepare each turn itself. The stand-in always does.

import { record, text } from "../../common/read-json";
import { promptText } from "../../prompt-policy/prompt-text";
import type { SentEvent } from "../../realtime/protocol/realtime-event";
import { isExplicitConversationStop } from "../../realtime/session/turns/stop-phrases";
import { systemNote } from "../model/system-note";
import {
  drillCue,
  eitherOrCue,
  knowsYouCue,
  lifeBridgeCue,
  praiseOpenerCue,
  questionBreakCue,
  readingCue,
} from "./coach-habits";
import { conversationArcTurnCue, conversationRhythmTurnCue } from "./conversation-arc";
import { conversationTipCue } from "./helpful-tips";
import { learnerMomentCue } from "./learner-moments";
import { learnerTurnCount, type Messages } from "./said-so-far";

const CUE_HEADER = "NOTES FOR YOUR NEXT REPLY ONLY (earlier notes like this no longer apply):";

const lines = (...parts: (string | undefined)[]) => parts.filter(Boolean).join("\n");

/** The note to the coach for its next reply: what the request itself says, and what fits the moment. */
export function realtimeTurnGuidance(
  messages: Messages,
  requestInstructions: string | undefined,
  planMode: boolean,
): string {
  const instructions = requestInstructions?.trim() ?? "";
  const moment = learnerMomentCue(messages);
  const lastWords = messages.findLast(({ role }) => role === "user")?.content;
  if (instructions.includes("REALTIME_NEXT_TURN_GATE")) return instructions;
  if (instructions.includes("REALTIME_NEXT_TURN_TOOL_RESULT_READY"))
    return lines(instructions, promptText("speakToolResult"));
  if (lastWords && isExplicitConversationStop(lastWords)) return promptText("endConversation");
  if (moment.startsWith("CONTENT BOUNDARY:")) return lines(instructions, moment);
  if (planMode) return promptText("followPlan");
  if (moment) return lines(instructions, moment);

  const turns = learnerTurnCount(messages);
  const flow = lines(conversationArcTurnCue(turns), conversationRhythmTurnCue(turns), lifeBridgeCue(messages));
  return lines(
    instructions,
    questionBreakCue(messages) || flow,
    praiseOpenerCue(messages),
    drillCue(messages),
    eitherOrCue(messages),
    readingCue(messages),
    knowsYouCue(messages),
    conversationTipCue(messages),
  );
}

/**
 * What goes out in place of an event. A request for a reply is preceded by a note in the conversation, and then leaves
 * without instructions, which would replace those of the whole session.
 */
export function guidedRealtimeEvents(
  event: SentEvent,
  messages: Messages,
  sessionInstructions: string | undefined,
): SentEvent[] {
  if (event.type !== "response.create") return [event];
  const { instructions, ...response } = (record(event.response) ?? {}) as NonNullable<SentEvent["response"]>;
  const request: SentEvent = Object.keys(response).length > 0 ? { ...event, response } : { type: "response.create" };
  const planMode = sessionInstructions?.includes("V4 CONVERSATION PLAN DATA:") ?? false;
  const note = realtimeTurnGuidance(messages, text()(instructions), planMode).trim();
  return note ? [systemNote(`${CUE_HEADER}\n${note}`), request] : [request];
}
