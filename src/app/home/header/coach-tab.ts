import type { InterfaceLanguage } from "../../../ui/ui-text";

/** The screens of the coach home. Go by the names on the left: some values are old ones, and now name another tab. */
export const coachTabs = {
  freeChat: "chat2",
  story: "chat",
  daily: "daily",
  topics: "coach",
  practice: "practice",
  account: "account",
  history: "history",
  achievements: "achievements",
  settings: "settings",
  articleCandidates: "articleCandidates",
} as const;

export type CoachTab = (typeof coachTabs)[keyof typeof coachTabs];

const titles: Record<CoachTab, Record<InterfaceLanguage, string>> = {
  [coachTabs.freeChat]: { en: "Chat", zh: "Chat" },
  [coachTabs.story]: { en: "Story listening", zh: "故事听读" },
  [coachTabs.daily]: { en: "Daily", zh: "Daily" },
  [coachTabs.topics]: { en: "Topic", zh: "话题" },
  [coachTabs.practice]: { en: "Practice", zh: "专项练习" },
  [coachTabs.account]: { en: "Account", zh: "账户" },
  [coachTabs.history]: { en: "History", zh: "历史" },
  [coachTabs.achievements]: { en: "Growth", zh: "成就" },
  [coachTabs.settings]: { en: "Setting", zh: "设置" },
  [coachTabs.articleCandidates]: { en: "Article candidates", zh: "文章候选池" },
};

export const primaryTabs: readonly CoachTab[] = [
  coachTabs.freeChat,
  coachTabs.story,
  coachTabs.daily,
  coachTabs.topics,
];

export function isPrimaryTab(tab: CoachTab): boolean {
  return primaryTabs.includes(tab);
}

export function tabTitle(tab: CoachTab, language: InterfaceLanguage = "en"): string {
  return titles[tab][language];
}
