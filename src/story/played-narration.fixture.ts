import { vi } from "vitest";
import { ListenerSet } from "../common/listener-set";
import type { AudioPlayer, AudioPlayerOptions, AudioPlayerStatus, AudioSource } from "../platform/audio-player-type";

// A loudspeaker that plays as long as the test lets time pass. Whatever a test imports after this file finds it in the
// place of the phone's.
vi.mock("../platform/audio-player", () => import("./played-narration.fixture"));

const CHIME_SECONDS = 0.48;

export const narration = {
  /** Seconds. */
  length: 0,
  /** What could be heard of it: from where to where. */
  heard: [] as { from: number; to: number }[],
  /** How many players tell a story right now. */
  sounding: 0,
  /** How many players there are, chimes included. */
  players: 0,
  /** The next sound that plays breaks off with this. */
  failure: undefined as string | undefined,
  /** The phone pauses the next sound that plays, as when headphones are unplugged. */
  interrupted: false,
};

export function createAudioPlayer(source: AudioSource, options: AudioPlayerOptions = {}): AudioPlayer {
  const { updateInterval = 500 } = options;
  const chime = !String(source).includes("/narration/");
  const length = () => (chime ? CHIME_SECONDS : narration.length);
  const listeners = new ListenerSet<[AudioPlayerStatus]>();
  let rate = 1;
  let rested = 0;
  let since: number | undefined;
  let clock: ReturnType<typeof setInterval> | undefined;
  narration.players++;

  const position = () =>
    since === undefined ? rested : Math.min(length(), rested + ((performance.now() - since) / 1000) * rate);
  const status = (): AudioPlayerStatus => ({
    loaded: true,
    playing: since !== undefined,
    buffering: false,
    currentTime: position(),
    duration: length(),
    didJustFinish: false,
  });
  const report = (change: Partial<AudioPlayerStatus> = {}) => listeners.emit({ ...status(), ...change });
  const rest = () => {
    if (since === undefined) return;
    if (!chime) {
      narration.sounding--;
      narration.heard.push({ from: rested, to: position() });
    }
    rested = position();
    since = undefined;
    clearInterval(clock);
  };
  const tick = () => {
    const { failure, interrupted } = narration;
    const over = position() >= length();
    if (!over && !failure && !interrupted) return report();
    Object.assign(narration, { failure: undefined, interrupted: false });
    rest();
    report(failure ? { error: failure } : interrupted ? { interrupted } : { didJustFinish: true });
  };

  return {
    play() {
      if (since !== undefined) return;
      if (!chime) narration.sounding++;
      since = performance.now();
      clock = setInterval(tick, updateInterval);
    },
    pause: rest,
    async seekTo(seconds) {
      rest();
      rested = seconds;
    },
    setRate(next) {
      rate = next;
    },
    replace() {},
    release() {
      rest();
      narration.players--;
    },
    status,
    onStatus: listeners.add,
  };
}
