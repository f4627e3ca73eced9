/*
 * Checks the decision tool that is built from a session's own tool, the schemas for goal evidence
 * and goal plans, and the counting of goals across utterances. The schema tests set accepted
 * values beside altered ones. The counting test hands the earlier receipts in with each call,
 * since the function keeps no state between calls.
 */
import { expect, test } from "vitest";
import {
  freeTalkGoalPlanSchema,
  freeTalkGoalProgress,
  nativeFreeTalkGoalEvidenceSchema,
  unifiedNativeDecisionTool,
} from "./free-talk-goals";

/**
 * Declares flow as a number and the profile's response as an object, unlike the unified tool, so a
 * test can see both being replaced.
 */
const reading = (required: string[], fields = {}) => ({
  type: "function" as const,
  name: "set_reading_extensions",
  parameters: {
    type: "object",
    properties: {
      extensions: { type: "array" },
      profile: { anyOf: [{ type: "null" }, { properties: { question: {}, response: { type: "object" } } }] },
      flow: { type: "number" },
      recognition: { type: "object" },
      ...fields,
    },
    required,
    additionalProperties: false,
  },
});

test("one tool decides an ordinary turn", () => {
  const session = reading(["extensions", "profile", "latestLearnerText"], { latestLearnerText: { type: "string" } });
  const tool = unifiedNativeDecisionTool([session], { goalEvidenceEnabled: true });
  // The order matters here: kept fields stay in the order the session declares them, then flow and
  // evidence are appended. The session's own flow and extensions are dropped.
  expect(Object.keys(tool?.parameters?.properties ?? {})).toEqual([
    "profile",
    "recognition",
    "latestLearnerText",
    "flow",
    "evidence",
  ]);
  // Of the session's required fields only latestLearnerText is carried over, so profile becomes
  // optional. The narrowing of response reaches into each branch of anyOf and leaves the null
  // branch as it was.
  expect(tool?.parameters).toMatchObject({
    properties: {
      profile: { anyOf: [{ type: "null" }, { properties: { response: { type: "null" } } }] },
      flow: { type: "string" },
    },
    required: ["latestLearnerText", "recognition", "flow", "evidence"],
    additionalProperties: false,
  });
  expect(
    unifiedNativeDecisionTool([{ name: "set_reading_extensions", parameters: { properties: {} } }]),
  ).toBeUndefined();
});

test("goal evidence says outright when no goal was reached", () => {
  const valid = (value: unknown) => nativeFreeTalkGoalEvidenceSchema.safeParse(value).success;
  const hit = { goalId: "g", evidence: "I went there", reason: null };
  expect([{ freeTalkGoalHits: null }, { freeTalkGoalHits: [hit] }].map(valid)).toEqual([true, true]);
  const { reason: _reason, ...unexplained } = hit;
  // In turn: the key is missing, an unknown key is added, six hits exceed the limit of five, and a
  // hit lacks its reason, which may be null but not left out.
  const faults = [{}, { freeTalkGoalHits: null, more: 1 }, Array(6).fill(hit), [unexplained]];
  expect(faults.map((value) => valid(Array.isArray(value) ? { freeTalkGoalHits: value } : value))).not.toContain(true);
});

test("a plan has five goals of its own", () => {
  // The extra note is accepted because goals are loose objects, while materialIds has to be
  // present and empty.
  const goal = (id: string) => ({
    id,
    objective: "Tell",
    hitCriteria: ["Says it"],
    materialIds: [] as string[],
    note: 1,
  });
  const plan = (goals: object[]) =>
    freeTalkGoalPlanSchema.safeParse({
      schemaVersion: 1,
      kind: "first_visit",
      title: "Hello",
      direction: "Meet",
      objective: "Talk",
      target: { metric: "effective_learner_expressions", count: 5 },
      goals,
    }).success;
  const goals = ["a", "b", "c", "d"].map(goal);
  expect(plan([...goals, goal("e")])).toBe(true);
  // There are five goals, but only four different ids.
  expect(plan([...goals, goal("a")])).toBe(false);
  expect(plan([...goals, { ...goal("e"), materialIds: ["m"] }])).toBe(false);
});

test("every utterance counts once, towards one goal, until five are reached", () => {
  const receipt = (n: number, item = n) => ({
    goalId: "a",
    evidence: "yes",
    reason: null,
    requestId: `r${n}`,
    userItemId: `i${item}`,
    at: "then",
  });
  // The hit for x is passed over as no goal of the plan, so b is the first that qualifies. The hit
  // for a then counts for nothing, as one utterance serves one goal.
  const say = (previous: ReturnType<typeof receipt>[], changes = {}) =>
    freeTalkGoalProgress({
      previous,
      stopped: false,
      utterance: "I did",
      requestId: "r9",
      userItemId: "i9",
      hits: ["x", "b", "a"].map((goalId) => ({ goalId, evidence: "I did", reason: null })),
      goalIds: ["a", "b"],
      now: "now",
      ...changes,
    });
  const four = [1, 2, 3, 4].map((n) => receipt(n));
  // The fifth receipt has a request of its own but shares item i1 with the first, so it is
  // dropped. Four remain, and the new utterance makes the fifth.
  const reached = say([...four, receipt(5, 1)]);
  expect(reached).toMatchObject({ count: 5, target: 5, completed: true });
  expect(reached.receipts.at(-1)).toMatchObject({ goalId: "b", requestId: "r9", at: "now" });
  // Each change alone keeps the new utterance from counting: the activity has ended, the words are
  // blank, the request or the item was counted before, or no goal is left to match.
  for (const change of [
    { stopped: true },
    { utterance: " " },
    { requestId: "r1" },
    { userItemId: "i2" },
    { goalIds: [] },
  ])
    expect(say(four, change)).toMatchObject({ count: 4, completed: false });
  // With five receipts already there, the new one would be the sixth and is cut off, so the
  // earliest five stand.
  expect(say([...four, receipt(5)]).receipts.at(-1)).toMatchObject({ requestId: "r5" });
});
