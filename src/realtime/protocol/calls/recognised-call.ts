/*
 * Makes a free-chat call agree with the recognition of what the learner wants.
 * `followRecognitionOrEnd` first looks for a card query, then for a review decision, then keeps
 * the tool and rebuilds its arguments. It changes the call in place, so later steps see the new
 * name and arguments. A mismatch that the model can mend is sent back through `repairCall`; one
 * that contradicts the recognition fails the turn through `refuse`. A recognition that the turn
 * already holds takes precedence over the one in the call.
 */
import { type JsonRecord, record } from "../../../common/read-json";
import { freeChatReviewPracticeContext, parseFreeChatReviewAttempt } from "../../../learning/review/practice-attempts";
import { promptText } from "../../../prompt-policy/prompt-text";
import { CARD_SEARCH_TOOL, namedTool, READING_TOOL, REVIEW_TOOL } from "../offered-tools";
import {
  nativeRecognitionCardQuery,
  nativeRecognitionReview,
  recognitionMemoryFields,
} from "../recognition/recognition-actions";
import { groundedRecognitionObservations, type Recognition } from "../recognition/recognition-contract";
import { nativeRecognitionValidationFeedback } from "../recognition/recognition-feedback";
import { reviewFocusEnabled, separateReviewTools } from "../review-stage";
import { failTurn } from "../turn/settle-turn";
import type { TurnEngine } from "../turn/turn-engine";
import type { TurnWork } from "../turn/turn-work";
import type { SilentAnswer } from "./silent-answer";
import { repairCall } from "./tool-call-repair";

/** Requests that control the app rather than the conversation: they interrupt a practice without an assessment. */
export const APP_CONTROL_INTENTS: ReadonlySet<string> = new Set([
  "set_volume",
  "set_speech_rate",
  "set_mute",
  "control_playback",
  "set_captions",
  "set_input_mode",
  "navigate_app",
  "update_preferences",
  "change_topic",
  "pause_invitations",
  "resume_invitations",
  "stop_activity",
]);

/**
 * With one of these intents, arguments of the plain tool are read as a review decision even when
 * no `review` object came with them.
 */
const REVIEW_INTENTS: ReadonlySet<string> = new Set([
  "request_review",
  "decline_review",
  "accept_invitation",
  "decline_invitation",
  "skip_invitation",
  "practice_review",
]);

/**
 * Once given, such an answer clears the offers and the onboarding in `readingArguments`, so the
 * reply doesn't invite again.
 */
const INVITATION_ANSWERS: ReadonlySet<string> = new Set(["accept_invitation", "decline_invitation", "skip_invitation"]);

/** While practising the learner asks for something of the app: that is no try, whatever the model makes of it. */
export function interruptsPractice({ work, call }: SilentAnswer, heard: Recognition): boolean {
  if (work.review?.status !== "practice" || call.name !== REVIEW_TOOL) return false;
  const { intent, needsClarification } = wanted(work, heard);
  // An unclear request counts as an interruption as well, so a doubtful utterance is not assessed
  // as a try.
  return needsClarification || (intent !== null && APP_CONTROL_INTENTS.has(intent.id));
}

function wanted(work: TurnWork, heard: Recognition): Recognition {
  // A new recognition is first held against the learner's words in this turn; one that the turn
  // already has is taken as it stands.
  return work.recognition ?? groundedRecognitionObservations(heard, work.words, true);
}

/**
 * What the learner wants decides what the app does, not the tool that the model chose: the call becomes a card search,
 * a review decision or the plain reading tool, with arguments that follow from the recognition. Nothing when the call was
 * refused.
 */
export function followRecognitionOrEnd(
  answer: SilentAnswer,
  heard: Recognition,
  received: JsonRecord,
): true | undefined {
  const { engine, work, call } = answer;
  const { review } = work;
  const recognition = wanted(work, heard);
  const practising = review?.status === "practice";

  // When the recognition holds no query, the one kept from an invitation serves instead.
  const query = nativeRecognitionCardQuery(recognition) ?? work.invitationQuery;
  // Only the first plain call loses its own decisions. Once the turn has a recognition, or in a
  // practice, its arguments stay as they came.
  const firstReading = call.name === READING_TOOL && !practising && !work.recognition;
  const args = firstReading ? withoutOwnDecisions(answer, received) : received;
  // A card query wins over a review: with one at hand, no review decision is even worked out.
  const decision = query ? null : reviewInReading(answer, recognition, args);

  if (call.name === CARD_SEARCH_TOOL || (query && canSearch(answer))) {
    // The model chose the search by itself and neither the recognition nor an invitation gives a
    // query, so the turn fails.
    if (!query) return refuse(answer, "The unified recognition did not authorize a card search.");
    // Saved on the call first, because `become` replaces the arguments with ones built from the
    // query alone.
    call.expressionHelp ??= args.expressionHelp;
    call.become(CARD_SEARCH_TOOL, searchArguments(engine, query));
  } else if (decision) {
    call.become(REVIEW_TOOL, { ...decision });
  } else if (call.name === REVIEW_TOOL && review) {
    const allowed = nativeRecognitionReview(recognition, args, review, reviewFocusEnabled(work));
    if (!allowed) return refuseDecision(answer, recognition, args);
    call.arguments = { ...allowed };
  } else if (call.name === READING_TOOL) {
    const unexplained = recognition.intent?.id === "language_help" && !practising && !("expressionHelp" in args);
    // The learner asked for help with the language and the call says nothing of it. That can be
    // mended, so the model is asked again.
    if (unexplained) return repairCall(answer, promptText("expressionHelpMissing"));
    call.arguments = readingArguments(work, recognition, args);
  }
  // Kept on the call only when it is new, so a recognition that the turn already holds isn't
  // carried a second time.
  call.recognition = work.recognition ? undefined : recognition;
  return true;
}

/** The plain tool as if the model had decided nothing: offers, searches and reviews follow from the recognition. */
function withoutOwnDecisions({ engine, work }: SilentAnswer, received: JsonRecord): JsonRecord {
  const { review: _review, ...args } = received;
  // The later spreads override what the model sent. `unseenOnly`, `cardOpening` and `review` are
  // reset only where the session or the call has them, so no foreign field slips in.
  return {
    ...args,
    extensions: [],
    requested: false,
    ...((engine.noveltyEnabled || "unseenOnly" in args) && { unseenOnly: false }),
    ...("cardOpening" in args && { cardOpening: null }),
    ...("review" in received && !separateReviewTools(engine, work) && { review: null }),
  };
}

/** The learner wants something to do, and cards for it can be found. */
export function asksForCards(answer: SilentAnswer, recognition: Recognition): boolean {
  return nativeRecognitionCardQuery(recognition) !== null && canSearch(answer);
}

function canSearch({ engine, work, call }: SilentAnswer): boolean {
  // The search tool itself is not in this list: `followRecognitionOrEnd` handles it by name,
  // whether or not this returns true.
  const replaceable = call.name === READING_TOOL || call.name === REVIEW_TOOL;
  const offered = namedTool(engine.sessionTools, CARD_SEARCH_TOOL) !== undefined;
  // `work.searched` keeps a turn that has already searched from being turned into another search.
  return replaceable && offered && engine.canSearchCards && !work.searched;
}

function searchArguments({ cardSearchVersion, noveltyEnabled }: TurnEngine, query: JsonRecord): JsonRecord {
  const { unseenOnly, mode, ...rest } = query;
  return {
    ...rest,
    mode: cardSearchVersion === 3 && mode === "mixed" ? "single_mixed_exercise" : mode,
    ...(noveltyEnabled && { unseenOnly }),
  };
}

/** A review decision that came with the plain tool, when the review has a tool of its own. */
function reviewInReading({ engine, work, call }: SilentAnswer, recognition: Recognition, args: JsonRecord) {
  const { review } = work;
  if (call.name !== READING_TOOL || !review || !separateReviewTools(engine, work)) return null;
  const embedded = record(args.review);
  // In a practice an embedded `review` object is enough, whatever the intent; outside it, the
  // intent must be one of the review intents.
  const asked = REVIEW_INTENTS.has(recognition.intent?.id ?? "") || (review.status === "practice" && embedded);
  return asked ? nativeRecognitionReview(recognition, embedded ?? args, review, reviewFocusEnabled(work)) : null;
}

/** A try at the right sentence whose assessment is missing can be asked for again; anything else contradicts itself. */
function refuseDecision(answer: SilentAnswer, recognition: Recognition, args: JsonRecord): undefined {
  const { intent } = recognition;
  const { work, call } = answer;
  const { review } = work;
  // The sentence in hand. Without a review it is undefined, and the status test below already
  // fails.
  const point = review?.points[review.index];
  const assessable =
    review?.status === "practice" &&
    intent?.id === "practice_review" &&
    intent.parameters.source === point?.sourceId &&
    (args.action === "none" || args.action === "next") &&
    !parseFreeChatReviewAttempt(args.attempt) &&
    !freeChatReviewPracticeContext(review.progress?.[review.index]).choiceRequired;
  if (!assessable) return refuse(answer, "Review metadata does not match the recognized intent or accepted target.");
  const code = "practice_review_missing_assessment";
  const issues = [{ path: ["attempt"], code, message: code }];
  const schema = work.offered.get(call.name);
  // `readCallOrAskAgain` took the recognition out of the arguments; it is put back so that the
  // feedback is given on the call as a whole.
  return repairCall(answer, nativeRecognitionValidationFeedback(issues, { ...args, recognition }, schema, "root"));
}

function readingArguments(work: TurnWork, recognition: Recognition, args: JsonRecord): JsonRecord {
  const { intent, needsClarification } = recognition;
  const { profile: proposed, interestUpdates: _updates, ...rest } = args;
  // Profile and interests are worked out from the recognition. The model's profile goes in only as
  // a proposal, and its interest updates are dropped.
  const { profile, interestUpdates } = recognitionMemoryFields(recognition, proposed);
  const invites = record(rest.onboarding)?.action === "invite";
  const answersInvitation = !work.recognition && INVITATION_ANSWERS.has(intent?.id ?? "");
  return {
    ...rest,
    ...(invites && (intent || needsClarification) && { onboarding: null }),
    ...(answersInvitation && { extensions: [], requested: false, onboarding: null }),
    ...(work.asksProfile && { profile }),
    ...(work.learnsInterests && { interestUpdates }),
  };
}

function refuse({ engine, work }: SilentAnswer, reason: string): undefined {
  // Gives nothing back, so callers can return it directly and `decideOrAskAgain` stops there.
  failTurn(engine, work, reason);
}
