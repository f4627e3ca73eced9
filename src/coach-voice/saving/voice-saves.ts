import type { CoachConversation } from "../coach-conversation";
import type { VoiceContext } from "../connection/voice-context";
import { saveEntry } from "./voice-outbox";

const NOT_STORED = "Couldn't save on this device. Keep this screen open and retry";

/** Keeps the conversation on the device as it is now. False when the device fails. */
export async function storeConversation(context: VoiceContext, conversation: CoachConversation): Promise<boolean> {
  const { id, known, transcript, ended } = conversation;
  if (!id || !known) return true;
  conversation.dirty = false;
  try {
    await context.outbox.stage(saveEntry(id, transcript.messages, ended));
  } catch {
    conversation.dirty = true;
    context.publish({ sync: NOT_STORED });
    return false;
  }
  return true;
}

/** The same, and sends it from there. */
export async function saveConversation(context: VoiceContext, conversation: CoachConversation): Promise<boolean> {
  const stored = await storeConversation(context, conversation);
  void syncSaves(context);
  return stored;
}

/** Sends what waits on the device, and says whether anything of this conversation still does. */
export async function syncSaves(context: VoiceContext): Promise<void> {
  try {
    await deliverSaves(context);
    const waiting = await ownWordsWait(context);
    context.publish({ sync: waiting ? "Some messages are waiting to sync" : "" });
    if (!waiting) endAsWished(context);
  } catch {
    context.publish({ sync: "Saved on this device. Tap to retry sync" });
  }
}

/** Ends a conversation that couldn't be ended before, if the learner still has it in front of them and hasn't gone on. */
export function endAsWished(context: VoiceContext): void {
  const { conversation, endsOnceSynced, active } = context;
  if (!endsOnceSynced || !active) return;
  context.endsOnceSynced = undefined;
  if (endsOnceSynced === conversation) context.publish({ reviewRequested: context.session.get().reviewRequested + 1 });
}

/** Sends what waits on the device; fails when the words of this conversation don't arrive. */
export async function deliverSaves(context: VoiceContext): Promise<void> {
  const { outbox } = context;
  try {
    await outbox.flush();
    // A flush that was under way may have begun before the newest words were stored.
    if (await ownWordsWait(context)) await outbox.flush();
  } catch (error) {
    if (await ownWordsWait(context)) throw error;
  }
}

export async function ownWordsWait({ outbox, conversation }: VoiceContext): Promise<boolean> {
  return conversation?.id !== undefined && (await outbox.count(conversation.id)) > 0;
}
