import { boolean, type JsonRecord, listOf, oneOf, optional, recordOf, text } from "../../src/common/read-json";
import { freeChatRetrievalCards } from "../../src/learning/backend-rules/card-retrieval";
import { FREE_CHAT_PRACTICE_MODES, type FreeChatCard } from "../../src/learning/cards/practice-modes";
import { activityCards, namedFirst, offeredActivities } from "../activities/activity-cards";
import { cardsFor, suggestedCards } from "../cards/choose-cards";
import { type Query, readQuery, sharesSubject, termsIn, titledIn } from "../cards/query";
import { suggestedThreads } from "../coach/memory";
import type { BackendContext } from "../context";
import { offeredSubjects, subjectCards } from "../free-chat/cards";
import type { ChatSession, OfferedCard } from "../free-chat/chat-sessions";
import { cardsFound, libraryCards, offeredPieces } from "../library/library-cards";
import { isAboutPicture } from "../topics/topic-cards";
import { allTopicCards, offeredTopics, topicCards, topicCardsOfKind } from "../topics/topic-offers";

const search = recordOf("dropped", {
  query: text(),
  mode: oneOf(FREE_CHAT_PRACTICE_MODES),
  subjects: optional(listOf(text())),
  excludedSubjects: optional(listOf(text())),
  unseenOnly: optional(boolean),
});

const most = 8;

/** "A story about a grammar school" asks for no lesson, and "anything but no stories" for no story. */
const namesStories = /(?<!\b(?:not?|without) (?:\w+ )?)\bstor(?:y|ies)\b/i;

/** The cards for a learner who asks the coach for something to do, the best first. */
export function foundCards(context: BackendContext, session: ChatSession, wish: JsonRecord): FreeChatCard[] {
  const { learner } = session;
  const wanted = search(wish);
  if (!wanted) return [];
  const { mode, subjects = [], unseenOnly } = wanted;
  if (mode === "story" || mode === "read_and_listen") return cardsFound(context, learner, wish);

  const query = readQuery(wanted.query);
  const excluded = [...(wanted.excludedSubjects ?? []), ...query.refused];
  const fitting = (cards: readonly FreeChatCard[]) => freeChatRetrievalCards(cards, "any", subjects, excluded);
  const activities = activityCards(context, learner);
  if (mode !== "any") {
    const ofKind = mode === "mixed" ? activities : topicCardsOfKind(context, learner, mode);
    const found = bestFirst(context, learner, fitting(ofKind), query, unseenOnly);
    return namedFirst(found, wanted.query).slice(0, most);
  }
  const pieces = libraryCards(context, learner);
  const titled = titledIn(wanted.query, [...allTopicCards(context, learner), ...activities, ...pieces]);
  if (titled.length > 0) return titled;
  if (namesStories.test(wanted.query))
    return cardsFound(context, learner, { ...wish, mode: "story", subjects, excludedSubjects: excluded });

  const talks = subjectCards(session);
  const topics = topicCards(context, learner);
  const all = fitting([...talks, ...topics, ...activities, ...pieces]);
  const withPicture =
    /\b(picture|photo)/i.test(query.subject) && all.filter((card) => isAboutPicture(card.practiceMode));
  const found = bestFirst(context, learner, withPicture || all, query, unseenOnly).filter(
    ({ alternative, retrievalScore }) =>
      withPicture || (!alternative && (subjects.length > 0 || Number(retrievalScore) >= sharesSubject)),
  );
  if (found.length > 0) return found.slice(0, most);

  // Nothing fits the wish: the learner gets something to talk about, to do and to read.
  const first = (count: number, cards: readonly FreeChatCard[]) => {
    const open = all.filter((card) => cards.some(({ id }) => id === card.id) && !(unseenOnly && card.seenBefore));
    return suggestedCards(context, learner, open).slice(0, count);
  };
  return [
    ...first(2, subjectCards(session, suggestedThreads(session.notes.coach))),
    ...first(1, topics),
    ...first(1, activities),
    ...first(1, pieces),
  ].map((card, place) => ({
    ...card,
    retrievalScore: most - place,
  }));
}

/** What is about a thing that the query names comes before what only has to do with it. */
function bestFirst(
  context: BackendContext,
  learner: string,
  cards: readonly FreeChatCard[],
  query: Query,
  unseenOnly = false,
): FreeChatCard[] {
  const named = ({ alternative, verifiedTagTerms }: FreeChatCard) =>
    alternative ? 0 : termsIn(query.subject, verifiedTagTerms);
  const about = cards.filter((card) => named(card) > 0);
  const others = cards.filter((card) => !about.includes(card));
  return [about, others]
    .flatMap((some) => cardsFor(context, learner, some, query, { unseenOnly }))
    .map((card) => ({ ...card, retrievalScore: Number(card.retrievalScore) + 2 * sharesSubject * named(card) }));
}

/** Cards that the learner sees or has been offered, with all that a model can tell of them; subjects explain themselves. */
export function cardsOffered(context: BackendContext, learner: string, ids: readonly string[]): FreeChatCard[] {
  const topics = allTopicCards(context, learner);
  const all = [...topics, ...activityCards(context, learner), ...libraryCards(context, learner)];
  return ids.flatMap((id) => all.find((card) => card.id === id) ?? []);
}

/** The cards as the chat shows them, in the order in which they were chosen. */
export function chosenCards(
  context: BackendContext,
  { learner, notes }: ChatSession,
  ids: readonly string[],
): OfferedCard[] {
  const cards = ids.flatMap((id) => [
    ...offeredSubjects([id]),
    ...offeredTopics([id]),
    ...offeredPieces(context, learner, [id]),
    ...offeredActivities([id]),
  ]);
  return cards.map((card) => ({ ...card, alternative: notes.comeClose?.includes(card.id) === true }));
}
