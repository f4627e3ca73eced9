/*
 * Sums up a learner's last seven days from two sources: the evidence on the points of their latest
 * chat session, and the mistakes in all they said in that time. Without a session the counts are
 * zero, but the issues are still gathered.
 */
import type { BackendContext } from "../context";
import { correctorFor } from "../corrections/kept-mistakes";
import { latestSession } from "../free-chat/chat-sessions";
import { learningArchive } from "../free-chat/reviews/choose-points";
import { allSaid } from "../workout/workout-rounds";

const week = 7 * 24 * 3600_000;

/** What was practised in the last seven days, and what went wrong most often. */
export function learningWeek(context: BackendContext, learner: string) {
  const since = context.clock.now() - week;
  const session = latestSession(context, learner);
  const points = session ? learningArchive(context, session).points : [];
  // One list of evidence kinds for each point. Points without evidence from this week drop out, so
  // the number of lists is the number of points practised.
  const practised = points
    .map(({ evidence }) => evidence.filter(({ at }) => Date.parse(at) >= since).map(({ kind }) => kind))
    .filter((kinds) => kinds.length > 0);
  const isAlone = (kinds: readonly string[]) =>
    kinds.includes("independent_success") || kinds.includes("spontaneous_use");
  // Help counts only where nothing was done alone: a point with both "supported_use" and
  // "independent_success" is an independent one, so no point is counted twice.
  const isHelped = (kinds: readonly string[]) => kinds.includes("supported_success") || kinds.includes("supported_use");
  const independentPoints = practised.filter(isAlone).length;
  return {
    current: {
      attempts: practised.flat().length,
      practicedPoints: practised.length,
      independentPoints,
      supportedPoints: practised.filter((kinds) => !isAlone(kinds) && isHelped(kinds)).length,
    },
    topIssues: topIssues(context, learner, since),
  };
}

function topIssues(context: BackendContext, learner: string, since: number) {
  const issues = new Map<string, Set<string>>();
  const said = allSaid(context, learner, since);
  for (const { original, learning } of said.flatMap(correctorFor(context, learner).mistakesIn)) {
    const type = learning?.types[0] ?? "other";
    // A set, so that the same sentence said wrongly three times weighs as one example.
    issues.set(type, (issues.get(type) ?? new Set()).add(original));
  }
  return [...issues]
    .sort(([, a], [, b]) => b.size - a.size)
    .slice(0, 3)
    .map(([type, examples]) => ({ type, examples: [...examples].slice(0, 2) }));
}
