import { ApiError } from "./api-error";
import { learningUser } from "./learner";
import { held, rememberTestRun } from "./session-store";
import { type CycleTestRun, parseCycleTestRun } from "./test-run";
import type { User } from "./user";

/** Enters or changes a test run, or leaves it, and gives the user as the learner's screens then see them. */
export async function switchTestRun(value: CycleTestRun | undefined): Promise<User> {
  const { session, generation } = held;
  const run = value && session && parseCycleTestRun(value, session.user.email);
  if (!session || (value && !run)) throw accountChanged();
  await rememberTestRun(run, () => {
    if (held.session !== session || held.generation !== generation) throw accountChanged();
  });
  return learningUser(session.user);
}

function accountChanged(): ApiError {
  return new ApiError("The login account changed.", 409);
}
