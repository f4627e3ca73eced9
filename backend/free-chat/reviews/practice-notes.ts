import type { FreeChatReviewPoint } from "../../../src/learning/review/review-point";
import type { BackendContext } from "../../context";
import type { ChatSession } from "../chat-sessions";
import { dueAmong } from "./choose-points";
import { type OwnQuestions, questionsFor } from "./stored-reviews";

/** What the coach has to know of a practice to lead it aloud. */
export type PracticeNotes = {
  /** What the learner has to remember. */
  due: readonly FreeChatReviewPoint[];
  questions: OwnQuestions;
  /** Some of it isn't what they said wrong, but what they asked how to say. */
  wasAsked?: boolean;
};

/** By default about the running practice; nothing where there is none. */
export function practiceNotes(
  context: BackendContext,
  session: ChatSession,
  points: readonly FreeChatReviewPoint[] = session.notes.review?.points ?? [],
): PracticeNotes | undefined {
  if (points.length === 0) return undefined;
  return {
    due: dueAmong(context, session, points),
    questions: questionsFor(context, session, points),
    wasAsked: points.some(({ gapEvidence }) => gapEvidence),
  };
}
