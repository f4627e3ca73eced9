import { downloadUpdate } from "./content-update";
import { checkStoreVersion } from "./store-check";
import { offeredUpdate, type StorePolicy } from "./store-policy";
import { updateInfo } from "./update-store";

export type CheckResult = "native" | "content" | "latest" | "failed";

/** One word for what a check found; new content counts even when the store couldn't be asked. */
export function updateCheckResult(
  content: PromiseSettledResult<boolean>,
  store: PromiseSettledResult<StorePolicy | null>,
): CheckResult {
  const policy = store.status === "fulfilled" ? store.value : null;
  if (offeredUpdate(policy)) return "native";
  if (content.status === "fulfilled" && content.value) return "content";
  return policy && content.status === "fulfilled" ? "latest" : "failed";
}

/** The check that the learner asks for. After an emergency launch it leaves the content alone. */
export async function checkForUpdates(): Promise<CheckResult> {
  const content = updateInfo().emergency ? Promise.resolve(false) : downloadUpdate();
  return updateCheckResult(...(await Promise.allSettled([content, checkStoreVersion()])));
}
