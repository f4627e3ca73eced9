import type { FreeChatMessage, FreeChatSessionState } from "./session-state";

/** The id of the learner's message of a typed or spoken turn. */
export function learnerId(requestId: string): string {
  return `u_${requestId}`;
}

/** The id of the coach's reply to it. */
export function replyId(requestId: string): string {
  return `a_${requestId}`;
}

type Messages = Pick<FreeChatSessionState, "messages" | "requestMessages">;

export function allMessages({ messages, requestMessages }: Messages): FreeChatMessage[] {
  return [...(requestMessages ?? []), ...messages];
}

/** The backend has the learner's text, to the letter. */
export function holdsLearnerText(state: Messages, requestId: string, text: string): boolean {
  return allMessages(state).some(({ id, content }) => id === learnerId(requestId) && content === text);
}
