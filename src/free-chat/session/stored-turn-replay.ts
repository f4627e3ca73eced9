import type { ChatMessage } from "../../chat/chat-message";
import { freeChatAudioId } from "../../realtime/session/free-chat/reply-capture";

type ReplayRequest = {
  accountId: string;
  sessionId: string;
  turnId: string;
  text: string;
  current(): boolean;
};

type ReplayPorts = {
  /** Lets a recording arrive that is still being saved. */
  wait?(id: string): Promise<unknown>;
  /** Finds the recordings of the owner. */
  restore(owner: string, messages: ChatMessage[]): Promise<ChatMessage[]>;
  play(message: ChatMessage): Promise<void>;
};

/** Plays the coach's own voice as it was recorded, and nothing else; false when it isn't wanted any more. */
export async function replayFreeChatAudio(
  { accountId, sessionId, turnId, text: content, current }: ReplayRequest,
  { wait, restore, play }: ReplayPorts,
): Promise<boolean> {
  if (!current()) return false;
  const id = freeChatAudioId(sessionId, turnId);
  await wait?.(id);
  if (!current()) return false;
  const message: ChatMessage = { id, role: "assistant", content, createdAt: "", serverStored: false };
  const [restored] = await restore(accountId, [message]);
  if (!current()) return false;
  if (!restored?.audioUri) {
    throw new Error(
      "Original recording is unavailable. Continue the conversation; no replacement audio was generated.",
    );
  }
  await play({ ...message, audioUri: restored.audioUri, durationMs: restored.durationMs });
  return true;
}
