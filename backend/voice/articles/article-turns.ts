import type { DatabaseSync } from "node:sqlite";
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
    create table if not exists spoken_article_turns (
      turn integer primary key references article_turns on delete cascade
    ) strict;
  `);
  dropColumn(database);
}

/** What was said aloud was marked in a column for a while, and versions from before that take no file that has it. */
function dropColumn(database: DatabaseSync): void {
  const known = database.prepare("select 1 from pragma_table_info('article_turns') where name = 'aloud'").get();
  if (!known) return;
  database.exec("insert or ignore into spoken_article_turns select number from article_turns where aloud = 1");
  try {
    database.exec("alter table article_turns drop column aloud");
  } catch {
    // A view or trigger of somebody's database tool may forbid it. Here, the column does no harm.
  }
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
    insert or ignore into article_turns (learner, article, session, request, user, assistant, at)
    values (${learner}, ${article}, ${sessionId}, ${requestId}, ${user}, ${assistant}, ${clock.now()})`;
  if (aloud)
    sql.run`
      insert or ignore into spoken_article_turns select number from article_turns
      where learner = ${learner} and session = ${sessionId} and request = ${requestId}`;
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
    select request, user, assistant, at, turn is not null as aloud
    from article_turns left join spoken_article_turns on turn = number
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
