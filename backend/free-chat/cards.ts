import { randomUUID } from "node:crypto";
import { ApiError } from "../../src/api/api-error";
import type { JsonRecord } from "../../src/common/read-json";
import type { FreeChatCard } from "../../src/learning/cards/practice-modes";
import type { FreeChatReviewEvent } from "../../src/learning/review/review-records";
import { words } from "../../src/learning/text-forms";
import { resultLine, roundOf } from "../activities/rounds";
import { suggestedCards } from "../cards/choose-cards";
import { noteVisit } from "../cards/visited-cards";
import { gladly } from "../coach/answer";
import {
  type CoachMemory,
  changeThread,
  otherThreads,
  put,
  suggestedThreads,
  turnTo,
  wentOwnWay,
} from "../coach/memory";
import { type Speech, spoken } from "../coach/phrase";
import { threads } from "../coach/threads/all-threads";
import type { Thread } from "../coach/threads/thread";
import { threadAbout } from "../coach/wanted-subject";
import type { BackendContext } from "../context";
import { keptConversation } from "../conversations/conversations";
import type { PlannedTopic } from "../topics/planned-topic";
import { offerOfTopic } from "../topics/topic-cards";
import { offeredTopics, topicCards, topicCardsOfKind } from "../topics/topic-offers";
import { articleMessages } from "../voice/articles/article-turns";
import { askedCard } from "./asked-card";
import { askedAbout, leftCard } from "./came-back";
import { type ChatSession, type KeptOffers, noted, type OfferedCard, type SessionNotes } from "./chat-sessions";
import { currentSession } from "./current-session";
import { keepVisit } from "./leads/newcomers";
import { answerToOffer } from "./offers/answer-to-offer";
import { openedAtOnce } from "./openings";
import { choosePoints, freshPoints } from "./reviews/choose-points";
import { keepInvitedTo } from "./reviews/invited-points";
import { nothingNow } from "./reviews/review-speech";
import { decided } from "./reviews/session-review";
import { countExchanges, keepTurn } from "./turns";

/** Shows cards in the learner's chat until they choose one or go on chatting. */
export function offerCards(context: BackendContext, learner: string, cards: OfferedCard[]): ChatSession {
  return noted(context, currentSession(context, learner), { offers: offerOf(cards) });
}

export function offerOf(cards: OfferedCard[], until?: number): KeptOffers {
  return { id: randomUUID(), cards, until };
}

/** The cards that stay on the screen while the learner may still be talking about them. */
export function remainingOffers(context: BackendContext, session: ChatSession): KeptOffers | undefined {
  const { offers, cardOpening } = session.notes;
  return !cardOpening && countExchanges(context, session) < (offers?.until ?? 0) ? offers : undefined;
}

/** So many exchanges, the one that brought them included: the learner may ask about the cards before they take one. */
export const cardsStayFor = 4;

/** Cards that leave the screen as the talk goes on come to mind for as long, unless the learner doesn't want them. */
export function cardsLeftAfter(context: BackendContext, session: ChatSession, words: string): KeptOffers | undefined {
  const { offers, cardsLeft } = session.notes;
  const exchanges = countExchanges(context, session);
  const cards = offers ?? cardsLeft;
  const until = cards?.until ?? exchanges + cardsStayFor - 1;
  const refuses = () => offers && answerToOffer("any", words) === "no";
  return cards && exchanges < until && !refuses() ? { ...cards, until } : undefined;
}

/** “Keep chatting”: the cards go. If the coach waits for the learner to choose a subject, it now chooses one itself. */
export function dismissCards(context: BackendContext, session: ChatSession): ChatSession {
  const dismissed = noted(context, session, { offers: undefined, cardsLeft: undefined });
  const { coach, offers } = session.notes;
  const waits = coach.put === 0 && offers?.cards.some(({ id }) => isSubject(id));
  return waits ? goOn(context, dismissed, wentOwnWay(coach) ? changeThread(coach) : coach, [gladly]) : dismissed;
}

const subject = "subject:";
export const isSubject = (card: string): boolean => card.startsWith(subject);

/** Two subjects that the coach can talk about right here, and a topic with a plan, which leads away from the chat. */
export function cardsToTalk(context: BackendContext, session: ChatSession): OfferedCard[] {
  const { learner } = session;
  const subjects = suggestedCards(context, learner, subjectCards(session, suggestedThreads(session.notes.coach))).slice(
    0,
    2,
  );
  const topics = suggestedCards(context, learner, topicCards(context, learner)).slice(0, 1);
  return [...offeredSubjects(subjects.map(({ id }) => id)), ...offeredTopics(topics.map(({ id }) => id))];
}

/** Topics of one kind of practice, after those that the learner has named. */
export function topicsToChoose(
  context: BackendContext,
  { learner }: ChatSession,
  kind: string,
  named: readonly PlannedTopic[] = [],
): OfferedCard[] {
  const first = named.map((topic) => offerOfTopic(topic).id);
  const others = topicCardsOfKind(context, learner, kind).filter(({ id }) => !first.includes(id));
  const then = suggestedCards(context, learner, others).map(({ id }) => id);
  return offeredTopics([...first, ...then].slice(0, 3));
}

function subjectCard({ id, name: [name] }: Thread): OfferedCard {
  const title = name.charAt(0).toUpperCase() + name.slice(1);
  return { id: subject + id, kind: "topic", title, resourceId: id, alternative: false };
}

/** All subjects but the present one, as cards among which the speech model can choose. */
export function subjectCards({ notes }: ChatSession, subjects = otherThreads(notes.coach)): FreeChatCard[] {
  return subjects.map((thread) => ({
    ...subjectCard(thread),
    description: "A talk right here, as easy and as long as you like.",
    verifiedTagTerms: Object.keys(thread.words),
    seenBefore: (notes.coach.done[thread.id] ?? 0) > 0,
  }));
}

export function offeredSubjects(ids: readonly string[]): OfferedCard[] {
  const cards = threads.map(subjectCard);
  return ids.flatMap((id) => cards.find((card) => card.id === id) ?? []);
}

/** The subject that the learner writes instead of touching its card: asked for as any card, or in a word or two. */
export function chosenSubject(session: ChatSession, said: string): string | undefined {
  const asked = askedCard(session, said);
  if (asked) return isSubject(asked.id) ? asked.resourceId : undefined;
  const offered = session.notes.offers?.cards.some(({ id }) => isSubject(id));
  return offered && words(said).length < 4 ? threadAbout(said)?.id : undefined;
}

/** Opens a card: a subject goes on in the chat itself, anything else runs in place of the chat until the learner returns. */
export function selectCard(
  context: BackendContext,
  session: ChatSession,
  cardId: unknown,
  resumeVoice: boolean,
): ChatSession {
  const card = session.notes.offers?.cards.find(({ id }) => id === cardId);
  if (!card) throw new ApiError("This card is no longer offered.", 409);
  if (!isSubject(card.id)) return openCard(context, session, card, resumeVoice);
  const { coach } = session.notes;
  noteVisit(context, session.learner, card.id);
  const cardVoiceReturn = { id: randomUUID(), enabled: resumeVoice };
  const chosen = noted(context, session, { offers: undefined, cardsLeft: undefined, cardVoiceReturn });
  return goOn(context, chosen, turnTo(coach, card.resourceId));
}

/** Has something run in place of the chat until the learner returns. */
export function openCard(
  context: BackendContext,
  session: ChatSession,
  child: OfferedCard,
  resumeVoice: boolean,
  selectionId: string = randomUUID(),
): ChatSession {
  noteVisit(context, session.learner, child.id);
  keepVisit(context, session.learner, child);
  const opened = (session.notes.opened ?? 0) + 1;
  return noted(context, session, { child, selectionId, resumeVoice, offers: undefined, cardsLeft: undefined, opened });
}

function goOn(context: BackendContext, session: ChatSession, next: CoachMemory, lead: Speech = []): ChatSession {
  const { text, memory } = put(next, lead);
  keepTurn(context, { session: session.id, request: randomUUID(), coach: text });
  return noted(context, session, { coach: memory });
}

/** The learner has left what a card had opened. If they want to review it, the coach offers to practise what they said. */
export function returnFromCard(context: BackendContext, session: ChatSession, body: JsonRecord): ChatSession {
  const { selectionId, child, resumeVoice = false } = session.notes;
  // In another tab, the learner may have left that card already, and opened the next one.
  if (!selectionId || (body.selectionId ?? selectionId) !== selectionId) return session;
  const cardVoiceReturn = { id: selectionId, enabled: resumeVoice };
  const activity = roundOf(context, session.learner, selectionId);
  if (activity) keepTurn(context, { session: session.id, request: selectionId, coach: resultLine(activity) });
  const talk = talkIn(context, session, body.childSessionId);
  const closed = {
    child: undefined,
    selectionId: undefined,
    heardToEnd: undefined,
    resumeVoice: undefined,
    cardVoiceReturn,
    cameBackFrom: child && {
      ...leftCard(context, session.learner, child),
      until: countExchanges(context, session) + 3,
    },
    cardReview: undefined,
    cardReviewUnavailable: undefined,
  };
  const next =
    body.review === true ? cardReview(context, session, talk) : askedAbout(context, session, talk.said.length > 0);
  const back = noted(context, session, { ...closed, ...next });
  return back.notes.cardReview ? withReviewToday(context, back, back.notes.cardReview) : back;
}

/** After midnight, the review that was asked for begins in the new day's chat. */
function withReviewToday(context: BackendContext, back: ChatSession, review: SessionNotes["cardReview"]): ChatSession {
  const today = currentSession(context, back.learner);
  if (today.id === back.id) return back;
  const { cardVoiceReturn } = noted(context, back, { cardReview: undefined }).notes;
  return noted(context, openedAtOnce(context, today), { cardReview: review, cardVoiceReturn });
}

/** The talk in the topic or the story of a card, with what the learner said there. */
type CardTalk = { id: string; said: readonly string[] };

function talkIn(context: BackendContext, { learner }: ChatSession, childSessionId: unknown): CardTalk {
  const id = String(childSessionId);
  const inStory = articleMessages(context, learner, id);
  const messages = keptConversation(context, learner, id)?.messages ?? inStory;
  return { id, said: messages.filter(({ role }) => role === "user").map((message) => message.id) };
}

/** If the learner said something in the card, the coach offers to practise that first, and then all else. */
function cardReview(context: BackendContext, session: ChatSession, { id, said }: CardTalk): Partial<SessionNotes> {
  if (said.length === 0) return { cardReviewUnavailable: true };
  if (choosePoints(context, session).length === 0) {
    keepTurn(context, { session: session.id, request: randomUUID(), coach: spoken(nothingNow(context, session)) });
    return {};
  }
  const saidThere = freshPoints(context, session).flatMap(({ sourceId, original }) =>
    said.includes(sourceId) ? original : [],
  );
  if (saidThere.length > 0) keepInvitedTo(context, session.learner, saidThere);
  const offer: FreeChatReviewEvent = { action: "offer", requested: false, points: [] };
  return {
    ...decided(context, session, offer, { request: randomUUID(), learner: "", coach: "" }),
    cardReview: { sessionId: id, status: "offered", autoStart: true },
    // The learner's next words answer this offer, and no longer what the coach had asked before the card.
    coach: { ...session.notes.coach, put: 0 },
  };
}

/** The coach begins to practise what was said in a card. */
export function startCardReview(context: BackendContext, session: ChatSession): ChatSession {
  const { cardReview } = session.notes;
  return cardReview ? noted(context, session, { cardReview: { ...cardReview, status: "started" } }) : session;
}
