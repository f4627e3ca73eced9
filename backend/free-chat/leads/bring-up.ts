import { keepOffered } from "../../cards/offered-lately";
import type { BackendContext } from "../../context";
import type { ChatSession, SessionNotes } from "../chat-sessions";
import { keepInvitedTo } from "../reviews/invited-points";
import { decided } from "../reviews/session-review";
import { keepQuestion } from "./about-learner";
import type { DueLead } from "./due-lead";
import { keepOnboarding } from "./newcomers";
import { keepLastLead, leadsAfter } from "./pace";

type Exchange = { request: string; learner: string; coach: string };

/** What the chat remembers once the coach has brought something up. */
export function broughtUp(
  context: BackendContext,
  session: ChatSession,
  due: DueLead,
  exchange: Exchange,
): Partial<SessionNotes> {
  keepLastLead(context, session.learner, due.kind);
  if (due.kind === "review") {
    keepInvitedTo(context, session.learner, [due.sentence]);
    return decided(context, session, { action: "offer", requested: false, points: [] }, exchange);
  }
  // Whoever doesn't want the card that was named hears of another one the next time.
  if (due.kind === "cards")
    keepOffered(context, session.learner, { cards: due.cards.slice(0, 1).map((id) => ({ id })) });
  if (due.kind === "profile") keepQuestion(context, session, due.about);
  if (due.kind === "onboarding") keepOnboarding(context, session, { action: "invite", quote: "" });
  const { words: _said, ...lead } = due;
  const after = leadsAfter(context, session, { lead });
  // "Yes, one with a dog" is about these cards, and no longer about those before.
  return due.kind === "profile" ? after : { ...after, cardsLeft: undefined };
}
