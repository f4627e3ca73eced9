/*
 * Builds practice rounds from the learner's own mistakes, stores them per learner, and turns
 * finished ones into review records. nextRound prefers sentences that no round has had, falls back
 * on dueAgain, and shapes up to three of them into exercises. The round keeps the points it was
 * made from, because finishRound later matches each exercise to its point by the original
 * sentence. What finishRound records there also bears on which lessons dueAgain lets rest.
 */
import { randomUUID } from "node:crypto";
import {
  type CorrectionWorkout,
  type CorrectionWorkoutExercise,
  matchesReference,
} from "../../src/daily/workout/workout-records";
import type { HistoryKind } from "../../src/history/history-records";
import { freeChatDay, freeChatTimeZone } from "../../src/learning/local-day";
import type { FreeChatReviewPoint } from "../../src/learning/review/review-point";
import { sameAnswers } from "../coach/corrections/same-answers";
import type { BackendContext } from "../context";
import { isOwnWords } from "../conversations/own-words";
import { latestSession } from "../free-chat/chat-sessions";
import { learningArchive, mistakesMade } from "../free-chat/reviews/choose-points";
import { whatWasAsked } from "../free-chat/reviews/review-speech";
import { keepReview, type ReviewTry } from "../free-chat/reviews/stored-reviews";
import { pastSessions } from "../history/past-sessions";

/** A round with the sentences that it took up: others begin with what none had yet. */
export type KeptRound = {
  /**
   * Each round holds its sentences in said, even while it is open, so an unfinished round also
   * keeps them from being taken as new.
   */
  workout: CorrectionWorkout;
  said: string[];
  points?: FreeChatReviewPoint[];
  completedAt?: number;
};

const kinds: readonly HistoryKind[] = ["conversation", "topic", "article_chat", "reading_qa"];
const perRound = 3;

export function keptRounds({ records }: BackendContext, learner: string): KeptRound[] {
  return records.get(learner, "workouts") ?? [];
}

/**
 * Replaces the whole list, so callers pass the earlier rounds along with the changed or added one.
 */
export function keepRounds({ records }: BackendContext, learner: string, rounds: readonly KeptRound[]): void {
  records.set(learner, "workouts", rounds);
}

/** Keeps the answers to a round. It counts as practised, so its sentences rest until the next day. */
export function finishRound(
  context: BackendContext,
  learner: string,
  { workout, ...round }: KeptRound,
  answers: Record<string, string>,
): KeptRound {
  // One reading of the clock dates both the round and its review events, so the two can't fall on
  // different days.
  const completedAt = context.clock.now();
  const finished = { ...round, workout: { ...workout, status: "completed", answers }, completedAt };
  const rounds = keptRounds(context, learner);
  keepRounds(
    context,
    learner,
    rounds.map((other) => (other.workout.id === workout.id ? finished : other)),
  );
  // A round stored without points yields no events, and then no review is kept; the round is
  // finished all the same.
  const { points = [] } = round;
  const at = new Date(completedAt).toISOString();
  const { timeZone = freeChatTimeZone(undefined) } = latestSession(context, learner) ?? {};
  const events = workout.content.exercises.flatMap(({ id: exerciseId, sourceQuote, acceptedAnswers }): ReviewTry[] => {
    // The index points into the points that are saved with the review. When one sentence made two
    // exercises, both find index 0 and count as two tries at the same point.
    const index = points.findIndex(({ original }) => original === sourceQuote);
    const user = answers[exerciseId];
    if (index < 0 || !user) return [];
    // The quote is cut to 800 characters, while user holds the whole answer.
    const quote = user.slice(0, 800);
    // Made from the round and the exercise, so the same exercise of a round has the same id each
    // time.
    const requestId = `workout:${workout.id}:${exerciseId}`;
    const common = { index, requestId, user, at, timeZone, sessionId: workout.id };
    const [reference = ""] = acceptedAnswers;
    // The screen has answered it with the reference.
    if (!matchesReference(user, acceptedAnswers)) {
      // A wrong answer is still recorded, as practice that needs work: it lets the lesson rest but
      // isn't counted as said right.
      const assessment = { kind: "needs_work", quote, requested: false } as const;
      return [{ ...common, kind: "practice", assessment, modelProvidedBefore: false, assistant: reference }];
    }
    return [
      {
        ...common,
        kind: "supported_use",
        assessment: { kind: "supported_use", quote, requested: false },
        assessmentBasis: "saved_workout_submission",
        roundId: workout.id,
        exerciseId,
        assistant: "",
      },
    ];
  });
  const record = { id: workout.id, sessionId: workout.id, startedAt: at, timeZone, learningEvidenceV2From: at };
  if (events.length > 0) keepReview(context, learner, { ...record, points, events });
  return finished;
}

/** What the learner has said in all their conversations since a time, newest first. */
export function allSaid(context: BackendContext, learner: string, since = 0): string[] {
  // Conversations are sorted, not single messages: within one conversation the messages keep the
  // order that pastSessions gives. ISO times of one format sort correctly as text.
  return kinds
    .flatMap((kind) => pastSessions(context, learner, kind))
    .sort((a, b) => b.createdAt.localeCompare(a.createdAt))
    .flatMap(({ messages }) => messages.filter(isOwnWords))
    .filter(({ createdAt }) => Date.parse(createdAt) >= since)
    .map(({ content }) => content);
}

/**
 * A round with the newest sentences of the learner's that could be said better, and that no round had before. Where there are
 * few, what they asked how to say joins them. With nothing new, sentences come back.
 */
export function nextRound(
  context: BackendContext,
  learner: string,
  rounds: readonly KeptRound[],
): KeptRound | undefined {
  const reviewed = new Set(rounds.flatMap((round) => round.said));
  // The largest integer stands for no limit, since the sentences are sifted only afterwards.
  const found = mistakesMade(context, { learner }, Number.MAX_SAFE_INTEGER).map(({ point }) => point);
  // A sentence found several times becomes one point: the Map keeps the place of the first find
  // and the content of the last.
  const all = [...new Map(found.map((point) => [point.original, point])).values()];
  // False sorts as 0 and true as 1, so mistakes come before what was asked for. The sort is
  // stable, which keeps the order of finding within both groups.
  const open = all
    .filter(({ original }) => !reviewed.has(original))
    .sort((one, other) => Number(wasAsked(one)) - Number(wasAsked(other)));
  // Old sentences come back only when not one new sentence is left; a single new one makes a round
  // of its own and isn't filled up with old ones.
  const points = (open.length > 0 ? open : dueAgain(context, learner, rounds, all)).slice(0, perRound);
  const [first, second] = points;
  if (!first) return undefined;
  // A single sentence makes two exercises: the learner chooses the better one, and then writes it.
  const tasks = second || wasAsked(first) ? points : [first, first];
  // Asked-for points share one fixed label, and a mistake without a lesson adds none, because
  // flatMap drops the empty list. The Set names a lesson once even if three sentences share it.
  const labels = [
    ...new Set(points.flatMap((point) => (wasAsked(point) ? whatYouAsked : (point.learning?.label ?? [])))),
  ];
  const workout: CorrectionWorkout = {
    id: randomUUID(),
    status: "open",
    content: {
      ...(wasAsked(first) ? aboutWordings : aboutMistakes(points.length, labels)),
      estimatedMinutes: tasks.length,
      focus: labels.map((label) => ({ label })),
      exercises: tasks.map(exercise),
    },
  };
  return { workout, said: points.map(({ original }) => original), points };
}

/** The sentences whose lesson is due today, whatever the hour, beginning with those that have been away longest. */
function dueAgain(
  context: BackendContext,
  learner: string,
  rounds: readonly KeptRound[],
  points: readonly FreeChatReviewPoint[],
): FreeChatReviewPoint[] {
  const { timeZone = freeChatTimeZone(undefined) } = latestSession(context, learner) ?? {};
  const dayOf = (time: number | string) => freeChatDay(new Date(time), timeZone);
  const today = dayOf(context.clock.now());
  // Whole days are compared, not hours: a review due at 18:00 today no longer rests at 9:00, while
  // one due tomorrow does. A lesson practised today rests as well, whatever its next review.
  const resting = learningArchive(context, { learner, timeZone }).points.flatMap(
    ({ target, lastPracticedAt, nextReviewAt }) =>
      (lastPracticedAt && dayOf(lastPracticedAt) === today) || (nextReviewAt && dayOf(nextReviewAt) > today)
        ? target.key
        : [],
  );
  // Rounds are stored oldest first, so for a sentence in several rounds the latest decides. An
  // unfinished round gives 0, which sorts its sentences to the front.
  const lastSeen = new Map(rounds.flatMap(({ said, completedAt = 0 }) => said.map((one) => [one, completedAt])));
  const seen = ({ original }: FreeChatReviewPoint) => lastSeen.get(original) ?? 0;
  // Both checks are needed: the lesson may have been practised elsewhere, and the sentence itself
  // may have been in a round finished today.
  return points
    .filter((point) => !resting.includes(point.learning?.key ?? "") && dayOf(seen(point)) !== today)
    .sort((one, other) => seen(one) - seen(other));
}

const wasAsked = ({ gapEvidence }: FreeChatReviewPoint) => gapEvidence !== undefined;

const whatYouAsked = "What you asked how to say";

const aboutWordings = {
  title: "English that you asked for",
  summary: "You asked how to say this, and were told. Do you still know it?",
};

const aboutMistakes = (count: number, labels: readonly string[]) => ({
  title: count === 1 ? "One sentence of yours, said better" : "Your own sentences, said better",
  summary: `You meant the right thing. Now practise how English puts it: ${labels.join(", ").toLowerCase()}.`,
});

function exercise(point: FreeChatReviewPoint, place: number): CorrectionWorkoutExercise {
  const { original, improved, explanation } = point;
  // Places count from 0 and ids from 1, so the first exercise is exercise_01. The answers come
  // back under these ids.
  const id = `exercise_${String(place + 1).padStart(2, "0")}`;
  const common = { id, sourceQuote: original, explanation, evidenceIds: [] };
  if (wasAsked(point)) return { ...common, type: "speak", ...gapIn(point) };
  const acceptedAnswers = sameAnswers(improved);
  if (place > 0) {
    return { ...common, acceptedAnswers, type: "rewrite", prompt: "Write this sentence again without the mistake." };
  }
  // The length of the sentence decides the order, so the right choice moves about between
  // sentences but stays put for the same one. "My sister work in a hospital." has 29 characters,
  // which is odd, so the original stands first.
  const choices = original.length % 2 === 0 ? [improved, original] : [original, improved];
  return { ...common, acceptedAnswers, type: "choose", prompt: "Which one would a native speaker say?", choices };
}

/** The beginnings of its words leave a wording as the only answer. Whoever leaves out its small word has found it, too. */
function gapIn({ original, improved }: FreeChatReviewPoint) {
  const [article = ""] = /^(?:an?|the|to) /i.exec(improved) ?? [];
  const rest = improved.slice(article.length);
  // Each word of two or more letters keeps its first letter and gets a stroke for each further
  // one. "the train station" is shown as "the t____ s______", and both it and "train station" are
  // accepted. An apostrophe counts as hidden, too: "don't" becomes "d____".
  const gaps = rest.replace(
    /(\p{L})([\p{L}'’]+)/gu,
    (_word, first: string, hidden: string) => first + "_".repeat(hidden.length),
  );
  return {
    prompt: `${whatWasAsked(original)} Write it in English: ${article}${gaps}`,
    acceptedAnswers: [...new Set([improved, rest])],
  };
}
