/*
 * Binds the shared caption cache hook to the free chat's own endpoint for captions that exist
 * already.
 */
import { apiForAccount } from "../api/client";
import { type FetchCaptions, useCachedFreeChatCaptions } from "../chat/captions/cached-captions";
import type { CaptionedMessage } from "../chat/captions/caption";

/**
 * Defined outside the hook, so that useCachedFreeChatCaptions gets the same function at each
 * render.
 */
const fetchCaptions: FetchCaptions = (accountId, sessionId, messageIds) =>
  apiForAccount(accountId, "chat2/captions-cached", { expectedAccount: accountId, sessionId, messageIds });

/** The captions that the backend has already of its messages. */
export function useChatCachedCaptions(
  accountId: string,
  sessionId: string,
  nativeLanguage: string,
  messages: readonly CaptionedMessage[],
  enabled: boolean,
) {
  return useCachedFreeChatCaptions({ accountId, sessionId, nativeLanguage }, messages, enabled, fetchCaptions);
}
