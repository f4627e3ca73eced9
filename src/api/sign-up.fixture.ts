import { backend } from "../../backend/test-device";
import { register, sendSignupCode } from "./sign-in";
import type { User } from "./user";

let learners = 0;

/** Registers a learner on the test device, who is then signed in. */
export async function signUp(email = `learner${++learners}@example.com`): Promise<User> {
  await sendSignupCode(email);
  return register(email, backend.codes.get(email) ?? "", "correct horse");
}
