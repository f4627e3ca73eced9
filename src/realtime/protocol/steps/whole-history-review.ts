/*
 * Decides whether a silent call starts a review, and if so has the backend prepare the learner's
 * history for it. The start check reads the decision from either tool and yields a focus, which is
 * then passed to the preparation. Prepared material replaces the turn's review and instructions
 * first; after that the review is accepted at once or the model is asked to choose points.
 * `work.history` marks that preparation has begun, and each wait is followed by a check that the
 * turn is still current.
 */
import { hasOnlyKeys, type JsonRecord, record } from "../../../common/read-json";
import { freeChatReviewSourceHandles } from "../../../learning/review/review-decision-tool";
import { allowedFreeChatReviewEvent, freeChatReviewEvent } from "../../../learning/review/review-state";
import { promptText } from "../../../prompt-policy/prompt-text";
import { answerCall, type SilentAnswer } from "../calls/silent-answer";
import type { ToolCall } from "../calls/tool-call";
import { READING_TOOL, REVIEW_TOOL } from "../offered-tools";
import { cardSelectionResult } from "../requests/card-selection-result";
import { requestSilentAnswer } from "../requests/silent-request";
import { acceptReview, reviewFocusEnabled, separateReviewTools, startsDueReview } from "../review-stage";
import type { TurnEngine } from "../turn/turn-engine";
import type { TurnWork } from "../turn/turn-work";
import { whileCurrent } from "../turn/while-current";
import type { PreparedFreeChatReview } from "../turn-client-types";
import { freeChatReviewWireFocus } from "./review-wire";

/** The learner agrees to a review: before any point is chosen, the backend prepares their whole history. */
export function historyReviewStart(answer: SilentAnswer): { focus: string | null | undefined } | undefined {
  const { engine, work } = answer;
  // `work.history` is set as soon as preparation begins, which is what keeps it to one attempt in
  // a turn.
  if (!canPrepareHistory(engine, work) || work.history) return undefined;
  const decision = startDecision(answer);
  if (!decision) return undefined;
  // A due review needs a well-formed decision but not an "accept", and it starts without a focus.
  if (startsDueReview(work)) return { focus: null };
  // An "accept" with `requested` false counts only as the answer to an offer: with status
  // "offered" it starts a review, with status "chat" it does not.
  const agreed = decision.action === "accept" && (decision.requested === true || work.review?.status === "offered");
  const focus = reviewFocusEnabled(work) ? freeChatReviewWireFocus(decision.focus) : undefined;
  // Null is a valid focus, while undefined means the value was not understood. Only with focus
  // enabled does undefined block the start.
  const unclear = reviewFocusEnabled(work) && focus === undefined;
  return agreed && !unclear ? { focus } : undefined;
}

export function canPrepareHistory({ port }: TurnEngine, { review }: TurnWork): boolean {
  // A port without `prepareReviewEnabled` counts as enabled, as long as it can prepare at all.
  const offered = port.prepareReview !== undefined && (port.prepareReviewEnabled?.() ?? true);
  return offered && review !== undefined && review.status !== "practice";
}

/** The review decision of a call that could start a review; nothing for a call of another kind or form. */
function startDecision({ engine, work, call }: SilentAnswer): JsonRecord | undefined {
  const args = call.arguments ?? {};
  if (call.name === READING_TOOL) {
    if (!Array.isArray(args.extensions) || typeof args.requested !== "boolean") return undefined;
    // The parsed event serves only as a test of form. The raw record is returned because the
    // caller still reads `focus` from it.
    return freeChatReviewEvent(args.review) && record(args.review);
  }
  if (call.name !== REVIEW_TOOL || !separateReviewTools(engine, work)) return undefined;
  if (!reviewFocusEnabled(work)) return freeChatReviewEvent(args) && args;
  // The key must be present even when there is no focus, so leaving it out differs from sending
  // null.
  const intent = hasOnlyKeys(args, ["action", "requested", "focus"]) && "focus" in args;
  return intent && typeof args.requested === "boolean" ? args : undefined;
}

/**
 * Waits for the prepared history, at most once in a turn. With the backend's own choice of points the review starts at
 * once; otherwise the model is asked to select them. A failure is never mentioned: the turn is answered as ordinary
 * conversation.
 */
export async function prepareHistoryOrAskAgain(
  engine: TurnEngine,
  work: TurnWork,
  call: ToolCall | undefined,
  focus: string | null | undefined,
): Promise<JsonRecord | undefined> {
  // Set before the first await, so that a further check in this turn already finds it.
  work.history = {};
  work.mark("review_preparation_started");
  let output: JsonRecord | undefined;

  const prepare = async () => {
    const prepared = await engine.port.prepareReview?.(work.turn.id, work.index, focus);
    if (!engine.isCurrent(work)) return;
    work.mark("review_preparation_finished");
    // Checked before `takeOver`, so an incomplete answer never replaces the turn's review.
    if (!prepared?.learningReview?.history || !prepared.sessionInstructions?.trim()) {
      throw new Error("Incomplete review history");
    }
    takeOver(engine, work, prepared);
    if (prepared.reviewDecision) {
      // The backend's choice is held to the same rules, against the review just prepared, and
      // anything but "accept" counts as a failed preparation.
      const event = allowedFreeChatReviewEvent(prepared.learningReview, prepared.reviewDecision);
      if (event?.action !== "accept") throw new Error("Invalid prepared review selection");
      acceptReview(engine, work, event);
      output = { ok: true, ...cardSelectionResult(engine, work) };
    } else {
      work.choices = selectionNotice(engine, work, prepared);
      if (call) answerCall(engine, call, { ok: true, reviewPreparation: true, ...work.choices });
      requestSilentAnswer(engine, work, { selection: true });
    }
  };
  // A failure clears the review from both work and turn, so the reply has none to follow.
  // `work.history` stays set, and the error goes back as output.
  await whileCurrent(engine, work, prepare, () => {
    work.mark("review_preparation_failed");
    work.review = undefined;
    work.turn.review = undefined;
    // What the backend said of the review doesn't hold any more.
    if (work.recognition) work.executionReceipt = work.receiptText = undefined;
    work.instructions = undefined;
    work.replyNote = promptText("reviewNotPrepared");
    output = { ok: false, error: "Complete history could not be loaded. No review has started." };
  });
  // Undefined means that the turn was replaced or that selection was requested, where a given call
  // has already been answered. An object is a result the caller still has to deliver.
  return output;
}

function takeOver(engine: TurnEngine, work: TurnWork, prepared: PreparedFreeChatReview): void {
  work.review = prepared.learningReview;
  // The earlier policy survives when the backend sends none, whereas the teaching and assessment
  // instructions are overwritten even with undefined.
  work.reviewTaskPolicy = prepared.reviewTaskPolicy ?? work.reviewTaskPolicy;
  work.instructions = prepared.sessionInstructions;
  work.history = { selectionInstructions: prepared.reviewSelectionInstructions?.trim() };
  engine.reviewTeachingInstructions = prepared.reviewTeachingInstructions?.trim();
  engine.reviewAssessmentInstructions = prepared.reviewAssessmentInstructions?.trim();
}

function selectionNotice(engine: TurnEngine, work: TurnWork, prepared: PreparedFreeChatReview): JsonRecord {
  if (!separateReviewTools(engine, work)) {
    return {
      notice:
        "Complete owned history is ready. Choose grounded points in the next silent response; no review was accepted yet.",
    };
  }
  return {
    learningReview: freeChatReviewSourceHandles(prepared.learningReview),
    notice:
      "Preparation is complete. The supplied learningReview contains the actual available sources and proposed points. Select useful grounded points now; this preparation result has not yet accepted or taught a review.",
  };
}
