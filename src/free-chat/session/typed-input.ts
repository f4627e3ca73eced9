import type { ChatState } from "./chat-view";

/** What the learner is typing, and what the chat says of it. */
export type TypedInput = Pick<ChatState, "draft" | "keyboardMode"> &
  Partial<Pick<ChatState, "sentDraft" | "screenError" | "failedRequestId" | "preparationPaused">>;

/** What stands in the fields of conversations while their learners look at something else in the app. */
const left = new Map<string, TypedInput>();

export function leaveInput({ state, draft, sentDraft, keyboardMode }: ChatState): void {
  left.set(state.sessionId, { draft, sentDraft, keyboardMode });
}

export function inputLeftIn(sessionId: string): TypedInput | undefined {
  return left.get(sessionId);
}

/** What goes along when a typed text leads to another conversation: the text itself is there already. */
export function inputAfterRollover(chat: ChatState): TypedInput {
  const { draft, sentDraft, keyboardMode, screenError, failedRequestId, preparationPaused } = chat;
  const isThere = draft.trim() === sentDraft?.text;
  return { draft: isThere ? "" : draft, keyboardMode, screenError, failedRequestId, preparationPaused };
}
