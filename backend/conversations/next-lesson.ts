import type { KnowledgeNode } from "../../src/lessons/lesson-records";
import type { BackendContext } from "../context";
import { turnsBefore } from "../free-chat/turns";
import { begunLesson, lessonsOf, nextPoint } from "../shell/begun-lessons";
import { languagePoints } from "../shell/lesson-content";
import { ruleAsked } from "../shell/lesson-on";
import { allTopics } from "../topics/all-topics";
import { NEXT_LESSON } from "../topics/topic-cards";
import { heard } from "../wishes/heard";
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

/** So many messages back somebody may have asked for the lesson that they now open. */
const lately = 4;

/** The lesson on the rule about which a learner has asked in the chat, before they came here from its card. */
export function lessonAskedFor(context: BackendContext, chat: string): KnowledgeNode | undefined {
  const said = turnsBefore(context, chat, Number.MAX_SAFE_INTEGER, lately).map(({ learner = "" }) => learner);
  const wish = said.findLast((words) => ruleAsked(words) ?? heard(words, ["grammar"]));
  return wish === undefined ? undefined : ruleAsked(wish)?.lesson;
}

/** Begins the lesson with which a topic begins, the one that was `asked` for or the next; without one, the card leads to all lessons. */
export function withNextLesson(
  context: BackendContext,
  learner: string,
  reply: Reply<unknown>,
  asked?: KnowledgeNode,
): Reply<unknown> {
  const { card } = reply;
  if (card?.practice?.lessonId !== NEXT_LESSON) return reply;
  const { title = card.practice.title, id } = asked ?? nextPoint(context, learner) ?? {};
  const lessonId = id && begunLesson(context, learner, id).id;
  return { ...reply, card: { ...card, practice: { ...card.practice, title, lessonId } } };
}
