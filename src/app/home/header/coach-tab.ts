import type { InterfaceLanguage } from "../../../ui/ui-text";

/** The screens of the coach home with their titles. */
const titles = {
  chat2: { en: "Chat", zh: "Chat" },
  chat: { en: "Story listening", zh: "故事听读" },
  daily: { en: "Daily", zh: "Daily" },
  coach: { en: "Topic", zh: "话题" },
  practice: { en: "Practice", zh: "专项练习" },
  account: { en: "Account", zh: "账户" },
  history: { en: "History", zh: "历史" },
  achievements: { en: "Growth", zh: "成就" },
  settings: { en: "Setting", zh: "设置" },
  articleCandidates: { en: "Article candidates", zh: "文章候选池" },
} as const;

export type CoachTab = keyof typeof titles;

export const primaryTabs: readonly CoachTab[] = ["chat2", "chat", "daily", "coach"];

export function isPrimaryTab(tab: CoachTab): boolean {
  return primaryTabs.includes(tab);
}

export function tabTitle(tab: CoachTab, language: InterfaceLanguage = "en"): string {
  return titles[tab][language];
}
