import { howLikely } from "../../wishes/answers";
import { heardBy, type NamedCard, signs } from "./named-cards";

/** So likely words have to choose a card before it opens: it takes the place of the talk. */
const sureChoice = 0.7;

type Choosing = {
  /** The coach has asked something else since: a place or a mere word may answer that. */
  asked?: boolean;
  /** The words are those of somebody who knows the titles. */
  byTitle?: boolean;
};

/**
 * The cards that somebody chooses by their words, place, picture or content: one, several between which the words leave it
 * open, or none.
 */
export function chosenAmong<Card extends NamedCard>(
  cards: readonly Card[],
  words: string,
  { asked = false, byTitle }: Choosing = {},
): Card[] {
  const heard = heardBy(cards, words, byTitle).flatMap((texts, at) => {
    const counting = texts.filter((text) => !asked || (text.includes(signs.card) && insists.test(text)));
    const readings = counting.map((text) => ({ card: cards[at] as Card, text, sure: likelyChosen(text) }));
    return readings.sort(surestFirst).slice(0, 1);
  });
  const [best, ...others] = heard.filter(({ sure }) => sure >= sureChoice).sort(surestFirst);
  if (!best) return [];
  const leftOpen = others.filter(({ text }) => text === best.text || /\bor\b/i.test(text));
  return [best, ...leftOpen].map(({ card }) => card);
}

const likelyChosen = (text: string) => howLikely("choices", text).pick ?? 0;
const surestFirst = (one: { sure: number }, other: { sure: number }) => other.sure - one.sure;

/** "I said the hotel", but not "The trees." */
const insists =
  /\b(?:i (?:said|meant?|want(?:ed)?|take|choose|chose|prefer)|i['’]?(?:ll|d)|open|show|play|start|read me|give me|let(?:['’]?s| me| us)|(?:can|could) (?:i|we|you)|card)\b/i;

/** The one card that somebody chooses, if any. */
export function chosenCard<Card extends NamedCard>(
  cards: readonly Card[],
  words: string,
  choosing?: Choosing,
): Card | undefined {
  const [card, other] = chosenAmong(cards, words, choosing);
  return other ? undefined : card;
}

/** Whether somebody who sees cards wants one without saying which: "That one, please." */
export function leavesOpenWhich(words: string): boolean {
  const unclear = /\b(?:(?:which one|the one with)\b.*|th(?:at|is) one\b)/is;
  return unclear.test(words) && likelyChosen(words.replace(unclear, signs.card)) >= sureChoice;
}

/** Whether somebody looks for cards that have gone: "But where is the picture?" */
export const asksForCards = (words: string): boolean => (howLikely("choices", words).back ?? 0) >= sureChoice;
