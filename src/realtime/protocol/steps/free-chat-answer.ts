import type { JsonRecord } from "../../../common/read-json";
import { freeChatRecommendedIds, resolveFreeChatCardIds } from "../../../learning/cards/card-recommendation";
import type { FreeChatCard } from "../../../learning/cards/practice-modes";
import { parseExpressionHelp } from "../../../learning/expression-help";
import { distinctFreeChatInterestUpdates } from "../../../learning/interests";
import { parseOnboardingEvent } from "../../../learning/onboarding-event";
import {
  gateRealtimeFreeChatReview,
  resolveFreeChatReviewSources,
} from "../../../learning/review/review-decision-tool";
import type { FreeChatReviewEvent } from "../../../learning/review/review-records";
import { allowedFreeChatReviewEvent } from "../../../learning/review/review-state";
import { extensionIds, type SilentAnswer } from "../calls/silent-answer";
import { refuseCalls } from "../calls/tool-call-repair";
import { READING_TOOL } from "../offered-tools";
import { type CardOpening, nativeRecognitionOpening, resolveCardOpening } from "../recognition/recognition-actions";
import type { TurnEngine } from "../turn/turn-engine";
import type { TurnWork } from "../turn/turn-work";
import type { ReadingTurn } from "../turn-client-types";

type Talk = { fields: Partial<ReadingTurn>; picked: boolean };

/** What becomes part of the turn when the coach simply answers. */
export function talkOrAskAgain({ engine, work, call }: SilentAnswer): Talk | undefined {
  const talk = call.name === READING_TOOL ? readTalk(engine, work, call.arguments ?? {}) : undefined;
  return talk ?? refuseCalls(engine, work, [call], { incomplete: true });
}

/** What the call says of the turn; nothing when its review decision or all of its picks are refused. */
function readTalk(engine: TurnEngine, work: TurnWork, args: JsonRecord): Talk | undefined {
  const { canSearchCards, noveltyEnabled } = engine;
  const { turn, searched, cards } = work;
  const decision = reviewDecision(work, args.review);
  if (!Array.isArray(args.extensions) || decision === "refused") return undefined;

  // A search has settled what was asked for; a review decision takes the place of offers.
  const requestedContent = searched ? turn.requestedContent === true : args.requested === true;
  const unseenOnly = searched ? turn.unseenOnly === true : noveltyEnabled && args.unseenOnly === true;
  const goesToCards = decision?.action === "finish" && searched && requestedContent;
  const offers = !decision || decision.action === "none" || goesToCards;
  const named = offers && searched && requestedContent ? namedOpening(work, cards) : undefined;
  const picks: unknown[] = named ? [named.cardId] : offers ? args.extensions : [];
  const resolved = canSearchCards ? resolveFreeChatCardIds(picks, cards) : picks;
  if (picks.length > 0 && resolved.length === 0) return undefined;
  const completed = searched && offers && !named;
  const ids = completed ? freeChatRecommendedIds(picks, cards, { requested: requestedContent, unseenOnly }) : resolved;

  const opening = requestedContent ? (named ?? resolveCardOpening(args.cardOpening, cards)) : undefined;
  // The choice of cards has nothing to add to the word that the learner lacked when they asked for them.
  const helped = searched && turn.expressionHelp && args.expressionHelp == null;
  const reportsHelp = "expressionHelp" in args || !engine.minimalPolicy;
  const fields = {
    onboarding: parseOnboardingEvent(args.onboarding) ?? turn.onboarding,
    ...(reportsHelp && !helped && { expressionHelp: parseExpressionHelp(args.expressionHelp) }),
    ...(work.learnsInterests && { interestUpdates: distinctFreeChatInterestUpdates(args.interestUpdates) }),
    ...(work.review && { review: decision }),
    requestedContent,
    unseenOnly,
    extensions: extensionIds(ids, { max: 240, count: 3 }),
    ...(opening && ids.includes(opening.cardId) && { cardOpening: opening }),
  };
  return { fields, picked: picks.length > 0 };
}

/** The card that the learner asked to open by its title, whatever the model picked. */
function namedOpening({ recognition }: TurnWork, cards: readonly FreeChatCard[]): CardOpening | undefined {
  const asked = recognition && nativeRecognitionOpening(recognition, cards);
  return asked?.status === "ready" ? asked.opening : undefined;
}

/**
 * The decision that came within the call, or follows from a search: whoever asks for something else to do ends a review
 * that was offered or running, also when nothing was found, and beside a search no other decision counts.
 */
function reviewDecision(
  { review, turn, searched, words }: TurnWork,
  value: unknown,
): FreeChatReviewEvent | "refused" | undefined {
  if (!review) return undefined;
  const ended = review.status !== "chat" && searched && turn.requestedContent === true;
  if (ended) return allowedFreeChatReviewEvent(review, { action: "finish", requested: false, points: [] });
  if (searched) return undefined;
  const { event } = gateRealtimeFreeChatReview(resolveFreeChatReviewSources(review, value), words);
  const allowed = event && allowedFreeChatReviewEvent(review, event);
  return value != null && !allowed ? "refused" : allowed;
}
