export const FREE_CHAT_DEFAULT_TIME_ZONE = "Asia/Singapore";

const formatters = new Map<string, Intl.DateTimeFormat>();

function formatter(timeZone: string): Intl.DateTimeFormat {
  const known = formatters.get(timeZone);
  if (known) return known;
  // Calendar, digits and hours are named because a device may prefer others of its own.
  const created = new Intl.DateTimeFormat("en-US", {
    timeZone,
    calendar: "gregory",
    numberingSystem: "latn",
    hourCycle: "h23",
    year: "numeric",
    month: "numeric",
    day: "numeric",
    hour: "numeric",
    minute: "numeric",
    second: "numeric",
  });
  created.format(new Date());
  formatters.set(timeZone, created);
  return created;
}

/** The given zone when the device knows it, else the default zone. */
export function freeChatTimeZone(timeZone: string | null | undefined): string {
  if (!timeZone || timeZone.length > 80) return FREE_CHAT_DEFAULT_TIME_ZONE;
  try {
    formatter(timeZone);
    return timeZone;
  } catch {
    return FREE_CHAT_DEFAULT_TIME_ZONE;
  }
}

export type LocalReading = Record<"year" | "month" | "day" | "hour" | "minute" | "second", number>;

/** What clock and calendar show at an instant in a zone that `freeChatTimeZone` gave. */
export function localReading(instant: Date, timeZone: string): LocalReading {
  const reading: LocalReading = { year: 0, month: 0, day: 0, hour: 0, minute: 0, second: 0 };
  for (const { type, value } of formatter(timeZone).formatToParts(instant)) {
    if (type in reading) reading[type as keyof LocalReading] = Number(value);
  }
  // Some engines call midnight hour 24.
  return { ...reading, hour: reading.hour % 24 };
}

/** The calendar day of an instant where the learner is, such as 2025-01-31. Days of one zone compare as text. */
export function freeChatDay(date: Date, timeZone?: string | null): string {
  const { year, month, day } = localReading(date, freeChatTimeZone(timeZone));
  return `${year}-${String(month).padStart(2, "0")}-${String(day).padStart(2, "0")}`;
}
