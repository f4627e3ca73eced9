/*
 * Checks how turns are counted and when a reminder is due, each with a table of cases. The first
 * table turns short notations into messages; the second passes the number of turns directly, so
 * the two rules are tested apart.
 */
import { expect, test } from "vitest";
import type { ChatMessage } from "../chat/chat-message";
import { completedTurns, summaryReminder } from "./summary-reminder";

type Part = Partial<ChatMessage> | "user" | "coach";

/**
 * An object is spread last and overrides the defaults. Without a role of its own it counts as the
 * coach's, as the interrupted answer does.
 */
const said = (part: Part, index: number): ChatMessage => ({
  id: `${index}`,
  role: part === "user" ? "user" : "assistant",
  content: "Hello",
  createdAt: "",
  ...(typeof part === "object" && part),
});

// Several sentences in a row open one turn, and the first whole answer closes it. An activity of
// null still marks a card, since only undefined means none.
test.for<[name: string, messages: Part[], turns: number]>([
  ["an opening", ["coach"], 0],
  ["two answers", ["user", "coach", "user", "coach"], 2],
  ["two sentences with one answer", ["user", "user", "coach", "coach"], 1],
  ["an answer that was broken off, and its whole", ["user", { interrupted: true }, "coach"], 1],
  ["a picture and the end of a task in between", ["user", { picture: {} as never }, { activity: null }, "coach"], 1],
  ["a voice message without words", [{ role: "user", content: " " }, "coach"], 0],
])("%s", ([, messages, turns]) => {
  expect(completedTurns(messages.map(said))).toBe(turns);
});

const minute = 60_000;

// Continued at 12, the next reminder is due at 12 + 5 = 17 turns: 16 isn't enough, even after 90
// minutes, because the time limit no longer applies. With no turns there is no reminder, even with
// a limit of 0.
test.for<[turns: number, minutes: number, continuedAt: number | undefined, preferences: object, reason?: string]>([
  [9, 19.9, undefined, {}, undefined],
  [10, 3, undefined, {}, "turns"],
  [4, 20, undefined, {}, "minutes"],
  [16, 90, 12, {}, undefined],
  [17, 0, 12, {}, "turns"],
  [1, 0, undefined, { maxConversationTurns: 0 }, "turns"],
  [0, 60, undefined, { maxConversationTurns: 0 }, undefined],
  [50, 60, undefined, { summaryReminder: false }, undefined],
])("after %s turns in %s minutes, continued at %s, with %j: %s", (row) => {
  const [turns, minutes, continuedAt, preferences, reason] = row;
  const reminder = summaryReminder({ turns, activeMilliseconds: minutes * minute, continuedAt, preferences });
  // Without a reason the expected value is undefined itself. The minutes are whole ones.
  expect(reminder).toEqual(reason && { reason, turns, minutes: Math.floor(minutes) });
});
