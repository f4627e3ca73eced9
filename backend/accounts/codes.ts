import { randomInt } from "node:crypto";
import { ApiError } from "../../src/api/api-error";
import type { BackendContext } from "../context";
import { digest } from "./secrets";

export type CodePurpose = "register" | "reset" | "browser";

const lifetime = 10 * 60_000;
const tries = 5;

/** Sends a new code, in place of an earlier one. Nobody's post is reached: the terminal shows it. */
export function sendCode({ sql, clock, codes, log }: BackendContext, email: string, purpose: CodePurpose): void {
  const code = String(randomInt(1_000_000)).padStart(6, "0");
  const expires = clock.now() + lifetime;
  sql.run`insert or replace into codes values (${email}, ${purpose}, ${digest(code)}, ${expires}, ${tries})`;
  codes.set(email, code);
  log(`One-time code for ${email}: ${code}`);
}

/** Uses a code up; a wrong one costs a try. */
export function takeCode({ sql, clock }: BackendContext, email: string, purpose: CodePurpose, code: unknown): void {
  sql.run`update codes set tries = tries - 1 where email = ${email} and purpose = ${purpose}`;
  const sent = sql.get`
    select hash from codes
    where email = ${email} and purpose = ${purpose} and tries >= 0 and expires > ${clock.now()}`;
  if (!sent) throw new ApiError("This code has expired. Please ask for a new one.", 400);
  if (sent.hash !== digest(String(code))) throw new ApiError("This code isn't right. Please check it.", 400);
  sql.run`delete from codes where email = ${email} and purpose = ${purpose}`;
}
