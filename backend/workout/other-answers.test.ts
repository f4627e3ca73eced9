/*
 * Puts one round with a choose and a rewrite exercise through withOtherAnswers, against a local
 * model server whose reply is set anew for each case. The round itself is shared by all cases, so
 * they hold only while withOtherAnswers returns a copy and leaves its input as it was.
 */
import { afterAll, beforeAll, expect, test } from "vitest";
import { modelMind } from "../mind/model-mind";
import { type ModelServer, modelServer } from "../mind/model-server.fixture";
import { withOtherAnswers } from "./other-answers";
import type { KeptRound } from "./workout-rounds";

let server: ModelServer;
beforeAll(async () => {
  server = await modelServer();
});
afterAll(() => server.close());

const shown = "My sister works in a hospital.";
const wordings = ["My sister works at a hospital.", "My sister has a job in a hospital."];
const exercise = {
  prompt: "",
  sourceQuote: "My sister work in a hospital.",
  acceptedAnswers: [shown],
  explanation: "",
  evidenceIds: [],
};
const content = {
  title: "",
  summary: "",
  estimatedMinutes: 2,
  focus: [],
  exercises: [
    { ...exercise, id: "exercise_01", type: "choose" as const },
    { ...exercise, id: "exercise_02", type: "rewrite" as const },
  ],
};
const round: KeptRound = { workout: { id: "workout-1", status: "open", content }, said: [] };

// The repeats differ from the learner's sentence and from the shown answer just in capitals and
// the full stop, so neither may count as another wording. A server error must leave the round
// usable with its one answer.
test.each([
  ["finds", { 1: wordings }, wordings],
  ["only repeats", { 1: ["my sister work in a hospital", "My sister works in a hospital"] }, []],
  ["fails to find", { status: 500 }, []],
])("a written exercise takes the other wordings that a model %s", async (_name, answer, others) => {
  server.answers = () => answer;
  const { workout } = await withOtherAnswers(
    modelMind({ thinker: { url: server.url, model: "m" } }, () => {}),
    round,
  );
  expect(workout.content.exercises.map(({ acceptedAnswers }) => acceptedAnswers)).toEqual([
    [shown],
    [shown, ...others],
  ]);
});
