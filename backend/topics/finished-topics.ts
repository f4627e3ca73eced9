import type { BackendContext } from "../context";
import { allTopics } from "./all-topics";

export type FinishedTopic = { id: string; topic: string; at: number; reopened: boolean };

/** The talks about topics that have come to an end, oldest first. Whoever left before half of the plan has finished none. */
export function finishedTopics({ sql }: BackendContext, learner: string): FinishedTopic[] {
  const rows = sql.all`
    select id, conversation ->> 'topic' as topic, conversation ->> 'endedAt' as at,
      conversation ->> 'reopened' as reopened, conversation ->> '$.place.step' as step
    from conversations
    where learner = ${learner} and topic is not null and at is not null
    order by at`;
  const steps = new Map(allTopics.map(({ id, plan }) => [id, plan.length]));
  return rows
    .filter(({ topic, step }) => Number(step) * 2 >= (steps.get(String(topic)) ?? 0))
    .map(({ id, topic, at, reopened }) => ({
      id: String(id),
      topic: String(topic),
      at: Number(at),
      reopened: reopened !== null,
    }));
}

/** The topics that rest, because the learner has talked them through and doesn't want to learn them again yet. */
export function restingTopics(context: BackendContext, learner: string): Set<string> {
  return new Set(finishedTopics(context, learner).flatMap(({ topic, reopened }) => (reopened ? [] : topic)));
}
