/*
 * Checks, table by table, what the free chat says while the learner waits. The first table gives
 * sampleChat some overrides and compares three answers about the same chat: the stage in the
 * message list, the stage at the talk button and that button's label. The second compares the
 * notes under one unanswered user message. The functions get a plain chat object, so nothing is
 * rendered.
 */
import { describe, expect, test } from "vitest";
import { messageNotes } from "./messages/message-notes";
import { sampleChat } from "./sample-chat.fixture";
import { listWaitingStage, talkBusyLabel, talkWaitingStage } from "./waiting";

/**
 * Taken from sampleChat itself, so a row that no longer fits the fixture fails the type check.
 */
type Sample = Parameters<typeof sampleChat>[0];
const choosing = { pending: true, completed: 1, total: 2, phase: "select" } as const;
/**
 * Differs from `choosing` in its phase alone. The row that uses both expects "review_select", so
 * the voice's progress goes before that of a typed review.
 */
const scanned = { ...choosing, phase: "scan" } as const;
const pending = { replyRequest: { id: "r", status: "pending" } };

test.each<[string, Sample, list: string | undefined, talk: string | undefined, label: string]>([
  ["voice is ready", {}, undefined, undefined, "Please wait…"],
  ["voice connects", { voice: { status: "connecting" } }, "voice_connect", undefined, "Connecting…"],
  [
    "the connection tells more",
    { voice: { status: "connecting", waitingStage: "audio_ready" } },
    "audio_ready",
    "audio_ready",
    "Connecting…",
  ],
  ["the coach thinks", { voice: { status: "thinking" } }, "response_wait", "response_wait", "Preparing reply…"],
  ["a reply is being made", { state: pending }, "response_wait", "response_wait", "Preparing reply…"],
  ["a step is under way", { working: true }, "operation_wait", "operation_wait", "Preparing reply…"],
  ["the coach speaks", { voice: { status: "speaking" } }, undefined, undefined, "Playing reply…"],
  ["a turn is being saved", { voice: { saving: true } }, undefined, undefined, "Saving reply…"],
  ["the last reply is heard again", { replaying: true }, undefined, undefined, "Replaying…"],
  ["a review is prepared", { preparingReview: true, working: true }, undefined, "review_scan", "Preparing review…"],
  [
    "voice prepares a review",
    { voice: { status: "thinking", preparingReview: true, reviewProgress: choosing }, typedReviewProgress: scanned },
    undefined,
    "review_select",
    "Preparing review…",
  ],
])("says what is awaited while %s", (_case, sample, list, talk, label) => {
  // The list and the button can differ for the same chat: a connecting voice shows "voice_connect"
  // in the list alone, a review in preparation shows its stage at the button alone.
  const chat = sampleChat(sample);
  expect([listWaitingStage(chat), talkWaitingStage(chat), talkBusyLabel(chat, "en")]).toEqual([list, talk, label]);
});

describe("under a message", () => {
  const asked = { id: "u_r", role: "user", content: "Hello", unansweredRequestId: "r" } as const;
  // Three rows share this text: with work under way it is "sending", without it "unconfirmed", and
  // once the message itself is in the list the delivery note goes.
  const sendingText = { text: "Hello", requestId: "r", preserveDraft: false };
  const preparation = { requestId: "r", background: true };

  test.each<[string, Sample, ReturnType<typeof messageNotes>]>([
    ["a text is on its way", { sendingText, working: true, messages: [] }, { delivery: "sending", reply: "retry" }],
    ["nobody knows whether it arrived", { sendingText, messages: [] }, { delivery: "unconfirmed", reply: "retry" }],
    ["the backend has it", { sendingText, messages: [asked] }, { reply: "retry" }],
    ["its reply is being made", { state: pending }, { reply: "pending" }],
    [
      "its reply waits for a review",
      { state: { reviewPreparation: { requestId: "r" } } },
      { reply: "continue-review" },
    ],
    [
      "that review found nothing",
      { state: { reviewPreparation: { ...preparation, status: "completed", fullyPrepared: true, targetCount: 0 } } },
      {},
    ],
    ["the conversation is over", { state: { closed: true } }, {}],
  ])("stands how it gets on: %s", (_case, sample, notes) => {
    expect(messageNotes(asked, sampleChat(sample))).toEqual(notes);
  });
});
