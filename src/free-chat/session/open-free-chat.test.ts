/*
 * Plays whole conversations against the backend's code, a steerable network and a played voice
 * line, and checks what is shown, what was requested and what stays on the device. A test acts
 * through the chat that playedChat gives; another playedChat with the same accountId stands for
 * coming back or reloading. Faults have to be set before the action that shall meet them, and
 * setting network.answer to undefined restores the connection. Advancing the backend's clock by
 * 86,400,000 milliseconds, which is 24 hours, brings the next day.
 */
import { expect, test, vi } from "vitest";
import { offerCards } from "../../../backend/free-chat/cards";
import { latestSession } from "../../../backend/free-chat/chat-sessions";
import { keepTurn } from "../../../backend/free-chat/turns";
import { backend, keyValueStore, network, requests } from "../../../backend/test-device";
import { ApiError } from "../../api/api-error";
import { publishReplay } from "../../audio/replay-store";
import { soundRefused } from "../../platform/refused-sound";
import { line } from "../../realtime/session/played-line.fixture";
import { pass, until } from "../../realtime/session/played-voice.fixture";
import { playedChat } from "./played-chat.fixture";

vi.mock("../../platform/app-state", () => import("../../platform/app-state.fixture"));

const asked = (path: string) => requests.filter(({ url }) => url.endsWith(`/chat2/${path}`));
/**
 * A body can be read only once, so a clone is read and the recorded request stays usable.
 */
const bodies = (path: string) => Promise.all(asked(path).map((request) => request.clone().json()));
/**
 * The tests take an empty list as proof that no typed text is still kept for a retry.
 */
const stagedOnDevice = () => [...keyValueStore.entries.keys()].filter((key) => key.includes("free-chat-text.v1"));

/** No request of these paths gets through. */
function cutOff(...paths: string[]) {
  network.answer = (request) => {
    // Paths are compared by their end, so "chat2/turn" doesn't stop "chat2/turn/reply".
    if (paths.some((path) => request.url.endsWith(path))) throw new Error("offline");
    return backend.fetch(request);
  };
}

/** The backend takes what is typed, but its answer and all news of it are lost. */
function loseAnswers() {
  let taken = false;
  network.answer = async (request) => {
    if (taken) throw new Error("offline");
    // Set before the backend is called, so that requests sent while the turn is still being
    // answered fail too.
    taken = request.url.endsWith("chat2/turn");
    const answer = await backend.fetch(request);
    // Reading to the end lets the backend finish its reply. It also uses up the body, so the app
    // fails when it tries to read the same response.
    if (taken) await answer.text();
    return answer;
  };
}

const offline = "Can't connect. Check your network and try again.";

test("talking and typing are one conversation: nothing twice, nothing out of order", async () => {
  const chat = await playedChat();
  await chat.settled();
  await chat.say();
  await chat.settled();
  // The blanks around the text are there to show that it is trimmed: the list below has it without
  // them.
  expect(await chat.type("  What shall we do tomorrow? ")).toBe(true);
  await chat.settled("idle");
  chat.actions.connectVoice();
  await chat.settled();
  await chat.say();
  // The list is checked before the last turn has settled, and its length again afterwards: saving
  // a spoken turn must not add a second copy of it.
  expect(chat.lines()).toEqual([expect.any(String), "…", "What shall we do tomorrow?", "…", expect.any(String), "…"]);
  await chat.settled();
  expect(chat.lines()).toHaveLength(6);
  expect(chat.view()).toMatchObject({ draft: "", screenError: "", sendingText: undefined, stagedTexts: [] });
  expect(stagedOnDevice()).toEqual([]);
  chat.leave();
});

// Both ways of leaving are run directly after stopTalk, with no waiting in between, so the spoken
// words can't have been answered yet.
test.each<[next: string, leave: (chat: Awaited<ReturnType<typeof playedChat>>) => unknown]>([
  ["the keyboard", ({ actions }) => actions.switchInput()],
  ["another tab", ({ leave }) => leave()],
])("what was said is answered, though the learner presses %s as soon as they let go", async (_next, leave) => {
  const chat = await playedChat();
  await chat.settled();
  chat.actions.startTalk();
  await pass(2);
  chat.actions.stopTalk(false);
  leave(chat);
  await pass(5);
  // A second chat of the same account, without voice, shows what the backend has kept rather than
  // what the first chat remembers.
  const again = await playedChat({ accountId: chat.accountId, voiceEnabled: false });
  expect(again.lines()).toEqual([expect.stringMatching(/\w/), "…"]);
  // After leave there is no conversation left to compare; after switchInput the first chat must
  // show the same lines.
  if (chat.conversation()) expect(chat.lines()).toEqual(again.lines());
  again.leave();
  chat.leave();
});

// The number is how many seconds the learner holds the button: 0.1 is a tap without speech and
// leads to the greeting, 2 is a sentence and leads to an answer.
test.each([
  ["greets after a mere tap", 0.1, "greeting"],
  ["answers what is said", 2, "answer"],
])("where the browser refuses sound until something is pressed, the coach %s", async (_what, seconds, first) => {
  soundRefused.set(true);
  // Sound has to be refused before the chat opens, or the voice would start without asking for a
  // tap.
  const chat = await playedChat();
  await chat.settled();
  expect(chat.view().tapToHear).toBe(true);
  // Whoever plays a message first hears that out.
  publishReplay({ status: "playing", id: "old" });
  soundRefused.set(false);
  await pass(5);
  expect(chat.view().voice.status).toBe("ready");
  chat.actions.startTalk();
  await pass(seconds);
  chat.actions.stopTalk(false);
  await until(() => expect(chat.view().voice.status).toBe("speaking"));
  await chat.settled();
  const phases = line.sent.map(({ response }) => response?.metadata?.free_chat_phase);
  // Exactly one of the two phases may occur: an answer must not be preceded by a greeting, and a
  // tap must not be taken for a sentence.
  expect(phases.filter((phase) => phase === "greeting" || phase === "answer")).toEqual([first]);
  expect(chat.view().tapToHear).toBe(false);
  chat.leave();
});

test("whoever turns to the keyboard reads that a sentence wasn't understood, and can type", async () => {
  const chat = await playedChat();
  await chat.settled();
  // Set before talking starts, so that the sentence spoken next is the one that gets no answer.
  line.model?.misbehave("no_answer");
  chat.actions.startTalk();
  await pass(2);
  chat.actions.stopTalk(false);
  chat.actions.switchInput();
  // Long enough for the chat to give up on the answer. The error has to show although the keyboard
  // is already active.
  await pass(16);
  const error = expect.stringContaining("Please say it again.");
  expect(chat.view()).toMatchObject({ voiceBusy: false, keyboardActive: true, voice: { error } });
  chat.leave();
});

test("whoever comes back from a card after midnight is greeted in the new day's chat", async () => {
  const chat = await playedChat({ voiceEnabled: false });
  await chat.type("What can we talk about?");
  chat.leave();
  const back = { accountId: chat.accountId, voiceEnabled: false, resumeFromMaterial: true };
  const today = await playedChat(back);
  // On the same day the text and its reply are still there, and coming back adds nothing.
  expect(today.lines()).toHaveLength(2);
  today.leave();
  backend.clock.advance(86_400_000);
  const tomorrow = await playedChat(back);
  // An array in toMatchObject must also match in length: one assistant message means that
  // yesterday's two lines are gone and only the greeting stands there.
  expect(tomorrow.view().displayMessages).toMatchObject([{ role: "assistant" }]);
  tomorrow.leave();
});

test("typing waits until what was said is saved, and keeps the draft when that fails", async () => {
  const chat = await playedChat();
  await chat.settled();
  // Only the saving of speech is cut, so a typed turn could get through if the app didn't hold it
  // back.
  cutOff("chat2/realtime-log");
  await chat.say();
  expect(await chat.type("And now in writing.")).toBe(false);
  expect(chat.view()).toMatchObject({ draft: "And now in writing.", screenError: offline });
  // The text wasn't even tried. Sent ahead of the unsaved speech, it would stand before it in the
  // conversation.
  expect(asked("turn")).toHaveLength(0);
  network.answer = undefined;
  expect(await chat.type("And now in writing.")).toBe(true);
  // The second attempt saves the speech first, which is why the spoken line comes before the typed
  // one.
  expect(chat.lines()).toEqual([expect.any(String), "…", "And now in writing.", "…"]);
  chat.leave();
});

test("a text that doesn't get through stays in the field and in sight, and its retry can't arrive twice", async () => {
  const chat = await playedChat({ voiceEnabled: false });
  // The snapshot is cut as well, so the app can't find out whether the text has arrived.
  cutOff("chat2/turn", "chat2/snapshot");
  expect(await chat.type("Are you there?")).toBe(false);
  // The text is back in the field, so it isn't listed among the unconfirmed ones too, where the
  // learner could send it a second time.
  expect(chat.view()).toMatchObject({ draft: "Are you there?", screenError: offline, unconfirmedTexts: [] });
  expect(chat.lines()).toEqual(["Are you there?"]);

  // The second attempt does reach the backend, but the app can't know that. From its side it looks
  // like the first failure.
  loseAnswers();
  expect(await chat.type("Are you there?")).toBe(false);
  network.answer = undefined;
  expect(await chat.type("Are you there?")).toBe(true);
  expect(chat.lines()).toEqual(["Are you there?", "…"]);
  expect(chat.view().draft).toBe("");
  const ids = (await bodies("turn")).map(({ requestId }) => requestId);
  // Every attempt so far carried the same requestId, by which the backend can tell a retry from a
  // new message.
  expect(new Set(ids).size).toBe(1);
  expect(stagedOnDevice()).toEqual([]);

  // The text is confirmed by now, so the same words are a new message and bring the list from two
  // lines to four.
  await chat.type("Are you there?");
  expect(chat.lines()).toEqual(["Are you there?", "…", "Are you there?", "…"]);
  chat.leave();
});

test("the same words said again are another message, once the first ones are known to have arrived", async () => {
  const chat = await playedChat({ voiceEnabled: false });
  loseAnswers();
  await chat.type("Yes");
  network.answer = undefined;
  await chat.type("Shall we go on?");
  // The first "Yes" is confirmed along with the second text. Were it still unconfirmed, typing
  // "Yes" again would count as its retry and add no line.
  expect(stagedOnDevice()).toEqual([]);
  expect(await chat.type("Yes")).toBe(true);
  expect(chat.lines()).toEqual(["Yes", "…", "Shall we go on?", "…", "Yes", "…"]);
  chat.leave();
});

test("a reply that is still being made is waited for, though the learner lost the connection to it", async () => {
  const chat = await playedChat({ voiceEnabled: false });
  // Holds back the making of the reply until release is called, while the turn itself is already
  // taken.
  const release = backend.faults.hold("chat2/turn/reply");
  network.answer = (request) => {
    const answer = Promise.resolve(backend.fetch(request));
    if (!request.url.endsWith("chat2/turn")) return answer;
    // The app gets an error at once, but the answer is still read here, so the backend can bring
    // the reply to its end.
    void answer.then((reply) => reply.text());
    throw new Error("offline");
  };
  expect(await chat.type("Take your time")).toBe(false);
  // The chat stays busy for the reply without working on a request of its own. Nothing is left to
  // send, because the backend is known to have the text.
  expect(chat.view()).toMatchObject({ busy: true, working: false, sendingText: undefined, stagedTexts: [] });
  release();
  // Checked directly after release, with no await in between: the draft and the error stay until
  // the reply has really been seen.
  expect(chat.view()).toMatchObject({ draft: "Take your time", screenError: offline });
  await chat.settled("idle");
  expect(chat.lines()).toEqual(["Take your time", "…"]);
  expect(chat.view()).toMatchObject({ draft: "", screenError: "" });
  // With the first message answered, the same words count as a new one: two lines become four.
  await chat.type("Take your time");
  expect(chat.lines()).toHaveLength(4);
  chat.leave();
});

test("a text that the app was closed over is found again, and asked about before it is sent", async () => {
  const before = await playedChat({ voiceEnabled: false });
  const { accountId } = before;
  // With the snapshot cut too, the app closes without knowing what became of the text.
  cutOff("chat2/turn", "chat2/snapshot");
  await before.type("Don't forget me");
  before.leave();

  network.answer = undefined;
  const chat = await playedChat({ accountId, voiceEnabled: false });
  // The text is read back from the device and offered as unconfirmed. It isn't sent until the
  // learner asks for it.
  await until(() => expect(chat.view().unconfirmedTexts).toHaveLength(1));
  const [{ text, requestId, preserveDraft } = { text: "", requestId: "" }] = chat.view().unconfirmedTexts;
  // The connection of this turn breaks as well, and still the text and its reply must each appear
  // once.
  backend.faults.cut("chat2/turn");
  void chat.actions.sendText(text, requestId, preserveDraft);
  await chat.settled("idle");
  expect(chat.lines()).toEqual(["Don't forget me", "…"]);
  expect(stagedOnDevice()).toEqual([]);
  chat.leave();
});

test("a text that arrived is known by its request, also when the newest messages don't show it", async () => {
  const before = await playedChat({ voiceEnabled: false });
  loseAnswers();
  await before.type("Where were we?");
  before.leave();
  expect(stagedOnDevice()).toHaveLength(1);
  const { id: session } = latestSession(backend, before.accountId)!;
  // 31 further turns push the first text out of the newest messages, so it can't be recognised by
  // looking through them.
  for (let turn = 0; turn < 31; turn++)
    keepTurn(backend, { session, request: `${turn}`, learner: "Hm.", coach: "Go on." });

  network.answer = undefined;
  const chat = await playedChat({ accountId: before.accountId, voiceEnabled: false });
  // The stored copy goes away without a resend, since the backend still knows the request.
  await until(() => expect(stagedOnDevice()).toEqual([]));
  expect(chat.view()).toMatchObject({ unconfirmedTexts: [], screenError: "" });

  // A backend that tells nothing of the request has still answered it.
  network.answer = async (request) => new Response((await (await backend.fetch(request)).text()).replaceAll("u_", "_"));
  // The id of the request can't be found in this answer, yet the text counts as delivered and its
  // copy is removed.
  expect(await chat.type("And now?")).toBe(true);
  expect(stagedOnDevice()).toEqual([]);
  chat.leave();
});

test("a text that the backend never takes goes back to the learner, who can also give up one that waits", async () => {
  const chat = await playedChat({ voiceEnabled: false });
  cutOff("chat2/turn", "chat2/snapshot");
  await chat.type("Hello?");
  network.answer = undefined;
  // Taken now, because the next text would replace this one as the one being sent. The id is
  // needed below to resend and to discard it.
  const { requestId } = chat.view().sendingText!;
  const refuse = () => backend.faults.fail("chat2/turn", new ApiError("This message is too long.", 413));
  // One call refuses one turn, which is why it is called again before the second attempt.
  refuse();
  expect(await chat.type("A very long story")).toBe(false);
  expect(chat.view()).toMatchObject({ draft: "A very long story", screenError: "This message is too long." });
  // Only the text whose fate is unknown keeps waiting. The refused one is back in the field and
  // needs no retry.
  expect(chat.view().unconfirmedTexts).toMatchObject([{ text: "Hello?" }]);
  refuse();
  void chat.actions.sendText("Hello?", requestId);
  await chat.settled("idle");
  // The refused "Hello?" can't go back into the field, which holds another draft that would be
  // lost. It stays in sight as the text being sent.
  expect(chat.view()).toMatchObject({ draft: "A very long story", sendingText: { text: "Hello?" } });
  expect(chat.lines()).toEqual(["Hello?"]);

  // Discarding removes the text from the device, from the lines and from the waiting ones, so a
  // reload won't bring it back.
  chat.actions.discardText(requestId);
  await until(() => expect(stagedOnDevice()).toEqual([]));
  expect(chat.lines()).toEqual([]);
  expect(chat.view().unconfirmedTexts).toEqual([]);
  chat.leave();
});

test("a message that is half written is still there after a look at something else, and on the next day", async () => {
  const before = await playedChat();
  await before.settled();
  // The keyboard is opened but nothing is written, so the next visit starts with the voice again.
  before.actions.switchInput();
  before.leave();
  // Whoever has only typed finds the coach again.
  const between = await playedChat({ accountId: before.accountId });
  await between.settled();
  expect(between.view().keyboardActive).toBe(false);
  between.actions.switchInput();
  // An unfinished draft makes the difference: now both the words and the keyboard are restored.
  between.actions.setDraft("Yesterday I went to");
  between.leave();
  const chat = await playedChat({ accountId: before.accountId });
  await chat.settled();
  expect(chat.view()).toMatchObject({ draft: "Yesterday I went to", keyboardActive: true });
  const { sessionId } = chat.conversation();
  chat.leave();
  backend.clock.advance(86_400_000);
  const tomorrow = await playedChat({ accountId: before.accountId });
  // The draft outlives its conversation: it moves to the new day's chat, which has another
  // sessionId.
  expect(tomorrow.conversation().sessionId).not.toBe(sessionId);
  expect(tomorrow.view()).toMatchObject({ draft: "Yesterday I went to", keyboardActive: true });
  // A new chat that the learner asks for starts empty and with the voice, unlike one that a new
  // day brings.
  tomorrow.give({ newRequest: 1 });
  await until(() => expect(tomorrow.view()).toMatchObject({ draft: "", keyboardActive: false }));
  tomorrow.leave();
});

test("two texts that wait don't get in each other's way", async () => {
  const chat = await playedChat({ voiceEnabled: false });
  cutOff("chat2/turn", "chat2/snapshot");
  await chat.type("One");
  await chat.type("Two");
  network.answer = undefined;
  // The second text is in the field, so the first waiting one is "One".
  const [{ text, requestId } = { text: "", requestId: "" }] = chat.view().unconfirmedTexts;
  void chat.actions.sendText(text, requestId);
  await chat.settled("idle");
  // When "One" is answered, the field must keep "Two": only a draft with the delivered text may be
  // cleared.
  expect(chat.view().draft).toBe("Two");
  await chat.type("Two");
  expect(chat.lines()).toEqual(["One", "…", "Two", "…"]);
  expect(stagedOnDevice()).toEqual([]);
  chat.leave();
});

test("a text isn't lost when the learner sends it and leaves while their voice is still being saved", async () => {
  const before = await playedChat();
  await before.settled();
  // The release function isn't kept, so the saving of the speech is still under way when the
  // learner leaves.
  backend.faults.hold("chat2/realtime-log");
  await before.say();
  before.actions.setDraft("I have to go!");
  // Not awaited, because sending waits for the speech to be saved and wouldn't end here.
  void before.actions.sendDraft();
  // A moment for the text to be put on the device. It has to be there before leave, or the next
  // chat couldn't find it.
  await pass(0.1);
  before.leave();
  const chat = await playedChat({ accountId: before.accountId, voiceEnabled: false });
  await until(() => expect(chat.view().unconfirmedTexts).toMatchObject([{ text: "I have to go!" }]));
  await chat.type("I have to go!");
  // Typing the same words again counts as the retry of the waiting text: there are four lines, not
  // six.
  expect(chat.lines()).toEqual([expect.any(String), "…", "I have to go!", "…"]);
  chat.leave();
});

// An ordinary text and a wish for a review are both tried, since the wish needs a preparation
// before it can be answered.
test.each(["Good morning!", "Can we review my sentences?"])(
  "a text that was written for yesterday's conversation is answered in today's, and leaves the device: %s",
  async (text) => {
    const chat = await playedChat({ voiceEnabled: false });
    await chat.type("My sister work in a hospital.");
    const yesterday = chat.conversation();
    backend.clock.advance(86_400_000);
    await chat.type(text);
    expect(chat.conversation()).not.toBe(yesterday);
    // The match is exact in length, so yesterday's sentence about the sister must not appear in
    // today's chat.
    expect(chat.view().displayMessages).toMatchObject([{ content: text }, { role: "assistant" }]);
    await until(() => expect(stagedOnDevice()).toEqual([]));
    chat.leave();
  },
);

test.each([
  ["stops", { preparationPaused: true, screenError: "" }],
  ["can't be waited for", { preparationPaused: false, screenError: "Not now." }],
])(
  "a wish for a review that opens the new day's chat takes along what is said of it: its preparation %s",
  async (_case, said) => {
    const chat = await playedChat({ voiceEnabled: false });
    await chat.type("My sister work in a hospital.");
    const yesterday = chat.conversation();
    backend.clock.advance(86_400_000);
    // Holding the request leaves time to pause it; failing it gives the message that the new chat
    // has to show.
    if (said.preparationPaused) backend.faults.hold("chat2/review-context");
    else backend.faults.fail("chat2/review-context", new ApiError("Not now.", 422));
    chat.actions.setDraft("Can we review my sentences?");
    void chat.actions.sendDraft();
    // The preparation must be under way before it can be paused.
    await until(() => expect(asked("review-context")).toHaveLength(1));
    // At this point yesterday's conversation is still on screen, so the pause goes to it, and the
    // new one has to take the result over.
    if (said.preparationPaused) yesterday.actions.pausePreparation();
    await until(() => expect(chat.conversation()).not.toBe(yesterday));
    expect(chat.view()).toMatchObject({ ...said, draft: "", keyboardActive: true });
    expect(chat.view().displayMessages).toMatchObject([{ content: "Can we review my sentences?" }]);
    chat.leave();
  },
);

test("a text that didn't arrive yesterday waits in today's conversation", async () => {
  const before = await playedChat({ voiceEnabled: false });
  // This turn reaches the backend and only its answer is lost, while the second text below doesn't
  // get there at all.
  backend.faults.cut("chat2/turn");
  cutOff("chat2/snapshot");
  await before.type("Good night!");
  cutOff("chat2/turn", "chat2/snapshot");
  await before.type("Sleep well!");
  before.leave();
  // The app can't tell the two cases apart yet, so it keeps both texts.
  expect(stagedOnDevice()).toHaveLength(2);

  network.answer = undefined;
  backend.clock.advance(86_400_000);
  const chat = await playedChat({ accountId: before.accountId, voiceEnabled: false });
  const today = chat.conversation();
  // Asking the backend settles "Good night!", which had arrived yesterday. Only the other text is
  // left to send.
  await until(() => expect(chat.view().unconfirmedTexts).toMatchObject([{ text: "Sleep well!" }]));
  expect(chat.lines()).toEqual([]);
  const [{ text, requestId } = { text: "", requestId: "" }] = chat.view().unconfirmedTexts;
  void chat.actions.sendText(text, requestId);
  await chat.settled("idle");
  // Sending it must not open another conversation: the old text goes into the one that is already
  // open.
  expect(chat.conversation()).toBe(today);
  expect(chat.lines()).toEqual(["Sleep well!", "…"]);
  expect(stagedOnDevice()).toEqual([]);
  chat.leave();
});

test("an answer that comes late changes nothing", async () => {
  const chat = await playedChat({ voiceEnabled: false });
  await chat.type("One");
  offerCards(backend, chat.accountId, [
    { id: "card", kind: "topic", resourceId: "tea", title: "Tea", alternative: false },
  ]);
  await chat.type("Two");
  // The snapshot is asked for before the dismissal but answered after it, so it still describes
  // the card as offered.
  const release = backend.faults.hold("chat2/snapshot");
  const late = chat.actions.activityReturned();
  await chat.actions.act("dismiss");
  const shown = chat.view();
  expect(shown.visibleOffers).toEqual([]);
  release();
  await late;
  await pass(1);
  // Compared by identity: the late answer must not put any other state in its place, not even an
  // equal one.
  expect(chat.view().state).toBe(shown.state);

  const releaseNew = backend.faults.hold("chat2/session");
  chat.give({ newRequest: 1 });
  // The chat is left while the new session is still being opened. Its answer must not bring a
  // conversation back.
  chat.leave();
  releaseNew();
  await pass(1);
  expect(chat.conversation()).toBeUndefined();
});

test("texts typed without a network wait in the order in which they were typed, now and after a reload", async () => {
  const chat = await playedChat({ voiceEnabled: false });
  const texts = ["One.", "Two.", "Three.", "Four."];
  cutOff("chat2/turn", "chat2/snapshot");
  for (const text of texts) await chat.type(text);
  const waiting = () => chat.view().unconfirmedTexts.map(({ text }) => text);
  // All four texts wait, the last one included, in the order of typing and not of their ids.
  expect(waiting()).toEqual(texts);
  chat.leave();
  // The network is still cut, so the texts and their order can come only from the device.
  const later = await playedChat({ accountId: chat.accountId, voiceEnabled: false });
  await until(() => expect(later.view().unconfirmedTexts.map(({ text }) => text)).toEqual(texts));
  later.leave();
});

test("words that never got their answer stand there as saved: nothing sends them again, and the coach knows them", async () => {
  const chat = await playedChat();
  await chat.settled();
  await chat.say();
  await chat.settled();
  // Breaks the spoken turn after its words are known but before the coach has answered.
  backend.faults.cut("preferences/spoken");
  chat.actions.startTalk();
  await pass(2);
  chat.actions.stopTalk(false);
  // Waiting for saving to end matters: the words must be stored before the voice connects again.
  await until(() => expect(chat.view().voice).toMatchObject({ status: "error", saving: false }));
  const words = chat.lines();
  expect(words).toEqual([expect.any(String), "…", expect.any(String)]);

  chat.actions.connectVoice();
  await chat.settled();
  // Gives the new connection time in which it could wrongly answer or resend the old words. The
  // lines must stay the same.
  await pass(5);
  expect(chat.view().voice).toMatchObject({ status: "ready", error: "" });
  expect(chat.lines()).toEqual(words);
  expect(chat.view().displayMessages.at(-1)).toMatchObject({ content: words[2], unassessed: true });
  await chat.say();
  const asked = line.sent.flatMap(({ response }) => response?.instructions ?? []);
  // The brace directly after the learner's words shows that they are passed on without a coach's
  // reply. JSON.stringify puts them into the quoted form used there.
  expect(asked[0]).toContain(`{"user":${JSON.stringify(words[2])}}`);
  await chat.settled();
  chat.leave();

  // There is nothing to be heard, so nobody is asked to tap for it.
  soundRefused.set(true);
  // Sound is refused before opening, as in the test with the tap, but here there are earlier
  // messages and no greeting is due.
  const reloaded = await playedChat({ accountId: chat.accountId });
  await reloaded.settled();
  expect(reloaded.view().tapToHear).toBe(false);
  soundRefused.set(false);
  reloaded.leave();
});
