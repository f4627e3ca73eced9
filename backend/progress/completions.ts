import type { BackendContext } from "../context";
import { type Reading, readings } from "../library/finished-readings";
import { articles } from "../library/library";
import { allTopics } from "../topics/all-topics";
import { type FinishedTopic, finishedTopics } from "../topics/finished-topics";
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
  const talks = finishedTopics(context, learner);
  const talksOf = (kind: CompletionKind) => talks.filter((talk) => talkKind(talk) === kind);
  return {
    chats: times(chats),
    dailies: articleTimes(readings(context, learner), talksOf("dailies")),
    topics: talksOf("topics").map(({ at }) => at),
    reviews: keptRounds(context, learner).flatMap(({ completedAt }) => completedAt ?? []),
  };
}

const pieces = new Map(allTopics.map(({ id, piece }) => [id, piece]));

/** What a finished talk completes: the article that it was about, or else a topic. */
export function talkKind({ topic }: FinishedTopic): CompletionKind {
  return pieces.get(topic) ? "dailies" : "topics";
}

/** An article that was both read and talked through counts once, from the first time. */
function articleTimes(read: readonly Reading[], talks: readonly FinishedTopic[]): number[] {
  const talked = new Map(talks.toReversed().map(({ topic, at }) => [pieces.get(topic), at]));
  const times = read.map(({ id, at }) => {
    const piece = articles.find((article) => article.id === id)?.piece.id;
    const first = Math.min(at, talked.get(piece) ?? at);
    talked.delete(piece);
    return first;
  });
  return [...times, ...talked.values()].sort((one, other) => one - other);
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
