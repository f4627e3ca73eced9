/*
 * Lays a few fields over the idle state for each case and checks which waiting stage comes out, if
 * any.
 */
import { expect, test } from "vitest";
import type { ChatMessage } from "../../chat/chat-message";
import { type ConversationState, noConversation } from "../conversation-session";
import { coachWaiting } from "./coach-waiting";

const said = (message: Partial<ChatMessage>): ChatMessage => ({
  id: "m",
  role: "assistant",
  content: "Hello!",
  createdAt: "",
  ...message,
});
const talk = [said({})];
/**
 * A picture from the coach doesn't count as its opening words, so the row is still due while
 * listening.
 */
const picture = said({ picture: {} as never });
/**
 * This message shows its own progress, so "thinking" brings no second sign of waiting.
 */
const take = said({ role: "user", content: "", delivery: "transcribing" });

// "speaking" gives nothing even without messages, since an opening is awaited only while listening
// or thinking.
test.for<[when: string, Partial<ConversationState>, expected: string | undefined]>([
  ["nothing has begun", {}, undefined],
  ["the engine connects", { status: "connecting", messages: talk }, "operation_wait"],
  ["the engine says more", { status: "connecting", waitingStage: "channel_wait" }, "channel_wait"],
  ["the coach hasn't said a word yet", { status: "listening", messages: [picture] }, "operation_wait"],
  ["it is the learner's turn", { status: "listening", messages: talk }, undefined],
  ["the coach thinks", { status: "thinking", messages: talk }, "response_wait"],
  ["a take is on its way", { status: "thinking", messages: [...talk, take] }, undefined],
  ["the coach speaks", { status: "speaking" }, undefined],
])("the waiting row when %s", ([, state, expected]) => {
  expect(coachWaiting({ ...noConversation, ...state })).toBe(expected);
});
