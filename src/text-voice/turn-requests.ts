import { apiForAccount, apiNdjsonForAccount } from "../api/client";
import { unreadableAnswer } from "../api/unreadable-answer";
import type { ChatMessage } from "../chat/chat-message";
import { filled, type JsonRecord, listOf, record, recordOf, text } from "../common/read-json";
import { files } from "../platform/files";
import type { Preferences } from "../settings/preferences";
import { discardUnrecognizedRecording, type PendingTextVoiceTurn } from "./pending-turn";
import { UselessRecording } from "./usable-recording";

/** What the backend makes of a turn. */
export type TextVoiceTurnResult = {
  message: ChatMessage;
  /** The learner's message as the backend keeps it, such as with its correction. */
  userMessage?: ChatMessage;
  /** Come into view before the reply. */
  cards: ChatMessage[];
  /** Coach preferences that the turn has changed. */
  preferences?: Preferences;
  /** The conversation is complete, or the section of a practice. */
  end?: boolean;
  sectionComplete?: boolean;
};

/** The coach has said goodbye. */
export function shouldRequestReview({ end, sectionComplete }: TextVoiceTurnResult): boolean {
  return end === true || sectionComplete === true;
}

const readResult = recordOf("kept", { message: record, cards: listOf(record) });
const readMessage = recordOf("kept", { id: filled });

/** Gives the learner's message with the words of a recording. */
export async function transcribe(accountId: string, turn: PendingTextVoiceTurn): Promise<ChatMessage> {
  const { sessionId, requestId, uri = "", durationMs } = turn;
  const recording = { sessionId, requestId, audio: await files.readBase64(uri), durationMs };
  const answer = await apiForAccount(accountId, "text-voice/transcribe", recording).catch((error) => {
    throw discardUnrecognizedRecording(turn, error.status) ? new UselessRecording(error.message) : error;
  });
  const message = readMessage(answer.message);
  if (!message) throw unreadableAnswer();
  return message as ChatMessage;
}

/** Has a turn answered; `onReply` gets the reply as far as it has come. */
export async function answerTurn(
  accountId: string,
  turn: PendingTextVoiceTurn,
  onReply: (soFar: string) => void,
): Promise<TextVoiceTurnResult> {
  const { uri, durationMs, localSpeech: spoken, ...request } = turn;
  let reply = "";
  let result: JsonRecord | undefined;
  await apiNdjsonForAccount(
    accountId,
    "text-voice/turn-stream",
    { ...request, spoken },
    ({ type, data, error, ...event }) => {
      if (type === "error") throw new Error(text()(error));
      if (type === "done") {
        result = readResult(data);
        if (!result) throw unreadableAnswer();
        return;
      }
      reply = mergeStreamedText(reply, { type, text: text()(event.text) ?? "" });
      onReply(reply);
    },
  );
  if (!result) throw new Error("The reply stream ended before it was complete.");
  return result as TextVoiceTurnResult;
}

export function mergeStreamedText(soFar: string, { type, text }: { type?: unknown; text: string }): string {
  return type === "replace" ? text : soFar + text;
}
