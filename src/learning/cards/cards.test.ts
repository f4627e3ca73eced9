/*
 * Pins how cards are labelled, described to the model, named back by it and finally ranked for an
 * offer. The `card` helper fills in the required fields, so a case states just the practice, score
 * or flags that matter to it. Many expectations compare whole ordered lists, because order is part
 * of the result.
 */
import { describe, expect, test } from "vitest";
import { freeChatPromptCards, freeChatRecommendedIds, resolveFreeChatCardIds } from "./card-recommendation";
import { freeChatFindCardsTool } from "./card-search-tool";
import {
  FREE_CHAT_PRACTICE_MODES,
  type FreeChatCard,
  freeChatPractice,
  freeChatPracticeLabel,
  normalizeFreeChatPractice,
} from "./practice-modes";

function card(id: string, practiceMode: string, more: Partial<FreeChatCard> = {}): FreeChatCard {
  // `freeChatPractice` reads every daily card as read_and_listen, so the kind has to agree with
  // the practice asked for.
  const kind = practiceMode === "read_and_listen" ? "daily" : "topic";
  return { id, kind, title: id, description: "", practiceMode, ...more };
}

test("what a card practises, and its label", () => {
  expect(freeChatPractice({ kind: "daily", practiceMode: "role_play" })).toBe("read_and_listen");
  expect(freeChatPractice({ kind: "topic", practiceMode: " Role  Play " })).toBe("role_play");
  expect(freeChatPracticeLabel({ kind: "topic" })).toBe("Topic");
  // The labels sit in a Map, so a name that plain objects inherit finds nothing and falls back to
  // Topic.
  expect(freeChatPracticeLabel({ kind: "topic", practiceMode: "constructor" })).toBe("Topic");
  expect(freeChatPracticeLabel({ kind: "topic", practiceMode: "news" }, "zh-Hant")).toBe("新闻交流");
  expect(normalizeFreeChatPractice("single_mixed_exercise")).toBe("mixed");
  // Matching here is exact, whereas `freeChatPractice` lowercases its text first.
  expect(normalizeFreeChatPractice("News")).toBeUndefined();
});

test("the search tool: version 3 asks for new cards, and has a plainer name for mixed practice", () => {
  const { properties, required } = freeChatFindCardsTool(3).parameters;
  expect(Object.keys(properties)).toEqual(["query", "mode", "subjects", "excludedSubjects", "unseenOnly", "requested"]);
  // `unseenOnly` comes last here but before `requested` among the properties; both orders are
  // pinned.
  expect(required).toEqual(["query", "mode", "subjects", "excludedSubjects", "requested", "unseenOnly"]);
  expect(properties.mode.enum).not.toContain("mixed");
  expect(properties.mode.enum.at(-1)).toBe("single_mixed_exercise");
  const oldest = freeChatFindCardsTool().parameters;
  expect(oldest.properties).not.toHaveProperty("unseenOnly");
  expect(oldest.required).toHaveLength(5);
  expect(oldest.properties.mode.enum).toEqual(FREE_CHAT_PRACTICE_MODES);
});

test("the model names cards by their place or id", () => {
  const cards = ["a", "b", "C4"].map((id) => card(id, "story"));
  expect(freeChatPromptCards(cards, true).map(({ id }) => id)).toEqual(["C1", "C2", "C3"]);
  // "C2" and "c2" both mean the second card and collapse into one "b". "C02", 7 and "x" name
  // nothing, and "a" is found by id. The order is that of naming, not of the cards.
  expect(resolveFreeChatCardIds(["C2", "c2", "C02", 7, "x", "a"], cards)).toEqual(["b", "a"]);
  // A place past the end is no id, even if a card has that id.
  expect(resolveFreeChatCardIds(["C4"], cards)).toEqual([]);
  const [shown] = freeChatPromptCards([card("a", "story", { seenBefore: false, alternative: true, familyId: "f" })]);
  // Comparing the JSON text also fixes the key order, and shows that a false `seenBefore` and the
  // family id are left out.
  expect(JSON.stringify(shown)).toBe(
    '{"id":"a","kind":"topic","title":"a","description":"","practiceMode":"story","alternative":true}',
  );
});

describe("the cards offered after a search", () => {
  const seen = { seenBefore: true };
  const other = { alternative: true };
  const role = (id: string, retrievalScore: number) => card(id, "role_play", { retrievalScore });

  // Ranking runs before crowding out. With a pick of score 5, a role play of score 7 is placed
  // first, when nothing is there to repeat, and the pick follows because picks are exempt. One of
  // score 3 comes after the pick, repeats its practice and is dropped. An alternative with score 9
  // still waits behind a matching card without a score.
  test.each([
    [
      "reading leads, and repeats come last",
      [],
      [card("a", "role_play"), card("b", "read_and_listen"), card("c", "role_play")],
      "b a c",
    ],
    ["beside a pick, a weaker card of its practice stays out", ["pick"], [role("pick", 5), role("weak", 3)], "pick"],
    ["a better one comes before it", ["pick"], [role("pick", 5), role("strong", 7)], "strong pick"],
    ["picks may share a practice", ["b", "a"], [role("a", 7), role("b", 5)], "a b"],
    ["other practices fill up beside a pick", ["a"], [role("a", 7), card("b", "story"), card("c", "news")], "a b c"],
    ["one card of a family", [], [card("a", "news", { familyId: "f" }), card("b", "story", { familyId: "f" })], "a"],
    ["seen cards stay out", ["a"], [card("a", "news", seen), card("b", "story")], "b"],
    [
      "what doesn't match fills up",
      [],
      [card("a", "news", { ...other, retrievalScore: 9 }), card("b", "story")],
      "b a",
    ],
    ["three at most", [], ["a", "b", "c", "d"].map((id) => card(id, id)), "a b c"],
  ])("%s", (_case, picks, cards, expected) => {
    // No options are passed, so a seen card is ineligible even when the model picked it.
    expect(freeChatRecommendedIds(picks, cards).join(" ")).toBe(expected);
  });

  test("seen cards come again for a request, unless only new ones will do", () => {
    const cards = [card("a", "news", seen)];
    expect(freeChatRecommendedIds([], cards, { requested: true })).toEqual(["a"]);
    expect(freeChatRecommendedIds([], cards, { requested: true, unseenOnly: true })).toEqual([]);
  });
});
