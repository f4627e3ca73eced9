/*
 * Drives CorrectionWorkoutRounds against a scripted backend and checks its state, the requests it
 * sends and the calls to `left`. A test hands `begin` its batches of events; the mocked apiNdjson
 * records the request body, then uses up one batch. Time is faked, so the pause between two
 * requests passes when a test advances the clock. Typed answers outlive a CorrectionWorkoutRounds
 * object, so what one test types can still be there in the next.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { forgetAccount } from "../../api/account-cleanup";
import { held } from "../../api/session-store";
import type { JsonRecord } from "../../common/read-json";
import { CorrectionWorkoutRounds } from "./correction-workout";
import { type CorrectionWorkout, matchesReference, type WorkoutEvent } from "./workout-records";

/**
 * Hoisted because vitest moves vi.mock above the imports, and its factories use this object.
 */
const backend = vi.hoisted(() => ({
  asked: [] as unknown[],
  lines: [] as WorkoutEvent[][],
  // The mocked api looks this up at the moment of the call, so a test can swap it between two
  // saves.
  save: async (): Promise<JsonRecord> => ({}),
}));
vi.mock("../../api/client", () => ({
  api: () => backend.save(),
  async apiNdjson(_path: string, body: unknown, onEvent: (event: WorkoutEvent) => void) {
    backend.asked.push(body);
    // One request takes one batch. When none is left nothing is emitted, so the load ends in its
    // error about an interrupted connection.
    for (const event of backend.lines.shift() ?? []) onEvent(event);
  },
}));

const round = (id: string, status = "open"): CorrectionWorkout => ({
  id,
  status,
  content: {
    title: "",
    summary: "",
    estimatedMinutes: 1,
    focus: [],
    exercises: [
      { id: "one", type: "speak", prompt: "", sourceQuote: "", acceptedAnswers: [], explanation: "", evidenceIds: [] },
    ],
  },
});
/**
 * Zero milliseconds let waiting promises run on but leave the 700 ms pause between two requests
 * standing.
 */
const settle = () => vi.advanceTimersByTimeAsync(0);
const left = vi.fn();
async function begin(...lines: WorkoutEvent[][]) {
  backend.lines = lines;
  const workout = new CorrectionWorkoutRounds(left);
  const leave = workout.enter();
  await settle();
  return { workout, leave };
}
beforeEach(() => {
  vi.useFakeTimers();
  backend.asked.length = 0;
  left.mockClear();
});
afterEach(() => void vi.useRealTimers());

test("asks until the round is ready, and not once the learner has left", async () => {
  const pending: WorkoutEvent[] = [{ type: "done", pending: true, processed: 3, total: 12 }];
  const { workout, leave } = await begin(pending, [{ type: "done", workout: round("first") }]);
  expect(workout.state.get()).toMatchObject({ loading: true, progress: "3 / 12" });
  await vi.advanceTimersByTimeAsync(700);
  expect(workout.state.get()).toMatchObject({ loading: false, round: { id: "first" } });
  expect(backend.asked).toEqual([{}, {}]);
  leave();
  const next = await begin(pending, pending);
  next.leave();
  // The third request is the one that `next` sent on entering. Its pause runs out within these
  // 5000 ms, but the load is cancelled by then, so the second batch stays unused.
  await vi.advanceTimersByTimeAsync(5000);
  expect(backend.asked).toHaveLength(3);
  const refused = await begin([{ type: "error", error: "Too busy" }, ...pending]);
  expect(refused.workout.state.get()).toMatchObject({ loading: false, error: "Too busy" });
});

test("neither a look at something else nor a failed save loses an answer", async () => {
  const before = await begin([{ type: "done", workout: round("first") }]);
  before.workout.answer("one", "My answer");
  before.leave();
  // The first batch answers `enter`, the second the retry after the failed save.
  const { workout } = await begin(
    [{ type: "done", workout: round("first") }],
    [{ type: "done", workout: round("first") }],
  );
  expect(workout.state.get().answers).toEqual({ one: "My answer" });
  backend.save = () => Promise.reject(new Error("No network"));
  await workout.proceed("next");
  expect(workout.state.get()).toMatchObject({ error: "No network", saving: false });
  workout.retry();
  await settle();
  expect(workout.state.get()).toMatchObject({ error: "", answers: { one: "My answer" } });
  backend.save = async () => ({ workout: round("first", "completed") });
  backend.lines = [[{ type: "done", workout: null }]];
  await workout.proceed("next");
  await settle();
  expect(backend.asked.at(-1)).toEqual({ afterId: "first" });
  expect(workout.state.get()).toMatchObject({ round: null, answers: {} });
});

test("another learner, or the next one with the same address, begins with nothing answered", async () => {
  const answersOf = async (email: string) => {
    held.session = { user: { email } } as typeof held.session;
    const { workout, leave } = await begin([{ type: "done", workout: round("workout-1") }]);
    // Taken before this visit's own answer, so it shows what was restored from an earlier one.
    const { answers } = workout.state.get();
    workout.answer("one", `${email} wrote this`);
    leave();
    return answers;
  };
  await answersOf("ann@example.com");
  expect(await answersOf("bob@example.com")).toEqual({});
  expect(await answersOf("ann@example.com")).toEqual({ one: "ann@example.com wrote this" });
  await forgetAccount("ann@example.com");
  expect(await answersOf("ann@example.com")).toEqual({});
  held.session = undefined;
});

test("who leaves during a save is neither sent back again nor given another round", async () => {
  for (const intent of ["next", "end"] as const) {
    const { workout, leave } = await begin([{ type: "done", workout: round("first") }]);
    workout.answer("one", "My answer");
    backend.asked.length = 0;
    const saving = workout.proceed(intent);
    leave();
    await saving;
    await settle();
  }
  expect(backend.asked).toEqual([]);
  expect(left).not.toHaveBeenCalled();
});

test.for([
  ["  i'm  HERE!?. ", true],
  ["I’m here.", true],
  ["İ'm here。", true],
  ["Ｉ'ｍ　ｈｅｒｅ！", true],
  ["I'm here .", false],
  ["I am here", false],
  ["My 2 neighbors arrive on the 3rd.", true],
] as const)("%s matches: %s", ([answer, matches]) => {
  expect(matchesReference(answer, ["Here I am.", "I'm here.", "My two neighbours arrive on the third."])).toBe(matches);
});
