import { promptTemplate } from "../../../src/prompt-policy/prompt-text";
import type { BackendContext } from "../../context";
import type { KeptConversation, ReplyAloud } from "../../conversations/conversations";
import { lessonInTalk } from "../../conversations/next-lesson";
import { isOwnWords } from "../../conversations/own-words";
import { honestAnswers } from "../../free-chat/honest-answers";
import {
  conversationInstructions,
  dangerInstructions,
  helpInstructions,
  misheardInstructions,
  presentSpeech,
  reportInstructions,
} from "../../free-chat/instructions";
import { readableMessages } from "../../free-chat/readable-talk";
import { preferencesOf } from "../../learner/stored-preferences";
import { sayThis } from "../../speech-model/exact-words";
import { withHowThingsStand } from "../../speech-model/how-things-stand";
import { sharedSoFar } from "../../text-voice/stored-material";
import type { TalkWish } from "../../topics/about-the-talk";
import { allTopics } from "../../topics/all-topics";
import { toldOfThemselves } from "../../topics/known-learner";
import { openQuestions, type PlanPlace } from "../../topics/plan-steps";

/** What the speech model has to know of a conversation and of where it stands. */
export function topicInstructions(context: BackendContext, conversation: KeptConversation): string {
  const { learner, aloud } = conversation;
  const coach = conversationInstructions(context, learner);
  const plan = planOf(conversation);
  const shared = sharedSoFar(context, conversation);
  const parts = [coach, plan, shared, aloud && `You have said: ${JSON.stringify(aloud.text)}`];
  return parts.filter(Boolean).join("\n");
}

const silently =
  "Report what the learner has just said, and say nothing. They practise English with a coach, who may play somebody in a topic.";

/** For the silent request, in which the model only reports what the learner has said and wants. */
export function recognitionInstructions(
  context: BackendContext,
  conversation: Asked & Pick<KeptConversation, "learner">,
): string {
  const { learner } = conversation;
  const topic = topicOf(conversation.topic);
  const questions = topic && openQuestions(topic, conversation.place as PlanPlace);
  const data = {
    topic: topic?.title,
    onScreen: conversation.picture?.title,
    coachSaid: newestWords(conversation),
    questions: questions?.length ? Object.fromEntries(questions) : undefined,
  };
  const rules = [silently, presentSpeech(context, learner), reportInstructions(context)].join(" ").trim();
  return withHowThingsStand(rules, [JSON.stringify(data)]);
}

type Asked = Pick<KeptConversation, "topic" | "place" | "aloud" | "picture" | "messages">;

/** The coach's newest words: as they were said once the app has saved that, until then as they were planned. */
function newestWords({ aloud, messages }: Asked): string | undefined {
  const answered = messages.findLastIndex(({ role, content }) => role === "user" && content === aloud?.words);
  const since = answered < 0 ? [] : messages.slice(answered);
  const saved = since.findLast(({ role, activity, picture }) => role === "assistant" && !activity && !picture);
  return saved?.content ?? aloud?.afterOwnAnswer ?? aloud?.text;
}

const topicOf = (topic: string | undefined) => allTopics.find(({ id }) => id === topic);

/** The plan with its open step; nothing for a talk without a topic. */
export function planOf({ topic: topicId, place }: KeptConversation): string {
  const topic = topicOf(topicId);
  if (!topic) return "";
  const { step } = place as PlanPlace;
  const { title, summary, task, plan } = topic;
  const questions = plan.map((entry) => ("practise" in entry ? entry.practise[0] : entry.ask[0]));
  const data = { title, summary, goals: task.goals, questions, open: questions[step] ?? "nothing: say goodbye" };
  return `Lead the learner through this plan, one question at a time. Answer what they ask you first, and leave the plan when they want to talk about something else. TOPIC: ${JSON.stringify(data)}`;
}

const helpFor: { [Id in TalkWish["id"]]?: string } = {
  repeat: "Say again what they need of your last words.",
  english: "Give the English for it.",
  meaning: "Explain it in easy words.",
  correction:
    "Tell them honestly what they want to know about their English; of their pronunciation, say that you can't rate it.",
  rule: "Explain it in easy words, with an example.",
  level: "Say that you speak like that from now on.",
  own_language: "Say that you do that from now on, in writing if your voice can't.",
  idea: "Give them a sentence that they could say.",
  complaint: "Take it seriously, and change what they dislike.",
  start_over: "Agree, and do it as they want it, also in another role.",
};

/** For a wish that only a setting can fulfil, where it isn't clear which one: nobody may promise it then. */
const inSettings: typeof helpFor = {
  level: "Say that they choose their level in the settings.",
  own_language: "Say that they choose that in the settings.",
};

/** Has the model lead from its own answer back to the plan, gently if the learner has just passed over that question. */
export function leadingTo(words: string, open: string | undefined): string {
  const quoted = JSON.stringify(words);
  if (words === open)
    return `Then lead back from there to your open question, in your own words; leave it out only if they are upset, or you have just asked it twice: ${quoted}`;
  const kept = words.includes('"') ? ", but keep the sentence to repeat as it is" : "";
  return `Then lead over to this in your own words${kept}: ${quoted}`;
}

/** Has the model talk about what the learner would rather talk about, as it does in writing. */
const besideTopic = (open: string | undefined) =>
  `They would rather talk about something else than the topic. Do just that, and ask something about it, or what it should be; more topics are under “Daily”. Only if they want to go back, go on with this: ${JSON.stringify(open)}`;

/** For the reply in which the coach promises to speak slower or faster. */
const newPace: Readonly<Record<string, string>> = {
  slower: "Speak more slowly than before.",
  faster: "Speak faster than before.",
};

/** The learner's speed in words. "Gentle" fits who has asked for slower speech as well as who has asked for faster. */
function paceAt(speed = 1): string | undefined {
  if (speed < 0.75) return "Speak slowly.";
  if (speed < 1) return "Speak at a gentle pace.";
  return speed > 1.25 ? "Speak fast." : undefined;
}

const longestTalk = 8;

/** The model on a new connection knows nothing of the talk: most of all, not whom the coach plays. */
function talkSoFar(said: Asked["messages"]): string | undefined {
  const lines = [...said.slice(0, 1), ...said.slice(1).slice(-longestTalk)].map(({ role, content }) =>
    role === "user" ? { learner: content } : { you: content },
  );
  return lines.length > 0 ? `How the talk began, and its newest lines: ${JSON.stringify(lines)}` : undefined;
}

const correctFirst =
  "If there is a clear mistake in the learner's newest words, begin with how to say them right, in a few words; but never when they tell bad news.";

/** What the model is to say now: the plan's words as they stand, or an answer of its own that leads back to the plan. */
export function replyInstructions(
  context: BackendContext,
  { learner, topic, place, picture, messages }: Omit<Asked, "aloud"> & Pick<KeptConversation, "learner">,
  { text, afterOwnAnswer: afterwards, knows = {}, card, ends, settings }: ReplyAloud,
  wish: TalkWish | undefined,
): string {
  const { playbackSpeed, correctionMode, freeChatLevel: level } = preferencesOf(context, learner);
  const pace = newPace[String(settings?.speed)] ?? paceAt(playbackSpeed);
  if (afterwards === undefined) return [pace, sayThis(text)].filter(Boolean).join(" ");
  const { judged, fact, meant, tried, elsewhere } = knows;
  const { scene, inPicture } = topicOf(topic) ?? {};
  const { question } = place as PlanPlace;
  const wanted = wish && ((!settings && inSettings[wish.id]) || helpFor[wish.id]);
  const help = wanted ?? (elsewhere ? besideTopic(question) : undefined);
  const shown = picture && inPicture && `The picture shows ${inPicture}.`;
  const useful = wish?.id === "english" ? [shown] : help ? [] : [fact, scene, shown];
  const facts = useful.filter(Boolean).join(" ");
  const said = wish?.id === "correction" && !judged ? messages.filter(isOwnWords).map(({ content }) => content) : [];
  const shared = sharedSoFar(context, { learner, messages });
  const rules = [
    "You are an English coach, and may play somebody in what you talk about. Answer the learner's newest words in one to three short sentences. If they have said several things, such as an answer and a question, take up each of them.",
    promptTemplate("levelOfEnglish", level),
    helpInstructions(context, learner),
    misheardInstructions(context),
    honestAnswers(context, learner),
  ];
  const now = [
    // Any other model gets the talk itself.
    context.mind.service && talkSoFar(readableMessages(context, { learner, messages })),
    shared,
    lessonInTalk(context, { learner, topic, messages }),
    card?.practice && "They now see a short lesson on it.",
    !help && toldOfThemselves(context, learner, { topic, place }),
    help && `Answer as their coach, and as nobody else. ${help}`,
    !afterwards && !elsewhere && "Ask nothing.",
    ends && !afterwards && "They are leaving: say goodbye.",
    tried &&
      `They have just tried to say ${JSON.stringify(tried)}: tell them in a few words that it was right, or what wasn't yet.`,
    judged && `They mean: ${JSON.stringify(judged)}`,
    said.length > 0 && `All that they have said: ${JSON.stringify(said)}`,
    correctionMode === "immediate_and_review" && !meant && !wanted && correctFirst,
    meant && `If they got this sentence wrong, say it right in passing: ${JSON.stringify(meant)}`,
    facts && `What you know, if it matters: ${facts}`,
    pace,
    card?.picture &&
      card.picture.id !== picture?.id &&
      `They now see this picture: ${card.picture.title}${inPicture ? `, with ${inPicture}` : ""}.`,
    afterwards && leadingTo(afterwards, question),
    afterwards && shared && "While they talk with you about what they have shared, leave that out.",
    // Last, since it goes before all that.
    dangerInstructions(context),
  ];
  return withHowThingsStand(rules.filter(Boolean).join(" "), [now.filter(Boolean).join(" ")]);
}
