import type { FreeChatCard } from "../../src/learning/cards/practice-modes";
import { normalizeCardTitle } from "../../src/realtime/protocol/recognition/recognition-actions";
import { heard } from "../ear/heard";
import { plainWords } from "../ear/plain-words";
import type { ChatSession, OfferedCard } from "./chat-sessions";

const places: readonly [name: RegExp, place: number][] = [
  [/\bfirst\b|第一/i, 0],
  [/\bsecond\b|第二/i, 1],
  [/\bthird\b|第三/i, 2],
  [/\blast\b|最后/i, -1],
];

/** The card on the learner's screen that they choose, by its title or its place: "My first dog was small" chooses none. */
export function askedCard({ notes }: ChatSession, words: string): OfferedCard | undefined {
  const cards = notes.offers?.cards ?? [];
  const said = ` ${plainWords(words)} `;
  const titled = cards.find(({ title }) => chooses(said.replace(` ${plainWords(title)} `, ` ${offeredCard} `)));
  if (titled) return titled;
  const [, place] = places.find(([name]) => chooses(words.replace(name, offeredCard))) ?? [];
  return place === undefined ? undefined : cards.at(place);
}

/** Stands for the name of a card where the ear listens for a choice. */
const offeredCard = "offeredcard";
/** "No films, please" refuses one. */
const chooses = (said: string) => !/\bno\b/i.test(said) && heard(said, ["offered_card"]) !== undefined;

/** The same card for somebody who searches for its title. */
export function titledCard({ notes }: ChatSession, query: unknown): FreeChatCard | undefined {
  const card = notes.offers?.cards.find(({ title }) => normalizeCardTitle(title) === normalizeCardTitle(String(query)));
  return card && { ...card, description: "" };
}
