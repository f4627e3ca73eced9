import {
  freeChatCandidates,
  freeChatCardInterestScore,
  withoutRecentCardOffers,
} from "../../src/learning/backend-rules/card-retrieval";
import type { FreeChatCard } from "../../src/learning/cards/practice-modes";
import type { BackendContext } from "../context";
import { memoryOf } from "../memory/learner-memory";
import { offeredLately } from "./offered-lately";
import { isNamed, type Query } from "./query";

/** So many cards the chat shows at once. */
const atOnce = 3;

/**
 * The cards for a wish, the best first. Whoever asks again gets others, but what they ask for by its name or subject comes
 * however lately it was shown.
 */
export function cardsFor(
  context: BackendContext,
  learner: string,
  cards: readonly FreeChatCard[],
  query: Query,
  { unseenOnly = false } = {},
): FreeChatCard[] {
  const lately = offeredLately(context, learner);
  const tastes = tastesOf(context, learner);
  const inOrder = (some: readonly FreeChatCard[]) =>
    freeChatCandidates(some, [], query.subject, Math.random, !unseenOnly, lately, tastes);
  const named = new Set(inOrder(cards).flatMap((card) => (isNamed(card, query) ? card.id : [])));
  const others = notLately(context, learner, cards);
  return inOrder(cards.filter((card) => named.has(card.id) || others.includes(card)));
}

/** The cards to suggest to whoever names nothing: new ones before others, then by their tastes, then as they stand. */
export function suggestedCards(
  context: BackendContext,
  learner: string,
  cards: readonly FreeChatCard[],
): FreeChatCard[] {
  const liked = likingOf(context, learner);
  const later = (card: FreeChatCard) => Number(card.seenBefore === true);
  return notLately(context, learner, cards).sort((a, b) => later(a) - later(b) || liked(b) - liked(a));
}

/** How much a learner may like what a card offers: less than 0 if they won't. */
export function likingOf(context: BackendContext, learner: string): (card: FreeChatCard) => number {
  const tastes = tastesOf(context, learner);
  return (card) => freeChatCardInterestScore(card, tastes);
}

/** Without what was shown lately. Where too little would be left, those come back that were shown longest ago. */
function notLately(context: BackendContext, learner: string, cards: readonly FreeChatCard[]): FreeChatCard[] {
  const lately = offeredLately(context, learner);
  const shown = lately.flatMap(({ cardId }) => cards.find(({ id }) => id === cardId) ?? []);
  const nothingFits = cards.every(({ alternative }) => alternative);
  const fits = ({ alternative }: FreeChatCard) => nothingFits || !alternative;
  const isNew = (card: FreeChatCard) => fits(card) && !card.seenBefore;
  const kept = withoutRecentCardOffers(cards, lately);
  for (const wanted of [isNew, fits]) {
    const back = shown.filter((card) => wanted(card) && !kept.includes(card));
    kept.push(...back.slice(0, Math.max(0, atOnce - kept.filter(wanted).length)));
  }
  return kept;
}

/** What they like and dislike, unless they have switched that off. */
function tastesOf(context: BackendContext, learner: string) {
  const { settings, list } = memoryOf(context, learner).interests;
  return settings.enabled ? list : [];
}
