import { oneOf, record, text } from "../common/read-json";
import type { ChatPractice } from "../lessons/chat-practice";
import type { ChatPicture } from "../ui/pictures/chat-picture";

/** One message of a coach conversation. */
export type ChatMessage = {
  /** Unique in its conversation; lists are merged by it. */
  id: string;
  role: "user" | "assistant";
  /** Empty while a voice message has no text yet. */
  content: string;
  createdAt: string;
  /** Only on a learner's voice message without text: being stored, being transcribed, or waiting for a retry. */
  delivery?: "preparing" | "transcribing" | "failed";
  /** A typed or shared message whose turn is on its way. */
  sending?: boolean;
  /** Said aloud: a voice turn, or a reply that was played. */
  spoken?: boolean;
  /** The reply's playback stopped before its end. */
  interrupted?: boolean;
  /** The coach is silent because the learner writes: the text shows at first, also without captions. */
  toRead?: boolean;
  /** The learner's recording on this device, with its length. */
  audioUri?: string;
  durationMs?: number;
  /** A recording that the backend keeps. */
  audio?: { id: string; durationMs: number };
  /** The backend stores the message and can speak it again. */
  serverStored?: boolean;
  /** The text-voice session whose speech requests give this reply's audio. */
  speechSessionId?: string;
  /** The reply's text as it is spoken, piece by piece. */
  speechSegments?: string[];
  /** On one shown piece of a reply: the whole reply's id and the piece's place, from 0. */
  speechSourceItemId?: string;
  speechSegmentIndex?: number;
  /** A tap neither stops nor restarts it while the session speaks. */
  mustFinishPlayback?: boolean;
  attachment?: SharedMaterial;
  correction?: MessageCorrection;
  /** A card that starts this task; null ends the running one. */
  activity?: PracticeTask | null;
  picture?: ChatPicture;
  practice?: ChatPractice;
  /** Marks a learner's message that was kept without an assessment. */
  unassessed?: "assessment_unavailable";
  /** Marks of the coach voice session, which travel with its saved messages. */
  wireTurnId?: string;
  planNodeId?: string;
  concealed?: boolean;
};

/** Somebody has said something; what only shows a task or a picture doesn't count. */
export function hasBegun(messages: readonly ChatMessage[]): boolean {
  return messages.some(
    ({ role, content, activity, picture }) => role === "user" || (content.trim() !== "" && !activity && !picture),
  );
}

/** Messages that are known already are brought up to date in their place; the others follow. */
export function mergeVoiceMessages(
  existing: readonly ChatMessage[],
  incoming: readonly ChatMessage[],
): readonly ChatMessage[] {
  const merged = [...existing];
  for (const message of incoming) {
    const place = merged.findIndex(({ id }) => id === message.id);
    const { delivery, sending, ...known } = merged[place] ?? message;
    merged.splice(place < 0 ? merged.length : place, 1, { ...known, ...message });
  }
  return merged;
}

const intents = ["ask", "discuss", "correct", "practice"] as const;
export type MaterialIntent = (typeof intents)[number];

/** What the learner shared with a turn, as a message shows it; the backend may leave out image and text. */
export type SharedMaterial = {
  id: string;
  sessionId: string;
  kind: "photo" | "text";
  title: string;
  image?: string;
  text?: string;
  intent?: MaterialIntent;
};

/** What the learner shares with a turn: a JPEG as plain base64, or a text. */
export type MaterialAttachment =
  { kind: "photo"; image: string } | { kind: "text"; text: string; intent: MaterialIntent };

const photo = text({ min: 16, max: 2_000_000 });
const sharedText = text({ min: 1, max: 8000 });

export function validAttachment(value: unknown): value is MaterialAttachment {
  const attachment = record(value);
  if (attachment?.kind === "photo") return /^[A-Za-z0-9+/]+={0,2}$/.test(photo(attachment.image) ?? "");
  if (attachment?.kind !== "text") return false;
  return sharedText(attachment.text) !== undefined && oneOf(intents)(attachment.intent) !== undefined;
}

/** The learner's text with suggested edits, and a note for each. */
export type MessageCorrection = { correctedText: string; notes: string[] };

export type PracticeTask = {
  id: string;
  /** Such as "sentence", "repeat", "numbers", "story", "listen", "picture" or "roleplay"; others may come. */
  kind: string;
  title: string;
  hasImage?: boolean;
  imageSrc?: string;
  /** A passage to read. */
  referenceText?: string;
  picture?: ChatPicture;
  /** Sentences to repeat one by one. */
  lines?: string[];
  goals?: { id: string; text: string }[];
  menu?: TaskMenuCard;
  /** Runs inside the conversation without taking it over. */
  ambient?: boolean;
};

/** A restaurant's menu for a role-play. */
type TaskMenuCard = {
  title: string;
  currency: string;
  sections: { name: string; items: { name: string; price: number | string; note?: string }[] }[];
};
