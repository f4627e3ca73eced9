/*
 * Runs file and stream playbacks through `playAlone` on the fake phone, with fake timers in place
 * of real waiting. A test starts a playback with `begin`, reports positions or events by hand,
 * moves the time on, and then compares the outcome, the published state and what the players were
 * asked. The last test needs no phone: it checks the timing log with a clock of its own.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { playUri } from "./file-player";
import { playPcmStream } from "./pcm-stream";
import { pcmStreamPlayer, phone } from "./phone.fixture";
import { type Playback, playAlone } from "./playback";
import { createPlaybackTiming } from "./playback-timing";
import { replayState, setVoicePlaybackActive, stopReplay, subscribeReplay } from "./replay-store";

// Vitest hoists these calls above the imports. The three factories give the same fixture module
// that the tests import, so both sides share one `phone`.
vi.mock("../platform/audio-player", () => import("./phone.fixture"));
vi.mock("../platform/audio-session", () => import("./phone.fixture"));
vi.mock("../platform/pcm-stream-player", () => import("./phone.fixture"));

beforeEach(() => {
  vi.useFakeTimers();
  vi.spyOn(console, "info").mockReturnValue();
  // Held sounds wait for the test to report their progress and end.
  phone.held = true;
});
afterEach(async () => {
  stopReplay();
  // Lets the release of the session finish while the live voice flag still stands as the test left
  // it; the reset comes last and drops what that release recorded.
  await settle();
  setVoicePlaybackActive(false);
  vi.useRealTimers();
  phone.reset();
});

const settle = () => vi.advanceTimersByTimeAsync(0);
const seconds = (count: number) => vi.advanceTimersByTimeAsync(count * 1000);
const newest = () => phone.players.at(-1)!;

/** Starts a playback; `end` tells how it ended as soon as it has. */
async function begin(play: (playback: Playback) => Promise<void>, id = "a") {
  const result: { end?: unknown } = {};
  // Not awaited, since a held sound wouldn't end. `end` stays undefined while it plays, then
  // becomes true, false or the message of the error.
  playAlone(id, "replay", play).then(
    (end) => Object.assign(result, { end }),
    (error: Error) => Object.assign(result, { end: error.message }),
  );
  await settle();
  return result;
}

const sound = (playback: Playback) => playUri(playback, "sound");
const textPart = (playback: Playback) => playUri(playback, "part", { textPart: true });
const stuck = "Playback stopped responding. Please try again.";

test("a sound that never starts is given up after two minutes, one that stands still after half a minute", async () => {
  const silent = await begin(sound);
  await seconds(119);
  // Position 0 is no progress, so the first timer runs on and fires at 120 seconds.
  newest().report({ playing: true, currentTime: 0 });
  expect(silent.end).toBeUndefined();
  await seconds(1);
  expect(silent.end).toBe(stuck);

  const halting = await begin(sound);
  // Each new position starts the half minute again, so 58 seconds pass without a failure.
  for (const position of [1, 2]) {
    newest().report({ playing: true, currentTime: position });
    await seconds(29);
  }
  // Position 2 was reported before and restarts nothing: 29 seconds and 1 more make the 30.
  newest().report({ playing: true, currentTime: 2 });
  await seconds(1);
  expect(halting.end).toBe(stuck);
  // Two playbacks, two players: a sound that isn't part of a text gets no second try.
  expect([replayState().status, phone.players.length]).toEqual(["idle", 2]);
});

test("a sound that rests while the app is away goes on afterwards", async () => {
  const resting = await begin(sound);
  newest().report({ playing: true, currentTime: 1 });
  // The clock is an hour ahead when the timer fires, far more than the one second of lateness that
  // is allowed, so the watch waits anew instead of giving up.
  const clock = vi.spyOn(performance, "now").mockReturnValue(performance.now() + 3_600_000);
  // On a phone, the timers of that hour all come now.
  await seconds(30);
  clock.mockRestore();
  newest().report({ playing: true, currentTime: 2 });
  await seconds(29);
  newest().report({ didJustFinish: true });
  await settle();
  expect(resting.end).toBe(true);
});

test("a text that the phone pauses has ended, and can be heard again", async () => {
  const text = async (playback: Playback) => {
    await textPart(playback);
    await textPart(playback);
  };
  const unplugged = await begin(text);
  newest().report({ playing: true, currentTime: 1 });
  newest().report({ currentTime: 1, interrupted: true });
  await settle();
  expect([unplugged.end, replayState().status, newest().asked]).toEqual([false, "idle", ["play", "pause", "release"]]);
  // Far longer than the nine seconds a loaded part is given: the watch has stopped, and neither a
  // replacement nor the second part starts.
  await seconds(60);
  expect(phone.players).toHaveLength(1);
  await begin(text);
  expect(newest().asked).toEqual(["play"]);
});

test("a part of a text that stands still gets one new player", async () => {
  const reading = await begin(textPart);
  await seconds(20);
  // The file has loaded, so nine seconds count from here instead of the two minutes for a first
  // sound. Progress after 8 seconds starts them again, and 9 more bring the second player.
  newest().report({ loaded: true });
  await seconds(8);
  newest().report({ playing: true, currentTime: 1 });
  await seconds(9);
  expect(phone.players.map(({ asked }) => asked)).toEqual([["play", "pause", "release"], ["play"]]);
  newest().report({ playing: true, currentTime: 1 });
  newest().report({ didJustFinish: true });
  await settle();
  expect(reading.end).toBe(true);

  const hanging = await begin(textPart);
  newest().report({ loaded: true });
  // Nine seconds for the first player and nine for its replacement, which counts as loaded from
  // the start. The second failure is final, and two players here plus two above make 4.
  await seconds(18);
  expect([hanging.end, phone.players.length]).toEqual([stuck, 4]);
});

test("a new sound silences the one before, whose late reports count for nothing", async () => {
  const states: unknown[] = [];
  const unsubscribe = subscribeReplay(() => states.push(Object.values(replayState()).join(" ")));
  const first = await begin(sound, "first");
  newest().report({ playing: true, currentTime: 1 });
  const second = await begin(sound, "second");
  expect(first.end).toBe(false);
  phone.players[0]?.report({ playing: true, currentTime: 2 });
  phone.players[0]?.report({ error: "gone" });
  newest().report({ playing: true });
  stopReplay();
  // Compared before any waiting: pausing and releasing happen within `stopReplay` itself.
  expect(phone.players.map(({ asked }) => asked)).toEqual(Array(2).fill(["play", "pause", "release"]));
  await settle();
  expect(second.end).toBe(false);
  // Stopping while idle publishes nothing, so the list below ends with a single "idle".
  stopReplay();
  unsubscribe();
  expect(states).toEqual(["loading first", "playing first", "idle", "loading second", "playing second", "idle"]);
});

test("a playback that is stopped while the phone's sound is readied never begins", async () => {
  for (const play of [sound, (playback: Playback) => playPcmStream(playback, { uri: "stream", headers: {} })]) {
    const stopped = playAlone("a", "replay", play);
    // Comes while `openAudioSession` still awaits earlier releases; its check of the signal then
    // throws, and `playAlone` turns that into false.
    stopReplay();
    expect(await stopped).toBe(false);
  }
  expect(phone.heard).toEqual([]);
});

test("a text keeps the phone's sound between its parts and gives it back once, unless a live voice has it", async () => {
  phone.held = false;
  const twoParts = async (playback: Playback) => {
    await textPart(playback);
    await textPart(playback);
  };
  await begin(twoParts);
  // Each part activates the session, but both add the same abort listener, which counts once. It
  // runs when `playAlone` stops the replay at the end.
  expect(phone.session.filter((step) => typeof step === "string")).toEqual(["on", "on", "off"]);
  expect(phone.players.map(({ options }) => options.keepSession)).toEqual([true, true]);
  expect(phone.session[0]).toMatchObject({ allowsRecording: false, interruptionMode: "doNotMix" });

  setVoicePlaybackActive(true);
  phone.session = [];
  await begin(twoParts);
  await begin(sound);
  // The release still runs, but finds the live voice active and leaves the session on.
  expect(phone.session).not.toContain("off");
  expect(phone.session[0]).toMatchObject({ allowsRecording: true });
  expect(newest().options.keepSession).toBe(true);
});

test("a stream is silenced with the rest, and fails with its own words", async () => {
  const stream = (playback: Playback) => playPcmStream(playback, { uri: "stream", headers: {} });
  const stopped = await begin(stream);
  pcmStreamPlayer.emit({ type: "pcmStarted" });
  expect(replayState().status).toBe("playing");
  stopReplay();
  pcmStreamPlayer.emit({ type: "pcmError", message: "late" });
  await settle();
  // Counted before the failures below, as `playAlone` also aborts the signal after an error and so
  // stops the stream again.
  expect([stopped.end, phone.streamStops]).toEqual([false, 1]);
  for (const [message, shown] of [
    ["Speech request failed (500)", "Speech request failed (500)"],
    ["", "Playback failed. Please try again."],
  ] as const) {
    const failed = await begin(stream);
    pcmStreamPlayer.emit({ type: "pcmError", message });
    await settle();
    expect(failed.end).toBe(shown);
  }
});

test("the log tells the wait for the first sound and every gap after it", () => {
  const lines: string[] = [];
  let now = 100;
  const timing = createPlaybackTiming(
    "read_text",
    () => now,
    (line) => lines.push(line),
  );
  // No sound has been heard yet, so this doesn't move the start of the wait from 100.
  timing.ended();
  // The first start comes at 110.5, and 10.5 rounds to 11. The second is ignored, the end at 131.5
  // starts the gap, and the start at 142 closes it with 11 again.
  for (const step of [timing.started, timing.started, timing.ended, timing.started, timing.ended, timing.started]) {
    now += 10.5;
    step();
  }
  expect(lines).toEqual([
    "QUORVEL_FIRST_AUDIO ms=11 kind=read_text basis=playback_progress",
    "QUORVEL_SEGMENT_GAP ms=11 kind=read_text basis=playback_progress",
    "QUORVEL_SEGMENT_GAP ms=11 kind=read_text basis=playback_progress",
  ]);
});
