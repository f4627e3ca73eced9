import type { Context } from "hono";
import { ApiError } from "../src/api/api-error";
import { signInAgain } from "./accounts/sessions";
import type { BackendContext } from "./context";

/** What the learner reads of a failure, whether or not their answer has begun. The terminal shows what went wrong here. */
export function failureToTell({ sql, log }: BackendContext, c: Context, error: unknown): ApiError {
  // A refusal is no fault.
  if (error instanceof ApiError) return error;
  const learner: string | undefined = c.get("learner");
  // It may have been deleted while a model thought about what was asked.
  if (learner !== undefined && !sql.get`select 1 from learners where email = ${learner}`) return signInAgain();
  const { cause, stack } = error instanceof Error ? error : new Error(String(error));
  // Whoever has hung up ends the work for them, which is no fault, either.
  const hungUp = (cause ?? error) === c.req.raw.signal.reason;
  if (!hungUp) log(`${c.req.method} ${c.req.path}: ${stack}`);
  return new ApiError("Something went wrong. Please try again.", 500);
}
