import { filled } from "../../src/common/read-json";
import type { Form, LanguageModel, Question } from "./language-model";
import { ModelFailure } from "./model-failure";
import { unformedAnswer } from "./unformed-answer";

/** What the coach says to a photo or a text that the learner shares. */
export type AboutMaterial = {
  words: string;
  /** What a photo shows, for later. */
  seen?: string;
};

const form: Form = {
  name: "photo",
  schema: {
    type: "object",
    properties: { seen: { type: "string" }, words: { type: "string" } },
    required: ["seen", "words"],
    additionalProperties: false,
  },
};

const instructions = `Answer with JSON: \`seen\`, \`words\`.
\`seen\` is for yourself, since you won't see the photo again: what it shows, with what the learner may ask about later, in up to 60 words.
\`words\` is what you say to the learner.`;

/** Nothing where the model answers, but not to a picture: it can't see. */
export async function aboutMaterial(model: LanguageModel, question: Question): Promise<AboutMaterial | undefined> {
  if (!question.picture) return answerIn(await model.filled(question));
  const asked = { ...question, instructions: `${question.instructions}\n\n${instructions}` };
  try {
    const { words, seen = words } = answerIn(await model.filled(asked, form));
    return { words, seen };
  } catch (error) {
    if (!(error instanceof ModelFailure)) throw error;
    await model.filled({ ...asked, picture: undefined, show: undefined }, form);
    return undefined;
  }
}

function answerIn(answer: Awaited<ReturnType<LanguageModel["filled"]>>): AboutMaterial {
  const words = filled(answer.fields?.words)?.trim();
  return words ? { words, seen: filled(answer.fields?.seen)?.trim() } : { words: unformedAnswer(answer) };
}
