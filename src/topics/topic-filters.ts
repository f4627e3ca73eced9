/*
 * Holds the table of topic types and looks up a type's name in the interface language. The
 * catalogue draws its chips from the table and names the type on each card through the lookup, so
 * a new row shows up in both.
 */
import { type InterfaceLanguage, uiText } from "../ui/ui-text";

/**
 * Without a `type` the row matches `undefined`, which is how the catalogue expresses that no type
 * is chosen.
 */
type TopicFilter = { type?: string; label: string; chineseLabel: string };

/** The kinds of topics, in the order in which the catalogue offers them; the first row is for all of them. */
export const TOPIC_FILTERS: readonly TopicFilter[] = [
  { label: "All", chineseLabel: "全部" },
  { type: "story", label: "Stories", chineseLabel: "故事" },
  { type: "picture_talk", label: "Picture talk", chineseLabel: "看图说话" },
  { type: "spot_difference", label: "Spot differences", chineseLabel: "找不同" },
  { type: "sentence_building", label: "Build sentences", chineseLabel: "造句" },
  { type: "role_play", label: "Role play", chineseLabel: "角色扮演" },
  { type: "knowledge", label: "Knowledge", chineseLabel: "知识" },
  { type: "today_in_history", label: "History", chineseLabel: "历史" },
  { type: "news", label: "News", chineseLabel: "新闻" },
  { type: "mixed", label: "Mixed", chineseLabel: "混合" },
  { type: "everyday_dilemma", label: "Everyday dilemma", chineseLabel: "生活两难" },
  { type: "business_case", label: "Business case", chineseLabel: "商学院" },
  { type: "situation_puzzle", label: "Reasoning puzzles", chineseLabel: "推理谜题" },
  { type: "introduce_object", label: "Introduce something", chineseLabel: "介绍事物" },
  { type: "how_to_guide", label: "Explain how", chineseLabel: "教别人做事" },
  { type: "myth_busting", label: "Correct a misconception", chineseLabel: "礼貌纠错" },
  { type: "troubleshooting_role_play", label: "Solve a problem", chineseLabel: "突发状况脱困" },
  { type: "schedule_bill_check", label: "Check a schedule or bill", chineseLabel: "核对单据日程" },
];

/**
 * Compares types exactly. `undefined` finds the row for all topics and gives `All` or `全部`; a type
 * without a row, such as `dance`, gives `Topic` in both languages, so a type that the table
 * doesn't know still has a name.
 */
export function topicTypeLabel(type: string | undefined, language: InterfaceLanguage = "en"): string {
  const filter = TOPIC_FILTERS.find((row) => row.type === type);
  return filter ? uiText(language, filter.label, filter.chineseLabel) : "Topic";
}
