import { reviewableFreeChatSource } from "../../src/learning/review/review-sources";
import type { BackendContext } from "../context";
import { isOwnWords } from "../conversations/own-words";
import type { Heard } from "../mind/heard";

/** So many of the learner's words a practice looks back. */
export const inReach = 200;

/**
 * What the learner said last, in whichever room, newest first; what they said while practising is left out. The
 * newest typed words may be a part of that, as long as they wait for their answer.
 */
export function newestWords({ sql }: BackendContext, learner: string, count: number): Heard[] {
  const rows = sql.all`
    select turn.learner as said, turn.at, (
      select coach from free_chat_turns
      where session = turn.session and position < turn.position order by position desc limit 1
    ) as answers
    from free_chat_turns as turn join free_chat_sessions on turn.session = id
    where free_chat_sessions.learner = ${learner} and turn.learner is not null and practice = 0
      and (coach is not null or unassessed = 1 or connection is not null or exists (
        select 1 from free_chat_turns where session = turn.session and position > turn.position
      ))
    union all
    select user, at, null from article_turns where learner = ${learner}
    union all
    select message.value ->> 'content', 1000 * unixepoch(message.value ->> 'createdAt'),
      case when message.key > 0 then conversation ->> ('$.messages[' || (message.key - 1) || '].content') end
    from conversations, json_each(conversation, '$.messages') as message
    where learner = ${learner} and conversation ->> 'practice' is null and message.value ->> 'role' = 'user'
    order by at desc limit ${count}`;
  const heard = rows.map(({ said, answers }) => ({ said: String(said), ...(answers && { answers: String(answers) }) }));
  return heard.filter(({ said }) => reviewableFreeChatSource(said) && isOwnWords({ role: "user", content: said }));
}
