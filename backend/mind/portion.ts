import type { Heard } from "./heard";

/** So many texts of learners at the most are understood in one go: a slow model writes for a minute about them. */
export const mostAtOnce = 5;
/** Long ones are fewer. */
const mostLetters = 2500;

/** As much of what learners said, from its beginning, as a small model takes in at once; one text at least. */
export function portion<Words extends Heard>(heard: readonly Words[]): Words[] {
  let letters = 0;
  return heard.slice(0, mostAtOnce).filter(({ said }, place) => {
    letters += said.length;
    return place === 0 || letters <= mostLetters;
  });
}
