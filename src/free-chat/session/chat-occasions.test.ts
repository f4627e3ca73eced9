import { afterEach, expect, test, vi } from "vitest";
import { offeredActivities } from "../../../backend/activities/activity-cards";
import { offerCards } from "../../../backend/free-chat/cards";
import { backend, network, requests } from "../../../backend/test-device";
import { ApiError } from "../../api/api-error";
import { api } from "../../api/client";
import { FREE_CHAT_CARD_REVIEW_REQUEST, FREE_CHAT_DUE_REVIEW_REQUEST } from "../../learning/review/review-records";
import { moveApp } from "../../platform/app-state.fixture";
import { emitDeviceEvent } from "../../platform/device-events";
import { line } from "../../realtime/session/played-line.fixture";
import { pass, until } from "../../realtime/session/played-voice.fixture";
import { TakeMark } from "../../realtime/session/saving/take-mark";
import { sayAgain } from "../../realtime/session/turns/take-notices";
import { SPOKEN_DISPLAY_EVENT } from "../../settings/spoken-display";
import { isCycleTestLearner } from "./cycle-test-learner";
import { playedChat } from "./played-chat.fixture";

vi.mock("../../platform/app-state", () => import("../../platform/app-state.fixture"));

afterEach(() => {
  line.microphoneRefusal = undefined;
  moveApp("active");
});

const asked = (path: string) => requests.filter(({ url }) => url.endsWith(`/chat2/${path}`));
const bodies = (path: string) => Promise.all(asked(path).map((request) => request.clone().json()));
const tea = { id: "card", kind: "topic", resourceId: "tea", title: "Tea", alternative: false } as const;

test("a review that the learner asks for in writing is prepared first, and can wait", async () => {
  const chat = await playedChat({ voiceEnabled: false });
  await chat.type("My sister work in a hospital.");
  chat.actions.setDraft("Can we review my sentences?");
  backend.faults.hold("chat2/review-context");
  const sent = chat.actions.sendDraft();
  await until(() => expect(chat.view()).toMatchObject({ busy: true, preparingReview: true }));
  chat.actions.pausePreparation();
  expect(await sent).toBe(true);
  expect(chat.view()).toMatchObject({ busy: false, preparingReview: false, preparationPaused: true, screenError: "" });

  const { content, unansweredRequestId } = chat.view().displayMessages.at(-1)!;
  void chat.actions.sendText(content, unansweredRequestId!);
  await until(() => expect(chat.view().typedReviewProgress).toMatchObject({ phase: "select" }));
  await chat.settled("idle");
  expect(chat.view()).toMatchObject({ preparationPaused: false, state: { speakingReview: { status: "practice" } } });
  expect(chat.lines()).toHaveLength(4);

  void chat.actions.skipExpression();
  await chat.settled("idle");
  void chat.actions.act("review-finish");
  await chat.settled("idle");
  expect(chat.view()).toMatchObject({ screenError: "", inChat: true });
  chat.leave();
});

test("an invitation can be declined while the coach answers the learner's yes to it", async () => {
  vi.stubEnv("FREE_CHAT_REVIEW_INVITE_TURNS", "1");
  const chat = await playedChat();
  await chat.type("My sister work in a hospital.");
  await chat.type("I live in Rome.");
  vi.unstubAllEnvs();
  chat.actions.connectVoice();
  await chat.settled();
  line.words = "Yes, let's practise.";
  await chat.say();
  await until(() => expect(chat.view().voice.turns.at(-1)?.assistant).toContain("your turn"));
  expect(chat.view().state.speakingReview?.status).toBe("offered");
  void chat.actions.act("review-finish");
  await chat.settled("idle");
  expect(chat.lines()).toContain("Yes, let's practise.");
  expect(chat.view()).toMatchObject({ screenError: "", inChat: true });
  chat.leave();
});

test("that a spoken sentence is lost stands beside the failure of the text after it, until a text arrives", async () => {
  const chat = await playedChat();
  chat.actions.connectVoice();
  await chat.settled();
  network.answer = () => Promise.reject(new TypeError("offline"));
  chat.actions.startTalk();
  await pass(1);
  chat.actions.stopTalk(false);
  await until(() => expect(chat.view().voice.error).toContain(sayAgain()));
  await chat.type("Are you there?");
  expect(chat.view().screenError).toContain("Can't connect");
  expect(chat.view().voice.error).toContain(sayAgain());
  network.answer = undefined;
  await chat.type("Are you there?");
  expect([chat.view().screenError, chat.view().voice.error]).toEqual(["", ""]);
  chat.leave();
});

test("a spoken sentence that is lost by turning to the keyboard is told of, also once the text has arrived", async () => {
  const chat = await playedChat();
  chat.actions.connectVoice();
  await chat.settled();
  network.answer = (request) =>
    request.url.endsWith("/chat2/turn") || request.url.endsWith("/chat2/snapshot")
      ? backend.fetch(request)
      : Promise.reject(new TypeError("offline"));
  chat.actions.startTalk();
  await pass(1);
  chat.actions.stopTalk(false);
  expect(chat.view().voice.error).toBe("");
  await chat.type("Are you there?");
  network.answer = undefined;
  expect(chat.lines()).toContain("Are you there?");
  expect(chat.view().voice.error).toContain(sayAgain());
  chat.leave();
});

test("a spoken sentence that was lost earlier isn't asked for once a text has its answer", async () => {
  const chat = await playedChat({ voiceEnabled: false });
  new TakeMark(chat.accountId, chat.view().state.sessionId).lose();
  await chat.type("Are you there?");
  chat.give({ voiceEnabled: true });
  chat.actions.connectVoice();
  await chat.settled();
  await pass(1);
  expect(chat.view().voice.error).toBe("");
  chat.leave();
});

test("who begins by typing, since the settings for voice are missing, isn't interrupted when they come", async () => {
  const chat = await playedChat({ voiceEnabled: false, settingsFailed: true });
  expect(chat.view()).toMatchObject({ settled: true, keyboardActive: true });
  chat.actions.setDraft("Good mor");
  chat.give({ voiceEnabled: true, settingsFailed: false });
  await pass(5);
  expect(chat.view()).toMatchObject({ keyboardActive: true, draft: "Good mor", voice: { status: "idle" } });
  chat.leave();
});

test("whoever begins to talk after typing finds a coach who knows what was said since they last deleted something", async () => {
  const chat = await playedChat({ voiceEnabled: false });
  await chat.type("I live in Rome.");
  const change = { action: "forget", dimension: "city", expectedAccount: chat.accountId, expectedRevision: 1 };
  await api("chat2/profile", change);
  await pass(1);
  await chat.type("My sister lives in Paris.");
  await chat.type("She has two cats.");
  chat.give({ voiceEnabled: true });
  chat.actions.connectVoice();
  await chat.settled();
  line.sent.length = 0;
  await chat.say();
  const heard = line.sent.find(({ response }) => response?.metadata?.free_chat_phase === "metadata");
  expect(heard?.response?.instructions).toMatch(/"user":"My sister lives in Paris\.".+"user":"She has two cats\."/);
  expect(heard?.response?.instructions).not.toContain("Rome");
  await chat.settled();
  chat.leave();
});

test("a prepared review starts once, however often the learner has to ask", async () => {
  const chat = await playedChat({ voiceEnabled: false });
  await chat.type("My sister work in a hospital.");
  await until(() => expect(chat.view().loopChoices.review).toBe(true));
  backend.faults.fail("chat2/start-review", new ApiError("Not now.", 429));
  chat.give({ optionsRequest: 1 });
  await chat.actions.startPreparedReview();
  expect(chat.view()).toMatchObject({ screenError: "Not now.", settingsVisible: true });
  const followLatest = vi.fn();
  chat.actions.attachList({ followLatest, holdReading() {} });
  await chat.actions.startPreparedReview();
  expect(chat.view()).toMatchObject({ settingsVisible: true, state: { speakingReview: { status: "practice" } } });
  expect(followLatest).toHaveBeenCalled();
  const [first, second] = await bodies("start-review");
  expect(second).toEqual(first);
  chat.leave();
});

test("a review that is due is asked for aloud as soon as voice is ready, and offered again if it never is", async () => {
  const chat = await playedChat();
  await chat.settled();
  chat.actions.stopChatVoice();
  line.microphoneRefusal = new Error("No microphone");
  await chat.actions.startDueReview();
  await until(() => expect(chat.view().voice.status).toBe("error"));
  await pass(0.1);
  expect(chat.view()).toMatchObject({ reviewDueOffered: true, dueReviewRequested: false });

  line.microphoneRefusal = undefined;
  const starting = chat.actions.startDueReview();
  chat.actions.stopChatVoice();
  await starting;
  expect(chat.view()).toMatchObject({ reviewDueOffered: true, dueReviewRequested: false });

  await chat.actions.startDueReview();
  await until(() => expect(chat.view().voice.turns.at(-1)?.user).toBe(FREE_CHAT_DUE_REVIEW_REQUEST));
  expect(chat.view()).toMatchObject({ reviewDueOffered: false, screenError: "" });
  await chat.settled();
  chat.leave();
});

test("the review of a card begins by itself once voice is ready, and a card that was asked for aloud opens", async () => {
  const chat = await playedChat();
  await chat.settled();
  /** The next snapshot says more than the backend knows itself. */
  const learn = async (more: object) => {
    network.answer = async (request) => {
      if (request.url.endsWith("chat2/action")) {
        const { action } = await request.clone().json();
        if (action === "review-start") return Response.json({});
      }
      const answer = await backend.fetch(request);
      if (!request.url.endsWith("chat2/snapshot")) return answer;
      return Response.json({ ...((await answer.json()) as object), ...more });
    };
    await chat.actions.activityReturned();
  };
  const cardReview = { sessionId: "story", status: "offered", autoStart: true };
  await learn({ cardReview });
  await until(() => expect(chat.view().voice.turns.at(-1)?.user).toBe(FREE_CHAT_CARD_REVIEW_REQUEST));
  await chat.settled();
  await learn({ cardReview });
  await pass(3);
  expect(chat.view()).toMatchObject({ screenError: "", voice: { status: "ready", turns: { length: 1 } } });
  const reviewStarts = (await bodies("action")).filter(({ action }) => action === "review-start");
  expect(reviewStarts).toEqual([
    expect.objectContaining({ childSessionId: "story", connectionId: expect.any(String) }),
  ]);

  offerCards(backend, chat.accountId, [tea]);
  await learn({ cardOpening: { requestId: "aloud", cardId: tea.id } });
  await until(() => expect(chat.props.onTopic).toHaveBeenCalledOnce());
  await chat.actions.act("return");
  offerCards(backend, chat.accountId, [tea]);
  await learn({ cardOpening: { requestId: "aloud", cardId: tea.id } });
  await pass(3);
  expect(chat.props.onTopic).toHaveBeenCalledOnce();
  chat.leave();
});

test("a card that the learner chooses leads on, and back to a conversation by voice", async () => {
  const chat = await playedChat();
  await chat.settled();
  offerCards(backend, chat.accountId, [tea]);
  await chat.actions.activityReturned();
  const [offer] = chat.view().visibleOffers;
  await chat.actions.act("select", offer);
  const { sessionId, selectionId } = chat.view().state;
  expect(chat.props.onTopic).toHaveBeenCalledWith("tea", { sessionId, selectionId, resumeVoice: true });
  expect(chat.view().voice.status).toBe("idle");
  await chat.actions.act("return");
  await chat.settled();
  expect(chat.view().state.child).toBeUndefined();
  chat.leave();
});

test("a subject that the learner chooses goes on right here, by voice where they were talking", async () => {
  const chat = await playedChat();
  await chat.type("What can we talk about?");
  await chat.settled("idle");
  chat.actions.connectVoice();
  await chat.settled();
  await chat.actions.act("select", chat.view().visibleOffers[1]);
  await chat.settled();
  expect(chat.props.onTopic).not.toHaveBeenCalled();
  expect(chat.view()).toMatchObject({ visibleOffers: [], inChat: true });
  expect(chat.view().voice.greetingText).toBe(chat.view().displayMessages.at(-1)?.content);
  expect(chat.lines()).toEqual(["What can we talk about?", "…", "…"]);
  chat.leave();
});

test("what stands in the chat about the app is no word of the coach's to the speech model", async () => {
  const chat = await playedChat();
  await chat.settled();
  const { greetingText } = chat.view().voice;
  await chat.say();
  const [, heard] = line.sent.filter(({ type }) => type === "response.create");
  expect(heard?.response?.instructions).toContain(JSON.stringify([{ assistant: greetingText }]));
  await chat.settled();
  chat.leave();
});

test("voice begins by itself once, and not again after the learner has ended it", async () => {
  moveApp("background");
  const chat = await playedChat();
  await pass(5);
  expect(chat.view().voice.status).toBe("idle");
  moveApp("active");
  await chat.settled();
  chat.actions.stopChatVoice();
  await pass(60);
  expect(chat.view().voice.status).toBe("idle");

  chat.actions.connectVoice();
  await chat.settled();
  expect(chat.view().reconnectedNotice).toBe(true);
  await chat.say();
  expect(chat.view().reconnectedNotice).toBe(false);
  chat.actions.switchInput();
  await chat.settled("idle");
  expect(chat.view().keyboardActive).toBe(true);
  chat.leave();
});

test("a new chat begins when the header asks for it, and says when it can", async () => {
  const chat = await playedChat({ voiceEnabled: false });
  const { onNewStateChange } = chat.props;
  await chat.type("One");
  expect(vi.mocked(onNewStateChange).mock.calls.flat()).toEqual([
    { visible: false, enabled: false },
    { visible: true, enabled: true },
    { visible: true, enabled: false },
    { visible: true, enabled: true },
  ]);
  const before = chat.conversation();
  chat.give({ newRequest: 1 });
  await until(() => expect(chat.conversation()).not.toBe(before));
  expect(chat.view()).toMatchObject({ draft: "", busy: false });
  expect(chat.lines()).toEqual([]);
  chat.leave();
  expect(onNewStateChange).toHaveBeenLastCalledWith({ visible: false, enabled: false });
});

test("the chat's settings can't be opened while an activity runs, and don't show by themselves after it", async () => {
  const chat = await playedChat({ voiceEnabled: false });
  const { onSettingsChange } = chat.props;
  chat.give({ optionsRequest: 1 });
  expect(chat.view().settingsVisible).toBe(true);
  offerCards(backend, chat.accountId, offeredActivities(["activity:dictation"]));
  await chat.actions.activityReturned();
  await chat.actions.act("select", chat.view().visibleOffers[0]);
  expect(chat.view()).toMatchObject({ settingsVisible: false, state: { child: { kind: "standard_activity" } } });
  expect(onSettingsChange).toHaveBeenLastCalledWith(false);
  chat.give({ optionsRequest: 2 });
  await chat.actions.act("return");
  expect(chat.view().settingsVisible).toBe(false);
  expect(onSettingsChange).toHaveBeenLastCalledWith(true);
  chat.leave();
});

test("earlier messages come before the others, and a page for a chat that has changed doesn't", async () => {
  const chat = await playedChat({ voiceEnabled: false });
  const { sessionId } = chat.view().state;
  for (let turn = 0; turn < 40; turn++) {
    void api("chat2/turn", { sessionId, requestId: crypto.randomUUID(), user: `Line ${turn}` }).catch(() => {});
    await pass(1);
  }
  chat.leave();
  const again = await playedChat({ accountId: chat.accountId, voiceEnabled: false });
  const shown = again.view().messages;
  await again.actions.loadEarlier();
  expect(again.view().messages.length).toBeGreaterThan(shown.length);
  expect(again.view().messages.slice(-shown.length)).toEqual(shown);
  expect(again.view().messages.at(-1)).toBe(shown.at(-1));
  expect(again.view()).toMatchObject({ historyCursor: undefined, loadingEarlier: false, historyError: "" });
  again.leave();
});

test("captions follow the newest choice, by hand or by voice", async () => {
  const chat = await playedChat({ voiceEnabled: false });
  await until(() => expect(chat.view().captionPreferences).toBeDefined());
  const { enabled } = chat.view().captionPreferences!;
  await chat.actions.toggleCaptions();
  expect(chat.view().captionPreferences?.enabled).toBe(!enabled);
  const release = backend.faults.hold("chat2/caption-preferences");
  const toggling = chat.actions.toggleCaptions();
  emitDeviceEvent(SPOKEN_DISPLAY_EVENT, { accountId: chat.accountId, captions: !enabled });
  release();
  await toggling;
  expect(chat.view()).toMatchObject({ captionPreferences: { enabled: !enabled }, captionToggling: false });
  backend.faults.fail("chat2/caption-preferences", new ApiError("Not now.", 429));
  await chat.actions.toggleCaptions();
  expect(chat.view()).toMatchObject({ captionPreferences: { enabled: !enabled }, captionSaveFailed: true });
  chat.leave();
});

test("a chat that can't be loaded says why, and is tried again when the learner wants it", async () => {
  const first = await playedChat({ voiceEnabled: false });
  first.leave();
  backend.faults.fail("chat2/session", new ApiError("We are moving house.", 429));
  const chat = await playedChat({ accountId: first.accountId, voiceEnabled: false });
  expect(chat.tab.state.get()).toEqual({ conversation: undefined, loadError: "We are moving house." });
  network.answer = () => Response.json({});
  await chat.tab.load();
  expect(chat.tab.state.get().loadError).toBe("Could not load chat");
  network.answer = undefined;
  await chat.tab.load();
  expect(chat.lines()).toEqual([]);
  chat.leave();
});

test("the keyboard ends the talk of a broken voice, but not that of words that are still to be saved", async () => {
  line.microphoneRefusal = new Error("No microphone");
  const chat = await playedChat();
  await until(() => expect(chat.view().voice).toMatchObject({ status: "error", error: "No microphone" }));
  chat.actions.switchInput();
  await until(() => expect(chat.view()).toMatchObject({ keyboardActive: true, voice: { error: "" } }));

  line.microphoneRefusal = undefined;
  chat.actions.switchInput();
  chat.actions.connectVoice();
  await chat.settled();
  network.answer = (request) => {
    if (request.url.endsWith("realtime-log")) throw new Error("offline");
    return backend.fetch(request);
  };
  await chat.say();
  const unsaved = expect.stringMatching(/waiting to be saved/);
  await until(() => expect(chat.view().voice.error).toEqual(unsaved));
  chat.actions.switchInput();
  await pass(10);
  expect(chat.view()).toMatchObject({ keyboardActive: true, voice: { error: unsaved, saving: true } });
  chat.leave();
});

test("what was said must be saved before the chat is read again", async () => {
  const before = await playedChat();
  await before.settled();
  network.answer = (request) => {
    if (request.url.endsWith("realtime-log")) throw new Error("offline");
    return backend.fetch(request);
  };
  await before.say();
  await pass(15);
  before.leave();
  await pass(1);
  requests.length = 0;
  const chat = await playedChat({ accountId: before.accountId, voiceEnabled: false });
  expect(chat.tab.state.get().loadError).toBe("Can't connect. Check your network and try again.");
  expect(asked("session")).toEqual([]);
  network.answer = undefined;
  await chat.tab.load();
  expect(chat.lines()).toHaveLength(2);
  chat.leave();
});

test("a reply without its recording isn't replaced by another voice", async () => {
  const chat = await playedChat();
  await chat.settled();
  await chat.say();
  await chat.settled();
  void chat.actions.replayLastAnswer();
  expect(chat.view()).toMatchObject({ replaying: true, voiceBusy: true });
  await until(() => expect(chat.view().replaying).toBe(false));
  expect(chat.view().screenError).toBe(
    "Original recording is unavailable. Continue the conversation; no replacement audio was generated.",
  );
  chat.leave();
});

test.each([
  ["0123456789abcdef-0123456789abcdef-01", true],
  ["0123456789ABCDEF-0123456789abcdef-01", false],
  ["0123456789abcdef-0123456789abcdef-0", false],
])("only the learners of test runs get the testers' tools: %s %s", (name, tester) => {
  expect(isCycleTestLearner(`${name}@cycle-test.invalid`)).toBe(tester);
  expect(isCycleTestLearner(`${name}@example.com`)).toBe(false);
});
