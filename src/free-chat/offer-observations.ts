import { useLayoutEffect, useState } from "react";
import { apiForAccount } from "../api/client";

/** Where a view stands in the window; both platforms answer at once. */
export type MeasuredView = { getBoundingClientRect(): Area };
type Area = { left: number; top: number; right: number; bottom: number };

export type OfferGroup = {
  sessionId: string;
  /** Without one nothing is observed. */
  offerGroupId?: string | null;
  cardIds: readonly string[];
  /** The learner can see the chat. */
  enabled: boolean;
};

export type OfferObservation = {
  sessionId: string;
  offerGroupId: string;
  cardId: string;
  event: "visible" | "pressed";
};

/** Tells the backend which offered cards the learner saw and which they pressed, once for every card of a group. */
export class OfferObservationController {
  readonly #tell: (observation: OfferObservation) => Promise<unknown>;
  readonly #told = new Set<string>();
  readonly #cards = new Map<string, MeasuredView>();
  #group: OfferGroup | undefined;
  #list: MeasuredView | undefined;
  #frame: number | undefined;

  constructor(tell: (observation: OfferObservation) => Promise<unknown>) {
    this.#tell = tell;
  }

  /** Takes what is offered now, and looks at it. */
  offer(group: OfferGroup): void {
    this.#group = group;
    this.check();
  }

  /** Takes the view in which the cards scroll; the result gives it back. */
  watch(list: MeasuredView): () => void {
    this.#list = list;
    this.check();
    return () => {
      this.#list = undefined;
      if (this.#frame !== undefined) cancelAnimationFrame(this.#frame);
      this.#frame = undefined;
    };
  }

  register(cardId: string, card: MeasuredView): () => void {
    this.#cards.set(cardId, card);
    this.check();
    return () => this.#cards.delete(cardId);
  }

  /** Looks on the next frame which cards are in sight; asked ten times before it, it looks once. */
  readonly check = (): void => {
    if (!this.#list || !this.#group?.offerGroupId) return;
    this.#frame ??= requestAnimationFrame(() => {
      this.#frame = undefined;
      this.#look();
    });
  };

  readonly pressed = (cardId: string): void => this.#observe("pressed", cardId);

  #look(): void {
    const seen = this.#list?.getBoundingClientRect();
    if (!seen) return;
    for (const [cardId, card] of this.#cards)
      if (isHalfInside(card.getBoundingClientRect(), seen)) this.#observe("visible", cardId);
  }

  #observe(event: OfferObservation["event"], cardId: string): void {
    const group = this.#group;
    if (!group?.offerGroupId || !group.cardIds.includes(cardId) || !group.enabled) return;
    const { sessionId, offerGroupId } = group;
    const key = `${offerGroupId} ${event} ${cardId}`;
    if (this.#told.has(key)) return;
    this.#told.add(key);
    // The chat loses nothing by a lost observation, and a repeated one would count twice.
    this.#tell({ sessionId, offerGroupId, cardId, event }).catch(() => {});
  }
}

/** The observations of one chat; the screen gives it anew what is offered with every drawing. */
export function useMaterialOfferObservations({
  accountId,
  ...group
}: OfferGroup & { accountId: string }): OfferObservationController {
  const [observations] = useState(
    () =>
      new OfferObservationController((observation) =>
        apiForAccount(accountId, "chat2/material-observation", { expectedAccount: accountId, ...observation }),
      ),
  );
  useLayoutEffect(() => observations.offer(group));
  return observations;
}

function isHalfInside(card: Area, list: Area): boolean {
  const width = Math.min(card.right, list.right) - Math.max(card.left, list.left);
  const height = Math.min(card.bottom, list.bottom) - Math.max(card.top, list.top);
  const area = (card.right - card.left) * (card.bottom - card.top);
  return area > 0 && Math.max(0, width) * Math.max(0, height) >= area / 2;
}
