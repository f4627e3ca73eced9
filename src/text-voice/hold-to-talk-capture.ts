import { playbackAudioMode } from "../audio/open-audio-session";
import { stopReplay } from "../audio/replay-store";
import { failureText } from "../common/failure-text";
import { pause } from "../common/pause";
import { TimerSlot } from "../common/timer-slot";
import { appState, onAppState } from "../platform/app-state";
import {
  askForMicrophone,
  type ClipRecorder,
  createClipRecorder,
  microphonePermission,
} from "../platform/audio-recorder";
import { setAudioMode } from "../platform/audio-session";
import { files } from "../platform/files";
import { refusedMicrophone } from "../platform/microphone-access";
import type { ConversationState } from "../topics/conversation-session";

const longestTakeMs = 85_000;
/** Whoever lets go sooner has said nothing. */
const tapMs = 250;
/** Catches the end of the last word. */
const tailMs = 320;
const meteringMs = 70;

type CapturePort = {
  /** Settles once no earlier take needs the microphone. */
  microphoneFree: Promise<unknown>;
  /** The learner is still there to be recorded. */
  wanted(): boolean;
  show(state: Partial<Pick<ConversationState, "preparing" | "recording" | "audioLevel">>): void;
  /** Nothing is recorded, and this is why. */
  failed(message: string): void;
  /** The take is as long as it may be. */
  full(): void;
};

/** One hold of the talk button: begins to record at once, until it is released or cancelled. */
export class HoldToTalkCapture {
  readonly #port: CapturePort;
  readonly #limit = new TimerSlot();
  readonly #begun: Promise<void>;
  readonly #pressedAt = performance.now();
  #held = true;
  #recorder: ClipRecorder | undefined;
  #startedAt = 0;
  #metering: ReturnType<typeof setInterval> | undefined;

  constructor(port: CapturePort) {
    this.#port = port;
    port.show({ preparing: true });
    this.#begun = this.#begin().catch((error) => {
      this.#letGo();
      port.failed(failureText(error, "Can't record"));
    });
  }

  /** Something is heard already. */
  get begun(): boolean {
    return this.#recorder !== undefined;
  }

  /** The learner may have said something that nobody hears: the microphone still starts. */
  get missed(): boolean {
    return !this.begun && performance.now() - this.#pressedAt > tapMs;
  }

  /**
   * Gives the address of what was recorded; nothing when the button was let go before it began. Fails with what the
   * learner reads.
   */
  async release(): Promise<string | undefined> {
    this.#letGo();
    await this.#begun;
    if (!this.#recorder) return undefined;
    await this.#tail();
    const uri = await this.#stop();
    if (!uri) throw new Error("Couldn't record that. Please say it again.");
    return uri;
  }

  /** Completes once the microphone is free. */
  async cancel(): Promise<void> {
    this.#letGo();
    await this.#begun;
    await this.#discard();
  }

  async #begin(): Promise<void> {
    await allowMicrophone();
    await this.#port.microphoneFree;
    if (!this.#wanted()) return;
    await setAudioMode(playbackAudioMode(true));
    const recorder = createClipRecorder();
    try {
      await recorder.prepare();
      if (!this.#wanted()) return recorder.release();
      // A message may have been tapped since the press.
      stopReplay();
      recorder.record();
    } catch (error) {
      recorder.release();
      throw error;
    }
    this.#recorder = recorder;
    this.#startedAt = performance.now();
    this.#port.show({ preparing: false, recording: true });
    this.#limit.arm(longestTakeMs, this.#port.full);
    let level = 0;
    this.#metering = setInterval(() => {
      level = smoothedLevel(level, recorder.state().level);
      this.#port.show({ audioLevel: level });
    }, meteringMs);
  }

  #letGo(): void {
    // After the release it is the next take that prepares.
    if (this.#held) this.#port.show({ preparing: false });
    this.#held = false;
    this.#limit.cancel();
  }

  #wanted(): boolean {
    return this.#held && this.#port.wanted();
  }

  async #tail(): Promise<void> {
    const left = longestTakeMs - (performance.now() - this.#startedAt);
    // No timer runs while the app is away: the microphone would stay open until the learner is back.
    const away = new AbortController();
    const follow = () => {
      if (appState() !== "active") away.abort();
    };
    const stopFollowing = onAppState(follow);
    follow();
    await pause(Math.min(tailMs, Math.max(0, left)), away.signal).catch(() => {});
    stopFollowing();
  }

  async #discard(): Promise<void> {
    const uri = await this.#stop();
    if (uri) await files.remove(uri).catch(() => {});
  }

  async #stop(): Promise<string | undefined> {
    const recorder = this.#recorder;
    if (!recorder) return undefined;
    clearInterval(this.#metering);
    const uri = await recorder.stop().catch(() => undefined);
    recorder.release();
    this.#port.show({ recording: false, audioLevel: 0 });
    return uri;
  }
}

async function allowMicrophone(): Promise<void> {
  let permission = await microphonePermission();
  if (!permission.granted && permission.canAskAgain) permission = await askForMicrophone();
  if (!permission.granted) throw new Error(`${refusedMicrophone.recording} to talk.`);
}

/** From 0 to 1, for what the microphone hears in dBFS. */
function smoothedLevel(before: number, heard: number | undefined): number {
  if (heard === undefined) return 0;
  const loudness = Math.min(1, Math.max(0, (heard + 52) / 52));
  return before * 0.28 + loudness ** 0.62 * 0.72;
}
