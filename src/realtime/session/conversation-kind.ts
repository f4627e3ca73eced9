import type { JsonRecord } from "../../common/read-json";
import type { RealtimeEvent, SentEvent } from "../protocol/realtime-event";
import type { ReadingRealtimeDependencies, ReadingTurn } from "../protocol/turn-client-types";
import type { RealtimeMode } from "./reports/realtime-timings";
import type { RealtimeConnection, RealtimeVoiceContext, VoiceOptions } from "./voice-session";
import type { RefusedTurn } from "./voice-state";

/**
 * A kind of live conversation, as one screen has it: free chat, a story, questions about an article. A new kind is a class
 * of its own, which a screen hands to `openVoice`.
 */
export type ConversationKind<Talk extends Conversation = Conversation, Operations = unknown> = {
  /** What a screen can do with it, beside what it can do with every live voice. */
  readonly operations: Operations;
  /** It goes on while the app is away. */
  readonly background?: boolean;
  /** Its part of a new connection. */
  converse(connection: RealtimeConnection): Talk;
  /** Resolves when a new connection may be made. */
  prepare?(): Promise<void>;

  /** How many turns still have to reach the backend. */
  countSaves(): Promise<number>;
  /** Sends them; a failure reaches the caller, but not a refusal. */
  flushSaves(): Promise<void>;
  /** Those that the backend doesn't take, oldest first. */
  refusedSaves(): readonly RefusedSave[];
  /** Follows the saves until the result is called; tells whenever there may be more or fewer. */
  followSaves(changed: () => void): () => void;
};

/** A turn that the backend doesn't take: whoever said it tries once more, or gives it up. */
export type RefusedSave = RefusedTurn & {
  /** Fails if it is refused again. */
  saveAgain(): Promise<void>;
  discard(): Promise<void>;
};

export type OpenKind<Options extends VoiceOptions, Talk extends Conversation, Operations> = new (
  session: RealtimeVoiceContext<Options, Talk>,
) => ConversationKind<Talk, Operations>;

/** What a kind of conversation does in its own way on one connection. */
export type Conversation = {
  readonly mode: RealtimeMode;
  /** Its part of what the turn client may reach. */
  readonly dependencies: Partial<ReadingRealtimeDependencies>;
  /** A turn must be saved before the next one begins. */
  readonly savesFirst?: boolean;
  /** What the learner said is also kept without an answer. */
  readonly keepsWords?: boolean;
  /** What the learner said still waits to be submitted. */
  readonly holdsWords?: boolean;
  /** Tries to submit it again. */
  retry?(): Promise<void>;
  /** Typed words go over the connection, too: a learner without a microphone gets one all the same. */
  readonly carriesTexts?: boolean;
  /** The connection can't be idle, though nobody talks. */
  readonly busy?: boolean;
  /** Where the backend is asked for the connection, and what it is told beside the offer. Read once, right before. */
  request(): { path: string; body: JsonRecord };
  /** Takes the backend's answer. What it throws fails the connection. */
  answered(answer: JsonRecord): void | Promise<void>;
  /** The learner can talk. */
  opened?(): void;
  /** The coach begins, as soon as it can. */
  speakFirst?(): void;
  /** The event to send in place of one of the turn client's. */
  outgoing?(event: SentEvent): SentEvent;
  /** Hears every event after the turn client did. */
  incoming?(event: RealtimeEvent): void;
  published?(turns: readonly ReadingTurn[]): void;
  /** Asked last before a learner's turn begins. */
  mayBegin?(): boolean;
  /** Sends a learner's turn off, by calling `commit` once. */
  submit(input: "voice" | "text", commit: () => void): void;
  /** Follows the status, and the microphone while it is "preparing". */
  phase?(phase: string): void;
  /** What its journal is kept under, beside the conversation. */
  journalOwner?(): JsonRecord;
  /** Resolves once the backend has the turn. Also called when the connection is over. */
  save(turn: ReadingTurn): Promise<unknown>;
  /** A refused turn waits no more. */
  saveFailed?(turnId: string, refused: boolean): void;
  close?(lost: boolean): void;
};
