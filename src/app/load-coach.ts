import { connected } from "../common/connected";
import { fetchPictureLibraries } from "../platform/picture-libraries";

/** The coach home and all that only a signed-in learner needs: files of their own in a browser, run late on a phone. */
export function loadCoach() {
  const coach = Promise.all([import("./home/coach"), fetchPictureLibraries()]).then(([home]) => home);
  // The learner reads of a broken connection, whatever it was.
  coach.catch(console.error);
  return connected(coach);
}
