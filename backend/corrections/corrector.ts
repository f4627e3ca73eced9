import { mendsIn } from "../coach/corrections/mends";
import type { FoundMistake, Placed } from "../coach/corrections/mistake";
import { explained, isKnownAsRight, mistakesIn } from "../coach/corrections/mistakes";
import { slipEdits } from "../coach/corrections/slip-edits";
import type { Seen } from "../eyes/eyes";
import { apart } from "./in-place";

/** What is known of a learner's words at this moment. */
export type Corrector = {
  /** In the order of the text. No two of them share any words. */
  mistakesIn(text: string): Placed<FoundMistake>[];
  /** Whether a sentence of a text is known to be right. */
  isRight(sentence: string, text: string): boolean;
  /** A sentence without its mistakes, as far as it is known to be right then. */
  mended(sentence: string, mistakes: readonly Placed<FoundMistake>[]): string;
};

/** Knows a few mistakes, and few sentences as right. */
export const ruleCorrector: Corrector = correctorBeside(() => undefined);

/** The same beside eyes, which see more mistakes in what they have looked at. What they don't see isn't called right. */
export function correctorBeside(seenIn: (text: string) => Seen | undefined): Corrector {
  return {
    mistakesIn: (text) =>
      apart([...surelyWrong(text), ...mendsIn(text, seenIn(text)?.edits ?? slipEdits(text))].map(inFull)),
    isRight: isKnownAsRight,
    mended: (_, mistakes) => mistakes.map(({ improved }) => improved).join(" … "),
  };
}

/** What can be practised: mistakes in whose clause all else is right. */
export function practisable(text: string, seen: Seen | undefined): Placed<FoundMistake>[] {
  const isWhole = ({ at, said }: { at: number; said: string }) =>
    seen?.right.some(({ from, to }) => from <= at && at + said.length <= to) ?? false;
  const mends = mendsIn(text, seen?.edits ?? []).filter(isWhole);
  return apart([...surelyWrong(text), ...mends].map(inFull));
}

const inFull = ({ at, ...mistake }: ReturnType<typeof mendsIn>[number]) => ({ at, ...explained(mistake) });

/** What is practised, too: there, the coach knows all of a sentence or a clause as right. */
function surelyWrong(text: string) {
  let end = 0;
  return mistakesIn(text).map((mistake) => {
    const at = text.indexOf(mistake.said, end);
    end = at + mistake.said.length;
    return { ...mistake, at };
  });
}
