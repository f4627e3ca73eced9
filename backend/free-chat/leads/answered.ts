import type { BackendContext } from "../../context";
import type { ChatSession, SessionNotes } from "../chat-sessions";
import { keepOnboarding } from "./newcomers";
import { leadsAfter } from "./pace";

type Said = { words: string; refused: boolean };

/**
 * The notes after an exchange, in which the learner has answered whatever the coach had brought up, if only by talking on.
 * Who does that, or leaves the cards, doesn't want to try the kind of practice that was introduced.
 */
export function withAnswer(
  context: BackendContext,
  session: ChatSession,
  notes: Partial<SessionNotes>,
  { words, refused }: Said,
): Partial<SessionNotes> {
  const after = { ...leadsAfter(context, session, { refused }), ...notes };
  const { leads, offers, cardOpening } = { ...session.notes, ...after };
  const declines = refused && session.notes.leads?.open?.kind === "onboarding";
  const mayStillTry = leads?.open !== undefined || offers !== undefined || cardOpening !== undefined;
  if (declines || !mayStillTry)
    keepOnboarding(context, session, { action: declines ? "decline" : "skip", quote: words });
  return after;
}
