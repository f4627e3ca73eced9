import { text } from "../../src/common/read-json";
import type { DailyLevel } from "../../src/daily/levels";
import { eachOf } from "./each-of";
import type { LanguageModel } from "./language-model";
import type { Mend } from "./other-mends";

/** What a learner has practised, and why. */
export type TaughtMend = Mend & { why: string };

const question = text({ min: 1, max: 300, trim: true });

/** For each mend, a question to the learner whose natural answer needs the same; `life` is what is known of theirs. */
export async function ownQuestions(
  model: LanguageModel,
  mends: readonly TaughtMend[],
  level: DailyLevel,
  life: string,
): Promise<(string | undefined)[]> {
  const schema = { type: "string" };
  const asked = await eachOf(model, {
    instructions: `${instructions(level)}\n${life}`,
    items: mends,
    name: "questions",
    schema,
  });
  return asked.map(question);
}

const instructions = (level: DailyLevel) =>
  `Each entry has a sentence that a learner of English \`said\`, a \`better\` one, which they practise, and \`why\` it is better. After that, they say a sentence of their own about something else, and it should need just that.
For each, write the question that leads them there: short and easy English for level ${level}, about their own life, best about a person, a place or a habit that they have told of below. Its natural answer is a whole sentence with the same grammar or expression in it; give no example of that. After “Penicillin kill bacteria” and “Penicillin kills bacteria”, a student is asked “What does your professor do when somebody is late?”. Ask nothing about an illness or another worry.`;
