import { oneOf, text } from "../../src/common/read-json";
import type { FreeChatReviewAttempt } from "../../src/learning/review/practice-attempts";
import type { Form, LanguageModel } from "./language-model";
import { type WrittenQuestion, withLatestWords } from "./latest-words";
import type { Understood } from "./understood";
import { unformedAnswer } from "./unformed-answer";

/** The wishes with which the learner leaves the sentence that they practise. */
const ends = {
  another_sentence: "to practise a certain other sentence of theirs now, which you name in `about`",
  stop: "to stop practising, or to talk about something else",
  goodbye: "to end the chat",
  something_else: "a story, an article or another exercise, or never to be asked again whether they want to practise",
};

const names = Object.keys(ends) as (keyof typeof ends)[];

/** What the learner's words can be for the sentence that they practise. */
const attempts = {
  supported_success: "the better sentence, one that says the same and is as right, or one that you have written",
  independent_success: "a sentence of their own about something else, with what the better one teaches used rightly",
  needs_work: "a try that isn't right yet",
  skip: "they want to skip this sentence, or to go on",
  continue_requested: "they want to practise it once more",
  clarification: "a question or a remark about this, or anything after which the sentence may come again",
} satisfies { [Kind in FreeChatReviewAttempt["kind"]]?: string };

const kinds = Object.keys(attempts) as (keyof typeof attempts)[];

/** They are somewhere else for a moment: an exercise in answer to news of a sick grandmother would hurt. */
const talk = "talk";

const instructions = `Answer with JSON: \`attempt\`, \`wish\`, \`about\`, \`words\`.
\`attempt\` is what their latest words are:
${kinds.map((kind) => `- ${kind}: ${attempts[kind]}`).join("\n")}
- ${talk}: no try, but something of their life, such as news or a worry, a joke, or somebody calls them away. The practice then waits until they come back to it
\`wish\` is "none", unless they have had enough of this sentence and want:
${names.map((name) => `- ${name}: ${ends[name]}`).join("\n")}
\`about\` is "" with any other \`wish\`.
\`words\` is your reply, in one or two short sentences. Ask nothing, but with \`${talk}\`: after it, the app asks for the next try, or shows another sentence. Answer whatever they ask, also beside a try. After a success, say what is good about it, and write a new sentence of theirs once, as it is right. After \`needs_work\`, say what isn't right yet, with a form that they may not know (“You need “saw””), and go on as the app says. With \`stop\`, take up what they would rather talk about. With \`goodbye\`, say goodbye. If there is nothing to answer, write "".`;

const form: Form = {
  name: "try",
  schema: {
    type: "object",
    properties: {
      attempt: { type: "string", enum: [...kinds, talk] },
      wish: { type: "string", enum: ["none", ...names] },
      about: { type: "string" },
      words: { type: "string" },
    },
    required: ["attempt", "wish", "about", "words"],
    additionalProperties: false,
  },
};

/** Reads the talk before there is a try. */
export function readPractice(model: LanguageModel, question: WrittenQuestion): void {
  model.readAhead(withLatestWords({ ...question, now: [] }, instructions), form);
}

/** Lets the model judge what the learner writes while they practise a sentence, and answer what they ask about it. */
export async function judgedTry(model: LanguageModel, question: WrittenQuestion): Promise<Understood> {
  const { fields, text: written } = await model.filled(withLatestWords(question, instructions), form);
  const attempt = oneOf(kinds)(fields?.attempt);
  const end = oneOf(names)(fields?.wish);
  const coach = text()(fields?.words)?.trim() ?? "";
  if (fields?.attempt === talk && coach && !end) return { attempt: "clarification", waits: true, coach };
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
