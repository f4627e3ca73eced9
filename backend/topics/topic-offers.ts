import { DAILY_LEVELS, type DailyLevel } from "../../src/daily/levels";
import { freeChatVisitEvidence } from "../../src/learning/cards/card-recommendation";
import type { FreeChatCard } from "../../src/learning/cards/practice-modes";
import { visitedCards } from "../cards/visited-cards";
import type { BackendContext } from "../context";
import type { OfferedCard } from "../free-chat/chat-sessions";
import { preferencesOf } from "../learner/stored-preferences";
import { knownTexts } from "../library/known-texts";
import { allTopics, openTopics } from "./all-topics";
import { articleTopicId, articleTopics } from "./article-topics";
import { restingTopics } from "./finished-topics";
import type { PlannedTopic } from "./planned-topic";
import { shortLesson } from "./subjects/short-lesson";
import { suggestedTopics } from "./suggested-topics";
import { cardOfTopic, offerOfTopic } from "./topic-cards";

/** The topics that suit a learner, as the speech model finds them. */
export function topicCards(context: BackendContext, learner: string): FreeChatCard[] {
  // Another lesson follows each time, so that topic never rests.
  return asCards(context, learner, [...new Set([...suggestedTopics(context, learner), shortLesson])]);
}

/** All of them, at any level: whoever knows a title may have it. */
export const allTopicCards = (context: BackendContext, learner: string) => asCards(context, learner, openTopics);

/**
 * For whoever asks for one kind of practice: all topics of that kind at their level or the next one, also those that they
 * have talked through, else the easiest. Texts are talked about once they have been read or heard.
 */
export function topicCardsOfKind(context: BackendContext, learner: string, mode: string): FreeChatCard[] {
  if (mode === "article_discussion") {
    const known = knownTexts(context, learner).map(articleTopicId);
    return asCards(
      context,
      learner,
      articleTopics.filter(({ id }) => known.includes(id)),
    );
  }
  // A lesson is something to know, too.
  const ofKind = openTopics.filter((topic) => topic.type === mode || (mode === "knowledge" && topic === shortLesson));
  const rank = ({ level }: { level: DailyLevel }) => DAILY_LEVELS.indexOf(level);
  const { freeChatLevel: level } = preferencesOf(context, learner);
  const easiest = Math.min(...ofKind.map(rank));
  const highest = Math.max(easiest, rank({ level }) + 1);
  return asCards(
    context,
    learner,
    ofKind.filter((topic) => rank(topic) <= highest),
  );
}

function asCards(context: BackendContext, learner: string, topics: readonly PlannedTopic[]): FreeChatCard[] {
  const talkedThrough = [...restingTopics(context, learner)].map((id) => `topic:${id}`);
  return freeChatVisitEvidence(topics.map(cardOfTopic), [...talkedThrough, ...visitedCards(context, learner)]);
}

/** The chat shows these cards, in this order. */
export function offeredTopics(ids: readonly string[]): OfferedCard[] {
  const cards = allTopics.map(offerOfTopic);
  return ids.flatMap((id) => cards.find((card) => card.id === id) ?? []);
}
