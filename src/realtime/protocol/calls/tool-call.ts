import { type JsonRecord, parseJson, record } from "../../../common/read-json";
import type { RealtimeItem, RealtimeResponse } from "../realtime-event";
import type { Recognition } from "../recognition/recognition-contract";
import type { ConversationFlow } from "../turn-client-types";

/**
 * One tool call of a silent response. The first step that reads it cleans its arguments and sets aside what isn't
 * for the tool; later steps see only the cleaned form, also when they read the call again.
 */
export class ToolCall {
  readonly item: RealtimeItem;
  name: string;
  /** Absent when the model's text is no JSON object. */
  arguments: JsonRecord | undefined;

  recognition: Recognition | undefined;
  flow: ConversationFlow | undefined;
  goalEvidence: unknown;
  preferenceUpdate: unknown;

  /** The backend carried out its recognition; none is asked for again. */
  recognitionAccepted = false;
  /** Held to the schema that was offered; a call is held to it once. */
  checked = false;
  /** The app chose the tool, from what the learner wants. */
  derived = false;

  constructor(item: RealtimeItem) {
    this.item = item;
    this.name = item.name ?? "";
    this.arguments = record(item.arguments ? parseJson(item.arguments) : {});
  }

  become(name: string, values: JsonRecord): void {
    this.name = name;
    this.arguments = values;
    this.derived = true;
  }
}

export function toolCalls(response: RealtimeResponse): ToolCall[] {
  return (response.output ?? []).filter((item) => item.type === "function_call").map((item) => new ToolCall(item));
}
