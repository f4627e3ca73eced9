import { withDeadline } from "../../src/common/deadline";
import { SingleFlight } from "../../src/common/single-flight";
import type { BackendContext } from "../context";
import { inTurn } from "../in-turn";
import type { Search } from "../mind/right-of-way";
import { type Pace, takeSome } from "../mind/take-some";
import { isPlan, shown } from "./fact";
import { withoutDeleted } from "./quotations";
import { type Gone, keepMemory, type LearnerMemory, storedMemory } from "./stored-memory";
import { type HeardTurn, newTurns, withTurn } from "./taking-in";
import { toldIn } from "./told";

/** What the coach knows of a learner. Without a model, that includes their newest words: patterns take no time. */
export function memoryOf(context: BackendContext, learner: string): LearnerMemory {
  const memory = storedMemory(context, learner);
  if (context.mind.listen) return memory;
  const said = newTurns(context, learner, memory);
  if (said.length === 0) return memory;
  const now = said.reduce((known, turn) => withTurn(known, turn, toldIn(turn.said)), memory);
  keepMemory(context, learner, { ...now, gone: undefined });
  return now;
}

/** Lets the model look for facts in all that the learner has said since the last time, if it is enough for a request. */
async function listen(context: BackendContext, learner: string, { enough, waits }: Listening): Promise<void> {
  const { listen: takeIn } = context.mind;
  if (!takeIn) return;
  const tried = new Set<string>();
  const waiting = () => {
    const memory = storedMemory(context, learner);
    const said = isLearning(memory) ? newTurns(context, learner, memory) : [];
    return said.filter(({ place }) => !tried.has(place.requestId));
  };
  const hear = async (said: readonly HeardTurn[], search: Search) => {
    const words = said.map(({ said: spoken, day, answers, practises }) => ({ said: spoken, day, answers, practises }));
    const known = mayBeToldAgain(storedMemory(context, learner), said);
    const told = await takeIn(words, { known, search });
    const toldBy = new Map(said.map(({ place }, index) => [place.requestId, told[index]]));
    for (const request of toldBy.keys()) tried.add(request);
    // The learner may have changed what the coach knows while the model was looking.
    const memory = storedMemory(context, learner);
    const heard = newTurns(context, learner, memory).filter(({ place }) => toldBy.has(place.requestId));
    const now = heard.reduce((known, turn) => withTurn(known, turn, toldBy.get(turn.place.requestId)), memory);
    const [next] = newTurns(context, learner, now);
    const gone = now.gone?.filter(({ until }) => next && next.at <= until);
    if (heard.length > 0) keepMemory(context, learner, { ...now, gone });
  };
  const work = async (awaited: AbortSignal, pace: Pace) => {
    for (let said = waiting(); said.length >= enough; said = waiting()) {
      // What the learner says meanwhile waits until there is enough of it again.
      const last = said.at(-1)?.at ?? 0;
      while (await takeSome(() => waiting().filter(({ at }) => at <= last), hear, awaited, pace));
    }
  };
  await inTurn(context, { learner, kind: "facts", waits, work });
}

/** The plans, and what was noted from these very turns. */
function mayBeToldAgain({ profile }: LearnerMemory, said: readonly HeardTurn[]): string[] {
  const requests = said.map(({ place }) => place.requestId);
  const facts = profile.facts.filter((fact) => isPlan(fact) || requests.includes(fact.source.requestId));
  return facts.map((fact) => `${fact.dimension}: ${shown(fact)}`);
}

type Listening = {
  /** So many turns are worth a request. */
  enough: number;
  waits: boolean;
};

/** With both switches off, nobody looks for anything in the learner's words. */
const isLearning = ({ profile, interests }: LearnerMemory) => profile.enabled || interests.settings.enabled;

/** Looks at a few turns together, in the background: what was said just now, the coach knows from the talk anyway. */
export function listenSoon(context: BackendContext, learner: string, enough = 5): void {
  const work = () => listen(context, learner, { enough, waits: false });
  inBackground.run(work, `${enough} ${learner}`).catch(() => {});
}

const inBackground = new SingleFlight<void>();

/** Looks at all turns at once, for a learner who opens the page about them; what fails or takes too long comes later. */
export async function listenNow(context: BackendContext, learner: string): Promise<void> {
  await withDeadline(patience, () => listen(context, learner, { enough: 1, waits: true })).catch(() => {});
}

const patience = 15_000;

/**
 * Keeps what the learner has changed on the page. From what they said before, facts in `gone` aren't noted any more, and
 * without `gone` none at all. If the change `deletes` something, the coach doesn't know the talk before it, either.
 */
export function keepOwnChange(
  context: BackendContext,
  learner: string,
  changed: Partial<LearnerMemory>,
  { gone, deletes = false }: { gone?: readonly Gone[]; deletes?: boolean },
): LearnerMemory {
  const memory = memoryOf(context, learner);
  const until = newTurns(context, learner, memory).at(-1)?.at ?? 0;
  // What nobody will look at needs no notes: they would keep what was deleted.
  const isHeard = gone && isLearning({ ...memory, ...changed });
  const notes = isHeard && until ? [...(memory.gone ?? []), ...gone.map((each) => ({ ...each, until }))] : [];
  const heard = isHeard ? {} : { heardUntil: Math.max(until, memory.heardUntil), unclear: [] };
  const changedAt = deletes ? context.clock.now() : memory.changedAt;
  const now = withoutDeleted(memory, { ...memory, ...changed, ...heard, gone: notes, changedAt });
  keepMemory(context, learner, now);
  return now;
}
