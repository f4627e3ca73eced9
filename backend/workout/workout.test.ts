/*
 * Drives the round routes through a whole backend, from what a learner says in the chat to
 * finished rounds and the totals they change. Apart from the last test, which needs a slow model,
 * all share one backend and its clock, so time moved on in one test stays so for the next. Each
 * test has a learner of its own. The rounds arrive as lines of JSON, of which the last tells the
 * result.
 */
import { afterAll, expect, test, vi } from "vitest";
import type { CorrectionWorkout, WorkoutEvent } from "../../src/daily/workout/workout-records";
import { createBackend } from "../backend";
import { sessionOf } from "../free-chat/chat-sessions";
import { chattingLearner } from "../free-chat/chatting-learner.fixture";
import { choosePoints } from "../free-chat/reviews/choose-points";
import { scriptedMind } from "../mind/scripted-mind";
import { liveThreeWeeks } from "../progress/sample-weeks";

const backend = createBackend();
// The tests below step on by about a day. From noon, 23 hours lead to eleven the next morning;
// from just after midnight they would end on the same day.
backend.clock.advanceToNoon();
afterAll(() => backend.close());

test("rounds are made of what the learner said, each sentence comes once, and a finished round counts once", async () => {
  const { request, ask, email } = await chattingLearner(backend);
  // Asks again with the same afterId for as long as the last line says pending, since one request
  // may read only part of the history.
  const round = async (afterId?: string): Promise<Extract<WorkoutEvent, { type: "done" }>> => {
    const response = await request("correction-workout/rounds", { afterId });
    const last = JSON.parse((await response.text()).trim().split("\n").at(-1) ?? "");
    return last.pending ? round(afterId) : last;
  };
  expect(await round()).toMatchObject({ hasLearningHistory: false, workout: null });
  await liveThreeWeeks(backend, email);
  const first = (await round()).workout!;
  // The round is still open, so asking again must give the same one and not make another.
  expect((await round()).workout).toEqual(first);
  const answers = Object.fromEntries(
    first.content.exercises.map(({ id, acceptedAnswers }) => [id, acceptedAnswers[0]]),
  );
  const before = (await ask("achievements?includeReviews=1")).totals.reviews;
  // What was practised in the chat isn't among them.
  expect(before).toBe(2);
  const saved = await ask("correction-workout/complete", { id: first.id, answers });
  expect(saved).toMatchObject({ workout: { status: "completed", answers }, achievement: { show: true } });
  // The second sending is answered from the stored round, without an achievement, and the total
  // below rises by just one.
  expect((await ask("correction-workout/complete", { id: first.id, answers })).achievement).toBeUndefined();
  expect((await ask("achievements?includeReviews=1")).totals.reviews).toBe(before + 1);
  const second = (await round(first.id)).workout;
  const quotes = (workout = first) => workout.content.exercises.map(({ sourceQuote }) => sourceQuote);
  // No second round is fine as well, as then nothing is repeated; if there is one, it may share no
  // sentence with the first.
  expect(second && quotes(second).some((quote) => quotes().includes(quote))).toBeFalsy();
});

test("a single sentence makes a round of two exercises", async () => {
  const learner = await chattingLearner(backend);
  await learner.say("My sister work in a hospital.");
  const response = async () => (await learner.request("correction-workout/rounds", {})).text();
  await expect.poll(response).toContain('"type":"done"');
  const { workout } = JSON.parse((await response()).trim().split("\n").at(-1) ?? "");
  expect(workout.content.exercises).toMatchObject([{ type: "choose" }, { type: "rewrite" }]);

  // It counts as practised: it rests until the next day, when the learner has to remember it.
  const { email, state, ask } = learner;
  const toPractise = () => choosePoints(backend, sessionOf(backend, email, state.sessionId));
  expect(toPractise()).toHaveLength(1);
  // The second answer lacks its full stop and must still count as right: two tries, and one point
  // said with support.
  const answers = { exercise_01: "My sister works in a hospital.", exercise_02: "My sister works in a hospital" };
  await ask("correction-workout/complete", { id: workout.id, answers });
  // The chat draws on the same review records as the rounds, so a finished round takes the
  // sentence out of its choice, too.
  expect(toPractise()).toEqual([]);
  expect((await ask("achievements")).learning.current).toMatchObject({ attempts: 2, supportedPoints: 1 });
  // An hour more than a day, so that the next day has surely begun.
  backend.clock.advance(25 * 3_600_000);
  expect(toPractise()).toMatchObject([{ improved: "My sister works in a hospital." }]);
  expect((await ask("chat2/learning-due")).available).toBe(true);
});

test("with nothing new, sentences come back once their lesson is due, the one that was away longest first", async () => {
  const { say, request, ask } = await chattingLearner(backend);
  const round = async (afterId?: string): Promise<CorrectionWorkout | null> => {
    const lines = (await (await request("correction-workout/rounds", { afterId })).text()).trim().split("\n");
    const { pending, workout } = JSON.parse(lines.at(-1) ?? "");
    return pending ? round(afterId) : workout;
  };
  /** Goes through all rounds of a visit; gives the sentences of each. */
  const visit = async () => {
    const seen: string[][] = [];
    // Each round is finished before the next is asked for, and the visit ends when no round comes
    // back.
    for (let next = await round(); next; next = await round(next.id)) {
      const { exercises } = next.content as CorrectionWorkout["content"];
      // A round of one sentence has two exercises with the same quote, which the Set brings down
      // to one.
      seen.push([...new Set(exercises.map(({ sourceQuote }) => sourceQuote))]);
      await ask("correction-workout/complete", {
        id: next.id,
        answers: Object.fromEntries(exercises.map(({ id }) => [id, "I don't know."])),
      });
    }
    return seen;
  };
  // Four sentences are one more than a round holds, so the first visit needs two rounds: the
  // newest three, and then the oldest alone.
  const [work, cook, live, play] = ["work here", "cook well", "live alone", "play tennis"].map(
    (does) => `My sister ${does}.`,
  );
  for (const said of [work, cook, live, play]) await say(said!);
  expect(await visit()).toEqual([[play, live, cook], [work]]);
  // All four were practised today, and even wrong answers count as that, so nothing is left to
  // give.
  expect(await visit()).toEqual([]);
  // The next day they may come a little earlier.
  backend.clock.advance(23 * 3_600_000);
  // These three were finished before the other round on the first day, so they lead. The fourth
  // then stays away although it wasn't practised today, because its lesson is at rest.
  expect(await visit()).toEqual([[play, live, cook]]);
  backend.clock.advance(24 * 3_600_000);
  // It was last seen two days ago and the others one day ago, so now it comes first.
  expect((await visit())[0]?.[0]).toBe(work);
});

test("a sentence that is still wrong counts as practised, but not as said right", async () => {
  const { say, request, ask } = await chattingLearner(backend);
  await say("My brother work in a hospital.");
  const response = async () => (await request("correction-workout/rounds", {})).text();
  await expect.poll(response).toContain('"type":"done"');
  const { workout } = JSON.parse((await response()).trim().split("\n").at(-1) ?? "");
  // One answer repeats the mistake and the other makes a new one, so neither matches the
  // reference.
  const answers = { exercise_01: "My brother work in a hospital.", exercise_02: "My brother working in a hospital." };
  await ask("correction-workout/complete", { id: workout.id, answers });
  const { current } = (await ask("achievements")).learning;
  expect(current).toMatchObject({ attempts: 2, practicedPoints: 1, independentPoints: 0, supportedPoints: 0 });
});

test("whoever leaves while a round is made, and finishes it at the next visit, has finished it", async () => {
  // The promise below puts its resolver in here at once, as an executor runs synchronously.
  // Calling answer later lets the waiting model reply.
  let answer = (_found: string[][]) => {};
  const late = [new Promise<string[][]>((resolve) => (answer = resolve))];
  // The first call takes the only promise and hangs on it; later calls find the list empty and get
  // no wordings straight away.
  const slow = createBackend({ mind: { ...scriptedMind, otherMends: async () => late.pop() ?? [] } });
  const learner = await chattingLearner(slow);
  await learner.say("My sister work in a hospital.");
  const round = async () => {
    const lines = (await (await learner.request("correction-workout/rounds", {})).text()).trim().split("\n");
    return JSON.parse(lines.at(-1) ?? "").workout;
  };
  // Not awaited: this is the request of the learner who leaves.
  const left = round();
  // An empty list shows that the first request has reached the model. Only then does the second
  // one overtake it.
  await vi.waitFor(() => expect(late).toEqual([]), 5000);
  const { id } = await round();
  const answers = { exercise_01: "My sister works.", exercise_02: "My sister works." };
  expect(await learner.ask("correction-workout/complete", { id, answers })).toHaveProperty("achievement");
  // The first request goes on now and finds a finished round in its place. If it stored its own
  // over that one, the last check would fail.
  answer([]);
  await left;
  expect(await learner.ask("correction-workout/complete", { id, answers })).not.toHaveProperty("achievement");
  await slow.close();
});
