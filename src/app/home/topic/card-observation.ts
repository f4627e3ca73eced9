/*
 * Reports a card's topic once its conversation is accepted and loaded without error, and the
 * topics tab is shown in an active app; until then proceed does nothing and can simply be called
 * again.
 */
import { appState } from "../../../platform/app-state";
import { coachTabs } from "../header/coach-tab";
import type { TopicContext } from "./topic-context";

/** Tells the backend once that the topic of a card has been in front of the learner. */
export class CardObservation {
  readonly #context: TopicContext;
  #reported = "";

  constructor(context: TopicContext) {
    this.#context = context;
  }

  proceed(): void {
    const { ports, state } = this.#context;
    const { parent, topic, accepted, loading, error } = state.get();
    if (!parent || !topic || !accepted || loading || error) return;
    if (ports.navigator.state.get().tab !== coachTabs.topics || appState() !== "active") return;
    const { sessionId, selectionId: visitId } = parent;
    const cardId = `topic:${topic.id}`;
    const visit = [sessionId, visitId, cardId].join();
    if (visit === this.#reported) return;
    // Noted before the request goes out, so neither a call meanwhile nor a failure sends it twice
    // in a row.
    this.#reported = visit;
    const observation = { expectedAccount: ports.accountId, sessionId, visitId, cardId, event: "content_ready" };
    this.#context.ask("chat2/material-visit-observation", observation).catch(() => {});
  }
}
