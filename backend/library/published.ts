import { remembered } from "../../src/common/remembered";
import { planDailyArticleBatch } from "../../src/learning/backend-rules/article-batch";
import { DAY_MS } from "../calendar";
import { allPieces } from "./all-pieces";
import type { Piece } from "./piece";

export type PublishedPiece = { piece: Piece; publishedAt: string };

const MINUTE_MS = 60_000;
const FIRST_DAY = Date.parse("2026-12-01");
/** The categories that have been rare among so many of the newest pieces come next. */
const REMEMBERED = 36;

/** Half past ten in London belongs to the same day from Honolulu to Auckland. */
const SAME_DAY_MS = 10.5 * 3_600_000;

/**
 * The pieces as the learner finds them on a day such as 2026-12-28, newest first. Each day has its categories, and brings back
 * the piece of each that was away for longest: so a small library offers something else every day.
 */
export function publishedPieces(day: string): readonly PublishedPiece[] {
  return piecesOfDay(Date.parse(day));
}

const longestAwayFirst = ([, one]: [Piece, number], [, other]: [Piece, number]) => one - other;

const piecesOfDay = remembered((today: number): PublishedPiece[] => {
  const times = new Map(allPieces.map((piece, place) => [piece, FIRST_DAY - place * MINUTE_MS]));
  let recent: string[] = [];
  let batch: string[] = [];
  for (let day = FIRST_DAY; day <= today; day += DAY_MS) {
    const candidates = recent.map((candidateContentCategory) => ({ candidateContentCategory }));
    const planned = planDailyArticleBatch(new Date(day).toISOString(), candidates, batch);
    batch = planned.map(({ contentCategory }) => contentCategory);
    recent = [...recent, ...batch].slice(-REMEMBERED);
    const back = batch
      .flatMap((category) =>
        [...times]
          .filter(([piece]) => piece.category === category)
          .sort(longestAwayFirst)
          .slice(0, 1),
      )
      .sort(longestAwayFirst);
    for (const [place, [piece]] of back.entries()) times.set(piece, day + (batch.length - place) * MINUTE_MS);
  }
  return [...times]
    .sort(([, one], [, other]) => other - one)
    .map(([piece, time]) => ({ piece, publishedAt: new Date(time + SAME_DAY_MS).toISOString() }));
});
