import { freeChatDay } from "../local-day";

const WEEK = 604_800_000;

/** One day of free chat. */
export type FreeChatSegment = {
  /** Set while an activity runs that was opened from the chat. */
  child?: unknown;
  pending?: { expires: number } | null;
  closedAt?: unknown;
  day: string;
  timeZone?: string;
};

export function freeChatNeedsNewSegment(segment: FreeChatSegment, now = new Date()): boolean {
  const { child, pending, closedAt, day, timeZone } = segment;
  if (child || (pending && pending.expires > now.getTime())) return false;
  return !!closedAt || day !== freeChatDay(now, timeZone);
}

export function freeChatStage(
  previousAt: string | null | undefined,
  now = new Date(),
): "newcomer" | "returning" | "reengagement" {
  const previous = Date.parse(previousAt ?? "");
  if (Number.isNaN(previous)) return "newcomer";
  return now.getTime() - previous >= WEEK ? "reengagement" : "returning";
}

/** Voice turns come in rising order; the last one may come again. */
export function freeChatVoiceTurnAllowed(
  last: { index?: number; requestId: string } | undefined,
  index: number | undefined,
  requestId: string,
): boolean {
  if (index === undefined) return !last;
  if (!Number.isInteger(index) || index < 1 || index > 10_000) return false;
  if (!last) return true;
  return index > (last.index ?? 0) || (index === last.index && requestId === last.requestId);
}
