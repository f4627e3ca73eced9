import { REVIEW_WAIT_CANCELLED, REVIEW_WAIT_IN_BACKGROUND } from "../review/preparation-wait";
import type { MergeableMessage } from "./merge-messages";
import { holdsTurn } from "./turn-messages";

/** What submitting reads of the free-chat state. */
type SubmittedState = {
  messages: MergeableMessage[];
  requestMessages?: MergeableMessage[] | null;
  /** The backend wants a speaking review prepared, in the background or before it answers the turn. */
  reviewPreparation?: { background?: boolean; requestId?: string } | null;
};

type TypedTurn = { requestId: string; user: string };

export type FreeChatSubmitResult<State> = {
  ok: boolean;
  state?: State;
  /** Its message is for the learner. */
  error?: Error;
  /** The caller went away: nothing is to be shown. */
  cancelled?: true;
};

export type SubmitOptions = {
  /** False once the screen, the account or the conversation has moved on. */
  current?: () => boolean;
  signal?: AbortSignal;
  /** Waits until the speaking review that the turn needs is prepared. */
  prepare?: () => Promise<unknown>;
};

const CONVERSATION_CHANGED = "Conversation changed. Reopen free chat.";
const PREPARATION_SAVED = "Your review preparation is saved. Please retry to continue.";

/**
 * Sends a typed turn, and once more after the review that the backend wants prepared first. Never fails: when a call
 * does, the saved conversation tells whether the turn arrived after all.
 */
export async function submitFreeChatText<State extends SubmittedState, Turn extends TypedTurn>(
  call: (kind: "turn" | "snapshot", payload: Turn) => Promise<State>,
  payload: Turn,
  { current = () => true, signal, prepare }: SubmitOptions = {},
): Promise<FreeChatSubmitResult<State>> {
  const must = (holds: boolean, otherwise: string) => {
    if (!holds) throw new Error(otherwise);
  };
  const wanted = () => !signal?.aborted && current();
  const awaitsReview = ({ reviewPreparation }: State) =>
    reviewPreparation?.background !== true && reviewPreparation?.requestId === payload.requestId;

  const savedConversation = async () => {
    try {
      const snapshot = await call("snapshot", payload);
      return snapshot.messages && snapshot;
    } catch {
      return undefined;
    }
  };

  if (!wanted()) return { ok: false, cancelled: true, error: new Error(REVIEW_WAIT_CANCELLED) };
  let preparing: State | undefined;
  try {
    let state = await call("turn", payload);
    must(current(), CONVERSATION_CHANGED);
    if (awaitsReview(state)) {
      preparing = state;
      if (!prepare) throw new Error(PREPARATION_SAVED);
      must(wanted(), REVIEW_WAIT_CANCELLED);
      await prepare();
      must(wanted(), REVIEW_WAIT_CANCELLED);
      state = await call("turn", payload);
      must(state.reviewPreparation?.requestId !== payload.requestId, PREPARATION_SAVED);
      must(current(), CONVERSATION_CHANGED);
    }
    return { ok: true, state };
  } catch (failure) {
    const error = readable(failure);
    if (!current()) return { ok: false, cancelled: true, error };
    if (signal?.aborted) return { ok: false, cancelled: true, error, ...(preparing && { state: preparing }) };
    const snapshot = await savedConversation();
    if (!current()) return { ok: false, cancelled: true, error };
    if (snapshot && holdsTurn(snapshot, payload.requestId, payload.user)) return { ok: true, state: snapshot };
    return { ok: false, ...(snapshot && { state: snapshot }), error };
  }
}

/** The wait's code for a review that is prepared in the background is not for the learner. */
function readable(failure: unknown): Error {
  if (!(failure instanceof Error)) return new Error("Could not send the message. Please retry.");
  return failure.message === REVIEW_WAIT_IN_BACKGROUND ? new Error(PREPARATION_SAVED) : failure;
}
