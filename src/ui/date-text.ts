import { onAppState } from "../platform/app-state";
import { type InterfaceLanguage, uiText } from "./ui-text";

/** Making one costs a phone milliseconds, and a list shows many dates. */
const formatters = new Map<string, Intl.DateTimeFormat>();
// Each keeps the time zone in which it was made, and whoever returns may have travelled.
onAppState(() => formatters.clear());

/** A date as the learner reads it: the day, unless `form` names other parts. Empty for one that can't be read. */
export function dateText(date: Date, language: InterfaceLanguage, form: Intl.DateTimeFormatOptions = {}): string {
  if (Number.isNaN(date.getTime())) return "";
  // Android phones don't know "zh-CN", and would answer in their own language.
  const locale = uiText(language, "en-US", "zh");
  const key = locale + JSON.stringify(form);
  const formatter = formatters.get(key) ?? formatterOf(locale, form);
  formatters.set(key, formatter);
  return formatter.format(date);
}

function formatterOf(locale: string, { timeZone, ...form }: Intl.DateTimeFormatOptions): Intl.DateTimeFormat {
  try {
    return new Intl.DateTimeFormat(locale, { ...form, timeZone });
  } catch {
    // This device has never heard of the time zone: its own is the nearest.
    return new Intl.DateTimeFormat(locale, form);
  }
}
