/*
 * Checks, for short scripted talks, which message counts as the question, which as the answer to
 * it, and which as the newest prompt. Each message's id is its script line, so the expected values
 * are just lines of the script.
 */
import { expect, test } from "vitest";
import type { ChatMessage } from "../chat/chat-message";
import { latestPrompt, practiceQuestion } from "./practice-question";

/** Coach's words as they stand, the learner's behind a ">", cards in brackets. */
const talk = (...lines: string[]) =>
  lines.map((line): ChatMessage => {
    // The id keeps the ">" that the content loses, so an expected answer reads ">one".
    const message = { id: line, role: "assistant", content: line, createdAt: "" } as const;
    if (line.startsWith(">")) return { ...message, role: "user", content: line.slice(1) };
    return line === "[end]"
      ? { ...message, activity: null }
      : line === "[card]"
        ? { ...message, picture: {} as never }
        : message;
  });

// "[end]" has a null activity: not undefined, so the question is dropped, yet falsy, so it still
// counts as the newest prompt.
test.for<[lines: string[], question: string | undefined, answer: string | undefined, prompt: string | undefined]>([
  [[], undefined, undefined, undefined],
  [["One?"], "One?", undefined, "One?"],
  [["One?", ">1", "Almost.", ">one", "Right!"], "One?", ">one", "Right!"],
  [["One?", ">1", "Right!", ">Next question"], undefined, undefined, "Right!"],
  [["One?", ">1", "Right!", ">下一题", "Two?"], "Two?", undefined, "Two?"],
  [["One?", ">1", "[card]"], undefined, undefined, "One?"],
  [["One?", ">1", "[end]"], undefined, undefined, "[end]"],
])("%j", ([lines, question, answer, prompt]) => {
  const messages = talk(...lines);
  const { target, user } = practiceQuestion(messages);
  expect([target?.id, user?.id, latestPrompt(messages)?.id]).toEqual([question, answer, prompt]);
});
