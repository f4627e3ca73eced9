import type { FreeChatCard } from "../../src/learning/cards/practice-modes";
import { inOneSpelling } from "../../src/learning/one-spelling";
import { normalizeCardTitle } from "../../src/realtime/protocol/recognition/recognition-actions";
import { sentences } from "../coach/split-sentences";
import { heard } from "../wishes/heard";
import { plainWords } from "../wishes/plain-words";
import type { ChatSession, OfferedCard } from "./chat-sessions";

/** "The first", "first one", "number one" and a bare "1" name a place. "Let me try first" and "a second" don't. */
const named = (ordinal: string, chinese: string, number = ordinal) =>
  new RegExp(
    `(?:^|\\bthe )${ordinal}\\b|(?<!\\ba )\\b${ordinal}(?= one\\b)|\\bnumber ${number}\\b|^${number}(?=\\W*(?:please|$))|${chinese}`,
  );

const places: readonly [name: RegExp, place: number][] = [
  [named("first", "第一", "one"), 0],
  [named("second", "第二", "two"), 1],
  [named("third", "第三", "three"), 2],
  [named("last", "最后"), -1],
];

/** "The second one, because it's short" chooses; "First, it rained" doesn't. */
const reason = /(?<=\b(?:the|one|number)\b[\w ]*)\W+(?:because|it)\b.*/s;

/** The card on the learner's screen that they choose, by its title or its place: "My first dog was small" chooses none. */
export function askedCard({ notes }: ChatSession, words: string): OfferedCard | undefined {
  const cards = notes.offers?.cards ?? [];
  const bare = words.replace(kindOfCard, "the ");
  const said = sentences(bare);
  const clauses = said.flatMap((sentence) => [sentence, ...sentence.split(/[,;]/)]);
  const chosen = [
    ...said.filter((sentence) => names.test(sentence)),
    ...clauses.filter((part) => choosesAloud.test(part)),
  ];
  const parts = [words, bare, ...(refuses.test(words) ? [] : chosen)];
  const titled = cards.find(({ title }) =>
    parts.some((part) => chooses(` ${plainWords(part)} `.replace(` ${plainWords(title)} `, ` ${offeredCard} `))),
  );
  const pointed = titled ?? (pointsOut.test(words) ? cardWithWords(cards, parts) : undefined);
  if (pointed) return pointed;
  const choice = inOneSpelling(words).trim().replace(reason, "");
  const [, place] = places.find(([name]) => chooses(choice.replace(name, offeredCard))) ?? [];
  return place === undefined ? undefined : cards.at(place);
}

/** "I choose the kite in a tree, I had one, too." */
const choosesAloud = /\b(?:i (?:choose|take|want)|i['’]?ll|i will)\b/i;

/** "The kite, please. Is it long?", but not "The kite? What is that?" */
const names = /^the\b[^?]*$/i;

/** "The picture of the market" */
const kindOfCard = /\bthe (?:story|picture|photo|article|topic|one) (?:of|about|with) (?:the |an? )?/gi;

/** "The kite, please", but not a mere "Nine". */
const pointsOut = /\b(?:the|please|one)\b/i;

/** The card whose title alone has the words by which the learner chooses: "I'll take the hotel room." */
function cardWithWords(cards: readonly OfferedCard[], parts: readonly string[]): OfferedCard | undefined {
  const namedBy = ({ title }: OfferedCard) => {
    const words = plainWords(title)
      .split(" ")
      .filter((word) => word.length > 2);
    const some = new RegExp(`(?: (?:${words.join("|")}))+ `);
    return parts.some((part) => chooses(` ${plainWords(part)} `.replace(some, ` ${offeredCard} `)));
  };
  const [card, other] = cards.filter(namedBy);
  return other ? undefined : card;
}

/** Whether the learner wants one of the cards, but doesn't say which. */
export function stillChooses({ notes }: ChatSession, words: string): boolean {
  const unclear = /\b(?:(?:which one|the one with)\b.*|th(?:at|is) one\b)/is;
  return notes.offers !== undefined && chooses(words.replace(unclear, offeredCard));
}

/** Stands for the name of a card where the ear listens for a choice. */
const offeredCard = "offeredcard";
/** "No films, please" refuses one. */
const refuses = /\bno\b/i;
const chooses = (said: string) => !refuses.test(said) && heard(said, ["offered_card"]) !== undefined;

/** The card on the screen that has a title. */
export function titledOffer({ notes }: ChatSession, title: string): OfferedCard | undefined {
  return notes.offers?.cards.find((card) => normalizeCardTitle(card.title) === normalizeCardTitle(title));
}

/** The same card for somebody who searches for its title. */
export function titledCard(session: ChatSession, query: unknown): FreeChatCard | undefined {
  const card = titledOffer(session, String(query));
  return card && { ...card, description: "" };
}
