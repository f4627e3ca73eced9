import { FOR_LEARNER } from "../../src/realtime/protocol/realtime-errors";
import type { RealtimeEvent } from "../../src/realtime/protocol/realtime-event";
import type { LiveTalk } from "../mind/mind";
import { ModelFailure } from "../mind/model-failure";
import { added } from "./model-events";

const transcription = "conversation.item.input_audio_transcription";

/** The words of the newest take as they were meant. */
export async function wordsOfTake({ script, hear }: LiveTalk, signal: AbortSignal): Promise<string> {
  const heard = await hear(signal);
  return script.meant?.(heard) ?? heard;
}

/** Confirms a take at once, so that none overtakes another, and tells its words or why there are none as soon as that is known. */
export function heardTake(item_id: string, words: Promise<string>): AsyncGenerator<RealtimeEvent> {
  // Whoever listens hears of a failure, and on a closed line nobody does.
  words.catch(() => {});
  return toldWords(item_id, words);
}

async function* toldWords(item_id: string, words: Promise<string>): AsyncGenerator<RealtimeEvent> {
  yield { type: "input_audio_buffer.committed", item_id };
  yield* added({ id: item_id, type: "message", role: "user", content: [{ type: "input_audio" }] });
  try {
    yield { type: `${transcription}.completed`, item_id, transcript: await words };
  } catch (error) {
    if (!(error instanceof ModelFailure)) throw error;
    yield { type: `${transcription}.failed`, item_id, error: { code: FOR_LEARNER, message: error.message } };
  }
}
