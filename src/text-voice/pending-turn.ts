import { type ChatMessage, type MaterialAttachment, validAttachment } from "../chat/chat-message";
import { boolean, finite, optional, parseJson, recordOf, text, uuid, where } from "../common/read-json";

/** What the learner says or asks for, from the moment it is complete until the coach has answered. */
export type PendingTextVoiceTurn = {
  sessionId: string;
  /** The same in every try. */
  requestId: string;
  /** The learner's recording, and its length. */
  uri?: string;
  durationMs?: number;
  /** The message that the backend has made of the recording. */
  userItemId?: string;
  text?: string;
  attachment?: MaterialAttachment;
  /** The wish for a practice, or the practice that an opening belongs to. */
  taskId?: string;
  /** Only asks the coach to begin. */
  opening?: boolean;
  /** The text was spoken, and understood on this device. */
  localSpeech?: boolean;
};

const readTurn = recordOf("kept", {
  sessionId: uuid,
  requestId: uuid,
  uri: optional(text()),
  durationMs: optional(finite({ min: 0 })),
  userItemId: optional(text()),
  text: optional(text()),
  attachment: optional(where((value) => value as MaterialAttachment, validAttachment)),
  taskId: optional(text()),
  opening: optional(boolean),
  localSpeech: optional(boolean),
});

export function restorePending(stored: string | null): PendingTextVoiceTurn | undefined {
  const turn = readTurn(parseJson(stored));
  if (!turn) return undefined;
  const { uri, userItemId, text, attachment, taskId, opening } = turn;
  return uri || userItemId || text || attachment || taskId || opening ? turn : undefined;
}

/** Only the recording itself tells what was said. */
export function isUntranscribed({ uri, userItemId, text }: PendingTextVoiceTurn): boolean {
  return Boolean(uri && !userItemId && !text);
}

/** The backend refused the recording itself: another try can't help. */
export function discardUnrecognizedRecording(turn: PendingTextVoiceTurn, status: number | undefined): boolean {
  return isUntranscribed(turn) && (status === 400 || status === 422);
}

/** The id of the learner's message, here and on the backend. */
export const learnerMessageId = (requestId: string) => `u_${requestId}`;

/** Whether the coach's answer to a turn is among the messages. */
export function hasAnswer(messages: readonly ChatMessage[], { requestId }: PendingTextVoiceTurn): boolean {
  return messages.some(({ id, speechSourceItemId = id }) => speechSourceItemId === `a_topic_${requestId}`);
}

/** Stands for a recording until its words are known. */
export function pendingVoiceMessage(requestId: string, delivery: ChatMessage["delivery"] = "preparing"): ChatMessage {
  return { ...learnerMessage(requestId, ""), delivery };
}

/** The learner's message of a turn; nothing for one that says nothing, or that the backend has made a message of. */
export function pendingTurnMessage(turn: PendingTextVoiceTurn, sending = false): ChatMessage | undefined {
  const { requestId, text, attachment, localSpeech } = turn;
  if (isUntranscribed(turn)) return pendingVoiceMessage(requestId, sending ? "transcribing" : "failed");
  if (!text && !attachment) return undefined;
  const content = text || (attachment?.kind === "text" ? "Shared some text" : "Shared a photo");
  return { ...learnerMessage(requestId, content), spoken: localSpeech === true, sending, attachment: shown(turn) };
}

function learnerMessage(requestId: string, content: string): ChatMessage {
  return { id: learnerMessageId(requestId), role: "user", content, createdAt: new Date().toISOString() };
}

function shown({ requestId: id, sessionId, attachment }: PendingTextVoiceTurn): ChatMessage["attachment"] {
  if (attachment?.kind === "photo")
    return { id, sessionId, kind: "photo", title: "Shared photo", image: `data:image/jpeg;base64,${attachment.image}` };
  return attachment && { id, sessionId, title: "Shared text", ...attachment };
}
