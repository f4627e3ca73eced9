// How card lists are built and limited before they reach the learner.
import { uuid } from "../../common/read-json";
import { alreadyTaken, freeChatVisitEvidence, relevanceVariety } from "../cards/card-recommendation";
import { type FreeChatCard, freeChatPractice } from "../cards/practice-modes";
import type { FreeChatInterestTag } from "../interests";
import { collapsedForm } from "../text-forms";
import { freeChatCardsForSubjects } from "./card-subjects";
import { queryGroups, queryWords } from "./query-words";

export type RecentCardOffer = { cardId: string; familyId?: string };
export type CardInterest = { tag: FreeChatInterestTag; polarity: string };

/** How far back offers count as recent; the caller gathers them. */
export const RECENT_CARD_OFFER_DAYS = 7;
export const RECENT_CARD_OFFER_GROUPS = 5;

/**
 * Limits for each card kind, counted apart for new and seen cards by freeChatCandidates.
 */
const MOST_OF_A_KIND = { unseen: 8, seen: 4 };

/**
 * Daily cards serve both reading and stories. The modes below those two take topics only, and
 * compare the practice that freeChatPractice derives rather than the raw practiceMode.
 */
export function freeChatCardsForPractice(cards: readonly FreeChatCard[], mode: string): FreeChatCard[] {
  return cards.filter((card) => {
    if (mode === "any") return true;
    if (mode === "read_and_listen") return card.kind === "daily";
    if (mode === "story") return card.kind === "daily" || card.practiceMode === "story";
    return card.kind === "topic" && freeChatPractice(card) === mode;
  });
}

/** The cards of a practice, each marked where it doesn't match the subjects. A title that fits exactly narrows them. */
export function freeChatRetrievalCards(
  cards: readonly FreeChatCard[],
  mode: string,
  subjects: readonly string[] = [],
  excludedSubjects: readonly string[] = [],
  title = "",
): FreeChatCard[] {
  // Only exclusions remove cards here. The wanted subjects are left empty on purpose, since a card
  // that misses them should stay and be marked as an alternative.
  const allowed = freeChatCardsForSubjects(freeChatCardsForPractice(cards, mode), [], excludedSubjects);
  const wanted = collapsedForm(title);
  // A blank title skips this step, as it would otherwise be compared with the titles of the cards.
  const titled = wanted ? allowed.filter((card) => collapsedForm(card.title) === wanted) : [];
  // A title that fits no card is ignored instead of emptying the list.
  const pool = titled.length > 0 ? titled : allowed;
  // The set compares by object identity. This works because freeChatCardsForSubjects filters
  // without copying, and the copies are made only after the lookup.
  const fitting = new Set(freeChatCardsForSubjects(pool, subjects));
  return pool.map((card) => ({ ...card, alternative: !fitting.has(card) }));
}

/** Likes minus dislikes, of the interests that the card matches. */
export function freeChatCardInterestScore(card: FreeChatCard, interests: readonly CardInterest[]): number {
  const matches = ({ kind, value }: FreeChatInterestTag) => {
    if (kind === "category") return card.contentCategory === value;
    if (kind === "practice") return freeChatPractice(card) === value;
    return freeChatCardsForSubjects([card], [value]).length > 0;
  };
  // A polarity other than "like" counts as a dislike: two matching likes and one dislike give 1,
  // and no match gives 0.
  return interests
    .filter(({ tag }) => matches(tag))
    .reduce((sum, { polarity }) => sum + (polarity === "like" ? 1 : -1), 0);
}

export function withoutRecentCardOffers(
  cards: readonly FreeChatCard[],
  recentOffers: readonly RecentCardOffer[],
): FreeChatCard[] {
  // The check that familyId is present matters: without it, a card and an offer that both lack a
  // family would compare as equal.
  const recent = ({ id, familyId }: FreeChatCard) =>
    recentOffers.some((offer) => offer.cardId === id || (familyId && offer.familyId === familyId));
  return cards.filter((card) => !recent(card));
}

/** The cards for a query: relevant, new, liked and not offered lately before others, with caps for each kind. */
export function freeChatCandidates(
  cards: readonly FreeChatCard[],
  seen: readonly string[],
  query: string,
  random: () => number = Math.random,
  includeSeen = false,
  recentOffers: readonly RecentCardOffer[] = [],
  interests: readonly CardInterest[] = [],
): FreeChatCard[] {
  // Kept as ids because the cards are copied below, so the objects themselves would no longer be
  // found.
  const fresh = new Set(withoutRecentCardOffers(cards, recentOffers).map((card) => card.id));
  // Sort keys are computed once per card, the random one included. Drawing a random number inside
  // the comparison would give contradictory answers for the same pair. Relevance outranks novelty,
  // and novelty outranks interests and recent offers.
  const sorted = freeChatVisitEvidence(cards, seen)
    .filter((card) => includeSeen || !card.seenBefore)
    .map((card) => ({ ...card, retrievalScore: queryScore(card, query) }))
    .map((card) => ({
      card,
      // Lower comes first.
      order: [
        Number(card.alternative === true),
        -card.retrievalScore,
        Number(card.seenBefore === true),
        -freeChatCardInterestScore(card, interests),
        Number(!fresh.has(card.id)),
        random(),
      ],
    }))
    .sort((a, b) => compareInTurn(a.order, b.order))
    .map(({ card }) => card);

  const taken: FreeChatCard[] = [];
  // Variety is applied to the fitting cards and the alternatives separately, so that an
  // alternative can't move ahead of a fitting card.
  for (const card of [
    ...relevanceVariety(sorted.filter((entry) => entry.alternative !== true)),
    ...relevanceVariety(sorted.filter((entry) => entry.alternative === true)),
  ]) {
    const alike = taken.filter((other) => other.kind === card.kind && other.seenBefore === card.seenBefore);
    const most = card.seenBefore ? MOST_OF_A_KIND.seen : MOST_OF_A_KIND.unseen;
    // A card over its cap is skipped and the loop goes on, since later cards may be of another
    // kind.
    if (alike.length < most && !alreadyTaken(card, taken)) taken.push(card);
  }
  return taken;
}

/**
 * The first differing position decides and later ones are ignored: [0, -13, 1] against [0, -6, 0]
 * gives -7, so the first comes earlier. Equal lists give 0.
 */
function compareInTurn(a: readonly number[], b: readonly number[]): number {
  const place = a.findIndex((value, index) => value !== b[index]);
  return place < 0 ? 0 : Number(a[place]) - Number(b[place]);
}

function queryScore({ title, description, practiceMode = "", verifiedTagTerms = [] }: FreeChatCard, query: string) {
  const terms = verifiedTagTerms.join(" ");
  // The practice mode counts towards shared words but is left out of the groups below.
  const cardWords = new Set(queryWords(`${title} ${description} ${practiceMode} ${terms}`));
  // The set makes a word repeated in the query count once.
  const shared = new Set(queryWords(query).filter((word) => cardWords.has(word)));
  const titleGroups = queryGroups(title);
  const bodyGroups = queryGroups(`${title} ${description} ${terms}`);
  // A group in the title scores 12 and isn't counted again for the body, although the body text
  // includes the title.
  const groups = queryGroups(query).map((group) =>
    titleGroups.includes(group) ? 12 : bodyGroups.includes(group) ? 6 : 0,
  );
  // Starts from the number of shared words: with three of them, one group in the title and one in
  // the description, the score is 3 + 12 + 6 = 21.
  return groups.reduce((sum: number, score) => sum + score, shared.size);
}

/** Cards may be offered unasked after some turns, and then not before three more have passed. */
export function freeChatOffersAllowed(
  completedTurns: number,
  firstOfferTurns: number,
  lastOfferTurn: number,
  requested = false,
): boolean {
  // A request overrides both conditions. A negative lastOfferTurn stands for no offer so far;
  // after an offer at turn 7 the next may come at turn 10.
  return requested || (completedTurns >= firstOfferTurns && (lastOfferTurn < 0 || completedTurns - lastOfferTurn >= 3));
}

export function freeChatCardOfferText(_cards?: readonly FreeChatCard[], _language?: string): string {
  return "Here are a few cards. Pick one, or keep chatting.";
}

/**
 * Both ids have to be valid UUIDs; with just one of them there is no visit.
 */
export function freeChatCardVisit(sessionId: unknown, selectionId: unknown) {
  const visit = { sessionId: uuid(sessionId), selectionId: uuid(selectionId) };
  return visit.sessionId && visit.selectionId ? visit : undefined;
}
