import type { BackendContext } from "../context";
import type { LibraryArticle } from "./library";

const name = "finished-readings";

export type Reading = { id: string; at: number };

/** What the learner has read, and when; first to last. */
export const readings = ({ records }: BackendContext, learner: string) => records.get<Reading[]>(learner, name) ?? [];

/** Notes once that the learner has read an article to its end. */
export function finishReading(context: BackendContext, learner: string, { id }: LibraryArticle): void {
  const known = readings(context, learner);
  if (known.some((reading) => reading.id === id)) return;
  context.records.set(learner, name, [...known, { id, at: context.clock.now() }]);
}

/** The articles that the learner has read, first to last. */
export function finishedReadings(context: BackendContext, learner: string): string[] {
  return readings(context, learner).map(({ id }) => id);
}
