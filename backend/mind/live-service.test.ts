import { randomUUID } from "node:crypto";
import { afterAll, afterEach, beforeAll, beforeEach, expect, test, vi } from "vitest";
import type { JsonRecord } from "../../src/common/read-json";
import { type Backend, createBackend } from "../backend";
import { chattingLearner } from "../free-chat/chatting-learner.fixture";
import { RTCPeerConnection } from "../speech-model/node-webrtc";
import type { Mind } from "./mind";
import { modelMind } from "./model-mind";
import { type Call, type ModelServer, modelServer, type Refusal } from "./model-server.fixture";

/**
 * The refusal test searches the printed lines for a word inside this key, so another key has to
 * keep that word.
 */
const key = "sk-very-secret-1234";
const phone = new RTCPeerConnection();
// Without an audio transceiver, the offer would have no audio section for a call to answer.
phone.addTransceiver("audio");
phone.createDataChannel("oai-events");
/**
 * A promise, made once: `signedIn` awaits it, and every call of the run sends the same offer.
 */
const offer = phone.createOffer();
const printed: string[] = [];
const log = (line: string) => void printed.push(line);
let server: ModelServer;
let mind: Mind;
let backend: Backend;

beforeAll(async () => {
  server = await modelServer();
  const thinker = { url: server.url, key, model: "thinker" };
  // Both models share one address and key, and differ only by name: the calls have to arrive as
  // "talker", not as "thinker".
  mind = modelMind({ thinker, live: { ...thinker, model: "talker", transcriber: "gpt-transcribe" } }, log);
});
beforeEach(() => {
  backend = createBackend({ mind, log });
  // Emptied in place, as the server and `log` go on writing to these same arrays.
  server.calls.length = 0;
  printed.length = 0;
});
afterEach(async () => {
  server.refusal = undefined;
  server.habit = {};
  await backend.close();
});
afterAll(async () => {
  phone.close();
  await server.close();
});

/** A learner who has just signed in on another device, and what they ask from there. */
async function signedIn() {
  // The learner logs in a second time, so `send` and `ask` work with different logins. The refresh
  // token given back belongs to the one that makes the calls.
  const { email, ask, state } = await chattingLearner(backend);
  const { accessToken, refreshToken } = await ask("auth/login", { email, password: "correct horse" });
  const { sessionId } = state;
  // The HTTP status is laid over the JSON body, so a test can compare both in one object, such as
  // { status: 424, error: "Could not connect" }.
  const send = async (path: string, body: JsonRecord, method = "POST", signal?: AbortSignal) => {
    const headers = { Authorization: `Bearer ${accessToken}` };
    const url = `http://localhost/api/mobile/v1/${path}`;
    const response = await backend.fetch(new Request(url, { method, headers, signal, body: JSON.stringify(body) }));
    return Object.assign((await response.json()) as JsonRecord, { status: response.status });
  };
  const { sdp } = await offer;
  /** Connects by voice, in the free chat unless told otherwise. */
  const connect = (path = "chat2/realtime", body: JsonRecord = {}, signal?: AbortSignal) =>
    send(path, { sessionId, sdp, connectionId: randomUUID(), conversationHistory: [], ...body }, "POST", signal);
  return { email, ask, send, connect, refreshToken, sessionId };
}

/**
 * `connect` spreads its body last, so this id takes the place of the learner's chat session when
 * an article is called.
 */
const talk = { sessionId: randomUUID() };
const transcription = {
  model: "gpt-transcribe",
  prompt: expect.stringContaining("native speaker of Korean"),
  languages: ["en", "ko"],
};
test.each([
  ["chat2/realtime", {}],
  ["voice/session", { topicId: "lost-luggage", fresh: true, clientInstanceId: "phone" }],
  ["voice/session", { fresh: true, clientInstanceId: "phone" }],
  ["daily/articles/swifts-b1/realtime", talk],
  ["daily/articles/blue-umbrella-a1/realtime", { ...talk, story: { segmentIndex: 0 } }],
])("the service takes the call of %s, and speaks on the learner's terms", async (path, body) => {
  const { connect, send } = await signedIn();
  await send("preferences", { ttsVoice: "coral", speed: 1.5 });
  await send("languages", { nativeLanguage: "ko", targetLanguage: "en" });
  const { sdp, sessionInstructions } = await connect(path, body);
  expect(sdp).toContain("m=audio");
  expect(server.calls).toMatchObject([{ key, goesOn: true }]);
  // The instructions that the app is shown must be the very ones that the service got. A null
  // `turn_detection` matters as much: the app itself says where a take ends.
  expect(server.calls[0]?.session).toMatchObject({
    type: "realtime",
    model: "talker",
    instructions: sessionInstructions,
    audio: { input: { transcription, turn_detection: null }, output: { speed: 1.5 } },
  });
  expect(server.calls[0]?.session.audio?.output?.voice).toBe("coral");
});

test("a service that refuses what is told of the learner's English is called without it, and soon at once", async () => {
  const { connect, send } = await signedIn();
  await send("languages", { nativeLanguage: "en", targetLanguage: "en" });
  const asked: string[][] = [];
  // A text refuses the call with that message, and undefined lets it pass. So only a session with
  // a prompt is turned down.
  server.habit.refuses = ({ audio }) => {
    const { transcription } = (audio as Call["session"]["audio"])?.input ?? {};
    asked.push(Object.keys(transcription ?? {}));
    return transcription?.prompt && "Unknown parameter: prompt";
  };
  printed.length = 0;
  for (let calls = 0; calls < 2; calls++) expect((await connect()).sdp).toContain("m=audio");
  // Two connections make three requests: the first is refused with its prompt and goes again
  // without it, the second leaves the prompt out from the start.
  expect(asked).toEqual([["model", "prompt"], ["model"], ["model"]]);
  expect(printed).toEqual([]);
});

test("the service is told what to do for somebody in danger, and no pattern cuts into its talk", async () => {
  const { connect, send } = await signedIn();
  const told = "please talk to somebody now";
  expect((await connect()).sessionInstructions).toContain(told);
  expect((await connect("daily/articles/swifts-b1/realtime", talk)).sessionInstructions).toContain(told);
  const { sessionId } = await connect("voice/session", {
    topicId: "lost-luggage",
    fresh: true,
    clientInstanceId: "phone",
  });
  // The recogniser reports no wish here, and the words mix a figure of speech with a real cry for
  // help. The tool's reply has to stay the ordinary one, with the advice for danger in it.
  const args = { latestLearnerText: "This job kills me, I want to die!", recognition: { wish: null, answered: [] } };
  const call = { sessionId, name: "resolve_realtime_next_turn", callId: "call", args };
  const { instructions } = await send("voice/tool", call);
  expect(instructions).toContain("Answer the learner's newest words");
  expect(instructions).toContain(told);
});

type Caller = Awaited<ReturnType<typeof signedIn>>;

/** Which calls go on, in the order in which they were made. */
const goOn = (calls: boolean[]) => vi.waitFor(() => expect(server.calls.map(({ goesOn }) => goesOn)).toEqual(calls));

// The boolean says whether another learner's call outlives the event: it does unless the whole
// backend stops.
test.each<[string, (caller: Caller, callId: unknown) => unknown, boolean]>([
  ["the app has closed its connection", ({ send }, callId) => send("voice/closed", { callId }), true],
  ["the learner signs out", ({ ask, refreshToken }) => ask("auth/logout", { refreshToken }), true],
  ["the account is deleted", ({ send }) => send("account", { confirm: "DELETE" }, "DELETE"), true],
  ["the backend stops", () => backend.voices.endAll(), false],
])("a call is hung up when %s", async (_when, end, otherGoesOn) => {
  const caller = await signedIn();
  const other = await signedIn();
  // Connected in this order, the caller's call stands first in the server's list and the other's
  // second, as `goOn` expects below.
  const { callId } = await caller.connect();
  await other.connect();
  await end(caller, callId);
  await goOn([false, otherGoesOn]);
});

test("a call that nobody ends is hung up after an hour, or soon after the learner has made another", async () => {
  const { connect } = await signedIn();
  // Set before the first call, so that its hour runs on the fake clock. Only these two functions
  // are replaced; the traffic with the server needs the rest to run as usual.
  vi.useFakeTimers({ toFake: ["setTimeout", "clearTimeout"] });
  const minutes = (count: number) => vi.advanceTimersByTimeAsync(count * 60_000);
  await connect();
  await minutes(61);
  await goOn([false]);
  await connect();
  await connect();
  // Half a minute is enough for the older of the two new calls to go, while the newest stays.
  await minutes(0.5);
  await goOn([false, false, true]);
  vi.useRealTimers();
  // Lines about codes come from signing in. Any other line would tell of a trouble, such as a call
  // that couldn't be ended.
  expect(printed.filter((line) => !line.includes("code"))).toEqual([]);
});

test.each<[string, string, (caller: Caller, connectionId: string, leaving: AbortController) => unknown]>([
  [
    "cancels it",
    "chat2/realtime",
    ({ send, sessionId }, connectionId) => send("chat2/realtime-cancel", { sessionId, connectionId }),
  ],
  ["waits no longer", "daily/articles/swifts-b1/realtime", (_caller, _id, leaving) => leaving.abort()],
])("a call that the service takes only after the app %s is hung up", async (_how, path, giveUp) => {
  const caller = await signedIn();
  let pickUp = () => {};
  // The server holds back its answer until `pickUp` is called. A promise runs its function at
  // once, so `pickUp` is the real one before the call begins.
  server.ringing = new Promise((resolve) => {
    pickUp = resolve;
  });
  const connectionId = randomUUID();
  const leaving = new AbortController();
  // Not awaited yet: it can't finish before `pickUp`. Waiting for the call to reach the server
  // first makes sure that the app gives up in between.
  const connecting = caller.connect(path, { connectionId }, leaving.signal);
  await goOn([true]);
  await giveUp(caller, connectionId, leaving);
  pickUp();
  await connecting;
  await goOn([false]);
});

// The last number is what the app gets: 429 where a later try may work, 424 where it won't. So the
// service's own 429 becomes 424 when the credit is gone, and its 503 becomes 429.
test.each<[string, Refusal, number]>([
  ["a wrong key", { status: 401, error: { message: `Incorrect API key provided: ${key}.` } }, 424],
  ["no credit", { status: 429, error: { code: "insufficient_quota", message: "No credit" } }, 424],
  ["an unknown voice", { status: 400, error: { message: "Unknown voice" } }, 424],
  ["too much to do", { status: 503, error: { message: "Overloaded" } }, 429],
])("where the service refuses the call for %s, the terminal tells why", async (_why, refusal, status) => {
  const { connect } = await signedIn();
  server.refusal = refusal;
  printed.length = 0;
  expect(await connect()).toEqual({ status, error: "Could not connect" });
  expect(printed).toHaveLength(1);
  // Only the part before the colon is compared, since the key behind it is blotted out in the
  // terminal.
  expect(printed[0]).toContain(String(refusal.error?.message).split(":")[0]);
  expect(printed[0]).not.toContain("secret");
});

test("the service has voices of its own, and nobody loses the one that they had chosen", async () => {
  const { service } = mind;
  const { ask } = await chattingLearner(backend);
  const shown = async () => {
    const { preferences, voiceOptions } = await ask("preferences");
    return [preferences.ttsVoice, voiceOptions[0].id];
  };
  const choose = (ttsVoice?: string) => ask("preferences", { ttsVoice, captions: true });
  try {
    // Taking the service away shows the same learner a mind without live voices. Their choice
    // there and their choice with the service are kept apart.
    mind.service = undefined;
    await choose("fable");
    mind.service = service;
    expect(await shown()).toEqual(["marin", "marin"]);
    // The settings always save all that they show.
    await choose("marin");
    await choose("cedar");
    // The service has no "fable", so "cedar" remains the choice with it.
    await choose("fable");
    expect(await shown()).toEqual(["cedar", "marin"]);
    mind.service = undefined;
    expect(await shown()).toEqual(["fable", "nova"]);
    // The service knows "echo" too, yet a choice made without it must not replace "cedar".
    await choose("echo");
    mind.service = service;
    expect(await shown()).toEqual(["cedar", "marin"]);
  } finally {
    // The mind outlives this test, so its service returns even when an expectation fails.
    mind.service = service;
  }
});
