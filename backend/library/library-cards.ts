import { boolean, type JsonRecord, listOf, oneOf, optional, recordOf, text } from "../../src/common/read-json";
import { freeChatCandidates, freeChatRetrievalCards } from "../../src/learning/backend-rules/card-retrieval";
import { freeChatVisitEvidence } from "../../src/learning/cards/card-recommendation";
import type { FreeChatCard } from "../../src/learning/cards/practice-modes";
import type { BackendContext } from "../context";
import type { OfferedCard } from "../free-chat/chat-sessions";
import { allPieces } from "./all-pieces";
import { finishedReadings } from "./finished-readings";
import { atLevel, transcript, versionsOf } from "./library";
import { coverPath } from "./media-routes";

const cardId = (piece: string) => `library:${piece}`;

const wordsPerMinute = 110;
const kinds = { article: "True facts", story: "A story" };

const cards: readonly FreeChatCard[] = allPieces.map((piece) => {
  const article = atLevel(piece, "A1");
  const { title, teaser, level } = article;
  const minutes = Math.max(1, Math.round(transcript(article).split(/\s+/).length / wordsPerMinute));
  const description = `${teaser} ${kinds[piece.kind]} to read and listen to: ${minutes} min, level ${level}.`;
  const { id, category: contentCategory, subjects } = piece;
  const verifiedTagTerms = [...subjects];
  return { id: cardId(id), kind: "daily", title, description, contentCategory, verifiedTagTerms, familyId: id };
});

const search = recordOf("dropped", {
  query: text(),
  mode: oneOf(["read_and_listen", "story"]),
  subjects: listOf(text()),
  excludedSubjects: listOf(text()),
  unseenOnly: optional(boolean),
});

/** The cards for somebody who asks the coach for something to read or to hear; none for any other wish. */
export function cardsFound(context: BackendContext, learner: string, wish: JsonRecord): FreeChatCard[] {
  const wanted = search(wish);
  if (!wanted) return [];
  const { query, mode, subjects, excludedSubjects, unseenOnly } = wanted;
  const fitting = freeChatRetrievalCards(libraryCards(context, learner), mode, subjects, excludedSubjects);
  return freeChatCandidates(fitting, [], subjectIn(query), Math.random, !unseenOnly);
}

/** All that there is to read and to hear, with what the learner has read. */
export function libraryCards(context: BackendContext, learner: string): FreeChatCard[] {
  const finished = finishedReadings(context, learner);
  const seen = allPieces.flatMap((piece) =>
    versionsOf(piece).some(({ id }) => finished.includes(id)) ? cardId(piece.id) : [],
  );
  return freeChatVisitEvidence(cards, seen);
}

/** Whoever asks in a whole sentence names the subject behind "about"; the words before it are found in any teaser. */
export const subjectIn = (query: string) => /\babout\b(.*)/is.exec(query)?.[1] ?? query;

/** A few stories for whoever asks for one in writing, with what they would like it to be about. */
export function offeredStories(context: BackendContext, learner: string, query: string): OfferedCard[] {
  const found = cardsFound(context, learner, { query, mode: "story", subjects: [], excludedSubjects: [] });
  return offeredPieces(found.slice(0, 3).map(({ id }) => id));
}

/** The chat shows these cards where the coach has offered them. It tells every story at the easiest level. */
export function offeredPieces(ids: readonly string[]): OfferedCard[] {
  return ids
    .flatMap((id) => allPieces.find((piece) => cardId(piece.id) === id) ?? [])
    .map((piece) => {
      const { id: resourceId, title } = atLevel(piece, "A1");
      const imageUrl = coverPath(piece.id);
      return { id: cardId(piece.id), kind: "daily", title, resourceId, imageUrl, alternative: false };
    });
}
