/*
 * Drives a CoachHome against a test backend and checks how its languages, preferences, navigation,
 * unsent words and account behave when answers come late, fail or cross each other. Before each
 * test a new learner signs up, a new home is made and the list of requests is emptied. Some tests
 * start the home, others call its parts directly. Trouble is made in two places: network.answer
 * replaces what the device receives, while backend.faults holds or refuses a named route.
 */
import { randomUUID } from "node:crypto";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { backend, keyValueStore, network, requests, secureStore } from "../../../backend/test-device";
import { ApiError } from "../../api/api-error";
import { api } from "../../api/client";
import { currentAccountId } from "../../api/learner";
import { held } from "../../api/session-store";
import { signUp } from "../../api/sign-up.fixture";
import type { ChatMessage } from "../../chat/chat-message";
import { ListenerSet } from "../../common/listener-set";
import { showAlert } from "../../platform/alerts";
import { moveApp } from "../../platform/app-state.fixture";
import { freeChatOutbox } from "../../realtime/session/saving/free-chat-outbox";
import { readingOutbox } from "../../realtime/session/saving/reading-outbox";
import { loadCachedLanguageProfile } from "../../settings/language-profile";
import { defaultPreferences } from "../../settings/preferences";
import { CoachHome } from "./coach-home";
import { learnerLevel } from "./learner-level";
import { scriptedEngine } from "./topic/scripted-engine.fixture";

/**
 * Hoisted because the mock factories run before this module's own code. The mock looks up listen
 * at each call, so the replacement made below, once the listener set exists, takes effect.
 */
const events = vi.hoisted(() => ({ listen: (_listener: (event: unknown) => void) => () => {} }));

vi.mock("../../platform/files", () => ({ cacheFolder: () => undefined }));
vi.mock("../../platform/app-state", () => import("../../platform/app-state.fixture"));
vi.mock("../../platform/alerts", () => ({ showAlert: vi.fn() }));
vi.mock("../../platform/device-events", () => ({
  onDeviceEvent: (_name: string, listener: (event: unknown) => void) => events.listen(listener),
}));

const chinese = { nativeLanguage: "zh", targetLanguage: "en" } as const;
/**
 * Plays the device's events: what is emitted here reaches the listeners of onDeviceEvent, whatever
 * event name they gave.
 */
const spoken = new ListenerSet<[unknown]>();
events.listen = spoken.add;
/**
 * After a refused save, the languages show this message as it is, while the preferences show a
 * text of their own.
 */
const closed = new ApiError("Closed for a moment.", 403);
const onLogout = vi.fn();
/**
 * Both engines write into this one list, and it isn't emptied between tests.
 */
const told: string[] = [];
const voice = scriptedEngine("voice", told);
const engines = { voice: voice.engine, text: scriptedEngine("text", told).engine };
let accountId = "";
let home: CoachHome;
/**
 * Does nothing until a test starts the home, because the clean-up calls it either way.
 */
let stop = () => {};

beforeEach(async () => {
  accountId = (await signUp()).email;
  home = new CoachHome({ accountId, languageProfile: null, onLogout, engines });
  // Drops what the sign-up has asked, so that tests count from zero.
  requests.length = 0;
});
afterEach(() => {
  stop();
  stop = () => {};
  network.answer = undefined;
  keyValueStore.entries.clear();
  vi.clearAllMocks();
});

/**
 * Keeps what follows the version in the address: “…/v1/auth/logout” becomes “auth/logout”.
 */
const posted = () => requests.filter(({ method }) => method === "POST").map(({ url }) => url.split("/v1/")[1]);
const settings = () => home.preferences.state.get();

/**
 * Waits for the end of loading, not for its success: after a refusal busy is false as well, but
 * ready stays false.
 */
async function loaded() {
  stop = home.start();
  await vi.waitFor(() => expect(settings().busy).toBe(false));
}

test("the coach of a topic goes on unheard where another room speaks, and aloud elsewhere", async () => {
  await loaded();
  await vi.waitFor(() => expect(home.topics.state.get().pipeline).toBe("realtime"));
  home.navigateTo("coach");
  voice.know({ status: "speaking" });
  for (const tab of ["settings", "chat2"] as const) {
    home.navigateTo(tab);
    // The settings come first, so the entry must still be missing there and appear with the free
    // chat.
    expect(told.includes("voice suppress")).toBe(tab === "chat2");
  }
});

test("what was said while the network was gone arrives, wherever its learner goes on", async () => {
  const { sessionId } = (await api("chat2/session", { timeZone: "UTC" })) as { sessionId: string };
  const chat = freeChatOutbox(accountId);
  const articles = readingOutbox(accountId);
  const itemId = "blue-umbrella-a2";
  const talk = randomUUID();
  // The keys are also the words that are said, so the stored messages can be compared with them in
  // order. The first way starts the home, and the other two go on with that running home.
  const goOn = {
    "I opened the app again.": loaded,
    "I went to another room.": () => home.navigateTo("history"),
    "I came back to the app.": () => {
      moveApp("background");
      moveApp("active");
    },
  };
  for (const [user, come] of Object.entries(goOn)) {
    const said = { requestId: randomUUID(), user, assistant: "I see.", extensions: [] };
    // From here each request ends as a network error, which leaves both saves in their outboxes.
    network.answer = () => Response.error();
    const saves = [
      chat.save({ ...said, sessionId, requested: false }),
      articles.save({ ...said, sessionId: talk, itemId }),
    ];
    // Whether the saves reject doesn't matter here, only that each outbox then holds one entry.
    await Promise.allSettled(saves);
    expect([await chat.count(), await articles.count(itemId)]).toEqual([1, 1]);
    network.answer = undefined;
    await come();
    await vi.waitFor(async () => expect([await chat.count(), await articles.count(itemId)]).toEqual([0, 0]));
  }
  for (const { messages } of [await api("chat2/snapshot", { sessionId }), await api(`conversations/${talk}`)]) {
    const words = (messages as ChatMessage[]).filter(({ role }) => role === "user").map(({ content }) => content);
    expect(words).toEqual(Object.keys(goOn));
  }
});

test("a saved native language stays, although an older answer says that there is none", async () => {
  // The load is held at the backend, and has surely been sent before the save begins, so its
  // outdated answer arrives after the choice has been saved.
  const release = backend.faults.hold("languages");
  const load = home.languages.load();
  await vi.waitFor(() => expect(requests).toHaveLength(1));
  home.navigateTo("settings");
  await home.languages.save(chinese);
  release();
  await load;
  expect(home.languages.state.get()).toEqual({ profile: chinese, loaded: true, saving: false, error: "" });
  expect(await loadCachedLanguageProfile(accountId)).toEqual(chinese);
  // Saving a language in the settings has also led on to the chat.
  expect(home.navigator.state.get()).toMatchObject({ tab: "chat2", backTab: "chat2" });
});

test("a language that is saved late leads nobody away from what they do by then", async () => {
  home.navigateTo("settings");
  const release = backend.faults.hold("languages");
  const saved = home.languages.save(chinese);
  // The learner has left the settings before the save ends, so the step to the chat must not
  // happen.
  home.navigateTo("daily");
  release();
  await saved;
  expect([home.languages.state.get().profile, home.navigator.state.get().tab]).toEqual([chinese, "daily"]);
});

test("a language that a full device can't remember is saved all the same", async () => {
  // Each write to the device's store fails, but the backend takes the language, so no error shows
  // and the home still moves on to the chat.
  const full = vi.spyOn(keyValueStore, "set").mockRejectedValue(new Error("QuotaExceededError"));
  home.navigateTo("settings");
  await home.languages.save(chinese);
  full.mockRestore();
  expect([home.languages.state.get(), home.navigator.state.get().tab]).toMatchObject([
    { profile: chinese, error: "" },
    "chat2",
  ]);
});

test("languages that can't be loaded or saved leave the profile as it was", async () => {
  // Two refusals: the first meets the load, the second the first save, and the save after that
  // goes through.
  backend.faults.fail("languages", closed, 2);
  await home.languages.load();
  expect(home.languages.state.get()).toMatchObject({ profile: null, error: expect.stringContaining("Choose again") });
  await home.languages.save(chinese);
  expect(home.languages.state.get()).toMatchObject({ profile: null, saving: false, error: "Closed for a moment." });
  await home.languages.save(chinese);
  // An answer without languages counts as a failed load and must not wipe the profile.
  network.answer = () => Response.json({});
  stop = home.start();
  // Faked before the load, so that the retry it plans falls on this clock and the 5000 ms below
  // reach it.
  vi.useFakeTimers({ toFake: ["setTimeout", "clearTimeout"] });
  await home.languages.load();
  expect(home.languages.state.get()).toMatchObject({
    profile: chinese,
    error: expect.stringContaining("Choose again"),
  });
  // Who keeps their language needn't read that any longer, and it goes by itself, too.
  const asked = posted().length;
  // Choosing the language that is already kept clears the message without a request, so the number
  // of posts stays as counted.
  await home.languages.save(chinese);
  expect([home.languages.state.get().error, posted().length]).toEqual(["", asked]);
  await home.languages.load();
  network.answer = undefined;
  await vi.advanceTimersByTimeAsync(5000);
  vi.useRealTimers();
  await vi.waitFor(() => expect(home.languages.state.get()).toMatchObject({ profile: chinese, error: "" }));
});

test("a speed chosen before the learner's own record is known is saved into that record", async () => {
  // Gives the backend a record of its own, whose B2 has to survive a speed chosen without
  // knowledge of it.
  await api("preferences", { ...defaultPreferences, freeChatLevel: "B2" });
  backend.faults.fail("preferences", closed, 2);
  await loaded();
  expect(settings()).toMatchObject({ ready: false, error: "Couldn't load settings" });
  requests.length = 0;
  await home.preferences.update({ speed: 1 });
  // The speed shows at once, but nothing is posted while the record is unknown; saving the
  // defaults with it would overwrite the B2.
  expect([settings().preferences.speed, posted()]).toEqual([1, []]);
  await home.preferences.load();
  expect(settings()).toMatchObject({ error: "", preferences: { freeChatLevel: "B2", speed: 1, playbackSpeed: 1 } });
  backend.faults.fail("preferences", closed);
  // The refused save takes the shown speed back from 0.5 to 1, the last one that was saved.
  await home.preferences.update({ speed: 0.5 });
  expect(settings()).toMatchObject({ error: "Settings not saved. Please try again.", preferences: { speed: 1 } });
});

test("the learner's level is the one that they came with, until they choose another", async () => {
  const level = (learner: string) => learnerLevel({ learnerLevel: learner }, settings());
  expect(level("C1")).toBe("C1");
  await loaded();
  // As long as no level has been chosen, the learner's own counts: B1 stays B1, while “advanced”,
  // which isn't such a level, gives A1.
  expect([level("B1"), level("advanced")]).toEqual(["B1", "A1"]);
  await home.preferences.update({ freeChatLevel: "C1" });
  expect(level("B1")).toBe("C1");
});

test("what the learner changes while a save runs is saved next, and no older answer takes it back", async () => {
  await loaded();
  const shown: unknown[] = [];
  home.preferences.state.subscribe(() => shown.push(settings().preferences.speed));
  // Holds the save of 0.8, so that the speed of 1 is chosen while it is still running.
  const release = backend.faults.hold("preferences");
  const saves = home.preferences.update({ speed: 0.8 });
  home.preferences.update({ speed: 1 });
  // Meets a single request, because it removes itself first. It changes the captions in the middle
  // of that request and lets it fail if it is a save, so a later save has to bring what was lost.
  network.answer = (request) => {
    network.answer = undefined;
    home.preferences.update({ captions: true });
    return request.method === "POST" ? Response.error() : backend.fetch(request);
  };
  release();
  await saves;
  // Drops repeats: 0.8, 1, 1 becomes 0.8, 1, whereas a fall back to 0.8 would leave a third value.
  expect(shown.filter((speed, place) => speed !== shown[place - 1])).toEqual([0.8, 1]);
  expect((await api("preferences")).preferences).toMatchObject({ speed: 1, captions: true });
});

test("a changed setting takes back nothing that was changed on another device", async () => {
  await loaded();
  // Changes the level past the home, as another device would, so the home's own state still has
  // the former one.
  await api("preferences", { freeChatLevel: "B2" });
  // Hands over a whole record with the former level, yet only the captions may be written: the
  // backend keeps B2, and the home learns it from there.
  await home.preferences.takeBack({ ...settings().preferences, captions: true });
  expect((await api("preferences")).preferences).toMatchObject({ freeChatLevel: "B2", captions: true });
  expect(settings().preferences.freeChatLevel).toBe("B2");
});

test("a record that couldn't be loaded is asked for again by itself, and when the learner comes to the chat", async () => {
  vi.useFakeTimers({ toFake: ["setTimeout", "clearTimeout"] });
  backend.faults.fail("preferences", closed, 3);
  stop = home.start();
  // Moves the fake clock on until a retry succeeds, so the test doesn't depend on how long the
  // pauses are.
  while (!settings().ready) await vi.advanceTimersByTimeAsync(1000);
  // Three refused requests and the one that succeeds.
  expect(requests.filter(({ url }) => url.endsWith("/preferences"))).toHaveLength(4);
  vi.useRealTimers();
  stop();

  home = new CoachHome({ accountId, languageProfile: null, onLogout, engines });
  backend.faults.fail("preferences", closed);
  await loaded();
  expect(settings().ready).toBe(false);
  // Leaves for another tab first, since it is the arrival at the chat that asks for the record
  // again.
  home.navigateTo("settings");
  home.navigateTo("chat2");
  // The former error stays in view while the new request runs, and goes once the record is there.
  expect(settings()).toMatchObject({ busy: true, error: "Couldn't load settings" });
  await vi.waitFor(() => expect(settings()).toMatchObject({ ready: true, error: "" }));
});

test("the caption choice of an older version of the app is taken over once", async () => {
  await keyValueStore.set(`quorvel.captions.v1:${accountId}`, "true");
  await loaded();
  expect(settings()).toMatchObject({ ready: true, preferences: { captions: true } });
  expect(settings().voiceOptions.length).toBeGreaterThan(1);
  // A second load posts nothing more, so the choice isn't taken over again and the single post is
  // the first load's.
  await home.preferences.load();
  expect(posted()).toEqual(["preferences"]);
});

test("a preference that was changed by voice is loaded, for this account only", async () => {
  await loaded();
  await api("preferences", { ...settings().preferences, explanation: "detailed" });
  spoken.emit({ accountId: "somebody@example.com" });
  // Looked at right after the event: a load begun for the other account would show as busy.
  expect(settings().busy).toBe(false);
  spoken.emit({ accountId });
  await vi.waitFor(() => expect(settings().preferences.explanation).toBe("detailed"));
});

test("a sign-out that the device can't store still leaves, and says what happened", async () => {
  // Only removing the stored session fails; the backend is still told of the sign-out.
  const remove = vi.spyOn(secureStore, "remove").mockRejectedValue(new Error("The keystore is locked."));
  await home.account.signOut();
  remove.mockRestore();
  expect(showAlert).toHaveBeenCalledWith("Sign-out failed", "The keystore is locked.");
  // Called although the sign-out threw, because no account is current any more by then.
  expect(onLogout).toHaveBeenCalledOnce();
  expect(posted()).toEqual(["auth/logout"]);
});

test("an account goes only once the backend has confirmed it, with everything that the device kept", async () => {
  await keyValueStore.set(`quorvel.captions.v1:${accountId}`, "true");
  // The text “true” isn't the confirmation that a deletion needs, so the account has to stay.
  network.answer = () => Response.json({ ok: "true" });
  await home.account.remove();
  expect(showAlert).toHaveBeenCalledWith("Account deletion not finished", expect.stringContaining("not confirmed"));
  // The flag must be false again, since remove returns at once while it is true and the second try
  // would do nothing.
  expect([home.account.deleting.get(), currentAccountId()]).toEqual([false, accountId]);
  expect(onLogout).not.toHaveBeenCalled();
  network.answer = undefined;
  await home.account.remove();
  expect(onLogout).toHaveBeenCalledOnce();
  expect(held.session).toBeUndefined();
  // The mark that refuses typed texts of the deleted account that are written late.
  expect([...keyValueStore.entries.keys()]).toEqual([expect.stringMatching(/free-chat-text-generation/)]);
});
