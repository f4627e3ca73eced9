/*
 * Checks how the instructions of a spoken turn are taken apart: earlier exchanges become messages
 * of a talk, and a conditional rule moves next to the data that it is about.
 */
import { expect, test } from "vitest";
import { promptText } from "../../src/prompt-policy/prompt-text";
import { EARLIER_TALK } from "../free-chat/earlier-talk";
import { dividedInstructions } from "./divided-instructions";
import { withHowThingsStand } from "./how-things-stand";

test("what was said before is told as a talk, also where only one of the two has spoken", () => {
  // These exchanges stand on the same line as their heading, while the recent ones are read from
  // the line after theirs.
  const earlier = EARLIER_TALK + JSON.stringify([{ learner: "I have a dog.", you: "Oh!" }]);
  const recent = [{ assistant: "What is his name?" }, { user: "Rex.", assistant: "Nice!" }, { user: "Hello?" }];
  const instructions =
    withHowThingsStand("Be kind.", [earlier]) + promptText("recentDialogue") + JSON.stringify(recent);
  const { rules, talk, now } = dividedInstructions(instructions);
  // Once the talk is taken out, only the heading of how things stand is left, and that alone
  // counts as nothing.
  expect([rules, now]).toEqual(["Be kind.", ""]);
  expect(talk.map(({ role, content }) => `${role}: ${content}`)).toEqual([
    "user: I have a dog.",
    "assistant: Oh!",
    "assistant: What is his name?",
    "user: Rex.",
    "assistant: Nice!",
    "user: Hello?",
  ]);
});

test("a rule for certain data stands with them, and is left out elsewhere", () => {
  // Only the last part of the name counts: the rule holds if a line of the turn contains
  // `"phase":"resume_chat"`.
  const ends = "When `spoken.phase` is `resume_chat`: Say goodbye.";
  const divided = (phase: string) =>
    dividedInstructions(
      `Be kind.\n${ends}\nElse explain.\n\nAPPLICATION REVIEW TURN DATA:\n{"spoken":{"phase":"${phase}"}}`,
    );
  expect([divided("coach"), divided("resume_chat")]).toMatchObject([
    { rules: "Be kind.\nElse explain.", now: expect.not.stringContaining(ends) },
    { rules: "Be kind.\nElse explain.", now: expect.stringMatching(/^When .* Say goodbye\.\nAPPLICATION/) },
  ]);
});
