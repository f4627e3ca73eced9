import type { BackendContext } from "../context";
import { localDays } from "../learner/today";
import { articles, type LibraryArticle } from "./library";
import { type PublishedPiece, publishedPieces } from "./published";

const name = "finished-readings";

export type Reading = { id: string; at: number };

/** Each day on which the learner has read an article to its end; first to last. */
const allReadings = ({ records }: BackendContext, learner: string) => records.get<Reading[]>(learner, name) ?? [];

/** What the learner has read, and when they did for the first time; first to last. */
export function readings(context: BackendContext, learner: string): Reading[] {
  const all = allReadings(context, learner);
  return all.filter(({ id }, place) => all.findIndex((other) => other.id === id) === place);
}

/** Notes once a day that the learner has read an article to its end. */
export function finishReading(context: BackendContext, learner: string, { id }: LibraryArticle): void {
  const known = allReadings(context, learner);
  const at = context.clock.now();
  const dayOf = localDays(context, learner);
  if (known.some((reading) => reading.id === id && dayOf(reading.at) === dayOf(at))) return;
  context.records.set(learner, name, [...known, { id, at }]);
}

/** The articles that the learner has read, first to last. */
export function finishedReadings(context: BackendContext, learner: string): string[] {
  return readings(context, learner).map(({ id }) => id);
}

/**
 * What there is to read on a day. It begins with the newest piece that the learner hadn't finished before, or else with
 * the one that they finished longest ago; and so it does all day, whatever they read.
 */
export function piecesFor(context: BackendContext, learner: string, now: number): PublishedPiece[] {
  const dayOf = localDays(context, learner);
  const today = dayOf(now);
  const published = publishedPieces(today);
  const finished = new Map(
    allReadings(context, learner)
      .filter(({ at }) => dayOf(at) < today)
      // Two readings may have one time.
      .map(({ id }, place) => [articles.find((article) => article.id === id)?.piece, place + 1]),
  );
  const lastRead = ({ piece }: PublishedPiece) => finished.get(piece) ?? 0;
  const first = published.reduce((one, other) => (lastRead(other) < lastRead(one) ? other : one));
  return [first, ...published.filter((other) => other !== first)];
}
