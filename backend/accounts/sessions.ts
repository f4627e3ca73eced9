import { ApiError } from "../../src/api/api-error";
import type { BackendContext } from "../context";
import { digest, newSecret } from "./secrets";

const accessLifetime = 60 * 60_000;
const refreshLifetime = 60 * 24 * 60 * 60_000;

/** Whose it is, and by which name. */
export type SignIn = { owner: string; signIn: string };

type Tokens = { accessToken: string; refreshToken: string };

export const signInAgain = () => new ApiError("Please sign in again", 401);

export function openSession(context: BackendContext, email: string): Tokens {
  const refreshToken = newSecret();
  const expires = context.clock.now() + refreshLifetime;
  context.sql.run`insert into sessions values (${digest(refreshToken)}, ${email}, ${expires})`;
  return { accessToken: newAccessToken(context, refreshToken), refreshToken };
}

/** Gives a new access token; the refresh token stays, so that an answer lost on its way can be asked for again. */
export function renewSession(context: BackendContext, refreshToken: string): Tokens & { email: string } {
  const { sql, clock } = context;
  const now = clock.now();
  const session = sql.get`
    update sessions set expires = ${now + refreshLifetime}
    where refresh = ${digest(refreshToken)} and expires > ${now} returning email`;
  if (!session) throw signInAgain();
  return { accessToken: newAccessToken(context, refreshToken), refreshToken, email: session.email as string };
}

export function closeSession(context: BackendContext, refreshToken: string): void {
  const closed = digest(refreshToken);
  context.sql.run`delete from sessions where refresh = ${closed}`;
  ended(context, ({ signIn }) => signIn === closed);
}

export function closeSessionsOf(context: BackendContext, email: string): void {
  context.sql.run`delete from sessions where email = ${email}`;
  ended(context, ({ owner }) => owner === email);
}

/** With a sign-in end the calls that were made under it, and what its browser does for the learner. */
function ended({ voices, browsers }: BackendContext, isOver: (signIn: SignIn) => boolean): void {
  void voices.endAll((caller) => caller !== undefined && isOver(caller));
  browsers?.signedOut(isOver);
}

/** Who has signed in, and under which sign-in. */
export function sessionOwner({ sql, clock }: BackendContext, accessToken: string): SignIn | undefined {
  const session = sql.get`
    select email as owner, refresh as signIn from access_tokens join sessions using (refresh)
    where access = ${digest(accessToken)} and access_tokens.expires > ${clock.now()}`;
  return session as SignIn | undefined;
}

function newAccessToken({ sql, clock }: BackendContext, refreshToken: string): string {
  const accessToken = newSecret();
  const now = clock.now();
  sql.run`delete from access_tokens where expires <= ${now}`;
  sql.run`insert into access_tokens values (${digest(accessToken)}, ${digest(refreshToken)}, ${now + accessLifetime})`;
  return accessToken;
}
