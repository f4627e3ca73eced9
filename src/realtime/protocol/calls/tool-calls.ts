import { type JsonRecord, parseJson, record, text } from "../../../common/read-json";
import type { Connection } from "../connection";
import type { Recognition } from "../recognition/recognition-contract";
import type { ConversationFlow, RealtimeItem, RealtimeResponse } from "../turn-client-types";
import type { TurnWork } from "../turn-work";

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

/** The one call of a completed silent response, on its way through the steps of the silent phase. */
export type SilentAnswer = {
  connection: Connection;
  work: TurnWork;
  call: ToolCall;
  /** Text that the model wrote beside the call, against the rules. */
  strayMessages: string[];
  /** Takes the call through the steps once more, after work that had to be waited for. */
  again(): void;
};

/** A step of the silent phase: true when it took the call, false to pass it on. */
export type SilentStep = (answer: SilentAnswer) => boolean;

export function toolCalls(response: RealtimeResponse): ToolCall[] {
  return (response.output ?? []).filter((item) => item.type === "function_call").map((item) => new ToolCall(item));
}

/** The model was offered the tool, or the app chose it. */
export function wasOffered({ offered }: TurnWork, { name, derived }: ToolCall): boolean {
  return derived || offered.has(name);
}

export function answerCall(connection: Connection, call: ToolCall, output: JsonRecord): void {
  if (!call.item.call_id) return;
  connection.send({
    type: "conversation.item.create",
    item: { type: "function_call_output", call_id: call.item.call_id, output: JSON.stringify(output) },
  });
}

/** Takes the model's stray text out of the conversation, once. */
export function deleteStrayMessages({ connection, strayMessages }: SilentAnswer): void {
  for (const id of strayMessages.splice(0)) connection.send({ type: "conversation.item.delete", item_id: id });
}

/** Keeps the learner's words as the model wrote them down in the call. They count once the call is accepted. */
export function hearLearner(connection: Connection, work: TurnWork, call: ToolCall): void {
  if (work.captionFinal) return;
  const caption = text({ min: 1, max: connection.acceptedCaptionLength, trim: true });
  work.heard = caption(call.arguments?.latestLearnerText) ?? work.heard;
}

/** The ids that a reply may offer, as far as they are usable. */
export function extensionIds(ids: readonly unknown[], { max, count }: { max: number; count: number }): string[] {
  return ids.filter((id) => text({ min: 1, max })(id) !== undefined).slice(0, count) as string[];
}
