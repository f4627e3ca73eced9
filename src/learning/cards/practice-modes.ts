/** A piece of content that free chat can offer: a daily article, a topic conversation or a standard activity. */
export type FreeChatCard = {
  id: string;
  kind: "daily" | "topic" | "standard_activity";
  title: string;
  description: string;
  /** Free text; `freeChatPractice` reads it. */
  practiceMode?: string;
  contentCategory?: string;
  contentTags?: { subjects?: { id: string; label: string }[]; [list: string]: unknown };
  /** Subject words confirmed for the content. */
  verifiedTagTerms?: string[];
  /** Words that count against the card when the learner excludes a subject. */
  exclusionEvidence?: string[];
  /** Cards of one family count as one. */
  familyId?: string;
  seenBefore?: boolean;
  /** Doesn't match the subjects asked for: offered only after the cards that do. */
  alternative?: boolean;
  retrievalScore?: number;
};

const NEW_TOPIC_ACTIVITIES = [
  "everyday_dilemma",
  "business_case",
  "situation_puzzle",
  "introduce_object",
  "how_to_guide",
  "myth_busting",
  "troubleshooting_role_play",
  "schedule_bill_check",
] as const;

export const FREE_CHAT_PRACTICE_MODES = [
  "any",
  "read_and_listen",
  "article_discussion",
  "story",
  "picture_talk",
  "spot_difference",
  "role_play",
  "knowledge",
  "sentence_building",
  "today_in_history",
  "news",
  "mixed",
  ...NEW_TOPIC_ACTIVITIES,
] as const;

export type FreeChatPracticeMode = (typeof FREE_CHAT_PRACTICE_MODES)[number];

/** What the model chooses from: it knows "mixed" by a plainer name. */
export const FREE_CHAT_MODEL_PRACTICE_MODES = [
  ...FREE_CHAT_PRACTICE_MODES.filter((mode) => mode !== "mixed"),
  "single_mixed_exercise",
] as const;

type Label = { en: string; zh: string };

const TOPIC_LABEL: Label = { en: "Topic", zh: "话题" };

const LABELS = new Map<string, Label>([
  ["read_and_listen", { en: "Article · Read and listen", zh: "文章 · 阅读并听" }],
  ["retelling", { en: "Retell a short story", zh: "短篇复述" }],
  ["question_asking", { en: "Ask two yes/no questions", zh: "提问训练" }],
  ["number_listening", { en: "Number listening", zh: "数字听力" }],
  ["shadowing", { en: "Read three sentences", zh: "三句跟读" }],
  ["dictation", { en: "Three-sentence dictation", zh: "三句听写" }],
  ["article_discussion", { en: "Article discussion", zh: "文章交流" }],
  ["picture_talk", { en: "Describe a picture", zh: "看图描述" }],
  ["spot_difference", { en: "Find differences", zh: "找不同" }],
  ["story", { en: "Story chat", zh: "故事对话" }],
  ["role_play", { en: "Role play", zh: "角色扮演" }],
  ["knowledge", { en: "Explore a topic", zh: "知识交流" }],
  ["sentence_building", { en: "Build sentences", zh: "组句练习" }],
  ["today_in_history", { en: "Today in history", zh: "历史上的今天" }],
  ["news", { en: "News discussion", zh: "新闻交流" }],
  ["everyday_dilemma", { en: "Everyday dilemma", zh: "生活两难" }],
  ["business_case", { en: "Business case", zh: "商学院" }],
  ["situation_puzzle", { en: "Reasoning puzzles", zh: "推理谜题" }],
  ["introduce_object", { en: "Introduce something", zh: "介绍事物" }],
  ["how_to_guide", { en: "Explain how", zh: "教别人做事" }],
  ["myth_busting", { en: "Correct a misconception", zh: "礼貌纠错" }],
  ["troubleshooting_role_play", { en: "Solve a problem", zh: "突发状况脱困" }],
  ["schedule_bill_check", { en: "Check a schedule or bill", zh: "核对单据日程" }],
  ["mixed", { en: "Mixed practice", zh: "综合练习" }],
  ["topic", TOPIC_LABEL],
]);

type Practised = { kind: string; practiceMode?: string | null };

/** What a card practises, as an id such as "role_play". */
export function freeChatPractice({ kind, practiceMode }: Practised): string {
  if (kind === "daily") return "read_and_listen";
  return practiceMode?.trim().toLowerCase().replace(/\s+/g, "_") || "topic";
}

export function normalizeFreeChatPractice(value: unknown): FreeChatPracticeMode | undefined {
  if (value === "single_mixed_exercise") return "mixed";
  return FREE_CHAT_PRACTICE_MODES.find((mode) => mode === value);
}

export function freeChatPracticeLabel(card: Practised, language = "en"): string {
  const label = LABELS.get(freeChatPractice(card)) ?? TOPIC_LABEL;
  return language.startsWith("zh") ? label.zh : label.en;
}
