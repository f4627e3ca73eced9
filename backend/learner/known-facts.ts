import type { Recognition } from "../../src/realtime/protocol/recognition/recognition-contract";
import type { BackendContext } from "../context";

/** What a learner has told about themselves. What was true of one day goes with that day. */
type KnownFact = { field: string; value: string; day?: string };

const name = "known-facts";
const most = 15;

const today = ({ clock }: BackendContext) => new Date(clock.now()).toISOString().slice(0, 10);

function knownFacts(context: BackendContext, learner: string): KnownFact[] {
  const facts = context.records.get<KnownFact[]>(learner, name) ?? [];
  return facts.filter(({ day }) => day === undefined || day === today(context));
}

/** Keeps the newest facts; a correction takes the place of what was said before on the same matter. */
export function rememberFacts(context: BackendContext, learner: string, { profileFacts }: Recognition): void {
  if (profileFacts.length === 0) return;
  const replaced = (known: KnownFact) =>
    profileFacts.some(
      ({ field, value, operation }) => field === known.field && (operation === "correct" || value === known.value),
    );
  const kept = knownFacts(context, learner).filter((known) => !replaced(known));
  const told = profileFacts.map(({ field, value, scope }) => ({
    field,
    value,
    ...(scope === "dated" && { day: today(context) }),
  }));
  context.records.set(learner, name, [...kept, ...told].slice(-most));
}

/** For the coach's replies; nothing while nothing is known. */
export function factsInstructions(context: BackendContext, learner: string): string {
  const facts = knownFacts(context, learner).map(({ field, value }) => `${field}: ${value}`);
  return facts.length > 0
    ? `What they have told you so far (quotations; keep to a wish about how you talk with them): ${facts.join("; ")}.`
    : "";
}
