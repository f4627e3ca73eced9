import { dayBehind } from "./days-of-plans";
import { type Fact, isPlan } from "./fact";
import { partsIn, rewritten, withRoom } from "./texts";

/** Earlier versions kept one text for each kind, and later ones noted beside it what the learner had written. */
export type OlderFact = Omit<Fact, "words" | "told" | "day" | "then"> & {
  value: string;
  own?: { plan: string; told: string }[];
  written?: string[];
};

/** Reads such a text; `dayOf` tells the learner's day at a time. */
export function factsOf({ value, own, written, ...older }: OlderFact, dayOf: (time: string) => string): Fact[] {
  const { scope, source, editedAt } = older;
  const time = editedAt ?? source.capturedAt;
  const told = dayOf(time);
  const theirs = (own?.map(({ plan }) => plan) ?? written)?.flatMap(partsIn);
  const parts = rewritten([{ ...older, words: "", told }], value, { day: told, time });
  const facts = parts.map((part): Fact => {
    const [, wasTold, day] = (isPlan(older) && dayBehind.exec(part.words)) || [];
    if (theirs ? partsIn(part.words).some((each) => theirs.includes(each)) : editedAt && !day) {
      return { ...part, source, told: own?.find(({ plan }) => partsIn(plan).includes(part.words))?.told ?? told };
    }
    const heard = { ...part, source, editedAt: undefined };
    const dated = { ...heard, words: part.words.replace(dayBehind, ""), scope: "dated" } as const;
    if (day) return { ...dated, ...(wasTold ? { told: day, day: undefined } : { day }) };
    // A plan that was noted as lasting had no day.
    return { ...heard, scope: own ? "durable" : scope };
  });
  return withRoom(facts, told);
}
