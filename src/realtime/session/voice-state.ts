import type { FreeChatSessionState } from "../../learning/free-chat-state";
import type { ReviewPreparationProgress } from "../../learning/review/preparation-wait";
import type { WaitingStage } from "../../ui/waiting-stages";
import type { ReadingTurn, StoryAction } from "../protocol/turn-client-types";

export type ReadingRealtimeStatus = "idle" | "connecting" | "ready" | "talking" | "thinking" | "speaking" | "error";

export type StoryRealtimeOptions = {
  accountId: string;
  /** The segment that was just narrated. */
  segmentIndex: number;
  style: string;
  /** The story stops here to be talked about. */
  discussionBreak: boolean;
  /** The introduction or a checkpoint was spoken. */
  onCheckpoint(): void;
  onAction(action: StoryAction): void;
};

export type FreeChatRealtimeOptions = {
  accountId: string;
  sessionId: string;
  /** Takes the whole conversation as the backend has it. */
  onSaved(state: FreeChatSessionState): void;
};

/** What a screen gives its voice session: free chat, a story, or neither for a question about an article. */
export type VoiceOptions = {
  /** The article; empty in free chat. */
  itemId: string;
  /** The longest take. */
  maxVoiceSeconds: number;
  story?: StoryRealtimeOptions;
  freeChat?: FreeChatRealtimeOptions;
};

/** `narrationPart` marks a segment of the story that was read out, not said in conversation. */
export type VoiceTurn = ReadingTurn & { narrationPart?: number };

/** What a screen draws of its voice session. */
export type VoiceState = {
  status: ReadingRealtimeStatus;
  /** The line that the learner reads; empty for none. */
  error: string;
  /** The conversation of this screen, across its connections. */
  turns: readonly VoiceTurn[];
  sessionId: string;
  /** What the coach says, or would say, when the connection opens. */
  greetingText: string;
  waitingStage?: WaitingStage;
  /** The microphone is being opened. */
  preparing: boolean;
  /** A turn still has to reach the backend. */
  saving: boolean;
  /** The conversation waits until a change of the speaking review is saved. */
  reviewPending: boolean;
  preparingReview: boolean;
  reviewProgress?: ReviewPreparationProgress;
  /** The backend prepares every instruction of the connection. */
  storyCompiled: boolean;
  dailyCompiled: boolean;
  /** A question about an article waits for its context. */
  pendingDailyInput: boolean;
};
