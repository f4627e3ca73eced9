/*
 * Runs the phone's modules for updates, sound, live voice and recording against a simulated phone.
 * The hoisted `phone` object holds the state that the mocked libraries read and change, and
 * `deviceEvents` carries native events by their names. A test loads the module it needs with
 * `importActual`, steers it through these two and checks what has arrived there. The module
 * registry is emptied after each test, but `phone` and `deviceEvents` live on.
 */
import { createHash } from "node:crypto";
import { createRequire } from "node:module";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { publishReplay, silent, stopReplay } from "../audio/replay-store";
import { ListenerSet } from "../common/listener-set";

// What the phone's own files ask of its libraries. They are named in full here, because tests get a browser's twins.

const phone = vi.hoisted(() => ({
  apk: undefined as string | undefined,
  served: "",
  downloads: 0,
  intents: [] as unknown[],
  store: {
    checkNeedsUpdate: async () => ({ updateAvailability: 2 }),
    startUpdate: async (_type: number) => {},
    setStatusUpdateSubscription() {},
    installUpdate() {},
  },
  player: {
    currentStatus: { playbackState: "ready" } as { playbackState?: string; playing?: boolean },
    tell: (_status: { playing: boolean; isBuffering: boolean; didJustFinish?: boolean }) => {},
    // Keeps the app's listener as `tell`, so that a test can speak as the native player. There is
    // room for one: a later listener replaces it.
    addListener(_name: string, listener: typeof phone.player.tell) {
      phone.player.tell = listener;
    },
    play() {},
    pause() {},
    async seekTo(_seconds: number) {},
  },
  screenStaysOn: false,
  audioModes: [] as object[],
  app: {
    currentState: "active",
    tell: (_state: string) => {},
    addEventListener(_name: string, listener: (state: string) => void) {
      phone.app.tell = listener;
    },
  },
  sinks: [] as unknown[],
  voiceHasSound: false,
}));
/**
 * This needs no hoisting, since the mock reads it only when a listener is added, not when its
 * factory runs.
 */
const deviceEvents = new Map<string, ListenerSet<[unknown]>>();

vi.mock("expo-application", () => ({ applicationId: "com.quorvel.chat" }));
vi.mock("expo-audio", () => ({
  createAudioPlayer: () => phone.player,
  setAudioModeAsync: async (mode: object) => void phone.audioModes.push(mode),
}));
vi.mock("expo-keep-awake", () => ({
  async activateKeepAwakeAsync() {
    phone.screenStaysOn = true;
  },
  async deactivateKeepAwake() {
    phone.screenStaysOn = false;
  },
}));
vi.mock("expo-intent-launcher", () => ({
  ActivityAction: { MANAGE_UNKNOWN_APP_SOURCES: "sources" },
  startActivityAsync: async (...intent: unknown[]) => phone.intents.push(intent),
}));
vi.mock("expo-file-system", () => ({
  Paths: { cache: "cache" },
  File: class {
    uri = "file:///cache/update.apk";
    contentUri = "content://update.apk";
    /**
     * `phone.apk` is the whole cache: undefined means that there is no file, and any text is the
     * content of the one file.
     */
    get exists() {
      return phone.apk !== undefined;
    }
    get size() {
      return phone.apk?.length ?? 0;
    }
    async digest() {
      return sha256(phone.apk ?? "");
    }
    delete() {
      phone.apk = undefined;
    }
  },
}));
vi.mock("./files", () => ({
  files: {
    // Writes whatever is served at the moment, so a test can let the server send a wrong file
    // first.
    download: async () => {
      phone.downloads++;
      phone.apk = phone.served;
    },
  },
}));
vi.mock("react-native", () => ({
  AppState: phone.app,
  TurboModuleRegistry: { get: () => phone.store },
  DeviceEventEmitter: {
    addListener(name: string, listener: (event: unknown) => void) {
      const listeners = deviceEvents.get(name) ?? new ListenerSet<[unknown]>();
      deviceEvents.set(name, listeners);
      // Adding a listener gives back the function that takes it out again, which is just what
      // `remove` has to be.
      return { remove: listeners.add(listener) };
    },
  },
  NativeModules: {
    LivekitReactNativeModule: {
      configureAudio() {},
      startAudioSession() {
        phone.voiceHasSound = true;
      },
      stopAudioSession() {
        phone.voiceHasSound = false;
      },
      // `push` gives the new length, so in an empty list the first listener becomes "sink 1". The
      // recording test sends its pieces under that name.
      createAudioSinkListener: (...track: unknown[]) => `sink ${phone.sinks.push(track)}`,
      deleteAudioSinkListener: (...sink: unknown[]) => phone.sinks.push(sink),
    },
  },
}));

function sha256(text: string): string {
  return createHash("sha256").update(text).digest("hex");
}

// Other fields keep their values from test to test, which is why the recording test empties
// `sinks` itself.
beforeEach(() => Object.assign(phone, { apk: undefined, downloads: 0, intents: [] }));
afterEach(() => {
  vi.useRealTimers();
  // The next `importActual` then evaluates its module anew, so nothing remembered at module level
  // reaches another test.
  vi.resetModules();
});

test("only the announced APK reaches the installer, and is downloaded once", async () => {
  const { websiteUpdates } = await vi.importActual<typeof import("./website-updates")>("./website-updates.native");
  // Both "good apk" and "evil apk" have 8 bytes, so only the digest tells them apart. It is
  // announced in capitals while the file gives small letters: the comparison must not mind the
  // case.
  const announced = [8, sha256("good apk").toUpperCase()] as const;
  const download = () => websiteUpdates!.downloadApk("https://downloads.quorvel.com/2.apk", ...announced, () => {});

  phone.served = "evil apk";
  await expect(download()).rejects.toThrow("not the announced update");
  expect(phone.apk).toBeUndefined();
  phone.served = "good apk";
  await download();
  await download();
  // The refused file was the first download and the good one the second. The third call found a
  // file that already matched.
  expect(phone.downloads).toBe(2);
  // The file changes after its download was checked, so `installApk` has to check it again before
  // any intent goes out.
  phone.apk = "evil apk";
  await expect(websiteUpdates!.installApk(...announced)).rejects.toThrow("gone");
  expect(phone.intents).toEqual([]);
  phone.apk = "good apk";
  expect(await websiteUpdates!.installApk(...announced)).toBe("started");
  // The installer gets the content URI, because Android doesn't let an app hand a file URI to
  // another one.
  expect(phone.intents).toEqual([
    [
      "android.intent.action.VIEW",
      { data: "content://update.apk", type: "application/vnd.android.package-archive", flags: 1 },
    ],
  ]);
});

test("a store update that has come waits to be completed", async () => {
  const { storeUpdates } = await vi.importActual<typeof import("./store-updates")>("./store-updates.native");
  const start = vi.spyOn(phone.store, "startUpdate");
  const arrived = vi.fn();
  storeUpdates!.onDownloaded(arrived);
  expect([await storeUpdates!.startUpdate(false), await storeUpdates!.startUpdate(true)]).toEqual([
    "started",
    "started",
  ]);
  // The argument chooses the kind of update: false becomes 0 and true becomes 1.
  expect(start.mock.calls).toEqual([[0], [1]]);
  const tell = (status: number) => deviceEvents.get("in_app_update_status")!.emit({ status });
  // Status 2 leaves the update unfinished and the listener uncalled; 11 makes it count as
  // downloaded. After that, `startUpdate` answers "downloaded" instead of starting once more.
  tell(2);
  expect([await storeUpdates!.isDownloaded(), arrived.mock.calls.length]).toEqual([false, 0]);
  tell(11);
  expect([await storeUpdates!.isDownloaded(), arrived.mock.calls.length]).toEqual([true, 1]);
  expect(await storeUpdates!.startUpdate(false)).toBe("downloaded");
});

test("an update that an earlier run of the app downloaded can still be completed", async () => {
  vi.useFakeTimers();
  const { storeUpdates } = await vi.importActual<typeof import("./store-updates")>("./store-updates.native");
  vi.spyOn(phone.store, "checkNeedsUpdate").mockResolvedValue({ updateAvailability: 3 });
  vi.spyOn(phone.store, "startUpdate").mockRejectedValue(new Error("Update unavailable"));
  // Both calls are left pending on purpose: awaiting them here would hang, as the fake timers
  // advance only below.
  const started = storeUpdates!.startUpdate(false);
  const downloading = storeUpdates!.isDownloaded();
  // No status comes during these 1500 ms, and that silence is what makes the update count as
  // downloaded.
  await vi.advanceTimersByTimeAsync(1500);
  expect([await started, await downloading]).toEqual(["downloaded", true]);
  await expect(storeUpdates!.startUpdate(true)).rejects.toThrow("Update unavailable");

  // The same wait once more, but now a status arrives after 1000 ms. It shows that the download is
  // still under way, so the answer is false.
  const late = storeUpdates!.isDownloaded();
  await vi.advanceTimersByTimeAsync(1000);
  deviceEvents.get("in_app_update_status")!.emit({ status: 2 });
  await vi.advanceTimersByTimeAsync(500);
  expect(await late).toBe(false);
});

test("a sound that has ended plays from its beginning again", async () => {
  const { createAudioPlayer } = await vi.importActual<typeof import("./audio-player")>("./audio-player.native");
  const seek = vi.spyOn(phone.player, "seekTo");
  const player = createAudioPlayer("file:///take.wav");
  player.play();
  expect(seek).not.toHaveBeenCalled();
  // `play` looks at this state: at "ready" it goes on from where it is, at "ended" it first seeks
  // to 0.
  phone.player.currentStatus.playbackState = "ended";
  player.play();
  expect(seek).toHaveBeenCalledWith(0);
});

const sounds = { playing: true, isBuffering: false };
const loads = { playing: false, isBuffering: true };
const rests = { playing: false, isBuffering: false };

/** A player that was told to play, and how often it has told since then that the phone has paused it. */
async function playedSound() {
  // Fake timers come first, so that every wait the player begins is in the test's hands.
  vi.useFakeTimers();
  const { createAudioPlayer } = await vi.importActual<typeof import("./audio-player")>("./audio-player.native");
  const player = createAudioPlayer("file:///story.m4a");
  const interrupted = vi.fn();
  player.onStatus((status) => status.interrupted && interrupted());
  player.play();
  const tell = (status: Parameters<typeof phone.player.tell>[0]) => {
    // The stored status changes before the listener hears of it, because the player also looks at
    // `currentStatus` when its wait is over.
    phone.player.currentStatus = status;
    phone.player.tell(status);
  };
  return { player, interrupted, tell };
}

test.each([
  ["tells when the phone has paused it", [sounds, rests], 1],
  ["tells of no pause before it has begun", [loads, rests], 0],
  ["tells of no pause while it waits for data", [sounds, loads], 0],
  ["tells of no pause at its end", [sounds, { ...rests, didJustFinish: true }], 0],
])("a sound %s", async (_what, reports, times) => {
  const { interrupted, tell } = await playedSound();
  for (const status of reports) tell(status);
  // A minute leaves ample time for the delayed report, and shows that it comes once and isn't
  // repeated.
  await vi.advanceTimersByTimeAsync(60_000);
  expect(interrupted).toHaveBeenCalledTimes(times);
});

test("a sound that the phone gives back after a moment, or with the app, goes on", async () => {
  const { interrupted, tell } = await playedSound();
  // Each rest lasts 900 ms before the sound is back, which is still too short to be told as an
  // interruption.
  for (const status of [sounds, rests, sounds, rests, sounds]) {
    tell(status);
    await vi.advanceTimersByTimeAsync(900);
  }
  tell(rests);
  // The timers of an app that was away come before the news that it sounds again.
  phone.player.currentStatus = sounds;
  await vi.advanceTimersByTimeAsync(60_000);
  expect(interrupted).not.toHaveBeenCalled();
});

test("a sound that has ended is paused, or it would play by itself once it is set to its beginning", async () => {
  const { tell } = await playedSound();
  const pause = vi.spyOn(phone.player, "pause");
  for (const status of [sounds, { ...rests, didJustFinish: true }]) tell(status);
  expect(pause).toHaveBeenCalledOnce();
});

test("a headset's key plays on what it has paused, and nothing that the app has paused", async () => {
  const { player, tell } = await playedSound();
  const pause = vi.spyOn(phone.player, "pause");
  // The app still wants the sound here, so a pause and a return that come from outside are both
  // left alone.
  for (const status of [sounds, rests, sounds]) tell(status);
  expect(pause).not.toHaveBeenCalled();
  player.pause();
  tell(rests);
  expect(pause).toHaveBeenCalledTimes(1);
  // The app itself has paused by now, so a sound that starts again is paused once more: the second
  // call.
  tell(sounds);
  expect(pause).toHaveBeenCalledTimes(2);
});

test("the screen stays on while anything sounds or a live voice is open, and the learner is there", async () => {
  const { createAudioPlayer } = await vi.importActual<typeof import("./audio-player")>("./audio-player.native");
  const { startVoiceAudio, stopVoiceAudio } =
    await vi.importActual<typeof import("./audio-session")>("./audio-session.native");
  const moveApp = (state: string) => {
    phone.app.currentState = state;
    phone.app.tell(state);
  };
  const staysOn = async () => {
    // The screen is switched in a chain of promises that nobody hands out; by the next
    // `setImmediate` those steps have run.
    await new Promise(setImmediate);
    return phone.screenStaysOn;
  };
  const player = createAudioPlayer("file:///news.m4a");
  // The order counts, as each step builds on the state left by those before. Pausing the player,
  // for instance, leaves the screen on only because the voice is still open. `play` and `pause`
  // are called without their player, so they can't depend on `this`.
  const steps: [() => unknown, boolean][] = [
    [player.play, true],
    [() => startVoiceAudio(Promise.resolve()), true],
    [player.pause, true],
    [() => moveApp("background"), false],
    [() => moveApp("active"), true],
    [stopVoiceAudio, false],
    [player.play, true],
    [() => phone.player.tell({ playing: false, isBuffering: true }), true],
    [() => phone.player.tell({ playing: true, isBuffering: false }), true],
    // Unplugged headphones, a call or the end.
    [() => phone.player.tell({ playing: false, isBuffering: false }), false],
    [() => phone.player.tell({ playing: true, isBuffering: false }), true],
    [player.pause, false],
    [() => phone.player.tell({ playing: true, isBuffering: false }), false],
  ];
  for (const [step, expected] of steps) {
    await step();
    expect(await staysOn()).toBe(expected);
  }
});

test("a live voice takes the phone's sound once the message that plays has ended, if it is still open then", async () => {
  const { startVoiceAudio, stopVoiceAudio } =
    await vi.importActual<typeof import("./audio-session")>("./audio-session.native");
  const hasSound = async () => {
    await new Promise(setImmediate);
    return phone.voiceHasSound;
  };
  publishReplay({ status: "playing", id: "message" });
  // This must resolve while the message still plays: if it waited for the silence, the test would
  // hang, since `stopReplay` comes only afterwards.
  await startVoiceAudio(silent());
  expect(await hasSound()).toBe(false);
  stopReplay();
  expect(await hasSound()).toBe(true);
  await stopVoiceAudio();
  publishReplay({ status: "playing", id: "message" });
  // The second round closes the voice before the message ends. The silence that follows must not
  // start a session that nobody would stop.
  await startVoiceAudio(silent());
  await stopVoiceAudio();
  stopReplay();
  expect(await hasSound()).toBe(false);
});

test("a remote voice can go on unheard, and be heard again", async () => {
  const { muteVoice } = await vi.importActual<typeof import("./webrtc")>("./webrtc.native");
  const volumes: number[] = [];
  // The track offers nothing but its volume, so muting has to work through that: 0 for unheard, 1
  // for heard.
  const voice = { getAudioTracks: () => [{ _setVolume: (volume: number) => volumes.push(volume) }] };
  for (const muted of [true, false]) muteVoice(voice as unknown as MediaStream, muted);
  expect(volumes).toEqual([0, 1]);
});

test("the phone stops recording for every open line, also for one that was left during the coach's answer", async () => {
  const sent: unknown[] = [];
  class Line {
    connectionState = "connected";
    /**
     * Remembers the line's own index in `sent`, 0 for the first and 1 for the second.
     * `replaceTrack` overwrites that entry, so the list shows what each line sends at the moment.
     */
    #place = sent.push("microphone") - 1;
    getSenders() {
      return [{ replaceTrack: async (track: unknown) => sent.splice(this.#place, 1, track) }];
    }
  }
  const require = createRequire(import.meta.url);
  const library = { exports: { RTCPeerConnection: Line, registerGlobals() {} } } as NodeJS.Module;
  // The library goes into Node's own cache, because `vi.mock` doesn't reach what is loaded with
  // `require`. It has to be there before the module is imported.
  require.cache[require.resolve("@livekit/react-native-webrtc")] = library;
  const { createPeerConnection, setMicrophoneRecording } =
    await vi.importActual<typeof import("./webrtc")>("./webrtc.native");
  // The test keeps neither connection, so the module must remember by itself which lines are open.
  for (let line = 0; line < 2; line++) createPeerConnection();
  setMicrophoneRecording!(true);
  expect(sent).toEqual(["microphone", "microphone"]);
  setMicrophoneRecording!(false);
  // Nothing is awaited before this check: the tracks have to be replaced within the call itself.
  expect(sent).toEqual([null, null]);
});

test("the phone hears of an audio mode only when it changes: each order takes the sound from the headphones", async () => {
  const { setAudioMode } = await vi.importActual<typeof import("./audio-session")>("./audio-session.native");
  const { playbackAudioMode } = await import("../audio/open-audio-session");
  await setAudioMode(playbackAudioMode(false));
  await setAudioMode(playbackAudioMode(true));
  await setAudioMode({ playsInSilentMode: true, shouldPlayInBackground: false });
  // Even the first order stays unsent, so the module takes this mode to be in force from the
  // start. The third names only some settings, and those it leaves out don't count as a change.
  expect(phone.audioModes).toEqual([]);
  await setAudioMode({ interruptionMode: "mixWithOthers" });
  // `playsInSilentMode` wasn't part of the last call: a partial mode is laid over the earlier one,
  // and the phone gets the result.
  expect(phone.audioModes).toEqual([
    expect.objectContaining({ playsInSilentMode: true, interruptionMode: "mixWithOthers" }),
  ]);
});

test.each([
  ["the coach", { remote: true, _peerConnectionId: 3 }, 3, 48_000],
  ["the microphone", { remote: false }, -1, 48_000],
  ["the microphone of a phone with a rate of its own", { remote: false }, -1, 44_100],
])("%s is recorded from the first piece to the last, at the same speed", async (_who, track, peerId, rate) => {
  const { createTrackRecorder } = await vi.importActual<typeof import("./track-recording")>("./track-recording.native");
  const stream = { getAudioTracks: () => [{ id: "voice", ...track }] } as unknown as MediaStream;
  const recorder = createTrackRecorder(stream);
  recorder.start();
  const hear = (id: string, level: number) => {
    // Each piece lasts 10 ms: 480 samples at 48,000 Hz, 441 at 44,100. The event names no rate, so
    // the length of the piece is all that tells it.
    const piece = Buffer.from(Int16Array.from({ length: rate / 100 }, () => level).buffer);
    deviceEvents.get("LK_AUDIO_DATA")!.emit({ id, data: piece.toString("base64") });
  };
  hear("sink 1", 1000);
  // Pieces of other sinks come through the same event and must be left out, as must the one that
  // follows `stop`.
  hear("another", 9);
  hear("sink 1", -1000);
  const recorded = recorder.stop();
  hear("sink 1", 7);
  const samples = new Int16Array((await recorded).slice().buffer);
  // Two pieces make 20 ms, which is 960 samples at 48,000 Hz. At 44,100 Hz they hold only 882 and
  // have to be stretched, or the voice would play too fast.
  expect(samples).toHaveLength(960);
  // The pieces meet at sample 480. Looking at 470 and 490 leaves room for values that blend there
  // when the rate is converted.
  expect([samples[0], samples[470], samples[490], samples[959]]).toEqual([1000, 1000, -1000, -1000]);
  // The sink must be deleted with the same connection and track that it was created with; -1 goes
  // with a track that has no connection. `splice(0)` also empties the list, so the next case gets
  // "sink 1" again.
  expect(phone.sinks.splice(0)).toEqual([
    [peerId, "voice"],
    ["sink 1", peerId, "voice"],
  ]);
});
