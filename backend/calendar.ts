export const DAY_MS = 24 * 3_600_000;

const weekdays = new Intl.DateTimeFormat("en-US", { weekday: "long", timeZone: "UTC" });

/** A day such as 2026-12-28 with its weekday, since models reckon badly with calendars. */
export function withWeekday(day: string): string {
  return `${weekdays.format(Date.parse(day))}, ${day}`;
}

export function daysLater(day: string, count: number): string {
  return new Date(Date.parse(day) + count * DAY_MS).toISOString().slice(0, 10);
}

/** How people name a day: "tomorrow", "3 days ago". */
export function seenFrom(today: string, day: string): string {
  const ahead = Math.round((Date.parse(day) - Date.parse(today)) / DAY_MS);
  const near = { [-1]: "yesterday", 0: "today", 1: "tomorrow" }[ahead];
  return near ?? (ahead > 0 ? `in ${ahead} days` : `${-ahead} days ago`);
}
