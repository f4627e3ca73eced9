import { parseJson, type Reader, recordOf, text } from "../common/read-json";
import { SerialChain } from "../common/serial-chain";
import { secureStore } from "../platform/secure-store";
import type { CycleTestRun } from "./test-run";
import { readUser, type User } from "./user";

export type Session = { accessToken: string; refreshToken: string; user: User };

const sessionKey = "quorvel.mobile.session.v1";
const testRunKey = "quorvel.mobile.cycle-test.v1";

/** Who is signed in. The generation rises with every change of learner, and stays when a token is refreshed. */
export const held: { session?: Session; testRun?: CycleTestRun; generation: number } = { generation: 0 };

/** Every write of the two keys, in the order asked for. */
const writes = new SerialChain();

const filled = text({ min: 1 });

/** The value with all its fields, if it can serve as a session. */
export const readSession: Reader<Session> = recordOf("kept", {
  accessToken: filled,
  refreshToken: filled,
  user: readUser,
});

/** Replaces the session at once in memory, then in the store. Only a token refresh keeps the test run. */
export function remember(session: Session | undefined, keepTestRun = false): Promise<void> {
  if (!keepTestRun) {
    held.generation++;
    held.testRun = undefined;
  }
  held.session = session;
  return writes.run(async () => {
    if (!keepTestRun) await secureStore.remove(testRunKey);
    if (session) await secureStore.set(sessionKey, JSON.stringify(withoutInlinePicture(session)));
    else await secureStore.remove(sessionKey);
  });
}

/** Writes a test run, or its absence, and holds it once written; `check` runs before and after the write. */
export function rememberTestRun(run: CycleTestRun | undefined, check: () => void): Promise<void> {
  return writes.run(async () => {
    check();
    if (run) await secureStore.set(testRunKey, JSON.stringify(run));
    else await secureStore.remove(testRunKey);
    check();
    held.testRun = run;
    held.generation++;
  });
}

/** What the last run of the app left; undefined when nobody was signed in. */
export async function storedSession(): Promise<string | undefined> {
  return (await secureStore.get(sessionKey)) ?? undefined;
}

export async function storedTestRun(): Promise<unknown> {
  const stored = await secureStore.get(testRunKey);
  if (stored === null) return undefined;
  const value = parseJson(stored);
  if (value === undefined) throw new Error("The stored test run is damaged.");
  return value;
}

/** Secure stores hold small values only, and an inline picture can be large. */
function withoutInlinePicture(session: Session): Session {
  if (!session.user.image?.startsWith("data:")) return session;
  const { image: _, ...user } = session.user;
  return { ...session, user };
}
