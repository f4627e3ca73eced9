import type { BackendContext } from "../context";
import { learningTarget } from "../free-chat/coach/correction-lessons";
import { mistakesIn } from "../free-chat/coach/corrections/mistakes";
import { isTry, reviewRecords } from "../free-chat/reviews/stored-reviews";
import { allSaid } from "../workout/workout-rounds";

const week = 7 * 24 * 3600_000;

/** What was practised in the last seven days, and what went wrong most often. */
export function learningWeek(context: BackendContext, learner: string) {
  const since = context.clock.now() - week;
  const tries = reviewRecords(context, learner).flatMap(({ points, events }) =>
    events
      .filter((event) => isTry(event) && Date.parse(event.at) >= since)
      .map(({ index, assessment }) => ({ point: points[index]?.learning?.key, kind: assessment.kind })),
  );
  const pointsOf = (...kinds: string[]) =>
    new Set(tries.filter(({ kind }) => kinds.includes(kind)).map(({ point }) => point)).size;
  return {
    current: {
      attempts: tries.filter(({ kind }) => kind !== "spontaneous_use").length,
      practicedPoints: new Set(tries.map(({ point }) => point)).size,
      independentPoints: pointsOf("independent_success", "spontaneous_use"),
      supportedPoints: pointsOf("supported_success"),
    },
    topIssues: topIssues(context, learner, since),
  };
}

function topIssues(context: BackendContext, learner: string, since: number) {
  const issues = new Map<string, Set<string>>();
  for (const { said, lesson } of allSaid(context, learner, since).flatMap(mistakesIn)) {
    const type = learningTarget(lesson).types[0] ?? "other";
    issues.set(type, (issues.get(type) ?? new Set()).add(said));
  }
  return [...issues]
    .sort(([, a], [, b]) => b.size - a.size)
    .slice(0, 3)
    .map(([type, examples]) => ({ type, examples: [...examples].slice(0, 2) }));
}
