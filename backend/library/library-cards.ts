/*
 * Turns the pieces of the library into cards that the coach can offer in a chat. libraryCards
 * builds them anew at each call, at the learner's level and with what they have visited;
 * cardsFound narrows them down to a wish. A request in writing goes through offeredTexts, which
 * searches with cardsFound and has offeredPieces make the form that the chat shows. The ids from
 * libraryCardId hold these steps together, since cards are matched to pieces by them.
 */
import { boolean, type JsonRecord, listOf, oneOf, optional, recordOf, text } from "../../src/common/read-json";
import type { DailyLevel } from "../../src/daily/levels";
import { freeChatRetrievalCards } from "../../src/learning/backend-rules/card-retrieval";
import { freeChatCardsForSubjects } from "../../src/learning/backend-rules/card-subjects";
import { freeChatVisitEvidence } from "../../src/learning/cards/card-recommendation";
import type { FreeChatCard } from "../../src/learning/cards/practice-modes";
import { collapsedForm } from "../../src/learning/text-forms";
import { cardsFor } from "../cards/choose-cards";
import { readQuery, titledIn } from "../cards/query";
import { visitedCards } from "../cards/visited-cards";
import type { BackendContext } from "../context";
import type { OfferedCard } from "../free-chat/chat-sessions";
import { preferencesOf } from "../learner/stored-preferences";
import { allPieces } from "./all-pieces";
import { knownTexts } from "./known-texts";
import { atLevel, transcript } from "./library";
import { coverPath } from "./media-routes";
import type { Piece } from "./piece";

export const libraryCardId = ({ id }: Pick<Piece, "id">) => `library:${id}`;

const stories = new Set(allPieces.flatMap((piece) => (piece.kind === "story" ? libraryCardId(piece) : [])));

/**
 * Goes by the id, since the kind of a library card is "daily" for stories and articles alike.
 */
export const isStory = ({ id }: Pick<FreeChatCard, "id">): boolean => stories.has(id);

const wordsPerMinute = 110;
const kinds = { article: "An article", story: "A story" };

function cardOf(piece: Piece, wanted: DailyLevel): FreeChatCard {
  const article = atLevel(piece, wanted);
  const { title, teaser, level } = article;
  // At least one minute, otherwise rounded: 280 words give 2.55, so 3 min, and 40 words give 0.36,
  // which is raised to 1.
  const minutes = Math.max(1, Math.round(transcript(article).split(/\s+/).length / wordsPerMinute));
  // The level named is that of the version found, which is another than the wanted one where the
  // piece lacks that.
  const description = `${teaser} ${kinds[piece.kind]} to read and listen to: ${minutes} min, level ${level}.`;
  const { id, category: contentCategory, subjects } = piece;
  const verifiedTagTerms = [...subjects];
  return {
    id: libraryCardId(piece),
    kind: "daily",
    title,
    description,
    contentCategory,
    verifiedTagTerms,
    familyId: id,
  };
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
  const query = readQuery(wanted.query);
  const pieces = libraryCards(context, learner);
  // When titledIn finds a title in the query, nothing that readQuery took as refused is excluded,
  // so words of a title can't shut out its own card. The excludedSubjects of the wish count in
  // either case.
  const refused = titledIn(wanted.query, pieces).length > 0 ? [] : query.refused;
  const found = freeChatRetrievalCards(pieces, mode, subjects, [...excludedSubjects, ...refused]);
  // Cards of the other kind stay, but as alternatives: in mode "story" an article gets the mark,
  // in "read_and_listen" a story does.
  const fitting = found.map((card) => (isStory(card) === (mode === "story") ? card : { ...card, alternative: true }));
  return cardsFor(context, learner, fitting, query, { unseenOnly });
}

/** All that there is to read and to hear, with what the learner has opened or read. */
export function libraryCards(context: BackendContext, learner: string): FreeChatCard[] {
  // A piece is known once any of its levels has been finished, so whoever has read the A1 text has
  // also read the card that now shows B1.
  const known = knownTexts(context, learner).map(libraryCardId);
  const { freeChatLevel } = preferencesOf(context, learner);
  const cards = allPieces.map((piece) => cardOf(piece, freeChatLevel));
  return freeChatVisitEvidence(cards, [...known, ...visitedCards(context, learner)]);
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
  // The cards carry the title of one level, so a title that the piece has only at another level
  // isn't recognised here.
  const named = libraryCards(context, learner).find(({ title }) => collapsedForm(title) === collapsedForm(query));
  // The kind of the named piece overrules the mode: a story asked for as something to read and
  // listen to is searched with "story", so cardsFound doesn't mark it as an alternative.
  const kind = named ? (isStory(named) ? "story" : "read_and_listen") : mode;
  const found = cardsFound(context, learner, { query, mode: kind, subjects: [], excludedSubjects: [] }).slice(0, 3);
  const { named: subject = "" } = readQuery(query);
  const fitting = freeChatCardsForSubjects(found, [subject]);
  // offeredPieces gives alternative: false, so the mark is set here, true for each card that isn't
  // in fitting. The cards are compared by identity: a copy in fitting wouldn't be recognised.
  return found.flatMap((card) =>
    offeredPieces(context, learner, [card.id]).map((offered) => ({ ...offered, alternative: !fitting.includes(card) })),
  );
}

/** The chat shows these cards where the coach has offered them. */
export function offeredPieces(context: BackendContext, learner: string, ids: readonly string[]): OfferedCard[] {
  const { freeChatLevel } = preferencesOf(context, learner);
  // The order of the ids is kept, and one that belongs to no piece is passed over, so fewer cards
  // may come back than were asked for.
  return ids
    .flatMap((id) => allPieces.find((piece) => libraryCardId(piece) === id) ?? [])
    .map((piece) => {
      // The card stands for the piece, the resource for its text at one level: at A2,
      // "library:swifts" opens "swifts-a2".
      const { id: resourceId, title } = atLevel(piece, freeChatLevel);
      const imageUrl = coverPath(piece.id);
      return { id: libraryCardId(piece), kind: "daily", title, resourceId, imageUrl, alternative: false };
    });
}
