import type { BackendContext } from "../context";
import type { KeptConversation } from "../conversations/conversations";
import { coachOf } from "../conversations/lead";
import type { Reply } from "../conversations/leading-coach";
import { lessonInTalk } from "../conversations/next-lesson";
import { latestSession } from "../free-chat/chat-sessions";
import { conversationInstructions } from "../free-chat/instructions";
import { readableAfter, readableMessages } from "../free-chat/readable-talk";
import { wishInstructions } from "../memory/known-facts";
import type { WrittenQuestion } from "../mind/latest-words";
import type { Led } from "../mind/led-talk";
import { newestSaid } from "../mind/newest-said";
import { settingsFor } from "../topics/about-the-talk";
import { allTopics } from "../topics/all-topics";
import { toldOfThemselves } from "../topics/known-learner";
import { openStep, planInWords } from "../topics/plan-in-words";
import type { PlanPlace } from "../topics/plan-steps";
import { sharedSoFar } from "./stored-material";

/** What a model has to know to lead a talk one step on. What often changes stands in `now`. */
export function questionToLead(
  context: BackendContext,
  conversation: KeptConversation,
  words: string,
): WrittenQuestion {
  const { id, learner, place, topic: topicId } = conversation;
  const topic = allTopics.find((other) => other.id === topicId);
  const inWriting = isOnlyRead(context, conversation);
  const instructions = [
    conversationInstructions(context, learner, { inWriting, facts: wishInstructions(context, learner).trim() }),
    topic && planInWords(topic),
  ];
  const now = [
    toldOfThemselves(context, learner, conversation),
    sharedSoFar(context, conversation),
    lessonInTalk(context, conversation),
    topic && openStep(topic, place as PlanPlace),
  ];
  const said = readableMessages(context, conversation).map(({ role, content }) => ({ role, content }));
  return {
    instructions: instructions.filter(Boolean).join("\n"),
    said: newestSaid([...said, { role: "user", content: words }]),
    talk: `${id} ${readableAfter(context, learner)}`,
    now: now.flatMap((note) => note || []),
  };
}

/** Whoever opens a topic from a card while they write gets no voice there. */
function isOnlyRead(context: BackendContext, { learner, topic, fromCard }: KeptConversation): boolean {
  const { child, resumeVoice } = latestSession(context, learner)?.notes ?? {};
  return fromCard && child?.resourceId === topic && !resumeVoice;
}

/** The turn as the model has led it; nothing where only the script can lead. */
export function replyAsLed(
  context: BackendContext,
  conversation: KeptConversation,
  said: string,
  { wish, step, words }: Led,
): Reply<unknown> | undefined {
  const led = coachOf(context, conversation).led?.(conversation.place, said, step);
  if (!led) return undefined;
  // Nobody is sent away with a question.
  const ends = wish?.id === "stop" || (led.ends && !words.endsWith("?"));
  return { ...led, text: words, ends, settings: settingsFor(wish) };
}
