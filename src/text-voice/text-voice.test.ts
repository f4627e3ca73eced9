import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { backend, keyValueStore, network, requests } from "../../backend/test-device";
import { ApiError } from "../api/api-error";
import { api } from "../api/client";
import { held, remember } from "../api/session-store";
import { signUp } from "../api/sign-up.fixture";
import { playAlone } from "../audio/playback";
import { replayState } from "../audio/replay-store";
import type { ChatMessage } from "../chat/chat-message";
import { pause } from "../common/pause";
import { appRun } from "../platform/app-run";
import { moveApp } from "../platform/app-state.fixture";
import type { ConversationState } from "../topics/conversation-session";
import { completedTurns } from "../topics/summary-reminder";
import { holdTime, pass, phone, until } from "./talking-phone.fixture";
import { TextVoice } from "./text-voice";

const unavailable = new ApiError("Too much at once.", 429);
const refused = new ApiError("This can't be taken.", 400);
let accountId = "";
let engine: TextVoice | undefined;

beforeEach(async () => {
  accountId = (await signUp()).email;
  holdTime();
  requests.length = 0;
  phone.heard.length = 0;
  openApp();
});
afterEach(async () => {
  closeApp();
  await pass(1000);
  network.answer = undefined;
  keyValueStore.entries.clear();
  phone.step = async () => {};
  moveApp("active");
  vi.useRealTimers();
});

function closeApp() {
  engine?.close();
  engine = undefined;
}

/** The app is started anew. */
function openApp(options: { practice?: string } = {}) {
  closeApp();
  engine = new TextVoice({ accountId, ...options });
  engine.follow({ active: options.practice !== undefined, textOnly: false });
}

const session = () => engine!.session.get();
const reach = (state: Partial<ConversationState>) => until(() => expect(session()).toMatchObject(state));

async function talkAbout(topicId: string) {
  const opened = session().start({ restart: true, topicId });
  engine?.follow({ active: true, textOnly: false });
  await opened;
}

/** Talks about a topic, whose opening has been heard. */
async function inConversation() {
  await talkAbout("dancing-bees");
  await reach({ status: "listening" });
  requests.length = 0;
}

async function hold(milliseconds = 1500) {
  session().pressToTalk();
  await reach({ recording: true });
  await pass(milliseconds);
  session().releaseToTalk();
}

/** Tries once more what has failed, which fails again. */
async function retryInVain() {
  session().retrySave();
  await reach({ waitingForRetry: false });
  await reach({ waitingForRetry: true });
}

const texts = (messages = session().messages) => messages.map(({ content }) => content);
/** However it is cut into messages. */
const words = (messages = session().messages) => texts(messages).join(" ");
const paths = () => requests.map(({ url }) => url.split("/v1/")[1] ?? "");
const posted = (path: string) =>
  Promise.all(requests.filter(({ url }) => url.endsWith(`/${path}`)).map((request) => request.clone().json()));
const waitingTurns = () => [...keyValueStore.entries.keys()].filter((key) => key.includes("text-voice.pending"));

/** What the backend has of the conversation. */
async function kept(): Promise<ChatMessage[]> {
  return (await api(`conversations/${session().sessionId}`)).messages as ChatMessage[];
}

test("a topic is talked through aloud, and ends when the coach says so", async () => {
  await talkAbout("lost-luggage");
  expect(session()).toMatchObject({ status: "speaking", canFinish: true });
  await reach({ status: "listening" });
  // The goals of a role play are only read.
  expect(phone.heard).toEqual(texts().slice(1));
  while (session().reviewRequested === 0) {
    await hold();
    await reach({ canFinish: false, status: "thinking" });
    await reach({ status: "listening" });
  }
  expect(session()).toMatchObject({ task: { kind: "roleplay" }, picture: { id: "lost-luggage" } });
  const stored = await kept();
  expect(words()).toBe(words(stored));
  const spoken = stored.filter(({ activity, picture }) => activity === undefined && !picture);
  expect(spoken.filter(({ spoken, interrupted }) => !spoken || interrupted)).toEqual([]);
  expect(await session().prepareReview()).toBe(session().sessionId);
});

test("a turn whose answers are lost is sent again by its own id, and nothing is said twice", async () => {
  await inConversation();
  backend.faults.cut("text-voice/transcribe");
  backend.faults.cut("text-voice/turn-stream");
  await hold();
  await reach({ waitingForRetry: true, sync: "This message is waiting. Tap to retry" });
  expect(session().messages.at(-1)).toMatchObject({ delivery: "failed", content: "" });
  expect(await session().sendMaterial("Hello?")).toBe(false);
  await expect(session().prepareReview()).rejects.toThrow("tap retry");
  await retryInVain();
  expect(session().messages.findLast(({ role }) => role === "user")).toMatchObject({
    content: expect.stringContaining("suitcase"),
  });
  session().retrySave();
  await reach({ status: "listening", sync: "Saved", canFinish: true });
  expect(texts().slice(-2)).toEqual(texts(await kept()).slice(-2));
  expect(await posted("text-voice/transcribe")).toHaveLength(2);
  expect(await posted("text-voice/turn-stream")).toHaveLength(2);
  expect(waitingTurns()).toEqual([]);
});

test.each([
  ["taken back by the backend", { type: "replace", text: "" }, "I like tea."],
  ["left by a line that broke", { type: "text", text: "" }, "It is"],
])("half of a reply is %s, and goes with its message", async (_how, last, left) => {
  await inConversation();
  const lines = [{ type: "text", text: "It is" }, last, { type: "error", error: "No." }];
  const before = texts();
  network.answer = () => new Response(lines.map((line) => `${JSON.stringify(line)}\n`).join(""));
  await session().sendText("I like tea.");
  await reach({ waitingForRetry: true });
  expect(texts().at(-1)).toBe(left);
  session().discardUnsaved();
  await reach({ waitingForRetry: false });
  expect(texts()).toEqual(before);
  network.answer = undefined;
});

test("what was said before the app ended waits in its own conversation, whatever is opened before that", async () => {
  await inConversation();
  const { sessionId } = session();
  network.answer = () => Response.error();
  await hold();
  await reach({ waitingForRetry: true });
  network.answer = undefined;

  openApp();
  await talkAbout("two-offers");
  backend.faults.fail("text-voice/turn-stream", unavailable);
  await session().sendMaterial("I like the first offer.");
  await reach({ waitingForRetry: true });
  expect(waitingTurns()).toHaveLength(2);

  openApp();
  await session().resume(sessionId!);
  expect(session()).toMatchObject({ waitingForRetry: true, sync: expect.stringContaining("waiting") });
  expect(session().messages.at(-1)).toMatchObject({ delivery: "failed" });
  session().retrySave();
  await reach({ sync: "Saved" });
  expect(session().messages.findLast(({ role }) => role === "user")?.content).toMatch(/suitcase/);

  openApp();
  engine?.follow({ active: true, textOnly: false });
  await reach({ waitingForRetry: true });
  expect(texts().at(-1)).toBe("I like the first offer.");
  backend.faults.cut("text-voice/turn-stream");
  session().retrySave();
  await reach({ waitingForRetry: false });
  await reach({ waitingForRetry: true });

  // The backend has answered it by now.
  openApp();
  engine?.follow({ active: true, textOnly: false });
  await reach({ status: "listening", waitingForRetry: false });
  expect([texts().at(-2), waitingTurns()]).toEqual(["I like the first offer.", []]);
});

test("a take is on the device as soon as it is recorded, and stays there until it is answered", async () => {
  await inConversation();
  const { sessionId } = session();
  // The page is gone before anyone knows how long the take is.
  phone.step = () => new Promise((done) => phone.recordings.size === 0 && done());
  await hold();
  await pass(1000);
  openApp();
  phone.step = async () => {};
  expect(await posted("text-voice/transcribe")).toEqual([]);

  await session().resume(sessionId!);
  expect(session()).toMatchObject({ waitingForRetry: true, error: "" });
  backend.faults.fail("text-voice/turn-stream", unavailable);
  session().retrySave();
  await reach({ waitingForRetry: false });
  await reach({ waitingForRetry: true });
  openApp();
  await pass(1000);
  expect(phone.recordings.size).toBe(1);
  await session().resume(sessionId!);
  session().retrySave();
  await reach({ sync: "Saved" });
  expect((await posted("text-voice/transcribe")).map(({ durationMs }) => durationMs)).toEqual([expect.any(Number)]);
  closeApp();
  await pass(1000);
  expect(phone.recordings.size).toBe(0);
});

test("a take that the app's end keeps from the device is asked for again, once", async () => {
  await inConversation();
  const { sessionId } = session();
  const marks = () => [...keyValueStore.entries].filter(([key]) => key.includes("quorvel.take."));
  await hold();
  await reach({ sync: "Saved" });
  await reach({ status: "listening" });
  expect(marks()).toEqual([]);
  session().pressToTalk();
  await reach({ recording: true });
  await pass(1000);
  const [[key, place]] = marks() as [[string, string]];
  session().cancelTalk();
  await pass(1000);
  expect(marks()).toEqual([]);

  // A browser hides the page before it goes, and nothing comes of the recording.
  await hold();
  phone.step = () => Promise.reject(new Error("The page is gone."));
  moveApp("background");
  await pass(1000);
  expect(marks()).toEqual([[key, place]]);
  phone.step = async () => {};
  moveApp("active");
  // Whoever is back may write it instead.
  await session().sendText("I lost my suitcase.");
  await reach({ sync: "Saved" });
  expect(marks()).toEqual([]);

  keyValueStore.entries.clear();
  keyValueStore.entries.set(key.replace(appRun, "an earlier run"), place);
  for (const error of ["Your last sentence didn't get through. Please say it again.", ""]) {
    openApp();
    await session().resume(sessionId!);
    expect(session().error).toBe(error);
  }
});

test("a take that is on the device after all isn't asked for, now or later", async () => {
  await inConversation();
  const { sessionId } = session();
  backend.faults.fail("text-voice/turn-stream", unavailable);
  await hold();
  await reach({ waitingForRetry: true });
  // The app ended before it could take the mark back.
  const mark = `quorvel.take.v1:${accountId}:an earlier run:${sessionId}`;
  keyValueStore.entries.set(mark, sessionId!);
  openApp();
  await session().resume(sessionId!);
  expect(session()).toMatchObject({ waitingForRetry: true, error: "" });
  session().retrySave();
  await reach({ sync: "Saved" });
  openApp();
  await session().resume(sessionId!);
  expect(session().error).toBe("");
});

test("what waits in a conversation that is gone leads there only once", async () => {
  await inConversation();
  backend.faults.fail("text-voice/turn-stream", unavailable);
  await session().sendText("Is anybody there?");
  await reach({ waitingForRetry: true });
  backend.sql.run`delete from conversations where id = ${session().sessionId!}`;
  openApp();
  engine?.follow({ active: true, textOnly: false });
  await reach({ status: "error", error: "This conversation no longer exists." });
  await session().start();
  expect([session().status, waitingTurns()]).toEqual(["listening", []]);
});

test("what can never be sent holds nothing up", async () => {
  await inConversation();
  backend.faults.fail("text-voice/transcribe", new ApiError("I didn't catch any words.", 422));
  await hold();
  await reach({ error: "I didn't catch any words.", canFinish: true, sync: "" });
  expect([session().messages.filter(({ role }) => role === "user"), phone.recordings.size]).toEqual([[], 0]);

  backend.faults.fail("text-voice/transcribe", unavailable);
  await hold();
  await reach({ waitingForRetry: true });
  phone.recordings.clear();
  session().retrySave();
  await reach({ error: "Your recording is no longer on this device. Please say it again.", canFinish: true });

  await session().requestPractice("numbers:random");
  expect(session()).toMatchObject({ error: "This practice isn't available here.", canFinish: true });

  // It stays in sight until the learner has decided.
  backend.faults.fail("text-voice/turn-stream", refused);
  expect(await session().sendMaterial("Something odd.")).toBe(true);
  await reach({ error: refused.message, mayDiscard: true });
  // Who leaves it there is free to go.
  expect(await session().prepareReview(false)).toBe(session().sessionId);
  await session().start();
  expect([texts().at(-1), waitingTurns().length]).toEqual(["Something odd.", 1]);
  session().discardUnsaved();
  await reach({ error: "", sync: "", canFinish: true, mayDiscard: false });
  expect([texts().includes("Something odd."), waitingTurns()]).toEqual([false, []]);
  // Whether something was heard is nothing to the next turn, once the backend doesn't want to know.
  backend.faults.fail("text-voice/played", refused);
  await session().sendText("I came from Rome.");
  await reach({ sync: "Saved", status: "speaking" });
  session().interruptReply();
  expect(words()).toBe(words(await kept()));
});

test("who speaks on silences the coach, still reads what it meant to say, and the backend knows", async () => {
  await talkAbout("dancing-bees");
  await reach({ status: "speaking" });
  await hold();
  expect(phone.heard).toHaveLength(1);
  expect(texts()[1]).toBe("How can she tell them where the flowers are?");
  expect(session().messages[0]).toMatchObject({ interrupted: true });
  expect(session().messages.some(({ toRead }) => toRead)).toBe(false);
  await reach({ sync: "Saved", status: "speaking" });
  const { id: itemId } = session().messages.at(-1)!;
  expect(paths().filter((path) => /played|turn/.test(path))).toEqual(["text-voice/played", "text-voice/turn-stream"]);
  expect((await kept())[0]).toMatchObject({ interrupted: true });

  network.answer = () => Response.error();
  session().interruptReply();
  await reach({ sync: "Playback progress waiting to sync" });
  // The coach answers by what was heard of it.
  await session().sendText("I came from Rome.");
  await reach({ waitingForRetry: true });
  network.answer = undefined;
  requests.length = 0;
  session().retrySave();
  await reach({ sync: "Saved", status: "listening" });
  expect(paths().slice(0, 2)).toEqual(["text-voice/played", "text-voice/turn-stream"]);
  expect((await posted("text-voice/played"))[0]).toMatchObject({ itemId, heard: false });
});

test("a take that was let go is sent although the learner leaves; one that is held is dropped", async () => {
  await inConversation();
  session().pressToTalk();
  await reach({ recording: true });
  await pass(1000);
  moveApp("background");
  await pass(1000);
  expect(session()).toMatchObject({ recording: false, canFinish: true });
  moveApp("active");
  phone.heard.length = 0;
  await hold();
  moveApp("background");
  // No timer runs there, so that nothing may wait for one.
  await pass(0);
  expect([phone.listening, session().recording]).toEqual([undefined, false]);
  await reach({ sync: "Saved", status: "idle" });
  expect([phone.heard, phone.recordings.size]).toEqual([[], 1]);
  moveApp("active");
  expect(session().status).toBe("listening");
});

test("nothing is recorded or sent without a real take, and the learner reads why", async () => {
  await inConversation();
  session().pressToTalk();
  session().releaseToTalk();
  await pass(1000);
  expect(session()).toMatchObject({ canFinish: true, error: "" });
  phone.starved = 0.1;
  await hold();
  const error = "That was too short. Hold the button until you finish speaking.";
  await reach({ error, canFinish: true });
  phone.starved = undefined;
  phone.microphone = { granted: false, canAskAgain: false };
  session().pressToTalk();
  await reach({ error: "Microphone access is required to talk.", preparing: false });
  phone.microphone = { granted: true, canAskAgain: true };
  await hold(84_000);
  await pass(2000);
  expect(paths().filter((path) => path.includes("transcribe"))).toHaveLength(1);
  expect([session().messages.length, phone.recordings.size]).toEqual([5, 1]);
});

test("a short word counts: a take goes on for a moment after the button is let go", async () => {
  await inConversation();
  await hold(50);
  await reach({ sync: "Saved" });
  const [{ durationMs }] = await posted("text-voice/transcribe");
  expect(durationMs).toBeGreaterThan(250);
});

test("whoever drops a take and presses again at once is recorded, and sees it", async () => {
  await inConversation();
  session().pressToTalk();
  await reach({ recording: true });
  phone.step = () => pause(30);
  session().cancelTalk();
  await hold();
  expect(session().recording).toBe(true);
  await reach({ sync: "Saved" });
  expect([session().error, phone.listening, phone.recordings.size]).toEqual(["", undefined, 1]);
});

test("what was chosen last is opened, also when it failed at first", async () => {
  const release = backend.faults.hold("text-voice/session");
  const first = talkAbout("dancing-bees");
  await pass(100);
  await talkAbout("two-offers");
  release();
  await first;
  const { sessionId, messages } = session();
  await pass(3000);
  expect(session()).toMatchObject({ sessionId, status: "listening" });
  expect(texts()).toEqual(expect.arrayContaining(texts([...messages])));
  expect(phone.heard.join(" ")).not.toContain("bee");

  backend.faults.cut("text-voice/session");
  await talkAbout("dancing-bees");
  expect(session()).toMatchObject({ status: "error", error: expect.stringContaining("connect"), messages: [] });
  await session().start();
  expect(texts()[0]).toContain("bee");
  const [lost, repeated] = (await posted("text-voice/session")).slice(-2);
  expect(repeated).toEqual(lost);
});

test("a talk without a topic begins with the coach, who is asked again if that fails", async () => {
  backend.faults.cut("text-voice/turn-stream");
  engine?.follow({ active: true, textOnly: false });
  await reach({ waitingForRetry: true });
  session().retrySave();
  await reach({ status: "speaking", messages: [expect.objectContaining({ role: "assistant" })] });

  backend.faults.fail("text-voice/turn-stream", unavailable);
  await session().start({ restart: true });
  await reach({ waitingForRetry: true });
  const { sessionId } = session();
  openApp();
  engine?.follow({ active: true, textOnly: false });
  await session().resume(sessionId!);
  await reach({ status: "speaking", sessionId });
  expect(session().messages).toHaveLength(1);
});

test("a conversation ends once the turn under way has its answer", async () => {
  await inConversation();
  const { sessionId } = session();
  const release = backend.faults.hold("text-voice/turn-stream");
  await session().sendText("I came from Rome.");
  await reach({ status: "thinking" });
  await expect(session().prepareReview()).rejects.toThrow("Wait for the current reply");
  const left = session().prepareReview(false, true);
  release();
  await pass(1000);
  expect(await left).toBe(sessionId);
});

test("whoever returns to a topic before the coach has answered finds their sentence on its way, and hears the answer", async () => {
  await inConversation();
  const { sessionId } = session();
  let arrive = () => {};
  const slow = new Promise<void>((resolve) => (arrive = resolve));
  network.answer = async (request) => {
    if (request.url.endsWith("transcribe")) await slow;
    return backend.fetch(request);
  };
  await hold();
  await reach({ status: "thinking" });
  await session().park();
  session().stop();
  await talkAbout("wrong-bill");
  await session().resume(sessionId!);
  await pass(20_000);
  expect(session()).toMatchObject({ sessionId, status: "thinking", canFinish: false, error: "" });
  expect(session().messages.at(-1)).toMatchObject({ delivery: "transcribing" });
  phone.heard.length = 0;
  arrive();
  await reach({ status: "speaking", sync: "Saved" });
  await reach({ status: "listening", canFinish: true });
  expect([words(), phone.heard]).toEqual([words(await kept()), [texts().at(-1)]]);
  expect([await posted("text-voice/transcribe"), phone.recordings.size]).toEqual([[expect.anything()], 1]);
  // The backend has the recording now, too.
  await talkAbout("wrong-bill");
  await pass(1000);
  expect([waitingTurns(), phone.recordings.size]).toEqual([[], 0]);
});

test.each<[what: string, lose: () => void]>([
  [
    "the backend can't use",
    () => {
      network.answer = async (request) => {
        if (!request.url.endsWith("transcribe")) return backend.fetch(request);
        await pause(1000);
        return Response.json({ error: "Nothing was heard." }, { status: 422 });
      };
    },
  ],
  ["the phone loses", () => (phone.step = () => Promise.reject(new Error("The recorder broke.")))],
])(
  "a sentence that %s once its learner is in another topic is asked for again in its own, once",
  async (_what, lose) => {
    await inConversation();
    const { sessionId } = session();
    await hold();
    lose();
    await session().park();
    await talkAbout("wrong-bill");
    await pass(3000);
    phone.step = async () => {};
    for (const error of ["Your last sentence didn't get through. Please say it again.", ""]) {
      await session().resume(sessionId!);
      expect(session()).toMatchObject({ error, waitingForRetry: false });
    }
  },
);

test("a wish that is fulfilled once its learner is in another topic holds there", async () => {
  await inConversation();
  const release = backend.faults.hold("text-voice/turn-stream");
  await session().sendText("Please speak more slowly.");
  await session().park();
  await talkAbout("wrong-bill");
  expect(session().updatedPreferences).toBeUndefined();
  release();
  await reach({ updatedPreferences: expect.objectContaining({ speed: expect.any(Number) }) });
});

test("whoever leaves a topic while the coach speaks doesn't wait until the backend knows", async () => {
  await talkAbout("dancing-bees");
  await reach({ status: "speaking" });
  const told = backend.faults.hold("text-voice/played");
  const left = vi.fn();
  void session().park().then(left);
  await pass(1);
  expect(left).toHaveBeenCalledWith(session().sessionId);
  told();
});

test("the backend knows what was heard before it answers the next words, also after a visit to another topic", async () => {
  await talkAbout("dancing-bees");
  await reach({ status: "speaking" });
  const { sessionId } = session();
  const told = backend.faults.hold("text-voice/played");
  await talkAbout("wrong-bill");
  await session().resume(sessionId!);
  await session().sendText("I came from Rome.");
  await pass(5000);
  expect(paths()).not.toContain("text-voice/turn-stream");
  told();
  await reach({ status: "speaking" });
});

test("whoever gets back to a topic at the second try only reads there what was answered since the first", async () => {
  await inConversation();
  const { sessionId } = session();
  network.answer = async (request) => {
    if (request.url.endsWith("turn-stream")) await pause(3000);
    return backend.fetch(request);
  };
  await session().sendText("I came from Rome.");
  await reach({ status: "thinking" });
  await talkAbout("wrong-bill");
  backend.faults.cut("text-voice/session");
  await session().resume(sessionId!);
  expect(session().status).toBe("error");
  await pass(5000);
  await session().start();
  await reach({ status: "listening" });
  expect(texts()).toContain("I came from Rome.");
  expect(words()).toBe(words(await kept()));
});

test("a turn is never sent by another account", async () => {
  await inConversation();
  const signedIn = held.session;
  const release = backend.faults.hold("text-voice/transcribe");
  await hold();
  await reach({ status: "thinking" });
  await signUp();
  release();
  await reach({ waitingForRetry: true, error: expect.stringContaining("Account changed") });
  session().retrySave();
  await pass(1000);
  expect(paths().filter((path) => path.includes("turn-stream"))).toEqual([]);
  await remember(signedIn);
  session().retrySave();
  await reach({ sync: "Saved" });
  expect((await kept()).filter(({ role }) => role === "user")).toHaveLength(1);
});

test("a conversation in writing is read, never spoken", async () => {
  const opened = session().start({ restart: true, topicId: "dancing-bees" });
  engine?.follow({ active: true, textOnly: true });
  await opened;
  expect(session()).toMatchObject({ status: "listening", voiceInputEnabled: false });
  expect(texts()).toHaveLength(2);
  session().pressToTalk();
  await session().sendText("I came from Rome.");
  await reach({ sync: "Saved", status: "listening" });
  expect([phone.heard, session().recording]).toEqual([[], false]);
  expect((await posted("text-voice/played")).map(({ heard }) => heard)).toEqual([true, true]);
});

test("a reply that came without sound is spoken at the next try, or forgiven once the learner goes on", async () => {
  await inConversation();
  phone.heard.length = 0;
  phone.soundless = 2;
  await session().sendText("I came from Rome.");
  await reach({ status: "listening", error: "No sound." });
  session().retrySave();
  await reach({ error: "" });
  await reach({ status: "listening", error: "No sound." });
  session().retrySave();
  await reach({ status: "speaking", error: "" });
  await reach({ status: "listening" });
  expect([phone.heard, session().messages.at(-1)]).toEqual([
    [texts().at(-1)],
    expect.objectContaining({ interrupted: false }),
  ]);

  phone.soundless = 1;
  await session().sendText("It is red.");
  await reach({ error: "No sound." });
  session().interruptReply();
  expect(session().error).toBe("");
});

test("a practice lasts as long as its screen, and isn't begun again by itself once it is over", async () => {
  openApp({ practice: "dictation:random" });
  await reach({ status: "speaking", task: expect.objectContaining({ kind: "dictation" }) });
  const { sessionId } = session();
  while (session().reviewRequested === 0) {
    await session().sendText("Next question");
    await reach({ canFinish: false });
    await reach({ canFinish: true, status: "speaking" });
    // It isn't over before the coach has said so.
    expect(session().reviewRequested).toBe(0);
    await reach({ status: "listening" });
    await pass(0);
  }
  expect(texts().at(-1)).toMatch(/last sentence/);
  moveApp("background");
  moveApp("active");
  await pass(1000);
  expect(session().sessionId).toBe(sessionId);
  closeApp();
  await pass(1000);
  expect(await posted("text-voice/finish-practice")).toEqual([{ sessionId }]);

  const release = backend.faults.hold("text-voice/session");
  openApp({ practice: "dictation:random" });
  await pass(100);
  closeApp();
  release();
  await pass(1000);
  expect(await posted("text-voice/finish-practice")).toHaveLength(2);

  openApp({ practice: "dictation:random" });
  await reach({ status: "listening" });
  backend.faults.fail("text-voice/transcribe", unavailable);
  await hold();
  await reach({ waitingForRetry: true });
  closeApp();
  await pass(1000);
  expect([waitingTurns(), phone.recordings.size]).toEqual([[], 0]);

  openApp({ practice: "dictation:random" });
  await reach({ status: "listening" });
  network.answer = () => Promise.reject(new TypeError("Network request failed"));
  await hold();
  closeApp();
  await pass(1000);
  expect([waitingTurns(), phone.recordings.size]).toEqual([[], 0]);
});

test("a coach's goodbye that the learner doesn't stay for ends the conversation when they are back", async () => {
  await inConversation();
  let endedAway = false;
  while (session().reviewRequested === 0 && !endedAway) {
    await hold();
    await reach({ status: "speaking" });
    engine?.follow({ active: false, textOnly: false });
    await pass(2000);
    endedAway = session().reviewRequested > 0;
    engine?.follow({ active: true, textOnly: false });
    await pass(100);
  }
  expect(endedAway).toBe(false);

  // The backend doesn't take the end: the conversation goes on.
  engine?.follow({ active: false, textOnly: false });
  await session().prepareReview(false, true);
  engine?.follow({ active: true, textOnly: false });
  await pass(100);
  expect(session()).toMatchObject({ reviewRequested: 1, status: "listening" });
});

test("who can't be let go after the coach's goodbye can talk on", async () => {
  await inConversation();
  while (session().reviewRequested === 0) {
    network.answer = undefined;
    await hold();
    await reach({ status: "speaking" });
    network.answer = () => Response.error();
    await reach({ status: "listening" });
  }
  await expect(session().prepareReview(false, true)).rejects.toThrow();
  network.answer = undefined;
  await hold();
  await reach({ canFinish: false });
  await reach({ canFinish: true });
  expect(words()).toBe(words(await kept()));
});

test("whoever holds the talk button right after a mere tap is heard", async () => {
  await inConversation();
  phone.step = () => pause(100);
  session().pressToTalk();
  session().releaseToTalk();
  await hold();
  await reach({ sync: "Saved", status: "listening" });
  expect((await kept()).filter(({ role }) => role === "user")).toHaveLength(1);
});

test("whoever lets go while the microphone still starts reads that nothing was recorded, unless it was a mere tap", async () => {
  await inConversation();
  phone.step = () => pause(600);
  for (const [heldMs, error] of [
    [100, ""],
    [1000, expect.stringContaining("nothing was recorded")],
  ] as const) {
    session().pressToTalk();
    await pass(heldMs);
    expect(session()).toMatchObject({ preparing: true, recording: false, error: "" });
    session().releaseToTalk();
    expect(session()).toMatchObject({ preparing: false, canFinish: true, error });
  }
  await hold();
  expect(session()).toMatchObject({ preparing: false, error: "" });
  await reach({ sync: "Saved" });
  expect(await posted("text-voice/transcribe")).toHaveLength(1);
});

/** Something else that the learner listens to for a minute. */
function listenTo(id: string) {
  void playAlone(id, "replay", ({ signal }) => pause(60_000, signal));
}

test("a message that is tapped while the microphone opens doesn't sound into the take", async () => {
  await inConversation();
  session().pressToTalk();
  listenTo("earlier");
  await reach({ recording: true });
  expect(replayState().status).toBe("idle");
});

test("an answer that comes while the learner hears another message again is there to be read, and heard after it", async () => {
  await inConversation();
  phone.heard.length = 0;
  const release = backend.faults.hold("text-voice/turn-stream");
  await session().sendText("I came from Rome.");
  await reach({ status: "thinking" });
  listenTo("earlier");
  release();
  await reach({ sync: "Saved", status: "listening" });
  const answer = (await kept()).at(-1)!;
  expect([replayState().id, texts().at(-1), phone.heard]).toEqual(["earlier", answer.content, []]);
  await pass(62_000);
  expect(phone.heard).toEqual([answer.content]);
  expect(await posted("text-voice/played")).toEqual([
    { sessionId: session().sessionId, itemId: answer.id, heard: true },
  ]);
});

test("a reply that gives way to another message can be heard later, and its text stays hidden", async () => {
  await talkAbout("dancing-bees");
  await reach({ status: "speaking" });
  session().interruptReply(false);
  expect(session()).toMatchObject({ status: "listening", messages: [{ interrupted: true }, {}] });
  expect(session().messages.filter(({ toRead }) => toRead)).toEqual([]);
});

test.each<[when: string, counts: boolean, answered: (release: () => void) => unknown]>([
  ["before the coach answers", true, () => {}],
  [
    "before the first sound of its answer",
    true,
    (release) => {
      phone.step = () => new Promise(() => {});
      release();
      return reach({ status: "speaking" });
    },
  ],
  [
    "before its answer, while an earlier message is heard",
    true,
    (release) => {
      listenTo("earlier");
      release();
      return reach({ sync: "Saved" });
    },
  ],
  [
    "in the middle of its answer",
    false,
    (release) => {
      release();
      return reach({ status: "speaking" });
    },
  ],
])("whoever writes on %s has completed a turn: %s", async (_when, counts, answered) => {
  await inConversation();
  const release = backend.faults.hold("text-voice/turn-stream");
  await session().sendText("I came from Rome.");
  await reach({ status: "thinking" });
  await answered(release);
  session().interruptReply();
  release();
  await reach({ sync: "Saved", status: "listening" });
  expect(session().messages.at(-1)).toMatchObject({ interrupted: !counts, toRead: true });
  expect(completedTurns(session().messages)).toBe(counts ? 1 : 0);
  await until(() => expect(paths()).toContain("text-voice/played"));
  expect(await posted("text-voice/played")).toMatchObject([{ heard: counts }]);
});

/** Talks on, in writing, until the coach says goodbye. */
async function untilGoodbye(answered: () => unknown) {
  await inConversation();
  while (!texts().at(-1)?.includes("Say hello to the next one")) {
    await session().sendText("I came from Rome.");
    await reach({ status: "thinking" });
    await answered();
  }
}

test("a topic doesn't end in the middle of a message that is heard again", async () => {
  await untilGoodbye(async () => {
    listenTo("earlier");
    await reach({ sync: "Saved", status: "listening" });
    await pass(1000);
    expect([replayState().id, session().reviewRequested]).toEqual(["earlier", 0]);
  });
  await pass(62_000);
  expect(session().reviewRequested).toBe(1);
});

test("whoever turns to the keyboard during the coach's goodbye can write as long as they like", async () => {
  await untilGoodbye(() => reach({ sync: "Saved", status: "speaking" }));
  session().interruptReply();
  expect(session().messages.at(-1)).toMatchObject({ interrupted: true, toRead: true });
  await pass(60_000);
  expect(session()).toMatchObject({ status: "listening", reviewRequested: 0 });
  expect(await session().sendMaterial("One more question.")).toBe(true);
  await reach({ reviewRequested: 1 });
});

test("whoever turns to the keyboard before the coach answers reads it, and can write as long as they like after its goodbye", async () => {
  await untilGoodbye(async () => {
    phone.heard.length = 0;
    session().interruptReply();
    await reach({ sync: "Saved", status: "listening" });
    await pass(1000);
    expect(phone.heard).toEqual([]);
    expect(session().messages.at(-1)).toMatchObject({ interrupted: false, toRead: true });
  });
  await pass(60_000);
  expect(session()).toMatchObject({ status: "listening", reviewRequested: 0 });
  expect(await session().sendMaterial("One more question.")).toBe(true);
  await reach({ reviewRequested: 1 });
});

test.each<[end: string, () => unknown]>([
  ["ended", () => session().prepareReview(false, true)],
  ["left for another one", () => session().park()],
  ["stopped", () => session().stop()],
  ["forgotten", () => session().clearConversation()],
])("a conversation that is %s behind the learner's back silences nothing in another room", async (_end, step) => {
  await inConversation();
  const release = backend.faults.hold("text-voice/turn-stream");
  await session().sendText("I came from Rome.");
  await reach({ status: "thinking" });
  engine?.follow({ active: false, textOnly: false });
  listenTo("article");
  const done = step();
  release();
  await pass(3000);
  await done;
  expect(replayState().id).toBe("article");
});

test("a device that can't write keeps nobody from typing, not even after a failure", async () => {
  await inConversation();
  const full = vi.spyOn(keyValueStore, "set").mockRejectedValue(new Error("SQLITE_FULL"));
  backend.faults.fail("text-voice/turn-stream", unavailable);
  expect(await session().sendMaterial("I came from Rome.")).toBe(true);
  await reach({ waitingForRetry: true });
  const { sessionId = "" } = session();
  await talkAbout("wrong-bill");
  await session().resume(sessionId);
  await reach({ waitingForRetry: true });
  session().retrySave();
  await reach({ canFinish: true, sync: "Saved" });
  full.mockRestore();
  expect(texts(await kept()).filter((text) => text === "I came from Rome.")).toHaveLength(1);
});

test("a turn that fails keeps nobody from leaving, and only its learner sends it again", async () => {
  await inConversation();
  const { sessionId } = session();
  backend.faults.fail("text-voice/turn-stream", unavailable);
  await session().sendText("I came from Rome.");
  await reach({ waitingForRetry: true });
  await expect(session().prepareReview()).rejects.toThrow("tap retry");
  expect(await session().park()).toBe(sessionId);
  await talkAbout("wrong-bill");
  await pass(1000);
  await session().resume(sessionId!);
  await pass(1000);
  expect(session()).toMatchObject({ waitingForRetry: true, sync: "This message is waiting. Tap to retry" });
  expect(await posted("text-voice/turn-stream")).toHaveLength(1);
  session().retrySave();
  await reach({ sync: "Saved" });
  expect([texts(await kept()).includes("I came from Rome."), waitingTurns()]).toEqual([true, []]);
});

test.each(["transcribe", "turn-stream"])(
  "who has failed twice at %s can go, and finds the sentence again",
  async (step) => {
    await inConversation();
    const { sessionId } = session();
    const fail = () => {
      network.answer = (request) =>
        request.url.endsWith(step) ? Response.json({ error: "It's broken." }, { status: 500 }) : backend.fetch(request);
    };
    fail();
    await hold();
    await reach({ waitingForRetry: true });
    await expect(session().prepareReview(false)).rejects.toThrow("tap retry");
    await retryInVain();
    expect(await session().prepareReview(false)).toBe(sessionId);

    await session().resume(sessionId!);
    await retryInVain();
    expect(await session().prepareReview(false)).toBe(sessionId);
    network.answer = undefined;
    await session().start();
    session().retrySave();
    await reach({ sync: "Saved" });
    expect((await kept()).filter(({ role }) => role === "user")).toHaveLength(1);
  },
);

test("whoever comes back while their last turn is under way stays, and waits for no answer that the backend has", async () => {
  await inConversation();
  const { sessionId } = session();
  const release = backend.faults.hold("text-voice/turn-stream");
  await session().sendText("I came from Rome.");
  await reach({ status: "thinking" });
  engine?.follow({ active: false, textOnly: false });
  const left = session().park();
  await pass(1000);
  engine?.follow({ active: true, textOnly: false });
  release();
  await pass(1000);
  await left;
  expect(session()).toMatchObject({ status: "listening", canFinish: true });

  backend.faults.hold("text-voice/turn-stream");
  await session().sendText("It had a sticker.");
  await reach({ status: "thinking" });
  await talkAbout("wrong-bill");
  const backAgain = async () => {
    void session().resume(sessionId!);
    await pass(1000);
    expect(session()).toMatchObject({ sessionId, status: "listening", canFinish: true });
    expect([words(), waitingTurns()]).toEqual([words(await kept()), []]);
  };
  await backAgain();
  await session().sendText("It is green.");
  await reach({ status: "speaking" });
  await talkAbout("wrong-bill");
  await backAgain();
});

test("an answer that doesn't come keeps nobody from beginning anew", async () => {
  await inConversation();
  const { sessionId } = session();
  backend.faults.hold("text-voice/turn-stream");
  await session().sendText("I came from Rome.");
  const since = Date.now();
  await talkAbout("dancing-bees");
  await until(() => expect(session().sessionId).not.toBe(sessionId));
  expect(Date.now() - since).toBeLessThan(1000);
});
