/*
 * Turns an interest tag into the words shown to the learner in the interface language. The kind of
 * the tag decides the source: a table here for practices, the tag's own text for subjects, and for
 * categories the table here in English or the article taxonomy in Chinese.
 */
import { DAILY_ARTICLE_TAXONOMY, type DailyArticleCategory } from "../../learning/article-categories";
import type { FreeChatInterestTag } from "../../learning/interests";
import type { InterfaceLanguage } from "../../ui/ui-text";

/**
 * The Record type demands an entry for each category, so a new one does not compile until it has
 * an English name here.
 */
const categories: Record<DailyArticleCategory, string> = {
  ai_and_tech: "AI and technology",
  daily_tech_mechanisms: "Everyday technology",
  space_and_universe: "Space and the universe",
  future_and_trends: "Future trends",
  body_and_health_basics: "The body and health",
  psychology_and_behavior: "Psychology and behavior",
  nature_and_animals: "Nature and animals",
  food_science_and_history: "Food science and history",
  history_slices: "Everyday history",
  myths_and_fables: "Myths and fables",
  language_and_words: "Language and words",
  workplace_and_business: "Work and business",
  places_and_geography: "Places and geography",
  inventions_and_design: "Inventions and design",
  sports_and_human_limits: "Sports and human limits",
  money_basics: "Money basics",
  unsolved_mysteries: "Unsolved mysteries",
  heartwarming_stories: "Everyday stories",
};

/** Named here for what somebody likes; the cards of the chat have labels of their own. */
const practices: Record<string, { en: string; zh: string }> = {
  read_and_listen: { en: "Read and listen", zh: "阅读并听" },
  story: { en: "Stories", zh: "故事" },
  picture_talk: { en: "Picture description", zh: "看图描述" },
  spot_difference: { en: "Spot the differences", zh: "找不同" },
  role_play: { en: "Role play", zh: "角色对话" },
  knowledge: { en: "Knowledge topics", zh: "知识话题" },
  sentence_building: { en: "Sentence building", zh: "造句" },
  today_in_history: { en: "Today in history", zh: "历史上的今天" },
  news: { en: "News", zh: "新闻" },
};

export function freeChatInterestLabel({ kind, value }: FreeChatInterestTag, locale: InterfaceLanguage): string {
  // A practice without an entry shows its raw value, so "article_discussion" stays as it is.
  if (kind === "practice") return practices[value]?.[locale] ?? value;
  if (kind === "subject") return value;
  // Chinese names live in the taxonomy: "money_basics" gives "理财常识" there and "Money basics" from
  // the table above.
  const chinese = DAILY_ARTICLE_TAXONOMY.find(({ id }) => id === value)?.name;
  return locale === "zh" ? (chinese ?? value) : categories[value];
}
