import { expect, test } from "vitest";
import { planCoach } from "./plan-coach";
import { lostLuggage } from "./subjects/lost-luggage";

const coach = planCoach(lostLuggage);
const { place: opened } = coach.open();
const { place: practising } = coach.answer(opened, coach.nextLine(opened));
const { place: describing } = coach.answer(practising, coach.nextLine(practising));

const nextQuestion = /Is one of these suitcases yours\?$/;
const easier = /Is it big or small, and what colour is it\?$/;
const same = /What does your suitcase look like\?$/;

test.each([
  ["It is brown and has four wheels.", /written that down.*/, nextQuestion],
  ["It's black", /^Half of all suitcases are black/, nextQuestion],
  ["It isn't black", /^Thank you, I've written that down\./, nextQuestion],
  ["My name is on it, and there is a red ribbon, too.", /written that down/, nextQuestion],
  ["hm", /./, easier],
  ["I don't understand", /easier/, easier],
  ["Hello!", /^Hello/, same],
  ["What is your name?", /program/, same],
  ["Please speak more slowly", /more slowly/, same],
  ["Can we review my sentences?", /after this/, same],
  ["Can you help me?", /^You could say something like this: "It has a yellow ribbon\./, /"$/],
  ["Let's talk about something else", /leave that one/, nextQuestion],
  ["Please stop the conversation.", /^All right, we'll stop here\.$/, /./],
])("%s", (words, begins, goesOn) => {
  const { text } = coach.answer(describing, words);
  expect(text).toMatch(begins);
  expect(text).toMatch(goesOn);
});

test.each([
  ["Could you tell me where is my suitcase?", /^Exactly!/],
  ["Could you tell me the time", /^Almost! Once more, slowly/],
  ["Good evening", /^Hello.*Say this after me/],
])("a sentence is practised: %s", (words, expected) => {
  expect(coach.answer(practising, words).text).toMatch(expected);
});

test("whoever says nothing useful still comes through", () => {
  let { place, ends } = coach.open();
  for (let turn = 0; !ends; turn++) {
    expect(turn).toBeLessThan(30);
    ({ place, ends } = coach.answer(place, "ok"));
  }
});
