/*
 * Takes a turn of the learner that may carry a photo or a text. Bare words go to the realtime
 * model through `sayInWriting`, while an attachment goes to the backend, which gives the whole
 * answer. The model has no part in that exchange, so a system note tells it afterwards. The
 * learner may act during each wait: the answer is kept all the same, but `current` decides whether
 * it may be played or change the status.
 */
import { playTextReply } from "../../audio/text-reply";
import type { ChatMessage, MaterialAttachment } from "../../chat/chat-message";
import { failureText } from "../../common/failure-text";
import { promptTemplate } from "../../prompt-policy/prompt-text";
import type { Preferences } from "../../settings/preferences";
import type { CoachVoiceContext } from "../connection/voice-context";
import { systemNote } from "../model/system-note";
import { storeConversation, syncSaves } from "../saving/voice-saves";
import { beginRequest, sayInWriting } from "./learner-actions";

const LONGEST_NOTE = 2000;

type Answer = { userMessage?: ChatMessage; cards: ChatMessage[]; message: ChatMessage; preferences?: Preferences };

/** Shares a photo or a text with the coach, or just words. True once the turn was taken. */
export async function sendMaterial(
  context: CoachVoiceContext,
  typed: string,
  attachment?: MaterialAttachment,
): Promise<boolean> {
  const { connection, conversation } = context;
  // Blank words beside an attachment are left out of the request; others go as typed, untrimmed.
  const text = typed.trim() ? typed : undefined;
  if (!text && !attachment) return false;
  if (!conversation || !connection?.takesTurn) {
    const error = "Wait until the connection is ready and the current reply has finished, then send.";
    context.publish({ error });
    return false;
  }
  context.publish({ error: "" });
  if (!attachment) return sayInWriting(context, typed);

  const current = beginRequest(connection);
  const requestId = conversation.requestId(JSON.stringify([text, attachment]));
  try {
    // The answer takes up what was said before.
    await storeConversation(context, conversation);
    await syncSaves(context);
    // Closed during the saving, the backend isn't asked. Once it has answered, the answer is added
    // even if the connection has closed since.
    if (connection.closed) return false;
    const { id: sessionId } = conversation;
    const answer = await context.ask<Answer>("text-voice/turn", { sessionId, requestId, text, attachment });
    conversation.requestDone();
    const { userMessage, cards, message, preferences } = answer;
    // Whoever has turned to something else meanwhile reads it.
    const toRead = !current() || !context.active || connection.muted;
    const reply = { ...message, speechSessionId: sessionId, toRead };
    for (const added of [userMessage, ...cards, reply]) if (added) conversation.add(added);
    if (context.conversation === conversation) context.publish(conversation.shown());
    if (preferences) context.publish({ updatedPreferences: preferences });
    const turn = [userMessage?.content || "some material", message.content];
    // The cut falls on the filled template, so a long answer loses whatever lies beyond 2000
    // characters.
    connection.send(systemNote(promptTemplate("materialShared", ...turn).slice(0, LONGEST_NOTE)));
    if (current()) {
      connection.setStatus("listening");
      if (!toRead) playTextReply(reply).catch(() => {});
    }
    return true;
  } catch (error) {
    if (!connection.closed) connection.reportError("send_failed");
    // After a newer act of the learner, the status belongs to that act, and a late failure mustn't
    // overwrite it.
    if (current()) connection.setStatus("listening", { error: failureText(error, "Couldn't send. Please try again.") });
    return false;
  }
}
