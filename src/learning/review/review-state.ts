/*
 * Checks a review decision that comes from the model against the turn's review context before it
 * is acted on. Untyped input goes first through a short cut for plain chat, then through a strict
 * reader, and what is left is rehearsed on a state rebuilt from the context. The rehearsal runs
 * the real transition rules, so that permission and effect can't drift apart, and its resulting
 * state is thrown away. Callers get back the event, an empty "none" event, or undefined for a
 * refusal.
 */
import { boolean, listOf, oneOf, optional, orNull, type Reader, record, recordOf } from "../../common/read-json";
import { FREE_CHAT_REVIEW_PRACTICE_MODES, parseFreeChatReviewAttempt } from "./practice-attempts";
import { FREE_CHAT_REVIEW_ACTIONS } from "./review-actions";
import { parseFreeChatReviewPoint } from "./review-point";
import type {
  FreeChatReviewContext,
  FreeChatReviewEvent,
  FreeChatReviewSource,
  FreeChatReviewState,
} from "./review-records";
import { applyFreeChatReview } from "./review-transitions";

/**
 * At most three points are read. A known practice mode, or null, is read as null, so that the
 * model's choice never travels further.
 */
export const freeChatReviewEvent: Reader<FreeChatReviewEvent> = recordOf("dropped", {
  action: oneOf(FREE_CHAT_REVIEW_ACTIONS),
  requested: boolean,
  points: listOf(parseFreeChatReviewPoint, { max: 3 }),
  // The model may name a mode, but the review decides it.
  practiceMode: optional((value) =>
    oneOf([null, ...FREE_CHAT_REVIEW_PRACTICE_MODES])(value) === undefined ? undefined : null,
  ),
  attempt: optional(orNull(parseFreeChatReviewAttempt)),
});

/** In plain chat "nothing to do" is taken as it is, whatever else the model wrote beside it. */
export function plainNone(context: FreeChatReviewContext, value: unknown): FreeChatReviewEvent | undefined {
  // A value that is no record gives no action here, so it falls through to undefined instead of
  // throwing.
  const { action, requested } = record(value) ?? {};
  const plainChat = context.status === "chat" && !context.history && !context.card;
  return plainChat && action === "none" && requested === false ? noReview() : undefined;
}

export function noReview(): FreeChatReviewEvent {
  return { action: "none", requested: false, points: [] };
}

/** The model's decision, when the turn's review context allows it. */
export function allowedFreeChatReviewEvent(
  context: FreeChatReviewContext,
  value: unknown,
): FreeChatReviewEvent | undefined {
  // The short cut must run first: the reader would refuse a harmless "none" for a malformed field
  // beside it.
  const event = plainNone(context, value) ?? freeChatReviewEvent(value);
  // A bare "none" returns here because the transition gives back the same state for it, which
  // would count as a refusal below.
  if (!event || (event.action === "none" && !event.attempt)) return event;
  const { action, points } = event;
  // With no review open there is nothing to leave, so these two become "none" rather than a
  // refusal.
  if (context.status === "chat" && (action === "finish" || action === "decline")) return noReview();

  const state = stateOf(context);
  const next = applyFreeChatReview(state, event, context.completedTurns, allSources(context), {
    first: context.inviteAfterTurns,
    repeat: context.repeatAfterTurns,
    repeatEnabled: context.repeatEnabled,
    maxDeclines: context.maxDeclines,
  });
  // Identity is the test, not equality: the transition hands back the very record it was given
  // when it refuses.
  if (next === state) return undefined;
  // An accept is taken whole or not at all. If two points are proposed and one fails to quote the
  // learner, 1 < 2 and the event is refused. An accept without points still passes, and leads back
  // to chat.
  const dropped = next.status !== "practice" || next.points.length < points.length;
  return action === "accept" && points.length > 0 && dropped ? undefined : event;
}

export function allSources({ sources, practiceSources }: FreeChatReviewContext): FreeChatReviewSource[] {
  return [...sources, ...(practiceSources ?? [])];
}

/**
 * The card's parentThrough can be -1 here because the rehearsal reads only the next state's
 * identity, status and number of points, and none of these rests on it.
 */
function stateOf(context: FreeChatReviewContext): FreeChatReviewState {
  return {
    returnOpportunity: context.returnOpportunity,
    invitationUsed: context.invitationUsed,
    declinedAt: context.declinedAt,
    declines: context.declines,
    sourceFloor: context.sourceFloor,
    status: context.status,
    baseline: context.baseline,
    through: context.through,
    points: context.points,
    index: context.index,
    progress: context.progress,
    promptMode: context.promptMode,
    modelProvided: context.modelProvided,
    card: context.card && { ...context.card, parentThrough: -1, sources: context.sources },
  };
}
