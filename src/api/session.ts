import { parseJson, record } from "../common/read-json";
import { ApiError } from "./api-error";
import { api } from "./client";
import { learningUser } from "./learner";
import { held, readSession, remember, storedSession, storedTestRun } from "./session-store";
import { switchTestRun } from "./switch-test-run";
import { type CycleTestRun, parseCycleTestRun } from "./test-run";
import { unreadableAnswer } from "./unreadable-answer";
import { readUser, type User } from "./user";

/**
 * Takes up the session of the last run of the app; undefined when nobody is signed in (any more). `onStored` gets the
 * user before the backend has confirmed them, unless a test run has to be confirmed first.
 */
export async function restore(onStored: (user: User) => void = () => {}): Promise<User | undefined> {
  const stored = await storedSession();
  if (stored === undefined) return undefined;
  if (!(await takeUp(stored))) {
    await remember(undefined);
    return undefined;
  }
  try {
    if (held.testRun) await confirmTestRun(held.testRun);
    else if (held.session) onStored(held.session.user);
    const user = readUser((await api("me")).user);
    if (!user) throw unreadableAnswer();
    return learningUser(user);
  } catch (error) {
    if (error instanceof ApiError && error.status === 401) return undefined;
    throw error;
  }
}

async function confirmTestRun({ id }: CycleTestRun): Promise<void> {
  const { enabled, run } = await api("cycle-test/status");
  if (enabled !== true || record(run)?.id !== id) await switchTestRun(undefined);
}

/** False when what was stored can't be read. */
async function takeUp(stored: string): Promise<boolean> {
  held.generation++;
  held.session = readSession(parseJson(stored));
  if (!held.session) return false;
  try {
    held.testRun = parseCycleTestRun(await storedTestRun(), held.session.user.email);
    return true;
  } catch {
    return false;
  }
}
