/*
 * Plays spoken turns against a scripted backend and checks what its receipt does to the turn:
 * failure, confirmation aloud, a changed setting, an invitation or the end of the conversation.
 * The cases differ mainly in the receipt, and the outcome is read from the reported statuses, the
 * next request and the saved turns. Waiting for the connection to settle lets the asynchronous
 * dispatch finish before anything is checked.
 */
import { afterEach, expect, test, vi } from "vitest";
import { freeChat, NO_RECOGNITION, settled } from "../played-connection.fixture";
import type { SpokenPreferenceReceipt } from "../turn-client-types";

afterEach(() => void vi.useRealTimers());

/**
 * Expected where no saved change is known; the next text belongs to a change that was saved but
 * didn't reach the live session.
 */
const NOT_CONFIRMED = "error: 操作回执不可用，请重连后查看实际状态；不会自动重复执行。";
const NOT_HEARD = "error: 操作已执行，但当前语音确认未完成。请重连；无需重复操作。";
const conversation = (requestId: string) => ({ requestId, status: "prepared", instructions: "Answer." });
const softer = {
  id: "set_volume",
  parameters: { operation: "decrease", value: null, target: "app_audio" },
  evidence: "Softer.",
};

/**
 * Each field given in the recognition replaces its neutral default, so a test states just what
 * matters to it.
 */
function say(chat: ReturnType<typeof freeChat>, recognition: object = NO_RECOGNITION, more: object = {}) {
  chat.take();
  chat.call("set_reading_extensions", {
    recognition: { ...NO_RECOGNITION, ...recognition },
    latestLearnerText: "Softer.",
    flow: "continuing",
    ...more,
  });
}

const answering = (receipt: SpokenPreferenceReceipt) =>
  freeChat({
    // The receipt is spread last, so a case can turn ok to false or replace the prepared reply.
    dispatchRecognition: async (id) => ({ ok: true, conversationReply: conversation(id), ...receipt }),
  });

// The turn's id is turn-1, so a reply for turn-9 is refused although its status is prepared.
test.each([
  ["the backend refuses", { ok: false }, NOT_CONFIRMED],
  ["no reply was prepared", { conversationReply: { ...conversation("turn-1"), status: "unavailable" } }, NOT_CONFIRMED],
  ["the reply is for another turn", { operationReply: conversation("turn-9") }, NOT_CONFIRMED],
  [
    "a saved change is refused by the model",
    { persisted: true, livePreferences: { instructions: "x", speed: 1 } },
    NOT_HEARD,
  ],
])("the words are kept and nothing is repeated when %s", async (_case, receipt, reason) => {
  const chat = answering(receipt);
  say(chat);
  await settled();
  // This rejects the live settings update in the last case. There the saved flag was already set,
  // which is why the report differs from the other three.
  chat.client.handle({ type: "error", error: { event_id: "prefs_1" } });
  await settled();
  expect(chat.reports.at(-1)).toBe(reason);
  expect(chat.saved).toMatchObject([{ user: "Softer.", unassessed: "assessment_unavailable" }]);
});

test("an impossible request is refused before the backend hears of it", () => {
  const dispatchRecognition = vi.fn();
  const chat = freeChat({ dispatchRecognition });
  // The value stays null, so this asks to set the volume without saying to what.
  const parameters = { ...softer.parameters, operation: "set" };
  say(chat, { intent: { ...softer, parameters } });
  expect(chat.reports.at(-1)).toBe("error: 识别结果未通过校验，未执行任何新操作。");
  expect(chat.saved).toMatchObject([{ user: "Softer." }]);
  expect(dispatchRecognition).not.toHaveBeenCalled();
});

test("a receipt that comes after the connection closed changes nothing", async () => {
  // The placeholder is replaced by the promise's own resolver once the backend is asked, which
  // lets the test answer after closing.
  let answer = (_receipt: SpokenPreferenceReceipt) => {};
  const chat = freeChat({ dispatchRecognition: () => new Promise((resolve) => (answer = resolve)) });
  say(chat);
  expect(chat.client.inputReady).toBe(false);
  chat.client.close();
  // Both snapshots follow the closing, so that only effects of the late receipt could make a
  // difference.
  const reports = [...chat.reports];
  const events = chat.sent.length;
  // On a current turn this receipt would fail the turn, but whether the turn is current is checked
  // first.
  answer({ ok: false });
  await settled();
  expect([chat.reports, chat.sent.length]).toEqual([reports, events]);
});

test("the backend can end the conversation", async () => {
  const conversationEnded = vi.fn();
  const chat = freeChat({
    dispatchRecognition: async () => ({ ok: true, conversationEnded: true, conversationState: { closed: true } }),
    conversationEnded,
  });
  say(chat);
  await settled();
  expect(conversationEnded).toHaveBeenCalledWith({ closed: true });
  expect(chat.reports.at(-1)).toBe("ready");
  // Ending marks the turn as saved without handing it over, so the list stays empty, and no
  // further input is taken.
  expect([chat.client.inputReady, chat.saved]).toEqual([false, []]);
  chat.client.handle({ type: "error", error: { message: "late" } });
  expect(chat.reports.at(-1)).toBe("ready");
});

test("a saved setting shapes the later replies as well", async () => {
  // The first turn takes the first receipt and the second turn the empty one, which brings no
  // instructions of its own.
  const receipts = [
    { persisted: true, deliveryInstructions: "Speak softly.", instructions: "Softer from now on." },
    {},
  ];
  const chat = freeChat({
    freeChatPolicyMode: () => undefined,
    dispatchRecognition: async (id) => ({ ok: true, conversationReply: conversation(id), ...receipts.shift() }),
  });
  for (const [intent, delivery] of [
    [softer, "Softer from now on."],
    [null, "Speak softly."],
  ]) {
    say(chat, { intent });
    await settled();
    // The receipt's own instructions come last on the first turn; on the second the kept delivery
    // instructions take that place.
    expect(chat.request().instructions?.split("\n").at(-1)).toBe(delivery);
    // The spoken answer completes the turn, so that the loop can take the next one.
    chat.speak("Like this?");
  }
});

test("a request that wasn't carried out leaves no offer, invitation or review behind", async () => {
  const chat = answering({ recognitionExecution: { routing: { status: "unsupported" } } });
  say(chat, { intent: softer });
  await settled();
  expect(chat.client.turns[0]).toMatchObject({ extensions: [], requestedContent: false });
  expect(chat.request().instructions).toContain('"status":"unsupported"');
});

const anything = {
  query: "a story",
  mode: "any",
  requested: true,
  unseenOnly: false,
  subjects: [],
  excludedSubjects: [],
};

// With a query the call turns into a card search, so the onboarding answer has to be kept on the
// turn itself. Without one it stays among the call's arguments.
test.each([
  ["during a review", {}, undefined],
  ["before there is a review", { learningReview: () => null }, undefined],
  ["when cards come next", {}, anything],
])("a newcomer's answer to an invitation is kept %s", async (_case, session, query) => {
  const onboarding = { action: "skip", quote: "Softer." } as const;
  const chat = freeChat({
    dispatchRecognition: async (id) => {
      return { ok: true, conversationReply: conversation(id), nativeOnboarding: { onboarding, query } };
    },
    ...session,
  });
  say(chat);
  await settled();
  const nothing = { extensions: [], requested: true, unseenOnly: false, expressionHelp: null, preferenceUpdate: null };
  // The answer to the search carries no onboarding, so the saved one can't come from here.
  if (query) chat.call("set_reading_extensions", nothing);
  chat.speak("All right.");
  expect(chat.saved).toMatchObject([{ assistant: "All right.", onboarding }]);
});

/**
 * The phase makes this a reply to be spoken at once; any other phase would store its text for
 * later.
 */
const operationReply = { requestId: "turn-1", status: "prepared", phase: "acknowledgement", instructions: "Say done." };

test("an operation is confirmed aloud before the reply, which begins with it", async () => {
  const chat = answering({ operationReply });
  say(chat, { intent: softer });
  await settled();
  // The confirmation is generated outside the conversation and with empty input, so it can draw on
  // its instructions alone.
  expect(chat.request()).toMatchObject({ conversation: "none", instructions: "Say done.", input: [], tools: [] });
  expect(chat.client.inputReady).toBe(false);
  const content = [{ type: "output_audio", transcript: "Done." }];
  chat.end([{ type: "message", content }]);
  await settled();
  chat.speak("What now?");
  expect(chat.saved).toMatchObject([{ assistant: "Done. What now?" }]);
  expect(chat.client.inputReady).toBe(true);
});

test.each([
  ["stays silent", (chat: ReturnType<typeof freeChat>) => chat.end([])],
  ["takes too long", () => vi.advanceTimersByTime(30_000)],
])("a confirmation that %s fails the turn", async (_case, fail) => {
  // Just the timeouts are faked. Advancing by 0 lets pending promises run without letting the
  // deadline pass.
  vi.useFakeTimers({ toFake: ["setTimeout", "clearTimeout"] });
  const chat = answering({ operationReply });
  say(chat, { intent: softer });
  await vi.advanceTimersByTimeAsync(0);
  fail(chat);
  await vi.advanceTimersByTimeAsync(0);
  expect(chat.reports.at(-1)).toBe(NOT_CONFIRMED);
  // The failure must also clear the deadline, or a leftover timer could still fire after the turn.
  expect(vi.getTimerCount()).toBe(0);
});
