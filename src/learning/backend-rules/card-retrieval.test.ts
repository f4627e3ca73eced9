/*
 * Exercises the path of a card from the full list to an offer: filtering by subject and practice,
 * marking alternatives, scoring against a query and capping the result. Cards are built with their
 * title as id, so most expectations are simply lists of titles in order.
 */
import { describe, expect, test } from "vitest";
import type { FreeChatCard } from "../cards/practice-modes";
import {
  freeChatCandidates,
  freeChatCardsForPractice,
  freeChatCardVisit,
  freeChatOffersAllowed,
  freeChatRetrievalCards,
} from "./card-retrieval";
import { freeChatCardsForSubjects } from "./card-subjects";

const card = (title: string, more: Partial<FreeChatCard> = {}): FreeChatCard => ({
  id: title,
  kind: "topic",
  title,
  description: "",
  ...more,
});
const titles = (cards: readonly FreeChatCard[]) => cards.map(({ title }) => title).join(", ");

describe("subjects", () => {
  const cards = [card("Dogs"), card("New things"), card("A class", { exclusionEvidence: ["cats"] })];

  // "news" loses its s and so meets "New things", while "classes" becomes "classe" and misses
  // "class". Subjects made only of ignored words, such as "a story", neither narrow nor exclude.
  // The word "cats" in exclusionEvidence is enough to remove a card.
  test.each([
    [["宠物"], [], "Dogs"],
    [["pets"], [], "Dogs"],
    [["dogs"], [], "Dogs"],
    [["news"], [], "New things"],
    [["classes"], [], ""],
    [["the pictures", "compare"], [], "Dogs, New things, A class"],
    [[], ["cat"], "Dogs, New things"],
    [[], ["a story"], "Dogs, New things, A class"],
  ])("%j without %j", (subjects, excluded, expected) => {
    expect(titles(freeChatCardsForSubjects(cards, subjects, excluded))).toBe(expected);
  });
});

test("the cards of a practice", () => {
  // "Story" with a capital isn't the story mode, while "Role Play" is recognised as role_play. The
  // standard activity has that practice too but isn't a topic.
  const cards = [
    card("daily", { kind: "daily" }),
    card("story", { practiceMode: "story" }),
    card("Story", { practiceMode: "Story" }),
    card("play", { practiceMode: "Role Play" }),
    card("standard", { kind: "standard_activity", practiceMode: "role_play" }),
  ];
  expect(titles(freeChatCardsForPractice(cards, "story"))).toBe("daily, story");
  expect(titles(freeChatCardsForPractice(cards, "role_play"))).toBe("play");
  expect(freeChatCardsForPractice(cards, "any")).toHaveLength(5);
});

test("an exact title narrows the cards, and what doesn't match the subjects is marked", () => {
  // The double space shows that titles are compared in collapsed form; "Moon" fits the subject
  // space through its word group.
  const cards = [card("Two  Cats"), card("Moon")];
  expect(freeChatRetrievalCards(cards, "any", ["space"])).toMatchObject([
    { alternative: true },
    { alternative: false },
  ]);
  expect(freeChatRetrievalCards(cards, "any", ["space"], [], " two cats ")).toMatchObject([{ alternative: true }]);
});

describe("candidates", () => {
  // The constant random value leaves full ties in their input order.
  const find = (cards: FreeChatCard[], query: string, ...more: [boolean?, { cardId: string }[]?]) =>
    freeChatCandidates(cards, [], query, () => 0.5, ...more);

  test("score shared words, and subjects more in the title than below it", () => {
    const cards = [card("Home", { description: "my dog" }), card("Dogs at the office")];
    // The title match gives 12 plus 1 for the shared word "dogs". The description has "dog", which
    // shares only the group and gives 6.
    expect(find(cards, "dogs").map(({ title, retrievalScore }) => [title, retrievalScore])).toEqual([
      ["Dogs at the office", 13],
      ["Home", 6],
    ]);
    // The Chinese query has no word in common with the card, so the 12 comes from the group alone.
    expect(find(cards, "我喜欢猫")[0]).toMatchObject({ title: "Dogs at the office", retrievalScore: 12 });
  });

  test("keep at most eight new and four seen cards of a kind, and one of a family", () => {
    const many = Array.from({ length: 20 }, (_, place) => card(`t${place}`));
    const seen = many.map(({ id }) => card(`seen ${id}`, { kind: "daily", seenBefore: true }));
    // Eight new topics and four seen daily cards make twelve; without seen cards only the eight
    // remain.
    expect(find([...many, ...seen], "", true)).toHaveLength(12);
    expect(find([...many, ...seen], "")).toHaveLength(8);
    expect(find([card("a", { familyId: "f" }), card("b", { familyId: "f" })], "")).toHaveLength(1);
  });

  test("put what was offered lately last", () => {
    expect(titles(find([card("a"), card("b")], "", false, [{ cardId: "a" }]))).toBe("b, a");
  });
});

test("when cards may be offered, and which visits are real", () => {
  expect([freeChatOffersAllowed(5, 3, 3), freeChatOffersAllowed(6, 3, 3)]).toEqual([false, true]);
  // A last offer of -1 means that none was made yet, so only the first threshold counts.
  expect([freeChatOffersAllowed(2, 3, -1), freeChatOffersAllowed(3, 3, -1)]).toEqual([false, true]);
  const id = "0f8fad5b-d9cb-469f-a165-70867728950e";
  expect(freeChatCardVisit(id, id)).toEqual({ sessionId: id, selectionId: id });
  expect(freeChatCardVisit(id, "")).toBeUndefined();
});
