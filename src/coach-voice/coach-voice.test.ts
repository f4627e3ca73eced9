/*
 * Plays whole voice conversations against a simulated model line, backend and device, and checks
 * what the learner sees, what is sent and what is kept. A test sets the behavior of the shared
 * `line`, `backend`, `network` or `speech` objects, then moves the conversation on through
 * `coach.get()` and `coach.engine.follow()`. Time is moved by hand with `pass`, while `reach` and
 * `until` wait for a state, so a promise that needs time to settle must not be awaited before the
 * clock moves. Those shared objects outlive a single step, which is why several tests put a
 * setting back as soon as it has done its work.
 */
import { FOR_LEARNER } from "../realtime/protocol/realtime-errors";
import "./played-coach.fixture";
import { expect, test, vi } from "vitest";
import { backend, keyValueStore, network, requests } from "../../backend/test-device";
import { ApiError } from "../api/api-error";
import { api } from "../api/client";
import { held, remember } from "../api/session-store";
import { publishReplay, replayState, stopReplay } from "../audio/replay-store";
import type { ChatMessage } from "../chat/chat-message";
import { moveApp } from "../platform/app-state.fixture";
import { soundRefused } from "../platform/refused-sound";
import type { RealtimeEvent } from "../realtime/protocol/realtime-event";
import { ArticleQuestions } from "../realtime/session/article/article-questions";
import { REALTIME_IDLE_NOTICE } from "../realtime/session/connection/idle-timer";
import { askInBrowser, line, tell } from "../realtime/session/played-line.fixture";
import { bodies, newLearner, pass, playedVoice, until } from "../realtime/session/played-voice.fixture";
import type { ConversationSession } from "../topics/conversation-session";
import { coachVoice, speech } from "./played-coach.fixture";

/**
 * Reduces messages to their ids in order, so two lists compare equal only if they hold the same
 * messages in the same sequence; differences in content or audio don't show.
 */
const ids = (messages: readonly ChatMessage[]) => messages.map(({ id }) => id);

test.each(["compiled", "gated", "plain"] as const)(
  "a topic is talked through, from the coach's first words to the last, and all of it is kept: %s",
  async (liveTurns) => {
    // The mode is set before the coach is created, so that the conversation runs in it from its
    // first connection.
    backend.topicEngine.liveTurns = liveTurns;
    const coach = await coachVoice();
    await coach.open("lost-luggage");
    let turns = 0;
    // The number of turns isn't fixed: the learner talks until the coach asks for the review, and
    // `turns` becomes the measure for the counts below. The loop has no limit of its own, so a
    // review that isn't requested shows up as a test that doesn't finish.
    for (; coach.get().reviewRequested === 0; turns++) await coach.talk();
    expect(coach.get()).toMatchObject({ status: "idle", error: "", sync: "", task: { kind: "roleplay" } });
    // Drops the statuses from before the coach's first words. If "speaking" never occurred,
    // `indexOf` gives -1, the slice keeps just the last status, and the comparison below fails.
    const seen = coach.seen.slice(coach.seen.indexOf("speaking"));
    expect(seen.slice(0, 5)).toEqual(["speaking", "listening", "thinking", "speaking", "listening"]);
    const { messages } = coach.get();
    // Each spoken turn must leave exactly one learner message with a recording. The meter count
    // below is one higher, because the coach has the first word: three turns would give three
    // recordings and four meter bodies.
    expect(messages.filter(({ role, audioUri }) => role === "user" && audioUri)).toHaveLength(turns);
    expect(messages.at(-1)?.content).toMatch(/enjoy your trip!$/);
    expect(await bodies("voice/meter")).toHaveLength(turns + 1);

    // Ending the conversation gives its id, and reading it back through the API compares the
    // stored messages with those on screen, order included.
    const id = await coach.get().prepareReview();
    const kept = await api(`conversations/${id}`);
    expect(ids(kept.messages as ChatMessage[])).toEqual(ids(messages));
    coach.engine.close();
  },
);

test.each(["compiled", "gated"] as const)("a cough in a topic is nobody's turn: %s", async (liveTurns) => {
  backend.topicEngine.liveTurns = liveTurns;
  const coach = await coachVoice();
  await coach.open();
  // Taken after the opening and before the cough, so the later comparisons show that the take left
  // no message behind.
  const { messages } = coach.get();
  line.model?.misbehave("nobody_speaks");
  await coach.hold();
  const error = "I didn't hear you say anything. Hold the button and try again.";
  await coach.reach("listening", { error, messages });
  // Half a minute more gives a late answer or a late change of the error time to appear. That the
  // backend got no tool call shows that the take didn't count as a turn.
  await pass(30);
  expect(coach.get()).toMatchObject({ status: "listening", error, messages });
  expect(await bodies("voice/tool")).toEqual([]);
  // The next real sentence must clear the error, and the single learner message afterwards
  // confirms that the cough wasn't added belatedly.
  await coach.talk();
  expect(coach.get().error).toBe("");
  expect(coach.get().messages.filter(({ role }) => role === "user")).toHaveLength(1);
});

test.each([
  ["compiled", "nobody_speaks", 30],
  ["gated", "nobody_speaks", 30],
  ["gated", "unheard_take", 0.1],
  ["plain", "nobody_speaks", 0.1],
] as const)(
  "after a take without words, a new line doesn't answer the sentence before it once more: %s, %s, %d s later",
  async (liveTurns, fault, seconds) => {
    backend.topicEngine.liveTurns = liveTurns;
    const coach = await coachVoice();
    await coach.open();
    await coach.talk();
    const { messages } = coach.get();
    line.model?.misbehave(fault);
    await coach.hold();
    // Sets when the connection breaks relative to the take. After 30 s the empty take has long
    // been dealt with; after 0.1 s the break falls into the middle of that work.
    await pass(seconds);
    // The old peer is remembered before the channel closes. Without it, the wait for "listening"
    // could succeed on the old connection, before a new one exists.
    const { peer } = line;
    line.peer?.channel.close();
    await until(() => expect(line.peer).not.toBe(peer));
    await coach.reach("listening");
    // The earlier sentence is part of the history that the new connection takes over. Ten seconds
    // without any event sent, and with the messages unchanged, show that it isn't answered a
    // second time.
    await pass(10);
    expect([coach.get().messages, sent()]).toEqual([messages, []]);
  },
);

// In "plain" mode the same fault leads to an answer instead of an error: `talk` completes, though
// no learner message remains because there are no words to show.
test("without a silent call, a take without words is answered from its sound", async () => {
  backend.topicEngine.liveTurns = "plain";
  const coach = await coachVoice();
  await coach.open();
  line.model?.misbehave("nobody_speaks");
  await coach.talk();
  expect(coach.get().messages.map(({ role }) => role)).not.toContain("user");
  expect(coach.get().error).toBe("");
});

test.each([
  ["before", 0],
  ["after", 4],
])("a transcription decides that comes %s a silent call without words", async (_when, seconds) => {
  backend.topicEngine.liveTurns = "gated";
  const coach = await coachVoice();
  await coach.open();
  line.model?.misbehave("nobody_speaks");
  await coach.hold();
  // Looked up before time passes, because a take in which nobody is heard disappears from the
  // messages again, as the cough test expects. Its id is what ties the transcription below to this
  // take.
  const take = coach.get().messages.findLast(({ role }) => role === "user")!;
  // With 0 the transcription arrives right after the take, with 4 it comes four seconds later. In
  // both cases its words must reach the backend as the learner's latest text, and no error may
  // remain.
  await pass(seconds);
  const transcript = "It's a green suitcase.";
  tell({ type: "conversation.item.input_audio_transcription.completed", item_id: take.id, transcript });
  await coach.reach("speaking");
  expect(coach.get().error).toBe("");
  expect((await bodies("voice/tool")).at(-1)).toMatchObject({ args: { latestLearnerText: transcript } });
});

const transcription = "conversation.item.input_audio_transcription";
// Only the error with the code `FOR_LEARNER` is shown in its own words. The message of the other
// one is technical, so the learner must read a general sentence in its place.
test.each([
  [{ code: FOR_LEARNER, message: "There is no credit left." }, /^There is no credit left\.$/],
  [{ code: "audio_unintelligible", message: "E_DECODE 0x2" }, /^I didn't (catch|hear)/],
])("where nobody could hear a take, the learner reads why if that was written for them: %j", async (error, told) => {
  const coach = await coachVoice();
  await coach.open();
  line.model?.misbehave("nobody_speaks");
  await coach.hold();
  const take = coach.get().messages.findLast(({ role }) => role === "user");
  tell({ type: `${transcription}.failed`, item_id: take?.id, error });
  expect(coach.get().error).toMatch(told);
  // The outcome of the silent take may still come in after the failed transcription. It must not
  // replace the reason that is already shown.
  await pass(10);
  expect(coach.get().error).toMatch(told);
});

// The third entry holds the words that should win. Where it is absent, the transcription has to be
// rejected and the words that the model reported stay: a failure, 216 characters from a short
// take, or text in Cyrillic script. Only the plausible sentence in the last row replaces them.
test.each<[string, RealtimeEvent, string?]>([
  ["fails", { type: `${transcription}.failed` }],
  [
    "brings more than anybody can say",
    { type: `${transcription}.completed`, transcript: "Thank you for watching. ".repeat(9) },
  ],
  ["brings another script", { type: `${transcription}.completed`, transcript: "Спасибо за просмотр" }],
  [
    "understands something else",
    { type: `${transcription}.completed`, transcript: "My suit is green." },
    "My suit is green.",
  ],
])(
  "once the model has told what the learner said, a transcription that %s leaves the right words",
  async (_what, told, heard) => {
    const coach = await coachVoice();
    await coach.open();
    const model = line.model!;
    let reported: string | undefined;
    // Keeps the real method before the spy takes its place; calling `model.receive` inside the
    // replacement would call the replacement itself without end. It is called with `model` as
    // `this`, since taking it off the object loses that binding.
    const { receive } = model;
    vi.spyOn(model, "receive").mockImplementation(async function* (event, signal) {
      for await (const answer of receive.call(model, event, signal)) {
        const isTold = answer.type === `${transcription}.completed`;
        // Remembers the transcript that the model would have delivered, which is the expected
        // content in the rows without words of their own.
        if (isTold) reported = answer.transcript;
        // Holds the transcription back for a second, so that the model's own account of the
        // sentence arrives first. That order is what the test is about.
        if (isTold) await pass(1);
        // The order of the spreads matters. The original event supplies the item id, its
        // transcript is then removed, and `told` puts in the new type and possibly new words.
        // Without the `undefined`, a "failed" event would still carry the right transcript.
        yield isTold ? { ...answer, transcript: undefined, ...told } : answer;
      }
    });
    await coach.talk();
    const take = coach.get().messages.findLast(({ role }) => role === "user");
    expect(take).toMatchObject({ content: heard ?? reported, audioUri: expect.anything() });
    expect(coach.get().error).toBe("");
    // What is stored must agree with what is shown, so a rejected transcription may not slip into
    // the saved conversation either.
    const id = await coach.get().prepareReview();
    const { messages } = await api(`conversations/${id}`);
    expect((messages as ChatMessage[]).find((message) => message.id === take?.id)?.content).toBe(take?.content);
  },
);

test("written words reach the backend, also when the model reports none", async () => {
  const coach = await coachVoice();
  await coach.open();
  line.model?.misbehave("nobody_speaks");
  await coach.get().sendText("I lost my bag.");
  await coach.reach("speaking");
  // Matching an array also compares its length, so this demands exactly one tool call, with the
  // typed words in it.
  expect(await bodies("voice/tool")).toMatchObject([{ args: { latestLearnerText: "I lost my bag." } }]);
});

test.each([
  ["during the coach's goodbye", 1],
  ["before the coach says goodbye", 0],
])("whoever turns to the keyboard %s can write as long as they like", async (_when, heardSeconds) => {
  const coach = await coachVoice();
  await coach.open("lost-luggage");
  // A function, because the messages must be read anew each time. With no messages it gives
  // `undefined`, which counts as no goodbye yet.
  const goodbye = () => coach.get().messages.at(-1)?.content.endsWith("enjoy your trip!");
  while (!goodbye()) {
    await coach.hold();
    // In the 0 case every reply is cut off before it sounds, the goodbye included. In the 1 case
    // replies play on, and only the goodbye is interrupted, after the loop and after one second of
    // it.
    if (heardSeconds === 0) coach.get().interruptReply();
    await coach.reach("speaking");
    // Its words come a little later than its sound.
    await pass(1);
    if (!goodbye()) await coach.reach("listening");
  }
  if (heardSeconds > 0) coach.get().interruptReply();
  expect(line.audible()).toEqual([]);
  // A goodbye that was cut off must not end the conversation by itself: after a minute no review
  // is requested. Only once the question typed below has been answered does the count go to 1.
  await pass(60);
  expect(coach.get()).toMatchObject({ status: "listening", reviewRequested: 0 });
  await coach.get().sendText("Wait! One more question.");
  await until(() => expect(coach.get().reviewRequested).toBe(1));
  const [asked, answer] = coach.get().messages.slice(-2);
  expect([asked?.content, answer?.role]).toEqual(["Wait! One more question.", "assistant"]);
});

const sessions = () => bodies("voice/session");
/**
 * Reads the types at the moment of the call. Tests above can use it although it is defined here,
 * since their bodies run after the module has been evaluated. Tests that expect an empty list
 * after a reconnection rely on `line.sent` covering the current connection only.
 */
const sent = () => line.sent.map(({ type }) => type);

test.each([
  [false, ""],
  [true, "The opening audio didn't play. Tap it to try again."],
])("an opening that is laid down is spoken by the app, and the model knows of it", async (fails, error) => {
  backend.topicEngine.openingBy = "app";
  speech.fails = fails;
  const coach = await coachVoice();
  await coach.open();
  expect(coach.get().error).toBe(error);
  const [opening] = coach.get().messages;
  expect(opening).toMatchObject({ role: "assistant", speechSessionId: coach.get().sessionId });
  expect(speech.texts).toEqual([opening?.content]);
  // The model is only told what the app has said. A "response.create" in this list would make it
  // speak an opening of its own on top.
  expect(sent()).toEqual(["conversation.item.create"]);
  // Searching the serialized events finds the words of the opening wherever they are nested.
  expect(JSON.stringify(line.sent)).toContain("where the flowers are?");
  await coach.talk();
  // One spoken turn adds three messages to the opening, 1 + 3 = 4, and it must do so whether or
  // not the audio of the opening played.
  expect(coach.get().messages).toHaveLength(4);
});

test("an opening that the app speaks gives way to whoever turns to the keyboard", async () => {
  backend.topicEngine.openingBy = "app";
  const coach = await coachVoice();
  // Started by hand and not awaited, because the test needs to step in while the opening is being
  // spoken.
  void coach.get().start({ restart: true, topicId: "dancing-bees" });
  coach.engine.follow({ active: true });
  await coach.reach("speaking");
  // Marks the opening as playing in the app's own player. Interrupting must then do both at once,
  // without any time passing: stop that player and hand the turn to the learner.
  publishReplay({ status: "playing", id: "opening" });
  coach.get().interruptReply();
  expect([coach.get().status, replayState().status]).toEqual(["listening", "idle"]);
});

/** How a connection can end under the learner, and what they read until the next one is there. */
const losses: Record<string, [lose: () => unknown, error: string]> = {
  "the channel breaks": [() => line.peer?.channel.close(), "Network interrupted. Reconnecting…"],
  "the network stays away": [() => line.peer?.change("disconnected"), "Network interrupted. Reconnecting…"],
  "the app is left for a while": [
    async () => {
      moveApp("background");
      await pass(60);
      moveApp("active");
    },
    "",
  ],
  "ten minutes have passed": [() => pass(590), ""],
  "fourteen minutes have passed in which something always played": [
    async () => {
      const { peer } = line;
      publishReplay({ status: "playing", id: "a long text" });
      // 800 s is well past the point where the case above expects a new connection, yet the peer
      // must still be the same, because something is playing. The replay isn't stopped here, so
      // the change that follows has to come in spite of it.
      await pass(800);
      expect(line.peer).toBe(peer);
    },
    "",
  ],
};

test.each(Object.entries(losses))("the conversation goes on by itself after %s", async (_what, [lose, error]) => {
  const coach = await coachVoice();
  await coach.open();
  await coach.talk();
  const { messages, sessionId, task } = coach.get();
  // Collects every error along the way, since a notice can be gone again by the time the new
  // connection listens.
  const errors = new Set<string>();
  coach.engine.session.subscribe(() => errors.add(coach.get().error));
  const { peer } = line;
  await lose();
  await until(() => expect(line.peer).not.toBe(peer));
  await coach.reach("listening", { messages, sessionId, task });
  // Empty strings are dropped on both sides. A loss with the error "" therefore demands that no
  // notice appeared at all, and the others exactly one distinct notice.
  expect([...errors].filter(Boolean)).toEqual([error].filter(Boolean));
  await pass(5);
  expect(sent()).toEqual([]);
  // Two session requests in total: the first starts afresh, the second resumes the same
  // conversation. A third would mean a needless reconnection.
  expect((await sessions()).map(({ resumeSessionId }) => resumeSessionId)).toEqual([undefined, sessionId]);
  await coach.talk();
  expect(coach.get().messages.length).toBeGreaterThan(messages.length);
});

test("what was heard of a reply that goes with its connection can be heard again", async () => {
  const coach = await coachVoice();
  await coach.open();
  await coach.hold();
  await coach.reach("speaking");
  await pass(1);
  line.peer?.channel.close();
  await coach.reach("listening");
  // The part of the reply that was heard stays in the conversation, marked as interrupted and with
  // the length of its sound, so there is something to play again.
  expect(coach.get().messages.at(-1)).toMatchObject({ role: "assistant", interrupted: true, durationMs: 100 });
});

/** What can take a sentence away. */
const outages: Record<string, (coach: ConversationSession) => unknown> = {
  "the line breaks": () => line.peer?.channel.close(),
  "the line breaks twice": async () => {
    line.peer?.channel.close();
    // Leaves five seconds for the recovery from the first break to get under way, so that the
    // second close hits what replaced the first connection.
    await pass(5);
    line.peer?.channel.close();
    await pass(1);
  },
  "the line breaks, and the first tries to reconnect fail": () => {
    // Fails the first two session requests, so that the third attempt gets through without the
    // learner doing anything.
    backend.faults.fail("voice/session", new ApiError("Closed for a moment.", 429), 2);
    line.peer?.channel.close();
  },
  "the app is put away": () => {
    moveApp("background");
    moveApp("active");
  },
  "only the backend can't be reached before anybody has heard the sentence": async ({ releaseToTalk }) => {
    const { hearingMs } = line;
    // Stretches the time until the words are understood to 60 s. The 20 s without a network below
    // end before that, so nobody has heard the sentence when the backend turns out to be
    // unreachable.
    line.hearingMs = 60_000;
    network.answer = () => Promise.reject(new TypeError("Network request failed"));
    releaseToTalk();
    await pass(20);
    // Both settings go back before the caller waits for "listening", which needs a working
    // network, and before the learner repeats the sentence.
    line.hearingMs = hearingMs;
    network.answer = undefined;
  },
};

test.each(Object.entries(outages))("when %s, the learner is asked to say it again", async (_what, lose) => {
  const coach = await coachVoice();
  await coach.open();
  // The button stays down, so in every case but the last the outage strikes in the middle of a
  // sentence.
  coach.get().pressToTalk();
  await pass(2);
  await lose(coach.get());
  await coach.reach("listening", { error: "Your last sentence didn't get through. Please say it again." });
  // Finds the notes about an unfinished take that are stored on the device for this account. There
  // is one as long as the sentence counts as lost, and it must be gone once the learner has said
  // it again; otherwise the request to repeat could come back later.
  const marks = () => [...keyValueStore.entries.keys()].filter((key) => key.includes(`take.v1:${coach.accountId}`));
  expect(marks()).toHaveLength(1);
  await coach.talk();
  expect(coach.get()).toMatchObject({ error: "", messages: { length: 4 } });
  expect(marks()).toEqual([]);
});

test("a learner whose sign-in ends while they speak reads after signing in again that their sentence is lost", async () => {
  const coach = await coachVoice();
  await coach.open();
  // A copy, so that the same session can be handed back after the learner has been signed out.
  const signIn = { ...held.session! };
  coach.get().pressToTalk();
  await pass(2);
  void remember(undefined);
  coach.engine.close();
  await pass(20);
  void remember(signIn);
  // A second coach for the same account knows only what was stored. It isn't told which
  // conversation to open, so becoming active must be enough to find it and the lost sentence.
  const again = await coachVoice(coach.accountId);
  again.engine.follow({ active: true });
  await again.reach("listening", { error: "Your last sentence didn't get through. Please say it again." });
});

test("a learner who turns to another topic before anybody has understood them reads back in the first one that their sentence is lost", async () => {
  const coach = await coachVoice();
  await coach.open();
  const { sessionId } = coach.get();
  const { hearingMs } = line;
  line.hearingMs = 60_000;
  await coach.hold();
  // Only the sentence just spoken should be slow to be understood, so the delay is put back before
  // the other topic begins.
  line.hearingMs = hearingMs;
  coach.engine.follow({ active: false });
  // Kept as a promise: it can settle only while the clock moves, which happens in the next line.
  // Awaiting it here would block the test.
  const left = coach.get().park();
  await pass(16);
  expect(await left).toBe(sessionId);
  await coach.open("wrong-bill");
  // The lost sentence belongs to the first conversation, so the second one must open without the
  // notice; it appears only after the return.
  expect(coach.get().error).toBe("");
  coach.engine.follow({ active: false });
  void coach.get().start({ resumeSessionId: sessionId });
  coach.engine.follow({ active: true });
  await coach.reach("listening", { error: "Your last sentence didn't get through. Please say it again." });
});

test("the coach still opens a conversation whose first connection never came about", async () => {
  const coach = await coachVoice();
  line.opens = false;
  void coach.get().start({ restart: true, topicId: "dancing-bees" });
  coach.engine.follow({ active: true });
  await coach.reach("error", { error: "Connection lost. Trying to reconnect…" });
  line.opens = true;
  await coach.reach("speaking");
  await coach.reach("listening");
  expect(coach.get().messages).toMatchObject([{ role: "assistant" }]);
  // The backend had already created the conversation when the connection failed. The second
  // request must therefore resume it instead of naming the topic again, and the coach still has to
  // speak first, since nobody has heard an opening.
  const [first, second] = await sessions();
  expect([first.topicId, second.topicId]).toEqual(["dancing-bees", undefined]);
  expect(second.resumeSessionId).toBe(coach.get().sessionId);
  expect((await bodies("voice/error")).map(({ category }) => category)).toEqual(["connection_timeout"]);
});

test("the coach's first words come, whatever the learner does before them, and again if they went with their connection", async () => {
  const coach = await coachVoice();
  void coach.get().start({ restart: true, topicId: "dancing-bees" });
  coach.engine.follow({ active: true });
  await until(() => expect(sent()).toEqual(["response.create"]));
  // There is nothing to interrupt yet. If this sent a cancellation or gave the turn away, the
  // opening would be lost, so the list of sent events must not change.
  coach.get().interruptReply();
  expect(sent()).toEqual(["response.create"]);
  coach.get().stop(undefined, true);
  coach.engine.follow({ active: false });
  expect(coach.get()).toMatchObject({ status: "idle", messages: [] });
  // Becoming active again is enough: because no words of the coach had been kept, the opening is
  // asked for anew.
  coach.engine.follow({ active: true });
  await coach.reach("speaking");
  await coach.reach("listening");
  expect(coach.get().messages).toMatchObject([{ role: "assistant", content: expect.stringMatching(/flowers are/) }]);
});

test("a past conversation is looked for until it is found, and no other begins in its place", async () => {
  const coach = await coachVoice();
  await coach.open();
  await coach.talk();
  const { messages, sessionId = "" } = coach.get();
  await coach.get().prepareReview(false);
  coach.get().clearConversation();
  // With everything cleared on the screen, what appears below must come from the search for the
  // past conversation.
  expect(coach.get()).toMatchObject({ sessionId: undefined, messages: [], task: undefined });
  backend.faults.fail(`conversations/${sessionId}`, new ApiError("Closed for a moment.", 429), 2);
  // A topic is passed along on purpose. While the conversation can't be fetched, that topic must
  // not be started in its place; the first two fetches fail and the third succeeds.
  await coach.get().start({ resumeSessionId: sessionId, topicId: "dancing-bees" });
  await coach.reach("error", { error: "Closed for a moment.", sessionId });
  await coach.reach("listening", { sessionId });
  expect(coach.get().messages.map(({ content }) => content)).toEqual(messages.map(({ content }) => content));
  expect(coach.get().messages.filter(({ audioUri }) => audioUri)).toHaveLength(3);
  expect(sent()).toEqual([]);
});

test("after five tries the learner connects, and a refusal isn't tried again", async () => {
  const coach = await coachVoice();
  await coach.open();
  // Six failures are one more than the automatic tries use up, which leaves one for the learner's
  // first try by hand.
  backend.faults.fail("voice/session", new ApiError("Closed for a moment.", 429), 6);
  line.peer?.channel.close();
  await pass(60);
  const stopped = "Automatic reconnection stopped. Tap reconnect to try again.";
  // The first connection and five automatic tries make 6 requests. The learner's failed try is the
  // 7th and the successful one the 8th, so the refusal with 404 below is the 9th, and the count
  // staying there shows that it wasn't repeated.
  expect([coach.get().error, (await sessions()).length]).toEqual([stopped, 6]);
  // The first try after the voice was paused fails, and no other follows by itself.
  void coach.get().start();
  await coach.reach("error", { error: stopped });
  void coach.get().start();
  await coach.reach("listening", { error: "" });

  backend.faults.fail("voice/session", new ApiError("It no longer exists.", 404));
  line.peer?.channel.close();
  await pass(60);
  expect([coach.get().error, (await sessions()).length]).toEqual(["It no longer exists.", 9]);
  void coach.get().start();
  await coach.reach("listening", { error: "" });

  line.possible = false;
  line.peer?.channel.close();
  await pass(60);
  expect(coach.get().error).toBe("This browser has no voice calls. You can type in Chat instead.");
  line.possible = true;
});

test("a voice that nobody uses pauses until the learner comes back to it", async () => {
  const coach = await coachVoice();
  await coach.open();
  // Moves on a minute at a time until the pause is announced, and gives up after 60 minutes so
  // that an absent notice fails the next check instead of looping on.
  for (let minutes = 0; coach.get().error === "" && minutes < 60; minutes++) await pass(60);
  expect(coach.get()).toMatchObject({ status: "idle", error: REALTIME_IDLE_NOTICE });
  const connections = (await sessions()).length;
  await pass(120);
  expect(await sessions()).toHaveLength(connections);
  // Leaving and coming back revives the voice without a call to `start`; while nobody came back,
  // two minutes brought no new connection.
  coach.engine.follow({ active: false });
  coach.engine.follow({ active: true });
  await coach.reach("listening", { error: "" });
});

test("whoever leaves while the coach answers misses nothing, and can begin something else at once", async () => {
  const coach = await coachVoice();
  await coach.open();
  await coach.hold();
  // Leaving during the answer doesn't cut it off: it is spoken to its end and kept as spoken, and
  // only then does the voice rest.
  coach.engine.follow({ active: false });
  await coach.reach("speaking");
  await coach.reach("idle");
  expect(coach.get().messages.at(-1)).toMatchObject({ role: "assistant", spoken: true });
  coach.engine.follow({ active: true });
  await coach.reach("listening");

  const { sessionId } = coach.get();
  await coach.hold();
  coach.engine.follow({ active: false });
  await coach.reach("speaking");
  void coach.get().start({ restart: true, topicId: "two-offers" });
  coach.engine.follow({ active: true });
  // Nothing is awaited since `start`, so the old conversation must be cleared at once. Otherwise
  // its messages would show for a moment under the new topic.
  expect(coach.get()).toMatchObject({ status: "connecting", messages: [], sessionId: undefined });
  await coach.reach("speaking");
  expect(coach.get().sessionId).not.toBe(sessionId);
  expect((await sessions()).at(-1)).toMatchObject({ fresh: true, topicId: "two-offers" });
});

/** The connection breaks before the coach has answered, and a new one is made. */
async function answerOnItsWay() {
  const coach = await coachVoice();
  await coach.open();
  await coach.get().sendMaterial("I came from Rome.");
  await coach.reach("thinking");
  line.peer?.channel.close();
  await coach.reach("connecting");
  return coach;
}

test("an answer that waits for a new connection isn't said while the learner is in another room", async () => {
  const coach = await answerOnItsWay();
  coach.engine.follow({ active: false });
  // Looks a hundred times at steps of 0.1 s, ten seconds in all, because a single look at the end
  // would miss sound that had come and gone.
  for (let moment = 0; moment < 100; moment++) {
    await pass(0.1);
    expect(line.audible()).toEqual([]);
  }
  coach.engine.follow({ active: true });
  await coach.reach("speaking");
});

test("whoever plays something in another room hears no more of the answer that they left", async () => {
  const coach = await coachVoice();
  await coach.open();
  await coach.hold();
  await coach.reach("speaking");
  coach.engine.follow({ active: false });
  // Leaving alone doesn't silence the answer. Another sound that begins to load does, before it
  // even plays, so that the two can't overlap.
  expect(line.audible()).toHaveLength(1);
  publishReplay({ status: "loading", id: "a sample of a voice" });
  expect(line.audible()).toEqual([]);
  await coach.reach("idle");
  stopReplay();
});

test("while a topic that was left still answers, the phone's sound belongs to whoever talks", async () => {
  const coach = await coachVoice();
  await coach.open();
  // The first round returns after the topic has fallen quiet, the second while it may still be
  // answering. In the first, the topic's end must not take the voice audio from the article; in
  // both, closing the article must not take it from the topic.
  for (const returns of [false, true]) {
    await coach.hold();
    coach.engine.follow({ active: false });
    const article = playedVoice(ArticleQuestions, { itemId: "blue-umbrella-a2" });
    void article.connect();
    await article.reach("ready");
    if (!returns) await coach.reach("idle");
    expect(line.voiceAudio).toBe(true);
    article.close();
    coach.engine.follow({ active: true });
    await pass(1);
    expect(line.voiceAudio).toBe(true);
    await coach.reach("listening");
  }
  coach.engine.close();
  await pass(1);
  // Only when both conversations are closed is the voice audio given up.
  expect(line.voiceAudio).toBe(false);
});

/** Refuses what the app saves, until the function that it gives is called. */
function refuseSaves(status: number): () => void {
  // Only saving is refused; other requests still reach the simulated backend, so the conversation
  // itself goes on. The status matters to the callers, which use 429 for a refusal that may pass
  // and 404 for one that is final.
  network.answer = (request) =>
    request.url.endsWith("voice/save") ? Response.json({ error: "No." }, { status }) : backend.fetch(request);
  return () => {
    network.answer = undefined;
  };
}

test("a conversation ends only with all of its words", async () => {
  const coach = await coachVoice();
  await coach.open();
  const { sessionId = "" } = coach.get();
  await coach.hold();
  const unheard = "Wait for the last message to finish transcribing before ending the conversation.";
  // The take has been released but not yet understood, so ending now would lose its words. The
  // refusal must leave the conversation usable, as the steps after it show.
  await expect(coach.get().prepareReview()).rejects.toThrow(unheard);
  // The home lets the engine rest while it tries to end the conversation.
  coach.engine.follow({ active: false });
  coach.engine.follow({ active: true });
  await coach.reach("speaking");

  const saveAgain = refuseSaves(429);
  const unsaved = "This conversation hasn't synced yet. Retry the sync, then end it.";
  await expect(coach.get().prepareReview()).rejects.toThrow(unsaved);
  expect(coach.get()).toMatchObject({ sync: "Saved on this device. Tap to retry sync", reviewRequested: 0 });
  saveAgain();
  coach.get().retrySave();
  await until(() => expect(coach.get().sync).toBe(""));
  // The learner may have changed their mind.
  await pass(20);
  // A refused attempt to end isn't remembered: once saving succeeds, the conversation stays open
  // until the learner asks again.
  expect(coach.get().reviewRequested).toBe(0);

  void coach.get().start();
  await coach.reach("listening", { sessionId });
  await coach.talk();
  expect(await coach.get().prepareReview()).toBe(sessionId);
  expect(coach.get()).toMatchObject({ status: "idle", sync: "", sessionId });
  const kept = await api(`conversations/${sessionId}`);
  expect(ids(kept.messages as ChatMessage[])).toEqual(ids(coach.get().messages));
});

test("a conversation can end while words from before the last ones are still on their way", async () => {
  const coach = await coachVoice();
  await coach.open();
  const { sessionId } = coach.get();
  // Holds back every answer to a save until `arrive` is called, so the first turn is still unsaved
  // when the second one is spoken.
  const arrive = backend.faults.hold("voice/save");
  await coach.talk();
  await pass(5);
  await coach.talk();
  // Not awaited yet, because it has to wait for the save that is released two lines further down;
  // awaiting it here would leave the test stuck.
  const ended = coach.get().prepareReview();
  await pass(1);
  arrive();
  expect(await ended).toBe(sessionId);
});

test("words that wait on the device are there again when their conversation is found anew", async () => {
  const coach = await coachVoice();
  await coach.open();
  await coach.talk();
  const saveAgain = refuseSaves(429);
  await coach.talk();
  const { sessionId, messages } = coach.get();
  coach.get().stop("", true);
  await pass(5);
  // Clears the messages in memory. The last turn was refused by the backend, so it can come back
  // only from what the device has kept.
  coach.get().clearConversation();
  saveAgain();
  void coach.get().start();
  await coach.reach("listening", { sessionId });
  expect(ids(coach.get().messages)).toEqual(ids(messages));
});

test("a conversation that the backend refuses for good keeps nobody from the next one", async () => {
  const coach = await coachVoice();
  await coach.open();
  const { sessionId } = coach.get();
  const saveAgain = refuseSaves(404);
  await coach.talk();
  // Unlike the attempt that fails with 429 above, this one passes `false` and meets a final
  // refusal. It must give the id back although words are unsaved, or the learner could not get on
  // to another topic.
  expect(await coach.get().prepareReview(false)).toBe(sessionId);
  expect(coach.get().sync).toBe("Some messages are waiting to sync");
  saveAgain();
  coach.get().clearConversation();
  await coach.open("two-offers");
  await coach.talk();
  expect(coach.get().sync).toBe("");
  expect(await coach.get().prepareReview()).not.toBe(sessionId);
});

test("what another account begins is never this one's", async () => {
  const coach = await coachVoice();
  await coach.open();
  await coach.talk();
  // Marks where the requests of the first account end, so that only those made after the change of
  // account are examined.
  const told = requests.length;
  vi.useRealTimers();
  await newLearner();
  void coach.get().start();
  coach.engine.close();
  await coach.get().flushSaves();
  const paths = requests.slice(told).map(({ url }) => url);
  // Starting, closing and saving through the old coach must not send anything about a
  // conversation, since the requests would now go out in the name of the new account.
  expect(paths.filter((url) => /voice|conversations/.test(url))).toEqual([]);
});

/** How often the backend was asked to carry something out. */
const wishes = () => requests.filter(({ url }) => url.endsWith("voice/tool")).length;

test("after a reload nothing is sent again: the learner goes on by themselves", async () => {
  const before = await coachVoice();
  await before.open();
  await before.get().sendText("Please speak more slowly.");
  // Waits only until the backend has been asked, then closes, so the reload meets a wish whose
  // answer the learner hasn't heard.
  await until(() => expect(wishes()).toBe(1));
  const { sessionId, messages } = before.get();
  before.engine.close();
  await before.get().flushSaves();

  const coach = await coachVoice(before.accountId);
  void coach.get().start({ resumeSessionId: sessionId });
  await coach.reach("listening", { sessionId });
  await pass(10);
  expect(ids(coach.get().messages)).toEqual(ids(messages));
  expect(sent()).toEqual([]);
  await coach.talk();
});

/** When the line breaks, after a learner has asked for something. */
const breaks: Record<string, (answer: () => void) => unknown> = {
  "before the backend has answered": async (answer) => {
    line.peer?.channel.close();
    await pass(5);
    answer();
  },
  "before the coach speaks": async (answer) => {
    answer();
    // The request that forbids further tool calls is the one for the spoken answer. Waiting for it
    // places the break after the result has been passed on, but before the coach speaks.
    await until(() => expect(line.sent.at(-1)?.response?.tool_choice).toBe("none"));
    line.peer?.channel.close();
  },
  twice: async (answer) => {
    line.peer?.channel.close();
    await pass(3);
    // The backend's answer arrives between the two breaks, so the result has to outlive a
    // connection that goes just as it comes in.
    answer();
    line.peer?.channel.close();
  },
};

test.each(
  (["compiled", "gated"] as const).flatMap((mode) =>
    Object.entries(breaks).map(([when, lose]) => [mode, when, lose] as const),
  ),
)("a wish is carried out once and answered, though the line breaks (%s, %s)", async (liveTurns, _when, lose) => {
  backend.topicEngine.liveTurns = liveTurns;
  const coach = await coachVoice();
  await coach.open();
  const answer = backend.faults.hold("voice/tool");
  await coach.get().sendText("Please speak more slowly.");
  await until(() => expect(wishes()).toBe(1));
  await lose(answer);
  await coach.reach("speaking");
  await coach.reach("listening");
  expect(coach.get().messages.at(-1)).toMatchObject({ role: "assistant", spoken: true });
  // One request over the whole test. Asking the backend again after a reconnection would carry the
  // wish out twice, while forgetting it would leave the learner without the answer checked above.
  expect(wishes()).toBe(1);
});

test("an answer that a new connection brings waits for the end of a message that is heard again", async () => {
  const coach = await answerOnItsWay();
  publishReplay({ status: "playing", id: "earlier" });
  await coach.reach("listening");
  await pass(10);
  // The answer is ready to come, but an earlier message is playing. For ten seconds nothing may
  // sound and the status may not claim that the coach speaks.
  expect([line.audible(), coach.get().status]).toEqual([[], "listening"]);
  stopReplay();
  await coach.reach("speaking");
});

test.each([
  ["a mere tap, the coach begins", 0.1, 1],
  ["what the learner says, the coach answers that, and doesn't begin later on", 2, 3],
])("where the browser refuses sound until %s", async (_what, seconds, messages) => {
  const coach = await coachVoice();
  soundRefused.set(true);
  void coach.get().start({ restart: true, topicId: "dancing-bees" });
  coach.engine.follow({ active: true });
  await coach.reach("listening");
  await pass(5);
  expect(sent()).toEqual([]);
  coach.get().pressToTalk();
  // Sound is allowed while the button is down, as browsers commonly unlock it on a user's gesture.
  // A press of 0.1 s counts as a mere tap and yields the opening alone, one message; two seconds
  // of speech yield three, with no opening added.
  soundRefused.set(false);
  await pass(seconds);
  coach.get().releaseToTalk();
  await coach.reach("speaking");
  await coach.reach("listening");
  expect(coach.get().messages).toHaveLength(messages);
  // A new connection is a moment at which the opening could be requested by mistake, so the count
  // of messages must be the same after it.
  line.peer?.channel.close();
  await coach.reach("listening", { error: "" });
  await pass(10);
  expect(coach.get().messages).toHaveLength(messages);
});

test("who turns to the keyboard before the coach is heard still gets the answer, in writing", async () => {
  const coach = await coachVoice();
  await coach.open();
  await coach.hold();
  // Silences a reply that hasn't begun. The reply still runs through "speaking" to its end, so its
  // text arrives, and the muting must end with it, or the next reply would be silent too.
  expect(coach.get().suppressReplyPlayback()).toBe(true);
  expect(line.muted).toBe(true);
  await coach.reach("speaking");
  await coach.reach("listening");
  expect(coach.get().messages.at(-1)?.role).toBe("assistant");
  expect(line.muted).toBe(false);
});

test.each(["refused", "not answered"])(
  "with the microphone %s, a topic can still be heard and written in",
  async (how) => {
    // In the refused case `allow` stays undefined; otherwise it is the function that finally
    // answers the browser's question. An open question must show no error, while a refusal is
    // explained.
    const allow = how === "refused" ? undefined : askInBrowser();
    if (!allow) line.microphoneRefusal = new DOMException("Permission denied", "NotAllowedError");
    const coach = await coachVoice();
    await coach.open();
    const error = allow ? "" : "Voice chat needs microphone access. Allow it and try again.";
    expect(coach.get()).toMatchObject({ error, status: "listening" });
    // Pressing the button without a microphone must not change the status or leave the
    // conversation stuck, so that writing still works right after.
    await coach.hold();
    expect(coach.get()).toMatchObject({ error, status: "listening" });
    await coach.get().sendText("I lost my bag.");
    await coach.reach("speaking");
    // Puts the shared line back to normal and answers the question if it is still open.
    line.microphoneRefusal = undefined;
    allow?.();
  },
);
