import { type JsonRecord, recordOf, text, uuid } from "../../../src/common/read-json";
import type { BackendContext } from "../../context";

export function createArticleTurnTable({ database }: BackendContext): void {
  database.exec(`
    create table if not exists article_turns (
      number integer primary key,
      learner text not null references learners on delete cascade,
      article text not null,
      session text not null,
      request text not null,
      user text not null,
      assistant text not null,
      at integer not null default 0,
      unique (learner, session, request)
    ) strict;
  `);
  // Older databases have turns without it.
  const known = database.prepare("select 1 from pragma_table_info('article_turns') where name = 'aloud'").get();
  if (!known) database.exec("alter table article_turns add aloud integer not null default 0");
}

const savedTurn = recordOf("dropped", { sessionId: uuid, requestId: uuid, user: text(), assistant: text() });

/** Keeps a turn once, however often it is sent; false for what is no turn. */
export function keepArticleTurn(
  { sql, clock }: BackendContext,
  learner: string,
  article: string,
  body: JsonRecord,
  { aloud }: { aloud: boolean },
): boolean {
  const turn = savedTurn(body);
  if (!turn) return false;
  const { sessionId, requestId, user, assistant } = turn;
  sql.run`
    insert or ignore into article_turns (learner, article, session, request, user, assistant, at, aloud)
    values (${learner}, ${article}, ${sessionId}, ${requestId}, ${user}, ${assistant}, ${clock.now()}, ${Number(aloud)})`;
  return true;
}

/** What the coach answered to a request that came before. */
export function articleAnswer({ sql }: BackendContext, learner: string, session: unknown, request: unknown) {
  const row = sql.get`
    select assistant from article_turns
    where learner = ${learner} and session = ${String(session)} and request = ${String(request)}`;
  return row && String(row.assistant);
}

/** What the learner said about articles and stories last, oldest first. */
export function wordsAboutTexts({ sql }: BackendContext, learner: string, count: number) {
  const rows = sql.all`
    select request, user, assistant, at from article_turns
    where learner = ${learner} and trim(user) != ''
    order by number desc limit ${count}`;
  return rows.reverse().map(({ request, user, assistant, at }) => ({
    id: learnerId(request),
    content: String(user),
    at: Number(at),
    reply: { id: replyId(request), content: String(assistant) },
  }));
}

const learnerId = (request: unknown) => `daily_user_${request}`;
const replyId = (request: unknown) => `daily_assistant_${request}`;

/** All that was said in a talk, oldest first. */
export function articleMessages({ sql }: BackendContext, learner: string, session: string) {
  const rows = sql.all`
    select request, user, assistant, at, aloud from article_turns
    where learner = ${learner} and session = ${session} order by number`;
  return rows
    .flatMap(({ request, user, assistant, at, aloud }) => {
      const said = { createdAt: new Date(Number(at)).toISOString(), spoken: aloud === 1 };
      return [
        { ...said, id: learnerId(request), role: "user", content: String(user) },
        { ...said, id: replyId(request), role: "assistant", content: String(assistant) },
      ];
    })
    .filter(({ content }) => content.trim());
}
