import { type Context, Hono } from "hono";
import { ApiError } from "../../src/api/api-error";
import { mobileOAuthRedirect } from "../../src/api/oauth-redirect";
import type { BackendContext } from "../context";
import { beginWithSampleWeeks } from "../progress/sample-weeks";
import { readEmail } from "./account-fields";
import { codeForm, emailForm } from "./authorization-forms";
import { digest, newSecret } from "./secrets";

const lifetime = 5 * 60_000;

/**
 * The page that a browser sign-in opens, in the place of another company's: an address proves itself by a one-time
 * code. It ends on the app's redirect address, with a code that only the holder of the PKCE verifier can use.
 */
export function authorizationPage(context: BackendContext): Hono {
  const { sql, codes, clock } = context;
  const page = new Hono();

  page.get("/", (c) => {
    readRequest(c);
    return c.html(emailForm());
  });

  page.post("/", async (c) => {
    const { challenge, state, redirectUri } = readRequest(c);
    const form = await c.req.parseBody();
    let email = "";
    try {
      email = readEmail(form);
      if (form.code === undefined) {
        codes.send(email, "browser");
        return c.html(codeForm(email));
      }
      codes.take(email, "browser", form.code);
    } catch (error) {
      if (!(error instanceof ApiError)) throw error;
      return c.html(form.code === undefined ? emailForm(error.message) : codeForm(email, error.message), 400);
    }
    const code = newSecret();
    const { changes } = sql.run`insert or ignore into learners (email) values (${email})`;
    if (changes) await beginWithSampleWeeks(context, email);
    sql.run`insert into authorizations values (${digest(code)}, ${email}, ${challenge}, ${clock.now() + lifetime})`;
    return c.redirect(`${redirectUri}?${new URLSearchParams({ state, code })}`);
  });

  return page;
}

/** Uses an authorization up and gives its account. */
export function takeAuthorization({ sql, clock }: BackendContext, code: string, verifier: string): string {
  const given = sql.get`delete from authorizations where code = ${digest(code)} returning email, challenge, expires`;
  if (!given || (given.expires as number) <= clock.now() || given.challenge !== digest(verifier))
    throw new ApiError("This sign-in has expired. Please try again.", 400);
  return given.email as string;
}

function readRequest(c: Context): { challenge: string; state: string; redirectUri: string } {
  const { challenge = "", state = "", redirectUri = "" } = c.req.query();
  if (!/^[\w-]{43}$/.test(challenge) || !state || !allowedRedirect(redirectUri, c.req.url))
    throw new ApiError("This sign-in address isn't complete. Please start again from the app.", 400);
  return { challenge, state, redirectUri };
}

/** The app's own schemes, and for the app in a browser the page that it was served with. */
function allowedRedirect(redirectUri: string, requestUrl: string): boolean {
  return Boolean(mobileOAuthRedirect(redirectUri)) || redirectUri === new URL("/signed-in.html", requestUrl).href;
}
