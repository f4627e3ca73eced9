import { handlePlace } from "../handles";
import { type FreeChatCard, freeChatPractice } from "./practice-modes";

const OFFERED = 3;

/** What the model sees of a card. */
export type FreeChatPromptCard = Pick<
  FreeChatCard,
  | "id"
  | "kind"
  | "title"
  | "description"
  | "contentCategory"
  | "contentTags"
  | "practiceMode"
  | "seenBefore"
  | "alternative"
>;

/** With `handles` a card goes by its place, C1 to Cn, in place of its id. */
export function freeChatPromptCards(cards: readonly FreeChatCard[], handles = false): FreeChatPromptCard[] {
  return cards.map((card, place) => ({
    id: handles ? `C${place + 1}` : card.id,
    kind: card.kind,
    title: card.title,
    description: card.description,
    ...(card.contentCategory && { contentCategory: card.contentCategory }),
    ...(card.contentTags && { contentTags: card.contentTags }),
    ...(card.practiceMode && { practiceMode: card.practiceMode }),
    ...(card.seenBefore === true && { seenBefore: true }),
    ...(card.alternative === true && { alternative: true }),
  }));
}

/** The ids of the cards that the model named, by handle or by id; what names no card is dropped. */
export function resolveFreeChatCardIds(ids: readonly unknown[], cards: readonly FreeChatCard[]): string[] {
  const named = ids.flatMap((id) => {
    if (typeof id !== "string") return [];
    const place = handlePlace(id, "Cc");
    const card = place === undefined ? cards.find((other) => other.id === id) : cards[place];
    return card ? [card.id] : [];
  });
  return [...new Set(named)].slice(0, OFFERED);
}

/** Copies of the cards, marked where the learner has seen them or their family. `seen` lists ids and families. */
export function freeChatVisitEvidence(cards: readonly FreeChatCard[], seen: readonly string[]): FreeChatCard[] {
  const prefix = "daily-family:";
  const visited = new Set(seen);
  const families = new Set([
    ...seen.filter((entry) => entry.startsWith(prefix)).map((entry) => entry.slice(prefix.length)),
    ...cards.filter((card) => visited.has(card.id)).map((card) => card.familyId),
  ]);
  return cards.map(({ seenBefore, ...card }) => {
    const known = seenBefore === true || visited.has(card.id) || (card.familyId && families.has(card.familyId));
    return known ? { ...card, seenBefore: true } : card;
  });
}

/** Whether a card's id or family is among those already taken. */
export function alreadyTaken(card: FreeChatCard, taken: readonly FreeChatCard[]): boolean {
  return taken.some(({ id, familyId }) => id === card.id || (familyId && familyId === card.familyId));
}

type OfferOptions = {
  /** The learner asked for content. */
  requested?: boolean;
  /** The learner wants only what is new to them. */
  unseenOnly?: boolean;
};

/** Seen content comes again only when the learner asked for content, and not for new content only. */
function eligible(card: FreeChatCard, { requested, unseenOnly }: OfferOptions): boolean {
  return !card.seenBefore || (requested === true && unseenOnly !== true);
}

export function validatedFreeChatOffers(
  picks: readonly string[],
  cards: readonly FreeChatCard[],
  allowed: boolean,
  options: OfferOptions & { seen?: readonly string[] } = {},
): FreeChatCard[] {
  if (!allowed) return [];
  const candidates = freeChatVisitEvidence(cards, options.seen ?? []).filter((card) => eligible(card, options));
  const taken: FreeChatCard[] = [];
  for (const pick of picks) {
    const card = candidates.find(({ id }) => id === pick);
    if (card && !alreadyTaken(card, taken)) taken.push(card);
  }
  return taken.slice(0, OFFERED);
}

const LEADING_PRACTICES = ["read_and_listen", "picture_talk", "spot_difference"];

/** The first card of every practice before the repeats, and the easiest practices before all. */
function practiceVariety(cards: readonly FreeChatCard[]): FreeChatCard[] {
  const met = new Set<string>();
  const leading: FreeChatCard[] = [];
  const others: FreeChatCard[] = [];
  const repeats: FreeChatCard[] = [];
  for (const card of cards) {
    const practice = freeChatPractice(card);
    const group = met.has(practice) ? repeats : LEADING_PRACTICES.includes(practice) ? leading : others;
    group.push(card);
    met.add(practice);
  }
  return [...leading, ...others, ...repeats];
}

/** Best score first; within a score what is new, then what was seen, each in varied practices. */
export function relevanceVariety(cards: readonly FreeChatCard[]): FreeChatCard[] {
  const score = ({ retrievalScore }: FreeChatCard) => (Number.isFinite(retrievalScore) ? Number(retrievalScore) : 0);
  const scores = [...new Set(cards.map(score))].sort((a, b) => b - a);
  return scores.flatMap((value) => {
    const equal = cards.filter((card) => score(card) === value);
    return [
      ...practiceVariety(equal.filter((card) => !card.seenBefore)),
      ...practiceVariety(equal.filter((card) => card.seenBefore)),
    ];
  });
}

/** The cards to offer after a search: up to three, led by relevance. Beside picks no practice comes twice. */
export function freeChatRecommendedIds(
  picks: readonly unknown[],
  cards: readonly FreeChatCard[],
  options: OfferOptions = {},
): string[] {
  const picked = validatedFreeChatOffers(resolveFreeChatCardIds(picks, cards), cards, true, options);
  const isPick = ({ id }: FreeChatCard) => picked.some((pick) => pick.id === id);
  const pool = [...picked, ...cards.filter((card) => eligible(card, options))];
  const ordered = [
    ...relevanceVariety(pool.filter((card) => card.alternative !== true)),
    ...relevanceVariety(pool.filter((card) => card.alternative === true)),
  ];
  const chosen: FreeChatCard[] = [];
  for (const card of ordered) {
    const repeats = chosen.some((other) => freeChatPractice(other) === freeChatPractice(card));
    const crowds = picked.length > 0 && !isPick(card) && repeats;
    if (!crowds && !alreadyTaken(card, chosen)) chosen.push(card);
    if (chosen.length === OFFERED) break;
  }
  return chosen.map((card) => card.id);
}
