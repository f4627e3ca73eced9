/*
 * Holds the table of article categories and derives from it the id type, the full definitions and
 * the list of ids. A new row reaches all of them, so the types and the lists can't drift apart.
 */
import { promptText } from "../prompt-policy/prompt-text";

/** Id, group and Chinese name. The text that describes the category to the model has the name of its id. */
const ROWS = [
  ["ai_and_tech", "technology", "人工智能与前沿科技"],
  ["daily_tech_mechanisms", "technology", "日常科技原理"],
  ["space_and_universe", "technology", "宇宙探索与太空奇观"],
  ["future_and_trends", "technology", "科技与社会趋势"],
  ["body_and_health_basics", "science_life", "人体与健康常识"],
  ["psychology_and_behavior", "science_life", "心理与行为"],
  ["nature_and_animals", "science_life", "自然与动物"],
  ["food_science_and_history", "science_life", "食物的科学与历史"],
  ["history_slices", "history_humanities", "历史小切片"],
  ["myths_and_fables", "history_humanities", "神话与寓言"],
  ["language_and_words", "history_humanities", "语言与词源"],
  ["workplace_and_business", "world_lifestyle", "职场沟通与商业观察"],
  ["places_and_geography", "world_lifestyle", "地理与城市"],
  ["inventions_and_design", "world_lifestyle", "发明与设计"],
  ["sports_and_human_limits", "world_lifestyle", "运动与人体极限"],
  ["money_basics", "world_lifestyle", "理财常识"],
  ["unsolved_mysteries", "world_lifestyle", "未解之谜"],
  ["heartwarming_stories", "stories", "生活小故事"],
] as const;

/**
 * A union of the literal ids, which works because the table is declared as const; without that it
 * would be plain string.
 */
export type DailyArticleCategory = (typeof ROWS)[number][0];

export type ArticleCategoryDefinition = {
  id: DailyArticleCategory;
  group: (typeof ROWS)[number][1];
  name: string;
  description: string;
};

/**
 * Built once on import, when promptText is called with the id of each row.
 */
export const DAILY_ARTICLE_TAXONOMY: readonly ArticleCategoryDefinition[] = ROWS.map(([id, group, name]) => ({
  id,
  group,
  name,
  description: promptText(id),
}));

/**
 * Keeps the order of the rows. The batch test relies on it when it drops the four technology rows
 * with slice(4).
 */
export const DAILY_ARTICLE_CATEGORIES = ROWS.map(([id]) => id);
