/*
 * Has the model write the questions after a practice, all mends in one call of `eachOf`. The level
 * and what is known of the learner go into the instructions, while each mend is an entry of its
 * own. What comes back is checked one by one, so a useless question doesn't cost the others.
 */
import { text } from "../../src/common/read-json";
import type { DailyLevel } from "../../src/daily/levels";
import { eachOf } from "./each-of";
import type { LanguageModel } from "./language-model";
import type { Mend } from "./other-mends";
import type { Search } from "./right-of-way";

/** What a learner has practised, and why. */
export type TaughtMend = Mend & { why: string };

const question = text({ min: 1, max: 300, trim: true });

/** For each mend, a question to the learner whose natural answer needs the same; `life` is what is known of theirs. */
export async function ownQuestions(
  model: LanguageModel,
  mends: readonly TaughtMend[],
  level: DailyLevel,
  life: string,
  search?: Search,
): Promise<(string | undefined)[]> {
  const schema = { type: "string" };
  // `life` has to come after the instructions, because they speak of what the learner has told
  // "below".
  const asked = await eachOf(model, {
    instructions: `${instructions(level)}\n${life}`,
    items: mends,
    name: "questions",
    schema,
    search,
  });
  // Whatever isn't a text of 1 to 300 letters becomes undefined instead of being left out, so that
  // the questions after it keep their places.
  return asked.map(question);
}

const instructions = (level: DailyLevel) =>
  `Each entry has a sentence that a learner of English \`said\`, the \`better\` one that they practise, and \`why\`. After that, they say one of their own about something else, which should need just that.
For each, write the question that leads them there: short and easy English for level ${level}, about their own life, best about a person, a place or a habit that they have told of below. Its natural answer is a whole sentence with the same grammar or expression in it; give no example of that. After “Penicillin kill bacteria” and “Penicillin kills bacteria”, a student is asked “What does your professor do when somebody is late?”. Where \`better\` is itself a question, tell of a moment in which they would ask something, and let them ask: “You see a new word on a menu. What do you ask the waiter?” Ask nothing about an illness or another worry.`;
