/*
 * Turns one recognised spoken wish into the receipt that tells the app what was done and how the
 * coach should reply. A handler is picked by the intent's id, and its result is then wrapped with
 * the recognition itself and with the reply instructions. Settings and goodbyes take effect here
 * at once, while reviews and card searches are only marked as pending under the name of a handler.
 * The session's notes are the shared state: a review in practice changes what an unspecific intent
 * leads to.
 */
import type { JsonRecord } from "../../src/common/read-json";
import type { Recognition, RecognitionExecution } from "../../src/realtime/protocol/recognition/recognition-contract";
import { reviewAssessmentBasis } from "../../src/realtime/protocol/requests/review-tool-schemas";
import { recognitionSpokenCommand, type SpokenPreferenceCommand } from "../../src/realtime/protocol/spoken-preferences";
import type { SpokenPreferenceReceipt } from "../../src/realtime/protocol/turn-client-types";
import type { BackendContext } from "../context";
import { spoken } from "../free-chat/coach/phrase";
import { farewell } from "../free-chat/coach/small-talk";
import { conversationInstructions } from "../free-chat/instructions";
import { reviewContext } from "../free-chat/reviews/session-review";
import { sessionAnswer } from "../free-chat/session-answer";
import { noted, type Session } from "../free-chat/sessions";
import { changeSpokenSettings } from "../free-chat/spoken-settings";
import { keepTurn } from "../free-chat/turns";
import { preferencesOf } from "../learner/preferences";

type Wish = { recognition: Recognition; requestId: string; learnerText: string };

/** Does what the learner wants, as far as it can be done, and prepares what the coach answers. */
export function carriedOut(context: BackendContext, session: Session, wish: Wish): SpokenPreferenceReceipt {
  const { recognition, requestId } = wish;
  // This runs before the instructions below are built, so they are made from the context as it
  // stands after any change of settings.
  const done = operation(context, session, wish);
  const { recognitionExecution } = done;
  // The order of the spreads matters. A result from `settings` brings `persisted: true` and
  // replaces the false above it, while a refusal leaves it false. The execution is then merged
  // once more, so that the recognition is added without losing routing and program.
  return {
    ok: true,
    persisted: false,
    ...done,
    recognitionExecution: {
      ...recognitionExecution,
      recognizedIntent: recognition.intent,
      recognitionObservation: recognition,
    },
    conversationReply: {
      requestId,
      status: "prepared",
      instructions: conversationInstructions(context, session.learner),
    },
  };
}

function operation(context: BackendContext, session: Session, wish: Wish): SpokenPreferenceReceipt {
  const { intent, needsClarification } = wish.recognition;
  const practising = session.notes.review?.status === "practice";
  // An unclear wish ends here, before any handler, so not even a likely goodbye closes the session
  // or changes a setting.
  if (needsClarification) return { recognitionExecution: refused("needs_clarification") };
  switch (intent?.id) {
    case "practice_review":
    case "request_review":
    case "accept_invitation":
    case "decline_invitation":
    case "skip_invitation":
    case "decline_review":
      // Yes and no take the same way, since nothing is decided here; the recognition that is added
      // to the receipt still tells them apart.
      return reviewDecision(context, session);
    case "request_content":
    case "open_content":
      return { recognitionExecution: routed("freeChatCardSearch", { outcome: "native_search_pending" }) };
    case "set_captions":
    case "update_preferences":
    case "set_speech_rate":
      return settings(context, session, wish);
    case "stop_activity":
      return goodbye(context, session, wish);
    case "change_topic":
    case "language_help":
    case "respond_to_profile_question":
    case undefined:
      // During practice, words without a clear wish may be a try at the sentence, so they go to
      // the review. The same words outside practice need no operation.
      return practising ? reviewDecision(context, session) : { recognitionExecution: conversation };
    default:
      return { recognitionExecution: refused("unsupported") };
  }
}

/** The reply itself is all that is needed. */
const conversation: RecognitionExecution = {
  routing: { status: "no_intent", handler: null, reason: null },
  program: { outcome: "no_business_intent" },
};

function refused(status: "unsupported" | "needs_clarification"): RecognitionExecution {
  return { routing: { status, handler: null, reason: null }, program: { outcome: "not_executed" } };
}

/**
 * The outcome in `program` tells how far things are: "applied" and "ended" are done, the pending
 * ones are left to the app.
 */
function routed(handler: string, program: JsonRecord): RecognitionExecution {
  return { routing: { status: "routed", handler, reason: null }, program };
}

/** The app decides on the review itself; in practice it checks that both sides mean the same sentence. */
function reviewDecision(context: BackendContext, session: Session): SpokenPreferenceReceipt {
  const basis = reviewAssessmentBasis(reviewContext(context, session));
  const program = { outcome: "native_review_pending", ...(basis && { reviewAssessmentBasis: basis }) };
  return { recognitionExecution: routed("applyFreeChatReview", program) };
}

function settings(context: BackendContext, { learner }: Session, { recognition }: Wish): SpokenPreferenceReceipt {
  const changes = changesOf(recognition);
  // Without any change nothing is written, and the receipt keeps `persisted: false`.
  if (!changes) return { recognitionExecution: refused("unsupported") };
  changeSpokenSettings(context, learner, changes);
  return {
    ...savedSettings(context, learner),
    recognitionExecution: routed("changePreferences", { outcome: "applied" }),
  };
}

function changesOf(recognition: Recognition): SpokenPreferenceCommand["changes"] | undefined {
  const { intent } = recognition;
  if (intent?.id !== "set_captions") return recognitionSpokenCommand(recognition)?.changes;
  const { captions } = intent.parameters;
  // "show" gives `{ captions: true }` and another value that is set gives false. A missing value
  // gives undefined, which `settings` answers as unsupported.
  return captions ? { captions: captions === "show" } : undefined;
}

/** What the running connection and the open screens take over. */
export function savedSettings(context: BackendContext, learner: string) {
  const preferences = preferencesOf(context, learner);
  const livePreferences = {
    instructions: conversationInstructions(context, learner),
    speed: preferences.playbackSpeed ?? 1,
  };
  return { persisted: true, preferences, livePreferences };
}

/** The conversation is over at once, so the app doesn't save this turn. */
function goodbye(context: BackendContext, session: Session, { requestId, learnerText }: Wish): SpokenPreferenceReceipt {
  keepTurn(context, { session: session.id, request: requestId, learner: learnerText, coach: spoken(farewell) });
  // The answer below is built from the session that this returns, which has the end noted, and not
  // from the one passed in.
  const ended = noted(context, session, { closedAt: context.clock.now() });
  return {
    recognitionExecution: routed("endConversation", { outcome: "ended" }),
    conversationEnded: true,
    conversationState: sessionAnswer(context, ended),
  };
}
