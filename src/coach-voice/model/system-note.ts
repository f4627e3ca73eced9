import type { SentEvent } from "../../realtime/protocol/realtime-event";

/** Tells the model something beside the conversation. */
export function systemNote(text: string): SentEvent {
  return {
    type: "conversation.item.create",
    item: { type: "message", role: "system", content: [{ type: "input_text", text }] },
  };
}
