import { dateText } from "../ui/date-text";
import { type InterfaceLanguage, uiText } from "../ui/ui-text";
import type { DailyArticleSummary } from "./article-records";

/** The day of publication; the year only when it is another one. */
export function publicationDate(publishedAt: string, language: InterfaceLanguage, now = new Date()): string {
  const date = new Date(publishedAt);
  const year = date.getFullYear() === now.getFullYear() ? undefined : "numeric";
  return dateText(date, language, { month: "short", day: "numeric", year });
}

export function wordCount(count: number, language: InterfaceLanguage): string {
  return `${count} ${uiText(language, "words", "词")}`;
}

/** Those without a date that can be read come last. */
export function newestFirst(articles: readonly DailyArticleSummary[]): DailyArticleSummary[] {
  const time = ({ publishedAt }: DailyArticleSummary) => Date.parse(publishedAt) || 0;
  return [...articles].sort((a, b) => time(b) - time(a));
}
