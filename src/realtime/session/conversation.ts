import type { JsonRecord } from "../../common/read-json";
import type { RealtimeEvent } from "../protocol/realtime-event";
import type { ReadingRealtimeDependencies, ReadingTurn } from "../protocol/turn-client-types";
import type { FreeChatSaveAcknowledgement } from "./saving/free-chat-outbox";

/** What free chat, a story and a question about an article each do in their own way, on one connection. */
export type Conversation = {
  readonly mode: "free_chat" | "story" | "daily";
  /** Its part of what the turn client may reach. */
  readonly dependencies: Partial<ReadingRealtimeDependencies>;
  /** Where the backend is asked for the connection, and what it is told beside the offer. Read once, right before. */
  request(): { path: string; body: JsonRecord };
  /** Takes the backend's answer, which `connection.terms` holds already. What it throws fails the connection. */
  answered(answer: JsonRecord): void | Promise<void>;
  /** The learner can talk. */
  opened?(): void;
  /** The event to send in place of one of the turn client's. */
  outgoing?(event: RealtimeEvent): RealtimeEvent;
  /** Hears every event after the turn client did. */
  incoming?(event: RealtimeEvent): void;
  published?(turns: readonly ReadingTurn[]): void;
  /** Asked last before a learner's turn begins. */
  mayBegin?(): boolean;
  /** Sends a learner's turn off, by calling `commit` once. */
  submit(input: "voice" | "text", commit: () => void): void;
  /** Follows the status, and the microphone while it is "preparing". */
  phase?(phase: string): void;
  /** Resolves once the backend has the turn. Also called when the connection is over. */
  save(turn: ReadingTurn): Promise<unknown>;
  saveFailed?(): void;
  acknowledged?(receipt: FreeChatSaveAcknowledgement): void;
  close?(lost: boolean): void;
};
