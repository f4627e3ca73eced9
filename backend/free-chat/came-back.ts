import { randomUUID } from "node:crypto";
import { aside } from "../coach/memory";
import { spoken } from "../coach/phrase";
import { howWas, howWasIt } from "../coach/small-talk";
import type { BackendContext } from "../context";
import { libraryCards } from "../library/library-cards";
import { allTopics } from "../topics/all-topics";
import type { ChatSession, OfferedCard, SessionNotes } from "./chat-sessions";
import { countExchanges, keepTurn } from "./turns";

/** What the coach remembers of a card that the learner leaves. */
export function leftCard(context: BackendContext, learner: string, { id, title, resourceId }: OfferedCard) {
  const text = libraryCards(context, learner).find((card) => card.id === id);
  return { title, about: text?.description ?? allTopics.find((topic) => topic.id === resourceId)?.summary };
}

/** Tells the model which card the learner has just left, so that it knows what “It was good!” is about. */
export function cameBack(context: BackendContext, session: ChatSession): string | undefined {
  const { cameBackFrom: card } = session.notes;
  if (!card || countExchanges(context, session) >= card.until) return undefined;
  const { title, about } = card;
  return `They have just come back from ${JSON.stringify(title)}, which they had opened here.${about ? ` ${about}` : ""}`;
}

/**
 * The coach asks about the story that the learner has heard to its end, or the topic in which they have said something. A
 * voice reads that out for whoever had been talking.
 */
export function askedAbout(
  context: BackendContext,
  { id, notes }: ChatSession,
  hasSpoken: boolean,
): Partial<SessionNotes> {
  const { child, heardToEnd, review, leads, coach } = notes;
  const wasThere = child?.kind === "topic" ? hasSpoken : heardToEnd;
  if (!child || !wasThere || (review && review.status !== "chat")) return {};
  keepTurn(context, { session: id, request: randomUUID(), coach: spoken([howWas], { title: child.title }) });
  // What the coach had brought up before the card is no longer open.
  return { coach: { ...aside(coach, howWasIt), put: 1 }, leads: leads && { ...leads, open: undefined } };
}
