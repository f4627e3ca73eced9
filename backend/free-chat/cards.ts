import { randomUUID } from "node:crypto";
import { ApiError } from "../../src/api/api-error";
import type { BackendContext } from "../context";
import { currentSession } from "./current-session";
import { noted, type OfferedCard, type Session } from "./sessions";

/** Shows cards in the learner's chat until they choose one or go on chatting. */
export function offerCards(context: BackendContext, learner: string, cards: OfferedCard[]): Session {
  return noted(context, currentSession(context, learner), { offers: { id: randomUUID(), cards } });
}

export function dismissCards(context: BackendContext, session: Session): Session {
  return noted(context, session, { offers: undefined });
}

/** Opens a card: it runs in place of the chat until the learner returns. */
export function selectCard(context: BackendContext, session: Session, cardId: unknown, resumeVoice: boolean): Session {
  const child = session.notes.offers?.cards.find(({ id }) => id === cardId);
  if (!child) throw new ApiError("This card is no longer offered.", 409);
  return noted(context, session, { child, selectionId: randomUUID(), resumeVoice, offers: undefined });
}

export function returnFromCard(context: BackendContext, session: Session): Session {
  const { selectionId, resumeVoice = false } = session.notes;
  if (!selectionId) return session;
  const cardVoiceReturn = { id: selectionId, enabled: resumeVoice };
  return noted(context, session, { child: undefined, selectionId: undefined, cardVoiceReturn });
}
