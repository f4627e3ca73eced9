/*
 * Turns the model's review call into a decision the review rules accept, or hands the call to
 * `refuseCalls` so that it can be repaired. The raw arguments are normalised and checked for form,
 * then tested against the review's state and the learner's words. Harmless slips are softened to
 * "none" instead of being refused, and two last checks can still reject a decision that passed.
 * Nothing here changes the review; callers get an event, or the result of the refusal.
 */
import { hasOnlyKeys, type JsonRecord } from "../../../common/read-json";
import { freeChatReviewPracticeContext } from "../../../learning/review/practice-attempts";
import {
  gateRealtimeFreeChatReview,
  resolveFreeChatReviewSources,
} from "../../../learning/review/review-decision-tool";
import type { FreeChatReviewContext, FreeChatReviewEvent } from "../../../learning/review/review-records";
import { allowedFreeChatReviewEvent, freeChatReviewEvent } from "../../../learning/review/review-state";
import { promptText } from "../../../prompt-policy/prompt-text";
import type { SilentAnswer } from "../calls/silent-answer";
import { refuseCalls } from "../calls/tool-call-repair";
import { firstText, reviewFocusEnabled, startsCardReview } from "../review-stage";
import { freeChatReviewWireFocus, normalizeFreeChatReviewWire } from "./review-wire";

const DECISION_FIELDS = ["action", "requested", "points", "attempt", "practiceMode"];
const NOTHING: FreeChatReviewEvent = { action: "none", requested: false, points: [] };

/** The model's review decision, when the review's own rules allow it; the spoken reply then follows it. */
export function reviewEventOrAskAgain(
  answer: SilentAnswer,
  review: FreeChatReviewContext,
): FreeChatReviewEvent | undefined {
  const { engine, work, call } = answer;
  const event = acceptedDecision(answer, review, call.arguments ?? {});
  if (event) return event;
  const practice = review.status === "practice";
  // The wording follows practice, the repair route follows chat: a review that is only offered
  // gets the general rejection text but the "review" repair.
  return refuseCalls(engine, work, [call], {
    error: promptText(practice ? "practiceCallRejected" : "reviewCallRejected"),
    repair: review.status === "chat" ? "root" : "review",
  });
}

function acceptedDecision(
  answer: SilentAnswer,
  review: FreeChatReviewContext,
  args: JsonRecord,
): FreeChatReviewEvent | undefined {
  const { engine, work } = answer;
  const practice = review.status === "practice";
  const intentOnly = reviewFocusEnabled(work);
  const wire = normalizeFreeChatReviewWire(args, practice);
  // With review focus enabled the model states only its intent, so points or an assessment it sent
  // along are blanked before the rules see them.
  if (intentOnly) Object.assign(wire, { points: [], attempt: null, practiceMode: null });

  const plainChat = review.status === "chat" && !review.history && !review.card;
  const plainNone = plainChat && wire.action === "none" && wire.requested === false;
  // A plain "none" in ordinary chat may carry stray fields, since it starts nothing. Every other
  // decision is refused for one unknown key.
  if (!plainNone && !hasOnlyKeys(wire, [...DECISION_FIELDS, "focus"])) return undefined;
  const focused = !intentOnly || freeChatReviewWireFocus(wire.focus) !== undefined;
  if (wire.action === "accept" && !focused) return undefined;

  // The order matters: the fallbacks apply only to what the rules turned down. In plain chat, an
  // unrequested "offer" with no points becomes NOTHING, so the talk goes on without a repair.
  const event =
    allowedDecision(review, wire, work.words) ??
    (plainChat && uninvited(wire) ? NOTHING : undefined) ??
    (practice && choiceRequired(review) && assessesAgain(normalizeFreeChatReviewWire(args, true))
      ? { ...NOTHING, attempt: null, practiceMode: null }
      : undefined);
  // Stands after the fallbacks, so a softened "none" cannot slip past a card review that is due to
  // start.
  if (startsCardReview(engine, work) && event?.action !== "accept") return undefined;
  const assesses = firstText(engine.reviewAssessmentInstructions, engine.port.reviewAssessmentInstructions?.());
  const unassessed = practice && assesses && !event?.attempt && !choiceRequired(review);
  // Where assessment instructions exist, practice may not move on or idle without an attempt,
  // unless the learner still has a choice to make. Other actions pass without one.
  return unassessed && (event?.action === "none" || event?.action === "next") ? undefined : event;
}

/** The decision with real source ids, as far as the review allows it, before and after the test for realtime models. */
function allowedDecision(
  review: FreeChatReviewContext,
  value: unknown,
  learnerText: string,
): FreeChatReviewEvent | undefined {
  const event = allowedFreeChatReviewEvent(review, resolveFreeChatReviewSources(review, value));
  // The gate may alter the event, so its result goes through the rules a second time.
  return event && allowedFreeChatReviewEvent(review, gateRealtimeFreeChatReview(event, learnerText).event);
}

/** The model starts a review that nobody asked for, without a point: ordinary conversation goes on. */
function uninvited({ action, requested, points, attempt, practiceMode }: JsonRecord): boolean {
  const empty = Array.isArray(points) && points.length === 0 && attempt == null && practiceMode == null;
  return requested === false && (action === "accept" || action === "offer") && empty;
}

function choiceRequired(review: FreeChatReviewContext): boolean {
  return freeChatReviewPracticeContext(review.progress?.[review.index]).choiceRequired;
}

/** A fresh assessment while the learner must choose how to go on: it is dropped and the choice stays open. */
function assessesAgain(wire: JsonRecord): boolean {
  const event = hasOnlyKeys(wire, DECISION_FIELDS) ? freeChatReviewEvent(wire) : undefined;
  if (!event?.attempt || event.requested || event.attempt.requested || event.points.length > 0) return false;
  const { kind } = event.attempt;
  // Success must come with "next" and "needs_work" with "none"; "next" with "needs_work"
  // contradicts itself and stays refused.
  return event.action === "next"
    ? kind === "independent_success" || kind === "supported_success"
    : event.action === "none" && kind === "needs_work";
}
