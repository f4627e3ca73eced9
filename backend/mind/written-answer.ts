import { boolean, type JsonRecord, oneOf, text } from "../../src/common/read-json";
import { type Speech, spoken } from "../coach/phrase";
import { chooseSpeed } from "../coach/small-talk";
import { reviewSpeech } from "../free-chat/reviews/review-speech";
import { badMoments } from "./good-moment";
import type { Form, LanguageModel, Question } from "./language-model";
import { type WrittenQuestion, withLatestWords } from "./latest-words";
import type { Understood, WrittenWish } from "./understood";
import { unformedAnswer } from "./unformed-answer";

/** What the learner can want of the app at any time, in words for the model. */
const wishes = {
  none: "nothing. You yourself talk about anything, answer, explain, correct, and play a role, a game or a quiz, also about grammar",
  stories: "a story to listen to",
  articles: "something to read",
  activities: "to write down what they hear, to say sentences after a voice, or to answer questions about a recording",
  grammar: "a lesson on grammar, and not just an answer of yours",
  subjects: "ideas what to talk about, since they have none",
  pictures: "a picture to talk about",
  review: "to practise sentences in which they made a mistake",
  pause_invitations: "never to be invited to anything",
  resume_invitations: "to be asked that again",
  slower: "your voice to be slower",
  faster: "your voice to be faster",
  goodbye: "to end the chat",
} satisfies { [W in WrittenWish | "none"]?: string };

/** Those that come only with what the app has just shown or offered, and are explained there. */
const answersToApp = ["card", "choosing", "accepted", "not_now"] as const satisfies readonly WrittenWish[];

const names = [...(Object.keys(wishes) as (keyof typeof wishes)[]), ...answersToApp];

type Cards = readonly { title: string; description?: string }[];

/** What the coach can tell of some cards. */
export const toldOf = (cards: Cards) =>
  cards.map(({ title, description }) => JSON.stringify(title) + (description ? ` (${description})` : "")).join(", ");

/** For whoever sees cards, or did so a moment ago: what there is to know of them, and what else they can want then. */
export const seesCards = (cards: Cards, gone = false) =>
  gone
    ? `A moment ago, they saw these cards: ${toldOf(cards)}. If they want one after all, \`wish\` is "card", and \`about\` its title; if they only look for them, it is "choosing".`
    : `They see these cards: ${toldOf(cards)}. If they want one now, \`wish\` is "card", and \`about\` its title; if they only ask about them, it is "choosing".`;

/** For whoever may answer an invitation, which the model doesn't always see. */
export const wasInvited =
  'You have just offered to practise a sentence of theirs: for a yes, `wish` is "review", for a no "not_now".';

/** The same for whoever may answer an offer of cards. */
export const wasOffered = (cards: Cards) =>
  `You have just offered them ${toldOf(cards)}. For a yes, \`wish\` is "accepted", and these come under your \`words\`; for a no, it is "not_now".`;

/** When the coach may ask about the learner, typed and aloud. */
export const ifJustChatting = "If they are just chatting, in good spirits, and haven't told you yet";

/** For a question of the coach's own about the learner. */
export const asksAbout = (what: string) => `${ifJustChatting}, ask them ${what}, in place of another question.`;

/** What the app itself says to a wish, after the model's answer to the rest of the learner's words. */
const said: { [W in WrittenWish]?: Speech } = {
  card: [],
  review: [],
  pause_invitations: reviewSpeech.noInvitations,
  resume_invitations: reviewSpeech.invitationsAgain,
  slower: [chooseSpeed],
  faster: [chooseSpeed],
};

/** What the coach says to whoever wants something: the model's words, and then those of the app. */
export const withAppsWords = (wish: WrittenWish, coach: string) => `${coach} ${spoken(said[wish] ?? [])}`.trim();

const answered = Object.keys(wishes).filter((name) => name in said);

const instructions = `Answer with JSON: \`wish\`, \`about\`, \`words\`.
\`wish\` is what they want of the app with their latest words:
${Object.entries(wishes)
  .map(([name, wish]) => `- ${name}: ${wish}`)
  .join("\n")}
\`about\` is "", but for \`stories\` and \`articles\` the subject or title that they name, in English, and for \`review\` the sentences that they name, such as “yesterday's”.
\`words\` is your reply. With \`stories\`, \`articles\`, \`activities\`, \`grammar\`, \`subjects\` and \`pictures\`, the app then looks for cards and shows them under it. You don't know them yet: lead to them in one short sentence, without a word on what they are about. With ${answered.join(", ")}, the app goes on by itself: answer only what else they said, without a question, or write "". With goodbye, say goodbye, and ask nothing.
What is to last, such as another level, language or voice, corrections or translations, they choose in the chat settings.`;

const toInvite = (invitation: string) =>
  `The app would like to add to your \`words\`: ${JSON.stringify(invitation)} \`invites\` is false ${badMoments}. Else it is true: then ask nothing yourself.`;

/** The model writes the fields in this order: so it decides what the learner wants before it writes its answer. */
function formWith(now: readonly string[], invites: JsonRecord = {}): Form {
  const possible = names.filter((name) => name in wishes || now.some((note) => note.includes(`"${name}"`)));
  const properties = {
    wish: { type: "string", enum: possible },
    about: { type: "string" },
    ...invites,
    words: { type: "string" },
  };
  return {
    name: "reply",
    schema: { type: "object", properties, required: Object.keys(properties), additionalProperties: false },
  };
}

/** Reads the talk before there are new words in it. */
export function readTalk(model: LanguageModel, question: WrittenQuestion): void {
  model.readAhead(withLatestWords({ ...question, now: [] }, instructions), formWith([]));
}

/** Lets the model say what the learner wants, and then answer. One that only writes an answer has understood no wish. */
export async function writtenAnswer(
  model: LanguageModel,
  question: WrittenQuestion,
  invitation?: string,
): Promise<Understood> {
  const now = [...(question.now ?? []), ...(invitation ? [toInvite(invitation)] : [])];
  const form = formWith(now, invitation ? { invites: { type: "boolean" } } : {});
  const { fields, text: written } = await model.filled(withLatestWords({ ...question, now }, instructions), form);
  const coach = text()(fields?.words)?.trim() ?? "";
  const about = text()(fields?.about);
  const named = oneOf(names)(fields?.wish);
  const wish = named === "none" ? undefined : named;
  const declines = wish === "not_now" || wish === "pause_invitations";
  if (wish) return { wish, about, declines, coach: withAppsWords(wish, coach) };
  if (coach) return { about, invites: boolean(fields?.invites), coach };
  return { coach: unformedAnswer({ fields, text: written }) };
}

/** An answer where there is nothing to understand but a question. */
export async function plainAnswer(model: LanguageModel, question: Question): Promise<Understood> {
  return { coach: unformedAnswer(await model.filled(question)) };
}
