import type { RealtimeEvent, RealtimeResponse } from "../realtime-event";
import { hearAcknowledgement } from "./spoken-acknowledgement";
import type { TurnEngine } from "./turn-engine";
import type { TurnWork } from "./turn-work";

/**
 * Free chat acts only on the responses of its current turn, known by the metadata that their requests carried. Silent
 * responses never reach the reply, a spoken confirmation is heard by its own step, and each response ends once.
 */
export function belongsToTurn(engine: TurnEngine, event: RealtimeEvent): boolean {
  if (!engine.freeChat || !/^(response|output_audio_buffer)\./.test(event.type)) return true;
  const work = engine.active;
  const id = event.response?.id ?? event.response_id;
  if (!work || !id) return !work?.turn.failed;

  const { free_chat_turn: turnId, free_chat_phase: phase } = event.response?.metadata ?? {};
  if (turnId !== undefined && turnId !== work.turn.id) return false;
  if (turnId !== undefined && !work.responses.has(id)) work.responses.set(id, { phase, settled: false });
  const response = work.responses.get(id);
  if (!response) return false;

  if (response.phase === "acknowledgement") {
    hearAcknowledgement(engine, work, id, event);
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

/**
 * Whether the response that has ended is the one that the turn waits for. Compiled connections name the turn and its
 * phase, and a practice names its stage: the end of an earlier one is ignored. A reply about an article needn't name any.
 */
export function answersRequest(engine: TurnEngine, work: TurnWork, response: RealtimeResponse): boolean {
  const { turn, index, silent, practice } = work;
  const { daily, story } = engine.port;
  const metadata = response.metadata ?? {};
  const named = (protocol: "daily" | "story", connectionId: string | undefined) => {
    const phase = metadata[`${protocol}_phase`];
    const inPhase = phase === undefined || (phase === "recognition") === silent;
    return metadata[`${protocol}_turn`] === turn.id && metadata[`${protocol}_connection`] === connectionId && inPhase;
  };
  if (engine.compiledStory) return named("story", story?.connection());
  if (engine.compiledDaily) {
    if (!silent && metadata.daily_turn === undefined) return true;
    return named("daily", daily?.connection()) && (metadata.daily_turn_index ?? String(index)) === String(index);
  }
  const stage = practice?.stage;
  return !stage || (metadata.review_turn === turn.id && metadata.review_phase === stage.phase);
}
