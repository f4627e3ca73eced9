/*
 * Checks the JSON that a model gets back after a faulty call, by parsing it again and comparing
 * its parts. The first test passes arguments with faults at two levels, the second varies only the
 * issue's path and scope.
 */
import { expect, test } from "vitest";
import { nativeRecognitionValidationFeedback } from "./recognition-feedback";

const schema = {
  properties: {
    recognition: { type: "object" },
    flow: { type: "string", enum: ["continuing"] },
    profile: { anyOf: [{ type: "null" }, { type: "object" }] },
  },
  required: ["recognition", "flow"],
};

test("the model reads what its call may hold, what it misplaced and what is missing", () => {
  // flow belongs at the root and signals in the recognition; each is put on the wrong level here,
  // so both misplaced lists have something to report.
  const recognition = { intent: { id: "practice_review" }, flow: "continuing" };
  const issues = [{ path: ["intent", "parameters"], code: "invalid_type", message: "Required" }];
  const feedback = JSON.parse(nativeRecognitionValidationFeedback(issues, { recognition, signals: [] }, schema));
  expect(Object.keys(feedback)).toEqual([
    "contract",
    "allowedRootFields",
    "requiredRootFields",
    "fieldHierarchy",
    "misplacedRecognitionFields",
    "requiredObjectFields",
    "transportField",
    "requiredIntentFields",
    "issues",
    "misplacedRootFields",
  ]);
  expect(feedback).toMatchObject({
    allowedRootFields: ["recognition", "flow", "profile"],
    requiredRootFields: ["recognition", "flow"],
    misplacedRecognitionFields: ["flow"],
    misplacedRootFields: ["signals"],
    issues: [{ path: "recognition.intent.parameters", code: "invalid_type", message: "Required" }],
  });
  expect(feedback.requiredIntentFields).toEqual(
    ["id", "parameters", "evidence", "parameters.quote", "parameters.source"].map(
      (name) => `recognition.intent.${name}`,
    ),
  );
  const { recognition: shape, ...others } = feedback.fieldHierarchy;
  // One for every intent in the contract's union, so adding or removing an intent changes this
  // number.
  expect(shape.properties.intent.properties.id.enum).toHaveLength(22);
  // latestLearnerText is listed though the schema doesn't declare it, anyOf is reduced to its
  // branches' types, and only flow keeps its enum.
  expect(others).toEqual({
    latestLearnerText: { type: "string" },
    flow: { type: "string", enum: ["continuing"] },
    profile: { type: ["null", "object"] },
  });
});

test("paths begin where the fault is", () => {
  const path = (steps: PropertyKey[], scope?: "root") =>
    JSON.parse(nativeRecognitionValidationFeedback([{ path: steps, message: "" }], {}, undefined, scope)).issues[0]
      .path;
  expect([path([]), path(["flow"], "root"), path(["evidence", "freeTalkGoalHits", 0, "goalId"], "root")]).toEqual([
    "recognition",
    "flow",
    "evidence.freeTalkGoalHits.0.goalId",
  ]);
});
