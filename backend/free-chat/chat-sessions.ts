import { randomUUID } from "node:crypto";
import { ApiError } from "../../src/api/api-error";
import type { FreeChatReviewState } from "../../src/learning/review/review-records";
import type { RecognitionIntent } from "../../src/realtime/protocol/recognition/recognition-contract";
import { keepOffered } from "../cards/offered-lately";
import { type CoachMemory, freshMemory } from "../coach/memory";
import type { BackendContext } from "../context";
import { nativeLanguage } from "../learner/own-language";
import { isBeginner } from "../learner/stored-preferences";
import type { LeadNotes } from "./leads/lead";
import type { Preparation } from "./reviews/preparation";
import type { PreparedAhead } from "./reviews/prepare-ahead";

/** A conversation belongs to one local day; "New chat" begins another one on the same day. */
export type ChatSession = {
  id: string;
  learner: string;
  day: string;
  timeZone: string;
  notes: SessionNotes;
};

/** What a session remembers besides its turns. */
export type SessionNotes = {
  coach: CoachMemory;
  closedAt?: number;
  /** The visit whose opening was written, or is asked for while `openingPending`. */
  entry?: string;
  openingPending?: boolean;
  /** What in the learner's life the coach came back to as it began the chat. */
  openedAbout?: string;
  /** What the coach has brought up by itself, besides what `review` knows. */
  leads?: LeadNotes;
  review?: FreeChatReviewState;
  /** The stored record of the running review. */
  reviewId?: string;
  /** The record of the practice whose summary has made way for cards. */
  summedUp?: string;
  /** What comes next in the practice, once the learner is back from what they had to tell. */
  stillToCome?: string;
  preparation?: Preparation;
  ahead?: PreparedAhead;
  offers?: KeptOffers;
  /** Cards that have made way for the talk, while the learner may still mean them. */
  cardsLeft?: KeptOffers;
  /** Those of the cards found last that only come close to what the learner wanted. */
  comeClose?: string[];
  /** The learner asked for one of the offers, and the app opens it. */
  cardOpening?: { requestId: string; cardId: string };
  child?: OfferedCard;
  /** How many cards the learner has opened. */
  opened?: number;
  selectionId?: string;
  /** The learner has heard the story of the card to its end. */
  heardToEnd?: boolean;
  resumeVoice?: boolean;
  /** The request of the coach's newest line that a voice has read out. */
  readOut?: string;
  /** What the speech model told of the learner's wish in their newest spoken turn. */
  spokenWish?: { request: string; id?: RecognitionIntent["id"] };
  /** The spoken turn in which the learner took leave, and how the chat stood then. */
  leaving?: { request: string; from: string };
  /** The request of the newest spoken turn after which the coach may come with an invitation to practise. */
  goodMoment?: string;
  /** The invitation to practise that the learner has talked past once. */
  passedInvitation?: string;
  /** The newest voice connection; it takes the place of older ones. */
  voiceConnection?: string;
  cardVoiceReturn?: { id: string; enabled: boolean };
  /** The card that the learner was in last, and the number of exchanges up to which they may still mean it. */
  cameBackFrom?: { title: string; about?: string; until: number };
  /** The review of the card from which the learner came back last. */
  cardReview?: { sessionId: string; status: "offered" | "started"; autoStart: boolean };
  /** The learner said nothing in the card from which they came back, nor since. */
  cardReviewUnavailable?: boolean;
};

export type OfferedCard = {
  id: string;
  kind: "daily" | "topic" | "standard_activity";
  title: string;
  resourceId: string;
  practiceMode?: string;
  imageUrl?: string;
  alternative: boolean;
};

export type KeptOffers = {
  id: string;
  cards: OfferedCard[];
  /** So many exchanges the conversation may have before they go by themselves; by default they go with the next words. */
  until?: number;
};

export function createSessionTable({ database }: BackendContext): void {
  database.exec(`
    create table if not exists free_chat_sessions (
      number integer primary key,
      id text not null unique,
      learner text not null references learners on delete cascade,
      day text not null,
      time_zone text not null,
      notes text not null
    ) strict;
    create index if not exists free_chat_sessions_of_learner on free_chat_sessions (learner, number);
  `);
}

export function latestSession(context: BackendContext, learner: string): ChatSession | undefined {
  const { sql } = context;
  const row = sql.get`select * from free_chat_sessions where learner = ${learner} order by number desc limit 1`;
  return readSession(context, row);
}

/** A learner's own session; another's is unknown to them. */
export function sessionOf(context: BackendContext, learner: string, id: unknown): ChatSession {
  const { sql } = context;
  const row = sql.get`select * from free_chat_sessions where learner = ${learner} and id = ${String(id)}`;
  const session = readSession(context, row);
  if (!session) throw new ApiError("This conversation no longer exists. Please reopen free chat.", 404);
  return session;
}

export function allSessions(context: BackendContext, learner: string): ChatSession[] {
  const rows = context.sql.all`select * from free_chat_sessions where learner = ${learner} order by number desc`;
  return rows.flatMap((row) => readSession(context, row) ?? []);
}

export function addSession(
  context: BackendContext,
  { learner, day, timeZone, notes }: Omit<ChatSession, "id" | "notes"> & { notes: Partial<SessionNotes> },
): ChatSession {
  const id = randomUUID();
  const stored = JSON.stringify({ coach: freshMemory, ...notes });
  context.sql.run`
    insert into free_chat_sessions (id, learner, day, time_zone, notes)
    values (${id}, ${learner}, ${day}, ${timeZone}, ${stored})`;
  return sessionOf(context, learner, id);
}

/** Gives the session with the changed notes, which are kept. */
export function noted(context: BackendContext, session: ChatSession, change: Partial<SessionNotes>): ChatSession {
  const { sql } = context;
  const notes = { ...session.notes, ...change };
  if (notes.offers) notes.summedUp = notes.reviewId;
  const { offers, cardOpening } = change;
  const isNew = offers !== undefined && offers.id !== session.notes.offers?.id;
  // One that opens at once isn't offered: the learner has named it.
  if (isNew && !cardOpening) keepOffered(context, session.learner, offers);
  sql.run`update free_chat_sessions set notes = ${JSON.stringify(notes)} where id = ${session.id}`;
  return { ...session, notes };
}

/** The coach always knows the level and the language that the learner has now. */
function readSession(context: BackendContext, row: Record<string, unknown> | undefined): ChatSession | undefined {
  if (!row) return undefined;
  const { id, learner = "", day, time_zone: timeZone, notes = "" } = row as Record<string, string>;
  const { coach, ...others } = JSON.parse(notes);
  const now = { beginner: isBeginner(context, learner), language: nativeLanguage(context, learner) };
  const kept = { ...others, coach: { ...coach, ...now } };
  return { id, learner, day, timeZone, notes: kept } as ChatSession;
}
