import { registerAccountCleanup } from "../../api/account-cleanup";
import type { ChatState } from "./chat-view";

/** What the learner is typing, and what the chat says of it. */
export type TypedInput = Pick<ChatState, "draft" | "keyboardMode"> &
  Partial<Pick<ChatState, "draftRequestId" | "screenError" | "failedRequestId" | "preparationPaused">>;

/** What stands in the field of each learner's chat while they look at something else in the app. */
const left = new Map<string, { sessionId: string; input: TypedInput }>();
registerAccountCleanup((accountId) => void left.delete(accountId));

export function leaveInput({ accountId, state, draft, draftRequestId, keyboardMode }: ChatState): void {
  // Who leaves an empty field comes back to the talk button, and the coach greets them aloud.
  const input = { draft, draftRequestId, keyboardMode: keyboardMode && draft.trim() !== "" };
  left.set(accountId, { sessionId: state.sessionId, input });
}

export function inputLeftBy(accountId: string, sessionId: string): TypedInput | undefined {
  const last = left.get(accountId);
  return last && last.sessionId !== sessionId ? halfWritten(last.input) : last?.input;
}

/** What a learner was writing at midnight, for the chat of the new day. */
export function halfWritten({ draft, draftRequestId, keyboardMode }: TypedInput): TypedInput | undefined {
  // A text that was sent already stands among the messages.
  return draft.trim() && !draftRequestId ? { draft, keyboardMode } : undefined;
}

/** The same when a text that was just sent began the new conversation: what the chat says of that text goes along. */
export function inputAfterRollover(chat: ChatState): TypedInput {
  const { draft, draftRequestId, keyboardMode, screenError, failedRequestId, preparationPaused } = chat;
  return { draft: draftRequestId ? "" : draft, keyboardMode, screenError, failedRequestId, preparationPaused };
}
