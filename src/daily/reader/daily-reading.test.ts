/*
 * Tests `DailyReading` with its real player logic on top of a fake phone, a fake backend and fake
 * timers. `read` enters an article and lets it load; a test then acts as the learner through the
 * reading's methods and as the device through `newest().report`. What the player was asked to do
 * is collected as a list of steps, which `plays` returns and the tests compare in order. The mocks
 * read shared mutable objects, so a test can change the system, the account or the answers midway.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { phone } from "../../audio/phone.fixture";
import type { JsonRecord } from "../../common/read-json";
import type { DailyArticle } from "../article-records";
import { DailyReading } from "./daily-reading";
import { Highlight } from "./highlight";

/**
 * Vitest lifts `vi.mock` above the other code, so what the factories use has to be created in
 * `vi.hoisted`.
 */
const device = vi.hoisted(() => ({
  OS: "android",
  // Does nothing until the code listens for app states; then it is that listener, and calling it
  // plays the part of the system.
  move: (_state: string) => {},
}));
vi.mock("react-native", () => ({
  Platform: device,
  AppState: {
    // Keeps a single listener, the latest one. Removing it puts the empty function back, so a
    // later `move` reaches nobody.
    addEventListener(_name: string, listener: typeof device.move) {
      device.move = listener;
      return { remove: () => Object.assign(device, { move: () => {} }) };
    },
  },
}));
// Both audio modules resolve to the one fixture, so the code under test and the tests share the
// same `phone`.
vi.mock("../../platform/audio-player", () => import("../../audio/phone.fixture"));
vi.mock("../../platform/audio-session", () => import("../../audio/phone.fixture"));
vi.mock("../../platform/key-value-store", () => ({ keyValueStore: { get: async () => null, set: async () => {} } }));
vi.mock("../../realtime/session/reports/connection-reports", () => ({ trackFunnel: () => {} }));
vi.mock("../../ui/media-url", () => ({ mediaUrl: (path: string) => path }));
/**
 * An object and not a string, so that a test can change the account after the code has captured
 * it.
 */
const account = vi.hoisted(() => ({ now: "mei@example.com" }));
vi.mock("../../api/learner", () => ({
  // Copies the name at the time of the call. `current` turns false once another account is set, as
  // it would when someone else signs in.
  captureLearningContext() {
    const { now } = account;
    return { accountId: now, current: () => account.now === now };
  },
}));
vi.mock("../../api/client", async () => {
  const { api } = await import("../../audio/phone.fixture");
  // The account is dropped and the body copied, so the fake backend sees just a path and a body.
  // Which account an answer is for depends on what the test puts into it.
  return { api, apiForAccount: (_account: string, path: string, body: object) => api(path, { ...body }) };
});

/**
 * The id also names the audio file, so `b1.m4a` shows which article a player has. The level is B1
 * for every id, so tests tell articles apart by id.
 */
const article = (id: string): DailyArticle => ({
  id,
  level: "B1",
  title: "Swifts",
  audioUrl: `${id}.m4a`,
  transcript: "",
  words: [],
  translations: [],
  exercises: [],
  availableLevels: [],
});
/**
 * Moves the clock by nothing, but lets timers that are due and waiting promises run.
 */
const settle = () => vi.advanceTimersByTimeAsync(0);
/**
 * A narration that is loaded again gets a new player, and from then on `plays` shows the steps of
 * that one alone.
 */
const newest = () => phone.players.at(-1)!;
/**
 * The tests read at speed 1, and setting it would clutter the lists. Other speeds would still
 * appear.
 */
const plays = () => newest().asked.filter((step) => step !== "rate 1");

beforeEach(() => {
  vi.useFakeTimers();
  account.now = "mei@example.com";
  phone.held = true;
  // A path that asks for A2 gets a2, and any other path gets b1. Tests that need more replace this
  // function.
  phone.answer = (path) => ({ article: article(path.includes("level=A2") ? "a2" : "b1") });
});
afterEach(() => {
  vi.useRealTimers();
  phone.reset();
});

/**
 * Returns once the loading has settled. `levels` collects what `onLevelChange` was told, and
 * `leave` is the ending that `enter` returned.
 */
async function read(onSpeechSpeedChange: (speed: number) => unknown = () => {}) {
  const levels: string[] = [];
  const reading = new DailyReading(
    { id: "swifts", onLevelChange: (level) => levels.push(level), onSpeechSpeedChange },
    1,
  );
  const leave = reading.enter("B1");
  await settle();
  return { reading, leave, levels };
}

test("a narration that still loads says so, can be stopped, and comes back after a question, too", async () => {
  const { reading, leave } = await read();
  const loads = () => reading.player.state.get().loading;
  expect(loads()).toBe(true);
  // The question comes while the audio still loads. That counts as a wanted narration, so it has
  // to come back after the two seconds.
  reading.startInitialQuestion();
  expect(loads()).toBe(false);
  reading.closeQuestion();
  await vi.advanceTimersByTimeAsync(2000);
  expect([loads(), plays()]).toEqual([true, ["play", "pause", "play"]]);
  reading.togglePlay();
  expect([loads(), plays().at(-1)]).toEqual([false, "pause"]);
  reading.togglePlay();
  await settle();
  newest().report({ playing: true, currentTime: 1, duration: 60 });
  expect([loads(), plays().at(-1)]).toEqual([false, "play"]);
  leave();
});

test("the narration steps aside for a question, comes back after two seconds, and at once when asked to", async () => {
  const { reading, leave } = await read();
  expect(plays()).toEqual(["play"]);
  newest().report({ playing: true, currentTime: 4, duration: 60 });
  reading.startInitialQuestion();
  // A report without `playing` stands for a player that has stopped.
  newest().report({ currentTime: 4, duration: 60 });
  // A phone's touch begins the question when it comes, and presses the button when it ends.
  reading.startInitialQuestion();
  expect(plays()).toEqual(["play", "pause"]);
  newest().report({ currentTime: 4, duration: 60 });
  reading.closeQuestion();
  expect(reading.state.get().countdown).toBe(2);
  // Two steps of 1000 ms: the countdown goes from 2 to 1, and then the narration plays.
  await vi.advanceTimersByTimeAsync(2000);
  expect(plays()).toEqual(["play", "pause", "play"]);

  newest().report({ playing: true, currentTime: 5, duration: 60 });
  reading.startInitialQuestion();
  reading.closeQuestion();
  // Pressing the button during the countdown plays at once and cancels the timer. The five seconds
  // that follow must not add a second “play”.
  reading.togglePlay();
  await vi.advanceTimersByTimeAsync(5000);
  expect(plays().slice(3)).toEqual(["pause", "play"]);

  // The voice has run to its end, so nothing was playing when the question opened and no countdown
  // follows. Asked to play again, the article starts from 0.
  newest().report({ playing: true, currentTime: 59, duration: 60 });
  newest().report({ currentTime: 59.9, duration: 60 });
  reading.startInitialQuestion();
  reading.closeQuestion();
  await vi.advanceTimersByTimeAsync(5000);
  expect(plays().slice(5)).toEqual(["pause"]);
  reading.togglePlay();
  await settle();
  expect(plays().slice(6)).toEqual(["seek 0", "play"]);
  leave();
  expect(plays().slice(-1)).toEqual(["release"]);
});

test("the browser's own button goes on with an article, unless something else about it needs silence", async () => {
  const { reading, leave } = await read();
  // Returns just the steps that one press of the key added, so an empty list means that the key
  // was ignored.
  const press = async () => {
    const before = plays().length;
    newest().options.onPlayKey?.();
    await settle();
    return plays().slice(before);
  };
  newest().report({ playing: true, currentTime: 4, duration: 60 });
  reading.togglePlay();
  newest().report({ currentTime: 4, duration: 60 });
  for (const overlay of ["recap", "dictation"] as const) {
    reading.show(overlay);
    expect(await press()).toEqual([]);
    reading.hide();
  }
  // The narration was already paused before this question, so closing it starts no countdown, and
  // the “play” below comes from the key alone.
  reading.startInitialQuestion();
  expect(await press()).toEqual([]);
  reading.closeQuestion();
  expect(await press()).toEqual(["play"]);
  newest().report({ playing: true, currentTime: 5, duration: 60 });
  // A story lies over the article.
  reading.silence();
  reading.covered = true;
  newest().report({ currentTime: 5, duration: 60 });
  expect(await press()).toEqual([]);
  leave();
});

test.each([
  ["falls silent, and stays so, once the learner leaves the app on a phone", "android", "background", true],
  ["goes on while the phone asks something", "android", "inactive", false],
  ["goes on behind another tab of a browser", "web", "background", false],
])("the narration %s", async (_what, system, state, silent) => {
  // Each case sets the system itself, because `afterEach` doesn't put it back.
  device.OS = system;
  const { reading, leave } = await read();
  newest().report({ playing: true, currentTime: 4, duration: 60 });
  device.move(state);
  expect(plays()).toEqual(silent ? ["play", "pause"] : ["play"]);

  // The app state now changes after a question has closed. Silence cancels a countdown, so the
  // last step stays “pause”; otherwise the two seconds run out well within the five and end in
  // “play”.
  reading.startInitialQuestion();
  reading.closeQuestion();
  device.move(state);
  await vi.advanceTimersByTimeAsync(5000);
  expect(plays().at(-1)).toBe(silent ? "pause" : "play");
  leave();
});

test("an article that comes late neither speaks over a question nor replaces a newer level", async () => {
  // Holds the unanswered requests in the order they were made: here 0 is B1, 1 is A2 and 2 is C1.
  const late: ((answer: JsonRecord) => void)[] = [];
  phone.answer = () => new Promise((resolve) => late.push(resolve));
  const { reading, levels } = await read();
  // Opening the question before the article is there forbids the start on arrival, hence no steps
  // at all. Each later `load` allows it again, which is why c1 does play.
  reading.startInitialQuestion();
  late[0]!({ article: article("b1") });
  await settle();
  expect(plays()).toEqual([]);
  reading.switchLevel("A2");
  reading.switchLevel("C1");
  late[2]!({ article: article("c1") });
  await settle();
  // The older answer arrives last and has to be dropped, since its load is no longer the current
  // one.
  late[1]!({ article: article("a2") });
  await settle();
  expect(reading.state.get().article?.id).toBe("c1");
  expect(levels).toEqual(["A2", "C1"]);
  expect(newest()).toMatchObject({ source: { uri: "c1.m4a" }, asked: expect.arrayContaining(["play"]) });
});

test("who chooses another level and then the shown one again stays with that", async () => {
  const late: ((answer: JsonRecord) => void)[] = [];
  const { reading, levels } = await read();
  phone.answer = () => new Promise((resolve) => late.push(resolve));
  reading.switchLevel("C1");
  // The second C1 equals the level being opened, so it is ignored. B1 differs from that level and
  // is requested, although its article is still on the screen.
  reading.switchLevel("C1");
  reading.switchLevel("B1");
  expect(levels).toEqual(["C1", "B1"]);
  late[1]!({ article: article("b1") });
  late[0]!({ article: article("c1") });
  await settle();
  expect(reading.state.get()).toMatchObject({ article: { id: "b1" }, opening: undefined });
  // Nothing is being opened any more, so the level is compared with the shown article's and no
  // third request is made.
  reading.switchLevel("B1");
  expect(late).toHaveLength(2);
});

test("an answer without an article says so, and leaves the one that is read", async () => {
  const { reading } = await read();
  phone.answer = () => ({});
  reading.switchLevel("C1");
  await settle();
  const error = "The server's answer could not be read. Please try again.";
  expect(reading.state.get()).toMatchObject({ article: { id: "b1" }, error });
});

test("a stretch ends where it should, and not before its beginning was reached", async () => {
  const { reading } = await read();
  newest().report({ playing: true, currentTime: 50, duration: 60 });
  void reading.player.playClip(3, 5);
  // This report still has the old position, 50, which lies past the clip's end at 5. It must not
  // end the clip before the seek to 3 has taken effect.
  newest().report({ playing: true, currentTime: 50, duration: 60 });
  await settle();
  expect(plays().slice(1)).toEqual(["pause", "seek 3", "play"]);
  newest().report({ playing: true, currentTime: 4.9, duration: 60 });
  expect(plays()).toHaveLength(4);
  newest().report({ playing: true, currentTime: 5, duration: 60 });
  // The clip has already ended at 5, so the report of 5.1 must not cause a second pause.
  newest().report({ playing: true, currentTime: 5.1, duration: 60 });
  expect(plays().slice(4)).toEqual(["pause"]);
});

test("a pause also stops a narration that only makes ready to play", async () => {
  const { reading } = await read();
  // The promise isn't awaited, so the question arrives while the player is still preparing. `hide`
  // is used below because `closeQuestion` would start a countdown.
  for (const play of [reading.player.playArticle, () => reading.player.restartAt(2)]) {
    void play();
    reading.startInitialQuestion();
    await settle();
    expect(plays().at(-1)).not.toBe("play");
    reading.hide();
  }
});

test("a narration that broke off is loaded again when it is asked for, and goes on from there", async () => {
  const { reading } = await read();
  newest().report({ currentTime: 12, duration: 60, error: "No network" });
  expect(reading.player.state.get().failed).toBe(true);
  reading.togglePlay();
  await settle();
  expect(reading.player.state.get().failed).toBeUndefined();
  expect(phone.players).toHaveLength(2);
  // The steps belong to the second player: it first seeks to 12, where the first one failed, and
  // then plays.
  expect(plays()).toEqual(["seek 12", "play"]);
});

test("only what the backend confirms for this learner counts as read", async () => {
  const { reading } = await read();
  const finish = async (answer: JsonRecord) => {
    phone.answer = () => answer;
    await reading.finishReading();
    return reading.state.get().completion?.status;
  };
  const read1 = { itemId: "b1", status: "completed" };
  // The first answer names another account and the second another article, so neither is accepted.
  // An error doesn't block the next attempt, while “saved” does: the call after it sends no
  // request.
  expect(await finish({ account: "li@example.com", record: read1 })).toBe("error");
  expect(await finish({ account: account.now, record: { ...read1, itemId: "a2" } })).toBe("error");
  expect(await finish({ account: account.now, record: read1 })).toBe("saved");
  phone.requests.length = 0;
  await reading.finishReading();
  expect(phone.requests).toEqual([]);
  account.now = "li@example.com";
  expect(reading.state.get().completion?.owner).not.toBe(reading.owner("b1"));
});

test("a step of the voice redraws the word that it leaves and the one that it reaches", async () => {
  const { reading } = await read();
  const words = [0, 1, 2].map((i) => ({ i, text: `w${i}`, start: i, end: i + 0.9 }));
  const highlight = new Highlight();
  const drawn: number[] = [];
  for (const { i } of words) highlight.listen(i, () => drawn.push(i));
  const end = highlight.follow(reading.player, words);
  // Following begins on word 0, so what that drew is cleared. Then 0.2 and 0.5 change nothing, 1.1
  // redraws 0 and 1, 1.3 changes nothing, and 2.2 redraws 1 and 2.
  drawn.length = 0;
  for (const position of [0.2, 0.5, 1.1, 1.3, 2.2]) newest().report({ playing: true, currentTime: position });
  expect(drawn).toEqual([0, 1, 1, 2]);
  end();
  newest().report({ playing: true, currentTime: 0.2 });
  expect(highlight.isActive(2)).toBe(true);
});

test("a speed that can't be saved stays while the article is open", async () => {
  let giveUp = () => {};
  // The save stays open until the test calls `giveUp`, which settles it by hand.
  const { reading, leave } = await read(() => new Promise<void>((resolve) => (giveUp = resolve)));
  const speed = () => reading.state.get().settings.speed;
  reading.chooseSpeed(0.7);
  giveUp();
  // The coach's own speed comes back with the failure.
  reading.followSpeed(1);
  expect(speed()).toBe(0.7);
  // Lets the `pause(0)` after the save run out. Until then the speed of 1 was refused; from here
  // on a new one, 0.9, is taken.
  await vi.advanceTimersByTimeAsync(1);
  reading.followSpeed(0.9);
  expect(speed()).toBe(0.9);
  leave();
});
