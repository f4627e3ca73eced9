import { LatestOnly } from "../common/latest-only";
import { ListenerSet } from "../common/listener-set";
import { TimerSlot } from "../common/timer-slot";
import type { AudioPlayer, AudioPlayerOptions, AudioPlayerStatus, AudioSource } from "./audio-player-type";
import { giveBackPlayer, takePlayer } from "./audio-pool";
import { files } from "./files";
import { httpFetch } from "./http";
import { keepScreenOn, letScreenSleep } from "./keep-screen-on";
import { briefRest } from "./sound-patience";

/** So many seconds into a sound, nobody can have heard and paused it. */
const unheard = 0.25;

export function createAudioPlayer(source: AudioSource, options: AudioPlayerOptions = {}): AudioPlayer {
  const { updateInterval = 500, volume = 1, onPlayKey } = options;
  let media = takePlayer();
  media.volume = volume;
  const listeners = new ListenerSet<[AudioPlayerStatus]>();
  const loads = new LatestOnly();
  let wanted = false;
  /** From the first sound until it is stopped, pauses for data included: as a phone tells it. */
  let sounding = false;
  let begunAt = 0;
  let begunAgain = false;
  let clock: ReturnType<typeof setInterval> | undefined;
  const longRest = new TimerSlot();

  const status = (): AudioPlayerStatus => ({
    // An iPhone loads no more before it plays.
    loaded: media.readyState >= media.HAVE_METADATA,
    playing: sounding,
    buffering: wanted && media.readyState < media.HAVE_FUTURE_DATA,
    currentTime: media.currentTime,
    duration: Number.isFinite(media.duration) ? media.duration : 0,
    didJustFinish: false,
  });
  const report = (change: Partial<AudioPlayerStatus> = {}) => listeners.emit({ ...status(), ...change });
  const rest = () => {
    wanted = sounding = false;
    clearInterval(clock);
    longRest.cancel();
    letScreenSleep(media);
  };
  const fail = (error: unknown) => {
    rest();
    report({ error: error instanceof Error ? error.message : "The sound can't be played" });
  };
  const start = () =>
    media.play().catch((error: DOMException) => {
      // A pause or another sound came in between.
      if (error.name !== "AbortError") fail(error);
    });

  async function load(next: AudioSource): Promise<void> {
    const latest = loads.begin();
    URL.revokeObjectURL(media.src);
    media.removeAttribute("src");
    try {
      const address = await playableAddress(next);
      if (!latest.current()) return URL.revokeObjectURL(address);
      media.src = address;
      if (wanted) await start();
    } catch (error) {
      if (latest.current()) fail(error);
    }
  }

  media.onloadedmetadata = () => report();
  media.onseeked = () => report();
  media.onplaying = () => {
    if (!wanted) {
      // The news may come after a pause that followed at once.
      if (media.paused) return;
      media.pause();
      onPlayKey?.();
      return;
    }
    keepScreenOn(media);
    sounding = true;
    begunAt = media.currentTime;
    report();
  };
  media.onpause = () => {
    // The browser pauses it, too; before its end, that is no news, nor is the end of one that another replaces.
    if (!wanted || !media.src || !media.paused || media.ended) return;
    // Chromium may pause a short sound as it begins, in place of one that has just ended.
    if (!begunAgain && media.currentTime - begunAt < unheard) {
      begunAgain = true;
      void start();
      return;
    }
    letScreenSleep(media);
    sounding = false;
    report();
    longRest.arm(briefRest, () => media.paused && report({ interrupted: true }));
  };
  media.onerror = () => fail(media.error);
  media.onended = () => {
    rest();
    report({ didJustFinish: true });
  };
  let loading = load(source);

  return {
    play() {
      clearInterval(clock);
      clock = setInterval(report, updateInterval);
      wanted = true;
      begunAt = media.currentTime;
      begunAgain = false;
      keepScreenOn(media);
      if (media.src) void start();
      report();
    },
    pause() {
      rest();
      media.pause();
      report();
    },
    async seekTo(seconds) {
      await loading;
      media.currentTime = seconds;
    },
    setRate(rate) {
      media.defaultPlaybackRate = rate;
      media.playbackRate = rate;
    },
    replace(next) {
      rest();
      media.pause();
      loading = load(next);
    },
    release() {
      rest();
      loads.cancel();
      media.onloadedmetadata = media.onseeked = media.onplaying = media.onpause = media.onerror = media.onended = null;
      URL.revokeObjectURL(media.src);
      giveBackPlayer(media);
      // Whoever still turns to this one doesn't reach the next sound.
      media = new Audio();
    },
    status,
    onStatus: listeners.add,
  };
}

/** An audio element can't send headers and can't read our files, so it gets what they hold. */
async function playableAddress(source: AudioSource): Promise<string> {
  const { uri, headers = undefined } = typeof source === "object" ? source : { uri: String(source) };
  if (uri.startsWith("file:")) return files.playable(uri);
  if (!headers) return uri;
  const response = await httpFetch(uri, { headers });
  if (!response.ok) throw new Error(`The sound couldn't be loaded (${response.status})`);
  return URL.createObjectURL(await response.blob());
}
