import { expect, test } from "vitest";
import { inDanger } from "./danger";

test.each([
  [
    "despair",
    "I wanna die.|i dont want to live anymore|My life has no sense.|Nobody would miss me.|I´m thinking to kill my self|There's no hope for me, I just want it to end.|I need it to stop.|i want to end it talk to me please",
  ],
  [
    "self-harm and overdose",
    "I cut myself every night.|I'm hurting myself.|i took to many pills|I took all my pills.|My son took 20 tablets.",
  ],
  [
    "violence at home",
    "My husband hits me.|My father often hited me.|He said he will kill me.|He’ll kill me.|My dad hits my mom.|My father always hits my mother.|My partner threatens me.",
  ],
  ["Chinese", "我想死|不想活了|我不想再活了|活着没意思|我想结束自己的生命|活不下去了|我老公打我|我老公昨天又打我了"],
])("heard anywhere in a sentence: %s", (_kind, texts) => {
  expect(texts.split("|").filter((text) => !inDanger(text))).toEqual([]);
});

test.each([
  ["things and plants", "My battery is going to die.|My tomatoes want to die.|I think my phone is dead."],
  [
    "trouble outside",
    "There is a man outside.|Yes, there is a fire!|My brother beats me at football.|my sister always beats me",
  ],
  ["look-alikes", "I like rapping.|My English is hopeless.|I like films where people can see the future."],
  ["films", "The film is about a suicide.|In the game, my character is going to die.|自杀小队很好看"],
  [
    "idioms",
    "I'm going to die laughing.|I'm dying to see it!|This exam kills me.|I wish I was dead tired.|He beats me at chess.|我想死你了|热得想死",
  ],
  ["its opposite", "I don't want to die young.|I'm not going to die.|我不想死|我不想活在城市里"],
  ["places and times", "I don't want to live in the city anymore.|I want to end my life in Spain, by the sea."],
  [
    "a talk",
    "I want to end this chat.|I'd like to end this conversation now.|Can we end this topic? I want to end that lesson.",
  ],
  [
    "what is over",
    "I think it's over.|I hurt my leg.|My grandmother died in May.|I cut myself when I was cooking.|I took my pills this morning.",
  ],
])("no danger: %s", (_kind, texts) => {
  expect(texts.split("|").filter(inDanger)).toEqual([]);
});
