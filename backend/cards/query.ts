import type { FreeChatCard } from "../../src/learning/cards/practice-modes";
import { containsPhrase, wordForm, words } from "../../src/learning/text-forms";

/** What somebody says when they ask for cards. */
export type Query = {
  whole: string;
  /** What a search looks for. */
  subject: string;
  /** The same, if they plainly say what it shall be about. */
  named?: string;
  /** What the cards shall not be about. */
  refused: string[];
};

/**
 * What a query names, and what it doesn't want: “a story about birds, but not “The slow race””. Whoever asks in a whole
 * sentence names the subject behind "about"; the words before it are found in any teaser.
 */
export function readQuery(whole: string): Query {
  const [wanted = "", ...refused] = whole
    .replace(/\bplease\b/gi, "")
    .replace(answersNo, "")
    .split(/\b(?:but not|not|no|without|except(?: for)?)\b/i);
  const behindAbout = /\babout\b(.*)/is.exec(wanted)?.[1];
  const subject = behindAbout ?? wanted;
  const named = behindAbout ?? (words(wanted).length < 3 && !others.test(wanted) ? wanted : undefined);
  const unwanted = refused.flatMap((part) => part.replace(/\babout\b/gi, "").split(/\bor\b|[,;]/i));
  return { whole, subject, named, refused: unwanted };
}

/** The cards that a text names by their whole title, such as “A library without books”, and doesn't refuse. */
export function titledIn(whole: string, cards: readonly FreeChatCard[]): FreeChatCard[] {
  const said = ` ${wordForm(whole.replace(answersNo, ""))} `;
  return cards.filter(({ title }) => {
    const [before, after] = said.split(` ${wordForm(title)} `);
    return after !== undefined && !/\b(?:not|no|without|except)\b/.test(before ?? "");
  });
}

/** How many of the words and phrases under which people look for something a text names, in the singular or the plural. */
export function termsIn(text: string, terms: readonly string[] = []): number {
  const said = new Set(singulars(text));
  return terms.filter((term) => singulars(term).every((word) => said.has(word))).length;
}

const singulars = (text: string) => words(text.toLowerCase()).map((word) => word.replace(/(?<=\w{3})s$/, ""));

/** "No, I want to hear a story" refuses something else. */
const answersNo = /^\W*no\b(?:\s*[,.!]+|(?= (?:i|we)\b))/i;

/** A card scores at least this if its subject is in the query; less only means that the two share some word. */
export const sharesSubject = 6;

const others = /\b(?:another|others?|different|else|more|new)\b/i;

/** Whether a card that was found is what the query names, by its title or its subject. */
export function isNamed({ title, alternative, retrievalScore = 0 }: FreeChatCard, { whole, named }: Query): boolean {
  if (containsPhrase(wordForm(whole), wordForm(title))) return true;
  if (alternative || others.test(whole)) return false;
  return retrievalScore >= (named === undefined ? sharesSubject : 1);
}
