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
  /** What a screen can do with this kind of conversation, beside what it can do with every live voice. */
  readonly operations: Operations;
  /** The conversation goes on while the app is out of sight. */
  readonly background?: boolean;
  /** What this kind does on a new connection. */
  converse(connection: RealtimeConnection): Talk;
  /** Resolves when a new connection may be made. */
  prepare?(): Promise<void>;

  /** How many turns still have to reach the backend. */
  countSaves(): Promise<number>;
  /** Sends them; a failure reaches the caller, but not a refusal. */
  flushSaves(): Promise<void>;
  /** The turns that the backend has refused, oldest first. */
  refusedSaves(): readonly RefusedSave[];
  /** Calls `changed` whenever there may be more or fewer turns to save. Returns the function that ends it. */
  followSaves(changed: () => void): () => void;
};

/** A turn that the backend has refused: the learner can try once more, or give it up. */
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
  /** What this kind adds to the functions that the turn client calls. */
  readonly dependencies: Partial<ReadingRealtimeDependencies>;
  /** A turn must be saved before the next one begins. */
  readonly savesFirst?: boolean;
  /** The learner's words are saved even if the coach never answers them. */
  readonly keepsWords?: boolean;
  /** The learner has said something that hasn't been sent to the model yet. */
  readonly holdsWords?: boolean;
  /** Tries to send that again. */
  retry?(): Promise<void>;
  /** Typed words go over the connection, too: so there is one even for a learner without a microphone. */
  readonly carriesTexts?: boolean;
  /** The connection is in use though nobody talks, and mustn't end for want of something to do. */
  readonly busy?: boolean;
  /** The path on which the backend is asked for the connection, and what it is told beside the WebRTC offer. */
  request(): { path: string; body: JsonRecord };
  /** Takes the backend's answer. What it throws fails the connection. */
  answered(answer: JsonRecord): void | Promise<void>;
  /** The learner can talk. */
  opened?(): void;
  /** The coach begins, as soon as it can. */
  speakFirst?(): void;
  /** May change an event of the turn client before it is sent to the model. */
  outgoing?(event: SentEvent): SentEvent;
  /** Gets every event of the model after the turn client. */
  incoming?(event: RealtimeEvent): void;
  published?(turns: readonly ReadingTurn[]): void;
  /** Asked last before a learner's turn begins. */
  mayBegin?(): boolean;
  /** The learner has said or written something: sends it to the model by calling `commit` once, at once or later. */
  submit(input: "voice" | "text", commit: () => void): void;
  /** Follows the status, and the microphone while it is "preparing". */
  phase?(phase: string): void;
  /** Goes with the prompts that are saved for the reports, so that they can be found by more than the conversation. */
  journalOwner?(): JsonRecord;
  /** Resolves once the backend has the turn. Also called when the connection is over. */
  save(turn: ReadingTurn): Promise<unknown>;
  /** A refused turn waits no more. */
  saveFailed?(turnId: string, refused: boolean): void;
  close?(lost: boolean): void;
};
