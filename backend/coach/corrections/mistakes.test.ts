import { expect, test } from "vitest";
import { phrases } from "../../free-chat/chinese-phrases";
import { articleSentences } from "../../library/article-talk";
import { allTopics } from "../../topics/all-topics";
import { correctionLessons, type LessonId } from "../correction-lessons";
import { threadQuestions } from "../threads/all-threads";
import {
  betterVersion,
  changedWords,
  explained,
  isKnownAsRight,
  mistakesIn,
  seemingSlips,
  surelyRight,
} from "./mistakes";
import { sameAnswers } from "./same-answers";

const mended = [
  ["i am agree with you", "I agree with you"],
  ["My sister have 25 years old.", "My sister is 25 years old."],
  ["She don't likes coffee.", "She doesn't like coffee."],
  ["My father he is engineer.", "My father is an engineer."],
  ["I have two childs.", "I have two children."],
  ["I have two brother and one sister.", "I have two brothers and one sister."],
  ["yesterday i go to cinema", "Yesterday I went to the cinema"],
  ["my friend come to my home yesterday", "My friend came to my home yesterday"],
  ["yesterday we was tired", "Yesterday we were tired"],
  ["I didn't went home.", "I didn't go home."],
  ["I don't went to school.", "I didn't go to school."],
  ["Does she went home?", "Did she go home?"],
  ["Do you got a car?", "Do you have a car?"],
  ["Yesterday I speaked with my mother.", "Yesterday I spoke with my mother."],
  ["I live here since two years.", "I have lived here for two years."],
  ["I want buy new car.", "I want to buy a new car."],
  ["He’s interesting in history, but he don’t read.", "He's interested in history, but he doesn't read."],
  ["i study english in london since two years", "I have studied English in London for two years"],
  ["I am in Berlin since 2 month", "I have been in Berlin for 2 months"],
  ["My mother cook every day when I was a child.", "My mother cooked every day when I was a child."],
  ["In 2010 I live in Rome.", "In 2010 I lived in Rome."],
  ["I need an advice.", "I need some advice."],
  ["He gave me many informations.", "He gave me a lot of information."],
  ["I have a old car.", "I have an old car."],
  ["My sister she very nice.", "My sister is very nice."],
  ["He very tall.", "He is very tall."],
  ["I go to work by the bus.", "I go to work by bus."],
  ["I don't know nobody.", "I don't know anybody."],
  ["He speaks English very good.", "He speaks English very well."],
  ["Eh, I want go home.", "I want to go home."],
  ["He always take pizza", "He always takes pizza"],
  ["My wife say I burn everything.", "My wife says I burn everything."],
  ["I am bus driver.", "I am a bus driver."],
  ["I go to there on Fridays.", "I go there on Fridays."],
  ["My husband has 50 years.", "My husband is 50 years old."],
] as const;

test.each(mended)("%s", (said, better) => {
  expect(mistakesIn(said)).toMatchObject([{ said: said.replace("Eh, ", ""), better }]);
});

test.each<[string, Record<string, string>]>([
  ["I am waiter and we eat together before the work", { "I am waiter": "I am a waiter" }],
  ["Um, I have dog but he sleep in my brother’s bed!", { "I have dog": "I have a dog" }],
  ["I’m tired of it, he have time and I am student too", { "he have time": "he has time" }],
  ["She go home when she want.", { "She go home": "She goes home" }],
  // She came, if that is over.
  ["I wait at home and I was ill and she come home", {}],
  ["I want to die and she have time.", {}],
])("of “%s”, only the clauses are mended of which the coach is sure", (said, clauses) => {
  expect(Object.fromEntries(mistakesIn(said).map((mistake) => [mistake.said, mistake.better]))).toEqual(clauses);
});

test.each<[string, LessonId[]]>([
  ["yesterday i go to cinema", ["past_simple", "article"]],
  ["I am in Berlin since 2 month", ["present_perfect", "plural"]],
  ["He don't read.", ["do_does"]],
])("%s: each thing that was wrong gets its reason, once", (said, lessons) => {
  const rules = lessons.map((lesson) => correctionLessons[lesson].rule[0]);
  expect(mistakesIn(said).map(explained)).toMatchObject([
    { explanation: rules.join(" "), learning: { key: lessons[0] } },
  ]);
});

/** Only eyes see these mistakes. */
const withoutRule = ["am_hungry", "done_form"];

test("every lesson has a mistake that leads to it", () => {
  const scripted = [...threadQuestions, ...allTopics.flatMap(({ plan }) => plan)];
  const mistakes = [...scripted.flatMap((step) => ("take" in step ? step.take : [])), ...mended.map(([said]) => said)];
  const reached = new Set(mistakes.flatMap(mistakesIn).map(({ lesson }) => lesson));
  expect([...reached, ...withoutRule].sort()).toEqual(Object.keys(correctionLessons).sort());
});

test("nothing is found in sentences that are right", () => {
  const right = [
    "I am still tired from yesterday.",
    "I am happy that you came yesterday.",
    "I go to work every day, but yesterday I stayed at home.",
    "Does she like pizza?",
    "She let him go, and my brother and she live in Rome.",
    "I have a two year old son.",
    "We have five years of experience.",
    "I have worked here since last year.",
    "What you do is your problem.",
    "What he did went wrong.",
    "She let me sleep yesterday, and he put it there last night.",
    "I am busier than last year.",
    "I make the same mistakes as last year.",
    "We are all tired after last night.",
    "I have a US passport and a UK plug.",
    "Vitamin A is good for you.",
    "The house by the metro is old.",
    "The museum is interesting in winter.",
    "I have ten years.",
    "I am two years in Germany.",
    "We are live from Paris.",
    "I am like my father.",
    "I need work.",
    "My boss he respects.",
    "I saw my brother and my sister cook dinner.",
    "I help my brother and my sister cook, and he is happy.",
    "I know my brother and she live in Rome.",
    "My boss thinks his wife and he live in Paris.",
    "My wife and I cook and we eat.",
    "I don't see anybody but my sister cook dinner.",
    "I can cook and he clean the kitchen.",
    "It is better that he take the bus and she take the train.",
    "They say she came yesterday.",
    "Did he always take pizza?",
  ];
  const written = [...phrases, ...articleSentences].map(([english]) => english);
  expect([...right, ...written].flatMap(mistakesIn)).toEqual([]);
});

test("nothing is offered while something else may be wrong in it, but it isn't praised", () => {
  const wrong = [
    "She very beautiful woman.",
    "My boss want that I work more.",
    "He take me to school with his bike.",
    "Where you go yesterday?",
  ];
  expect(wrong.flatMap(mistakesIn)).toEqual([]);
  expect(wrong.filter((sentence) => seemingSlips(sentence).length === 0)).toEqual([]);
});

test("a text comes back whole, and only what a script says is known to be right", () => {
  const letter = "Dear Anna,\n\nI am agree with you. The weather was nice!  My brother have a new car.\n\nYours, Li";
  const better = "Dear Anna,\n\nI agree with you. The weather was nice!  My brother has a new car.\n\nYours, Li";
  expect(betterVersion(letter)).toBe(better);
  expect(betterVersion("The weather was nice.")).toBeUndefined();
  expect(["Could you tell me where my suitcase is?", "The weather was nice."].map(isKnownAsRight)).toEqual([
    true,
    false,
  ]);
});

test("a text of many clauses is read at once", () => {
  expect(surelyRight(`${"I play with him and ".repeat(40)}it is blue`)).toBeUndefined();
});

test.each([
  ["She don't like it.", "don't", "doesn't"],
  ["I go to cinema with my girlfriend.", "cinema", "the cinema"],
  ["I go to work by the bus.", "the bus", "bus"],
])("a note on %s", (sentence, wrong, right) => {
  expect(mistakesIn(sentence).map(changedWords)).toEqual([{ wrong, right }]);
});

test.each([
  ["He doesn't like fish.", "He does not like fish."],
  ["I am 25 years old.", "I'm 25 years old."],
  ["Yesterday I went home late.", "Yesterday, I went home late."],
  ["I'd rather stay at home.", "I would rather stay at home."],
])("%s may be written otherwise, too", (sentence, other) => expect(sameAnswers(sentence)).toEqual([sentence, other]));
