import type { ReviewPreparationProgress } from "../../learning/review/preparation-wait";
import type { WaitingStage } from "../../ui/waiting-stages";
import type { ReadingTurn } from "../protocol/turn-client-types";

/** How any live conversation gets on. */
export type ReadingRealtimeStatus = "idle" | "connecting" | "ready" | "talking" | "thinking" | "speaking" | "error";

/** `narrationPart` marks a segment of the story that was read out, not said in conversation. */
export type VoiceTurn = ReadingTurn & { narrationPart?: number };

/** What the learner said in a turn that the backend doesn't take. */
export type RefusedTurn = { id: string; user: string };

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
  /** The coach begins as soon as the learner presses anything: until then the browser lets nobody hear it. */
  greetingWaits?: boolean;
  waitingStage?: WaitingStage;
  /** The microphone is being opened. */
  preparing: boolean;
  /** A turn still has to reach the backend. */
  saving: boolean;
  /** The learner is to try again or give them up; they may be of an earlier conversation. */
  refusedTurns: readonly RefusedTurn[];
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
