import { buildFreeChatLearningArchive } from "../../../src/learning/backend-rules/build-learning-archive";
import { preferMeaningfulReviewPoints } from "../../../src/learning/backend-rules/review-points";
import { freeChatDay } from "../../../src/learning/local-day";
import type { FreeChatLearningArchive } from "../../../src/learning/review/learning-archive";
import type { FreeChatReviewPoint } from "../../../src/learning/review/review-point";
import {
  freeChatReviewSourceFloor,
  isReviewMaterial,
  saidInPractice,
} from "../../../src/learning/review/review-sources";
import type { BackendContext } from "../../context";
import { mistakesOf } from "../../corrections/kept-mistakes";
import type { ChatSession } from "../chat-sessions";
import { datedSources, reviewSources } from "../turns";
import { reviewRecords } from "./stored-reviews";

const most = 3;

/**
 * Up to three sentences worth practising: what is due, but always the newest that was never practised, too. What was
 * skipped comes where nothing else is left. A practice that the coach invited to begins with the sentence it named.
 */
export function choosePoints(context: BackendContext, session: ChatSession): FreeChatReviewPoint[] {
  const due = duePoints(context, session);
  const fresh = freshPoints(context, session);
  const skipped = untriedPoints(context, session, notTried);
  const invitedTo = session.notes.review?.status === "offered" ? fresh.slice(0, 1) : [];
  const inOrder = [...invitedTo, ...due.slice(0, most - 1), ...fresh.slice(0, 1), ...due, ...fresh, ...skipped];
  return unique(inOrder).slice(0, most);
}

/**
 * The learner has never tried these, nor skipped them. Those that a review didn't come to wait for the next one. What
 * teaches something new comes first: another sentence for a lesson that rests would end its rest.
 */
export function freshPoints(context: BackendContext, session: ChatSession): FreeChatReviewPoint[] {
  const known = new Set(
    learningArchive(context, session).points.flatMap(({ target, evidence }) => (evidence.length > 0 ? target.key : [])),
  );
  const points = untriedPoints(context, session, unclear);
  const isNew = ({ learning }: FreeChatReviewPoint) => !known.has(learning?.key ?? "");
  return [...points.filter(isNew), ...points.filter((point) => !isNew(point))];
}

/** After these, a sentence still waits for its first try. */
const unclear = ["clarification", "recognition_uncertain"];
const notTried = ["skip", ...unclear];

function untriedPoints(
  context: BackendContext,
  session: ChatSession,
  without: readonly string[],
): FreeChatReviewPoint[] {
  const floor = freeChatReviewSourceFloor(session.notes.review ?? {});
  const practised = new Set(
    reviewRecords(context, session.learner).flatMap(({ points, events }) =>
      events.flatMap(({ index, assessment }) =>
        without.includes(assessment.kind) ? [] : (points[index]?.original ?? []),
      ),
    ),
  );
  const sources = reviewSources(context, session).filter(
    (source) => !saidInPractice(source) && isReviewMaterial(source, floor),
  );
  const points = sources
    .reverse()
    .flatMap(({ id: sourceId, content }) =>
      mistakesOf(context, session.learner, content).map((mistake) => ({ sourceId, ...mistake })),
    );
  return unique(preferMeaningfulReviewPoints(points.filter(({ original }) => !practised.has(original))));
}

/** What was practised on another day and should be heard again: what has waited longest comes first. */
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

/** Those of some points, by default of the running review, that the learner has to remember. */
export function dueAmong(
  context: BackendContext,
  session: ChatSession,
  points: readonly FreeChatReviewPoint[] = session.notes.review?.points ?? [],
): FreeChatReviewPoint[] {
  if (points.length === 0) return [];
  const due = new Set(duePoints(context, session).map(({ improved }) => improved));
  return points.filter(({ improved }) => due.has(improved));
}

/** All that the learner has practised, however long ago. */
export function learningArchive(context: BackendContext, session: ChatSession): FreeChatLearningArchive {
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
function unique(points: readonly FreeChatReviewPoint[]): FreeChatReviewPoint[] {
  return [...new Map(points.map((point) => [point.improved, point])).values()];
}
