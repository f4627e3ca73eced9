import type { ChatMessage } from "../../../src/chat/chat-message";
import type { BackendContext } from "../../context";
import { changed, conversationOf, type ReplyAloud } from "../../conversations/conversations";
import { coachOf, followed } from "../../conversations/lead";
import type { Card } from "../../conversations/leading-coach";
import { withLesson } from "../../conversations/lesson-cards";
import { LEAVE_PRACTICE } from "../../conversations/requested-practice";
import type { Heard } from "../../topics/about-the-talk";

/** What the coach says to words in a live conversation: the same again until it was spoken. */
export function replyAloud(
  context: BackendContext,
  learner: string,
  id: string,
  words: string,
  heard?: Heard,
  inDanger?: boolean,
): ReplyAloud {
  const conversation = conversationOf(context, learner, id);
  const { aloud } = conversation;
  if (aloud?.words === words && !aloud.spoken) return aloud;
  const answer = coachOf(context, conversation).answer(conversation.place, words, heard, inDanger);
  const reply = inDanger ? answer : withLesson(context, conversation, answer, { words, heard });
  const { place: _place, ...said } = reply;
  const { place, task, picture } = conversation;
  const before = { place, task, picture, aloud: aloud && { ...aloud, before: undefined } };
  const next: ReplyAloud = { words, ...said, before };
  followed(context, conversation, reply, { aloud: next });
  return next;
}

/**
 * The model found no reply. Whoever is leaving hears the plan's goodbye; else the coach says why, and the learner tries again
 * from where they stood.
 */
export function replyFailed(context: BackendContext, learner: string, id: string): string | undefined {
  const conversation = conversationOf(context, learner, id);
  const { before, ends, afterOwnAnswer, text } = conversation.aloud ?? {};
  if (ends && afterOwnAnswer === "") return text;
  if (!before) return undefined;
  const { place, aloud, task, picture } = before;
  changed(context, conversation, { place, aloud, task, picture });
  return undefined;
}

/** By which a card is asked for. */
export function cardId({ activity, picture, practice }: Card): string {
  return activity?.id ?? picture?.id ?? practice?.kind ?? LEAVE_PRACTICE;
}

/** A card as the app adds it to the conversation, which it then saves itself. */
export function cardMessage({ clock }: BackendContext, id: string, card: Card): ChatMessage {
  return { id: `card_${id}`, role: "assistant", createdAt: new Date(clock.now()).toISOString(), ...card };
}
