import type { FreeChatCard } from "../../src/learning/cards/practice-modes";
import { normalizeCardTitle } from "../../src/realtime/protocol/recognition/recognition-actions";
import { type Phrase, spoken } from "../coach/phrase";
import { cardWishes, takeOne } from "../coach/small-talk";
import { heard } from "../wishes/heard";
import type { ChatSession, OfferedCard } from "./chat-sessions";
import { asksForCards, chosenAmong, chosenCard, leavesOpenWhich } from "./offers/chosen-card";

/** The cards among which the learner may choose: those on the screen, or those that it had a moment ago. */
const cardsInMind = ({ notes }: ChatSession): readonly OfferedCard[] => (notes.offers ?? notes.cardsLeft)?.cards ?? [];

/** Those between which the learner's words leave it open. Once the coach has asked something else, a mere "The first one" answers that. */
const chosen = (session: ChatSession, words: string) =>
  asksForMore(words) ? [] : chosenAmong(cardsInMind(session), words, { asked: session.notes.coach.put > 0 });

/** "A story about rain, please" asks for new cards, "The story about rain" for one of these. */
const asksForMore = (words: string) => !pointsOut.test(words) && heard(words, cardWishes) !== undefined;
const pointsOut = /\b(?:the|that|this|these|one|first|second|third|last|number|i said)\b|\d|第/i;

/** The card that the learner chooses, by its words or its place: "My first dog was small" chooses none. */
export function askedCard(session: ChatSession, words: string): OfferedCard | undefined {
  const [card, other] = chosen(session, words);
  return other ? undefined : card;
}

/** Whether the learner wants one of the cards, but doesn't say which, or no longer sees them. */
export function stillChooses(session: ChatSession, words: string): boolean {
  if (cardsInMind(session).length === 0) return false;
  return chosen(session, words).length > 1 || leavesOpenWhich(words) || asksForCards(words);
}

/** What the coach says to whoever still chooses. */
export function whichCard(session: ChatSession, words: string): string {
  const [one, other] = chosen(session, words);
  return other ? spoken([whichOfTwo], { one: one?.title ?? "", other: other.title }) : spoken([takeOne]);
}

export const whichOfTwo: Phrase = ["Which one: “{one}” or “{other}”?", "要哪一个：“{one}”还是“{other}”？"];

/** The card on the screen, or just gone from it, that has a title. */
function titledOffer(session: ChatSession, title: string): OfferedCard | undefined {
  return cardsInMind(session).find((card) => normalizeCardTitle(card.title) === normalizeCardTitle(title));
}

/** The one that a model means, which may also say “the first one”. */
export const meantCard = (session: ChatSession, about: string): OfferedCard | undefined =>
  titledOffer(session, about) ?? chosenCard(cardsInMind(session), about, { byTitle: true });

/** The same card for somebody who searches for its title. */
export function titledCard(session: ChatSession, query: unknown): FreeChatCard | undefined {
  const card = titledOffer(session, String(query));
  return card && { ...card, description: "" };
}
