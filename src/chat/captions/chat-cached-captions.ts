/*
 * Gives the chat the captions that the backend already has, by joining the hook for cached
 * captions to the API request it needs.
 */
import { apiForAccount } from "../../api/client";
import type { FreeChatMessage } from "../../learning/free-chat-state";
import { type FetchCaptions, useCachedFreeChatCaptions } from "./cached-captions";

/** The captions that the backend has of the chat's messages, by message id. */
export function useChatCachedCaptions(
  accountId: string,
  sessionId: string,
  nativeLanguage: string,
  messages: readonly FreeChatMessage[],
  enabled: boolean,
) {
  return useCachedFreeChatCaptions({ accountId, sessionId, nativeLanguage }, messages, enabled, fetchCaptions);
}

/**
 * Defined outside the hook, so each render passes on the very same function.
 */
const fetchCaptions: FetchCaptions = (accountId, sessionId, messageIds) =>
  apiForAccount(accountId, "chat2/captions-cached", { expectedAccount: accountId, sessionId, messageIds });
