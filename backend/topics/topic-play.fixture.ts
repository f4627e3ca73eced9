import type { BackendContext } from "../context";
import type { Card } from "../conversations/leading-coach";
import { offerCards } from "../free-chat/cards";
import { topicById } from "./find-topic";
import { planCoach } from "./plan-coach";
import { offerOfTopic } from "./topic-cards";

type PlayedTurn = { learner: string; coach: string; card?: Card };

/** How the talk about a topic goes, on either engine, when the learner follows the coach: what a test can expect to see. */
export function topicPlay(topicId: string): { opening: string; card?: Card; turns: PlayedTurn[] } {
  const coach = planCoach(topicById(topicId));
  const { text: opening, ...opened } = coach.open();
  const turns: PlayedTurn[] = [];
  let { place, ends } = opened;
  while (!ends) {
    const learner = coach.nextLine(place);
    const { text, card, ...next } = coach.answer(place, learner);
    turns.push({ learner, coach: text, ...(card && { card }) });
    ({ place, ends } = next);
  }
  return { opening, card: opened.card, turns };
}

/** Shows a topic as a card in a learner's free chat. */
export function offerTopic(backend: BackendContext, learner: string, topicId: string): void {
  offerCards(backend, learner, [offerOfTopic(topicById(topicId))]);
}
