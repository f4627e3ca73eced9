/*
 * Turns credentials, codes or a browser sign-in into a stored session, and ends it again. Whatever
 * yields a user passes the answer of one exchange through `signedIn`, which stores the session
 * before handing the user over. The two code requests store nothing; their code comes back in a
 * later call.
 */
import type { JsonRecord } from "../common/read-json";
import { appInfo } from "../platform/app-info";
import { openSignInPage } from "../platform/browser";
import { randomUuid, sha256 } from "../platform/ids";
import { forgetAccount } from "./account-cleanup";
import { API_URL } from "./backend-address";
import { mobileOAuthRedirectForSchemes } from "./oauth-redirect";
import { held, readSession, remember } from "./session-store";
import { raw } from "./transport";
import { unreadableAnswer } from "./unreadable-answer";
import type { User } from "./user";

export async function login(email: string, password: string): Promise<User> {
  return signedIn(await raw("auth/login", { email, password }));
}

export async function sendSignupCode(email: string): Promise<void> {
  await raw("auth/register/code", { email });
}

export async function register(email: string, code: string, password: string): Promise<User> {
  // A refused registration throws here, before anything is forgotten, and the new session is
  // stored only after the cleanup.
  const answer = await raw("auth/register", { email, code, password });
  // This device may never have heard that an earlier account of the address was deleted.
  await forgetAccount(email);
  return signedIn(answer);
}

export async function sendPasswordResetCode(email: string): Promise<void> {
  await raw("auth/password-reset/code", { email });
}

export async function resetPassword(email: string, code: string, password: string): Promise<User> {
  return signedIn(await raw("auth/password-reset", { email, code, password }));
}

/** Signs in through the backend's page in a browser (PKCE, S256); undefined when the learner closes the page. */
export async function googleLogin(): Promise<User | undefined> {
  // Two UUIDs without hyphens give 64 hexadecimal characters, within the 43 to 128 that PKCE
  // allows.
  const verifier = `${randomUuid()}${randomUuid()}`.replaceAll("-", "");
  const state = randomUuid();
  const redirectUri = mobileOAuthRedirectForSchemes(appInfo.scheme);
  // Handed on as a promise, so the call to `openSignInPage` doesn't wait for the digest.
  const address = sha256(verifier, "base64").then((digest) => {
    // PKCE wants base64url without padding: 32 digest bytes give 44 base64 characters, 43 once the
    // `=` is gone.
    const challenge = digest.replaceAll("+", "-").replaceAll("/", "_").replace(/=+$/, "");
    return `${API_URL}/api/mobile/oauth/authorize?${new URLSearchParams({ challenge, state, redirectUri })}`;
  });
  const returned = await openSignInPage(address, redirectUri);
  if (returned === undefined) return undefined;
  return signedIn(await raw("oauth/exchange", { code: returnedCode(returned, redirectUri, state), verifier }));
}

/** Resolves once the device has signed out. The backend is told in any case; nobody waits for its answer. */
export async function logout(): Promise<void> {
  // Read before `remember(undefined)`, because the request below still needs the refresh token.
  const { session } = held;
  const forgotten = remember(undefined);
  if (session) raw("auth/logout", { refreshToken: session.refreshToken }).catch(() => {});
  await forgotten;
}

async function signedIn(answer: JsonRecord): Promise<User> {
  const session = readSession(answer);
  // Thrown before `remember`, so an unreadable answer stores nothing.
  if (!session) throw unreadableAnswer();
  await remember(session);
  return session.user;
}

/**
 * A missing query, a different state or an empty code throws before `raw` is called; one trailing
 * slash is tolerated.
 */
function returnedCode(returned: string, redirectUri: string, state: string): string {
  const [address, query] = returned.split("?", 2);
  const values = new URLSearchParams(query?.split("#")[0]);
  const code = values.get("code");
  if (address?.replace(/\/$/, "") !== redirectUri || values.get("state") !== state || !code)
    throw new Error("Sign-in check failed. Please try again.");
  return code;
}
