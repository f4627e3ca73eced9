/*
 * Checks the coach's sentences for offering cards and for coming back from an activity, mostly as
 * whole strings.
 */
import { expect, test } from "vitest";
import type { FreeChatCard } from "../../learning/cards/practice-modes";
import { freeChatGroundedCardOffer, freeChatMaterialBridge } from "./card-offer-text";

const card = (practiceMode: string, labels: string[], terms: string[] = []) =>
  ({
    kind: "topic",
    practiceMode,
    contentTags: { subjects: labels.map((label) => ({ id: label.toLowerCase().replaceAll(" ", "_"), label })) },
    verifiedTagTerms: terms,
  }) as FreeChatCard;

test("cards are offered by what they share", () => {
  const offer = (cards: FreeChatCard[], query = "", seed = "") =>
    freeChatGroundedCardOffer(cards, query, "zh", "", seed);
  const trip = card("role_play", ["Food", "Train travel", "旅行"], ["Rail"]);
  const story = card("story", ["Train travel", "Food"], ["rail"]);
  const sentence = "We can try Role play or Story chat. Pick one, or keep chatting.";
  // The repeated card adds no second label. Food and Train travel are both shared, and the first
  // card's order decides.
  expect(offer([trip, story, trip])).toBe(`These cards are about Food. ${sentence}`);
  // Both words of "Train travel" occur in the query, in whatever case, so it goes before Food.
  expect(offer([trip, story], "a TRAIN to travel by")).toBe(`These cards are about Train travel. ${sentence}`);
  expect(offer([trip, card("story", [])], "rail")).toBe(sentence);
  // A verified term counts only when the learner named it.
  expect(offer([trip, card("story", [], ["RAIL"])], "by rail")).toBe(`These cards are about Rail. ${sentence}`);
  expect(offer([])).toContain("I could not find a card");
  // The code points 97, 98 and 99 leave 1, 2 and 0 when divided by the three wordings.
  expect(["a", "b", "c"].map((seed) => offer([card("story", [])], "", seed).slice(0, 6))).toEqual([
    "We cou",
    "You ca",
    "We can",
  ]);
});

test("the coach names what the learner comes back from", () => {
  expect(freeChatMaterialBridge({ title: 'The "last"\n train?' }, "", { outcome: "completed", level: "B1" })).toBe(
    "You finished the task in “The last train”. What stood out to you?",
  );
  // Nothing is left of this title, and a missing level counts as a beginner's.
  expect(freeChatMaterialBridge({ title: "??" }, "", {})).toBe("Back from that activity. Did you like it?");
});
