import type { FreeChatReviewPoint } from "../../../src/learning/review/review-point";
import type { LessonId } from "../correction-lessons";

/** A sentence as the learner said it, and how to say it better. */
export type Mistake = {
  said: string;
  better: string;
  lesson: LessonId;
  /** What else was wrong in it. */
  moreLessons?: readonly LessonId[];
};

/** The same, with why and what it teaches: all that a practice needs but the place where it was said. */
export type FoundMistake = Omit<FreeChatReviewPoint, "sourceId">;

/** A mistake in a text, with the place where its words begin there. */
export type Placed<Found> = Found & { at: number };
