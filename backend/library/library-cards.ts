import { boolean, type JsonRecord, listOf, oneOf, optional, recordOf, text } from "../../src/common/read-json";
import type { DailyLevel } from "../../src/daily/levels";
import { freeChatCandidates, freeChatRetrievalCards } from "../../src/learning/backend-rules/card-retrieval";
import { freeChatVisitEvidence } from "../../src/learning/cards/card-recommendation";
import type { FreeChatCard } from "../../src/learning/cards/practice-modes";
import { collapsedForm } from "../../src/learning/text-forms";
import type { BackendContext } from "../context";
import type { OfferedCard } from "../free-chat/chat-sessions";
import { preferencesOf } from "../learner/stored-preferences";
import { allPieces } from "./all-pieces";
import { finishedReadings } from "./finished-readings";
import { atLevel, transcript, versionsOf } from "./library";
import { coverPath } from "./media-routes";
import type { Piece } from "./piece";

const cardId = (piece: string) => `library:${piece}`;

const stories = new Set(allPieces.flatMap(({ id, kind }) => (kind === "story" ? cardId(id) : [])));

export const isStory = ({ id }: Pick<FreeChatCard, "id">): boolean => stories.has(id);

const wordsPerMinute = 110;
const kinds = { article: "An article", story: "A story" };

function cardOf(piece: Piece, wanted: DailyLevel): FreeChatCard {
  const article = atLevel(piece, wanted);
  const { title, teaser, level } = article;
  const minutes = Math.max(1, Math.round(transcript(article).split(/\s+/).length / wordsPerMinute));
  const description = `${teaser} ${kinds[piece.kind]} to read and listen to: ${minutes} min, level ${level}.`;
  const { id, category: contentCategory, subjects } = piece;
  const verifiedTagTerms = [...subjects];
  return { id: cardId(id), kind: "daily", title, description, contentCategory, verifiedTagTerms, familyId: id };
}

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
  const { mode, subjects, excludedSubjects, unseenOnly } = wanted;
  const { subject, refused } = queryParts(wanted.query);
  const pieces = libraryCards(context, learner);
  const found = freeChatRetrievalCards(pieces, mode, subjects, [...excludedSubjects, ...refused]);
  const fitting = found.map((card) => (isStory(card) === (mode === "story") ? card : { ...card, alternative: true }));
  return freeChatCandidates(fitting, [], subject, Math.random, !unseenOnly);
}

/** All that there is to read and to hear, with what the learner has read. */
export function libraryCards(context: BackendContext, learner: string): FreeChatCard[] {
  const finished = finishedReadings(context, learner);
  const seen = allPieces.flatMap((piece) =>
    versionsOf(piece).some(({ id }) => finished.includes(id)) ? cardId(piece.id) : [],
  );
  const { freeChatLevel } = preferencesOf(context, learner);
  const cards = allPieces.map((piece) => cardOf(piece, freeChatLevel));
  return freeChatVisitEvidence(cards, seen);
}

/**
 * What a query names, and what it doesn't want: “a story about birds, but not “The slow race””. Whoever asks in a whole
 * sentence names the subject behind "about"; the words before it are found in any teaser.
 */
export function queryParts(query: string): { subject: string; refused: string[] } {
  const [wanted = "", ...refused] = query.split(/\b(?:but not|not|no|without|except(?: for)?)\b/i);
  const subject = /\babout\b(.*)/is.exec(wanted)?.[1] ?? wanted;
  return { subject, refused: refused.flatMap((words) => words.replace(/\babout\b/gi, "").split(/\bor\b|[,;]/i)) };
}

/**
 * A few stories or articles for whoever asks for one in writing, with what they would like it to be about. One that they
 * name by its title comes first, whatever they take it for.
 */
export function offeredTexts(
  context: BackendContext,
  learner: string,
  mode: "story" | "read_and_listen",
  query: string,
): OfferedCard[] {
  const named = libraryCards(context, learner).find(({ title }) => collapsedForm(title) === collapsedForm(query));
  const kind = named ? (isStory(named) ? "story" : "read_and_listen") : mode;
  const found = cardsFound(context, learner, { query, mode: kind, subjects: [], excludedSubjects: [] });
  return offeredPieces(
    context,
    learner,
    found.slice(0, 3).map(({ id }) => id),
  );
}

/** The chat shows these cards where the coach has offered them. */
export function offeredPieces(context: BackendContext, learner: string, ids: readonly string[]): OfferedCard[] {
  const { freeChatLevel } = preferencesOf(context, learner);
  return ids
    .flatMap((id) => allPieces.find((piece) => cardId(piece.id) === id) ?? [])
    .map((piece) => {
      const { id: resourceId, title } = atLevel(piece, freeChatLevel);
      const imageUrl = coverPath(piece.id);
      return { id: cardId(piece.id), kind: "daily", title, resourceId, imageUrl, alternative: false };
    });
}
