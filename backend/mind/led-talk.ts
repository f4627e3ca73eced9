import { integer, oneOf, text } from "../../src/common/read-json";
import { type TalkWish, talkWishes } from "../topics/about-the-talk";
import type { Form, LanguageModel } from "./language-model";
import { type WrittenQuestion, withLatestWords } from "./latest-words";
import { unformedAnswer } from "./unformed-answer";

/** How the coach goes on in a talk that it leads. */
export type Led = {
  /** What the app has to do for the learner. */
  wish?: TalkWish;
  /** The step of the plan to which the words lead. */
  step?: number;
  words: string;
};

/** The others are for the coach alone, who answers them in its own words. */
const names = [
  "slower",
  "faster",
  "level",
  "own_language",
  "rule",
  "stop",
] as const satisfies readonly TalkWish["id"][];

const instructions = `Answer with JSON: \`wish\`, \`about\`, \`step\`, \`words\`.
\`wish\` is what they want of the app with their latest words:
- none: nothing. You yourself talk, explain, correct and play
${names.map((name) => `- ${name}: ${talkWishes[name]}`).join("\n")}
\`about\` is "" with any other \`wish\`.
\`step\` is the number of the step to which your words lead: the open one until they have answered it, then the next one that they haven't answered anywhere in the talk.
\`words\` is your reply: first to what they say, then that step, in your own words. If they would rather talk about something else, do just that: \`wish\` is "none", and \`step\` the open one.`;

const properties = {
  wish: { type: "string", enum: ["none", ...names] },
  about: { type: "string" },
  step: { type: "integer" },
  words: { type: "string" },
};

const form: Form = {
  name: "topic",
  schema: { type: "object", properties, required: Object.keys(properties), additionalProperties: false },
};

/** Lets the model lead the talk one step on. One that only writes an answer stays where it is. */
export async function ledTalk(model: LanguageModel, question: WrittenQuestion): Promise<Led> {
  const { fields, text: written } = await model.filled(withLatestWords(question, instructions), form);
  const words = text({ min: 1, trim: true })(fields?.words);
  if (!words) return { words: unformedAnswer({ fields, text: written }) };
  const id = oneOf(names)(fields?.wish);
  return { wish: id && { id, about: text()(fields?.about) }, step: integer({ min: 0 })(fields?.step), words };
}
