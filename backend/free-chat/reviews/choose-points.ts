import { buildFreeChatLearningArchive } from "../../../src/learning/backend-rules/build-learning-archive";
import { preferMeaningfulReviewPoints } from "../../../src/learning/backend-rules/review-points";
import { freeChatDay } from "../../../src/learning/local-day";
import type { FreeChatLearningArchive } from "../../../src/learning/review/learning-archive";
import type { FreeChatReviewPoint } from "../../../src/learning/review/review-point";
import { reviewableFreeChatSource, saidInPractice } from "../../../src/learning/review/review-sources";
import type { BackendContext } from "../../context";
import { mistakesOf } from "../../corrections/kept-mistakes";
import { inReach } from "../../corrections/newest-words";
import { wordingsTaught } from "../../corrections/taught-wordings";
import type { ChatSession } from "../chat-sessions";
import { datedSources } from "../turns";
import { invitedAmong } from "./invited-points";
import { reviewRecords } from "./stored-reviews";
import { taughtPoint } from "./taught-point";

export const mostPoints = 3;

/** The sentences of the practice that was prepared. */
export function preparedPoints(context: BackendContext, session: ChatSession): FreeChatReviewPoint[] {
  return session.notes.preparation?.chosen?.points ?? choosePoints(context, session);
}

/** Up to three sentences worth practising, as far as rules can tell. */
export function choosePoints(context: BackendContext, session: ChatSession): FreeChatReviewPoint[] {
  return pointsInOrder(context, session).slice(0, mostPoints);
}

/** What is left to practise beside the sentences of the practice under way. */
export function otherPoints(context: BackendContext, session: ChatSession): FreeChatReviewPoint[] {
  const practised = session.notes.review?.points.map(({ improved }) => improved) ?? [];
  return pointsInOrder(context, session)
    .filter(({ improved }) => !practised.includes(improved))
    .slice(0, mostPoints);
}

/**
 * All that can be practised now. What the coach has invited to comes first; what is due has two places of three, so that
 * there is always something new, too. What was skipped comes where nothing else is left.
 */
export function pointsInOrder(
  context: BackendContext,
  session: ChatSession,
  fresh = freshPoints(context, session),
): FreeChatReviewPoint[] {
  const due = duePoints(context, session);
  const skipped = meaningful(openMistakes(context, session, { skipped: true }));
  const open = openMistakes(context, session).map(({ point }) => point);
  const invitedTo = invitedAmong(context, session.learner, [...open, ...due]);
  return unique([...invitedTo, ...due.slice(0, mostPoints - 1), ...fresh.slice(0, 1), ...due, ...fresh, ...skipped]);
}

/**
 * The sentences that still wait for their first try. One for each lesson comes first, beginning with the lesson that is
 * missed most often. A lesson that hasn't been missed since its last practice comes last: it should rest.
 */
export function freshPoints(context: BackendContext, session: ChatSession): FreeChatReviewPoint[] {
  const missed = timesMissed(context, session);
  const counts = new Map<string, number>();
  return meaningful(openMistakes(context, session))
    .map((point) => {
      const lesson = lessonKey(point);
      const before = counts.get(lesson) ?? 0;
      counts.set(lesson, before + 1);
      return { point, before, missed: missed(point) };
    })
    .sort((a, b) => Number(a.missed === 0) - Number(b.missed === 0) || a.before - b.before || b.missed - a.missed)
    .map(({ point }) => point);
}

const lessonKey = ({ learning }: FreeChatReviewPoint) => learning?.key ?? "";

const meaningful = (mistakes: readonly Mistake[]) =>
  unique(preferMeaningfulReviewPoints(mistakes.map(({ point }) => point)));

/** How often the learner has missed what a point teaches, since they practised that last. */
export function timesMissed(context: BackendContext, session: ChatSession): (point: FreeChatReviewPoint) => number {
  const practised = new Map(
    learningArchive(context, session).points.map(({ target, lastPracticedAt }) => [target.key, lastPracticedAt]),
  );
  const made = mistakesMade(context, session);
  return (point) => {
    const lesson = lessonKey(point);
    const since = Date.parse(practised.get(lesson) ?? "") || 0;
    return made.filter((mistake) => lessonKey(mistake.point) === lesson && mistake.at > since).length;
  };
}

/** A sentence each time that the learner said it wrong, with the words in which it stood. */
type Mistake = { point: FreeChatReviewPoint; words: string; at: number };

/** The learner's mistakes that can be practised, and what they asked how to say, the newest first. */
export function mistakesMade(
  context: BackendContext,
  session: Pick<ChatSession, "learner"> & { id?: string },
  reach = inReach,
): Mistake[] {
  const taught = wordingsTaught(context, session.learner);
  return datedSources(context, session, reach)
    .filter(({ source }) => !saidInPractice(source) && reviewableFreeChatSource(source.content))
    .reverse()
    .flatMap(({ source, at, reply }) => {
      const { id: sourceId, content: words } = source;
      const mistakes = mistakesOf(context, session.learner, words).map((mistake) => ({ sourceId, ...mistake }));
      const wordings = (taught.get(words) ?? []).flatMap((wording) => taughtPoint(wording, source, reply) ?? []);
      return [...mistakes, ...wordings].map((point) => ({ point, words, at }));
    });
}

/** After a try with one of these verdicts, a sentence still waits for its first try. */
const unclear = ["clarification", "recognition_uncertain"];

/**
 * The mistakes that the learner hasn't practised since they made them, nor skipped, unless `skipped` ones count, too. What
 * they asked today is still fresh in their mind, and treated alike.
 */
export function openMistakes(context: BackendContext, session: ChatSession, { skipped = false } = {}): Mistake[] {
  const without = skipped ? [...unclear, "skip"] : unclear;
  const tries = reviewRecords(context, session.learner).flatMap(({ points, events }) =>
    events.flatMap(({ index, assessment, at }): [string, number][] =>
      without.includes(assessment.kind) ? [] : [[points[index]?.improved ?? "", Date.parse(at)]],
    ),
  );
  const last = new Map(tries.sort(([, one], [, other]) => one - other));
  const today = freeChatDay(new Date(context.clock.now()), session.timeZone);
  return mistakesMade(context, session).filter(({ point, at }) => {
    const isFresh = point.gapEvidence && freeChatDay(new Date(at), session.timeZone) === today;
    return at > (last.get(point.improved) ?? 0) && (skipped || !isFresh);
  });
}

/** The sentences that were practised on another day and are due again, beginning with the one that has waited longest. */
export function duePoints(context: BackendContext, session: ChatSession): FreeChatReviewPoint[] {
  const today = freeChatDay(new Date(context.clock.now()), session.timeZone);
  return learningArchive(context, session)
    .points.filter(
      ({ due, lastPracticedAt }) =>
        due && lastPracticedAt !== null && freeChatDay(new Date(lastPracticedAt), session.timeZone) !== today,
    )
    .sort((a, b) => (a.nextReviewAt ?? "").localeCompare(b.nextReviewAt ?? ""))
    .flatMap(({ examples, evidence }) => {
      const said = new Set(evidence.map(({ sourceId }) => sourceId));
      return examples.findLast(({ sourceId }) => said.has(sourceId)) ?? [];
    });
}

/** Those of some points that are due again: the learner has to remember them. */
export function dueAmong(
  context: BackendContext,
  session: ChatSession,
  points: readonly FreeChatReviewPoint[],
): FreeChatReviewPoint[] {
  const due = new Set(duePoints(context, session).map(({ improved }) => improved));
  return points.filter(({ improved }) => due.has(improved));
}

/** All that the learner has practised, however long ago. */
export function learningArchive(
  context: BackendContext,
  session: Pick<ChatSession, "learner" | "timeZone"> & { id?: string },
): FreeChatLearningArchive {
  const { learner, timeZone } = session;
  const now = new Date(context.clock.now());
  const said = datedSources(context, session, Number.MAX_SAFE_INTEGER).map(({ source: { id, content }, at }) => ({
    id,
    content,
    occurredAt: new Date(at).toISOString(),
  }));
  return buildFreeChatLearningArchive(reviewRecords(context, learner), said, { now, timeZone });
}

/** One point for each sentence: people repeat their slips. */
export function unique(points: readonly FreeChatReviewPoint[]): FreeChatReviewPoint[] {
  return [...new Map(points.map((point) => [point.improved, point])).values()];
}
