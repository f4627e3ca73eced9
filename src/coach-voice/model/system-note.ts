import type { RealtimeEvent } from "../../realtime/protocol/realtime-event";

/** Tells the model something beside the conversation. */
export function systemNote(text: string): RealtimeEvent {
  const content = [{ type: "input_text", text }];
  return { type: "conversation.item.create", item: { type: "message", role: "system", content } };
}
