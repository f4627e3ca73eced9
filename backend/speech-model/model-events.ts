import type {
  RealtimeEvent,
  RealtimeItem,
  RealtimeResponse,
  RealtimeSession,
} from "../../src/realtime/protocol/realtime-event";

// How the speech service tells of a response and of what it holds.

/** An item takes its place in the conversation. */
export function added(item: RealtimeItem): RealtimeEvent[] {
  return ["conversation.item.added", "conversation.item.done"].map((type) => ({ type, item }));
}

export function created(response: RealtimeResponse): RealtimeEvent {
  return { type: "response.created", response: { ...response, status: "in_progress" } };
}

export function done(response: RealtimeResponse, output: RealtimeItem[], status = "completed"): RealtimeEvent {
  const usage = { total_tokens: JSON.stringify(output).length };
  return { type: "response.done", response: { ...response, status, output, usage } };
}

/** A response that is one call. */
export function called(response: RealtimeResponse, item: RealtimeItem): RealtimeEvent[] {
  const { id: response_id } = response;
  return [
    { type: "response.output_item.added", response_id, item },
    { type: "response.function_call_arguments.done", response_id, item_id: item.id },
    { type: "response.output_item.done", response_id, item },
    ...added(item),
    done(response, [item]),
  ];
}

export function beginsToSpeak({ id: response_id }: RealtimeResponse, item_id: string): RealtimeEvent[] {
  const message = { id: item_id, type: "message", role: "assistant", content: [] };
  return [
    { type: "response.output_item.added", response_id, item: message },
    { type: "response.content_part.added", response_id, item_id },
    { type: "output_audio_buffer.started", response_id },
  ];
}

export function says({ id: response_id }: RealtimeResponse, item_id: string, delta: string): RealtimeEvent {
  return { type: "response.output_audio_transcript.delta", response_id, item_id, delta };
}

/** The whole reply is there; its sound goes on for a while. */
export function hasSpoken(response: RealtimeResponse, item_id: string, transcript: string): RealtimeEvent[] {
  const response_id = response.id;
  const part = { response_id, item_id };
  const content = [{ type: "output_audio", transcript }];
  const item = { id: item_id, type: "message", role: "assistant", content };
  return [
    { type: "response.output_audio.done", ...part },
    { type: "response.output_audio_transcript.done", ...part, transcript },
    { type: "response.content_part.done", ...part },
    { type: "response.output_item.done", response_id, item },
    ...added(item),
    done(response, [item]),
  ];
}

export function typedText({ content = [] }: RealtimeItem): string {
  return content
    .map(({ text = "" }) => text)
    .join(" ")
    .replace(/^\[extension\] /, "");
}

export function merged(session: RealtimeSession, update: RealtimeSession = {}): RealtimeSession {
  const output = { ...session.audio?.output, ...update.audio?.output };
  return { ...session, ...update, audio: { ...session.audio, ...update.audio, output } };
}

/** Whether the app wants to hear the answer, and not only a call. */
export function isSpoken({ output_modalities: modalities = ["audio"], tool_choice: choice }: RealtimeResponse) {
  return modalities.includes("audio") && typeof choice !== "object";
}
