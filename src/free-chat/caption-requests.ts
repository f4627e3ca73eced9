import { apiForAccount } from "../api/client";
import type { FetchCaptions } from "../chat/captions/cached-captions";
import type { FetchCaption } from "../chat/captions/message-caption";

/** The caption of one message of the free chat. */
export const fetchCaption: FetchCaption = (accountId, sessionId, messageId) =>
  apiForAccount(accountId, "chat2/caption", { expectedAccount: accountId, sessionId, messageId });

/** The captions that the backend has already of some of its messages. */
export const fetchCaptions: FetchCaptions = (accountId, sessionId, messageIds) =>
  apiForAccount(accountId, "chat2/captions-cached", { expectedAccount: accountId, sessionId, messageIds });
