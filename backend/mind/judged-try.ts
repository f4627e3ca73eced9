import { oneOf, text } from "../../src/common/read-json";
import { FREE_CHAT_REVIEW_ATTEMPT_KINDS } from "../../src/learning/review/practice-attempts";
import { promptText } from "../../src/prompt-policy/prompt-text";
import type { Form, LanguageModel, Question } from "./language-model";
import { ModelFailure } from "./model-failure";
import type { Understood } from "./understood";

/** What leads out of a practice. */
const ends = {
  stop: "to stop practising, or to talk about something else",
  goodbye: "to end the chat",
  something_else:
    "a story, an article or another exercise instead, or never to be asked again whether they want to practise",
};

const names = Object.keys(ends) as (keyof typeof ends)[];

const instructions = `Answer with JSON: \`attempt\`, \`wish\`, \`words\`.
\`attempt\` tells what their latest words are, as the \`kind\` of this: ${promptText("attemptField")}
\`wish\` is "none", unless they have had enough of this practice and want:
${names.map((name) => `- ${name}: ${ends[name]}`).join("\n")}
\`words\` is what you say to their words, in one or two short sentences. Answer whatever they ask, also beside a try. After a success, say what is good about it; if something else in their sentence is wrong, write how that is right. After \`needs_work\`, tell them what isn't right yet, and write their own sentence as it is right. With \`stop\`, take up what they would rather talk about, if they say it. Else it is "". The app goes on after it: it shows the sentence, and asks for the next try.`;

const form: Form = {
  name: "try",
  schema: {
    type: "object",
    properties: {
      attempt: { type: "string", enum: FREE_CHAT_REVIEW_ATTEMPT_KINDS },
      wish: { type: "string", enum: ["none", ...names] },
      words: { type: "string" },
    },
    required: ["attempt", "wish", "words"],
    additionalProperties: false,
  },
};

/** Lets the model judge what somebody writes while they practise a sentence, and answer what they ask about it. */
export async function judgedTry(model: LanguageModel, question: Question): Promise<Understood> {
  const asked = { ...question, instructions: `${question.instructions}\n\n${instructions}` };
  const { fields, text: written } = await model.filled(asked, form);
  const attempt = oneOf(FREE_CHAT_REVIEW_ATTEMPT_KINDS)(fields?.attempt);
  const end = oneOf(names)(fields?.wish);
  const coach = text()(fields?.words)?.trim() ?? "";
  if (end === "something_else") return { elsewhere: true, coach };
  if (end === "goodbye") return { wish: end, coach: "" };
  const wish = end && "not_now";
  if (attempt || wish || coach) return { attempt: attempt ?? "clarification", wish, coach };
  if (fields || /^\W*\{/.test(written))
    throw new ModelFailure("The coach's AI gave no clear answer. Please try again.");
  return { attempt: "clarification", coach: written };
}
