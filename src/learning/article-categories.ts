import { promptPolicyUnit } from "../prompt-policy/prompt-policy";

export type ArticleCategoryDefinition = {
  id: DailyArticleCategory;
  group: "technology" | "science_life" | "history_humanities" | "world_lifestyle" | "stories";
  /** The Chinese name, as shown. */
  name: string;
  /** What the category is about, for the model. */
  description: string;
};

export const DAILY_ARTICLE_CATEGORIES = [
  "ai_and_tech",
  "daily_tech_mechanisms",
  "space_and_universe",
  "future_and_trends",
  "body_and_health_basics",
  "psychology_and_behavior",
  "nature_and_animals",
  "food_science_and_history",
  "history_slices",
  "myths_and_fables",
  "language_and_words",
  "workplace_and_business",
  "places_and_geography",
  "inventions_and_design",
  "sports_and_human_limits",
  "money_basics",
  "unsolved_mysteries",
  "heartwarming_stories",
] as const;

export type DailyArticleCategory = (typeof DAILY_ARTICLE_CATEGORIES)[number];

const DEFINITIONS: Record<DailyArticleCategory, Omit<ArticleCategoryDefinition, "id">> = {
  ai_and_tech: { group: "technology", name: "人工智能与前沿科技", description: promptPolicyUnit("IN-1431") },
  daily_tech_mechanisms: { group: "technology", name: "日常科技原理", description: promptPolicyUnit("IN-1432") },
  space_and_universe: { group: "technology", name: "宇宙探索与太空奇观", description: promptPolicyUnit("IN-1433") },
  future_and_trends: { group: "technology", name: "科技与社会趋势", description: promptPolicyUnit("IN-1434") },
  body_and_health_basics: { group: "science_life", name: "人体与健康常识", description: promptPolicyUnit("IN-1435") },
  psychology_and_behavior: { group: "science_life", name: "心理与行为", description: promptPolicyUnit("IN-1436") },
  nature_and_animals: { group: "science_life", name: "自然与动物", description: promptPolicyUnit("IN-1437") },
  food_science_and_history: {
    group: "science_life",
    name: "食物的科学与历史",
    description: promptPolicyUnit("IN-1438"),
  },
  history_slices: { group: "history_humanities", name: "历史小切片", description: promptPolicyUnit("IN-1439") },
  myths_and_fables: { group: "history_humanities", name: "神话与寓言", description: promptPolicyUnit("IN-1440") },
  language_and_words: { group: "history_humanities", name: "语言与词源", description: promptPolicyUnit("IN-1441") },
  workplace_and_business: {
    group: "world_lifestyle",
    name: "职场沟通与商业观察",
    description: promptPolicyUnit("IN-1442"),
  },
  places_and_geography: { group: "world_lifestyle", name: "地理与城市", description: promptPolicyUnit("IN-1443") },
  inventions_and_design: { group: "world_lifestyle", name: "发明与设计", description: promptPolicyUnit("IN-1444") },
  sports_and_human_limits: {
    group: "world_lifestyle",
    name: "运动与人体极限",
    description: promptPolicyUnit("IN-1445"),
  },
  money_basics: { group: "world_lifestyle", name: "理财常识", description: promptPolicyUnit("IN-1446") },
  unsolved_mysteries: { group: "world_lifestyle", name: "未解之谜", description: promptPolicyUnit("IN-1447") },
  heartwarming_stories: { group: "stories", name: "生活小故事", description: promptPolicyUnit("IN-1448") },
};

export const DAILY_ARTICLE_TAXONOMY: readonly ArticleCategoryDefinition[] = DAILY_ARTICLE_CATEGORIES.map((id) => ({
  id,
  ...DEFINITIONS[id],
}));
