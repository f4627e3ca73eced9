import { describe, expect, test, vi } from "vitest";
import type { FreeChatMessage, FreeChatSessionState } from "../../learning/free-chat-state";
import { type AutoVoiceSnapshot, chatEntryVoice } from "./auto-voice";
import { backgroundReviewView, preparedReviewAction } from "./background-review";
import { freeChatDisplayMessages, withConnectionGreeting } from "./display-messages";
import { keepUnchanged } from "./kept-messages";
import { freeChatLoopChoices, freeChatLoopPreparing, readFreeChatLoopEntry } from "./loop-entry";
import { messageRows } from "./message-rows";
import { waitForFreeChatOpening } from "./opening-wait";
import { receiveFreeChatTurn } from "./turn-stream";

const message = (id: string, position?: number, content = id): FreeChatMessage => ({
  id,
  role: id.startsWith("u_") ? "user" : "assistant",
  content,
  position,
});
const turn = (id: string, user = `${id}?`, assistant = `${id}!`) => ({ id, user, assistant });
const stored = [message("u_1", 0), message("a_1", 0.5), message("u_2", 1), message("a_2", 1.5)];
const pending = { requestId: "typed", text: "And?" };
const places = (messages: readonly FreeChatMessage[]) =>
  messages.map(({ id, position }) => `${id} ${Math.round(Number(position) * 100) / 100}`).join(", ");

test.each([
  ["after what is stored", stored, [turn("x")], "u_x 2.5, a_x 3, u_typed 3.5"],
  ["in an empty chat", [], [turn("x"), turn("y")], "u_x 0, a_x 0.5, u_y 1, a_y 1.5, u_typed 2"],
  [
    "before a turn that has its place",
    [message("a_0", 2), message("u_z", 3)],
    [turn("x"), turn("y"), turn("z")],
    "a_0 2, u_x 2.2, a_x 2.4, u_y 2.6, a_y 2.8, u_z 3, a_z 3.5, u_typed 4",
  ],
  ["without words that nobody wrote down", [], [turn("x", "")], "a_x 0.5, u_typed 1"],
])("live turns stand %s", (_case, messages, turns, expected) => {
  expect(places(freeChatDisplayMessages(messages, turns, pending)).endsWith(expected)).toBe(true);
});

test("the spoken greeting stands after what is stored, until the same words are stored", () => {
  const greeted = withConnectionGreeting(stored, " Hello! ");
  expect(places(freeChatDisplayMessages(greeted, [turn("x")], pending))).toContain(
    "connection_greeting 1.75, u_x 2.75, a_x 3.25, u_typed 3.75",
  );
  expect(withConnectionGreeting(stored, "a_2 ")).toBe(stored);
});

test("while the coach speaks, only that row becomes another object", () => {
  const rowsOf = messageRows();
  const first = rowsOf(stored, "", [turn("x", "Hm?", "We")], undefined);
  const second = rowsOf(stored, "", [turn("x", "Hm?", "Well")], undefined);
  expect(second.map((row, index) => row === first[index])).toEqual([true, true, true, true, true, false]);
  expect(second.at(-1)).toEqual({ ...first.at(-1), content: "Well" });
  const copies = stored.map((row) => ({ ...row }));
  expect(keepUnchanged(stored, copies)).toBe(stored);
  expect(rowsOf([...copies, message("u_x", 2, "Hm?")], "", [turn("x", "Hm?", "Well")], undefined)[3]).toBe(stored[3]);
});

test.each([
  ["at once", 0, 1],
  ["after a while", 3, 4],
  ["never", 99, 26],
])("the coach's first words come %s", async (_case, pendingReads, reads) => {
  let read = 0;
  const ask = async () => ({ openingStatus: read++ < pendingReads ? "pending" : "ready" });
  await waitForFreeChatOpening(ask, { wait: async () => {} });
  expect(read).toBe(reads);
});

describe("voice connects by itself", () => {
  const snapshot: AutoVoiceSnapshot = {
    enabled: true,
    foreground: true,
    busy: false,
    saving: false,
    reviewPending: false,
    status: "idle",
  };
  const cardReview = { sessionId: "tea", status: "offered", autoStart: true };
  const back = (enabled: boolean) => ({ id: "visit", enabled });
  const leftBehind = { reviewSessionId: "tea", returnId: "visit" };

  test.each([
    ["for a new visit, and greets", {}, {}, [true]],
    ["without a greeting when it goes on", { resumeVoice: true }, {}, [false]],
    ["for a card's review", { cardReview }, {}, [false]],
    ["after a card", { cardVoiceReturn: back(true), resumeVoice: true }, {}, [true]],
    ["not after a card that was read", { cardVoiceReturn: back(false) }, {}, []],
    ["not for what an earlier visit left behind", { cardReview, cardVoiceReturn: back(true) }, leftBehind, []],
    ["for it when the learner comes from there", { cardReview }, { ...leftBehind, resumeFromMaterial: true }, [false]],
    ["not while something is under way", { busy: true }, {}, []],
    ["not when it failed just now", { status: "error" }, {}, []],
  ] as [string, Partial<AutoVoiceSnapshot>, object, boolean[]][])("%s", async (_case, given, entry, greetings) => {
    const connect = vi.fn();
    const autoVoice = chatEntryVoice({ resumeFromMaterial: false, ...entry });
    // Asked twice, it connects once; so it does after voice has ended again.
    for (const _time of [1, 2, 3]) {
      autoVoice.resume({ ...snapshot, ...given }, () => true, connect)?.();
      autoVoice.resume({ ...snapshot, ...given }, () => true, connect);
      await Promise.resolve();
    }
    expect(connect.mock.calls.flat()).toEqual(greetings);
  });
});

describe("a streamed answer", () => {
  const state = { sessionId: "s" } as FreeChatSessionState;
  const words = { type: "text", text: "Hi" };
  const saved = { type: "state", state };
  const read = (events: object[], current = () => true) =>
    receiveFreeChatTurn(async (onEvent) => events.forEach((event) => void onEvent({ ...event })), vi.fn(), current);

  test("ends with the saved conversation", async () => {
    await expect(read([words, { type: "text", text: "Hi there" }, saved])).resolves.toBe(state);
  });

  test.each([
    ["The reply stream ended before its saved state arrived.", [words]],
    ["Invalid streamed reply order.", [saved, words]],
    ["Invalid streamed reply order.", [{ type: "text" }]],
    ["Invalid final reply state.", [saved, saved]],
    ["Unknown reply stream event.", [{ type: "delta" }]],
    ["Could not complete the reply.", [saved, { type: "error", error: "", code: "busy" }]],
    ["Too much", [{ type: "error", error: "Too much" }]],
  ])("fails: %s", async (failure, events) => {
    await expect(read(events)).rejects.toThrow(failure);
  });

  test("isn't for a conversation that has moved on", async () => {
    await expect(read([], () => false)).rejects.toThrow("The conversation changed.");
  });
});

describe("a review that is prepared in the background", () => {
  const preparation = { requestId: "r", background: true };
  const done = { ...preparation, status: "completed", fullyPrepared: true };
  const view = (reviewPreparation: object, more: object = {}) =>
    backgroundReviewView({ messages: [], ...more, reviewPreparation } as never);

  test.each([
    [preparation, { status: "waiting", poll: true }, "prepare"],
    [{ ...preparation, status: "running" }, { poll: true }, undefined],
    [{ ...done, targetCount: 2 }, { poll: false, ready: true, empty: false }, "start"],
    [{ ...done, targetCount: 0 }, { ready: false, empty: true }, undefined],
    [done, { ready: false, empty: false }, undefined],
    [{ ...done, fullyPrepared: false, targetCount: 2 }, { poll: false, ready: false, empty: false }, undefined],
  ])("%o", (given, expected, action) => {
    expect(view(given)).toMatchObject(expected);
    expect(preparedReviewAction(view(given))).toBe(action);
  });

  test("is no matter once the coach has answered, or while something else runs", () => {
    expect(view({ ...preparation, background: false })).toBeUndefined();
    expect(view(preparation, { requestMessages: [message("a_r")] })).toBeUndefined();
    expect(view(preparation, { closed: true })).toBeUndefined();
  });
});

test("what the backend prepares to follow is offered when it is ready, but not on the first visit", () => {
  const id = "6f1c1b7e-0f5b-4d0e-9d35-0a6b6ef5a001";
  const card = { id, title: "Tea", round: 1, more: 1 };
  const packages = {
    speakingReview: { status: "ready" },
    nextChat: { status: "ready", card },
    // Some backends write null in place of a missing field.
    freeTalk: { status: "queued", reason: null, card: null },
  };
  const answer = { enabled: true, sessionId: id, sourceIdentity: null, packages };
  const entry = readFreeChatLoopEntry(answer, id);
  expect(freeChatLoopChoices(entry)).toEqual({ review: true, nextChat: { id, title: "Tea", round: 1 } });
  expect(freeChatLoopPreparing(entry)).toBe(true);
  expect(freeChatLoopChoices({ ...entry, firstVisit: true })).toEqual({ review: false });
  expect(() => readFreeChatLoopEntry(answer, "another")).toThrow("Conversation changed. Reopen free chat.");
  const badRound = { ...answer, packages: { ...packages, nextChat: { status: "ready", card: { ...card, round: 0 } } } };
  expect(() => readFreeChatLoopEntry(badRound, id)).toThrow();
});
