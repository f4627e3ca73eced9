import { type JsonRecord, text } from "../../../common/read-json";
import type { TurnEngine } from "../turn/turn-engine";
import type { TurnWork } from "../turn/turn-work";
import type { ToolCall } from "./tool-call";

/** The one call of a completed silent response. */
export type SilentAnswer = {
  engine: TurnEngine;
  work: TurnWork;
  call: ToolCall;
  /** Text that the model wrote beside the call, against the rules. */
  strayMessages: string[];
};

/** A call is read again once something that it asked for is done; it was held to its schema before. */
export type Reading = { again?: boolean };

/** The model was offered the tool, or the app chose it. */
export function wasOffered({ offered }: TurnWork, { name, derived }: ToolCall): boolean {
  return derived || offered.has(name);
}

export function answerCall(engine: TurnEngine, call: ToolCall, output: JsonRecord): void {
  if (!call.item.call_id) return;
  engine.send({
    type: "conversation.item.create",
    item: { type: "function_call_output", call_id: call.item.call_id, output: JSON.stringify(output) },
  });
}

/** Takes the model's stray text out of the conversation, once. */
export function deleteStrayMessages({ engine, strayMessages }: SilentAnswer): void {
  for (const id of strayMessages.splice(0)) engine.send({ type: "conversation.item.delete", item_id: id });
}

/** Keeps the learner's words as the model wrote them down in the call. They count once the call is accepted. */
export function hearLearner(engine: TurnEngine, work: TurnWork, call: ToolCall): void {
  if (work.captionFinal) return;
  const caption = text({ min: 1, max: engine.acceptedCaptionLength, trim: true });
  work.heard = caption(call.arguments?.latestLearnerText) ?? work.heard;
}

/** Nobody spoke to the coach, so the model left the learner's words empty; leaving them out says nothing of the kind. */
export function heardNobody({ words }: TurnWork, call: ToolCall): boolean {
  const written = call.arguments?.latestLearnerText;
  return !words && typeof written === "string" && !written.trim();
}

/** The ids that a reply may offer, as far as they are usable. */
export function extensionIds(ids: readonly unknown[], { max, count }: { max: number; count: number }): string[] {
  return ids.filter((id) => text({ min: 1, max })(id) !== undefined).slice(0, count) as string[];
}
