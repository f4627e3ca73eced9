/*
 * Plays turns against a connection and checks what follows when the model's silent answer can't be
 * used. A case takes a turn, lets the model answer through `call` or `end`, and then reads what
 * was sent, saved and reported. A turn has one repair: the first unusable answer leads to another
 * request, the second gives the turn up. Free chat asks for missing words in a request of their
 * own, while an article has the question heard again once and then goes on under a placeholder.
 */
import { afterEach, expect, test, vi } from "vitest";
import { freeChat, NO_RECOGNITION, plainTool, playedConnection, settled } from "../played-connection.fixture";
import { FOR_LEARNER } from "../realtime-errors";

// Fake timers stay installed until they are undone, so the one test that uses them would leave a
// stopped clock to the tests after it.
afterEach(() => void vi.useRealTimers());

const READING = "set_reading_extensions";
const sound = { recognition: NO_RECOGNITION, latestLearnerText: "I go.", flow: "continuing" };
const { flow: _flow, ...withoutFlow } = sound;
const { latestLearnerText: _text, ...withoutWords } = sound;

test.each([
  ["a required field is missing", withoutFlow, "flow"],
  ["a field isn't declared", { ...sound, facts: [] }, ""],
  ["the flow has another value", { ...sound, flow: "ending" }, "flow"],
  ["the recognition is incomplete", { ...sound, recognition: {} }, "recognition.intent"],
  ["goals are reported that nobody asked for", { ...sound, evidence: { freeTalkGoalHits: null } }, "evidence"],
])("the model is asked once more when %s, and learns what was wrong", async (_case, values, path) => {
  const chat = freeChat();
  chat.take();
  chat.call(READING, values);
  const [output] = chat.outputs();
  expect(output?.ok).toBe(false);
  expect(JSON.parse(String(output?.error)).issues[0].path).toBe(path);
  // The same error text goes two ways: as the output of the refused call and in the instructions
  // of the next request.
  expect(chat.request().instructions).toContain(`METADATA REPAIR: ${output?.error}`);

  // The refused call already gave the words, and `hearLearner` keeps them when a later call has
  // none. So this call may leave them out without setting off a caption request.
  chat.call(READING, withoutWords);
  await settled();
  expect(chat.client.turns).toMatchObject([{ user: "I go." }]);
  expect(chat.request().output_modalities).toEqual(["audio"]);
});

test("a second unusable answer saves the words unassessed, and the next take works", async () => {
  const chat = freeChat();
  chat.take();
  chat.call(READING, withoutFlow);
  chat.call(READING, withoutFlow);
  // `refuseCalls` answers a call before it looks at `repairUsed`, so the call that ends the turn
  // gets its output too. The two requests are the first silent one and its repair.
  expect(chat.outputs()).toMatchObject([{ ok: false }, { ok: false }]);
  expect(chat.requests()).toHaveLength(2);
  expect(chat.saved).toMatchObject([{ user: "I go.", assistant: "", unassessed: "assessment_unavailable" }]);
  expect(chat.reports.slice(-2)).toEqual([
    "ready",
    "notice: The AI returned incomplete response data. Your words are waiting to be saved; this turn was not assessed.",
  ]);
  // "ready" was reported, yet input stays closed while the words wait to be saved. The
  // acknowledgement has to name the turn.
  expect(chat.client.inputReady).toBe(false);
  chat.client.acknowledgeReview("turn-1");
  chat.take();
  chat.call(READING, sound);
  await settled();
  expect(chat.request()).toMatchObject({ output_modalities: ["audio"], metadata: { free_chat_turn: "turn-2" } });
});

test("words that stay unsaved for half a minute end the connection", async () => {
  // The clock is replaced before the chat exists, so that the timer for unsaved words runs on it:
  // 29,900 ms leave the notice standing, 100 more reach the limit.
  vi.useFakeTimers();
  const chat = freeChat();
  chat.take();
  chat.call(READING, withoutFlow);
  chat.call(READING, withoutFlow);
  await vi.advanceTimersByTimeAsync(29_900);
  expect(chat.reports.at(-1)).toMatch(/^notice/);
  await vi.advanceTimersByTimeAsync(100);
  expect(chat.reports.at(-1)).toBe("error: Speaking review progress could not be synced. Please reconnect.");
});

test.each([
  ["no call", []],
  [
    "two calls",
    [
      { type: "function_call", name: READING, call_id: "1" },
      { type: "function_call", name: READING, call_id: "2" },
    ],
  ],
  ["a tool that wasn't offered", [{ type: "function_call", name: "other", call_id: "1", arguments: "{}" }]],
  ["arguments that are no JSON", [{ type: "function_call", name: READING, call_id: "1", arguments: "{" }]],
])("an answer with %s costs the turn's one repair", (_case, output) => {
  const chat = freeChat();
  chat.take();
  chat.end(output);
  // Each call found in the answer gets its own output: none, two, one and one in these cases.
  expect(chat.outputs()).toHaveLength(output.length);
  expect(chat.request()).toMatchObject({ tools: [{ name: READING }] });
  // No words were heard in either answer, so nothing waits to be saved and input opens at once.
  chat.end([]);
  expect(chat.reports.at(-1)).toBe("notice: The AI returned incomplete response data. No complete reply is available.");
  expect(chat.client.inputReady).toBe(true);
});

test("words that are missing alone are asked for outside the conversation, and the open call goes on", async () => {
  const dispatchRecognition = vi.fn(freeChat().session.dispatchRecognition);
  const chat = freeChat({ dispatchRecognition });
  chat.take();
  chat.call(READING, withoutWords);
  // An output would close the call. It stays open because only the words are missing, and its
  // recognition is used once they arrive.
  expect(chat.outputs()).toEqual([]);
  expect(chat.request()).toMatchObject({
    conversation: "none",
    input: [{ type: "item_reference", id: "audio-1" }],
    tools: [{ name: "repair_learner_caption" }],
  });
  chat.call("repair_learner_caption", { latestLearnerText: " I goes. " });
  await settled();
  expect(dispatchRecognition.mock.calls[0]?.slice(1, 3)).toEqual([NO_RECOGNITION, "I goes."]);
  expect(chat.client.turns).toMatchObject([{ user: "I goes." }]);
  expect(chat.outputs()).toMatchObject([{ ok: true }]);
});

test("where nobody spoke, no turn is left, and the next take has the conversation as it was", async () => {
  const chat = freeChat();
  chat.take();
  // Blank words say that nobody spoke and end the take at once. In the second take they are left
  // out, so they are asked for first, and the blank reply then says the same.
  chat.call(READING, { ...sound, latestLearnerText: " " });
  chat.take();
  chat.call(READING, withoutWords);
  chat.call("repair_learner_caption", { latestLearnerText: "" });
  const deleted = chat.sent.flatMap(({ item_id: id, type }) => (type === "conversation.item.delete" ? [id] : []));
  expect(deleted).toEqual(["audio-1", "audio-2"]);
  expect([chat.saved, chat.outputs()]).toEqual([[], []]);
  expect(chat.reports.slice(-2)).toEqual(["ready", "nobody spoke"]);
  chat.take();
  chat.call(READING, sound);
  await settled();
  expect(chat.request()).toMatchObject({ output_modalities: ["audio"], metadata: { free_chat_turn: "turn-3" } });
});

test.each([
  [{ code: FOR_LEARNER, message: "There is no credit left." }, "There is no credit left."],
  [{ code: "audio_unintelligible", message: "E_DECODE 0x2" }, "nobody spoke"],
])("where nobody could hear a take, the learner reads why if that was written for them: %j", (error, told) => {
  const chat = freeChat();
  chat.take();
  // The failure comes before the call and is told only once the call shows that nobody spoke.
  chat.client.handle({ type: "conversation.item.input_audio_transcription.failed", item_id: "audio-1", error });
  chat.call(READING, { ...sound, latestLearnerText: "" });
  expect(chat.reports.slice(-2)).toEqual(["ready", told]);
});

test("words that stay missing give the turn up", () => {
  const chat = freeChat();
  chat.take();
  chat.call(READING, withoutWords);
  // The words are good, but the undeclared `language` makes `repairedCaption` drop the whole
  // answer. `requestCaption` has already used the turn's repair, so nothing more is asked.
  chat.call("repair_learner_caption", { latestLearnerText: "I go.", language: "en" });
  expect(chat.saved).toEqual([]);
  expect(chat.client.turns).toMatchObject([{ failed: true, inputCaptionUnavailable: true }]);
  expect(chat.client.inputReady).toBe(true);
});

test("a question about an article is heard again once, then answered under a placeholder", () => {
  const reader = playedConnection({ daily: { compiled: () => false, connection: () => "", dispatch: vi.fn() } }, [
    plainTool,
  ]);
  reader.take();
  const message = { type: "message", id: "stray" };
  const call = { type: "function_call", name: READING, call_id: "1", arguments: '{"extensions":[]}' };
  reader.end([message, call]);
  expect(reader.sent).toContainEqual({ type: "conversation.item.delete", item_id: "stray" });
  // The same call is refused the first time and accepted now, because `captionMissed` is set.
  reader.end([call]);
  reader.speak("Because.");
  expect(reader.saved).toMatchObject([{ user: "[Voice question: transcription unavailable]", assistant: "Because." }]);
  expect(reader.reports).toContain(
    "notice: The question could not be transcribed. Its audio answer will still be saved.",
  );
});

test("outside free chat a second unusable answer ends the connection", () => {
  const reader = playedConnection({ daily: { compiled: () => false, connection: () => "", dispatch: vi.fn() } });
  reader.client.sendText("Why?");
  reader.call(READING, {});
  expect(reader.request().tools).toMatchObject([{ name: READING }, { name: "find_free_chat_cards" }]);
  reader.call(READING, {});
  expect(reader.reports.at(-1)).toBe("error: The reply could not be prepared. Please retry.");
});
