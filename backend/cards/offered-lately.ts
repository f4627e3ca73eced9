import {
  RECENT_CARD_OFFER_DAYS,
  RECENT_CARD_OFFER_GROUPS,
  type RecentCardOffer,
} from "../../src/learning/backend-rules/card-retrieval";
import { DAY_MS } from "../calendar";
import type { BackendContext } from "../context";

/** Cards that were on the screen together. */
type OfferedGroup = { at: number; cards: readonly string[] };

type Offers = { cards: readonly { id: string }[] };

const record = "offered-cards";

/** Notes that the chat shows these cards. */
export function keepOffered({ records, clock }: BackendContext, learner: string, offers: Offers): void {
  const cards = offers.cards.map(({ id }) => id);
  const before = records.get<OfferedGroup[]>(learner, record) ?? [];
  const now = [...before, { at: clock.now(), cards }].slice(-RECENT_CARD_OFFER_GROUPS);
  records.set(learner, record, now);
}

/** The cards that this learner has been shown lately, the oldest first, and each at its newest place. */
export function offeredLately({ records, clock }: BackendContext, learner: string): RecentCardOffer[] {
  const groups = records.get<OfferedGroup[]>(learner, record) ?? [];
  const recent = groups.filter(({ at }) => clock.now() - at < RECENT_CARD_OFFER_DAYS * DAY_MS);
  const shown = recent.flatMap(({ cards }) => cards);
  return shown.filter((id, place) => shown.lastIndexOf(id) === place).map((cardId) => ({ cardId }));
}
