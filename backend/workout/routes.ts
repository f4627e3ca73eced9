/*
 * Serves the practice rounds over two POST routes: one streams the making of a round as events,
 * the other takes its answers. Making a round can need several requests, because each reads a
 * bounded share of the learner's sentences and ends as pending until all are read. An open round
 * is handed out again before a new one is made. The stored rounds are the shared state, and both
 * routes read them afresh, since requests of the same learner can overlap.
 */
import { Hono } from "hono";
import { ApiError } from "../../src/api/api-error";
import { pause } from "../../src/common/pause";
import { record, text } from "../../src/common/read-json";
import type { SavedWorkout, WorkoutEvent } from "../../src/daily/workout/workout-records";
import type { Achievement } from "../../src/ui/achievement/achievement";
import type { BackendContext, LearnerEnv } from "../context";
import { lookFurther, looksToTake } from "../corrections/look-at-words";
import { ndjson } from "../free-chat/ndjson";
import { completions, reachedMilestone } from "../progress/completions";
import { requestBody } from "../request-body";
import { withOtherAnswers } from "./other-answers";
import { allSaid, finishRound, keepRounds, keptRounds, nextRound } from "./workout-rounds";

/** As many sentences are read before the app is told how far it is. */
const readAtOnce = 60;

/** Short rounds made from the sentences that the learner really said. */
export function routes(context: BackendContext): Hono<LearnerEnv> {
  const routes = new Hono<LearnerEnv>();
  /** How many sentences have been read for each learner. */
  const read = new Map<string, number>();

  routes.post("correction-workout/rounds", async (c) => {
    const learner = c.get("learner");
    const { afterId } = await requestBody(c);
    return ndjson(context, c, prepared(learner, afterId));
  });

  async function* prepared(learner: string, afterId: unknown): AsyncGenerator<WorkoutEvent> {
    yield { type: "progress", stage: "collecting" };
    const said = allSaid(context, learner);
    const total = said.length;
    // The count grows by up to 60 with each request and stops at the total: 150 sentences give 60,
    // 120 and 150, and the first two requests end as pending. It is held in memory, so it begins
    // at zero again after a restart.
    const processed = Math.min(total, (read.get(learner) ?? 0) + readAtOnce);
    read.set(learner, processed);
    const done = { type: "done", processed, total, hasLearningHistory: total > 0 } as const;
    // A failure is held back here, not thrown, because the learner may still have an open round or
    // sentences enough for a new one. It surfaces below only when there is no round to give.
    const failure = await lookFurther(context, learner).then(
      () => undefined,
      (error) => error,
    );
    // After a failure the remaining looks are not waited for; otherwise a look that keeps failing
    // would be answered with pending each time.
    const openWords = !failure && looksToTake(context, learner) > 0;
    if (processed < total || openWords) {
      yield { ...done, pending: true };
      return;
    }
    const rounds = keptRounds(context, learner);
    const latest = rounds.at(-1);
    // With afterId the app says which round it has done with, so that one isn't offered again even
    // if it is still open.
    const open = latest && latest.completedAt === undefined && latest.workout.id !== afterId ? latest : undefined;
    let round = open ?? nextRound(context, learner, rounds);
    if (!round && failure) throw failure;
    if (round && !open) {
      yield { type: "progress", stage: "generating" };
      const { title, summary, focus, exercises } = round.workout.content;
      yield { type: "partial", data: { title, summary, focus } };
      await pause(600);
      yield { type: "partial", data: { title, summary, focus, exercises } };
      yield { type: "progress", stage: "checking" };
      const [made] = await Promise.all([withOtherAnswers(context.mind, round), pause(400)]);
      // Whoever left and came back meanwhile has this round already, and may have finished it.
      const now = keptRounds(context, learner);
      // The new round would stand at index rounds.length. If another request has filled that place
      // during the wait, its round is used and the one made here is dropped. Nothing may be
      // awaited between reading the list and keeping it, or a round could be lost.
      round = now[rounds.length] ?? made;
      if (round === made) keepRounds(context, learner, [...now, made]);
    }
    yield { ...done, workout: round?.workout ?? null };
  }

  routes.post("correction-workout/complete", async (c) => {
    const learner = c.get("learner");
    const { id, answers: given } = await requestBody(c);
    const rounds = keptRounds(context, learner);
    const round = rounds.find(({ workout }) => workout.id === id);
    if (!round) throw new ApiError("This review doesn't exist.", 404);
    const { workout, completedAt } = round;
    // Sending a finished round again changes nothing and brings no achievement, so a repeated
    // request can't count twice.
    if (completedAt !== undefined) return c.json({ workout } satisfies SavedWorkout);
    // All answers are checked before anything is stored, so a missing one leaves the round open.
    const answers = workout.content.exercises.map((exercise) => {
      const answer = text({ min: 1, max: 2000 })(record(given)?.[exercise.id]);
      if (!answer) throw new ApiError("Answer every exercise first.", 400);
      return [exercise.id, answer];
    });
    const finished = finishRound(context, learner, round, Object.fromEntries(answers));
    return c.json({ workout: finished.workout, achievement: achievement(learner) } satisfies SavedWorkout);
  });

  // Has to be called after finishRound has stored the round, so that the totals include it.
  function achievement(learner: string): Achievement {
    const { chats, dailies, topics, reviews } = completions(context, learner);
    const milestone = reachedMilestone("reviews", reviews.length);
    const total = { chats: chats.length, dailies: dailies.length, topics: topics.length, reviews: reviews.length };
    return {
      show: true,
      counted: true,
      chat: { turns: 0 },
      today: { chats: 0 },
      total,
      ...(milestone && { milestone }),
    };
  }

  return routes;
}
