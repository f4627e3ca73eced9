import { reviewableFreeChatSource } from "../../src/learning/review/review-sources";
import type { BackendContext } from "../context";
import { isOwnWords } from "../conversations/own-words";
import { mayRead } from "../free-chat/readable-talk";
import type { Heard } from "../mind/heard";
import { mayAskForWording } from "./taught-wordings";

/** So many of the learner's words a practice looks back. */
export const inReach = 200;

/**
 * What the learner said last, in whichever room, newest first; what they said while practising is left out. The
 * newest typed words may be a part of that, as long as they wait for their answer. So does a question in a topic, whose
 * answer may teach something.
 */
export function newestWords(context: BackendContext, learner: string, count: number): Heard[] {
  const rows = context.sql.all`
    select turn.learner as said, turn.at, before.coach as answers, before.at as asked, turn.coach as reply,
      0 as waits
    from free_chat_turns as turn join free_chat_sessions on turn.session = id
    left join free_chat_turns as before on before.session = turn.session and before.request = (
      select request from free_chat_turns
      where session = turn.session and position < turn.position order by position desc limit 1
    )
    where free_chat_sessions.learner = ${learner} and turn.learner is not null and turn.practice = 0
      and (turn.coach is not null or turn.unassessed = 1 or turn.connection is not null or exists (
        select 1 from free_chat_turns where session = turn.session and position > turn.position
      ))
    union all
    select user, at, null, null, assistant, 0 from article_turns where learner = ${learner}
    union all
    select message.value ->> 'content', 1000 * unixepoch(message.value ->> 'createdAt'),
      case when message.key > 0 then conversation ->> ('$.messages[' || (message.key - 1) || '].content') end,
      1000 * unixepoch(conversation ->> ('$.messages[' || max(message.key - 1, 0) || '].createdAt')),
      conversation ->> ('$.messages[' || (message.key + 1) || '].content'),
      conversation ->> 'endedAt' is null and message.key + 1 = json_array_length(conversation, '$.messages')
    from conversations, json_each(conversation, '$.messages') as message
    where learner = ${learner} and conversation ->> 'practice' is null and message.value ->> 'role' = 'user'
    order by at desc limit ${count}`;
  const readable = mayRead(context, learner);
  const settled = rows.filter(({ said, waits }) => waits === 0 || !mayAskForWording(String(said)));
  // A model needn't read all answers.
  const mayTeach = context.mind.findMistakes ? mayAskForWording : () => true;
  const heard = settled.map(({ said, at, answers, asked, reply }) => ({
    said: String(said),
    ...(answers && readable({ at: Number(asked) }) && { answers: String(answers) }),
    ...(reply && mayTeach(String(said)) && readable({ at: Number(at) }) && { reply: String(reply) }),
  }));
  return heard.filter(({ said }) => reviewableFreeChatSource(said) && isOwnWords({ role: "user", content: said }));
}
