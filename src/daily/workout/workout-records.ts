import { inOneSpelling } from "../../learning/one-spelling";
import type { Achievement } from "../../ui/achievement/achievement";

export type CorrectionWorkoutExercise = {
  id: string;
  /** A choice is picked; the others are typed. */
  type: "choose" | "rewrite" | "speak";
  prompt: string;
  /** The learner's own sentence. */
  sourceQuote: string;
  /** What there is to choose from, for a choice. */
  choices?: string[];
  /** The first is the reference. */
  acceptedAnswers: string[];
  explanation: string;
  /** The sentences of the learner's history that it rests on. */
  evidenceIds: string[];
};

/** A short round of exercises made from what the learner said before. */
export type CorrectionWorkout = {
  id: string;
  /** "completed" once its answers are saved. */
  status: string;
  /** What the learner answered, by exercise. */
  answers?: Record<string, string>;
  content: {
    title: string;
    summary: string;
    estimatedMinutes: number;
    focus: { label: string }[];
    exercises: CorrectionWorkoutExercise[];
  };
};

/** A round while it is being written. */
export type WorkoutPreview = {
  title?: string;
  summary?: string;
  focus?: { label?: string }[];
  exercises?: Partial<Pick<CorrectionWorkoutExercise, "id" | "prompt" | "sourceQuote">>[];
};

/** A line of the answer while a round is prepared. */
export type WorkoutEvent =
  | { type: "progress"; stage: string }
  | { type: "partial"; data: WorkoutPreview }
  | { type: "error"; error: string }
  | {
      type: "done";
      /** The round isn't ready: ask again. */
      pending?: boolean;
      /** How much of the learner's history has been read for it, out of `total`. */
      processed?: number;
      total?: number;
      hasLearningHistory?: boolean;
      /** Null when there is nothing to review. */
      workout?: CorrectionWorkout | null;
    };

export type SavedWorkout = { workout: CorrectionWorkout; achievement?: Achievement };

/** Case, blanks, the marks at the end, and the way in which numbers and British words are written don't count. */
export function matchesReference(answer: string, accepted: readonly string[]): boolean {
  const plain = (text: string) =>
    inOneSpelling(text.trim())
      .replace(/\p{Sentence_Terminal}+$/u, "")
      .replace(/\s+/g, " ");
  return accepted.some((reference) => plain(reference) === plain(answer));
}
