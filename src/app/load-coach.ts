import { connected } from "../common/connected";

/** The coach home and all that only a signed-in learner needs: a file of its own in a browser, run late on a phone. */
export function loadCoach() {
  const coach = import("./home/coach");
  // The learner reads of a broken connection, whatever it was.
  coach.catch(console.error);
  return connected(coach);
}
