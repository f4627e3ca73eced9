import { patience } from "../../common/patience";
import type { CoachConversation } from "../coach-conversation";
import type { CoachVoiceContext } from "../connection/voice-context";
import { saveEntry } from "./voice-outbox";

const NOT_STORED = "Couldn't save on this device. Keep this screen open and retry";

/** Keeps the conversation as it is now: on the device or, if that can't write, in memory. */
export async function storeConversation(context: CoachVoiceContext, conversation: CoachConversation): Promise<void> {
  const { id, known, transcript, halfOpening, ended } = conversation;
  if (!id || !known) return;
  conversation.dirty = false;
  const said = transcript.messages.filter((message) => !halfOpening.includes(message));
  conversation.onDevice = await context.outbox.stage(saveEntry(id, said, ended));
}

/** The same, and sends it from there. */
export async function saveConversation(context: CoachVoiceContext, conversation: CoachConversation): Promise<void> {
  await storeConversation(context, conversation);
  void syncSaves(context);
}

/** Sends what waits on the device, and says whether anything of this conversation still does. */
export async function syncSaves(context: CoachVoiceContext): Promise<void> {
  const { conversation } = context;
  try {
    const arrived = await deliverSaves(context);
    context.publish({ sync: arrived && !context.refusedWords ? "" : "Some messages are waiting to sync" });
  } catch {
    // What still waits in the conversation before is nothing to say in this one.
    if (context.conversation !== conversation) return;
    const onDevice = conversation?.onDevice !== false;
    context.publish({ sync: onDevice ? "Saved on this device. Tap to retry sync" : NOT_STORED });
  }
}

/**
 * Sends what waits. True once all of this conversation has arrived, which waits for the words of no other one; fails when
 * nothing of it can be sent now.
 */
export async function deliverSaves(context: CoachVoiceContext): Promise<boolean> {
  const { outbox, conversation } = context;
  if (conversation?.id) await outbox.flush(conversation.id);
  void deliverOtherWords(context);
  return !(await ownWordsWait(context));
}

/** Sends what waits of any conversation, as far as that can be done now. */
export function deliverOtherWords({ outbox, others }: CoachVoiceContext): Promise<unknown> {
  return others.run(() => outbox.flush()).catch(() => {});
}

/** Sends what the backend lacks of this conversation. Nobody who takes it up waits for the words of another one. */
export async function deliverOwnWords(context: CoachVoiceContext): Promise<void> {
  if (await ownWordsWait(context)) await context.outbox.flush(context.conversation?.id);
}

/** Sends what the backend lacks of any conversation; false when it still lacks something after a few seconds. */
export async function deliverNow(context: CoachVoiceContext, id: string): Promise<boolean> {
  await patience(5000)(context.outbox.flush(id)).catch(() => {});
  return (await unsavedConversations(context)).every((unsaved) => unsaved.id !== id);
}

/** Words of this conversation may still arrive; what the backend refuses never will. */
export async function ownWordsWait({ outbox, conversation }: CoachVoiceContext): Promise<boolean> {
  return conversation?.id !== undefined && outbox.waits(conversation.id);
}

/** The open conversations of which the backend lacks something, with the time of their last words, latest first. */
export async function unsavedConversations({ outbox }: CoachVoiceContext): Promise<{ id: string; saidAt: string }[]> {
  const open = (await outbox.undelivered()).filter(({ ended }) => !ended);
  return open
    .flatMap(({ sessionId: id, messages }) => messages.slice(-1).map(({ createdAt }) => ({ id, saidAt: createdAt })))
    .sort((a, b) => b.saidAt.localeCompare(a.saidAt));
}
