import { DAILY_LEVELS, type DailyLevel } from "../../src/daily/levels";
import type { BackendContext } from "../context";
import { preferencesOf } from "../learner/stored-preferences";
import { allTopics } from "./all-topics";
import type { PlannedTopic } from "./planned-topic";

/** Topics for the learner's level and the next one that they haven't talked through, or all of these once they have. */
export function suggestedTopics(context: BackendContext, learner: string): readonly PlannedTopic[] {
  const rows = context.sql.all`
    select distinct conversation ->> 'topic' as topic from conversations
    where learner = ${learner} and conversation ->> 'endedAt' is not null
      and conversation ->> 'reopened' is null`;
  const finished = new Set(rows.map(({ topic }) => topic));
  const rank = (level: DailyLevel) => DAILY_LEVELS.indexOf(level);
  const { freeChatLevel } = preferencesOf(context, learner);
  const fitting = allTopics.filter(({ level, piece }) => !piece && rank(level) <= rank(freeChatLevel) + 1);
  const fresh = fitting.filter(({ id }) => !finished.has(id));
  return fresh.length > 0 ? fresh : fitting;
}
