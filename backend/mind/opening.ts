import { text } from "../../src/common/read-json";
import type { Form, LanguageModel, Question } from "./language-model";

/** What the coach begins with, and what in the learner's life it comes back to, in a few English words. */
export type Opening = { about: string; words: string };

const instructions = `They come to the chat again, on another day, and you speak first. Answer with JSON: \`about\`, \`words\`.
\`about\`: what you ask them about, in a few English words. Take something from their own life that they have told you and that matters to them: best a plan for today or for a day since you last talked. Leave out what is in \`asked\` or \`leaveOut\`, and what they have told the end of. If nothing is left, it is "".
\`words\`: two short sentences, since a voice reads them out: what it is about, then one question. You don't know yet how it went, or whether it is over. If \`about\` is "", it is "", too.`;

const form: Form = {
  name: "opening",
  schema: {
    type: "object",
    properties: { about: { type: "string" }, words: { type: "string" } },
    required: ["about", "words"],
    additionalProperties: false,
  },
};

/** Comes back to what a learner told on an earlier day; nothing where a greeting is as good. */
export async function opening(model: LanguageModel, question: Question): Promise<Opening | undefined> {
  const asked = { ...question, instructions: `${question.instructions}\n\n${instructions}` };
  const { fields } = await model.filled(asked, form);
  const about = text({ min: 1, max: 300, trim: true })(fields?.about);
  const words = text({ min: 1, max: 300, trim: true })(fields?.words);
  return about && words ? { about, words } : undefined;
}
