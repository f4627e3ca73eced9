import { restoreLocalAudio } from "../../audio/local-voice-files";
import { type ChatMessage, mergeVoiceMessages, type PracticeTask } from "../../chat/chat-message";
import { lostTake } from "../../realtime/session/saving/take-mark";
import { sayAgain } from "../../realtime/session/turns/take-notices";
import type { ChatPicture } from "../../ui/pictures/chat-picture";
import { deliverSaves, ownWordsWait } from "../saving/voice-saves";
import type { VoiceConnection } from "./voice-connection";

type StoredConversation = { id: string; messages: ChatMessage[]; task?: PracticeTask; picture?: ChatPicture };

/** Takes up what the backend has of a conversation, if it is still open there. */
export async function findConversation(connection: VoiceConnection, clientInstanceId: string): Promise<void> {
  const { context, conversation, line } = connection;
  const path = `conversations/current?clientInstanceId=${encodeURIComponent(clientInstanceId)}`;
  const byId = () => context.ask<StoredConversation>(`conversations/${conversation.id}`);
  let found: StoredConversation | undefined;
  if (conversation.id) found = await line.whileOpen(byId);
  else {
    found = (await line.whileOpen(() => context.ask<{ conversation?: StoredConversation }>(path))).conversation;
    conversation.id = found?.id;
    // The backend doesn't know yet what waits here: whoever went on from its answer would write over that.
    if (await line.whileOpen(() => ownWordsWait(context))) {
      await line.whileOpen(() => deliverSaves(context));
      found = await line.whileOpen(byId);
    }
  }
  if (!found) return;
  // What the backend didn't take so far is part of it all the same.
  const [unsaved] = context.outbox.refused(found.id);
  const known = [...mergeVoiceMessages(found.messages, unsaved?.messages ?? [])];
  const messages = await line.whileOpen(() => restoreLocalAudio(context.accountId, known));
  conversation.id = found.id;
  conversation.known = true;
  conversation.transcript.messages = messages;
  conversation.task = found.task;
  conversation.picture = found.picture;
  conversation.opened = messages.length > 0;
  conversation.lostTake ||= await line.whileOpen(() => lostTake(context.accountId, found.id).catch(() => false));
  if (conversation.lostTake) connection.show({ error: sayAgain() });
  connection.showConversation();
}
