import { learnerId, replyId } from "../../src/learning/messages/turn-ids";
import type { FreeChatReviewPoint } from "../../src/learning/review/review-point";
import type { FreeChatReviewSource } from "../../src/learning/review/review-records";
import type { BackendContext } from "../context";
import { wordsInTopics } from "../conversations/conversations";
import { wordsAboutTexts } from "../voice/articles/article-turns";
import type { ChatSession } from "./chat-sessions";

/** What the learner said and what the coach answered; an opening has only the coach's half. */
export type Turn = {
  session: string;
  /** The request that brought it. */
  request: string;
  position: number;
  learner?: string;
  coach?: string;
  at: number;
  /** Kept without an assessment. */
  unassessed?: boolean;
  /** Said while practising, so that it is no material for reviews of the conversation. */
  practice?: boolean;
  /** The place of a voice turn on its connection. */
  connection?: string;
  voiceIndex?: number;
};

export type StoredMessage = {
  id: string;
  role: "user" | "assistant";
  content: string;
  position: number;
  createdAt: string;
  /** Told of every learner message, since one may be answered after all: the app lays new marks over old ones. */
  unassessed?: boolean;
  unansweredRequestId?: string;
};

export function createTurnTable({ database }: BackendContext): void {
  database.exec(`
    create table if not exists free_chat_turns (
      session text not null references free_chat_sessions (id) on delete cascade,
      request text not null,
      position real not null,
      learner text,
      coach text,
      at integer not null,
      unassessed integer not null default 0,
      practice integer not null default 0,
      connection text,
      voice_index integer,
      primary key (session, request)
    ) strict, without rowid;
    create index if not exists free_chat_turns_in_order on free_chat_turns (session, position);
    create index if not exists free_chat_turns_by_request on free_chat_turns (request);
    create index if not exists free_chat_turns_by_time on free_chat_turns (session, at);
  `);
}

/** The turn of a request, in whichever of the learner's sessions it was kept. */
export function turnOf({ sql }: BackendContext, learner: string, request: unknown): Turn | undefined {
  return readTurn(sql.get`
    select free_chat_turns.* from free_chat_turns join free_chat_sessions on session = id
    where request = ${String(request)} and free_chat_sessions.learner = ${learner}`);
}

/** The turns before a position, oldest first. */
export function turnsBefore({ sql }: BackendContext, session: string, before: number, count: number): Turn[] {
  const rows = sql.all`
    select * from free_chat_turns where session = ${session} and position < ${before}
    order by position desc limit ${count}`;
  return rows.flatMap((row) => readTurn(row) ?? []).reverse();
}

/** What the coach had said last when a request came. */
export function heardBefore(
  context: BackendContext,
  { learner }: Pick<ChatSession, "learner">,
  request: string,
): string {
  const turn = turnOf(context, learner, request);
  return (turn && turnsBefore(context, turn.session, turn.position, 1)[0]?.coach) ?? "";
}

/** Keeps a turn, by default after all others; the half that comes later joins the one that is there. */
export function keepTurn(context: BackendContext, turn: Omit<Turn, "position" | "at"> & Partial<Turn>): void {
  const { sql, clock } = context;
  const { session, request, learner = null, coach = null, connection = null, voiceIndex = null } = turn;
  const position = turn.position ?? nextPosition(context, session);
  sql.run`
    insert into free_chat_turns values (
      ${session}, ${request}, ${position}, ${learner}, ${coach}, ${clock.now()},
      ${Number(turn.unassessed ?? false)}, ${Number(turn.practice ?? false)}, ${connection}, ${voiceIndex}
    ) on conflict do update set coach = ${coach}, practice = excluded.practice`;
}

function nextPosition({ sql }: BackendContext, session: string): number {
  const row = sql.get`select max(position) as last from free_chat_turns where session = ${session}`;
  return Math.floor(Number(row?.last ?? -1)) + 1;
}

/** A spoken turn that arrives late takes its place before the later ones of its connection; all others go to the end. */
export function makeRoomForSpoken({ sql }: BackendContext, session: string, connection = "", index = 0) {
  const row = sql.get`
    select min(position) as next from free_chat_turns
    where session = ${session} and connection = ${connection} and voice_index > ${index}`;
  if (row?.next == null) return undefined;
  const position = Number(row.next);
  sql.run`
    update free_chat_turns set position = position + 1 where session = ${session} and position >= ${position}`;
  return position;
}

/** Whether the learner wrote their last words here. */
export function hasTyped({ sql }: BackendContext, { id }: ChatSession): boolean {
  const row = sql.get`
    select connection from free_chat_turns where session = ${id} and learner is not null
    order by position desc limit 1`;
  return row?.connection === null;
}

/** How many turns there are, finished or not. */
export function turnCount({ sql }: BackendContext, { id }: ChatSession): number {
  return Number(sql.get`select count(*) as turns from free_chat_turns where session = ${id}`?.turns);
}

/** Exchanges with both halves, whatever they were about. */
export function countExchanges({ sql }: BackendContext, { id }: ChatSession): number {
  const row = sql.get`
    select count(*) as turns from free_chat_turns
    where session = ${id} and learner is not null and coach is not null and unassessed = 0`;
  return Number(row?.turns);
}

/** What the learner said last, in whichever room: what a review may quote. Oldest first. */
export function reviewSources(context: BackendContext, session: ChatSession, count = 200): FreeChatReviewSource[] {
  return datedSources(context, session, count).map(({ source }) => source);
}

type DatedSource = {
  source: FreeChatReviewSource;
  at: number;
  /** What the coach answered. */
  reply?: Pick<StoredMessage, "id" | "content">;
};

/** The same, with the time at which each was said. */
export function datedSources(
  context: BackendContext,
  { id, learner }: Pick<ChatSession, "learner"> & { id?: string },
  count: number,
): DatedSource[] {
  const rows = context.sql.all`
    select request, session, position, at, free_chat_turns.learner as words, practice, coach
    from free_chat_turns join free_chat_sessions on session = id
    where free_chat_sessions.learner = ${learner} and free_chat_turns.learner is not null
    order by number desc, position desc limit ${count}`;
  const inChats = rows.reverse().map(({ request, session, position, at, words, practice, coach }): DatedSource => {
    const source: FreeChatReviewSource = {
      id: learnerId(String(request)),
      scope: session === id ? "current" : "history",
      position: Number(position),
      content: String(words),
      ...(practice === 1 && { purpose: "speaking_review" }),
    };
    const reply = coach === null ? undefined : { id: replyId(String(request)), content: String(coach) };
    return { source, at: Number(at), reply };
  });
  const inTopics = wordsInTopics(context, learner, count).map(({ said, reply }) => ({
    ...said,
    at: Date.parse(said.createdAt),
    reply,
  }));
  const elsewhere = [...inTopics, ...wordsAboutTexts(context, learner, count)]
    .sort((one, other) => one.at - other.at)
    .map(({ id: message, content, at, reply }): DatedSource => {
      return { source: { id: message, scope: "history", position: 0, content }, at, reply };
    });
  // The chat's own order stays: a spoken turn may have arrived late.
  const said = inChats.flatMap((chat) => {
    const later = elsewhere.findIndex(({ at }) => at >= chat.at);
    return [...elsewhere.splice(0, later < 0 ? elsewhere.length : later), chat];
  });
  return [...said, ...elsewhere].slice(-count);
}

/** What a review with these points may quote: the latest words, and those that a point is about, however old. */
export function quotableSources(
  context: BackendContext,
  session: ChatSession,
  points: readonly FreeChatReviewPoint[] = [],
): FreeChatReviewSource[] {
  const latest = reviewSources(context, session);
  const missing = new Set(points.map(({ sourceId }) => sourceId));
  for (const { id } of latest) missing.delete(id);
  if (missing.size === 0) return latest;
  const older = reviewSources(context, session, Number.MAX_SAFE_INTEGER).filter(({ id }) => missing.has(id));
  return [...older, ...latest];
}

export function messagesOf(turns: readonly Turn[]): StoredMessage[] {
  return turns.flatMap(({ request, learner, coach, position, at, unassessed }) => {
    const createdAt = new Date(at).toISOString();
    const messages: StoredMessage[] = [];
    if (learner !== undefined) {
      const open = coach === undefined && !unassessed;
      const marks = { unassessed: unassessed === true, ...(open && { unansweredRequestId: request }) };
      messages.push({ id: learnerId(request), role: "user", content: learner, position, createdAt, ...marks });
    }
    if (coach !== undefined) {
      const id = learner === undefined ? `c_${request}` : replyId(request);
      messages.push({ id, role: "assistant", content: coach, position: position + 0.5, createdAt });
    }
    return messages;
  }) as StoredMessage[];
}

function readTurn(row: Record<string, unknown> | undefined): Turn | undefined {
  if (!row) return undefined;
  return {
    session: String(row.session),
    request: String(row.request),
    position: Number(row.position),
    learner: (row.learner as string | null) ?? undefined,
    coach: (row.coach as string | null) ?? undefined,
    at: Number(row.at),
    unassessed: row.unassessed === 1,
    practice: row.practice === 1,
    connection: (row.connection as string | null) ?? undefined,
    voiceIndex: (row.voice_index as number | null) ?? undefined,
  };
}
