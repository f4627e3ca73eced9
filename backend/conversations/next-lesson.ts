import type { BackendContext } from "../context";
import { begunLesson, lessonsOf, nextPoint } from "../shell/begun-lessons";
import { languagePoints } from "../shell/lesson-content";
import { allTopics } from "../topics/all-topics";
import { NEXT_LESSON } from "../topics/topic-cards";
import type { KeptConversation } from "./conversations";
import type { Reply } from "./leading-coach";

/** What a model has to know of the lesson with which a topic has begun. */
export function lessonInTalk(
  context: BackendContext,
  { learner, topic, messages }: Pick<KeptConversation, "learner" | "topic" | "messages">,
): string | undefined {
  const begins = allTopics
    .find(({ id }) => id === topic)
    ?.plan.some((step) => "ask" in step && step.shows === "lesson");
  const shown = begins && messages.findLast(({ practice }) => practice?.lessonId)?.practice?.lessonId;
  const { nodeId } = lessonsOf(context, learner).find(({ id }) => id === shown) ?? {};
  const point = languagePoints.find(({ node }) => node.id === nodeId);
  if (!point) return undefined;
  const { explanation, examples } = point.lesson;
  return `Their lesson: ${JSON.stringify({ title: point.node.title, explanation, examples })}`;
}

/** Begins the lesson with which a topic begins; without one, the card leads to all lessons. */
export function withNextLesson(context: BackendContext, learner: string, reply: Reply<unknown>): Reply<unknown> {
  const { card } = reply;
  if (card?.practice?.lessonId !== NEXT_LESSON) return reply;
  const { title = card.practice.title, id } = nextPoint(context, learner) ?? {};
  const lessonId = id && begunLesson(context, learner, id).id;
  return { ...reply, card: { ...card, practice: { ...card.practice, title, lessonId } } };
}
