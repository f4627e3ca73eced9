import { expect, test } from "vitest";
import type { FreeChatReviewSpokenTurn } from "../../learning/review/spoken-review-plan";
import { promptPolicyUnit } from "../../prompt-policy/prompt-policy";
import { freeChatDecisionDialogue, reviewDeliveryState } from "./review-delivery";
import type { ReadingTurn } from "./turn-client-types";

test("the newest finished exchanges are quoted, oldest first", () => {
  const turn = (id: string, length = 10, rest = {}) =>
    ({ id, user: id, assistant: "a".repeat(length), done: true, ...rest }) as ReadingTurn;
  const quoted = (turns: ReadingTurn[]) => freeChatDecisionDialogue(turns, "now").map(({ user }) => user);
  const skipped = [turn("f", 10, { failed: true }), turn("open", 10, { done: false }), turn("mute", 0), turn("now")];
  expect(quoted([..."12345"].map((id) => turn(id)).concat(skipped))).toEqual(["2", "3", "4", "5"]);
  expect(quoted([turn("small"), turn("big", 5990), turn("new")])).toEqual(["new"]);
  expect(quoted([turn("x", 6000)])).toEqual([]);
});

test.each([
  ["a choice", { phase: "coach", practiceMode: "choice" }, ["RV-0124"], true],
  ["the first point", { phase: "coach", first: true }, ["RV-0126", "RV-0128"], true],
  ["the next try", { phase: "coach", first: false }, ["RV-0126"], false],
  ["a question", { phase: "coach", feedback: { assessment: { kind: "clarification" } } }, ["RV-0126"], false],
  ["the end", { phase: "resume_chat", ending: "stopped" }, ["RV-0125", "RV-0127"], true],
  ["nothing to practise", { phase: "resume_chat", ending: "no_targets" }, ["RV-0125", "RV-0127"], false],
] as const)("how to deliver %s", (_name, spoken, units, isolateInput) => {
  expect(reviewDeliveryState(spoken as unknown as FreeChatReviewSpokenTurn)).toEqual({
    control: units.map((unit) => promptPolicyUnit(unit)).join("\n"),
    isolateInput,
  });
});

test("an assessment is told as what it was", () => {
  const tell = (kind: string) =>
    reviewDeliveryState({
      phase: "coach",
      first: false,
      feedback: { assessment: { kind } },
    } as FreeChatReviewSpokenTurn);
  const supported = tell("supported_success");
  expect(supported.isolateInput).toBe(true);
  for (const part of ["supported_success", promptPolicyUnit("RV-0131"), promptPolicyUnit("RV-0132")])
    expect(supported.control).toContain(part);
  expect(tell("needs_work").control).toContain(promptPolicyUnit("RV-0130"));
  expect(tell("needs_work").control).not.toContain(promptPolicyUnit("RV-0132"));
});
