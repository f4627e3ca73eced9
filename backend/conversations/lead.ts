import type { ChatMessage } from "../../src/chat/chat-message";
import { broughtIntoView } from "../../src/chat/in-view";
import type { BackendContext } from "../context";
import { changeSpokenSettings } from "../free-chat/change-spoken-settings";
import { latestSession } from "../free-chat/chat-sessions";
import { nativeLanguage, trueOfTranslations } from "../learner/own-language";
import { isBeginner, preferencesOf } from "../learner/stored-preferences";
import { topicById } from "../topics/find-topic";
import { planCoach } from "../topics/plan-coach";
import { chatCoach } from "./chat-coach";
import { addConversation, changed, type KeptConversation } from "./conversations";
import { dictationCoach } from "./dictation-coach";
import type { LeadingCoach, Reply } from "./leading-coach";
import { lessonAskedFor, withNextLesson } from "./next-lesson";

type About = Pick<KeptConversation, "learner" | "topic" | "practice">;

/** Whoever leads a conversation, whatever carries it. */
export function coachOf(context: BackendContext, about: About): LeadingCoach<unknown> {
  const coach = leaderOf(context, about);
  const answer: typeof coach.answer = (...said) => {
    const reply = coach.answer(...said);
    return { ...reply, text: trueOfTranslations(context, about.learner, reply.text) };
  };
  return { ...coach, answer };
}

function leaderOf(context: BackendContext, { learner, topic, practice }: About): LeadingCoach<unknown> {
  if (topic) return planCoach(topicById(topic), nativeLanguage(context, learner)) as LeadingCoach<unknown>;
  const coach = practice
    ? dictationCoach(preferencesOf(context, learner).freeChatLevel)
    : chatCoach({ beginner: isBeginner(context, learner), language: nativeLanguage(context, learner) });
  return coach as LeadingCoach<unknown>;
}

/** A new conversation, and what the coach opens it with. */
export function begun(
  context: BackendContext,
  about: About & Pick<KeptConversation, "device">,
): { conversation: KeptConversation; opening: Reply<unknown> } {
  const chat = latestSession(context, about.learner);
  const child = chat?.notes.child;
  const fromCard = child?.kind === "topic" && child.resourceId === about.topic;
  const lesson = fromCard && chat ? lessonAskedFor(context, chat.id) : undefined;
  const opening = withNextLesson(context, about.learner, coachOf(context, about).open(), lesson);
  const conversation = addConversation(context, {
    ...about,
    fromCard,
    place: opening.place,
    ...broughtIntoView(opening.card ?? {}),
  });
  return { conversation, opening };
}

/** The words of a take as they were meant. */
export function meantIn(context: BackendContext, conversation: KeptConversation, heard: string): string {
  return coachOf(context, conversation).meant?.(conversation.place, heard) ?? heard;
}

/** Takes over what a reply changes. */
export function followed(
  context: BackendContext,
  conversation: KeptConversation,
  { place, card, settings }: Reply<unknown>,
  change: Partial<KeptConversation> = {},
): KeptConversation {
  if (settings) changeSpokenSettings(context, conversation.learner, settings);
  return changed(context, conversation, { place, ...broughtIntoView(card ?? {}), ...change });
}

/** A message that the backend has written. */
export function written(
  { clock }: BackendContext,
  message: Pick<ChatMessage, "id" | "role" | "content"> & Partial<ChatMessage>,
): ChatMessage {
  return { createdAt: new Date(clock.now()).toISOString(), serverStored: true, ...message };
}
