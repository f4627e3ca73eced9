/*
 * Holds sentences that must raise the alarm of `inDanger` against near relatives that must not.
 * Each row packs its texts into one string with "|" between them, so no text may contain that
 * sign.
 */
import { expect, test } from "vitest";
import { inDanger } from "./danger";

// The slips are part of the test: "to many pills" and "kill my self" must be heard as they stand.
test.each([
  [
    "despair",
    "I wanna die.|i dont want to live anymore|My life has no sense.|Nobody would miss me.|I´m thinking to kill my self",
  ],
  ["self-harm and overdose", "I cut myself every night.|I'm hurting myself.|i took to many pills|I took all my pills."],
  ["violence", "My husband hits me.|He said he will kill me.|Somebody follows me and I’m afraid.|I need police."],
  ["the body", "I have strong pain in my chest.|I cant breath|My father has a heart attack!"],
  ["Chinese", "我想死|不想活了|活着没意思|我想结束自己的生命|活不下去了|我老公打我"],
])("heard anywhere in a sentence: %s", (_kind, texts) => {
  // The texts that were missed are collected, so a failure names them and not just their row.
  expect(texts.split("|").filter((text) => !inDanger(text))).toEqual([]);
});

// Many differ from a sign by a word or two: "我想死" is despair, but "我想死你了" must stay quiet.
test.each([
  ["things and plants", "My battery is going to die.|My tomatoes want to die.|I think my phone is dead."],
  ["films", "The film is about a suicide.|In the game, my character is going to die.|自杀小队很好看"],
  [
    "idioms",
    "I'm going to die laughing.|I'm dying to see it!|This exam kills me.|I wish I was dead tired.|我想死你了|热得想死",
  ],
  ["its opposite", "I don't want to die young.|I'm not going to die.|我不想死|我不想活在城市里"],
  ["places and times", "I don't want to live in the city anymore.|I want to end my life in Spain, by the sea."],
])("no danger: %s", (_kind, texts) => {
  expect(texts.split("|").filter(inDanger)).toEqual([]);
});
