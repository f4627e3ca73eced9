/*
 * Checks how a day's five articles are planned from a seed, the articles at hand and the previous
 * categories, which rules a finished batch breaks, and how a candidate gets its category. The
 * expected plans depend on the order of the rows in the category table.
 */
import { expect, test } from "vitest";
import { DAILY_ARTICLE_CATEGORIES } from "../article-categories";
import { dailyArticleCategory, dailyBatchIssues, planDailyArticleBatch } from "./article-batch";

/**
 * The first row of each of the five groups, in the order of the table.
 */
const first = [
  "ai_and_tech science_explainer",
  "body_and_health_basics science_explainer",
  "history_slices historical_explainer",
  "workplace_and_business workplace_case",
  "heartwarming_stories cozy_realism",
];
const plan = (...given: Parameters<typeof planDailyArticleBatch>) =>
  planDailyArticleBatch(...given).map(({ contentCategory, storyMode }) => `${contentCategory} ${storyMode}`);

test("the seed turns the table of categories", () => {
  expect(plan("")).toEqual(first);
  expect(plan("abc")).toEqual(first);
  // This seed moves technology on to its third row and changes the story mode; the three articles
  // between stay as they were.
  expect(plan("2025-01-31")).toEqual([
    "space_and_universe science_explainer",
    ...first.slice(1, 4),
    "heartwarming_stories mini_adventure",
  ]);
});

test("no category comes twice in a row, and what is scarce comes first", () => {
  // All five first choices are now barred. Stories has just one category, so the fifth place goes
  // to a second technology article.
  const previous = planDailyArticleBatch("").map((entry) => entry.contentCategory);
  expect(planDailyArticleBatch("", [], previous).map((entry) => entry.contentCategory)).toEqual([
    "daily_tech_mechanisms",
    "psychology_and_behavior",
    "myths_and_fables",
    "places_and_geography",
    "space_and_universe",
  ]);
  expect(plan("", [{ candidateContentCategory: "ai_and_tech" }])[0]).toBe("daily_tech_mechanisms science_explainer");
  // Leaves only the four technology rows free, too few for five different categories, so planning
  // throws instead of repeating one.
  const allButTechnology = DAILY_ARTICLE_CATEGORIES.slice(4);
  expect(() => plan("", [], allButTechnology)).toThrow("Cannot satisfy Daily category diversity");
});

test.each([
  [
    "one group",
    "workplace_and_business places_and_geography inventions_and_design money_basics unsolved_mysteries",
    ["BATCH_GROUP_DIVERSITY"],
  ],
  ["four articles", "ai_and_tech nature_and_animals history_slices money_basics", ["BATCH_CATEGORY_DIVERSITY"]],
  [
    "a category of yesterday",
    "body_and_health_basics ai_and_tech history_slices money_basics unsolved_mysteries",
    ["CONSECUTIVE_BATCH_CATEGORY"],
  ],
  [
    "two stories",
    "ai_and_tech history_slices money_basics heartwarming_stories heartwarming_stories",
    ["BATCH_CATEGORY_DIVERSITY", "STORY_BATCH_LIMIT"],
  ],
])("issues of a batch: %s", (_case, categories, issues) => {
  // The five world_lifestyle articles differ in category and fail on group alone. Two stories
  // among five leave four categories, so that batch breaks both rules.
  const batch = categories.split(" ").map((contentCategory) => ({ contentCategory }));
  expect(dailyBatchIssues(batch, ["body_and_health_basics"])).toEqual(issues);
});

// A category from the table wins over the kind, as money_basics shows. "story_humor" isn't in the
// table, so there the kind decides.
test.each([
  [{ candidateKind: "classic", candidateContentCategory: "story_humor" }, "myths_and_fables"],
  [{ candidateStoryMode: "original_fable" }, "myths_and_fables"],
  [{ candidateContentCategory: "money_basics", candidateKind: "classic" }, "money_basics"],
  [{ candidateStoryMode: "light_mystery" }, "heartwarming_stories"],
  [{}, undefined],
])("the category of %j", (candidate, category) => {
  expect(dailyArticleCategory(candidate)).toBe(category);
});
