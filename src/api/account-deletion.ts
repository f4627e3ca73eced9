import { cacheFolder, files } from "../platform/files";
import { forgetAccount } from "./account-cleanup";
import { ApiError } from "./api-error";
import { currentAccountId } from "./learner";
import { requestForAccount } from "./pinned-request";
import { held, remember } from "./session-store";
import { raw } from "./transport";

/**
 * Deletes the signed-in owner's account, then everything that the device keeps for it. False when some of that could
 * not be removed; nothing is touched unless the backend confirms the deletion.
 */
export async function deleteAccount(): Promise<boolean> {
  const owner = held.session?.user.email;
  if (!owner) throw new ApiError("Please sign in first", 401);
  // A test learner goes with whoever made them.
  const learners = [owner, ...(held.testRun?.ownerEmail === owner ? [held.testRun.learnerEmail] : [])];
  let confirmed = false;
  const request = async (token: string) => {
    confirmed = (await raw("account", { confirm: "DELETE" }, token, "DELETE")).ok === true;
  };
  try {
    await requestForAccount(
      currentAccountId(),
      request,
      "Account changed. Return to the original account before retrying.",
    );
  } catch (error) {
    // The deletion itself may end the session under the request; once confirmed it counts all the same.
    if (!confirmed) throw error;
  }
  if (!confirmed) throw new Error("Account deletion was not confirmed. Please try again later.");
  return cleanupDeletedAccount(owner, learners);
}

async function cleanupDeletedAccount(owner: string, learners: readonly string[]): Promise<boolean> {
  const steps = [() => forgetSession(owner), ...learners.map((learner) => () => forgetAccount(learner)), clearCache];
  let clean = true;
  for (const step of steps) {
    try {
      if ((await step()) === false) clean = false;
    } catch {
      clean = false;
    }
  }
  return clean;
}

/** Whoever signed in meanwhile stays signed in. */
async function forgetSession(owner: string): Promise<void> {
  if (!held.session || held.session.user.email === owner) await remember(undefined);
}

async function clearCache(): Promise<void> {
  const folder = cacheFolder();
  if (!folder) return;
  const names = await files.list(folder);
  await Promise.all(names.map((name) => files.remove(`${folder}${name}`)));
}
