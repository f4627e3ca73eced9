import { abortable } from "../common/pause";
import { ApiError, accountChanged } from "./api-error";
import { currentAccountId } from "./learner";
import { refreshAccess } from "./refresh";
import { held } from "./session-store";

/**
 * Runs an exchange on behalf of one account. An expired token is refreshed once; when the account or the session has
 * changed by the time of an answer, the answer is dropped and the request fails with `changed` (409).
 */
export async function requestForAccount<T>(
  accountId: string | undefined,
  exchange: (accessToken: string) => Promise<T>,
  changed: string,
  signal?: AbortSignal,
): Promise<T> {
  signal?.throwIfAborted();
  const { generation } = held;
  const accessToken = () => {
    const token = held.session?.accessToken;
    if (!token || held.generation !== generation || currentAccountId() !== accountId) throw accountChanged(changed);
    return token;
  };

  const first = accessToken();
  const answer = await exchange(first).catch(async (error) => {
    if (!(error instanceof ApiError && error.status === 401) || signal?.aborted) throw error;
    if (accessToken() === first) await abortable(refreshAccess(first), signal);
    return exchange(accessToken());
  });
  accessToken();
  return answer;
}
