/*
 * Plays both sides of a realtime conversation against the turn client and checks what it requests,
 * reports and saves. A typed text or a take opens a turn, a tool call answers the silent request,
 * and `speak` delivers the audible reply. Between the call and the reply, tests wait for pending
 * promises, since the second request isn't made synchronously. Every test connects anew, so turn
 * ids start again at `turn-1`.
 */
import { afterEach, expect, test, vi } from "vitest";
import { freeChat, NO_RECOGNITION, playedConnection, settled } from "./played-connection.fixture";
import type { ReadingTurn } from "./turn-client-types";

// Some tests below fake the timers; this puts the real ones back even when an expectation failed
// halfway.
afterEach(() => void vi.useRealTimers());

/**
 * The arguments of a sound silent call that asks for nothing but carries the learner's words.
 */
const heard = (words: string) => ({ recognition: NO_RECOGNITION, latestLearnerText: words, flow: "continuing" });

test("a take is recognised in silence, answered aloud and saved once", async () => {
  const chat = freeChat();
  chat.take();
  // The first request asks for text and names the tool; the request for audio follows once the
  // call has its output.
  expect(chat.request()).toMatchObject({
    output_modalities: ["text"],
    tool_choice: { name: "set_reading_extensions" },
    metadata: { free_chat_turn: "turn-1", free_chat_turn_index: "1", free_chat_phase: "metadata" },
  });
  chat.call("set_reading_extensions", heard(" I go. "));
  await settled();
  expect(chat.outputs()).toMatchObject([{ ok: true }]);
  expect(chat.request()).toMatchObject({ output_modalities: ["audio"], metadata: { free_chat_phase: "answer" } });
  chat.speak("You went.");
  expect(chat.saved).toMatchObject([{ user: "I go.", assistant: "You went." }]);
  expect(chat.reports).toEqual(["thinking", "speaking", "ready"]);
});

test("a long conversation costs no more than a short one: its older turns aren't copied again", async () => {
  const published: ReadingTurn[][] = [];
  const chat = freeChat({ changed: (turns) => published.push(turns) });
  for (const words of ["One.", "Two.", "Three."]) {
    chat.take();
    chat.call("set_reading_extensions", heard(words));
    await settled();
    chat.speak(`${words} I see.`);
  }
  // The last two lists that were published, both holding three turns.
  const [before, after] = published.slice(-2) as [ReadingTurn[], ReadingTurn[]];
  expect(after).toEqual(chat.client.turns);
  // Compared by identity, not by content: the first turn must be the very same object in both
  // lists, while the two later ones are new objects.
  expect(after.map((turn, place) => turn === before[place])).toEqual([true, false, false]);
});

test("typed requests of the app are marked for the model alone", () => {
  const chat = freeChat();
  chat.client.sendText("  Start. ", "extension");
  // The mark goes to the model, while the turn keeps the bare trimmed text. Blank text, sent
  // further down, opens no turn.
  expect(chat.sent[0]?.item?.content).toEqual([{ type: "input_text", text: "[extension] Start." }]);
  expect(chat.client.turns).toMatchObject([{ user: "Start.", inputType: "extension", voiceTurnIndex: 1 }]);
  chat.client.sendText("   ");
  expect(chat.client.turns).toHaveLength(1);
});

test("each commit belongs to the take that waits longest, and only the newest take is answered", () => {
  const chat = freeChat();
  chat.client.commitAudio();
  chat.client.commitAudio();
  // The repeated "a" must not count as a second commit, or it would be taken for the second take.
  // So "a" belongs to `turn-1` and "b" to `turn-2`, and only "b" leads to a request.
  for (const item_id of ["a", "a", "b"]) chat.client.handle({ type: "input_audio_buffer.committed", item_id });
  expect(chat.requests()).toHaveLength(1);
  expect(chat.request()).toMatchObject({ input: [{ id: "b" }], metadata: { free_chat_turn: "turn-2" } });
});

test("what the model says in silence, twice or for an earlier turn never reaches the reply", async () => {
  const chat = freeChat();
  chat.take();
  // Read before the call is answered, because `request()` gives the audio request afterwards.
  const { metadata } = chat.request();
  const delta = { type: "response.output_text.delta", delta: "secret" };
  chat.client.handle({ type: "response.created", response: { id: "silent", metadata } });
  chat.client.handle({ ...delta, response_id: "silent" });
  // No response with this id was announced, so its text has no turn to go to.
  chat.client.handle({ ...delta, response_id: "greeting" });
  chat.call("set_reading_extensions", heard("Hi."));
  await settled();
  // By now the audible answer has been requested, yet late text of the silent response must still
  // stay out of the reply.
  chat.client.handle({ ...delta, response_id: "silent" });
  expect(chat.client.turns[0]?.assistant).toBe("");
  chat.speak("Hello.");
  chat.client.sendText("Next");
  // This audio start belongs to a response from before "Next", so no further "speaking" may follow
  // the last "thinking".
  chat.client.handle({ type: "output_audio_buffer.started", response_id: "response-2" });
  expect(chat.reports).toEqual(["thinking", "speaking", "ready", "thinking"]);
});

test("the late end of an earlier turn's response leaves the new turn alone", () => {
  const chat = freeChat();
  chat.client.sendText("First");
  // The metadata is taken while the first turn's request is the newest; that ties the response to
  // this turn when its end arrives after "Second". A "ready" or an error among the reports would
  // mean that the wrong turn was ended.
  const late = { id: "late", metadata: chat.request().metadata, status: "cancelled", output: [] };
  chat.client.sendText("Second");
  chat.client.handle({ type: "response.done", response: late });
  expect(chat.reports).toEqual(["thinking", "thinking"]);
});

test("a reply of several items keeps their order, and a done event without text keeps what was streamed", () => {
  const reader = playedConnection({ daily: { compiled: () => false, connection: () => undefined, dispatch: vi.fn() } });
  reader.client.sendText("Why?");
  reader.call("set_reading_extensions", { extensions: [" ", "a", "b", "c"] });
  // Feeds one transcript event; `text` holds the delta or the transcript, or nothing at all.
  const words = (type: string, item_id: string, text: object) =>
    reader.client.handle({ type: `response.output_audio_transcript.${type}`, item_id, ...text });
  words("delta", "one", { delta: "Be" });
  words("delta", "two", { delta: "Then." });
  words("delta", "one", { delta: "cause." });
  words("done", "one", {});
  words("done", "two", { transcript: "So." });
  // Item "one" gathers "Be" and "cause." although "Then." came between them, and its empty done
  // event changes nothing. The transcript of item "two" replaces "Then." with "So.". Of the
  // extensions, the blank one and the third real one are dropped.
  expect(reader.client.turns[0]).toMatchObject({ assistant: "Because. So.", extensions: ["a", "b"] });
});

test.each([
  [
    "the reply fails",
    (chat: ReturnType<typeof freeChat>) => chat.speak("You", "failed"),
    "The answer was interrupted. Please try again.",
    "You",
  ],
  [
    "the reply is empty",
    (chat: ReturnType<typeof freeChat>) => chat.speak(""),
    "No answer was received. Please try again.",
    "",
  ],
  [
    "the service reports an error",
    (chat: ReturnType<typeof freeChat>) => chat.client.handle({ type: "error", error: { message: "Session expired" } }),
    "Session expired",
    "",
  ],
])("what was said and heard survives when %s", async (_case, fail, reason, assistant) => {
  const chat = freeChat();
  chat.take();
  chat.call("set_reading_extensions", heard("I go."));
  await settled();
  fail(chat);
  expect(chat.reports).toContain(`error: ${reason}`);
  expect(chat.saved).toMatchObject([
    { user: "I go.", assistant, unassessed: "assessment_unavailable", extensions: [] },
  ]);
  // After such a failure the client takes no more input, unlike after the busy notice further
  // down.
  expect(chat.client.inputReady).toBe(false);
});

// The first turn has no reply when the take begins, and closing is what saves it. The second close
// must not save it again, the wordless take isn't saved, and text sent after the close opens no
// third turn.
test("an answer that a new take overtook is saved when the connection closes", async () => {
  const chat = freeChat();
  chat.client.sendText("First");
  chat.take();
  chat.client.close();
  chat.client.close();
  expect(chat.saved).toMatchObject([{ user: "First", unassessed: "assessment_unavailable" }]);
  chat.client.sendText("Later");
  expect(chat.client.turns).toHaveLength(2);
});

// No request is open here, so the busy error leads to a notice alone and input stays possible. The
// refused cancel isn't reported at all.
test("harmless races are ignored and a busy service is only mentioned", () => {
  const chat = freeChat();
  chat.client.handle({ type: "error", error: { code: "response_cancel_not_active" } });
  chat.client.handle({ type: "error", error: { code: "rate_limit_exceeded" } });
  expect(chat.reports).toEqual(["notice: Voice is busy right now. Please try again in a moment."]);
  expect(chat.client.inputReady).toBe(true);
});

/**
 * The message names a wait of 1 s; the tests below expect the repeat after 1250 ms, and not yet at
 * 1249.
 */
const busy = { type: "error", error: { code: "rate_limit_exceeded", message: "Please try again in 1s." } };

test("a request that the busy service didn't take up is made once more", async () => {
  vi.useFakeTimers({ toFake: ["setTimeout", "clearTimeout"] });
  const chat = freeChat();
  chat.client.sendText("Hello");
  chat.client.handle(busy);
  vi.advanceTimersByTime(1249);
  expect(chat.requests()).toHaveLength(1);
  vi.advanceTimersByTime(1);
  const [first, second] = chat.requests();
  expect(second).toEqual(first);
  chat.call("set_reading_extensions", { recognition: NO_RECOGNITION, flow: "continuing" });
  // Moves no time, but lets pending promises run, so that the request for the reply is made before
  // the next line reads its metadata.
  await vi.advanceTimersByTimeAsync(0);
  // The reply is on its way: whatever else was refused isn't asked for again.
  chat.client.handle({ type: "response.created", response: { id: "reply", metadata: chat.request().metadata } });
  chat.client.handle(busy);
  vi.advanceTimersByTime(5000);
  // The silent request, its repeat and the reply make three. The second refusal adds a notice but
  // no fourth request, even after 5 s.
  expect(chat.requests()).toHaveLength(3);
  expect(chat.reports.filter((report) => report.startsWith("notice"))).toHaveLength(1);
});

test("it may also take the request up and end the response at once", async () => {
  vi.useFakeTimers({ toFake: ["setTimeout", "clearTimeout"] });
  const chat = freeChat();
  // Announces a response to the newest request and at once ends it as failed with the busy error,
  // which here sits in the status details instead of coming as an event of its own.
  const end = (id: string) => {
    const response = { id, metadata: chat.request().metadata };
    chat.client.handle({ type: "response.created", response });
    const status_details = { type: "failed", error: busy.error };
    chat.client.handle({
      type: "response.done",
      response: { ...response, status: "failed", status_details, output: [] },
    });
  };
  chat.client.sendText("Hello");
  end("first");
  await vi.advanceTimersByTimeAsync(1250);
  chat.call("set_reading_extensions", { recognition: NO_RECOGNITION, flow: "continuing" });
  await vi.advanceTimersByTimeAsync(0);
  end("reply");
  await vi.advanceTimersByTimeAsync(1250);
  // The silent request and the reply were both made twice: having repeated the first doesn't use
  // up the repeat of the second. The learner sees neither a notice nor an error.
  expect(chat.requests()).toHaveLength(4);
  chat.speak("Hello!");
  expect(chat.saved).toMatchObject([{ user: "Hello", assistant: "Hello!" }]);
  expect(chat.reports.filter((report) => /^(notice|error)/.test(report))).toEqual([]);
});

// The last column is the number of turns saved after giving up: free chat keeps the learner's
// words, an article doesn't.
test.each([
  ["free chat", () => freeChat(), 1],
  [
    "an article",
    () => playedConnection({ daily: { compiled: () => false, connection: vi.fn(), dispatch: vi.fn() } }),
    0,
  ],
])("if it is refused again in %s, the turn is given up and the next one works", (_case, connect, kept) => {
  vi.useFakeTimers({ toFake: ["setTimeout", "clearTimeout"] });
  const chat = connect();
  chat.client.sendText("Hello");
  chat.client.handle(busy);
  vi.advanceTimersByTime(1250);
  chat.client.handle(busy);
  // "ready" comes before the notice: the turn is closed first, and the connection stays usable.
  expect(chat.reports).toEqual(["thinking", "ready", "notice: Voice is busy right now. Please try again in a moment."]);
  expect(chat.saved.map(({ user }) => user)).toEqual(Array(kept).fill("Hello"));
  chat.client.acknowledgeReview("turn-1");
  chat.client.sendText("Hello again");
  // The first request, its single repeat and the one for "Hello again".
  expect(chat.requests()).toHaveLength(3);
});

test("a daily context counts once the model confirms it, and only on a compiled connection", async () => {
  const context = { instructions: "New article rules.", speed: 1.2, tools: [] };
  await expect(freeChat().client.refreshDailyContext(context)).rejects.toThrow("Daily connection unavailable");
  const reader = playedConnection({ daily: { compiled: () => true, connection: () => "daily", dispatch: vi.fn() } });
  // Not awaited yet: the promise settles only after the `session.updated` event below, so waiting
  // here would hang the test.
  const refreshed = reader.client.refreshDailyContext(context);
  expect(reader.sent).toMatchObject([{ type: "session.update", session: { instructions: "New article rules." } }]);
  // The confirmation returns the very session that the client sent.
  const { session } = reader.sent[0] ?? {};
  reader.client.handle({ type: "session.updated", session });
  await expect(refreshed).resolves.toBeUndefined();
  reader.client.sendText("Why?");
  // Nothing has answered "Why?" yet, so it is still reported, with the id of its turn and the way
  // it was entered.
  expect(reader.client.unansweredDailyInput()).toEqual({ requestId: "turn-1", user: "Why?", source: "typed" });
});
