/*
 * Pins down two things that the prompts rest on: which past exchanges are quoted for a decision,
 * and how a review turn is to be delivered. The dialogue tests set limits on number and length and
 * cover turns with one side missing. The delivery tests compare whole control texts and the flag
 * that keeps the conversation out of the request.
 */
import { expect, test } from "vitest";
import type { FreeChatReviewSpokenTurn } from "../../learning/review/spoken-review-plan";
import { promptText } from "../../prompt-policy/prompt-text";
import { freeChatDecisionDialogue, reviewDeliveryState } from "./review-delivery";
import type { ReadingTurn } from "./turn-client-types";

test("the newest finished exchanges are quoted, oldest first", () => {
  // The id doubles as the learner's words, so a result can be read as a list of ids; length sets
  // the size of the answer.
  const turn = (id: string, length = 10, rest = {}) =>
    ({ id, user: id, assistant: "a".repeat(length), done: true, ...rest }) as ReadingTurn;
  const quoted = (turns: ReadingTurn[]) => freeChatDecisionDialogue(turns, "now").map(({ user }) => user);
  // One turn each that failed, is still open, has no answer, has blank learner words, or is the
  // current one.
  const skipped = [
    ...[turn("f", 10, { failed: true }), turn("open", 10, { done: false }), turn("mute", 0)],
    ...[turn("unheard", 10, { user: " " }), turn("now")],
  ];
  // Five finished exchanges go in and the last four come out, so "1" is dropped and the later
  // turns don't use up a place.
  expect(quoted([..."12345"].map((id) => turn(id)).concat(skipped))).toEqual(["2", "3", "4", "5"]);
  // The answers of "new" and "big" alone add up to 10 + 5990 = 6000 characters, which is too much.
  // The quote ends there: "small" would fit but is older, and taking it would leave a gap in the
  // dialogue.
  expect(quoted([turn("small"), turn("big", 5990), turn("new")])).toEqual(["new"]);
  // The limit holds for the newest exchange too; it is left out whole, not cut short.
  expect(quoted([turn("x", 6000)])).toEqual([]);
});

test("words without an answer and what the coach has said unasked since are quoted, too", () => {
  const said = (user: string, assistant: string) => ({ id: "", user, assistant, done: true });
  // "Hello!" comes before the learner's first words and isn't quoted, whereas "Shall we practise?"
  // follows them and is. A missing side gives no key at all, not an empty string.
  const talk = [said("", "Hello!"), said("Hi.", "How are you?"), said("Fine.", ""), said("", "Shall we practise?")];
  expect(freeChatDecisionDialogue(talk, "now")).toEqual([
    { user: "Hi.", assistant: "How are you?" },
    { user: "Fine." },
    { assistant: "Shall we practise?" },
  ]);
});

// Isolation means that the reply gets no conversation input. It is off for a question, a try
// without feedback and a review without targets, where the learner's input still goes along.
test.each([
  ["a choice", { phase: "coach", practiceMode: "choice" }, ["offerChoice"], true],
  ["the first point", { phase: "coach", first: true }, ["teachPoint", "pointNotTriedYet"], true],
  ["the next try", { phase: "coach", first: false }, ["teachPoint"], false],
  ["a question", { phase: "coach", feedback: { assessment: { kind: "clarification" } } }, ["teachPoint"], false],
  ["the end", { phase: "resume_chat", ending: "stopped" }, ["closeReview", "noExerciseLeft"], true],
  ["nothing to practise", { phase: "resume_chat", ending: "no_targets" }, ["closeReview", "noExerciseLeft"], false],
] as const)("how to deliver %s", (_name, spoken, units, isolateInput) => {
  // The units are joined by line breaks in the order listed, so the test fixes their order as
  // well.
  expect(reviewDeliveryState(spoken as unknown as FreeChatReviewSpokenTurn)).toEqual({
    control: units.map((unit) => promptText(unit)).join("\n"),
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
  // Unlike the try without feedback above, this one is isolated although it isn't the first: the
  // assessment already says how it went.
  const supported = tell("supported_success");
  expect(supported.isolateInput).toBe(true);
  for (const part of ["supported_success", promptText("confirmSuccess"), promptText("supportedSuccess")])
    expect(supported.control).toContain(part);
  // The two kinds must not mix, or a sentence that still needs work would be praised as a success.
  expect(tell("needs_work").control).toContain(promptText("needsAdjustment"));
  expect(tell("needs_work").control).not.toContain(promptText("supportedSuccess"));
});
