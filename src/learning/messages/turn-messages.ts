import { type MergeableMessage, mergeFreeChatMessages } from "./merge-messages";
import { learnerId, replyId } from "./turn-ids";

type Messages<Message = MergeableMessage> = {
  messages: readonly Message[];
  requestMessages?: readonly Message[] | null;
};

export function allMessages<Message>({ messages, requestMessages }: Messages<Message>): Message[] {
  return [...(requestMessages ?? []), ...messages];
}

/** The backend has the learner's text, to the letter; the coach may still owe the answer. */
export function holdsLearnerText(state: Messages, requestId: string, text: string): boolean {
  return allMessages(state).some(({ id, content }) => id === learnerId(requestId) && content === text);
}

/** The backend has the learner's text as it stands now, and the reply to it. */
export function holdsTurn({ messages, requestMessages }: Messages, requestId: string, text: string): boolean {
  const merged = mergeFreeChatMessages(requestMessages ?? [], messages);
  const asked = merged.some(({ id, content }) => id === learnerId(requestId) && content === text);
  return asked && merged.some(({ id }) => id === replyId(requestId));
}
