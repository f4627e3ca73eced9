import { SerialChain } from "../src/common/serial-chain";
import type { BackendContext } from "./context";
import type { Pace } from "./mind/take-some";

type Line = { chain: SerialChain; hurry: AbortController; pace: Pace };

const lines = new WeakMap<BackendContext["database"], Map<string, Line>>();

type Work<T> = {
  learner: string;
  /** Work of different kinds doesn't wait for each other. */
  kind: "mistakes" | "facts" | "practice";
  /** The learner waits for this, and so for all that comes before it. */
  waits: boolean;
  /** Is given a signal that fires once the learner waits, and what it knows of the work before. */
  work(awaited: AbortSignal, pace: Pace): Promise<T>;
};

/** What a model finds out about a learner, one thing after another: each step rests on what the one before has left. */
export function inTurn<T>({ database }: BackendContext, { learner, kind, waits, work }: Work<T>): Promise<T> {
  const all = lines.get(database) ?? new Map<string, Line>();
  lines.set(database, all);
  const name = `${kind} ${learner}`;
  const line = all.get(name) ?? {
    chain: new SerialChain(),
    hurry: new AbortController(),
    pace: { brokenOffAt: Number.NEGATIVE_INFINITY },
  };
  all.set(name, line);
  const { signal } = line.hurry;
  if (waits) {
    line.hurry.abort();
    line.hurry = new AbortController();
  }
  return line.chain.run(() => work(signal, line.pace));
}
