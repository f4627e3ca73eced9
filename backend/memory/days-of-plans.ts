import { daysLater, seenFrom } from "../calendar";

const date = /\b(\d{4}-(?:0[1-9]|1[0-2]))(?:-(?:0[1-9]|[12]\d|3[01]))?\b/g;

/** As the page shows it behind what holds for a time: “ (2026-12-28)”, or “ (told 2026-12-26)” where no other is known. */
export const dayBehind = / \((told )?(\d{4}-\d\d(?:-\d\d)?)\)$/;

/** The day itself; for a month, its end. */
export const lastDay = (day: string) => (day.length > 7 ? day : `${day}-31`);

export const dayIn = (text: string) => text.match(date)?.at(-1);

/** The day or month that a model has named, unless it can't be meant: some are a year behind, or count wrongly. */
export function plannedDay(named: string, told: string): string | undefined {
  const [day] = named.match(date) ?? [];
  if (!day || lastDay(day) < daysLater(told, -14) || lastDay(day) > daysLater(told, 2 * 365)) return undefined;
  return day.length === 7 || daysLater(day, 0) === day ? day : undefined;
}

/** Adds to each day of a text how far off it is, so that the coach needn't work it out. */
export function withDistances(text: string, today: string): string {
  return text.replace(date, (day) => (day.length > 7 ? `${day}, ${seenFrom(today, day)}` : day));
}
