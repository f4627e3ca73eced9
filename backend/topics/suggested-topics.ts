import { DAILY_LEVELS, type DailyLevel } from "../../src/daily/levels";
import { likingOf } from "../cards/choose-cards";
import type { BackendContext } from "../context";
import { preferencesOf } from "../learner/stored-preferences";
import { openTopics } from "./all-topics";
import { restingTopics } from "./finished-topics";
import type { PlannedTopic } from "./planned-topic";
import { cardOfTopic } from "./topic-cards";

/**
 * Topics for the learner's level and the next one that they haven't talked through, or all of these once they have. What
 * they like comes first, and what they dislike last.
 */
export function suggestedTopics(context: BackendContext, learner: string): readonly PlannedTopic[] {
  const resting = restingTopics(context, learner);
  const rank = (level: DailyLevel) => DAILY_LEVELS.indexOf(level);
  const { freeChatLevel } = preferencesOf(context, learner);
  const fitting = openTopics.filter(({ level }) => rank(level) <= rank(freeChatLevel) + 1);
  const fresh = fitting.filter(({ id }) => !resting.has(id));
  const liking = likingOf(context, learner);
  return (fresh.length > 0 ? fresh : fitting)
    .map((topic) => ({ topic, liked: liking(cardOfTopic(topic)) }))
    .sort((a, b) => b.liked - a.liked)
    .map(({ topic }) => topic);
}
