import { type JsonRecord, parseJson, record } from "../../../common/read-json";
import type { RealtimeItem, RealtimeResponse } from "../realtime-event";
import type { Recognition } from "../recognition/recognition-contract";
import type { ConversationFlow } from "../turn-client-types";

/**
 * One tool call of a silent response. Reading it cleans its arguments and sets aside what isn't for the tool; the
 * steps see only the cleaned form, also when the call is read again.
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
  /** The word that the learner lacked, beside a wish for content. */
  expressionHelp: unknown;

  /** The app chose the tool, from what the learner wants. */
  derived = false;

  constructor(item: RealtimeItem) {
    this.item = item;
    this.name = item.name ?? "";
    this.arguments = record(item.arguments ? parseJson(item.arguments) : {});
  }

  /** Nothing of the call counts but what the learner wants. */
  want(recognition: Recognition): void {
    this.recognition = recognition;
    this.arguments = {};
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
