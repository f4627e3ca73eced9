import { randomUUID } from "node:crypto";
import type { KnowledgeAssessment, KnowledgeNode } from "../../src/lessons/lesson-records";
import type { BackendContext } from "../context";
import { languagePoints } from "./lesson-content";

/** A lesson that a learner has begun. */
export type Progress = {
  id: string;
  nodeId: string;
  answers?: string[];
  assessment?: KnowledgeAssessment;
  /** When all four answers were right. */
  masteredAt?: number;
};

export function lessonsOf({ records }: BackendContext, learner: string): Progress[] {
  const known = languagePoints.map(({ node }) => node.id);
  return (records.get<Progress[]>(learner, "lessons") ?? []).filter(({ nodeId }) => known.includes(nodeId));
}

export function keepLesson(context: BackendContext, learner: string, changed: Progress): void {
  const others = lessonsOf(context, learner).filter(({ id }) => id !== changed.id);
  context.records.set(learner, "lessons", [changed, ...others]);
}

/** The learner's open lesson on a point, or a new one: only a lesson that has begun can be opened by its id. */
export function begunLesson(context: BackendContext, learner: string, nodeId: string): Progress {
  const open = lessonsOf(context, learner).find((lesson) => lesson.nodeId === nodeId && !lesson.assessment);
  const lesson = open ?? { id: randomUUID(), nodeId };
  keepLesson(context, learner, lesson);
  return lesson;
}

const threeWeeks = 21 * 24 * 3_600_000;

/** Until when a point rests that was mastered; nothing for one that never was. */
export function restsUntil(lessons: readonly Progress[], { id }: Pick<KnowledgeNode, "id">): number | undefined {
  const mastered = lessons.flatMap(({ nodeId, assessment, masteredAt = 0 }) =>
    nodeId === id && assessment?.answers.every(({ correct }) => correct) ? masteredAt : [],
  );
  return mastered.length > 0 ? Math.max(...mastered) + threeWeeks : undefined;
}

/** What to learn next: the new points in their order, and then those to review, the one mastered first before all others. */
export function nextPoint(context: BackendContext, learner: string): KnowledgeNode | undefined {
  const lessons = lessonsOf(context, learner);
  const rest = ({ node }: (typeof languagePoints)[number]) => restsUntil(lessons, node) ?? 0;
  const due = languagePoints.filter((point) => rest(point) <= context.clock.now());
  return due.toSorted((one, other) => rest(one) - rest(other))[0]?.node;
}
