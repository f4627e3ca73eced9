import type { FreeChatMessage } from "../../learning/free-chat-state";
import { learnerId } from "../../learning/messages/turn-ids";
import type { FreeChatView } from "../session/chat-view";

/** What the chat says under a message, beside its text. */
export type MessageNotes = {
  /** The learner's words are being sent, or may not have arrived. */
  delivery?: "sending" | "unconfirmed";
  /** The learner's try in a practice was saved, but couldn't be judged. */
  saved?: boolean;
  /** The missing reply: being made, or to be asked for again, with or without the review that it waits for. */
  reply?: "pending" | "continue-review" | "retry";
};

type NotedChat = Pick<
  FreeChatView,
  "state" | "working" | "sendingText" | "storedIds" | "backgroundReview" | "refusedTurns"
>;

export function messageNotes(message: FreeChatMessage, chat: NotedChat): MessageNotes {
  return {
    delivery: deliveryOf(message, chat),
    saved: message.unassessed,
    reply: replyOf(message, chat),
  };
}

function deliveryOf({ id }: FreeChatMessage, { refusedTurns, sendingText, storedIds, working }: NotedChat) {
  if (refusedTurns.some((turn) => id === learnerId(turn.id))) return "unconfirmed";
  if (!sendingText || id !== learnerId(sendingText.requestId) || storedIds.has(id)) return undefined;
  return working ? "sending" : "unconfirmed";
}

function replyOf({ unansweredRequestId: request }: FreeChatMessage, { state, backgroundReview }: NotedChat) {
  if (!request || state.closed || (backgroundReview?.empty && backgroundReview.requestId === request)) return undefined;
  if (state.replyRequest?.id === request && state.replyRequest.status === "pending") return "pending";
  return state.reviewPreparation?.requestId === request ? "continue-review" : "retry";
}
