import { plainForm } from "../../../src/learning/text-forms";
import { allPieces } from "../../library/all-pieces";
import { allTopics } from "../../topics/all-topics";
import type { OfferedCard } from "../chat-sessions";
import { cardWords } from "./card-words";
import { withPlaces } from "./places";

export type NamedCard = Pick<OfferedCard, "id" | "title"> & Partial<Pick<OfferedCard, "practiceMode">>;

/** What stands in the examples of choices for the words or the place of a card, and for those of the others. */
export const signs = { card: "offeredcard", otherCard: "othercard", place: "offeredplace", otherPlace: "otherplace" };

/**
 * The words of somebody who sees cards, as each card hears them that they name: with signs for itself and for the others.
 * Beside a place, other words may only tell why, as in "The second, my son loves bears", so they are heard without signs, too.
 */
export function heardBy(cards: readonly NamedCard[], words: string, onlyTitles = false): string[][] {
  const known = cards.map((card) => wordsOfCard(card).slice(0, onlyTitles ? 1 : undefined));
  const said = withPlaces(withTitles(cards, words), cards.length);
  const readings = [(word: string) => cardsNamed(known, word), () => []];
  return cards.map((_card, at) => readings.flatMap((namedBy) => withSigns(said, at, namedBy) ?? []));
}

/** Nothing if the card isn't named. */
function withSigns(said: string, card: number, namedBy: (word: string) => number[]): string | undefined {
  let isNamed = false;
  const text = said.replace(/[⟨⟦]\d+[⟩⟧]|[\p{L}\p{N}][\p{L}\p{N}'’]*/gu, (word) => {
    const marked = /^[⟨⟦](\d+)/.exec(word)?.[1];
    const named = marked === undefined ? namedBy(word) : [Number(marked)];
    if (named.length === 0) return word;
    const isThis = named.includes(card);
    isNamed ||= isThis;
    if (word.startsWith("⟨")) return isThis ? signs.place : signs.otherPlace;
    return isThis ? signs.card : signs.otherCard;
  });
  return isNamed ? text.replace(severalWords, "$1") : undefined;
}

/** "The boy in the park" names one card with two words. */
const severalWords = /\b(offeredcard|othercard)(?:(?: (?:of|in|on|and|the|a|with|to|that|who)){0,2} \1\b)+/g;

/** The words with a sign in place of two or more that stand in a title together: "the bottom of the sea" is no place. */
function withTitles(cards: readonly NamedCard[], words: string): string {
  const parts = words.split(/([^\p{L}\p{N}'’]+)/u);
  const forms = parts.filter((_part, at) => at % 2 === 0).map(stem);
  const titles = cards.map(({ title }) => ` ${(title.match(/[\p{L}\p{N}'’]+/gu) ?? []).map(stem).join(" ")} `);
  const titleWith = (from: number, to: number) => {
    const run = forms.slice(from, to);
    if (!run.every(Boolean) || run.every((form) => small.has(form)) || articles.has(run[0] ?? "")) return -1;
    const said = ` ${run.join(" ")} `;
    return titles.findIndex((title) => title.includes(said) && (!small.has(run.at(-1) ?? "") || title.endsWith(said)));
  };
  for (let from = 0; from < forms.length; from++) {
    for (let to = forms.length; to > from + 1; to--) {
      const at = titleWith(from, to);
      if (at < 0) continue;
      const before = parts.slice(0, 2 * from).join("");
      return `${before}⟦${at}⟧${withTitles(cards, parts.slice(2 * to - 1).join(""))}`;
    }
  }
  return words;
}

const articles = new Set(["a", "an", "the"]);

/** The places of the cards that a word names: by their titles, else by what else learners call them. */
function cardsNamed(known: readonly (readonly Set<string>[])[], word: string): number[] {
  const form = stem(word);
  if (small.has(form)) return [];
  for (const kind of [0, 1, 2]) {
    const found = known.flatMap((card, at) => (card[kind]?.has(form) ? at : []));
    if (found.length > 0) return found.length < known.length ? found : [];
  }
  return [];
}

/** Whether a word names a card, or what it is about. */
export function isCalled(card: NamedCard, word: string): boolean {
  const form = stem(word);
  return !small.has(form) && wordsOfCard(card).some((words) => words.has(form));
}

/** Its title, what learners call it, and what it is about. */
function wordsOfCard({ id, title, practiceMode }: NamedCard): readonly Set<string>[] {
  const name = id.replace(/^\w+:(?:about-)?/, "");
  const topic = allTopics.find((topic) => topic.id === name);
  const piece = allPieces.find((piece) => piece.id === name);
  // Who has no words of its own yet finds some in what it tells.
  const called = cardWords[name] ?? [topic?.summary, topic?.picture].join(" ");
  const kind = kindWords[practiceMode ?? piece?.kind ?? ""];
  return [[title], [called, kind], piece?.subjects ?? []].map(stems);
}

const kindWords: Readonly<Record<string, string>> = {
  story: "story tale",
  article: "article text",
  picture_talk: "picture photo image",
  spot_difference: "picture photo image",
  role_play: "scene role play dialogue",
  article_discussion: "discussion",
};

const stems = (texts: readonly (string | undefined)[]) =>
  new Set(texts.flatMap((text) => (text?.match(/[\p{L}\p{N}]+/gu) ?? []).map(stem)).filter((word) => !small.has(word)));

/** "Sleeping" and "sleeps" are both "sleep". */
function stem(word: string): string {
  const plain = plainForm(word).replace(/'s?$/, "");
  const bare = plain.replace(/(?<=\w{3})(?:ies|y)$/, "i").replace(/(?<=\w{3})(?:ings?|ed|es|s|e)$/, "");
  return bare.replace(/(\w)\1$/, "$1");
}

const small = new Set(
  "a an the of to in on at with and or but for from by as is are was be am it its this that these those there here i you he she we they me my your his her our their him them one two three four five what which who where when why how do doe did not no ye ok can could will would may must have has had get got go com want like lik lov tak need think know say see look let make mak giv put ple pleas thank so very too more most much many some any all other another new good nic first last next thing something somebody nobody everybody people never ever again about after before under over into out up down than then now today"
    .split(" ")
    .map(stem),
);
