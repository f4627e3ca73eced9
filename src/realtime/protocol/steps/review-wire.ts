import { record, text } from "../../../common/read-json";
import { FREE_CHAT_REVIEW_PRACTICE_MODES } from "../../../learning/review/practice-attempts";

/** What the learner wants to review: a text, null for anything, or undefined when the model's value is neither. */
export function freeChatReviewWireFocus(value: unknown): string | null | undefined {
  if (value === null) return null;
  if (typeof value === "string") return text({ min: 1, max: 500, trim: true })(value);
  const members = Object.values(record(value) ?? {});
  const texts = members.every((member) => member === null || typeof member === "string");
  const spoken = members.some((member) => typeof member === "string" && member.trim());
  return texts && spoken && members.length <= 8 ? text({ max: 500 })(JSON.stringify(value)) : undefined;
}

/** Mends what the model writes into a review decision out of habit and what carries no meaning there. */
export function normalizeFreeChatReviewWire<Wire>(value: Wire, practice: boolean): Wire {
  const given = record(value);
  if (!given) return value;
  const { focus, ...event } = given;
  if (FREE_CHAT_REVIEW_PRACTICE_MODES.some((mode) => mode === event.practiceMode)) event.practiceMode = null;
  const attempt = record(event.attempt);
  if (attempt && OTHER_ATTEMPTS.has(attempt.kind)) event.attempt = { ...attempt, application: null };
  return (practice || !("focus" in given) ? event : { ...event, focus }) as Wire;
}

/** Only an independent success can apply the point to a new situation. */
const OTHER_ATTEMPTS: ReadonlySet<unknown> = new Set([
  "supported_success",
  "needs_work",
  "clarification",
  "recognition_uncertain",
  "skip",
  "continue_requested",
]);
