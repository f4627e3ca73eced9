import type { Heard } from "./heard";
import type { Search } from "./right-of-way";
import { untilDone } from "./until-done";

/** So many texts of learners at the most are understood in one go: a slow model writes for a minute about them. */
export const mostAtOnce = 5;
/** Long ones are fewer. */
const mostLetters = 2500;

/** What the searches of one kind know of those before them. */
export type Pace = { brokenOffAt: number };

/** Whoever has just written often writes on, for so long. */
const writesOn = 60_000;

/**
 * Takes in as much of some texts, from their beginning, as a small model can at once. If that has to make room for what a
 * learner waits for, it begins again with a single text, which fits between two messages, and so do the next searches, unless
 * somebody waits for them. Gives whether there was any.
 */
export async function takeSome<Words extends Heard>(
  waiting: () => readonly Words[],
  takeIn: (some: readonly Words[], search: Search) => Promise<void>,
  awaited: AbortSignal,
  pace: Pace = { brokenOffAt: Number.NEGATIVE_INFINITY },
): Promise<boolean> {
  const search = { awaited, madeRoom: 0 };
  return untilDone(async () => {
    const now = performance.now();
    if (search.madeRoom > 0) pace.brokenOffAt = now;
    const isDisturbed = search.madeRoom > 0 || (!awaited.aborted && now - pace.brokenOffAt < writesOn);
    const some = portion(waiting(), isDisturbed ? 1 : mostAtOnce);
    if (some.length > 0) await takeIn(some, search);
    return some.length > 0;
  });
}

function portion<Words extends Heard>(heard: readonly Words[], most: number): Words[] {
  let letters = 0;
  return heard.slice(0, most).filter(({ said }, place) => {
    letters += said.length;
    return place === 0 || letters <= mostLetters;
  });
}
