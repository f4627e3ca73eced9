import type { RealtimeEvent, RealtimeResponse } from "../realtime-event";
import { failTurn, finishTurn } from "./settle-turn";
import { settleStory } from "./story-turn";
import type { TurnEngine } from "./turn-engine";
import type { TurnWork } from "./turn-work";

/** The reply's words as they arrive, one part for every item that the model speaks. */
export function hearReply(engine: TurnEngine, work: TurnWork, event: RealtimeEvent): void {
  const key = event.item_id ?? "assistant";
  if ((event.delta ?? event.transcript ?? event.text)?.trim()) work.mark("first_text_signal");
  const text = event.type.endsWith(".delta")
    ? work.replyPart(key) + (event.delta ?? "")
    : (event.transcript ?? event.text ?? work.replyPart(key));
  work.setReplyPart(key, text);
  engine.publish();
}

/** The last response of the turn has ended: the turn is done, and saved when it was answered. */
export function endReply(engine: TurnEngine, work: TurnWork, response: RealtimeResponse): void {
  if (response.status !== "completed") {
    loseReply(engine, work, "The answer was interrupted. Please try again.");
  } else if (!work.turn.assistant.trim()) {
    loseReply(engine, work, "No answer was received. Please try again.");
  } else {
    work.turn.done = true;
    engine.publish();
    finishTurn(engine, work);
    settleStory(engine, work);
  }
}

/** No reply comes any more. What the learner said is kept. */
export function loseReply(engine: TurnEngine, work: TurnWork, reason: string): void {
  failTurn(engine, work, reason);
  engine.port.status("ready");
  engine.publish();
}
