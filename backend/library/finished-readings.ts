import type { BackendContext } from "../context";
import type { LibraryArticle } from "./library";

const name = "finished-readings";

/** Notes once that the learner has read an article to its end. */
export function finishReading({ records }: BackendContext, learner: string, { id }: LibraryArticle): void {
  records.set(learner, name, [...new Set(records.get<string[]>(learner, name)).add(id)]);
}

/** The articles that the learner has read, first to last. */
export function finishedReadings({ records }: BackendContext, learner: string): string[] {
  return records.get(learner, name) ?? [];
}
