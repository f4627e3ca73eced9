import type { BackendContext } from "../context";
import { readings } from "../library/finished-readings";
import { articles } from "../library/library";
import { articleTopicId, articleTopics } from "../topics/article-topics";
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
  const times = (rows: readonly { at?: unknown }[]) => rows.map(({ at }) => Number(at));
  return {
    chats: times(chats),
    dailies: times(completedArticles(context, learner)),
    topics: times(talksOf(context, learner, "topics")),
    reviews: keptRounds(context, learner).flatMap(({ completedAt }) => completedAt ?? []),
  };
}

const aboutArticles = new Set(articleTopics.map(({ id }) => id));

/** What a finished talk completes: the article that it was about, or else a topic. */
function talkKind({ topic }: FinishedTopic): "dailies" | "topics" {
  return aboutArticles.has(topic) ? "dailies" : "topics";
}

const talksOf = (context: BackendContext, learner: string, kind: CompletionKind) =>
  finishedTopics(context, learner).filter((talk) => talkKind(talk) === kind);

type Completion = Pick<FinishedTopic, "topic" | "at">;

/** An article that was both read and talked through counts once, from the first time. */
function completedArticles(context: BackendContext, learner: string): Completion[] {
  const talks = talksOf(context, learner, "dailies");
  const talked = new Map(talks.toReversed().map(({ topic, at }) => [topic, at]));
  const read = readings(context, learner).map(({ id, at }) => {
    const piece = articles.find((article) => article.id === id)?.piece;
    const topic = piece ? articleTopicId(piece) : "";
    const first = Math.min(at, talked.get(topic) ?? at);
    talked.delete(topic);
    return { topic, at: first };
  });
  const onlyTalked = [...talked].map(([topic, at]) => ({ topic, at }));
  return [...read, ...onlyTalked].sort((one, other) => one.at - other.at);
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

/**
 * The milestone that a talk has reached, or that came with reading its article since the last talk about that: “Finished
 * reading” celebrates nothing.
 */
export function milestoneWith(context: BackendContext, learner: string, talk: FinishedTopic) {
  const kind = talkKind(talk);
  const talks = talksOf(context, learner, kind);
  const before = talks.findLast(({ topic, at }) => topic === talk.topic && at < talk.at)?.at ?? 0;
  const all: readonly Completion[] = kind === "dailies" ? completedArticles(context, learner) : talks;
  const sinceThen = all.map(({ topic, at }, place) =>
    topic === talk.topic && at > before && at <= talk.at ? reachedMilestone(kind, place + 1) : undefined,
  );
  return sinceThen.findLast((milestone) => milestone);
}

const titles: Record<CompletionKind, (total: number) => string> = {
  chats: (total) => (total === 1 ? "Your first chat" : `${total} chats`),
  dailies: (total) => (total === 1 ? "Your first article" : `${total} articles`),
  topics: (total) => (total === 1 ? "Your first topic" : `${total} topics`),
  reviews: (total) => (total === 1 ? "Your first review" : `${total} reviews`),
};
