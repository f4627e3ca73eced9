import type { ArticleWord } from "./article-words";
import type { DailyLevel } from "./levels";

/** An article at a level. */
export type DailyArticleRef = { id: string; level: DailyLevel };

export type DailyArticleSummary = DailyArticleRef & {
  /** Shared by the versions of one piece at its different levels. */
  familyId: string;
  title: string;
  description: string;
  /** A media path; may be empty. */
  coverUrl: string;
  publishedAt: string;
  wordCount: number;
  /** How long the narration takes. */
  durationSec: number;
  availableLevels: DailyLevel[];
};

/** The first is the day's featured article. */
export type DailyArticleList = { articles: DailyArticleSummary[] };

export type DailyExerciseOption = { id: string; text: string };

/** A question about an article. */
export type DailyExercise = {
  id: string;
  prompt: string;
  type: "choice" | "writing";
  /** What there is to choose from, for a choice. */
  options?: DailyExerciseOption[];
};

export type DailyArticle = DailyArticleRef & {
  title: string;
  /** A media path, like `audioUrl`. */
  coverUrl?: string;
  audioUrl: string;
  /** Shown when there are no words. */
  transcript: string;
  words: ArticleWord[];
  /** One for each sentence group of the words; there may be fewer. */
  translations: string[];
  exercises: DailyExercise[];
  /** The topic of the talk after reading. */
  discussionTopicId?: string;
  availableLevels: DailyArticleRef[];
};

export type DailyExerciseResult = {
  questionId: string;
  correct: boolean;
  /** The right answer to a choice. */
  correctOptionId?: string;
  explanation?: string;
  /** A more natural version of what the learner wrote. */
  correctedAnswer?: string;
  notes: { kind: string; wrong: string; right: string; explain: string }[];
};

export type DailyPracticeSummary = { total: number; correct: number };

/** A line of the answer while a recap is checked. */
export type DailyPracticeEvent =
  | { type: "partial"; data: { grade?: { feedback?: string; native?: string } } }
  | { type: "progress"; questionId: string; result: DailyExerciseResult }
  | { type: "done"; results: DailyExerciseResult[]; summary: DailyPracticeSummary }
  | { type: "error"; error: string };
