import type { BackendContext } from "../../context";
import type { KeptConversation, ReplyAloud } from "../../conversations/conversations";
import { conversationInstructions } from "../../free-chat/instructions";
import type { TalkWish } from "../../topics/about-the-talk";
import { allTopics } from "../../topics/all-topics";
import type { PlanPlace } from "../../topics/plan-steps";

/** What the speech model has to know of a conversation and of where it stands. */
export function topicInstructions(context: BackendContext, conversation: KeptConversation): string {
  const { learner, aloud } = conversation;
  const coach = conversationInstructions(context, learner);
  const plan = planOf(conversation);
  const parts = [coach, plan, aloud && `You have said: ${JSON.stringify(aloud.text)}`];
  return parts.filter(Boolean).join("\n");
}

/** What a silent call has to know, which only tells what the learner said and wants. */
export function recognitionInstructions({
  topic: id,
  aloud,
  picture,
}: Pick<KeptConversation, "topic" | "aloud" | "picture">): string {
  const { title, summary } = topicOf(id) ?? {};
  const data = { topic: title, summary, onScreen: picture?.title, coachSaid: aloud?.afterOwnAnswer ?? aloud?.text };
  return `Report what the learner has just said, and say nothing. They practise English with a coach, who may play somebody in the topic, and answer \`coachSaid\`. ${JSON.stringify(data)}`;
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

/** Asks for words as they stand. */
export function sayThis(text: string): string {
  return `Say exactly this to the learner now, and nothing else: ${JSON.stringify(text)}`;
}

const englishWishes: { [Id in TalkWish["id"]]?: string } = {
  english: "Give the English for it.",
  meaning: "Explain it in easy words.",
  correction: "Say honestly whether it is right, and how it should be.",
};

/** What the coach says now: words as they stand, or an answer that no plan holds, and then the words that lead back to it. */
export function replyInstructions(
  { words, text, afterOwnAnswer: afterwards, judged }: ReplyAloud,
  { topic, picture }: Pick<KeptConversation, "topic" | "picture">,
  wish: TalkWish | undefined,
): string {
  if (afterwards === undefined) return sayThis(text);
  const { scene, inPicture } = topicOf(topic) ?? {};
  const help = wish && englishWishes[wish.id];
  const parts = [
    `Answer these words of the learner as the coach or the person whom you play, in one or two short, helpful sentences of easy English and without a question: ${JSON.stringify(words)}`,
    judged && !words.includes(judged) && `They mean what they said before: ${JSON.stringify(judged)}`,
    help ?? scene,
    picture && inPicture && `The picture shows ${inPicture}.`,
    afterwards && `Then say exactly this: ${JSON.stringify(afterwards)}`,
  ];
  return parts.filter(Boolean).join(" ");
}
