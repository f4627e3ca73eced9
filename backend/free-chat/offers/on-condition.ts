import { DAILY_LEVELS } from "../../../src/daily/levels";
import type { FreeChatCard } from "../../../src/learning/cards/practice-modes";
import { activityCards } from "../../activities/activity-cards";
import type { Phrase } from "../../coach/phrase";
import type { BackendContext } from "../../context";
import { isStory, libraryCards } from "../../library/library-cards";
import { topicCardsOfKind } from "../../topics/topic-offers";
import { cardsOffered } from "../../voice/found-cards";
import type { ChatSession } from "../chat-sessions";
import type { CardsLead } from "../leads/lead";
import { isCalled } from "./named-cards";

/** The cards for whoever accepts an offer, the best first, and whether any is about what they would like. */
export type OnCondition = { cards: FreeChatCard[]; fits: boolean };

export const noneLikeThat: Phrase = [
  "I have nothing like that, but maybe you'll like one of these.",
  "没有这样的，不过也许这里有你喜欢的。",
];

/**
 * "Yes, but a short one", "One with the sea, please": what fits best comes first. Without a condition, the cards come as they
 * were offered.
 */
export function cardsOnCondition(
  context: BackendContext,
  session: ChatSession,
  offer: CardsLead,
  words: string,
): OnCondition {
  const ofKind = cardsOfKind(context, session.learner, offer);
  const known = [...ofKind, ...cardsOffered(context, session.learner, offer.cards)];
  const offered = offer.cards.flatMap((id) => known.find((card) => card.id === id) ?? []);
  const about = subject.exec(words)?.[1]?.match(/[\p{L}\p{N}]+/gu) ?? [];
  const ranks = [
    about.length > 0 && ((card: FreeChatCard) => -about.filter((word) => isCalled(card, word)).length),
    short.test(words) && minutesOf,
    easy.test(words) && levelOf,
  ].filter((rank) => rank !== false);
  if (ranks.length === 0) return { cards: offered, fits: true };
  const others = ofKind.filter(({ id }) => !offer.cards.includes(id));
  const difference = (one: FreeChatCard, other: FreeChatCard) =>
    ranks.reduce((before, rank) => before || rank(one) - rank(other), 0);
  const cards = [...offered, ...others].sort(difference).slice(0, offered.length);
  return { cards, fits: about.length === 0 || cards.some((card) => about.some((word) => isCalled(card, word))) };
}

/** "One about computers", "something with the sea", but not "Yes, with pleasure". */
const subject =
  /\b(?:one|ones|some|something|it|it['’]?s|is|story|article|text|picture|scene|exercise|yes|ok|okay|sure|please)[\s,]+(?:about|with(?! (?:pleasure|you|me|my|sound|subtitles|easy|simple|slow|short|words|few|no|not)\b)|where there (?:is|are)) (?:(?:an?|the|some|any) )?([\p{L} ]{3,40})/iu;
const short =
  /\b(?:short(?:er|est)?|quick|not (?:too |so |very )?long|(?:\d+|one|two|three|five|ten|few) minutes?)\b|短/i;
const easy =
  /\b(?:eas(?:y|ier|iest)|simple|for beginners|(?:not|nothing|no) (?:an? |too |so |very )*(?:difficult|hard|complicated))\b|简单|容易/i;

/** What each card tells at the end of its description. */
const minutesOf = ({ description }: FreeChatCard) => Number(/(\d+) min\b/.exec(description)?.[1] ?? 0);
const levelOf = ({ description }: FreeChatCard) =>
  DAILY_LEVELS.findIndex((level) => description.includes(`level ${level}`));

function cardsOfKind(context: BackendContext, learner: string, offer: CardsLead): FreeChatCard[] {
  if (offer.kind !== "onboarding") return [];
  const { practice } = offer;
  if (practice === "mixed") return activityCards(context, learner);
  const texts = practice === "story" || practice === "read_and_listen";
  return texts
    ? libraryCards(context, learner).filter((card) => isStory(card) === (practice === "story"))
    : topicCardsOfKind(context, learner, practice);
}
