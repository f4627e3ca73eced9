import type { JsonRecord } from "../../common/read-json";
import type { FreeChatSessionState } from "../../learning/free-chat-state";

/** A typed turn failed; its code tells some failures apart. */
export class FreeChatTurnError extends Error {
  override readonly name = "FreeChatTurnError";

  constructor(
    message: string,
    readonly code?: string,
  ) {
    super(message);
  }
}

/**
 * Reads the coach's answer to a typed turn: its text as it grows, and at last the saved conversation. The stream fails
 * as soon as an event is out of order, or arrives for a conversation that has moved on.
 */
export async function receiveFreeChatTurn(
  run: (onEvent: (event: JsonRecord) => void) => Promise<void>,
  onText: (text: string) => void,
  isCurrent: () => boolean,
): Promise<FreeChatSessionState> {
  let saved: FreeChatSessionState | undefined;
  const must = (holds: boolean, otherwise: string) => {
    if (!holds) throw new Error(otherwise);
  };
  await run(({ type, text, state, error, code }) => {
    must(isCurrent(), "The conversation changed.");
    if (type === "error") {
      throw new FreeChatTurnError(String(error || "Could not complete the reply."), code ? String(code) : undefined);
    }
    if (type === "text") {
      must(!saved && typeof text === "string", "Invalid streamed reply order.");
      onText(text as string);
      return;
    }
    must(type === "state", "Unknown reply stream event.");
    must(!saved && Boolean(state), "Invalid final reply state.");
    saved = state as FreeChatSessionState;
  });
  must(isCurrent(), "The conversation changed.");
  if (!saved) throw new Error("The reply stream ended before its saved state arrived.");
  return saved;
}
