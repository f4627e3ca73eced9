import { expect, test } from "vitest";
import { dictationCoach } from "./dictation-coach";

const coach = dictationCoach("A1");

test.each([
  ["The door opens.", "I only heard a voice.", "It goes like this"],
  ["The door opens.", "the door opened", 'Almost, only "opens" is missing: The door opens.'],
  ["He is very tired.", "He is", "It goes like this"],
  ["You can't feel it, but the phone can.", "You feel it but the phone can", `Almost, only "can't" is missing`],
  ["She can't sleep, so she sees the first snow.", "She can't sleep, so she", "It goes like this"],
])("a dictation is almost right while few words are missing: %s %s", (sentence, written, comment) => {
  const place = { sentence: 0, done: 0 };
  while (coach.nextLine(place) !== sentence && place.sentence < 1000) place.sentence++;
  expect(coach.answer(place, written).text).toContain(comment);
});
