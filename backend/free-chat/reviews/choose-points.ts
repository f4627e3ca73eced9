import { buildFreeChatLearningArchive } from "../../../src/learning/backend-rules/build-learning-archive";
import type { FreeChatLearningArchive } from "../../../src/learning/review/learning-archive";
import type { FreeChatReviewPoint } from "../../../src/learning/review/review-point";
import type { FreeChatReviewSource } from "../../../src/learning/review/review-records";
import {
  freeChatReviewSourceFloor,
  isReviewMaterial,
  saidInPractice,
} from "../../../src/learning/review/review-sources";
import type { BackendContext } from "../../context";
import type { ChatSession } from "../chat-sessions";
import { mistakesIn, reviewPoint } from "../coach/corrections/mistakes";
import { reviewSources } from "../turns";
import { reviewRecords } from "./stored-reviews";

const most = 3;

/** Up to three sentences worth practising: those whose next review is due, then the newest that were never practised. */
export function choosePoints(context: BackendContext, session: ChatSession): FreeChatReviewPoint[] {
  const due = duePoints(context, session);
  return unique([...due, ...freshPoints(context, session)]).slice(0, most);
}

export function freshPoints(context: BackendContext, session: ChatSession): FreeChatReviewPoint[] {
  const floor = freeChatReviewSourceFloor(session.notes.review ?? {});
  const practised = new Set(
    reviewRecords(context, session.learner).flatMap(({ points }) => points.map(({ original }) => original)),
  );
  const sources = reviewSources(context, session).filter(
    (source) => !saidInPractice(source) && isReviewMaterial(source, floor),
  );
  const points = sources
    .reverse()
    .flatMap(({ id, content }) => mistakesIn(content).map((each) => reviewPoint(id, each)));
  return unique(points.filter(({ original }) => !practised.has(original)));
}

/** What was practised before and should be heard again. */
export function duePoints(context: BackendContext, session: ChatSession): FreeChatReviewPoint[] {
  const sources = reviewSources(context, session);
  const known = new Set(sources.map(({ id }) => id));
  return learningArchive(context, session, sources)
    .points.filter(({ due, evidence }) => due && evidence.length > 0)
    .flatMap(({ examples }) => examples.filter(({ sourceId }) => known.has(sourceId)).slice(-1));
}

function learningArchive(
  context: BackendContext,
  { learner, timeZone }: ChatSession,
  sources: readonly FreeChatReviewSource[],
): FreeChatLearningArchive {
  const now = new Date(context.clock.now());
  return buildFreeChatLearningArchive(reviewRecords(context, learner), sources, { now, timeZone });
}

/** One point for each sentence: people repeat their slips. */
function unique(points: readonly FreeChatReviewPoint[]): FreeChatReviewPoint[] {
  return [...new Map(points.map((point) => [point.improved, point])).values()];
}
