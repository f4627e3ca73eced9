import type { ChatMessage, MaterialAttachment, PracticeTask } from "../chat/chat-message";
import type { Store } from "../common/store";
import type { Preferences } from "../settings/preferences";
import type { ChatPicture } from "../ui/pictures/chat-picture";
import type { WaitingStage } from "../ui/waiting-stages";

export type ConversationStatus = "idle" | "connecting" | "listening" | "thinking" | "speaking" | "error";

/** What there is to know of a topic conversation. */
export type ConversationState = {
  sessionId?: string;
  status: ConversationStatus;
  messages: readonly ChatMessage[];
  task?: PracticeTask;
  picture?: ChatPicture;
  /** The last failure, empty for none. */
  error: string;
  /** The save state, empty for none. */
  sync: string;
  recording: boolean;
  /** 0 to 1. */
  audioLevel: number;
  /** The microphone is being prepared. */
  preparing: boolean;
  /** The reply that the session itself plays. */
  playingId?: string;
  voiceInputEnabled: boolean;
  /** No turn is in flight or waiting. */
  canFinish: boolean;
  /** A stored turn waits for the learner's retry. */
  waitingForRetry: boolean;
  /** Words of the learner don't arrive, and they may give them up. */
  mayDiscard: boolean;
  /** Coach preferences that a turn changed. */
  updatedPreferences?: Preferences;
  /** Grows by one whenever the session asks to end with its review. */
  reviewRequested: number;
  /** The slow step that the coach voice session waits for. */
  waitingStage?: WaitingStage;
};

/** No conversation has begun. */
export const noConversation: ConversationState = {
  status: "idle",
  messages: [],
  error: "",
  sync: "",
  recording: false,
  audioLevel: 0,
  preparing: false,
  voiceInputEnabled: true,
  canFinish: true,
  waitingForRetry: false,
  mayDiscard: false,
  reviewRequested: 0,
};

/** Which conversation to begin; without a choice, the one under way goes on. */
export type ConversationChoice = {
  /** Begins anew, whatever is still open. */
  restart?: boolean;
  topicId?: string;
  /** A past conversation to go on with. */
  resumeSessionId?: string;
  /** The practice to begin with. */
  taskId?: string;
};

/** What can be done in a topic conversation. */
type ConversationOperations = {
  /** Opens the session, or reopens it; completes when it is open or has failed. */
  start(choice?: ConversationChoice): Promise<void>;
  /** Reopens a past conversation. */
  resume(sessionId: string): Promise<void>;
  /** Drops a recording, stops the reply and ends; `keepOpen` lets it be reopened. */
  stop(reason?: string, keepOpen?: boolean): void;
  sendText(text: string): Promise<void>;
  /** True once the turn was accepted. */
  sendMaterial(text: string, attachment?: MaterialAttachment): Promise<boolean>;
  /** "conversation:continue" leaves the running practice. */
  requestPractice(taskId: string): Promise<void>;
  pressToTalk(): void;
  releaseToTalk(): void;
  cancelTalk(): void;
  /** Stops the reply, which then counts as not heard. Its text shows, unless it gives way to another message. */
  interruptReply(toRead?: boolean): void;
  /** Silences the live reply so that another message can be replayed; true when it did. */
  suppressReplyPlayback(): boolean;
  /** Completes when what waits has been sent. */
  flushSaves(): Promise<void>;
  retrySave(): void;
  /** Gives up what doesn't arrive. */
  discardUnsaved(): void;
  /** Readies the session for its end and gives its id; fails while a turn runs or waits, or waits for it first. */
  prepareReview(ended?: boolean, waitForIdle?: boolean): Promise<string | undefined>;
  /** Leaves the conversation open for later and gives its id; what hasn't arrived yet waits on the device. Never fails. */
  park(): Promise<string | undefined>;
  clearConversation(): void;
};

/** What both kinds of topic conversation offer their screens; renewed whenever its state changes. */
export type ConversationSession = ConversationState & ConversationOperations;

/**
 * Carries topic conversations. The coach home keeps both engines for as long as it shows, drives the one that the backend
 * names, and never asks which it is.
 */
export type ConversationEngine = {
  session: Pick<Store<ConversationSession>, "get" | "subscribe">;
  /**
   * Says whether it may connect and record by itself, and whether the conversation is held in writing only. It is told
   * after a conversation has begun, never between the choice of a topic and its `start`.
   */
  follow(use: { active: boolean; textOnly: boolean }): void;
  close(): void;
};

/** The backend learns what was said by a live voice only afterwards. */
export type LiveEngine = ConversationEngine & {
  /** The open conversations of which it lacks something, with the time of their last words, latest first. */
  unsaved(): Promise<{ id: string; saidAt: string }[]>;
  /** Sends what it lacks of one of them; false when that can't be done within a few seconds. */
  deliver(id: string): Promise<boolean>;
};
