import type { LessonId } from "../correction-lessons";

/** A sentence as the learner said it, and how to say it better. */
export type Mistake = { said: string; better: string; lesson: LessonId };
