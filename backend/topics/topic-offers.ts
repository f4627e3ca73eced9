import type { FreeChatCard } from "../../src/learning/cards/practice-modes";
import type { BackendContext } from "../context";
import type { OfferedCard } from "../free-chat/chat-sessions";
import { allTopics } from "./all-topics";
import { suggestedTopics } from "./suggested-topics";
import { offerOfTopic } from "./topic-cards";

/** The topics that suit a learner, as the speech model finds them. */
export function topicCards(context: BackendContext, learner: string): FreeChatCard[] {
  return suggestedTopics(context, learner).map((topic) => ({
    ...offerOfTopic(topic),
    description: `${topic.summary} A talk with a plan: ${topic.minutes} min, level ${topic.level}.`,
  }));
}

export function offeredTopics(ids: readonly string[]): OfferedCard[] {
  return allTopics.map(offerOfTopic).filter(({ id }) => ids.includes(id));
}
