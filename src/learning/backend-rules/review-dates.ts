import { freeChatTimeZone, localReading } from "../local-day";

const DAY = 86_400_000;
const MOST_CORRECTIONS = 8;

/**
 * The same time of day a number of local days later, across daylight-saving changes. A time of day that the clocks skip
 * falls after the gap.
 */
export function nextFreeChatReviewAt(at: string | Date, days: number, timeZone?: string): string {
  const zone = freeChatTimeZone(timeZone);
  const start = new Date(at).getTime();
  const target = wallClock(start, zone) + days * DAY;
  const tried: number[] = [];
  let guess = start + days * DAY;
  for (let corrections = 0; corrections < MOST_CORRECTIONS; corrections++) {
    const difference = target - wallClock(guess, zone);
    if (difference === 0) return new Date(guess).toISOString();
    tried.push(guess);
    guess += difference;
    if (tried.includes(guess)) return new Date(Math.max(...tried)).toISOString();
  }
  throw new Error("Could not calculate a local review date");
}

/** What the local clock shows, as if it were UTC, in milliseconds. */
function wallClock(instant: number, timeZone: string): number {
  const date = new Date(instant);
  const { year, month, day, hour, minute, second } = localReading(date, timeZone);
  return Date.UTC(year, month - 1, day, hour, minute, second, date.getUTCMilliseconds());
}
