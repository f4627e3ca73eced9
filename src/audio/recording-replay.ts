import type { ChatMessage } from "../chat/chat-message";
import { freeChatAudioId } from "../learning/messages/turn-ids";

type Replay = {
  accountId: string;
  sessionId: string;
  turnId: string;
  /** What the coach said in the turn. */
  text: string;
  /** The learner still wants to hear it. */
  current(): boolean;
};

type ReplayPorts = {
  /** Gives a recording that is still on its way to the device the time to arrive. */
  wait?(id: string): Promise<unknown>;
  restore(owner: string, messages: ChatMessage[]): Promise<ChatMessage[]>;
  play(message: ChatMessage): Promise<unknown>;
};

/** Plays a reply as this device has recorded it, and nothing else; false when it isn't wanted any more. */
export async function replayFreeChatAudio(
  { accountId, sessionId, turnId, text, current }: Replay,
  { wait, restore, play }: ReplayPorts,
): Promise<boolean> {
  if (!current()) return false;
  const id = freeChatAudioId(sessionId, turnId);
  await wait?.(id);
  if (!current()) return false;
  const reply: ChatMessage = { id, role: "assistant", content: text, createdAt: "", serverStored: false };
  const [recorded] = await restore(accountId, [reply]);
  if (!current()) return false;
  if (!recorded?.audioUri) {
    throw new Error(
      "Original recording is unavailable. Continue the conversation; no replacement audio was generated.",
    );
  }
  await play(recorded);
  return true;
}
