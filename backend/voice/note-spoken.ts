import { type JsonRecord, listOf } from "../../src/common/read-json";
import type { RealtimeEvent } from "../../src/realtime/protocol/realtime-event";
import type { BackendContext } from "../context";
import { changed, keptConversation } from "../conversations/conversations";
import { latestSession, noted } from "../free-chat/chat-sessions";
import { lastTurn } from "../free-chat/current-session";

/**
 * Takes note of what the coach has said aloud. Nobody here may hear them: the app tells it, in what it saves of a
 * connection before it asks the speech model for more.
 */
export function noteSpoken(context: BackendContext, learner: string, { sessionId, events }: JsonRecord): void {
  const told = listOf((event) => event as RealtimeEvent)(events) ?? [];
  if (told.some(({ type }) => type === "response.output_audio_transcript.done")) {
    const conversation = keptConversation(context, learner, sessionId);
    if (conversation?.aloud) changed(context, conversation, { aloud: { ...conversation.aloud, spoken: true } });
  }
  // Whoever leaves in the middle of an opening doesn't hear it again.
  const opens = ({ type, response }: RealtimeEvent) =>
    type === "response.created" && response?.metadata?.free_chat_phase === "greeting";
  const chat = told.some(opens) ? latestSession(context, learner) : undefined;
  if (chat?.id === sessionId && chat) noted(context, chat, { readOut: lastTurn(context, chat)?.request });
}
