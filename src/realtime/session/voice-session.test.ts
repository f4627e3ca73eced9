/*
 * Plays whole voice sessions against a simulated backend, network, phone line and app state, and
 * checks what a learner would see and which requests went out. A test opens a session for a free
 * chat, an article or a story, usually starts connecting without awaiting it, and then waits for a
 * status while simulated time moves on. Faults are planted in the shared fixtures: refused or held
 * requests, a broken line, a model that misbehaves. Because those objects are shared, the order in
 * which a test plants a fault, acts and lifts the fault again is part of what it checks.
 */
import { expect, onTestFinished, test, vi } from "vitest";
import { backend, keyValueStore, network, requests } from "../../../backend/test-device";
import { ApiError } from "../../api/api-error";
import { api } from "../../api/client";
import { currentAccountId } from "../../api/learner";
import { held, remember } from "../../api/session-store";
import type { FreeChatSessionState } from "../../learning/free-chat-state";
import { appRun } from "../../platform/app-run";
import { moveApp } from "../../platform/app-state.fixture";
import { REALTIME_IDLE_NOTICE } from "./connection/idle-timer";
import { askInBrowser, line, tell } from "./played-line.fixture";
import { articleVoice, bodies, freeChatVoice, newLearner, pass, storyVoice, until } from "./played-voice.fixture";
import { createFreeChatOutbox } from "./saving/free-chat-outbox";

// Vitest hoists this call above the imports, so session code that imports the app state gets the
// fixture, and moveApp can send the app to the background and back.
vi.mock("../../platform/app-state", () => import("../../platform/app-state.fixture"));

test("learner and coach talk in turns, and every turn is saved, measured and journaled", async () => {
  const chat = await freeChatVoice();
  // The second argument asks for a spoken greeting. That is why `seen` below holds a thinking and
  // a speaking before anybody has said a word.
  void chat.connect(false, true);
  await chat.reach("speaking");
  await chat.reach("ready");
  await chat.hold(3);
  // Pressing again while the first answer is still due must not begin a second take: `seen` below
  // holds a single "talking".
  chat.startTalk();
  await chat.reach("ready");
  expect(chat.sendText("And you?")).toBe(true);
  await chat.reach("ready");
  // One row each for the greeting, the spoken turn and the typed turn. Only the spoken one passes
  // through "talking" and a short "ready" before the coach thinks; the typed one goes straight to
  // "thinking".
  expect(chat.seen).toEqual([
    ...["connecting", "ready", "thinking", "speaking", "ready"],
    ...["talking", "ready", "thinking", "speaking", "ready"],
    ...["thinking", "speaking", "ready"],
  ]);

  const [spoken, typed] = chat.state().turns;
  expect(typed?.user).toBe("And you?");
  const said = [spoken, typed].flatMap((turn) => [turn?.user, turn?.assistant]);
  // The first saved message comes before both turns and is left out. The rest must be learner,
  // coach, learner, coach, with the same words that the screen shows.
  expect(
    chat.states
      .at(-1)
      ?.messages.slice(1)
      .map(({ content }: { content: string }) => content),
  ).toEqual(said);

  const meters = await bodies("voice/meter");
  expect(meters.map(({ turnId }) => turnId)).toEqual(["1", "2"]);
  // One digit of precision accepts a difference of less than 0.05 seconds. The typed turn is
  // metered too, but has no length of an utterance.
  expect(meters[0].utteranceSeconds).toBeCloseTo(3.32, 1);
  expect(meters[0].seconds).toBeGreaterThan(5);
  expect(meters[1].utteranceSeconds).toBeUndefined();

  const audit = await bodies("voice/prompt-audit");
  // Sequence numbers must run 1, 2, 3 and on without a gap or a repeat. The outgoing entries,
  // joined in that order, must equal exactly what went over the line.
  expect(audit.map(({ sequence }) => sequence)).toEqual(audit.map((_, index) => index + 1));
  const journaled = audit.filter(({ direction }) => direction === "outgoing").flatMap(({ events }) => events);
  expect(journaled).toEqual(line.sent);
  await chat.disconnect();
  expect((await bodies("chat2/connection-health")).map(({ event }) => event)).toEqual(["ready", "closed"]);
  expect(await bodies("voice/closed")).toEqual([{ callId: meters[0].callId }]);

  void chat.connect(false, true);
  await chat.reach("ready");
  await pass(1);
  // This connect asks for the greeting again. If it were spoken a second time, the status would
  // have left "ready" within the second that has passed.
  expect(chat.state().status).toBe("ready");
  const [, again] = await bodies("chat2/realtime");
  expect(again.conversationHistory.map(({ content }: { content: string }) => content)).toEqual(said);
  await chat.disconnect();
});

test.each([
  ["the learner lets go too soon", 0.2, false, "Too short. Hold the button while you say a full sentence."],
  ["the learner slides away", 2, true, ""],
])("no turn begins when %s", async (_when, seconds, cancel, notice) => {
  const chat = await freeChatVoice();
  void chat.connect();
  await chat.reach("ready");
  chat.startTalk();
  await pass(seconds);
  expect(chat.state().status).toBe("talking");
  expect(line.microphones.size).toBe(1);
  chat.stopTalk(cancel);
  await pass(1);
  expect(chat.state()).toMatchObject({ status: "ready", error: notice, turns: [] });
  expect(line.microphones.size).toBe(0);
  // The microphone does open in both cases, but without a commit the audio never becomes a turn
  // for the model, so there is nothing to meter either.
  expect(line.sent.map(({ type }) => type)).not.toContain("input_audio_buffer.commit");
  await chat.disconnect();
  expect(await bodies("voice/meter")).toEqual([]);
});

test.each([
  ["a free chat", freeChatVoice],
  ["questions about an article", articleVoice],
  ["a story", storyVoice],
])("a cough in %s is nobody's turn", async (_kind, open) => {
  const voice = await open();
  void voice.connect();
  await voice.reach("ready");
  // The misbehaviour covers one take only: the second hold below is answered without anything
  // being reset in between.
  line.model?.misbehave("nobody_speaks");
  await voice.hold(2);
  await voice.reach("ready", "I didn't hear you say anything. Hold the button and try again.");
  expect(voice.state().turns).toEqual([]);
  await voice.hold(2);
  await voice.reach("speaking");
  await voice.reach("ready");
  expect(voice.state().turns).toMatchObject([{ done: true }]);
  await voice.disconnect();
});

test("a take that reaches the limit is answered like any other", async () => {
  const chat = await freeChatVoice();
  void chat.connect();
  await chat.reach("ready");
  chat.startTalk();
  // Nobody calls stopTalk here. The take ends by itself at the limit, so the meter reports 60
  // seconds and not the 60.5 that have passed.
  await pass(60.5);
  await chat.reach("ready");
  expect(chat.state().turns).toMatchObject([{ done: true }]);
  expect(await bodies("voice/meter")).toMatchObject([{ utteranceSeconds: 60 }]);
  await chat.disconnect();
});

test("a few seconds without network cost the learner nothing: neither as they let go, nor as the coach ends", async () => {
  const chat = await freeChatVoice();
  // Rejects requests the way fetch does when there is no network, for 4.5 seconds, and then lets
  // them through again. The first outage falls right after the learner lets go, the second while
  // the coach speaks; `seen` must show neither an error nor a second "connecting".
  const loseNetwork = async () => {
    network.answer = () => Promise.reject(new TypeError("Failed to fetch"));
    await pass(4.5);
    network.answer = undefined;
  };
  void chat.connect();
  await chat.reach("ready");
  chat.startTalk();
  await pass(2);
  chat.stopTalk();
  await loseNetwork();
  await until(() => expect(chat.state().status).toBe("speaking"));
  await loseNetwork();
  await pass(5);
  expect(chat.seen).toEqual(["connecting", "ready", "talking", "ready", "thinking", "speaking", "ready"]);
  await chat.disconnect();
});

type Chat = Awaited<ReturnType<typeof freeChatVoice>>;
/**
 * One request fails unless `times` says otherwise, so a later attempt gets through without the
 * fault being lifted. The journal's case below asks for three refusals in a row.
 */
const refuse = (path: string, message: string, status = 400, times = 1) =>
  backend.faults.fail(path, new ApiError(message, status), times);

/**
 * Also tells the shared test below which endings lost a sentence: where a notice ends with these
 * words, they must still be shown after the next connect.
 */
const sayAgain = "Your last sentence didn't get through. Please say it again.";

/** How a conversation can end against the learner's will: when, and what they then see. */
const ends: Record<string, [spoil: (chat: Chat) => unknown, status: "idle" | "error", notice: string]> = {
  "the model stays silent": [
    async (chat) => {
      line.model?.misbehave("no_answer");
      await chat.hold(1);
      // Just short of a minute the coach still counts as thinking, so the test fails if the
      // session gives up much earlier than that.
      await pass(59.5);
      expect(chat.state().status).toBe("thinking");
    },
    "error",
    `No response. Please reconnect. ${sayAgain}`,
  ],
  "the channel closes": [() => line.peer?.channel.close(), "error", "Connection lost. Please reconnect."],
  "the channel closes while they speak": [
    async (chat) => {
      chat.startTalk();
      await pass(2);
      line.peer?.channel.close();
    },
    "error",
    `Connection lost. Please reconnect. ${sayAgain}`,
  ],
  "the network stays away": [
    async (chat) => {
      line.peer?.change("disconnected");
      await pass(4.5);
      // A broken line isn't lost at once: after 4.5 seconds the status is still "ready", and only
      // then does the test wait for the error.
      expect(chat.state().status).toBe("ready");
    },
    "error",
    "Connection lost. Please reconnect.",
  ],
  "the service ends the session after an hour": [
    () =>
      tell({ type: "error", error: { code: "session_expired", message: "Your session hit the maximum duration." } }),
    "error",
    "Connection lost. Please reconnect.",
  ],
  "nobody talks for half an hour": [() => pass(1800), "idle", REALTIME_IDLE_NOTICE],
  "the journal can't be kept": [
    async (chat) => {
      refuse("voice/prompt-audit", "Busy", 429, 3);
      await chat.hold(1);
    },
    "idle",
    `Prompt history could not be saved. Please reconnect before continuing. ${sayAgain}`,
  ],
  "another phone takes over": [
    async (chat) => {
      const { sessionId } = chat;
      // Claims the same conversation under another connectionId, as a second phone would. The take
      // that follows ends this connection as "idle", not as an error.
      await api("chat2/realtime", { sessionId, sdp: "other phone", connectionId: "other" });
      await chat.hold(1);
    },
    "idle",
    "Another voice connection is open. Reconnect before continuing.",
  ],
  "no voice time is left": [
    async (chat) => {
      refuse("voice/meter", "No voice time is left.", 402);
      await chat.hold(1);
    },
    "error",
    "No voice time is left.（402）",
  ],
};

test.each(Object.entries(ends))("when %s, the learner reads why and can start afresh", async (_when, end) => {
  const [spoil, status, notice] = end;
  const chat = await freeChatVoice();
  void chat.connect();
  await chat.reach("ready");
  await spoil(chat);
  await chat.reach(status, notice);
  // However the conversation ended, the microphone must be released before the learner connects
  // again, even where they were speaking when the line broke.
  expect(line.microphones.size).toBe(0);

  void chat.connect();
  // What must be said again stays there until it is.
  await chat.reach("ready", notice.endsWith(sayAgain) ? sayAgain : "");
  await chat.hold(2);
  await chat.reach("ready");
  expect(chat.state().turns.at(-1)).toMatchObject({ done: true });
  await chat.disconnect();
});

test.each<[when: string, spoil: () => unknown, notice: string]>([
  [
    "the microphone is refused",
    () => {
      line.microphoneRefusal = new DOMException("Permission denied", "NotAllowedError");
    },
    "Voice chat needs microphone access. Allow it and try again.",
  ],
  [
    "another app has the microphone",
    () => {
      // The kind of refusal decides the notice: NotAllowedError gets a sentence of the app's own,
      // while the message of a NotReadableError is shown as it is.
      line.microphoneRefusal = new DOMException("Could not start audio source", "NotReadableError");
    },
    "Could not start audio source",
  ],
  ["the backend refuses", () => refuse("chat2/realtime", "Voice is closed today."), "Voice is closed today."],
  [
    "the backend doesn't answer",
    () => backend.faults.hold("chat2/realtime"),
    "Connection timed out. Please reconnect.",
  ],
  [
    "the browser has no voice calls",
    () => {
      line.possible = false;
    },
    "This browser has no voice calls. You can type in Chat instead.",
  ],
  [
    "the channel never opens",
    () => {
      line.opens = false;
    },
    "Connection timed out. Please reconnect.",
  ],
])("when %s, the next attempt begins from nothing", async (_when, spoil, notice) => {
  const chat = await freeChatVoice();
  spoil();
  void chat.connect();
  await chat.reach("error", notice);
  // Faults of the line last until they are taken back here. Those of the backend need no reset:
  // the next request for a connection gets through.
  Object.assign(line, { microphoneRefusal: undefined, opens: true, possible: true });
  void chat.connect();
  await chat.reach("ready");
  const asked = (await bodies("chat2/realtime")).map(({ connectionId }) => connectionId);
  const cancelled = (await bodies("chat2/realtime-cancel")).map(({ connectionId }) => connectionId);
  // Each attempt that asked the backend, except the last one that succeeded, must have been
  // cancelled by its own connectionId and in the same order. If a failed attempt never got as far
  // as asking, `asked` holds one id and nothing may have been cancelled.
  expect(cancelled).toEqual(asked.slice(0, -1));
  await chat.disconnect();
});

test("a screen that can't tell how long a take may be gets no connection, and knows why", async () => {
  // NaN is a number to the type checker, but every comparison with it is false, so a take could
  // never be found too long. The attempt ends in an error instead, and retrySaving clears it,
  // since no turn is waiting.
  const voice = await articleVoice({ maxVoiceSeconds: Number.NaN });
  await voice.connect();
  expect(voice.state()).toMatchObject({ status: "error", error: "无法确认语音单次上限，请重新连接后重试。" });
  await voice.retrySaving();
  expect(voice.state()).toMatchObject({ status: "idle", error: "" });
});

test("an attempt that the learner gives up is cancelled before the next one begins", async () => {
  const chat = await freeChatVoice();
  backend.faults.hold("chat2/realtime");
  void chat.connect();
  await until(() => expect(requests.at(-1)?.url).toContain("chat2/realtime"));
  // The refused cancel leaves open whether the backend has stopped. The next connect must
  // therefore cancel once more before it asks for a connection, which makes the order realtime,
  // realtime-cancel, realtime-cancel, realtime.
  refuse("chat2/realtime-cancel", "Not now.");
  void chat.disconnect();
  await chat.reach("idle", "Could not confirm the connection stopped. Reconnect to retry.");
  void chat.connect();
  await chat.reach("ready");
  const paths = requests.map(({ url }) => url.replace(/.*chat2./, "")).filter((path) => /^realtime/.test(path));
  expect(paths).toEqual(["realtime", "realtime-cancel", "realtime-cancel", "realtime"]);
  await chat.disconnect();
});

test("a backend that doesn't know an attempt to cancel keeps nobody from the next one", async () => {
  const chat = await freeChatVoice();
  line.opens = false;
  // A 404 means that there is nothing left to stop, so it counts as cancelled. The fault covers
  // nine requests, so the second connect can't owe its success to a cancel that was accepted after
  // all.
  backend.faults.fail("chat2/realtime-cancel", new ApiError("No such connection.", 404), 9);
  void chat.connect();
  await until(() => expect(line.peer?.connectionState).toBe("new"));
  await pass(1);
  await chat.disconnect();
  line.opens = true;
  void chat.connect();
  await chat.reach("ready");
  await chat.disconnect();
});

test("while the phone still asks whether it may listen, no attempt lasts longer than 35 seconds", async () => {
  const chat = await freeChatVoice();
  let allow = () => {};
  // A promise that stays open stands for the phone's unanswered question. `allow` keeps the way to
  // answer it, so that the last connect can go through.
  line.step = () =>
    new Promise((resolve) => {
      allow = resolve;
    });
  void chat.connect();
  await pass(5);
  void chat.disconnect();
  void chat.connect();
  // Counted from the second connect: at 34 seconds it is still trying, and the limit of 35 ends it
  // soon after. The five seconds of the attempt given up before don't count.
  await pass(34);
  expect(chat.state().status).toBe("connecting");
  await chat.reach("error", "Connection timed out. Please reconnect.");
  line.step = async () => {};
  allow();
  void chat.connect();
  await chat.reach("ready");
  await chat.disconnect();
});

test.each([
  ["who stays", "active", "ready"],
  ["who is gone by then", "background", "idle"],
] as const)(
  "the phone's question whether the app may listen ends nothing for somebody %s",
  async (_who, place, status) => {
    const voice = await storyVoice();
    let answer = () => {};
    line.step = () =>
      new Promise((resolve) => {
        answer = resolve;
      });
    void voice.connect();
    await pass(1);
    // Leaving the app would end a story's voice, but the phone's own question also puts the app in
    // the background. The attempt therefore stays "connecting" until the question is answered, and
    // only then does it matter where the learner is.
    moveApp("background");
    await pass(10);
    expect(voice.state().status).toBe("connecting");
    line.step = async () => {};
    answer();
    moveApp(place);
    await pass(2);
    expect(voice.state().status).toBe(status);
    moveApp("active");
    await voice.disconnect();
  },
);

test("a browser's question whether the app may listen keeps nobody who leaves, and counts for the next connection", async () => {
  const chat = await freeChatVoice();
  const allow = askInBrowser();
  void chat.connect();
  await pass(1);
  const left = vi.fn();
  void chat.disconnect().then(left);
  await pass(0.1);
  // Leaving must settle within a tenth of a second, although the browser's question is still open
  // and nobody may ever answer it.
  expect(left).toHaveBeenCalledOnce();
  expect(chat.state()).toMatchObject({ status: "idle", error: "" });
  void chat.connect();
  await pass(5);
  expect(chat.state().status).toBe("connecting");
  // Answers the question that the first connect raised. The second attempt, which has been
  // "connecting" for five seconds, goes on with that answer.
  allow();
  await chat.reach("ready");
  expect(line.microphones.size).toBe(0);
  await chat.disconnect();
});

test("whoever turns to another page while the browser asks whether the app may listen ends their story's voice", async () => {
  const voice = await storyVoice();
  const allow = askInBrowser();
  void voice.connect();
  // The story is ready although the browser hasn't been answered. Going to the background
  // therefore ends it at once, unlike an attempt that still waits for the phone's question.
  await voice.reach("ready");
  moveApp("background");
  expect(voice.state().status).toBe("idle");
  moveApp("active");
  allow();
});

test("a turn that can't be saved ends the conversation after its reply, and waits for the next try", async () => {
  const chat = await freeChatVoice();
  void chat.connect();
  await chat.reach("ready");
  refuse("chat2/realtime-log", "Not now.", 409);
  await chat.hold(1);
  const waits =
    "The answer is waiting to be saved. Keep this page open and retry saving; no new AI reply will be generated.";
  // The failed save doesn't cut the coach off: the notice is there while the reply is spoken, and
  // the session becomes "idle" afterwards with `saving` still true.
  await until(() => expect(chat.state()).toMatchObject({ status: "speaking", saving: true, error: waits }));
  await until(() => expect(chat.state()).toMatchObject({ status: "idle", saving: true, error: waits }));
  const messages = chat.states.at(-1)?.messages ?? [];
  await chat.retrySaving();
  await chat.reach("idle");
  // Two more than before the retry: one turn brings the learner's words and the coach's answer. A
  // turn saved twice would bring four.
  expect(chat.states.at(-1)?.messages).toHaveLength(messages.length + 2);
});

test("a backend that doesn't answer keeps nobody from going on for longer than one request may take", async () => {
  const chat = await freeChatVoice();
  void chat.connect();
  await chat.reach("ready");
  // Only the request that saves the turn hangs; all others still reach the backend, so what ends
  // the conversation is the missing answer to that one.
  network.answer = (request) => (request.url.endsWith("realtime-log") ? new Promise(() => {}) : backend.fetch(request));
  await chat.hold(1);
  await until(
    () => expect(chat.state()).toMatchObject({ status: "idle", error: expect.stringMatching("waiting to be saved") }),
    45,
  );
  // A request that hangs until its time is up is sent once. In the next test requests fail
  // immediately, and three are sent.
  expect(await bodies("chat2/realtime-log")).toHaveLength(1);
  network.answer = undefined;
  await chat.retrySaving();
  await chat.reach("idle");
});

test("a turn that has arrived by other ways isn't sent again", async () => {
  const chat = await freeChatVoice();
  void chat.connect();
  await chat.reach("ready");
  const sent = () => requests.filter(({ url }) => url.endsWith("realtime-log")).length;
  network.answer = (request) => {
    if (request.url.endsWith("realtime-log")) throw new TypeError("Failed to fetch");
    return backend.fetch(request);
  };
  await chat.hold(1);
  await until(() => expect(sent()).toBe(3));
  network.answer = undefined;
  // Three sends have failed by now and this one is the fourth. If a repeat were still planned
  // after it succeeds, a fifth request would appear within the ten seconds that follow.
  void chat.flushSaves();
  await pass(10);
  expect(sent()).toBe(4);
  await chat.disconnect();
});

test("what another tab has sent meanwhile no longer waits once its learner is back in this one", async () => {
  const chat = await freeChatVoice();
  void chat.connect();
  await chat.reach("ready");
  refuse("chat2/realtime-log", "Not now.", 409);
  await chat.hold(1);
  await until(() => expect(chat.state()).toMatchObject({ status: "idle", saving: true }));
  moveApp("background");
  // Empties the stored queue while the app is in the background, as another tab would after
  // sending the turn. Back in front, the session must notice that nothing waits any more.
  for (const key of await keyValueStore.keys()) if (key.includes("free-chat-save")) await keyValueStore.remove(key);
  moveApp("active");
  await chat.reach("idle");
});

test("whoever ends a conversation while its line is breaking leaves nothing that waits", async () => {
  const chat = await freeChatVoice();
  void chat.connect();
  await chat.reach("ready");
  line.peer?.change("disconnected");
  await chat.disconnect();
  await pass(1);
  // The break has just begun when the learner leaves, so whatever was waiting for the line to
  // recover must be stopped as well. A timer that is left would still act on a conversation that
  // is over.
  expect(vi.getTimerCount()).toBe(0);
});

test("the next turn waits until the last one is saved", async () => {
  const chat = await freeChatVoice();
  void chat.connect();
  await chat.reach("ready");
  // Holds the save back until the returned function is called. Until then the status is "ready"
  // but `saving` is true, and sendText refuses with false instead of queueing the text.
  const save = backend.faults.hold("chat2/realtime-log");
  chat.sendText("I like trains.");
  await until(() => expect(chat.state()).toMatchObject({ status: "ready", saving: true }));
  expect(chat.sendText("They are fast.")).toBe(false);
  save();
  await chat.reach("ready");
  expect(chat.sendText("They are fast.")).toBe(true);
  await chat.disconnect();
});

test("a conversation that the coach ended takes the words that led to it along", async () => {
  const chat = await freeChatVoice();
  void chat.connect();
  await chat.reach("ready");
  chat.sendText("Please end this chat.");
  await until(() => expect(chat.states.at(-1)?.closed).toBe(true));
  await pass(5);
  // An entry that is still stored would mean that the learner's last words never reached the
  // conversation that they closed.
  expect(await keyValueStore.keys()).not.toContainEqual(expect.stringContaining("free-chat-save"));
  await chat.disconnect();
});

test("a coach with words of its own is heard to the end of its goodbye, and then voice is over, too", async () => {
  Object.assign(backend.mind, { speaksFreely: true });
  // The backend's mind is shared between tests. This runs even when an expectation fails, so the
  // setting doesn't leak into the next test.
  onTestFinished(() => void Object.assign(backend.mind, { speaksFreely: false }));
  const chat = await freeChatVoice();
  void chat.connect();
  await chat.reach("ready");
  chat.sendText("Please end this chat.");
  await until(() => expect(chat.states.at(-1)?.closed).toBe(true));
  expect(chat.state()).toMatchObject({ status: "speaking", turns: [{ assistant: expect.stringMatching(/^Goodbye/) }] });
  await chat.reach("idle");
  // The "ready" between "speaking" and "idle" shows that the goodbye was played to its end before
  // voice was closed, although the chat itself was closed earlier.
  expect(chat.seen.slice(-4)).toEqual(["thinking", "speaking", "ready", "idle"]);
});

test("once the device can be read again, nothing is said to wait any more", async () => {
  // Set before the chat is opened, because the stored turns are looked for without any connect. As
  // long as the device can't be read, the session has to assume that something may be waiting.
  const busy = vi.spyOn(keyValueStore, "keys").mockRejectedValue(new Error("SQLITE_BUSY"));
  const chat = await freeChatVoice();
  const error = "Device storage is unavailable. Keep this page open and retry saving.";
  await until(() => expect(chat.state()).toMatchObject({ saving: true, error }));
  busy.mockRestore();
  await chat.retrySaving();
  await chat.reach("idle");
});

test("whoever leaves while the model stays silent isn't kept for longer than an answer takes", async () => {
  const chat = await freeChatVoice();
  void chat.connect();
  await chat.reach("ready");
  line.model?.misbehave("no_answer");
  await chat.hold(1);
  const left = vi.fn();
  void chat.disconnect().then(left);
  // Somebody who stays is still waiting after 59.5 seconds of silence, as seen above;
  // disconnecting has to settle within 16.
  await pass(16);
  expect(left).toHaveBeenCalledOnce();
});

test.each([
  ["free chat", freeChatVoice],
  ["an article", articleVoice],
])("a sentence that never got through is asked for when its learner comes back to %s", async (_where, open) => {
  const voice = await open();
  void voice.connect();
  await voice.reach("ready");
  line.model?.misbehave("no_answer");
  await voice.hold(1);
  voice.close();
  await pass(16);
  // The learner comes back twice. The first time they read that their sentence is lost; the second
  // time the line stays empty, although they haven't said it again.
  for (const error of ["Your last sentence didn't get through. Please say it again.", ""]) {
    const again = voice.again();
    void again.connect();
    await again.reach("ready", error);
    await pass(1);
    expect(again.state().error).toBe(error);
    again.close();
    await pass(1);
  }
});

test.each(["while they speak", "while nobody has understood them yet"])(
  "a learner whose sign-in ends %s reads after signing in again that their sentence is lost",
  async (when) => {
    const chat = await freeChatVoice();
    // Copied before signing out, so the same learner can sign in again below and be recognised as
    // the owner of the lost sentence.
    const signIn = { ...held.session! };
    void chat.connect();
    await chat.reach("ready");
    if (when === "while they speak") chat.startTalk();
    else {
      line.model?.misbehave("no_answer");
      await chat.hold(1);
    }
    await pass(1);
    void remember(undefined);
    chat.close();
    await pass(20);
    void remember(signIn);
    const again = chat.again();
    void again.connect();
    await again.reach("ready", sayAgain);
    again.close();
  },
);

test("whoever is back before their last question is answered can ask on, unless they leave again", async () => {
  const voice = await articleVoice();
  for (const stays of [true, false]) {
    void voice.connect();
    await voice.reach("ready");
    await voice.hold(1);
    void voice.disconnect();
    await pass(0.1);
    void voice.connect();
    // This connect came while the last answer was still due. If the learner leaves again, it must
    // not go through later: after ten seconds the status has to be "idle".
    if (!stays) void voice.disconnect();
    await pass(10);
    expect(voice.state().status).toBe(stays ? "ready" : "idle");
  }
});

test("what the learner said is kept when the conversation ends before the answer does", async () => {
  const chat = await freeChatVoice();
  void chat.connect();
  await chat.reach("ready");
  await chat.hold(1);
  await chat.reach("speaking");
  await chat.disconnect();
  const [turn] = chat.state().turns;
  // The answer was cut off, so the learner's words are kept with the mark `unassessed`.
  const said = expect.objectContaining({ content: turn?.user, unassessed: true });
  await until(() => expect(chat.states.at(-1)?.messages).toContainEqual(said));
});

test("whoever goes to another screen hears nothing more; back again, they talk to a coach who has answered", async () => {
  const chat = await freeChatVoice();
  void chat.connect();
  await chat.reach("ready");
  await chat.hold(1);
  chat.close();
  // Checked right after close without letting time pass: the sound and the microphone must go at
  // once, even though the turn itself is finished later.
  expect([line.muted, line.microphones.size]).toEqual([true, 0]);
  const next = chat.again();
  void next.connect();
  await next.reach("ready");
  const paths = requests.map(({ url }) => url.replace(/.*chat2./, ""));
  // Compares the first save with the last request for a connection: the new screen may only
  // connect once the turn of the old one has arrived, or its coach wouldn't know the answer.
  expect(paths.indexOf("realtime-log")).toBeLessThan(paths.lastIndexOf("realtime"));
  expect(await bodies("realtime-log")).toMatchObject([{ assistant: chat.state().turns[0]?.assistant }]);
  await next.disconnect();
});

test.each([
  ["a free chat", freeChatVoice],
  ["questions about an article", articleVoice],
  ["a story", storyVoice],
])("whoever reloads the app right after a sentence in %s reads that it must be said again", async (_, open) => {
  const chat = await open();
  const mark = () =>
    [...keyValueStore.entries].find(([key]) => key.startsWith(`quorvel.take.v1:${currentAccountId()}`));
  void chat.connect();
  await chat.reach("ready");
  await chat.hold(1);
  // Read while the answer is still due, since the mark disappears once the turn is complete. The
  // empty defaults only satisfy the types.
  const [key = "", value = ""] = mark() ?? [];
  await chat.reach("ready");
  expect(mark()).toBeUndefined();
  await chat.disconnect();

  // The key contains the current run of the app. Stored under another run's name, the same entry
  // looks like one that a reload left behind, and the next connect must ask for the sentence
  // again.
  keyValueStore.entries.set(key.replace(appRun, "an earlier run"), value);
  void chat.connect();
  await chat.reach("ready", sayAgain);
  await chat.hold(1);
  await chat.reach("ready");
  expect(mark()).toBeUndefined();

  // A browser hides the page before it goes, and that may end the connection first.
  await chat.hold(1);
  moveApp("background");
  // Lets pending promises settle without moving the clock on. The mark has to survive the end of
  // the connection, because the sentence was never answered.
  await pass(0);
  expect(mark()).toBeDefined();
  moveApp("active");
  void chat.disconnect();
  await until(() => expect(chat.state().status).toBe("idle"));
});

test("a lost question isn't asked for later once its learner has written one without a voice", async () => {
  const voice = await articleVoice();
  const marks = () => [...keyValueStore.entries.keys()].filter((key) => key.includes(`:${currentAccountId()}:`));
  void voice.connect();
  await voice.reach("ready");
  line.model?.misbehave("no_answer");
  await voice.hold(1);
  line.peer?.channel.close();
  await voice.reach("error", `Connection lost. Please reconnect. ${sayAgain}`);
  await until(() => expect(marks()).toHaveLength(1));
  // Goes without a voice connection, as the line is already closed. A question asked this way
  // replaces the lost one, so the mark must go and no later connect may ask for it.
  await voice.sendTextOnly("What is it about?");
  await until(() => expect(marks()).toEqual([]));
});

test("what both have said is kept when the app is killed before the answer is complete", async () => {
  const chat = await freeChatVoice();
  void chat.connect();
  await chat.reach("ready");
  await chat.hold(1);
  await until(() => expect(chat.state().turns[0]?.assistant).toBeTruthy());
  // A second outbox over the same store plays the next run of the app. It can only know what the
  // first one had already written down while the coach was still answering.
  const nextRun = createFreeChatOutbox(chat.accountId, {
    store: keyValueStore,
    canSend: () => true,
    post: (turn) => api("chat2/realtime-log", turn) as Promise<FreeChatSessionState>,
  });
  const [receipt] = await nextRun.flush();
  const [turn] = chat.state().turns;
  const [said, heard] = receipt?.state.messages.slice(-2) ?? [];
  expect(said).toMatchObject({ content: turn?.user, unassessed: true });
  // The turn isn't done, yet the saved answer equals what the screen shows so far: the stored copy
  // keeps up with the words as they arrive.
  expect([turn?.done, turn?.assistant]).toEqual([false, heard?.content]);
  await chat.disconnect();
});

test("when the learner leaves the app, a free chat goes on and any other conversation ends", async () => {
  for (const [open, status] of [
    [freeChatVoice, "ready"],
    [articleVoice, "idle"],
    [storyVoice, "idle"],
  ] as const) {
    const voice = await open();
    void voice.connect();
    await voice.reach("ready");
    moveApp("background");
    moveApp("active");
    expect(voice.state().status).toBe(status);
    voice.close();
  }
});

test("a conversation ends when its learner signs out, and nobody else can take it up", async () => {
  const chat = await freeChatVoice();
  void chat.connect();
  await chat.reach("ready");
  await remember(undefined);
  await chat.hold(1);
  await until(() => expect(chat.state().status).toBe("idle"));

  await newLearner();
  // Emptied after the new learner has signed in, so any request that the old chat's connect makes
  // would show up below.
  requests.length = 0;
  await chat.connect();
  expect(chat.state()).toMatchObject({ status: "idle" });
  expect(requests).toEqual([]);
});

/** The model answers with nothing that the app could use, until the result is called. */
function mumble(): () => void {
  const answers = vi.spyOn(line.model!, "receive").mockImplementation(({ type, response }) => {
    // Reports the response as completed but sends no words and no sound. A commit still gets its
    // item, so the take itself counts as received; other events stay unanswered.
    if (type === "response.create") return [{ type: "response.done", response: { ...response, status: "completed" } }];
    return type === "input_audio_buffer.commit" ? [{ type: "input_audio_buffer.committed", item_id: "take" }] : [];
  });
  return () => answers.mockRestore();
}

test("at midnight the conversation moves on to the new day, once all that was understood is saved", async () => {
  const chat = await freeChatVoice();
  const dayMs = 86_400_000;
  // Puts the backend's clock ten seconds before the end of its day. With 72,000,000 ms of the day
  // gone, it advances by 86,400,000 - 72,000,000 - 10,000 = 14,390,000 ms.
  backend.clock.advance(dayMs - (backend.clock.now() % dayMs) - 10_000);
  void chat.connect();
  await chat.reach("ready");
  const speakUp = mumble();
  await chat.hold(1);
  await chat.reach("ready", "The AI returned incomplete response data. No complete reply is available.");
  speakUp();
  // Ten seconds of speaking carry this take past midnight. Its turn still belongs to yesterday's
  // session, so three states arrive in order: the first one, yesterday's with the turn saved, and
  // today's under a new id.
  await chat.hold(10);
  await chat.reach("speaking");
  expect(chat.states).toHaveLength(1);
  await until(() => expect(chat.states).toHaveLength(3));
  const [yesterday, saved, today] = chat.states;
  expect(saved?.sessionId).toBe(yesterday?.sessionId);
  expect(today).toMatchObject({ resumeVoice: true });
  expect(today?.sessionId).not.toBe(yesterday?.sessionId);
  expect(chat.state().status).toBe("idle");
});

test("a coach who stays silent keeps nobody from the next connection for longer than a moment", async () => {
  const chat = await freeChatVoice();
  void chat.connect();
  await chat.reach("ready");
  line.model?.misbehave("no_answer");
  await chat.hold(1);
  chat.close();
  const next = chat.again();
  const since = Date.now();
  void next.connect();
  await next.reach("ready");
  // Coming back has a tighter limit than leaving: the silent answer of the closed screen may delay
  // the new connection by less than five seconds.
  expect(Date.now() - since).toBeLessThan(5000);
});
