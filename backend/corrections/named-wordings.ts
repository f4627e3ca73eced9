import { usageOf, wordingsNamed } from "../coach/about-english/english-help";
import type { BackendContext } from "../context";
import type { Heard } from "../mind/heard";
import { quotedFrom } from "../mind/quoted-from";
import { keepWordings } from "./taught-wordings";

/** Where no model looks at the coach's answers, their own words tell what they have taught. */
export function keepNamedWordings(context: BackendContext, learner: string, heard: readonly Heard[]): void {
  for (const { said, reply = "" } of heard) {
    const taught = wordingsNamed(reply).flatMap(({ said: named, english: improved }) => {
      const original = quotedFrom(said, named);
      return original ? [{ original, improved, explanation: usageOf(improved) }] : [];
    });
    if (taught.length > 0) keepWordings(context, learner, said, taught);
  }
}
