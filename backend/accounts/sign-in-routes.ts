/*
 * Turns a password, a one-time code or a browser authorization into a session. Those routes all
 * end in `session`, which opens new tokens and answers with them and the user, while refresh
 * prolongs an existing session and logout closes it.
 */
import { type Context, Hono } from "hono";
import { ApiError } from "../../src/api/api-error";
import type { BackendContext } from "../context";
import { userOf } from "../learner/user-of";
import { beginWithSampleWeeks } from "../progress/sample-weeks";
import { requestBody } from "../request-body";
import { readEmail, readNewPassword } from "./account-fields";
import { takeAuthorization } from "./authorization-page";
import { hashPassword, passwordMatches } from "./secrets";
import { closeSession, closeSessionsOf, openSession, renewSession } from "./sessions";

/** The requests that need no access token: to sign up, in and out, and to set a new password. */
export function signInRoutes(context: BackendContext): Hono {
  const { sql, codes, log } = context;
  const routes = new Hono();

  const passwordOf = (email: string) => sql.get`select password from learners where email = ${email}`;
  const session = (c: Context, email: string) =>
    c.json({ ...openSession(context, email), user: userOf(context, email, c.req.url) });

  routes.post("auth/login", async (c) => {
    const body = await requestBody(c);
    const email = readEmail(body);
    // An unknown address, or an account without a password, still goes through the slow hash and
    // gets the same 401 as a wrong password.
    const matches = await passwordMatches(String(body.password), passwordOf(email)?.password as string | null);
    if (!matches) throw new ApiError("The email or the password isn't right.", 401);
    return session(c, email);
  });

  routes.post("auth/register/code", async (c) => {
    const email = readEmail(await requestBody(c));
    refuseKnown(passwordOf(email));
    codes.send(email, "register");
    return c.json({});
  });

  routes.post("auth/register", async (c) => {
    const body = await requestBody(c);
    const email = readEmail(body);
    const password = readNewPassword(body);
    // Checked again, since the address may have got an account after the code was sent, and before
    // `take`, so that a refusal doesn't use the code up.
    refuseKnown(passwordOf(email));
    codes.take(email, "register", body.code);
    sql.run`insert into learners values (${email}, ${await hashPassword(password)})`;
    await beginWithSampleWeeks(context, email);
    return session(c, email);
  });

  // The answer doesn't tell whether the address has an account.
  routes.post("auth/password-reset/code", async (c) => {
    const email = readEmail(await requestBody(c));
    if (passwordOf(email)?.password) codes.send(email, "reset");
    else log(`No code sent: ${email} has no account with a password.`);
    return c.json({});
  });

  routes.post("auth/password-reset", async (c) => {
    const body = await requestBody(c);
    const email = readEmail(body);
    // Read before the code is taken: a password that is too short then costs neither the code nor
    // a try.
    const password = readNewPassword(body);
    codes.take(email, "reset", body.code);
    // The account may have been deleted since the code was sent.
    if (!passwordOf(email)) throw new ApiError("This account is gone. Please sign up again.", 404);
    sql.run`update learners set password = ${await hashPassword(password)} where email = ${email}`;
    // Signs the account out everywhere. It has to come before `session`, whose new row it would
    // otherwise delete as well.
    closeSessionsOf(context, email);
    return session(c, email);
  });

  routes.post("oauth/exchange", async (c) => {
    const { code, verifier } = await requestBody(c);
    // The authorization is deleted as it is read, so a wrong verifier uses it up too and the
    // sign-in must start over.
    return session(c, takeAuthorization(context, String(code), String(verifier)));
  });

  routes.post("auth/refresh", async (c) => {
    const { email, ...tokens } = renewSession(context, String((await requestBody(c)).refreshToken));
    return c.json({ ...tokens, user: userOf(context, email, c.req.url) });
  });

  routes.post("auth/logout", async (c) => {
    // A token that is unknown or already closed matches no row, so signing out twice gets the same
    // answer.
    closeSession(context, String((await requestBody(c)).refreshToken));
    return c.json({});
  });

  return routes;
}

/**
 * Takes the whole row, not the password: an account made in the browser has a null password and
 * must count as known too.
 */
function refuseKnown(account: unknown): void {
  if (account) throw new ApiError("This email already has an account. Please sign in.", 409);
}
