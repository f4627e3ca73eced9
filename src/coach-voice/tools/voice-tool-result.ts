import type { ChatMessage } from "../../chat/chat-message";
import type { LivePreferenceChange } from "../../realtime/protocol/turn-client-types";
import type { Preferences } from "../../settings/preferences";

/** The silent call in which the model reports the learner's words before it may speak. */
export const NEXT_TURN_TOOL = "resolve_realtime_next_turn";

/** What the backend answers to a tool call. Fields that aren't named here are for the model alone. */
export type VoiceToolResult = Pick<ChatMessage, "activity" | "picture" | "practice"> & {
  ok?: boolean;
  /** Explains a failure to the model. */
  error?: string;
  /** A card for the conversation; the model never sees it. */
  message?: ChatMessage;
  livePreferences?: LivePreferenceChange;
  /** The stored preferences after a change. */
  preferences?: Preferences;
  /** How to answer after the silent call. */
  instructions?: string;
  compiledPolicy?: { taskScene?: string };
  /** The conversation is over, now or after the reply that follows. */
  end?: boolean;
  endAfterReply?: boolean;
  /** The text to read that comes with an activity. */
  reference?: { text?: string };
};
