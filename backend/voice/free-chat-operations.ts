import type { Recognition } from "../../src/realtime/protocol/recognition/recognition-contract";
import { reviewAssessmentBasis } from "../../src/realtime/protocol/requests/review-tool-schemas";
import type { SpokenPreferenceReceipt } from "../../src/realtime/protocol/turn-client-types";
import type { BackendContext } from "../context";
import { spoken } from "../free-chat/coach/phrase";
import { farewell } from "../free-chat/coach/small-talk";
import { conversationInstructions } from "../free-chat/instructions";
import { reviewContext } from "../free-chat/reviews/session-review";
import { sessionAnswer } from "../free-chat/session-answer";
import { noted, type Session } from "../free-chat/sessions";
import { keepTurn } from "../free-chat/turns";
import { carriedOut, routed } from "./operations";

type Wish = { recognition: Recognition; requestId: string; learnerText: string };

/** Does what the learner wants in free chat, and prepares what the coach answers. */
export function carriedOutInChat(context: BackendContext, session: Session, wish: Wish): SpokenPreferenceReceipt {
  const { recognition, requestId } = wish;
  const done = operation(context, session, wish);
  return {
    ok: true,
    persisted: false,
    ...done,
    recognitionExecution: {
      ...done.recognitionExecution,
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

const reviewWishes = [
  "practice_review",
  "request_review",
  "accept_invitation",
  "decline_invitation",
  "skip_invitation",
  "decline_review",
];

function operation(context: BackendContext, session: Session, wish: Wish): SpokenPreferenceReceipt {
  const { intent, needsClarification } = wish.recognition;
  const { id } = intent ?? {};
  const practising = session.notes.review?.status === "practice";
  if (!needsClarification) {
    if (id ? reviewWishes.includes(id) : practising) return reviewDecision(context, session);
    if (id === "request_content" || id === "open_content") {
      return { recognitionExecution: routed("freeChatCardSearch", { outcome: "native_search_pending" }) };
    }
    if (id === "stop_activity") return goodbye(context, session, wish);
  }
  return carriedOut(context, session.learner, wish.recognition);
}

/** The app decides on the review itself; in practice it checks that both sides mean the same sentence. */
function reviewDecision(context: BackendContext, session: Session): SpokenPreferenceReceipt {
  const basis = reviewAssessmentBasis(reviewContext(context, session));
  const program = { outcome: "native_review_pending", ...(basis && { reviewAssessmentBasis: basis }) };
  return { recognitionExecution: routed("applyFreeChatReview", program) };
}

/** The conversation is over at once, so the app doesn't save this turn. */
function goodbye(context: BackendContext, session: Session, { requestId, learnerText }: Wish): SpokenPreferenceReceipt {
  keepTurn(context, { session: session.id, request: requestId, learner: learnerText, coach: spoken([farewell]) });
  const ended = noted(context, session, { closedAt: context.clock.now() });
  return {
    recognitionExecution: routed("endConversation", { outcome: "ended" }),
    conversationEnded: true,
    conversationState: sessionAnswer(context, ended),
  };
}
