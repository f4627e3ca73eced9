import type { BackendContext } from "../context";
import { readingTimes } from "../library/finished-readings";
import { finishedTopics } from "../topics/finished-topics";
import { keptRounds } from "../workout/workout-rounds";

export type CompletionKind = "chats" | "dailies" | "topics" | "reviews";

/** When the learner completed each chat, article, topic and personalized review; oldest first, in milliseconds. */
export function completions(context: BackendContext, learner: string): Record<CompletionKind, number[]> {
  const { sql } = context;
  const chats = sql.all`
    select min(at) as at from free_chat_turns join free_chat_sessions on session = id
    where free_chat_sessions.learner = ${learner} and free_chat_turns.learner is not null and coach is not null
    group by session order by 1`;
  const times = (rows: Record<string, unknown>[]) => rows.map(({ at }) => Number(at));
  return {
    chats: times(chats),
    dailies: readingTimes(context, learner),
    topics: finishedTopics(context, learner).map(({ at }) => at),
    reviews: keptRounds(context, learner).flatMap(({ completedAt }) => completedAt ?? []),
  };
}

const thresholds = [1, 5, 10, 25, 50, 100, 250, 500, 1000];

/** The milestones of one kind: those that were reached with their day, and the way to the next. */
export function milestones(kind: CompletionKind, times: readonly number[]) {
  const steps = thresholds.map((threshold) => {
    const reached = times[threshold - 1];
    return { threshold, ...(reached !== undefined && { achievedAt: new Date(reached).toISOString() }) };
  });
  const next = thresholds.find((threshold) => threshold > times.length);
  if (next === undefined) return { kind, steps };
  const remaining = next - times.length;
  return { kind, steps, next: { threshold: next, remaining, progress: times.length / next } };
}

/** The milestone that a total has just reached. */
export function reachedMilestone(kind: CompletionKind, total: number) {
  return thresholds.includes(total) ? { kind, title: titles[kind](total), threshold: total } : undefined;
}

const titles: Record<CompletionKind, (total: number) => string> = {
  chats: (total) => (total === 1 ? "Your first chat" : `${total} chats`),
  dailies: (total) => (total === 1 ? "Your first article" : `${total} articles`),
  topics: (total) => (total === 1 ? "Your first topic" : `${total} topics`),
  reviews: (total) => (total === 1 ? "Your first review" : `${total} reviews`),
};
