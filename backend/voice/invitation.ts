import { randomUUID } from "node:crypto";
import type { BackendContext } from "../context";
import { type ChatSession, noted } from "../free-chat/chat-sessions";
import { invitationTo, sentenceToPractise } from "../free-chat/conversation";
import { lastTurn } from "../free-chat/current-session";
import { conversationInstructions } from "../free-chat/instructions";
import { decided, reviewContext } from "../free-chat/reviews/session-review";
import { sessionAnswer } from "../free-chat/session-answer";
import { keepTurn } from "../free-chat/turns";

/**
 * In a quiet moment of a voice conversation the coach invites to practise, if it is time, there is a sentence, and no
 * cards wait for an answer.
 */
export function invitedBetweenTurns(context: BackendContext, session: ChatSession) {
  const { offers, cardOpening } = session.notes;
  const point = !offers && !cardOpening && sentenceToPractise(context, session, lastTurn(context, session)?.learner);
  if (!point) return answer(context, session);
  const request = randomUUID();
  const text = invitationTo(point.original);
  const offer = { action: "offer", requested: false, points: [] } as const;
  const notes = decided(context, session, { ...offer, points: [] }, { request, learner: "", coach: text });
  keepTurn(context, { session: session.id, request, coach: text });
  const offered = noted(context, session, notes);
  return { ...answer(context, offered), state: sessionAnswer(context, offered), id: `c_${request}`, text };
}

function answer(context: BackendContext, session: ChatSession) {
  return {
    account: session.learner,
    learningReview: reviewContext(context, session),
    sessionInstructions: conversationInstructions(context, session.learner),
  };
}
