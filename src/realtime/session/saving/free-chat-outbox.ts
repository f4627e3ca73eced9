/*
 * Binds a generic keyed outbox to free-chat turns: where they are stored, what identifies one, how
 * it is sent and which answer counts as its acknowledgement. `createFreeChatOutbox` takes device
 * and backend as a port; the app's own outboxes are made with it through `PerAccount`, on the real
 * store and backend request. Each is tied to one account by its key prefix, by `canSend` and by
 * the account named in the body.
 */
import { registerAccountCleanup } from "../../../api/account-cleanup";
import { apiForAccount } from "../../../api/client";
import { currentAccountId } from "../../../api/learner";
import { KeyedOutbox, type OutboxPort } from "../../../common/keyed-outbox";
import { PerAccount } from "../../../common/per-account";
import type { FreeChatSessionState } from "../../../learning/free-chat-state";
import { appRun, runGoesOn } from "../../../platform/app-run";
import { keyValueStore } from "../../../platform/key-value-store";
import type { ReadingTurn } from "../../protocol/turn-client-types";
import { FreeChatSaveError, saveFailure } from "./outbox-errors";

/** One finished free-chat voice turn, as the backend takes it. */
export type FreeChatSavePayload = {
  sessionId: string;
  /** The turn's id. */
  requestId: string;
  requested: boolean;
  unseenOnly?: boolean;
  /** The connection on which the turn was said. */
  connectionId?: string;
  voiceTurnIndex?: number;
} & Pick<
  ReadingTurn,
  | "user"
  | "assistant"
  | "unassessed"
  | "partialReply"
  | "cardOpening"
  | "extensions"
  | "profile"
  | "expressionHelp"
  | "onboarding"
  | "interestUpdates"
  | "review"
>;

export type FreeChatSaveAcknowledgement = { payload: FreeChatSavePayload; state: FreeChatSessionState };
export type FreeChatOutbox = KeyedOutbox<FreeChatSavePayload, FreeChatSaveAcknowledgement>;

type FreeChatOutboxPort = Pick<OutboxPort<FreeChatSavePayload, unknown>, "store" | "canSend" | "run" | "wait"> & {
  post(body: FreeChatSavePayload & { expectedAccount: string }): Promise<FreeChatSessionState>;
};

/** Keeps the finished voice turns of an account until the backend has them. */
export function createFreeChatOutbox(accountId: string, port: FreeChatOutboxPort): FreeChatOutbox {
  // `post` is wrapped in `send` below; the rest of the port goes to `KeyedOutbox` as it is.
  const { post, ...device } = port;
  return new KeyedOutbox({
    ...device,
    prefix: `quorvel.free-chat-save.v1:${accountId}:`,
    keyOf: ({ sessionId, requestId }) => `${sessionId}:${requestId}`,
    normalise: savePayload,
    failure: saveFailure,
    async send(payload) {
      const state = await post({ ...payload, expectedAccount: accountId });
      // An answer for another session is turned into a failure, so the turn isn't taken as saved.
      if (state.sessionId !== payload.sessionId) {
        throw new FreeChatSaveError("The save acknowledgement belongs to another conversation", 409);
      }
      return { payload, state };
    },
  });
}

/** A turn that was cut off before its reply asks for no content: nobody could have offered any. */
function savePayload(payload: FreeChatSavePayload): FreeChatSavePayload {
  // An empty reply alone isn't enough: without `unassessed` the turn goes as it is.
  const cutOff = payload.unassessed !== undefined && (payload.assistant === "" || payload.partialReply);
  if (!cutOff) return payload;
  // Copies the payload, leaving the caller's untouched, and adds no `unseenOnly` where there was
  // none.
  return { ...payload, requested: false, ...("unseenOnly" in payload && { unseenOnly: false }) };
}

const outboxes = new PerAccount((accountId) =>
  createFreeChatOutbox(accountId, {
    store: keyValueStore,
    // Reads the current learner at each call, so a change of account also holds for an outbox that
    // already exists.
    canSend: () => currentAccountId() === accountId,
    run: { id: appRun, goesOn: runGoesOn },
    post: async (body) => (await apiForAccount(accountId, "chat2/realtime-log", body)) as FreeChatSessionState,
  }),
);

export const freeChatOutbox = outboxes.forAccount;

// Registered when the module loads, so an account's outbox is forgotten along with the account.
registerAccountCleanup(outboxes.forget);
