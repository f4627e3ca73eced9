/*
 * Plays, streams and records real sound in a browser and checks what the app's players and
 * recorders report. Requests end at `backend.answer`, which a test sets before it starts a sound
 * from an address. The sounds are tones, written to a file or given as a response, except for the
 * app's own ding and what the microphone hears. What a test pushes to `stops` runs after it, even
 * when an expectation has failed.
 */
import { afterEach, beforeAll, expect, test, vi } from "vitest";
import { userEvent } from "vitest/browser";
import ding from "../../assets/sounds/achievement-ding.wav";
import { pause } from "../common/pause";
import { wavFile } from "../common/wav-file";
import { createAudioPlayer } from "./audio-player";
import type { AudioPlayerStatus } from "./audio-player-type";
import { createClipRecorder } from "./audio-recorder";
import { documentFolder, files } from "./files";
import { type PcmEvent, pcmStreamPlayer } from "./pcm-stream-player";
import { playSound } from "./sound";
import { createTrackRecorder } from "./track-recording";
import { createPeerConnection, openMicrophone, setMicrophoneRecording } from "./webrtc";

type Answer = (url: string, request?: RequestInit) => Response | Promise<Response>;
/**
 * Vitest moves the mock above the imports, so what its factory uses has to move up, too. Tests
 * replace only `answer` within this object, and the mock looks it up anew at each request.
 */
const backend = vi.hoisted(() => ({ answer: (() => new Response()) as Answer }));
vi.mock("./http", () => ({ httpFetch: async (url: string, request?: RequestInit) => backend.answer(url, request) }));
// A page makes no sound before someone has touched it.
beforeAll(() => userEvent.click(document.body));
const stops: (() => void)[] = [];
afterEach(() => {
  // Taking everything out of the list keeps a stop from running again after a later test.
  for (const stop of stops.splice(0)) stop();
});

/** A tone of 440 Hz as 16-bit mono PCM. */
function tone(seconds: number, sampleRate: number): Uint8Array<ArrayBuffer> {
  // The typed array cuts each value down to a whole number. Half a second at 24,000 Hz makes
  // 12,000 samples, which are 24,000 bytes.
  const samples = Int16Array.from({ length: seconds * sampleRate }, (_, index) => {
    return 8000 * Math.sin((2 * Math.PI * 440 * index) / sampleRate);
  });
  return new Uint8Array(samples.buffer);
}

function loudness(pcm: Uint8Array): number {
  // The copy has a buffer of its own, while the given bytes may be only a part of a larger one. An
  // odd number of bytes throws. An empty recording gives NaN, which passes neither a lower nor an
  // upper limit.
  const samples = new Int16Array(pcm.slice().buffer);
  return Math.sqrt(samples.reduce((sum, sample) => sum + sample ** 2, 0) / samples.length);
}

/** Everything that a player reports until its sound has ended or failed. */
function listen(player: ReturnType<typeof createAudioPlayer>): Promise<AudioPlayerStatus[]> {
  // Has to be called before `play`, or the first reports could be missed. For another sound in the
  // same player it is called again, since a promise settles only once.
  const reports: AudioPlayerStatus[] = [];
  stops.push(player.release);
  return new Promise((resolve) =>
    player.onStatus((status) => {
      reports.push(status);
      if (status.didJustFinish || status.error) resolve(reports);
    }),
  );
}

test("a saved recording plays from its file and tells where it is", async () => {
  const file = `${documentFolder()}take.wav`;
  await files.writeBytes(file, wavFile(tone(1.5, 48_000), 48_000)!);
  const player = createAudioPlayer(file, { updateInterval: 40 });
  const reports = listen(player);
  player.play();
  const positions = (await reports).filter(({ playing }) => playing).map(({ currentTime }) => currentTime);
  expect(new Set(positions).size).toBeGreaterThan(2);
  // Sorting makes a copy, so this compares the order of the reports with the right one: the
  // position never goes back.
  expect(positions).toEqual(positions.toSorted((one, other) => one - other));
  expect((await reports).at(-1)).toMatchObject({ playing: false, didJustFinish: true });
  expect(player.status().duration).toBeCloseTo(1.5, 1);
  await player.seekTo(0.25);
  expect(player.status().currentTime).toBe(0.25);
});

test("a sound that the browser pauses by itself says so, and goes on when the browser does, unless the app has paused it", async () => {
  const play = vi.spyOn(HTMLMediaElement.prototype, "play");
  const screenSleeps = vi.spyOn(WakeLockSentinel.prototype, "release");
  const file = `${documentFolder()}long.wav`;
  await files.writeBytes(file, wavFile(tone(10, 48_000), 48_000)!);
  const [interrupted, onPlayKey] = [vi.fn(), vi.fn()];
  const player = createAudioPlayer(file, { onPlayKey });
  const playing: boolean[] = [];
  player.onStatus((status) => {
    playing.push(status.playing);
    if (status.interrupted) interrupted();
  });
  stops.push(
    player.release,
    () => play.mockRestore(),
    () => screenSleeps.mockRestore(),
  );
  const reports = (state: boolean) => vi.waitFor(() => expect(playing.at(-1)).toBe(state));
  player.play();
  await reports(true);
  // The player keeps its media element to itself. The spy knows it as the object that `play` was
  // called on.
  const media = play.mock.contexts[0] as HTMLMediaElement;
  const isHeardUntil = (time: number) => vi.waitFor(() => expect(media.currentTime).toBeGreaterThan(time));
  // The pause must not come right at the beginning, where the player answers it by playing on, as
  // the next test shows.
  await isHeardUntil(0.3);
  media.pause();
  await reports(false);
  await media.play();
  await reports(true);
  // Forgets what the first pause may have reported, so that exactly one report is expected of the
  // second.
  interrupted.mockClear();
  await isHeardUntil(media.currentTime + 0.3);
  media.pause();
  await vi.waitFor(() => expect(interrupted).toHaveBeenCalledOnce());
  expect(screenSleeps).toHaveBeenCalled();
  // Who pauses at once has pressed no key for media.
  player.play();
  player.pause();
  // There is no event to wait for when nothing should happen, so a wrong call gets some time to
  // arrive.
  await pause(100);
  expect(onPlayKey).not.toHaveBeenCalled();
  // A key for media plays it.
  await media.play();
  // The app had paused this sound, so the player stops the element again and leaves it to
  // `onPlayKey` what happens next.
  await vi.waitFor(() => expect(media.paused).toBe(true));
  expect(playing.at(-1)).toBe(false);
  expect(onPlayKey).toHaveBeenCalledOnce();
});

test.each([
  ["once is heard to its end", 1, { didJustFinish: true }],
  ["again rests", 2, { playing: false, interrupted: true }],
])("a sound that the browser pauses as it begins, and %s", async (_then, pauses, end) => {
  // Taken before the spy replaces it, or the mock would call itself without end.
  const { play } = HTMLMediaElement.prototype;
  let left = pauses;
  const plays = vi.spyOn(HTMLMediaElement.prototype, "play").mockImplementation(function (this: HTMLMediaElement) {
    // Each call of `play` uses up one pause as soon as the sound begins. With one pause, the
    // player's second attempt is left alone; with two, that is paused as well.
    this.addEventListener("playing", () => left-- > 0 && this.pause(), { once: true });
    return play.call(this);
  });
  const file = `${documentFolder()}short.wav`;
  await files.writeBytes(file, wavFile(tone(0.5, 48_000), 48_000)!);
  const player = createAudioPlayer(file);
  stops.push(player.release, () => plays.mockRestore());
  const last = new Promise<AudioPlayerStatus>((resolve) =>
    player.onStatus((status) => {
      if (status.didJustFinish || status.interrupted || status.error) resolve(status);
    }),
  );
  player.play();
  expect(await last).toMatchObject(end);
  // Shows that the planned pauses really happened, and that the sound didn't just play through.
  expect(left).toBeLessThanOrEqual(0);
});

test("a sound behind a sign-in is fetched with its headers; another one can take its place", async () => {
  const asked: unknown[] = [];
  backend.answer = (url, request) => {
    asked.push([url, request?.headers]);
    return url === "/refused" ? new Response("", { status: 401 }) : new Response(wavFile(tone(0.1, 48_000), 48_000));
  };
  const headers = { Authorization: "Bearer t" };
  const player = createAudioPlayer({ uri: "/refused", headers });
  const refused = listen(player);
  player.play();
  expect((await refused).at(-1)).toMatchObject({ error: expect.stringContaining("401") });
  // A sound that was refused must not have been reported as playing, not even for a moment.
  expect((await refused).some(({ playing }) => playing)).toBe(false);
  const played = listen(player);
  player.replace({ uri: "/speech", headers });
  player.play();
  expect((await played).at(-1)?.didJustFinish).toBe(true);
  // Each address is asked for exactly once, with the headers that were given for it.
  expect(asked).toEqual([
    ["/refused", headers],
    ["/speech", headers],
  ]);
});

test("while the next sound is on its way, the last one isn't heard again", async () => {
  const plays = vi.spyOn(HTMLMediaElement.prototype, "play");
  stops.push(() => plays.mockRestore());
  const sound = new Response(wavFile(tone(5, 48_000), 48_000));
  // The next sound never arrives, which keeps the player waiting for as long as the test looks.
  backend.answer = (url) => (url === "/next" ? new Promise<Response>(() => {}) : sound);
  const player = createAudioPlayer({ uri: "/last", headers: {} });
  stops.push(player.release);
  player.play();
  await vi.waitFor(() => expect(player.status().playing).toBe(true));
  const media = plays.mock.contexts[0] as HTMLMediaElement;
  // Listens before the sound is replaced, as the pause may follow at once.
  const paused = new Promise((resolve) => media.addEventListener("pause", resolve));
  player.replace({ uri: "/next", headers: {} });
  player.play();
  await paused;
  // The element was told to play only once, for the first sound: the second `play` doesn't reach
  // it while there is nothing new to hear.
  expect([media.paused, plays.mock.calls.length]).toEqual([true, 1]);
});

test("the app's own sounds play, and can be cut off", async () => {
  const plays = vi.spyOn(HTMLMediaElement.prototype, "play");
  const locks = vi.spyOn(navigator.wakeLock, "request");
  const cut = playSound(ding);
  await vi.waitFor(() => expect((plays.mock.instances[0] as HTMLAudioElement).currentTime).toBeGreaterThan(0));
  // The spy has recorded promises, so the lock itself is there only after awaiting them.
  const [screenLock] = await Promise.all(locks.mock.results.map(({ value }) => value));
  expect(screenLock.released).toBe(false);
  cut();
  await vi.waitFor(() => expect(screenLock.released).toBe(true));
  expect((plays.mock.instances[0] as HTMLAudioElement).paused).toBe(true);
});

/** What the stream player tells until it has finished or failed. */
function streamed(): Promise<PcmEvent[]> {
  const told: PcmEvent[] = [];
  return new Promise((resolve) => {
    // All tests share this one player, so each of them has to leave it stopped and without its
    // listener.
    const stop = pcmStreamPlayer.onEvent((event) => {
      told.push(event);
      if (event.type === "pcmFinished" || event.type === "pcmError") resolve(told);
    });
    stops.push(stop, pcmStreamPlayer.stop);
  });
}

test("a stream is heard while it arrives, whole, and tells how it goes", async () => {
  const speech = tone(0.5, 24_000);
  const body = new ReadableStream<Uint8Array>({
    async start(stream) {
      // The first cut, after 4801 bytes, goes through the middle of a sample, whose other half
      // comes with the next piece.
      for (const [from, to] of [
        [0, 4801],
        [4801, 9000],
        [9000, speech.length],
      ])
        stream.enqueue(speech.slice(from, to));
      stream.close();
    },
  });
  backend.answer = () => new Response(body);
  const buffers = vi.spyOn(AudioContext.prototype, "createBuffer");
  const told = streamed();
  const start = performance.now();
  pcmStreamPlayer.play("/speech", {});
  const types = (await told).map(({ type }) => type);
  expect(types).toEqual(["pcmStarted", "pcmProgressStarted", "pcmPlaybackEnded", "pcmFinished"]);
  // The whole body is there almost at once, but the end may be told only after half a second of
  // sound has been heard.
  expect(performance.now() - start).toBeGreaterThan(500);
  // The second argument of `createBuffer` is its length in samples. Their sum is that of the tone,
  // so nothing was lost or doubled at the cuts.
  expect(buffers.mock.calls.reduce((sum, [, length]) => sum + length, 0)).toBe(12_000);
});

test("a refused stream names its status, and a stopped one says nothing more", async () => {
  backend.answer = () => new Response("", { status: 401 });
  const refused = streamed();
  pcmStreamPlayer.play("/speech", {});
  // The error is the only event: a refused stream never says that it has started.
  expect(await refused).toEqual([{ type: "pcmError", message: "Speech request failed (401)" }]);

  backend.answer = () => new Response(tone(5, 24_000));
  const told: string[] = [];
  stops.push(pcmStreamPlayer.onEvent(({ type }) => told.push(type)));
  pcmStreamPlayer.play("/speech", {});
  await vi.waitFor(() => expect(told).toEqual(["pcmStarted", "pcmProgressStarted"]));
  pcmStreamPlayer.stop();
  // Five seconds of sound would have more to tell, so events that come after the stop get time to
  // show up.
  await new Promise((resolve) => setTimeout(resolve, 200));
  expect(told).toHaveLength(2);
});

test("a remote voice is recorded as PCM while the microphone's recording is on", async () => {
  // One end is the app's own connection, the other a plain one of the browser, which plays the
  // remote side.
  const [here, there] = [createPeerConnection(), new RTCPeerConnection()];
  stops.push(
    () => here.close(),
    () => there.close(),
  );
  const sender = here.addTransceiver("audio", { direction: "sendrecv" }).sender;
  const arrived = new Promise<MediaStream>((resolve) => {
    // The transceiver was added without a stream, so the event brings none, and the track gets a
    // new one.
    there.ontrack = ({ track }) => resolve(new MediaStream([track]));
  });
  await here.setLocalDescription(await here.createOffer());
  await there.setRemoteDescription(here.localDescription!);
  await there.setLocalDescription();
  // The two ends don't send each other their network candidates one by one. The answer is passed
  // on only when it contains all of its own.
  await gathered(there);
  await here.setRemoteDescription(there.localDescription!);
  const heard = await arrived;
  const loudspeaker = new Audio();
  loudspeaker.srcObject = heard;
  await loudspeaker.play();

  const microphone = await openMicrophone();
  // Exchanging the track of a sender needs no new offer and answer.
  await sender.replaceTrack(microphone.getAudioTracks()[0]!);
  const record = async () => {
    const recorder = createTrackRecorder(heard);
    recorder.start();
    await new Promise((resolve) => setTimeout(resolve, 1500));
    return recorder.stop();
  };
  expect(setMicrophoneRecording?.(true)).toBe(true);
  const voice = await record();
  // At 48,000 samples of two bytes, a second takes 96,000 bytes. The take lasts about 1.5 seconds,
  // and one is enough here, as recording may begin a little late.
  expect(voice.length / 96_000).toBeGreaterThan(1);
  expect(loudness(voice)).toBeGreaterThan(100);
  expect(setMicrophoneRecording?.(false)).toBe(true);
  // Each attempt records anew, because sound that was already on its way can still be in the first
  // take.
  await expect.poll(async () => loudness(await record())).toBeLessThan(10);
});

async function gathered(peer: RTCPeerConnection): Promise<void> {
  // The state is looked at first, as gathering may be over already, and then no further event
  // would come.
  while (peer.iceGatheringState !== "complete")
    await new Promise((resolve) => peer.addEventListener("icegatheringstatechange", resolve, { once: true }));
}

test("a clip of the learner's voice becomes a small file", async () => {
  const recorder = createClipRecorder();
  await recorder.prepare();
  recorder.record();
  expect(recorder.state().recording).toBe(true);
  await vi.waitFor(() => expect(recorder.state().level).toBeGreaterThan(-60));
  const address = await recorder.stop();
  expect(recorder.state().recording).toBe(false);
  recorder.release();
  // The recorder has been released by now, and its file has to outlive it.
  const { exists, size } = await files.info(address!);
  expect(exists && size > 500 && size < 100_000).toBe(true);
  // Base64 makes four characters of three bytes, so even 501 bytes give 668.
  expect((await files.readBase64(address!)).length).toBeGreaterThan(600);
  const playable = await fetch(await files.playable(address!));
  expect((await playable.blob()).type).toMatch(/^audio\//);
});

test.each([
  ["in Firefox once the browser's sound runs", true, 300, [300, 2000]],
  ["in Firefox without it, should it never run", true, 60_000, [2000, 60_000]],
  ["elsewhere at once", false, 60_000, [0, 2000]],
])("a take begins %s", async (_when, firefox, runsAfter, [earliest = 0, latest = 0]) => {
  // The same browser runs all three cases; this answer to every question about its CSS makes it
  // pass for Firefox or not.
  const browser = vi.spyOn(CSS, "supports").mockReturnValue(firefox);
  const start = vi.spyOn(AudioContext.prototype, "resume");
  // The time runs from the moment the recorder asks for sound. With 60,000 it doesn't come during
  // the test, and the recorder has to go on without it after about two seconds.
  start.mockReturnValue(new Promise((run) => setTimeout(run, runsAfter)));
  const recorder = createClipRecorder();
  stops.push(
    recorder.release,
    () => start.mockRestore(),
    () => browser.mockRestore(),
  );
  const pressed = performance.now();
  await recorder.prepare();
  const waited = performance.now() - pressed;
  // A timer and this clock can differ by a few milliseconds.
  expect(waited).toBeGreaterThan(earliest - 10);
  expect(waited).toBeLessThan(latest);
});

test("a microphone that goes away while it records leaves nothing, and nobody waits for it", async () => {
  const openMicrophones = vi.spyOn(navigator.mediaDevices, "getUserMedia");
  const recorder = createClipRecorder();
  await recorder.prepare();
  recorder.record();
  // Stopping a track from the page fires no `ended` event on it, so the recorder can't learn of it
  // that way.
  for (const { value } of openMicrophones.mock.results) for (const track of (await value).getTracks()) track.stop();
  await vi.waitFor(() => expect(recorder.state().recording).toBe(false));
  // Stopping still settles although the recording is over, and gives no address.
  expect(await recorder.stop()).toBeUndefined();
  recorder.release();
});

test("the meter of the learner's loudness rests as soon as nobody records any more", async () => {
  const meters = vi.spyOn(AudioContext.prototype, "createMediaStreamSource");
  const [first, second] = [createClipRecorder(), createClipRecorder()];
  // The spy knows the audio context of the meter as the object that the source was made on.
  const state = () => meters.mock.contexts.map((meter) => (meter as AudioContext).state).at(-1);
  for (const recorder of [first, second]) {
    await recorder.prepare();
    recorder.record();
    await recorder.stop();
  }
  first.release();
  await new Promise((resolve) => setTimeout(resolve, 200));
  // Both recordings have stopped, yet the second recorder isn't released, and that alone keeps the
  // meter running.
  expect(state()).toBe("running");
  second.release();
  await vi.waitFor(() => expect(state()).toBe("suspended"));
});
