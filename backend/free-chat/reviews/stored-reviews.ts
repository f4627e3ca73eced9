import { randomUUID } from "node:crypto";
import type { FreeChatReviewAttempt, FreeChatReviewPromptMode } from "../../../src/learning/review/practice-attempts";
import type { FreeChatReviewPoint } from "../../../src/learning/review/review-point";
import type { BackendContext } from "../../context";
import type { ChatSession } from "../chat-sessions";
import { mayRead } from "../readable-talk";

/** One speaking review with every try, as the learning archive reads it. */
export type ReviewRecord = {
  id: string;
  sessionId: string;
  startedAt: string;
  timeZone: string;
  learningEvidenceV2From: string;
  points: FreeChatReviewPoint[];
  questions?: OwnQuestions;
  events: ReviewTry[];
};

/** By the better sentence: what the coach asks, to hear a sentence of the learner's own. */
export type OwnQuestions = Readonly<Record<string, string>>;

export type PracticeTry = {
  kind: "practice";
  assessment: FreeChatReviewAttempt;
  promptModeBefore?: FreeChatReviewPromptMode;
  modelProvidedBefore: boolean;
};

/** What was practised came from the learner alone: in a talk, or in a review before the coach had said it. */
export type OwnUse = {
  kind: "spontaneous_use";
  assessment: { kind: "spontaneous_use"; quote: string; requested: false };
  assessmentBasis: "program_literal_match";
};

/** Written in a “Personalized Review”. */
export type WorkoutAnswer = {
  kind: "supported_use";
  assessment: { kind: "supported_use"; quote: string; requested: false };
  assessmentBasis: "saved_workout_submission";
  roundId: string;
  exerciseId: string;
};

export type ReviewTry = (PracticeTry | OwnUse | WorkoutAnswer) & {
  index: number;
  requestId: string;
  user: string;
  assistant: string;
  at: string;
  timeZone: string;
  sessionId: string;
};

export function createReviewTable({ database }: BackendContext): void {
  database.exec(`
    create table if not exists free_chat_reviews (
      number integer primary key,
      id text not null unique,
      learner text not null references learners on delete cascade,
      record text not null
    ) strict;
    create index if not exists free_chat_reviews_of_learner on free_chat_reviews (learner, number);
  `);
}

export function reviewRecords({ sql }: BackendContext, learner: string): ReviewRecord[] {
  const rows = sql.all`select record from free_chat_reviews where learner = ${learner} order by number`;
  return rows.map(({ record }) => JSON.parse(String(record)));
}

/** Whether some words are the better sentence of a review, as it stands there. */
export function isPractised({ sql }: BackendContext, learner: string, words: string): boolean {
  const point = sql.get`
    select 1 from free_chat_reviews, json_each(record, '$.points') as point
    where learner = ${learner} and point.value ->> 'improved' = ${words.trim()}`;
  return point !== undefined;
}

/** Begins the record of a review and gives its id. */
export function beginRecord(
  context: BackendContext,
  session: ChatSession,
  points: FreeChatReviewPoint[],
  questions: OwnQuestions,
): string {
  const { id: sessionId, learner, timeZone } = session;
  const startedAt = new Date(context.clock.now()).toISOString();
  const id = randomUUID();
  const known = { sessionId, startedAt, timeZone, learningEvidenceV2From: startedAt };
  keepReview(context, learner, { id, ...known, points, questions, events: [] });
  return id;
}

export function keepReview({ sql }: BackendContext, learner: string, record: ReviewRecord): void {
  const { id } = record;
  sql.run`insert into free_chat_reviews (id, learner, record) values (${id}, ${learner}, ${JSON.stringify(record)})`;
}

/** The questions that go with some points, as far as a model may read them: of the running review, and of one in preparation. */
export function questionsFor(
  context: BackendContext,
  { learner, notes }: ChatSession,
  points: readonly FreeChatReviewPoint[],
): OwnQuestions {
  const row = context.sql.get`
    select record ->> 'questions' as questions, record ->> 'startedAt' as time
    from free_chat_reviews where id = ${notes.reviewId ?? ""}`;
  const { questions, askedAt = 0 } = notes.preparation?.chosen ?? {};
  const written = [
    { at: Date.parse(String(row?.time)), questions: JSON.parse(String(row?.questions ?? "{}")) },
    { at: askedAt, questions },
  ];
  const readable = written.filter(mayRead(context, learner));
  const known: OwnQuestions = Object.assign({}, ...readable.map((each) => each.questions));
  return Object.fromEntries(points.flatMap(({ improved }) => (known[improved] ? [[improved, known[improved]]] : [])));
}

export function recordTry({ sql }: BackendContext, id: string, attempt: ReviewTry): void {
  sql.run`
    update free_chat_reviews set record = json_insert(record, '$.events[#]', json(${JSON.stringify(attempt)}))
    where id = ${id}`;
}
