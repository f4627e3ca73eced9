import { boolean, type JsonRecord, listOf, oneOf, optional, recordOf, text } from "../../src/common/read-json";
import { freeChatCandidates, freeChatRetrievalCards } from "../../src/learning/backend-rules/card-retrieval";
import { freeChatVisitEvidence } from "../../src/learning/cards/card-recommendation";
import { FREE_CHAT_PRACTICE_MODES, type FreeChatCard } from "../../src/learning/cards/practice-modes";
import { activityCards, offeredActivities } from "../activities/activity-cards";
import type { BackendContext } from "../context";
import { offeredSubjects, subjectCards } from "../free-chat/cards";
import type { ChatSession, OfferedCard } from "../free-chat/chat-sessions";
import { cardsFound, libraryCards, offeredPieces, queryParts } from "../library/library-cards";
import { isAboutPicture } from "../topics/topic-cards";
import { offeredTopics, topicCards } from "../topics/topic-offers";

const search = recordOf("dropped", {
  query: text(),
  mode: oneOf(FREE_CHAT_PRACTICE_MODES),
  subjects: optional(listOf(text())),
  excludedSubjects: optional(listOf(text())),
  unseenOnly: optional(boolean),
});

const most = 8;

/** A card scores at least this if its subject is in the query; less only means that the two share some word. */
const namedSubject = 6;

/** The cards for a learner who asks the coach for something to do, the best first. */
export function foundCards(context: BackendContext, session: ChatSession, wish: JsonRecord): FreeChatCard[] {
  const { learner, notes } = session;
  const wanted = search(wish);
  if (!wanted || wanted.mode === "mixed") return wanted ? [...activityCards] : [];
  const { query, mode, subjects = [], unseenOnly } = wanted;
  if (mode === "story" || mode === "read_and_listen") return cardsFound(context, learner, wish);

  // The cards on the screen count as seen: a learner who asks again wants others.
  const shown = notes.offers?.cards.map(({ id }) => id) ?? [];
  const talks = subjectCards(session);
  const topics = topicCards(context, learner);
  const pieces = libraryCards(context, learner);
  const all = [...talks, ...topics, ...activityCards, ...pieces];
  const { subject, refused } = queryParts(query);
  const excluded = [...(wanted.excludedSubjects ?? []), ...refused];
  const allowed = freeChatVisitEvidence(freeChatRetrievalCards(all, mode, subjects, excluded), shown);
  const found = freeChatCandidates(allowed, [], subject, Math.random, !unseenOnly);
  if (mode !== "any") return found.slice(0, most);
  const wantsPicture = /\b(picture|photo)/i.test(subject);
  const fitting = found.filter(({ practiceMode, alternative, retrievalScore }) =>
    wantsPicture
      ? isAboutPicture(practiceMode)
      : !alternative && (subjects.length > 0 || Number(retrievalScore) >= namedSubject),
  );
  if (fitting.length > 0) return fitting.slice(0, most);

  // Nothing fits the wish: the learner gets something to talk about, to do and to read, and first what is new to them.
  const known = unseenOnly ? [] : allowed.filter(({ seenBefore }) => seenBefore);
  const open = [...allowed.filter(({ seenBefore }) => !seenBefore), ...known];
  const first = (count: number, cards: readonly FreeChatCard[]) =>
    open.filter(({ id }) => cards.some((card) => card.id === id)).slice(0, count);
  return [...first(2, talks), ...first(1, topics), ...first(1, activityCards), ...first(1, pieces)].map(
    (card, place) => ({ ...card, retrievalScore: most - place }),
  );
}

/** The cards as the chat shows them, in the order in which they were chosen. */
export function chosenCards(context: BackendContext, learner: string, ids: readonly string[]): OfferedCard[] {
  return ids.flatMap((id) => [
    ...offeredSubjects([id]),
    ...offeredTopics([id]),
    ...offeredPieces(context, learner, [id]),
    ...offeredActivities([id]),
  ]);
}
