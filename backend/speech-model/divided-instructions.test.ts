import { expect, test } from "vitest";
import { promptText } from "../../src/prompt-policy/prompt-text";
import { EARLIER_TALK } from "../free-chat/earlier-talk";
import { dividedInstructions } from "./divided-instructions";

test("what was said before is told as a talk, also where only one of the two has spoken", () => {
  const earlier = EARLIER_TALK + JSON.stringify([{ learner: "I have a dog.", you: "Oh!" }]);
  const recent = [{ assistant: "What is his name?" }, { user: "Rex.", assistant: "Nice!" }, { user: "Hello?" }];
  const instructions = `Be kind.\n${earlier}${promptText("recentDialogue")}${JSON.stringify(recent)}`;
  const { rules, talk, now } = dividedInstructions(instructions);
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
