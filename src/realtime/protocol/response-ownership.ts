import type { Connection } from "./connection";
import { hearAcknowledgement } from "./operation-acknowledgement";
import type { RealtimeEvent } from "./turn-client-types";

/**
 * Free chat acts only on the responses of its current turn, known by the metadata that their requests carried. Silent
 * responses never reach the reply, a spoken confirmation is heard by its own step, and each response ends once.
 */
export function belongsToTurn(connection: Connection, event: RealtimeEvent): boolean {
  if (!connection.freeChat || !/^(response|output_audio_buffer)\./.test(event.type)) return true;
  const work = connection.active;
  const id = event.response?.id ?? event.response_id;
  if (!work || !id) return !work?.turn.failed;

  const { free_chat_turn: turnId, free_chat_phase: phase } = event.response?.metadata ?? {};
  if (turnId !== undefined && turnId !== work.turn.id) return false;
  if (turnId !== undefined && !work.responses.has(id)) work.responses.set(id, { phase, settled: false });
  const response = work.responses.get(id);
  if (!response) return false;

  if (response.phase === "acknowledgement") {
    hearAcknowledgement(connection, work, id, event);
    return false;
  }
  if (event.type === "response.done") {
    if (response.settled) return false;
    response.settled = true;
  } else if (response.phase === "metadata" && event.type !== "response.created") {
    return false;
  }
  return !work.turn.failed;
}
