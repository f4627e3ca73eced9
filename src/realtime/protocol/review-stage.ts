import {
  FREE_CHAT_CARD_REVIEW_REQUEST,
  FREE_CHAT_DUE_REVIEW_REQUEST,
  type FreeChatReviewEvent,
} from "../../learning/review/review-records";
import type { TurnEngine } from "./turn/turn-engine";
import type { TurnWork } from "./turn/turn-work";

/** The review decision is a tool of its own. Older backends have it as a field of `set_reading_extensions`. */
export function separateReviewTools(engine: TurnEngine, work: TurnWork): boolean {
  return engine.freeChat && engine.cardSearchVersion === 3 && work.review !== undefined;
}

/** The model states only the intent and its focus; the app selects the points. */
export function reviewFocusEnabled({ review }: TurnWork): boolean {
  return !review?.history && review?.status !== "practice";
}

/** The learner pressed the start of the review of the card that they just finished. */
export function startsCardReview(engine: TurnEngine, work: TurnWork): boolean {
  const { turn, review } = work;
  return (
    separateReviewTools(engine, work) &&
    review?.status === "offered" &&
    turn.inputType === "extension" &&
    turn.user === FREE_CHAT_CARD_REVIEW_REQUEST
  );
}

/** The learner pressed the start of the review that is due. */
export function startsDueReview({ turn }: TurnWork): boolean {
  return turn.inputType === "extension" && turn.user === FREE_CHAT_DUE_REVIEW_REQUEST;
}

/** A review decision takes the place of every offer. */
export function acceptReview(engine: TurnEngine, work: TurnWork, event: FreeChatReviewEvent): void {
  Object.assign(work.turn, { review: event, extensions: [], requestedContent: false, unseenOnly: false });
  awaitReviewSave(engine, work, event);
}

/** What changes the review must have reached the backend before the learner goes on. */
export function awaitReviewSave(engine: TurnEngine, { turn }: TurnWork, event: FreeChatReviewEvent): void {
  if (changesReview(event)) engine.reviewSaves.add(turn.id);
}

export function changesReview({ action, attempt, practiceMode }: FreeChatReviewEvent): boolean {
  return action !== "none" || Boolean(attempt) || Boolean(practiceMode);
}

/** How a practice is assessed, as the newest source says. */
export function assessmentInstructions(engine: TurnEngine, work: TurnWork): string | undefined {
  return firstText(
    work.reviewTaskPolicy?.assessment?.instructions,
    engine.reviewAssessmentInstructions,
    engine.port.reviewAssessmentInstructions?.(),
  );
}

export function firstText(...texts: (string | undefined)[]): string | undefined {
  return texts.map((text) => text?.trim()).find(Boolean);
}
