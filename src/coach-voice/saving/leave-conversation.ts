import { patience } from "../../common/patience";
import { waitForChatSwitchReady } from "../../topics/chat-switch-ready";
import { stopVoice } from "../connection/stop-voice";
import type { CoachVoiceContext } from "../connection/voice-context";
import { ownWordsWait, saveConversation, storeConversation, syncSaves } from "./voice-saves";

/**
 * Ends the conversation for its review, or leaves it open for later; gives its id. Fails while the learner's last words
 * aren't known, and when they don't reach the backend: the learner can then go on.
 */
export async function endForReview(
  context: CoachVoiceContext,
  ended: boolean,
  waitForIdle: boolean,
): Promise<string | undefined> {
  const { conversation } = context;
  const awaitsWords = () => context.connection?.awaitsWords === true;
  const current = () => context.conversation === conversation;
  const briefly = patience();
  if (waitForIdle) await briefly(waitForChatSwitchReady(() => !awaitsWords(), { current }));
  if (awaitsWords())
    throw new Error("Wait for the last message to finish transcribing before ending the conversation.");
  stopVoice(context, { ended, unsent: true });
  if (!conversation) return undefined;
  await briefly(context.rest);
  if (conversation.dirty) await storeConversation(context, conversation);
  await briefly(syncSaves(context));
  if (!(await ownWordsWait(context))) return conversation.id;
  conversation.ended = false;
  // What waits on the device must not end it later on.
  conversation.dirty = true;
  throw new Error("This conversation hasn't synced yet. Retry the sync, then end it.");
}

/**
 * Leaves the conversation open for later. What the learner has just said is understood first, if that takes no longer than
 * it should; it is on the device then, and sent while they go on elsewhere.
 */
export async function parkVoice(context: CoachVoiceContext): Promise<string | undefined> {
  const { conversation, active } = context;
  // The learner may come back meanwhile, or talk about something else.
  const current = () => context.conversation === conversation && (active || !context.active);
  const briefly = patience();
  await briefly(waitForChatSwitchReady(() => context.connection?.awaitsWords !== true, { current })).catch(() => {});
  if (!current()) return conversation?.id;
  stopVoice(context);
  // An end that failed mustn't be what waits on the device.
  if (conversation?.dirty) void saveConversation(context, conversation);
  await briefly(context.rest);
  return conversation?.id;
}
