import { filled, parseJson, type Reader, recordOf } from "../common/read-json";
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

/** What this page of the app wrote or read last. Another page of the same browser may have changed it since. */
let known: string | null = null;

/** A store that can't be read isn't taken for a changed one, nor is a phone's that has lost its entry. */
const stored = async () => (secureStore.shared ? secureStore.get(sessionKey).catch(() => known) : known);

/** The value with all its fields, if it can serve as a session. */
export const readSession: Reader<Session> = recordOf("kept", {
  accessToken: filled,
  refreshToken: filled,
  user: readUser,
});

/**
 * Replaces the session at once in memory, then in the store. Only a token refresh keeps the test run. Signing in takes
 * the place of whoever is stored; to renew or to end a sign-in changes no other one.
 */
export function remember(session: Session | undefined, keepTestRun = false): Promise<void> {
  if (!keepTestRun) {
    held.generation++;
    held.testRun = undefined;
  }
  const leaving = session ? undefined : held.session?.user.email;
  held.session = session;
  const signsIn = session !== undefined && !keepTestRun;
  return writes.run(async () => {
    if (!signsIn && !(await isOwn(leaving))) return;
    if (!keepTestRun) await secureStore.remove(testRunKey);
    const text = session ? JSON.stringify(withoutInlinePicture(session)) : null;
    if (text === null) await secureStore.remove(sessionKey);
    else await secureStore.set(sessionKey, text);
    known = text;
  });
}

/** The stored sign-in is the one that this page knows. Whoever leaves takes along what another page made of theirs. */
async function isOwn(leaving: string | undefined): Promise<boolean> {
  const text = await stored();
  return text === known || (leaving !== undefined && readSession(parseJson(text))?.user.email === leaving);
}

/**
 * Looks whether another page has changed the stored sign-in. "renewed" when it still is this learner's, and serves here
 * from now on; "replaced" when nobody is signed in here any more, and the app has to start anew.
 */
export async function followStore(): Promise<"same" | "renewed" | "replaced"> {
  const text = await writes.run(stored);
  if (text === known) return "same";
  const session = readSession(parseJson(text));
  const renewed = session !== undefined && session.user.email === held.session?.user.email;
  if (renewed) {
    held.session = session;
    known = text;
  } else {
    Object.assign(held, { session: undefined, testRun: undefined, generation: held.generation + 1 });
  }
  return renewed ? "renewed" : "replaced";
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

let unreadable = false;

/**
 * What the last run of the app left; undefined when nobody was signed in. Fails when the store can't be read, but not
 * twice: a phone may have lost the key to it, and only a new sign-in helps then.
 */
export async function storedSession(): Promise<string | undefined> {
  try {
    known = await secureStore.get(sessionKey);
    unreadable = false;
  } catch (error) {
    known = null;
    unreadable = !unreadable;
    if (unreadable) throw error;
  }
  return known ?? undefined;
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
