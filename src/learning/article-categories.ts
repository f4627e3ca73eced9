import { promptPolicyUnit } from "../prompt-policy/prompt-policy";

/** Id, group, Chinese name, and the text that describes the category to the model. */
const ROWS = [
  ["ai_and_tech", "technology", "人工智能与前沿科技", "IN-1431"],
  ["daily_tech_mechanisms", "technology", "日常科技原理", "IN-1432"],
  ["space_and_universe", "technology", "宇宙探索与太空奇观", "IN-1433"],
  ["future_and_trends", "technology", "科技与社会趋势", "IN-1434"],
  ["body_and_health_basics", "science_life", "人体与健康常识", "IN-1435"],
  ["psychology_and_behavior", "science_life", "心理与行为", "IN-1436"],
  ["nature_and_animals", "science_life", "自然与动物", "IN-1437"],
  ["food_science_and_history", "science_life", "食物的科学与历史", "IN-1438"],
  ["history_slices", "history_humanities", "历史小切片", "IN-1439"],
  ["myths_and_fables", "history_humanities", "神话与寓言", "IN-1440"],
  ["language_and_words", "history_humanities", "语言与词源", "IN-1441"],
  ["workplace_and_business", "world_lifestyle", "职场沟通与商业观察", "IN-1442"],
  ["places_and_geography", "world_lifestyle", "地理与城市", "IN-1443"],
  ["inventions_and_design", "world_lifestyle", "发明与设计", "IN-1444"],
  ["sports_and_human_limits", "world_lifestyle", "运动与人体极限", "IN-1445"],
  ["money_basics", "world_lifestyle", "理财常识", "IN-1446"],
  ["unsolved_mysteries", "world_lifestyle", "未解之谜", "IN-1447"],
  ["heartwarming_stories", "stories", "生活小故事", "IN-1448"],
] as const;

export type DailyArticleCategory = (typeof ROWS)[number][0];

export type ArticleCategoryDefinition = {
  id: DailyArticleCategory;
  group: (typeof ROWS)[number][1];
  name: string;
  description: string;
};

export const DAILY_ARTICLE_TAXONOMY: readonly ArticleCategoryDefinition[] = ROWS.map(([id, group, name, unit]) => ({
  id,
  group,
  name,
  description: promptPolicyUnit(unit),
}));

export const DAILY_ARTICLE_CATEGORIES = ROWS.map(([id]) => id);
