import { SingleFlight } from "../../src/common/single-flight";
import type { BackendContext } from "../context";
import type { Eyes, Seen } from "../eyes/eyes";

/** What eyes saw in each text: they look at it once, however often somebody looks back. */
export function createSeenTable({ database }: BackendContext): void {
  database.exec(`
    create table if not exists seen_words (
      learner text not null references learners on delete cascade,
      said text not null,
      seen text not null,
      primary key (learner, said)
    ) strict, without rowid;
  `);
}

export function seenIn({ sql }: BackendContext, learner: string, said: string): Seen | undefined {
  const row = sql.get`select seen from seen_words where learner = ${learner} and said = ${said}`;
  return row && JSON.parse(String(row.seen));
}

/** Whoever asks for the same words meanwhile waits for that look. */
const looks = new SingleFlight<void>();

/** So long nobody asks eyes that have failed: where memory is short, each try would take it from others. */
const rest = 600_000;
const restUntil = new WeakMap<Eyes, number>();

/** Has eyes look at texts that they haven't seen yet. Where they can't, rules serve alone. */
export async function seeWords(context: BackendContext, learner: string, texts: readonly string[]): Promise<void> {
  const { eyes, log } = context;
  if (!eyes || performance.now() < (restUntil.get(eyes) ?? 0)) return;
  for (const said of new Set(texts)) {
    if (seenIn(context, learner, said)) continue;
    const look = async () => keepSeen(context, learner, said, await eyes.see(said));
    try {
      await looks.run(look, `${learner}\n${said}`);
    } catch (error) {
      if (performance.now() >= (restUntil.get(eyes) ?? 0)) log(`Nobody could look for mistakes: ${error}`);
      restUntil.set(eyes, performance.now() + rest);
      return;
    }
  }
}

/** The account may be gone by now. */
function keepSeen({ sql }: BackendContext, learner: string, said: string, seen: Seen): void {
  sql.run`
    insert or ignore into seen_words select email, ${said}, ${JSON.stringify(seen)} from learners where email = ${learner}`;
}
