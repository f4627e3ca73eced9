import { productHeaders, requestAddress } from "../api/backend-address";
import { distributionChannel } from "../api/distribution-channel";
import { withDeadline } from "../common/deadline";
import { httpFetch } from "../platform/http";
import { parseStorePolicy, type StorePolicy } from "./store-policy";
import { updateState } from "./update-store";

const timeLimitMs = 8000;

/** Asks the backend about the installed version. Null for every failure; only an accepted answer changes the store. */
export async function checkStoreVersion(): Promise<StorePolicy | null> {
  const policy = await withDeadline(timeLimitMs, requestPolicy).catch(() => null);
  if (policy) updateState({ policy });
  return policy;
}

/** Without a token, because a learner who is signed out gets an answer too. */
async function requestPolicy(signal: AbortSignal): Promise<StorePolicy | null> {
  const response = await httpFetch(requestAddress("app-version"), { headers: productHeaders, signal });
  return response.ok ? parseStorePolicy(await response.json(), "android", distributionChannel()) : null;
}
