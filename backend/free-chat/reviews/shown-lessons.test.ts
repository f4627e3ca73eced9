import { expect, test } from "vitest";
import { correctionLessons } from "../../coach/correction-lessons";
import { explained, mistakesIn } from "../../coach/corrections/mistakes";
import { showsLesson } from "./shown-lessons";

const slips = {
  no_article: "I go to work by the bus.",
  one_verb: "I am come from Spain.",
  do_does: "He don't like fish.",
  word_choice: "I very like your idea.",
  word_order: "Can you explain me the rule?",
};

test.each(Object.entries(slips))("a sentence of one's own is praised only where it uses the point: %s", (id, said) => {
  const [mistake] = mistakesIn(said);
  const point = { sourceId: "source", ...explained(mistake!) };
  expect(point.learning?.key).toBe(id);
  const { own } = correctionLessons[id as keyof typeof slips];
  expect([own, "My city is big."].map((sentence) => showsLesson(sentence, point))).toEqual([true, false]);
});
