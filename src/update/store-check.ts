import { productHeaders, requestAddress } from "../api/backend-address";
import { httpFetch } from "../platform/http";
import { distributionChannel } from "./distribution-channel";
import { parseStorePolicy, type StorePolicy } from "./store-policy";
import { updateState } from "./update-store";

const timeLimitMs = 8000;

/**
 * Asks the backend about the installed version, without a token, because it must also answer a learner who is signed
 * out. Null for every failure; only an accepted answer changes the store.
 */
export async function checkStoreVersion(): Promise<StorePolicy | null> {
  const stop = new AbortController();
  const timer = setTimeout(() => stop.abort(), timeLimitMs);
  try {
    const response = await httpFetch(requestAddress("app-version"), { headers: productHeaders, signal: stop.signal });
    if (!response.ok) return null;
    const policy = parseStorePolicy(await response.json(), "android", distributionChannel());
    if (policy) updateState({ policy });
    return policy;
  } catch {
    return null;
  } finally {
    clearTimeout(timer);
  }
}
