// The daily batch of articles: what makes a good one, and how its categories are chosen.
import { oneOf } from "../../common/read-json";
import {
  type ArticleCategoryDefinition,
  DAILY_ARTICLE_CATEGORIES,
  DAILY_ARTICLE_TAXONOMY,
  type DailyArticleCategory,
} from "../article-categories";

/**
 * Plain version label for the rules below; nothing in this module reads it.
 */
export const DAILY_ARTICLE_POLICY_VERSION = "adult-reading-18-v1";

/**
 * The limits in batch_diversity (five categories, three groups, none from the previous batch, one
 * story) are also checked by dailyBatchIssues. A change to BATCH_SIZE or FEWEST_GROUPS therefore
 * needs the same change in this wording.
 */
export const DAILY_ARTICLE_RULES = {
  batch_diversity:
    "每批五篇文章须分属五个不同的类别，并至少覆盖三个大类；不得重复上一批用过的类别，生活小故事每批最多一篇，也不要重写与近期文章相似的内容。",
  factuality:
    "不得编造事实、数据、引语或来源。尚无定论的内容要写明只是推测或仍有争议，虚构的故事要让读者一看就知道是虚构。",
  speaking: "每篇文章都要引出一个没有标准答案的观点问题，让读者读完就有话可说，并能结合自己的经历展开讨论。",
  avoid: "避开色情、血腥暴力、自残、仇恨与歧视、党派政治和宗教争论，也不提供具体的医疗、法律或投资建议。",
};

/**
 * dailyArticleCategory files a candidate with one of these modes under the stories, except
 * original_fable, which an earlier rule there sends to myths_and_fables.
 */
export const DAILY_STORY_MODES = [
  "cozy_realism",
  "original_fable",
  "light_mystery",
  "comic_mishap",
  "mini_adventure",
  "group_problem_solving",
  "imaginative_nature",
] as const;

export const DAILY_ARTICLE_MODES = [
  ...DAILY_STORY_MODES,
  "workplace_case",
  "practical_explainer",
  "science_explainer",
  "culture_observation",
  "historical_explainer",
  "language_explainer",
  "public_domain_retelling",
  "evidence_overview",
] as const;

type ArticleMode = (typeof DAILY_ARTICLE_MODES)[number];
type StoryCategory = "heartwarming_stories";

/**
 * Leaving the story category out of the key type makes the compiler demand a mode for each
 * remaining category. Stories have no fixed mode: modeOf picks theirs from STORY_ROTATION.
 */
const MODES: Record<Exclude<DailyArticleCategory, StoryCategory>, ArticleMode> = {
  ai_and_tech: "science_explainer",
  daily_tech_mechanisms: "science_explainer",
  space_and_universe: "science_explainer",
  future_and_trends: "evidence_overview",
  body_and_health_basics: "science_explainer",
  psychology_and_behavior: "practical_explainer",
  nature_and_animals: "science_explainer",
  food_science_and_history: "science_explainer",
  history_slices: "historical_explainer",
  myths_and_fables: "public_domain_retelling",
  language_and_words: "language_explainer",
  workplace_and_business: "workplace_case",
  places_and_geography: "culture_observation",
  inventions_and_design: "historical_explainer",
  sports_and_human_limits: "science_explainer",
  money_basics: "practical_explainer",
  unsolved_mysteries: "evidence_overview",
};

const STORY_ROTATION = ["cozy_realism", "comic_mishap", "mini_adventure", "group_problem_solving"] as const;

const BATCH_SIZE = 5;
const FEWEST_GROUPS = 3;

/**
 * An id outside the taxonomy gives undefined, which dailyBatchIssues uses to detect unknown
 * categories.
 */
export function articleCategoryDefinition(id: string): ArticleCategoryDefinition | undefined {
  return DAILY_ARTICLE_TAXONOMY.find((row) => row.id === id);
}

export type CandidateLabels = {
  candidateContentCategory?: string;
  candidateKind?: string;
  candidateStoryMode?: string;
};

/** The category of a candidate, whose labels may be older than the categories. The first rule that applies counts. */
export function dailyArticleCategory(candidate: CandidateLabels): DailyArticleCategory | undefined {
  const { candidateContentCategory: category, candidateKind: kind, candidateStoryMode: mode } = candidate;
  const known = oneOf(DAILY_ARTICLE_CATEGORIES)(category);
  if (known) return known;
  // Has to run before the story test at the end, because original_fable is also one of
  // DAILY_STORY_MODES and would otherwise end up under heartwarming_stories.
  if (kind === "classic" || mode === "original_fable") return "myths_and_fables";
  if (category === "workplace" || mode === "workplace_case") return "workplace_and_business";
  if (category === "everyday_knowledge" || mode === "practical_explainer") return "money_basics";
  if (category === "science_technology" || mode === "science_explainer") return "daily_tech_mechanisms";
  if (category === "culture_society" || mode === "culture_observation") return "psychology_and_behavior";
  // Reached only when no earlier rule fits, so an ai_original candidate with the mode
  // workplace_case is already workplace_and_business, while one with light_mystery becomes a story
  // here.
  const story = category === "story_humor" || kind === "ai_original" || oneOf<unknown>(DAILY_STORY_MODES)(mode);
  return story ? "heartwarming_stories" : undefined;
}

export type BatchIssue =
  "BATCH_CATEGORY_DIVERSITY" | "BATCH_GROUP_DIVERSITY" | "CONSECUTIVE_BATCH_CATEGORY" | "STORY_BATCH_LIMIT";

/**
 * An empty result means that the batch is acceptable. Without previous categories the consecutive
 * check can't fire.
 */
export function dailyBatchIssues(
  batch: readonly { contentCategory: string }[],
  previousCategories: readonly string[] = [],
): BatchIssue[] {
  const categories = batch.map((entry) => entry.contentCategory);
  const definitions = categories.map(articleCategoryDefinition);
  // An unknown id contributes an empty list, so it adds no group to the count.
  const groups = new Set(definitions.flatMap((definition) => definition?.group ?? []));
  // A wrong batch size, a repeated category and an unknown one all end in the same issue.
  const diverse =
    categories.length === BATCH_SIZE && new Set(categories).size === BATCH_SIZE && !definitions.includes(undefined);
  const stories = categories.filter((category) => category === "heartwarming_stories").length;
  // The checks are independent, so one batch can raise several issues. Five entries of
  // heartwarming_stories fail on categories, groups and the story limit at once.
  const checks: [BatchIssue, boolean][] = [
    ["BATCH_CATEGORY_DIVERSITY", !diverse],
    ["BATCH_GROUP_DIVERSITY", groups.size < FEWEST_GROUPS],
    ["CONSECUTIVE_BATCH_CATEGORY", categories.some((category) => previousCategories.includes(category))],
    ["STORY_BATCH_LIMIT", stories > 1],
  ];
  return checks.filter(([, found]) => found).map(([issue]) => issue);
}

export type BatchEntry = { contentCategory: DailyArticleCategory; storyMode: ArticleMode };

/** Five categories for a day: the seed turns the table, then what has the fewest candidates comes first. */
export function planDailyArticleBatch(
  seed: string,
  candidates: readonly CandidateLabels[] = [],
  previousCategories: readonly string[] = [],
): BatchEntry[] {
  // The offset depends on the seed alone, so equal seeds, candidates and previous categories give
  // the same plan.
  const offset = seedNumber(seed) % DAILY_ARTICLE_TAXONOMY.length;
  const rotated = [...DAILY_ARTICLE_TAXONOMY.slice(offset), ...DAILY_ARTICLE_TAXONOMY.slice(0, offset)];
  const available = candidates.map(dailyArticleCategory);
  // Candidates without a recognised category are undefined here and count for nothing.
  const supply = ({ id }: ArticleCategoryDefinition) => available.filter((category) => category === id).length;

  const chosen: ArticleCategoryDefinition[] = [];
  // Picks one category per pass and never takes a choice back; the filter has to keep the
  // remaining passes solvable.
  while (chosen.length < BATCH_SIZE) {
    const used = ({ group }: ArticleCategoryDefinition) => chosen.filter((row) => row.group === group).length;
    const missingGroups = FEWEST_GROUPS - new Set(chosen.map((row) => row.group)).size;
    // True once each remaining pick must open a new group. After three picks from one group, two
    // groups are missing and two places are left, so groups already used are barred from then on.
    const needsNewGroup = missingGroups >= BATCH_SIZE - chosen.length;
    // The filter returns a new array, so sorting leaves the rotated table alone. On equal supply
    // the less used group wins, and after that the stable sort keeps the rotated order, which is
    // how the seed takes effect.
    const [next] = rotated
      .filter((row) => !chosen.includes(row) && !previousCategories.includes(row.id) && !(needsNewGroup && used(row)))
      .sort((a, b) => supply(a) - supply(b) || used(a) - used(b));
    // Reached when the previous categories and the group rule leave no row to pick.
    if (!next) throw new Error("Cannot satisfy Daily category diversity");
    chosen.push(next);
  }
  const batch = chosen.map(({ id }) => ({ contentCategory: id, storyMode: modeOf(id, offset) }));
  // Holds the finished plan to the same rules that other batches are checked against, so the two
  // can't drift apart unnoticed.
  if (dailyBatchIssues(batch, previousCategories).length > 0) throw new Error("Invalid Daily article batch");
  return batch;
}

/**
 * Stories take their mode from the offset: 6 % 4 is 2, which gives mini_adventure.
 */
function modeOf(category: DailyArticleCategory, offset: number): ArticleMode {
  if (category !== "heartwarming_stories") return MODES[category];
  return STORY_ROTATION[offset % STORY_ROTATION.length] ?? STORY_ROTATION[0];
}

/**
 * Hashes the seed by multiplying by 31 and adding: "ab" gives 97 * 31 + 98 = 3105. The unsigned
 * shift keeps the number within 32 bits and never negative, so the remainder taken from it is a
 * valid table index.
 */
function seedNumber(seed: string): number {
  let number = 0;
  for (const character of seed) number = (number * 31 + character.charCodeAt(0)) >>> 0;
  return number;
}
