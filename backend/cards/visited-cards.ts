import type { BackendContext } from "../context";

const record = "visited-cards";

/** The ids of the cards whose content this learner has opened, here or in its own tab, first to last. */
export const visitedCards = ({ records }: BackendContext, learner: string): string[] =>
  records.get<string[]>(learner, record) ?? [];

export function noteVisit(context: BackendContext, learner: string, cardId: string): void {
  const before = visitedCards(context, learner);
  if (!before.includes(cardId)) context.records.set(learner, record, [...before, cardId]);
}
