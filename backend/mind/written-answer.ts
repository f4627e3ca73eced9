import { boolean, type JsonRecord, oneOf, text } from "../../src/common/read-json";
import { type Speech, spoken } from "../coach/phrase";
import { chooseSpeed } from "../coach/small-talk";
import { reviewSpeech } from "../free-chat/reviews/review-speech";
import { badMoments } from "./good-moment";
import type { Form, LanguageModel } from "./language-model";
import { type WrittenQuestion, withLatestWords } from "./latest-words";
import type { Understood, WrittenWish } from "./understood";
import { unformedAnswer } from "./unformed-answer";

/** What the learner can want of the app, in words for the model. */
const wishes: Readonly<Record<WrittenWish, string>> = {
  stories: "a story",
  articles: "something to read",
  activities:
    "one of the app's short exercises: to write down numbers or sentences that they hear, to say sentences after a voice, or to answer questions about a recording. A quiz or an exercise about grammar or words is yours: begin it at once",
  subjects: "ideas what to talk about, or one of the app's topics",
  card: "one of the cards that they see",
  choosing: "to know more about the cards that they see, before they take one",
  review: "to practise sentences in which they made a mistake, or a yes when you have just offered that",
  not_now: "not to practise now, or to stop practising",
  pause_invitations: "never to be asked whether they want to practise",
  resume_invitations: "to be asked that again",
  slower: "your voice to be slower",
  faster: "your voice to be faster",
  goodbye: "to end the chat",
};

const names = Object.keys(wishes) as WrittenWish[];

/** What the app itself says to a wish, after the model's answer to the rest of the learner's words. */
const said: { [W in WrittenWish]?: Speech } = {
  card: [],
  review: [],
  pause_invitations: reviewSpeech.noInvitations,
  resume_invitations: reviewSpeech.invitationsAgain,
  slower: [chooseSpeed],
  faster: [chooseSpeed],
};

const answered = names.filter((name) => said[name] && name !== "card");

const instructions = `Answer with JSON: \`wish\`, \`about\`, \`words\`.
\`wish\` is what they want of the app with their latest words:
${names.map((name) => `- ${name}: ${wishes[name]}`).join("\n")}
- none: anything else. You yourself answer, explain, correct, play a role, and talk about whatever they like.
\`about\` is "", but for \`card\` the card's title, for \`stories\` and \`articles\` the title that fits best, or else the subject in English, and for \`review\` which sentences they mean, if they say so, such as “yesterday's”.
\`words\` is your reply. With \`stories\`, \`articles\`, \`activities\` and \`subjects\`, cards to choose from appear under it: lead to them in one sentence. With card it is "": it opens at once. With ${answered.join(", ")} the app says or begins what there is about that, the practice included: answer only what else they said, without a question, or write "". With goodbye, say goodbye, and ask nothing.
Their level, their languages, your voice, corrections and translations are in the chat settings, where they change them themselves.`;

const toInvite = (sentence: string) =>
  `Before \`words\` comes \`invites\`, since the app would like to ask after your words whether they want to practise this sentence of theirs: ${JSON.stringify(sentence)} It is false ${badMoments}: then go on as always. Else it is true: then ask nothing yourself.`;

/** The model writes the fields in this order: so it decides what the learner wants before it writes its answer. */
function formWith(invites: JsonRecord): Form {
  const properties = {
    wish: { type: "string", enum: ["none", ...names] },
    about: { type: "string" },
    ...invites,
    words: { type: "string" },
  };
  return {
    name: "reply",
    schema: { type: "object", properties, required: Object.keys(properties), additionalProperties: false },
  };
}

/** Lets the model say what the learner wants, and then answer. One that only writes an answer has understood no wish. */
export async function writtenAnswer(
  model: LanguageModel,
  question: WrittenQuestion,
  invitesTo?: string,
): Promise<Understood> {
  const now = [...(question.now ?? []), ...(invitesTo ? [toInvite(invitesTo)] : [])];
  const form = formWith(invitesTo ? { invites: { type: "boolean" } } : {});
  const { fields, text: written } = await model.filled(withLatestWords({ ...question, now }, instructions), form);
  const coach = text()(fields?.words)?.trim() ?? "";
  const about = text()(fields?.about);
  const wish = oneOf(names)(fields?.wish);
  const declines = wish === "not_now" || wish === "pause_invitations";
  const ownWords = wish && said[wish];
  if (ownWords) {
    const words = wish === "card" ? "" : coach;
    return { wish, about, declines, coach: `${words} ${spoken(ownWords)}`.trim() };
  }
  if (coach || wish) return { wish, about, declines, invites: boolean(fields?.invites), coach };
  return { coach: unformedAnswer({ fields, text: written }) };
}
