/*
 * Reads the review cadence from text settings, falling back to a default wherever a number can't
 * be used.
 */
import {
  DEFAULT_FREE_CHAT_REVIEW_INVITE_TURNS,
  DEFAULT_FREE_CHAT_REVIEW_MAX_DECLINES,
  DEFAULT_FREE_CHAT_REVIEW_REPEAT_TURNS,
  type FreeChatReviewCadence,
} from "../review/invitation-cadence";

type Settings = Record<string, string | undefined>;

/**
 * Accepts plain whole numbers from 1 to 1000. "0", "-1", "007", "1e3" and " 5" fail the pattern,
 * and "1001" fails the limit; each gives the default rather than the nearest allowed value.
 */
function numberSetting(text: string | undefined, otherwise: number): number {
  const number = /^[1-9]\d*$/.test(text ?? "") ? Number(text) : otherwise;
  return number <= 1000 ? number : otherwise;
}

export function parseFreeChatReviewInviteTurns(text: string | undefined): number {
  return numberSetting(text, DEFAULT_FREE_CHAT_REVIEW_INVITE_TURNS);
}

/**
 * Repeating is on unless the setting is exactly "false", so a missing value, "0" or "FALSE" leaves
 * it on.
 */
export function freeChatReviewCadence(settings: Settings): FreeChatReviewCadence {
  return {
    first: parseFreeChatReviewInviteTurns(settings.FREE_CHAT_REVIEW_INVITE_TURNS),
    repeat: numberSetting(settings.FREE_CHAT_REVIEW_REPEAT_TURNS, DEFAULT_FREE_CHAT_REVIEW_REPEAT_TURNS),
    repeatEnabled: settings.FREE_CHAT_REVIEW_REPEAT_ENABLED !== "false",
    maxDeclines: numberSetting(settings.FREE_CHAT_REVIEW_MAX_DECLINES, DEFAULT_FREE_CHAT_REVIEW_MAX_DECLINES),
  };
}

/** How many turns a session needs before the backend prepares its review. */
export function freeChatReviewPrepareTurns(settings: Settings): number {
  return numberSetting(settings.FREE_CHAT_REVIEW_PREPARE_TURNS, 10);
}
