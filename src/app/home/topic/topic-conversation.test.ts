import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { backend, keyValueStore, network, requests } from "../../../../backend/test-device";
import { signUp } from "../../../api/sign-up.fixture";
import { showAlert } from "../../../platform/alerts";
import { CoachHome } from "../coach-home";
import { scriptedEngine } from "./scripted-engine.fixture";
import { topicSurface } from "./topic-state";

vi.mock("../../../platform/files", () => ({ cacheFolder: () => undefined }));
vi.mock("../../../platform/alerts", () => ({ showAlert: vi.fn() }));

let accountId = "";
const told: string[] = [];
/** What the backend answers to the requests of a conversation; anything else is answered by the stand-in. */
const answers = new Map<string, () => object | Promise<object>>();
let home: CoachHome;
let voice: ReturnType<typeof scriptedEngine>;
let text: ReturnType<typeof scriptedEngine>;
let stop = () => {};

beforeEach(async () => {
  accountId = (await signUp()).email;
  voice = scriptedEngine("voice", told);
  text = scriptedEngine("text", told);
  answers.clear();
  answers.set("conversations", () => ({}));
  answers.set("chat2", () => ({}));
  network.answer = async (request) => {
    const path = pathOf(request);
    const key = [...answers.keys()].findLast((start) => path.startsWith(start));
    return key ? Response.json(await answers.get(key)!()) : backend.fetch(request);
  };
  await enter();
});
afterEach(() => {
  stop();
  network.answer = undefined;
  keyValueStore.entries.clear();
  vi.clearAllMocks();
});

async function enter() {
  home = new CoachHome({
    accountId,
    languageProfile: { nativeLanguage: "zh", targetLanguage: "en" },
    onLogout() {},
    engines: { voice: voice.engine, text: text.engine },
  });
  stop = home.start();
  await vi.waitFor(() => expect(home.preferences.state.get().ready).toBe(true));
  told.length = 0;
  requests.length = 0;
}

const pathOf = ({ url }: Request) => url.split("/v1/")[1]!;
const asked = (start: string) => requests.map(pathOf).filter((path) => path.startsWith(start));
const bodiesOf = (start: string) =>
  Promise.all(requests.filter((request) => pathOf(request).startsWith(start)).map((request) => request.clone().json()));
const state = () => home.topics.state.get();
const place = () => home.navigator.state.get();
const settled = () =>
  vi.waitFor(() => expect([state().loading, state().finishing, state().returning]).toEqual([false, false, false]));
const card = { sessionId: "chat", selectionId: "visit", resumeVoice: true };

/** Opens a topic and says something about it. */
async function talkAbout(topicId = "two-offers", turns = 1) {
  await home.topics.opening.open(topicId);
  voice.talk(turns);
}

test("a topic is suggested, exchanged and begun once, on the engine that the backend names", async () => {
  const suggested = () => state().topic?.id;
  home.navigateTo("coach");
  await vi.waitFor(() => expect(suggested()).toBe("lost-luggage"));
  await home.topics.suggestions.load(true);
  const second = suggested();
  expect(second).not.toBe("lost-luggage");
  home.navigateTo("chat2");
  home.navigateTo("coach");
  await vi.waitFor(() => expect(["lost-luggage", second]).not.toContain(suggested()));
  expect(asked("topics/next")).toEqual([
    "topics/next",
    "topics/next?excludeId=lost-luggage",
    `topics/next?excludeId=${second}`,
  ]);
  expect(told).toEqual([]);

  answers.set("conversations/current", () => ({ conversation: { id: "earlier", topicId: "two-offers" } }));
  await Promise.all([home.topics.opening.open("two-offers"), home.topics.opening.open("two-offers")]);
  // The engine connects by itself only once it knows what about.
  expect(told).toEqual(["voice park", "voice start again two-offers", "voice active"]);
  expect(state()).toMatchObject({ topic: { id: "two-offers" }, accepted: true, loading: false, error: "" });
  expect([home.topics.session.get().sessionId, place().tab, topicSurface(state())]).toEqual([
    "earlier",
    "coach",
    "conversation",
  ]);
});

test.each([
  ["waits for its retry", { waitingForRetry: true }],
  ["is still on its way", { status: "thinking" }],
] as const)("a sentence that %s keeps nobody from another topic", async (_how, sentence) => {
  await talkAbout("two-offers");
  voice.know(sentence);
  home.navigateTo("daily");
  await home.topics.opening.open("wrong-bill");
  expect(state()).toMatchObject({ topic: { id: "wrong-bill" }, accepted: true, error: "" });
});

test("what the learner is about to send stays with its conversation while they look elsewhere", async () => {
  await talkAbout("two-offers");
  const draft = home.topics.draft.get();
  home.navigateTo("daily");
  home.navigateTo("coach");
  await expect(home.topics.opening.open("gone")).rejects.toThrow("no longer available");
  expect(home.topics.draft.get()).toBe(draft);
  await talkAbout("wrong-bill");
  expect(home.topics.draft.get()).not.toBe(draft);
});

test("a learner who came without a network gets the engine that the backend wants once there is one", async () => {
  stop();
  answers.set("ai/runtime", () => Promise.reject(new TypeError("offline")));
  await enter();
  await home.topics.opening.open("two-offers");
  answers.delete("ai/runtime");
  // The conversation under way stays where it is.
  await home.topics.opening.restart("two-offers");
  home.navigateTo("daily");
  home.topics.browse();
  await home.topics.opening.open("wrong-bill");
  expect(told.filter((order) => order.includes("start"))).toEqual([
    "text start anew two-offers",
    "text start anew two-offers",
    "voice start anew wrong-bill",
  ]);
});

test("an opening that the learner leaves presents nothing, and one that fails leaves the conversation as it was", async () => {
  await talkAbout("two-offers");
  const release = backend.faults.hold("topics/wrong-bill");
  const left = home.topics.opening.open("wrong-bill");
  await vi.waitFor(() => expect(asked("topics/wrong")).toHaveLength(1));
  home.navigateTo("history");
  release();
  await left;
  expect([state().topic?.id, place().tab]).toEqual(["two-offers", "history"]);

  home.navigateTo("coach");
  await expect(home.topics.opening.open("gone")).rejects.toThrow("no longer available");
  expect(state()).toMatchObject({
    topic: { id: "two-offers" },
    accepted: true,
    error: expect.stringContaining("no longer"),
  });
});

test("a topic begins anew without a look at the conversation so far, once nothing in it waits for a reply", async () => {
  await talkAbout("two-offers");
  told.length = 0;
  requests.length = 0;
  home.startNew();
  await settled();
  expect([told, asked("conversations/current")]).toEqual([
    ["voice settle", "voice rests", "voice start anew two-offers", "voice active"],
    [],
  ]);
  voice.know({ status: "thinking" });
  home.startNew();
  await settled();
  expect(told.slice(4)).toEqual(["voice rests", "voice active"]);
  expect(showAlert).toHaveBeenCalledWith("Couldn't start a new conversation", "Wait for the reply.");
});

test("a conversation ends with its achievement and its review, which leads on to the history", async () => {
  await talkAbout("two-offers", 3);
  const ended = home.topics.end.finish();
  expect(state().achievement).toMatchObject({ loading: true, record: { chat: { turns: 3 } } });
  await ended;
  expect(state().achievement).toMatchObject({ loading: false, record: { counted: true } });
  expect([topicSurface(state()), state().reviewOpen]).toEqual(["complete", false]);
  expect(asked("conversations/voice-1/finish")).toHaveLength(1);

  home.topics.end.showAllAchievements();
  expect(place()).toMatchObject({ tab: "achievements", backTab: "coach" });
  home.navigateTo("coach");
  expect(state()).toMatchObject({ reviewOpen: true, reviewSessionId: "voice-1", returningToReview: false });
  await home.topics.end.closeReview();
  expect(place()).toMatchObject({ tab: "history", backTab: "daily" });
  home.navigateTo("coach");
  await vi.waitFor(() => expect(topicSurface(state())).toBe("catalog"));
  expect(home.topics.session.get().messages).toEqual([]);
});

test("who wants another topic, or a recap first, gets there after the review", async () => {
  home.navigateTo("coach");
  await home.topics.end.newConversation();
  expect(asked("conversations/")).toEqual([]);

  for (const end of [home.topics.end.newConversation, () => home.topics.end.finish("recap")]) {
    await talkAbout();
    await end();
    const { achievement, toast, reviewOpen } = state();
    expect([achievement, toast].filter(Boolean)).toHaveLength(1);
    expect(reviewOpen).toBe(toast !== undefined);
    home.topics.end.closeToast();
    home.topics.end.openReview();
    await home.topics.end.closeReview();
    expect(state()).toMatchObject({ accepted: false, ended: false, reviewOpen: false, topic: expect.anything() });
  }
  expect((await bodiesOf("achievements")).map(({ quiet }) => quiet)).toEqual([true, false]);
});

test("an end that fails says so, and the conversation goes on", async () => {
  await talkAbout();
  answers.set("conversations", () => Promise.reject(new TypeError("offline")));
  await home.topics.end.finish();
  expect(showAlert).toHaveBeenCalledWith("Couldn't end the conversation", expect.stringContaining("Can't connect"));
  expect(state()).toMatchObject({ ended: false, achievement: undefined, finishing: false });
  expect(topicSurface(state())).toBe("conversation");
});

test("the backend can end a conversation only while the learner is in it", async () => {
  await talkAbout();
  home.navigateTo("daily");
  voice.know({ reviewRequested: 1 });
  await Promise.resolve();
  home.navigateTo("coach");
  text.know({ reviewRequested: 1 });
  await Promise.resolve();
  expect(state()).toMatchObject({ finishing: false, ended: false });
  voice.know({ reviewRequested: 2 });
  await vi.waitFor(() => expect(state().ended).toBe(true));
});

test("a card that ran in writing goes on in writing, and its conversation leads back to the chat", async () => {
  await talkAbout("two-offers");
  home.navigateTo("chat2");
  await Promise.resolve();
  told.length = 0;
  await home.topics.openFromCard("wrong-bill", { ...card, resumeVoice: false });
  expect(told).toEqual(["voice park", "text start anew wrong-bill", "text active in writing"]);
  await vi.waitFor(() => expect(asked("chat2/material-visit")).toHaveLength(1));

  answers.set("chat2/action", () => Promise.reject(new TypeError("offline")));
  home.navigateTo("settings");
  await settled();
  expect([place().tab, state().returnError]).toEqual(["coach", expect.stringContaining("Can't connect")]);
  text.hear();
  expect(state().returnError).toMatch(/./);
  text.talk();
  expect(state().returnError).toBe("");
  text.know({ waitingForRetry: true });
  home.navigateTo("settings");
  await settled();
  expect(state().returnError).toMatch(/./);
  text.know({ waitingForRetry: false });
  expect(state().returnError).toBe("");
  answers.delete("chat2/action");
  requests.length = 0;
  text.know({ status: "thinking" });
  expect(home.goBack()).toBe(true);
  await settled();
  expect([place().tab, state().returnError]).toEqual(["coach", "Wait for the reply."]);
  text.know({ status: "listening" });
  home.goBack();
  await settled();
  expect(place()).toMatchObject({ tab: "chat2", backTab: "chat2", resumeFromMaterial: true });
  expect(state()).toMatchObject({ parent: undefined, accepted: false, returnError: "" });
  const { sessionId, selectionId } = card;
  expect(await bodiesOf("chat2/action")).toEqual([
    { sessionId, selectionId, resumeVoice: false, action: "return", childSessionId: "text-1", review: false },
  ]);
  expect(home.goBack()).toBe(false);
});

test("a finished card waits for the learner's word on its achievement, and goes back once", async () => {
  await home.topics.openFromCard("wrong-bill", card);
  voice.talk();
  await home.topics.end.finish();
  expect(state()).toMatchObject({ cardAchievement: {}, ended: true });
  answers.set("chat2/action", () => Promise.reject(new TypeError("offline")));
  await home.topics.cards.confirm(true);
  expect(state()).toMatchObject({ returnError: expect.stringContaining("Can't connect"), cardAchievement: {} });
  answers.delete("chat2/action");
  requests.length = 0;
  await Promise.all([home.topics.cards.confirm(true), home.topics.cards.confirm(true)]);
  expect(await bodiesOf("chat2/action")).toMatchObject([
    { childSessionId: "voice-1", review: true, wholeHistoryReview: true },
  ]);
  expect(place().tab).toBe("chat2");
});

test("a new chat from a card waits for the running turn, and is made after the card is back", async () => {
  await home.topics.openFromCard("wrong-bill", card);
  told.length = 0;
  home.startNew();
  await settled();
  expect(told).toEqual(["voice settle with patience", "voice rests"]);
  expect(asked("chat2/").slice(-2)).toEqual(["chat2/action", "chat2/session"]);
  expect(place()).toMatchObject({ tab: "chat2", resumeFromMaterial: false });
});

test("a conversation from the history is taken up with its topic, unless the learner has gone elsewhere", async () => {
  home.navigateTo("history");
  await home.topics.opening.resume("past", "wrong-bill");
  expect(state()).toMatchObject({ topic: { id: "wrong-bill" }, accepted: true });
  await home.topics.opening.relearn("gone");
  expect(state()).toMatchObject({ topic: undefined, accepted: true });
  expect(told.filter((order) => order.includes("start") || order.includes("resume"))).toEqual([
    "voice resume past",
    "voice start anew gone",
  ]);
  home.navigateTo("history");
  const left = home.topics.opening.resume("past", "wrong-bill");
  home.navigateTo("daily");
  await left;
  expect(place().tab).toBe("daily");
});

test("what still runs for a conversation leaves the next one alone", async () => {
  await home.topics.opening.resume("past");
  voice.talk();
  const release = backend.faults.hold("achievements/chat");
  const ended = home.topics.end.newConversation();
  await vi.waitFor(() => expect(asked("achievements/chat")).toHaveLength(1));
  home.navigateTo("daily");
  await home.topics.opening.open("two-offers");
  release();
  await ended;
  expect(state()).toMatchObject({ topic: { id: "two-offers" }, ended: false, reviewOpen: false, finishing: false });

  // The coach's last words are cut short by the wish for the same topic once more.
  const load = backend.faults.hold("topics/two-offers");
  const restarted = home.topics.opening.restart("two-offers");
  voice.know({ reviewRequested: 1 });
  await vi.waitFor(() => expect(asked("topics/two-offers")).toHaveLength(2));
  load();
  await restarted;
  expect(state()).toMatchObject({ accepted: true, ended: false, finishing: false });

  const left = backend.faults.hold("topics/wrong-bill");
  home.navigateTo("daily");
  const opening = home.topics.opening.open("wrong-bill");
  home.topics.browse();
  left();
  await opening;
  expect(topicSurface(state())).toBe("catalog");
});

test("an end that takes long leaves the end of the next conversation alone", async () => {
  const ends = [];
  for (const topicId of ["two-offers", "wrong-bill"]) {
    await talkAbout(topicId);
    const path = `conversations/${home.topics.session.get().sessionId}/finish`;
    let release = () => {};
    const answer = new Promise<object>((resolve) => {
      release = () => resolve({});
    });
    answers.set(path, () => answer);
    const ended = home.topics.end.finish();
    await vi.waitFor(() => expect(asked(path)).toHaveLength(1));
    ends.push({ release, ended });
    home.navigateTo("daily");
    if (ends.length === 1) home.topics.browse();
  }
  for (const { release, ended } of ends) {
    expect(state()).toMatchObject({ finishing: true, ended: false });
    release();
    await ended;
  }
  expect(state()).toMatchObject({ finishing: false, ended: true });
});

test("a review closes once, however often it is pressed", async () => {
  await talkAbout();
  await home.topics.end.finish("recap");
  home.topics.end.openReview();
  await Promise.all([home.topics.end.closeReview(), home.topics.end.closeReview()]);
  expect([place().tab, topicSurface(state())]).toEqual(["coach", "catalog"]);
});

test("a summary is offered after enough turns, and again a while after the learner goes on", async () => {
  await talkAbout("two-offers", 9);
  const offered = async () => {
    await Promise.resolve();
    return home.topics.reminder.get()?.turns;
  };
  expect(await offered()).toBeUndefined();
  voice.talk();
  expect(await offered()).toBe(10);
  voice.know({ status: "thinking" });
  expect(await offered()).toBeUndefined();
  voice.know({ status: "listening" });
  home.topics.keepChatting();
  voice.talk(4);
  expect(await offered()).toBeUndefined();
  voice.talk();
  expect(await offered()).toBe(15);
});

test("the time of earlier visits counts for the summary, and the backend hears of it when the home closes", async () => {
  const earlier = 20 * 60_000;
  keyValueStore.entries.set(`quorvel.active-time.v1:${accountId}:voice-1`, `${earlier}`);
  await talkAbout();
  await vi.waitFor(() => expect(home.topics.reminder.get()?.minutes).toBe(20));
  stop();
  await vi.waitFor(() => expect(asked("conversations/voice-1/engagement")).toHaveLength(1));
  const [{ activeMilliseconds }] = await bodiesOf("conversations/voice-1/engagement");
  expect(activeMilliseconds).toBeGreaterThanOrEqual(earlier);
});

test("preferences that a turn has changed are taken over", async () => {
  const { preferences } = home.preferences.state.get();
  voice.know({ updatedPreferences: { ...preferences, captions: true } });
  await vi.waitFor(() => expect(home.preferences.state.get().preferences.captions).toBe(true));
});
