import { randomUUID } from "node:crypto";
import type { BackendContext } from "../context";
import { type ChatSession, noted, sessionOf } from "../free-chat/chat-sessions";
import { isGoodMoment } from "../free-chat/conversation";
import { lastTurn } from "../free-chat/current-session";
import { conversationInstructions } from "../free-chat/instructions";
import { broughtUp } from "../free-chat/leads/bring-up";
import { dueLead } from "../free-chat/leads/due-lead";
import { prepareAhead } from "../free-chat/reviews/prepare-ahead";
import { reviewContext } from "../free-chat/reviews/session-review";
import { sessionAnswer } from "../free-chat/session-answer";
import { keepTurn } from "../free-chat/turns";
import { saidUpTo } from "../free-chat/typed-question";
import type { SpokenTurn } from "./spoken-turn";

/**
 * After a spoken turn that may be followed by an invitation: finds out in the background whether this is a good moment.
 * Where nobody can tell, the next turn brings another chance.
 */
export function findGoodMoment(
  context: BackendContext,
  { learner, id }: ChatSession,
  { requestId: request, user: words }: SpokenTurn,
): void {
  const { isGoodMoment: judge, inDanger } = context.mind;
  const session = sessionOf(context, learner, id);
  const { words: invitation } = dueLead(context, session) ?? {};
  if (!judge || !invitation) return;
  const talk = saidUpTo(context, session, request);
  const judged = async () => {
    // Asked at once, it comes before the search for mistakes in this turn.
    const good =
      (await judge(talk, invitation)) && !(await inDanger({ id: request, words, before: () => talk, aloud: true }));
    if (good) noted(context, sessionOf(context, learner, id), { goodMoment: request });
  };
  judged().catch(() => {});
}

function isGoodAfter(context: BackendContext, session: ChatSession): boolean {
  if (!context.mind.isGoodMoment) return isGoodMoment(context, session);
  return session.notes.goodMoment === lastTurn(context, session)?.request;
}

/** In a quiet moment of a voice conversation the coach brings up what is due. */
export function invitedBetweenTurns(context: BackendContext, session: ChatSession) {
  const isGood = isGoodAfter(context, session);
  const lead = isGood ? dueLead(context, session) : undefined;
  if (!lead?.words) return answer(context, session);
  const request = randomUUID();
  const { words: text } = lead;
  const notes = broughtUp(context, session, lead, { request, learner: "", coach: text });
  keepTurn(context, { session: session.id, request, coach: text });
  const offered = noted(context, session, notes);
  prepareAhead(context, offered);
  return { ...answer(context, offered), state: sessionAnswer(context, offered), id: `c_${request}`, text };
}

function answer(context: BackendContext, session: ChatSession) {
  return {
    account: session.learner,
    learningReview: reviewContext(context, session),
    sessionInstructions: conversationInstructions(context, session.learner),
  };
}
