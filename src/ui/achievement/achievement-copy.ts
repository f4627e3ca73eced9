/*
 * Words what was completed, as a count with its caption, a milestone's line or a heading. Each
 * mode has a row in `copy` that names its total and its texts, and the functions only choose from
 * that row.
 */
import { type InterfaceLanguage, uiText } from "../ui-text";
import type { Achievement } from "./achievement";

/** What was completed. */
export type AchievementMode = "chat" | "daily" | "topic" | "review";

type Copy = {
  /**
   * Picks this mode's number out of the achievement's totals.
   */
  total: (total: Achievement["total"]) => number;
  one: string;
  many: string;
  /** Chinese has one form for every count. */
  chinese?: string;
  heading: string;
};

const copy: Record<AchievementMode, Copy> = {
  review: {
    // Totals may come without `reviews`, which then counts as 0.
    total: ({ reviews = 0 }) => reviews,
    one: "personalized review completed",
    many: "personalized reviews completed",
    chinese: "轮专属回顾",
    heading: "Personalized review complete",
  },
  daily: {
    total: ({ dailies }) => dailies,
    one: "Daily reading completed",
    many: "Daily readings completed",
    chinese: "篇每日阅读已完成",
    heading: "Daily complete",
  },
  topic: {
    total: ({ topics }) => topics,
    one: "Topic completed",
    many: "Topics completed",
    chinese: "个主题已完成",
    heading: "Topic complete",
  },
  chat: { total: ({ chats }) => chats, one: "chat in total", many: "chats in total", heading: "Chat complete" },
};

export type AchievementCount = { count: number; caption: string };

/**
 * Only a count of exactly 1 takes the singular, so 0 gives `chats in total`. A mode without
 * Chinese words, as `chat` is, keeps the English caption in both languages.
 */
export function achievementCount(
  { total }: Achievement,
  mode: AchievementMode,
  language: InterfaceLanguage,
): AchievementCount {
  const { total: countOf, one, many, chinese } = copy[mode];
  const count = countOf(total);
  const english = count === 1 ? one : many;
  return { count, caption: uiText(language, english, chinese ?? english) };
}

/**
 * Translates a milestone's kind into a mode. `chats` has no entry because an unlisted kind is
 * counted as `chat`.
 */
const milestoneModes = new Map<string, AchievementMode>([
  ["reviews", "review"],
  ["dailies", "daily"],
  ["topics", "topic"],
]);

/** A milestone's own total as one line: `10 daily readings completed`. */
export function milestoneFact(achievement: Achievement, kind: string, language: InterfaceLanguage): string {
  const { count, caption } = achievementCount(achievement, milestoneModes.get(kind) ?? "chat", language);
  return `${count} ${caption.toLowerCase()}`;
}

/**
 * Only the review's heading has a Chinese form; the other modes return the English one whatever
 * the language.
 */
export function completionHeading(mode: AchievementMode, language: InterfaceLanguage): string {
  const { heading } = copy[mode];
  return mode === "review" ? uiText(language, heading, "恭喜完成一个专属回顾") : heading;
}
