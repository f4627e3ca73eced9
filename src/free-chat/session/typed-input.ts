import type { ChatState } from "./chat-view";

/** What the learner is typing, and what the chat says of it. */
export type TypedInput = Pick<ChatState, "draft" | "keyboardMode"> &
  Partial<Pick<ChatState, "draftRequestId" | "screenError" | "failedRequestId" | "preparationPaused">>;

/** What stands in the fields of conversations while their learners look at something else in the app. */
const left = new Map<string, TypedInput>();

export function leaveInput({ state, draft, draftRequestId, keyboardMode }: ChatState): void {
  left.set(state.sessionId, { draft, draftRequestId, keyboardMode });
}

export function inputLeftIn(sessionId: string): TypedInput | undefined {
  return left.get(sessionId);
}

/** What goes along when a typed text leads to another conversation: the text itself is there already. */
export function inputAfterRollover(chat: ChatState): TypedInput {
  const { draft, draftRequestId, keyboardMode, screenError, failedRequestId, preparationPaused } = chat;
  return { draft: draftRequestId ? "" : draft, keyboardMode, screenError, failedRequestId, preparationPaused };
}
