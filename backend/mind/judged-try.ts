import { oneOf, text } from "../../src/common/read-json";
import type { FreeChatReviewAttempt } from "../../src/learning/review/practice-attempts";
import type { Form, LanguageModel } from "./language-model";
import { type WrittenQuestion, withLatestWords } from "./latest-words";
import type { Understood } from "./understood";
import { unformedAnswer } from "./unformed-answer";

/** The wishes with which the learner leaves the sentence that they practise. */
const ends = {
  another_sentence: "to practise another of their own sentences now, and name it",
  stop: "to stop practising, or to talk about something else",
  goodbye: "to end the chat",
  something_else:
    "a story, an article or another exercise instead, or never to be asked again whether they want to practise",
};

const names = Object.keys(ends) as (keyof typeof ends)[];

/** What the learner's words can be for the sentence that they practise. */
const attempts = {
  supported_success: "the better sentence, one that says the same and is as right, or one that you have written",
  independent_success: "a sentence of their own about something else, in which they use rightly what it teaches",
  needs_work: "a try in which that, or another word of the better sentence, isn't right yet",
  skip: "they want to skip this sentence",
  continue_requested: "they want to practise it once more",
  clarification: "anything else, such as a question or a remark",
} satisfies { [Kind in FreeChatReviewAttempt["kind"]]?: string };

const kinds = Object.keys(attempts) as (keyof typeof attempts)[];

const instructions = `Answer with JSON: \`attempt\`, \`wish\`, \`about\`, \`words\`.
\`attempt\` tells what their latest words are:
${kinds.map((kind) => `- ${kind}: ${attempts[kind]}`).join("\n")}
\`wish\` is "none", unless they name another sentence or have had enough of this practice, and want:
${names.map((name) => `- ${name}: ${ends[name]}`).join("\n")}
\`about\` is "", but for \`another_sentence\` which one they mean.
\`words\` is what you say to their words, in one or two short sentences that ask them nothing. Answer whatever they ask, also beside a try. After a success, say what is good about it; write a new sentence of theirs once, as it is right. After \`needs_work\`, tell them what isn't right yet, with a form that they may not know (“You need “saw””), and go on as the app says. With \`stop\`, take up what they would rather talk about, if they say it. With \`goodbye\`, say goodbye. Of any other \`wish\` itself, say nothing: the app sees to it. Where nothing else is in their words, write "". Unless they leave, the app goes on after yours: it asks for the next try, or shows the other sentence.`;

const form: Form = {
  name: "try",
  schema: {
    type: "object",
    properties: {
      attempt: { type: "string", enum: kinds },
      wish: { type: "string", enum: ["none", ...names] },
      about: { type: "string" },
      words: { type: "string" },
    },
    required: ["attempt", "wish", "about", "words"],
    additionalProperties: false,
  },
};

/** Lets the model judge what the learner writes while they practise a sentence, and answer what they ask about it. */
export async function judgedTry(model: LanguageModel, question: WrittenQuestion): Promise<Understood> {
  const { fields, text: written } = await model.filled(withLatestWords(question, instructions), form);
  const attempt = oneOf(kinds)(fields?.attempt);
  const end = oneOf(names)(fields?.wish);
  const coach = text()(fields?.words)?.trim() ?? "";
  if (end === "something_else") return { elsewhere: true, coach };
  if (end === "another_sentence") {
    const another = text()(fields?.about)?.trim() || question.said?.at(-1)?.content;
    return { another, attempt, coach };
  }
  if (end === "goodbye") return { wish: end, attempt: attempt ?? "clarification", coach };
  const wish = end && "not_now";
  if (attempt || wish || coach) return { attempt: attempt ?? "clarification", wish, coach };
  return { attempt: "clarification", coach: unformedAnswer({ fields, text: written }) };
}
