/** The id of the words with which the coach opens a connection, while only the screen has them. */
export const CONNECTION_GREETING = "connection_greeting";

/** The id of the learner's message of a typed or spoken turn. */
export function learnerId(requestId: string): string {
  return `u_${requestId}`;
}

/** The id of the coach's reply to it. */
export function replyId(requestId: string): string {
  return `a_${requestId}`;
}

/** The request of the turn that a reply of the coach belongs to; nothing for an opening or an invitation. */
export function repliedRequest(id: string): string | undefined {
  return id.startsWith("a_") ? id.slice("a_".length) : undefined;
}

/** The id under which the recording of a free-chat reply is kept. */
export function freeChatAudioId(sessionId: string, requestId: string): string {
  return `fc_${sessionId}__${replyId(requestId)}`;
}
