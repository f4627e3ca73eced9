/*
 * Has the model read what a learner writes during the practice of a sentence, in one form: what
 * kind of try it is, what else they want, and what the coach replies. `readPractice` prepares the
 * model with the same instructions and form before there are any words. `judgedTry` sends the
 * words and turns the filled form into an `Understood`, with a branch for each wish that needs
 * more than its name. The two tables of meanings supply the prompt, the form's choices and the
 * reading of the answer, so a new entry reaches all three.
 */
import { oneOf, text } from "../../src/common/read-json";
import type { FreeChatReviewAttempt } from "../../src/learning/review/practice-attempts";
import type { Form, LanguageModel } from "./language-model";
import { type WrittenQuestion, withLatestWords } from "./latest-words";
import type { Understood, WrittenWish } from "./understood";
import { unformedAnswer } from "./unformed-answer";
import { withAppsWords } from "./written-answer";

/** What else they can want with the same words. */
const wishes = {
  talk: "to tell you something, such as news or a worry, or to joke, or somebody calls them away. The practice then waits until they come back to it",
  another_sentence: "to practise a certain other sentence of theirs now",
  stop: "to stop practising, or to talk about something else",
  goodbye: "to end the chat",
  stories: "a story to listen to",
  articles: "something to read",
  activities: "another exercise",
  pause_invitations: "never to be invited to practise",
} satisfies { [W in WrittenWish | "talk" | "another_sentence" | "stop"]?: string };

const names = Object.keys(wishes) as (keyof typeof wishes)[];

/** What the learner's words can be for the sentence that they practise. */
const attempts = {
  supported_success: "the better sentence, one that says the same and is as right, or one that you have written",
  independent_success: "a sentence of their own about something else, with what the better one teaches used rightly",
  needs_work: "a try that isn't right yet",
  skip: "they want to skip this sentence, or to go on",
  continue_requested: "they want to practise it once more",
  clarification: "anything else",
} satisfies { [Kind in FreeChatReviewAttempt["kind"]]?: string };

const kinds = Object.keys(attempts) as (keyof typeof attempts)[];

/**
 * Writes a table as lines for the prompt, such as “- goodbye: to end the chat”.
 */
const listed = (all: Readonly<Record<string, string>>) =>
  Object.entries(all)
    .map(([name, meaning]) => `- ${name}: ${meaning}`)
    .join("\n");

const instructions = `Answer with JSON: \`attempt\`, \`wish\`, \`about\`, \`words\`.
\`attempt\` is what their latest words are for the sentence:
${listed(attempts)}
\`wish\` is "none", unless they also want:
${listed(wishes)}
\`about\` is which sentence, or which subject or title of a story or an article they name, in English; else "".
\`words\` is your reply, in one or two short sentences. Ask nothing, but with \`talk\` and \`stop\`: after it, the app asks for the next try, or shows what they want. Answer whatever they ask or tell, also beside a try. After a success, say what is good about it, and write a new sentence of theirs once, as it is right. After \`needs_work\`, say what isn't right yet, with a form that they may not know (“You need “saw””), and go on as the app says. With \`stop\`, take up what they would rather talk about. With \`goodbye\`, say goodbye. If there is nothing to answer, write "".`;

/**
 * “none” is a choice in the form but not one of `names`, so `judgedTry` reads it as no wish.
 */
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

/** Reads the talk before there is a try. */
export function readPractice(model: LanguageModel, question: WrittenQuestion): void {
  // The instructions and the form have to be those of `judgedTry`, or the model would have read
  // something else than what is asked later.
  model.readAhead(withLatestWords({ ...question, now: [] }, instructions), form);
}

/** Lets the model judge what the learner writes while they practise a sentence, and answer what they ask about it. */
export async function judgedTry(model: LanguageModel, question: WrittenQuestion): Promise<Understood> {
  const { fields, text: written } = await model.filled(withLatestWords(question, instructions), form);
  // A kind that can't be read counts as “clarification”, so that a broken answer is neither a
  // success nor a failed try.
  const attempt = oneOf(kinds)(fields?.attempt) ?? "clarification";
  const wish = oneOf(names)(fields?.wish);
  const about = text()(fields?.about)?.trim();
  const coach = text()(fields?.words)?.trim() ?? "";
  switch (wish) {
    case "talk":
      return { attempt, waits: true, coach };
    case "another_sentence":
      // An empty `about` counts as missing, too: the last thing said then tells which sentence
      // they mean.
      return { attempt, another: about || question.said?.at(-1)?.content, coach };
    case "stop":
      return { attempt, wish: "not_now", coach };
    case undefined:
      // An empty reply is fine where the form names an attempt, as in a “skip” with nothing to
      // answer. Only when both are missing does the raw text of the model have to serve.
      return { attempt, coach: coach || fields?.attempt ? coach : unformedAnswer({ fields, text: written }) };
    default:
      return { attempt, wish, about, coach: withAppsWords(wish, coach) };
  }
}
