import type { ChatMessage } from "../chat/chat-message";
import type { Preferences } from "../settings/preferences";

/** A conversation has gone on long enough for a summary. */
export type SummaryReminder = {
  /** The limit that it has reached. */
  reason: "turns" | "minutes";
  turns: number;
  /** Whole minutes of active time. */
  minutes: number;
};

/** A learner who chose “Keep chatting” is asked again after so many turns. */
export const REMIND_AGAIN_TURNS = 5;

type Conversation = {
  turns: number;
  activeMilliseconds: number;
  /** The turns that were complete when the learner chose to go on. */
  continuedAt?: number;
  preferences: Partial<Pick<Preferences, "summaryReminder" | "maxConversationTurns" | "maxConversationMinutes">>;
};

export function conversationReminder(
  messages: readonly ChatMessage[],
  preferences: Conversation["preferences"],
  activeMilliseconds: number,
  continuedAt?: number,
): SummaryReminder | undefined {
  return summaryReminder({ turns: completedTurns(messages), activeMilliseconds, preferences, continuedAt });
}

export function summaryReminder(conversation: Conversation): SummaryReminder | undefined {
  const { turns, activeMilliseconds, continuedAt, preferences } = conversation;
  const { maxConversationTurns = 10, maxConversationMinutes = 20 } = preferences;
  if (preferences.summaryReminder === false || turns < 1) return undefined;
  const minutes = Math.floor(activeMilliseconds / 60_000);
  const enoughTurns = continuedAt === undefined ? maxConversationTurns : continuedAt + REMIND_AGAIN_TURNS;
  if (turns >= enoughTurns) return { reason: "turns", turns, minutes };
  const enoughTime = continuedAt === undefined && activeMilliseconds >= maxConversationMinutes * 60_000;
  return enoughTime ? { reason: "minutes", turns, minutes } : undefined;
}

/** How often the coach has answered the learner. Cards don't count, nor does an answer that was broken off. */
export function completedTurns(messages: readonly ChatMessage[]): number {
  let turns = 0;
  let open = false;
  for (const { role, content, activity, picture, practice, interrupted } of messages) {
    if (!content.trim() || activity !== undefined || picture || practice) continue;
    if (role === "user") open = true;
    else if (open && !interrupted) {
      turns++;
      open = false;
    }
  }
  return turns;
}
