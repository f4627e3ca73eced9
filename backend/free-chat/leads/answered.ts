import type { BackendContext } from "../../context";
import { cardsLeftAfter } from "../cards";
import type { ChatSession, SessionNotes } from "../chat-sessions";
import { keepOnboarding, practiceOf } from "./newcomers";
import { leadsAfter } from "./pace";

type Said = { words: string; refused: boolean };

/**
 * The notes after an exchange, in which the learner has answered whatever the coach had brought up, if only by talking on.
 * Who does that, leaves the cards or wants those of another kind doesn't want to try the kind of practice that was introduced.
 */
export function withAnswer(
  context: BackendContext,
  session: ChatSession,
  notes: Partial<SessionNotes>,
  { words, refused }: Said,
): Partial<SessionNotes> {
  const after = { ...leadsAfter(context, session, { refused }), ...notes };
  const { leads, offers, cardOpening } = { ...session.notes, ...after };
  const { open } = session.notes.leads ?? {};
  const declines = refused && open?.kind === "onboarding";
  const introduced = open?.kind === "onboarding" && open.practice;
  const wantsOthers = introduced && after.offers && !after.offers.cards.some((card) => practiceOf(card) === introduced);
  const mayStillTry =
    leads?.open !== undefined || (!wantsOthers && (offers !== undefined || cardOpening !== undefined));
  if (declines || !mayStillTry)
    keepOnboarding(context, session, { action: declines ? "decline" : "skip", quote: words });
  // Once there is something else to choose or to do, the cards before are forgotten.
  const cardsLeft = offers || cardOpening ? undefined : cardsLeftAfter(context, session, words);
  return { cardsLeft, ...after };
}
