/*
 * Runs the activity clients against the backend inside the test process and compares what a client
 * shows with the round the backend holds. Each test that plays an activity first opens a card in
 * the chat, which gives the ports for one client, then takes the learner's steps in order. The
 * account, the request log and the hook on the network are shared by these tests, so the log is
 * emptied for each card and the hook after each test. The last tests need no round: they hand
 * made-up answers straight to the functions that check a snapshot.
 */
import { afterEach, beforeAll, expect, test, vi } from "vitest";
import { offeredActivities } from "../../backend/activities/activity-cards";
import { resultLine, roundOf } from "../../backend/activities/rounds";
import { heardSentences, sentenceGroups } from "../../backend/activities/sentences";
import { offerCards } from "../../backend/free-chat/cards";
import { backend, network, requests } from "../../backend/test-device";
import { ApiError } from "../api/api-error";
import { api, apiForAccount } from "../api/client";
import { signUp } from "../api/sign-up.fixture";
import type { JsonRecord } from "../common/read-json";
import { randomUuid } from "../platform/ids";
import { StandardListeningClient, standardListeningSnapshot } from "./listening-client";
import { StandardNumberClient, standardNumberSnapshot } from "./number-client";
import { refusal, StandardTextClient, standardTextSnapshot } from "./text-client";

let account = "";
beforeAll(async () => {
  account = (await signUp()).email;
});
// A test that fails before its lost request is sent would otherwise leave the hook in place, and
// the next test would lose a request it counts on.
afterEach(() => {
  network.answer = undefined;
});

/** Chooses the card of an activity in the chat, as a learner does; gives how its client reaches the backend. */
async function openCard(mode: string, path: string) {
  await api("chat2/session", { timeZone: "Europe/Berlin", entryId: randomUuid() });
  // The offer gives the session id that the selection needs, and the selection gives the id that
  // names this visit in every later request, so these steps can't change places.
  const { id: sessionId } = offerCards(backend, account, offeredActivities([`activity:${mode}`]));
  const choice = { sessionId, action: "select", cardId: `activity:${mode}`, resumeVoice: false };
  const { selectionId } = await api("chat2/action", choice);
  const ask = (to: string, body: JsonRecord) => apiForAccount(account, to, { ...body, expectedAccount: account });
  const returned: (string | undefined)[] = [];
  const ports = {
    account,
    parentSessionId: sessionId,
    selectionId: String(selectionId),
    id: randomUuid,
    current: () => true,
    // Nothing is drawn here; the tests read the client's state after each awaited step instead.
    publish: () => {},
    request: (body: JsonRecord): Promise<unknown> => ask(path, body),
    requestAudio: (body: JsonRecord): Promise<unknown> => ask("chat2/activity-audio", body).catch(refusal),
    async returnToParent(standardRoundId: string | undefined) {
      // The id is noted only after the backend has accepted the return, so a failed attempt leaves
      // no entry in the list.
      await ask("chat2/action", { action: "return", sessionId, selectionId, standardRoundId });
      returned.push(standardRoundId);
    },
  };
  // Drops the requests that opened the card. The array is emptied in place because an imported
  // binding can't be assigned.
  requests.length = 0;
  // Looks the round up afresh on each call, so a test sees the backend's present state. It may
  // only be called once a round exists.
  const round = () => roundOf(backend, account, String(selectionId))!;
  const chat = async () => (await api("chat2/snapshot", { sessionId })).messages as { content: string }[];
  return { ports, returned, round, chat };
}

/** The backend takes the next request up, but its answer never arrives. */
function loseAnswer(): void {
  network.answer = async (request) => {
    // Taken away before anything else, so that exactly one request is lost and a retry gets
    // through.
    network.answer = undefined;
    await backend.fetch(request);
    // The same kind of error that fetch gives when the connection fails, thrown only after the
    // backend has done its work.
    throw new TypeError("Failed to fetch");
  };
}

/**
 * A body can be read only once; the clone keeps the logged request readable for a later call.
 */
const bodies = () => Promise.all(requests.map((request) => request.clone().json()));

test("five numbers: a lost answer counts once when it is sent again, and the chat hears the result", async () => {
  const { ports, returned, round, chat } = await openCard("number_listening", "chat2/activity");
  const client = new StandardNumberClient(ports);
  await client.send("start");
  await client.send("answer", "  ");
  expect(client.snapshot).toMatchObject({ status: "active", index: 0, total: 5 });
  await client.send("answer", "wrong");
  expect(client.snapshot).toMatchObject({ index: 0 });

  loseAnswer();
  await client.send("answer", String(round().items[0]));
  expect(client.state).toMatchObject({ retry: "request", error: expect.stringMatching(/./) });
  // Must have no effect while the answer before it is unconfirmed. Had it been sent, it would be
  // among the last two bodies and the comparison below would fail.
  await client.send("answer", "7");
  await client.retry();
  const [lost, again] = (await bodies()).slice(-2);
  // The repeated body equals the lost one, request id included, which lets the backend know it
  // again: the index is 1 and not 2.
  expect([again, client.snapshot?.index]).toEqual([lost, 1]);

  loseAnswer();
  await client.send("answer", String(round().items[1]));
  // Looking at the saved state replaces the retry. The backend had already counted the lost
  // answer, so the index is 2 without a second request for it.
  await client.checkSavedProgress();
  expect(client.state).toMatchObject({ error: "", retry: undefined, snapshot: { index: 2, correct: 2 } });
  // Three numbers are left. The last one completes the round, and the client goes back to the chat
  // within that same call.
  for (const number of round().items.slice(2)) await client.send("answer", String(number));
  expect(returned).toEqual([round().id]);
  expect((await chat()).at(-1)?.content).toMatch(/^You heard 5 of 5 numbers/);
});

test("leaving stops an active round; a round in doubt is left without its name", async () => {
  const first = await openCard("number_listening", "chat2/activity");
  const client = new StandardNumberClient(first.ports);
  await client.send("start");
  // Nothing is in doubt, so the client sends a stop first; the stopped round then leads back to
  // the chat under its own id.
  await client.returnToParent();
  expect([first.round().status, first.returned]).toEqual(["stopped", [first.round().id]]);

  const second = await openCard("number_listening", "chat2/activity");
  const unsure = new StandardNumberClient(second.ports);
  await unsure.send("start");
  loseAnswer();
  await unsure.send("answer", "1");
  backend.faults.fail("chat2/action", new ApiError("Busy.", 500));
  // The unconfirmed answer puts the round in doubt, so no stop is sent and the way back starts at
  // once. It fails here, which leaves "return" as the step to retry.
  await unsure.returnToParent();
  expect(unsure.state).toMatchObject({ retry: "return", error: "Busy." });
  await unsure.retry();
  expect(second.returned).toEqual([undefined]);
});

test("questions about a sentence go on after every answer", async () => {
  const { ports, returned, round } = await openCard("sentence_listening", "chat2/activity-listening");
  const client = new StandardListeningClient({ ...ports, kind: "sentence" });
  await client.send("start");
  for (let question = 0; question < 5; question++) {
    const { prompt } = client.snapshot!;
    // The first stored option is the right one. It is looked up by its text in the prompt, since
    // the answer has to carry the id given there.
    const { options } = heardSentences[round().items[question]!]!;
    await client.send("answer", { choiceId: prompt!.options.find(({ text }) => text === options[0])!.id });
  }
  expect([round().correct, returned]).toEqual([5, [round().id]]);
});

test("only what was listened to counts", async () => {
  const { ports, round } = await openCard("news_listening", "chat2/activity-listening");
  const client = new StandardListeningClient({ ...ports, kind: "news" });
  await client.send("start");
  expect(client.snapshot?.playback).toMatchObject({ running: false, creditedMs: 0 });
  await client.send("play_start");
  const playSessionId = client.snapshot?.playback?.playSessionId;
  await client.send("play_progress", { playSessionId, positionMs: 2000 });
  await client.send("play_pause", { playSessionId, positionMs: 3500 });
  // The positions are points in the recording, not amounts to add: 2000 and then 3500 give a
  // credit of 3500, not 5500.
  expect(client.snapshot?.playback).toMatchObject({ running: false, positionMs: 3500, creditedMs: 3500 });
  await client.send("play_start");
  expect(round().listening?.positionMs).toBe(3500);
}, 60_000);

test("three sentences are written down, and stay to be read once they are shown", async () => {
  const { ports, returned, round } = await openCard("dictation", "chat2/activity-text");
  const client = new StandardTextClient({ ...ports, kind: "dictation" });
  await client.send("start");
  const sentences = sentenceGroups[round().items[0]!]!;
  await client.send("submit", [sentences[0], " ", "x"]);
  await client.send("submit", [sentences[0], "something else", "x"]);
  const { correctWords, totalWords } = client.snapshot!;
  expect(correctWords).toBeGreaterThan(0);
  expect(correctWords).toBeLessThan(totalWords);
  await client.send("show_original");
  const written = { status: "active", correctWords, totalWords, showOriginalAvailable: false };
  expect(client.snapshot).toMatchObject({ ...written, originals: sentences });
  // Right in every word, but sent after the originals were shown: the count stays as it was, and
  // the learner isn't led away from the text.
  await client.send("submit", sentences);
  expect([client.snapshot?.correctWords, returned]).toEqual([correctWords, []]);
  await client.returnToParent();
  expect([returned, resultLine(round())]).toEqual([[round().id], expect.stringContaining(`${correctWords} of`)]);
});

test("a recording is never sent twice: while nobody knows what became of it, only a look helps", async () => {
  const { ports, returned, round } = await openCard("shadowing", "chat2/activity-text");
  // The spies have to be in place before the ports are spread into the client's own object, which
  // copies the functions as they are then.
  const sent = vi.spyOn(ports, "requestAudio");
  const asked = vi.spyOn(ports, "request");
  const client = new StandardTextClient({ ...ports, kind: "shadowing" });
  const take = { audio: "A".repeat(200), durationMs: 900, mimeType: "audio/mp4" };
  await client.send("start");
  await client.upload({ ...take, audio: "" });
  expect(client.state).toMatchObject({ error: expect.stringMatching(/any words/), audioUnknown: false });

  // Stands in for the whole port once, so this take never reaches the backend; that is why the
  // index is still 0 at the end.
  sent.mockRejectedValueOnce(new Error("The line broke."));
  await client.upload(take);
  expect(client.state).toMatchObject({ audioUnknown: true, error: "The line broke.", retry: undefined });
  await client.upload(take);
  asked.mockResolvedValueOnce({ pending: true });
  await client.checkSavedProgress();
  expect(client.state).toMatchObject({ audioUnknown: true, error: expect.stringContaining("still unknown") });
  // Hands out the answer to the start again. It is a valid snapshot and clears the error, but says
  // nothing of the recording, so that stays unknown.
  asked.mockResolvedValueOnce(await asked.mock.results[0]?.value);
  await client.checkSavedProgress();
  expect(client.state).toMatchObject({ audioUnknown: true, error: "", checked: true });
  // The empty recording and the first take; the repeated take was held back.
  expect(sent).toHaveBeenCalledTimes(2);
  await client.returnToParent();
  expect([returned, client.state.audioUnknown]).toEqual([[undefined], false]);
  expect(round().index).toBe(0);
});

test("the last recording has arrived although the way back to the chat fails", async () => {
  const { ports, returned, round } = await openCard("shadowing", "chat2/activity-text");
  const client = new StandardTextClient({ ...ports, kind: "shadowing" });
  await client.send("start");
  // Set before the uploads because the way back begins inside the last of them. The uploads use
  // another path and aren't touched by it.
  backend.faults.fail("chat2/action", new ApiError("Busy.", 500));
  for (let sentence = 0; sentence < 3; sentence++)
    await client.upload({ audio: "A".repeat(200), durationMs: 900, mimeType: "audio/mp4" });
  expect(client.state).toMatchObject({ error: "Busy.", retry: "return", audioUnknown: false });
  await client.retry();
  expect(returned).toEqual([round().id]);
});

/**
 * Parts of well-formed answers. The cases below change or leave out what they are about, so that
 * the expected message names that fault.
 */
const group = { roundId: "r", status: "active", total: 5, index: 0, correct: 0, canContinue: true };
const prompt = { itemId: "i", audioText: "five" };
const heard = { ...group, account: "a", kind: "news", revision: 0, attempts: 0, answered: false };
const options = [
  { id: "1", text: "Yes" },
  { id: "2", text: "No" },
];
const playback = { audioUrl: "/a", durationMs: 10, positionMs: 0, creditedMs: 0, running: false };
const written = {
  ...heard,
  kind: "dictation",
  total: 3,
  correctWords: 0,
  totalWords: 0,
  showOriginalAvailable: true,
  audioSource: "tts",
  isHumanVoice: false,
};
const prompts = ["1", "2", "3"].map((itemId) => ({ itemId, audioText: "Hi." }));

// Each read is wrapped in a function so that it throws inside the expectation and not while the
// table is built. A part of the message is enough to match.
test.for<[name: string, read: () => unknown, error: string]>([
  ["four numbers", () => standardNumberSnapshot({ ...group, total: 4, prompt }), "Invalid number activity response"],
  ["no number", () => standardNumberSnapshot(group), "The current number is unavailable"],
  ["no news", () => standardListeningSnapshot({ ...heard, status: "completed" }, "news", "a"), "Stored news audio"],
  [
    "one option",
    () =>
      standardListeningSnapshot(
        { ...heard, playback, prompt: { ...prompt, question: "?", options: [options[0]] } },
        "news",
        "a",
      ),
    "Listening question is unavailable",
  ],
  ["another account", () => standardListeningSnapshot({ ...heard, playback }, "news", "b"), "changed account"],
  [
    "a human voice",
    () => standardTextSnapshot({ ...written, prompts, isHumanVoice: true }, "a", "dictation"),
    "foreign",
  ],
  ["two sentences", () => standardTextSnapshot({ ...written, prompts: prompts.slice(1) }, "a", "dictation"), "three"],
  [
    "originals too early",
    () => standardTextSnapshot({ ...written, prompts, originals: ["a", "b", "c"] }, "a", "dictation"),
    "Invalid originals",
  ],
])("an answer with %s is refused", ([, read, error]) => {
  expect(read).toThrow(error);
});

test("a backend may write null for the originals that it keeps to itself", () => {
  const answer = { ...written, prompts, originals: null, originalsRevealed: null };
  // The very same object comes back, so the null fields are accepted as they are and not replaced.
  expect(standardTextSnapshot(answer, "a", "dictation")).toBe(answer);
});
