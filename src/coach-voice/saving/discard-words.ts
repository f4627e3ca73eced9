import { startVoice } from "../connection/start-voice";
import { stopVoice } from "../connection/stop-voice";
import type { CoachVoiceContext } from "../connection/voice-context";
import { saveEntry } from "./voice-outbox";

/** Gives up what the backend doesn't take: the conversation goes on with what is known there. */
export async function discardWords(context: CoachVoiceContext): Promise<void> {
  const { conversation, outbox } = context;
  const { id } = conversation ?? {};
  if (!conversation || !id) return;
  // Nothing of it is kept again.
  conversation.known = false;
  stopVoice(context);
  await outbox.discard(saveEntry(id, [], false));
  await startVoice(context, { resumeSessionId: id });
}
