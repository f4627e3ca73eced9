/*
 * Lays the library out as one list of articles, a piece at each level that it is written for,
 * built once when the module loads; the lookups by piece, level and id search that list. Its order
 * matters: levels follow DAILY_LEVELS within a piece, and atLevel relies on that when it takes the
 * last version that isn't too hard.
 */
import { ApiError } from "../../src/api/api-error";
import { DAILY_LEVELS, type DailyLevel } from "../../src/daily/levels";
import { allPieces } from "./all-pieces";
import type { Piece, PieceText } from "./piece";
import { type WrittenSentence, writtenSentences } from "./written-text";

/** A piece at a level. */
export type LibraryArticle = PieceText & {
  id: string;
  level: DailyLevel;
  piece: Piece;
  sentences: readonly WrittenSentence[];
};

export const articles: readonly LibraryArticle[] = allPieces.flatMap((piece) =>
  DAILY_LEVELS.flatMap((level) => {
    const written = piece.levels[level];
    const id = `${piece.id}-${level.toLowerCase()}`;
    return written ? [{ ...written, id, level, piece, sentences: writtenSentences(written.text) }] : [];
  }),
);

/** All levels of a piece, rising. */
export function versionsOf(piece: Piece): LibraryArticle[] {
  return articles.filter((article) => article.piece === piece);
}

/** A piece at a level, or at the next easier one that it has. */
export function atLevel(piece: Piece, level: DailyLevel): LibraryArticle {
  const versions = versionsOf(piece);
  const easier = versions.filter((version) => DAILY_LEVELS.indexOf(version.level) <= DAILY_LEVELS.indexOf(level));
  // With A1 and B1 written, B2 gives B1 and A2 gives A1. If all are harder than wanted, the
  // easiest is taken. The cast relies on each piece having at least one level.
  return (easier.at(-1) ?? versions[0]) as LibraryArticle;
}

export function articleById(id: string): LibraryArticle {
  const found = articles.find((article) => article.id === id);
  if (!found) throw new ApiError("This article is no longer available.", 404);
  return found;
}

export function transcript({ sentences }: LibraryArticle): string {
  return sentences.reduce((text, { english, paragraph }, place) => {
    const before = sentences[place - 1]?.paragraph ?? paragraph;
    return text + (place === 0 ? "" : before === paragraph ? " " : "\n\n") + english;
  }, "");
}
