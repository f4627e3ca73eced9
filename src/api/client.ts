import type { JsonRecord } from "../common/read-json";
import { ApiError } from "./api-error";
import { requestAddress } from "./backend-address";
import { currentAccountId } from "./learner";
import { requestForAccount } from "./pinned-request";
import { held } from "./session-store";
import { raw, rawNdjson, requestHeaders } from "./transport";

/** A request of whoever learns at this moment. */
export async function api(path: string, body?: unknown, method?: string, signal?: AbortSignal): Promise<JsonRecord> {
  return apiForAccount(signedInAccount(), path, body, method, signal);
}

/** A request that counts only while this account learns; fails with status 409 once it doesn't. */
export function apiForAccount(
  accountId: string | undefined,
  path: string,
  body?: unknown,
  method?: string,
  signal?: AbortSignal,
): Promise<JsonRecord> {
  const changed = "Account changed. Return to the original account before retrying.";
  return requestForAccount(accountId, (token) => raw(path, body, token, method, signal), changed, signal);
}

export async function apiNdjson(path: string, body: unknown, onEvent: (event: JsonRecord) => void): Promise<void> {
  return apiNdjsonForAccount(signedInAccount(), path, body, onEvent);
}

/** A streamed request of one account: objects that arrive after a change of account are dropped. */
export function apiNdjsonForAccount(
  accountId: string | undefined,
  path: string,
  body: unknown,
  onEvent: (event: JsonRecord) => void,
  accept?: string,
): Promise<void> {
  const { generation } = held;
  const ownEvent = (event: JsonRecord) => {
    if (held.generation === generation && currentAccountId() === accountId) onEvent(event);
  };
  const changed = "Account changed. Please retry from the current account.";
  return requestForAccount(accountId, (token) => rawNdjson(path, body, token, ownEvent, accept), changed);
}

export type AuthenticatedAudioSource = { uri: string; headers: Record<string, string> };

/** What a media player needs to fetch audio from the backend by itself. */
export function authenticatedAudioSource(path: string, params: Record<string, string>): AuthenticatedAudioSource {
  signedInAccount();
  return {
    uri: `${requestAddress(path)}?${new URLSearchParams(params)}`,
    headers: requestHeaders(path, held.session?.accessToken),
  };
}

function signedInAccount(): string {
  const accountId = currentAccountId();
  if (!accountId) throw new ApiError("Please sign in first", 401);
  return accountId;
}
