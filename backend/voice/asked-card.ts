import type { FreeChatCard } from "../../src/learning/cards/practice-modes";
import { normalizeCardTitle } from "../../src/realtime/protocol/recognition/recognition-actions";
import type { ChatSession, OfferedCard } from "../free-chat/chat-sessions";

const places = [/\bfirst\b|第一/i, /\bsecond\b|第二/i, /\bthird\b|第三/i];

/** The card on the learner's screen that their words name, by its title or its place. */
export function askedCard({ notes }: ChatSession, words: string): OfferedCard | undefined {
  const cards = notes.offers?.cards ?? [];
  const said = normalizeCardTitle(words);
  const titled = cards.find(({ title }) => said.includes(normalizeCardTitle(title)));
  if (titled || !/\b(one|card|open)\b|个/i.test(words)) return titled;
  return /\blast\b|最后/i.test(words) ? cards.at(-1) : cards[places.findIndex((place) => place.test(words))];
}

/** The same card for somebody who searches for its title. */
export function titledCard({ notes }: ChatSession, query: unknown): FreeChatCard | undefined {
  const card = notes.offers?.cards.find(({ title }) => normalizeCardTitle(title) === normalizeCardTitle(String(query)));
  return card && { ...card, description: "" };
}
