import { setVoicePlaybackActive, silent } from "../../../audio/replay-store";
import { patience } from "../../../common/patience";
import { abortable } from "../../../common/pause";
import { whileOwned } from "../../../common/while-owned";
import { startVoiceAudio, stopVoiceAudio } from "../../../platform/audio-session";
import { microphoneQuestionCallsAway } from "../../../platform/webrtc";
import { openVoiceMicrophone, prepareRealtimeMicrophone, setMicrophoneCapture } from "../turns/microphone";
import type { StopTake } from "../turns/push-to-talk";
import { settleConnectionAudio } from "./connection-preparation";

const INACTIVE = "Voice connection is no longer active";

/** As long as a learner who can also write is waited for, while a browser asks whether the app may listen. */
const LONGEST_QUESTION_MS = 3000;

/** Whoever opened the phone's sound last has it. The answer of a conversation that was left may go on beside them. */
let holder: PhoneAudio | undefined;

/** The phone's ear and voice, for as long as one live conversation has them. */
export class PhoneAudio {
  /** Open while a take is held. */
  microphone: MediaStream | undefined;
  /** Carries the takes to the model. */
  readonly #sender: Pick<RTCRtpSender, "replaceTrack" | "track">;
  #opening: Promise<void> | undefined;
  #open = false;
  #closing: Promise<void> | undefined;
  readonly #closed = new AbortController();

  constructor(sender: Pick<RTCRtpSender, "replaceTrack" | "track">) {
    this.#sender = sender;
  }

  /**
   * Resolves when the phone is ready to listen and to speak; fails when it is closed before, and without a microphone
   * unless somebody hears of that: they can still listen and write.
   */
  async open(withoutMicrophone?: (reason: Error) => void): Promise<void> {
    this.#opening = this.#prepare(withoutMicrophone);
    await this.#opening;
    this.#opening = undefined;
    this.#open = true;
  }

  /** Nobody has given the phone's sound up yet, though the line may go on without it. */
  get inUse(): boolean {
    return this.#open && !this.#closing;
  }

  /** The learner is back: another conversation may have had the phone's sound meanwhile. */
  async takeBack(): Promise<void> {
    if (!this.inUse || holder === this) return;
    holder = this;
    setVoicePlaybackActive(true);
    await startVoiceAudio(silent());
  }

  /** Puts the microphone on the line; gives what takes it off again, or nothing once nobody wants it any more. */
  async openTake(stillWanted: () => boolean): Promise<StopTake | undefined> {
    const microphone = await openVoiceMicrophone();
    const close = () => {
      const takeOff = holder === this ? setMicrophoneCapture(false) : this.#sender.replaceTrack(null);
      takeOff.catch(() => {});
      for (const track of microphone.getTracks()) {
        track.enabled = false;
        track.stop();
      }
      if (this.microphone === microphone) this.microphone = undefined;
    };
    const wanted = () => !this.#closing && stillWanted();
    try {
      if (wanted()) {
        this.microphone = microphone;
        const [track = null] = microphone.getAudioTracks();
        await this.#sender.replaceTrack(track);
        // A phone says nothing when it can't.
        if (this.#sender.track !== track) throw new Error("The microphone failed to connect. Please try again.");
      }
      if (wanted()) await setMicrophoneCapture(true);
      if (wanted()) return close;
    } catch (error) {
      close();
      throw error;
    }
    close();
    return undefined;
  }

  /** Lets go of both at once. Resolves when the sound is free again, which waits for an opening that still runs. */
  close(): Promise<void> {
    this.#closing ??= this.#close();
    return this.#closing;
  }

  #close(): Promise<void> {
    this.#closed.abort(new Error(INACTIVE));
    if (holder === this) {
      holder = undefined;
      setMicrophoneCapture(false).catch(() => {});
      setVoicePlaybackActive(false);
    }
    for (const track of this.microphone?.getTracks() ?? []) track.stop();
    return settleConnectionAudio(this.#opening, async () => {
      if (!holder) await stopVoiceAudio();
    });
  }

  async #prepare(withoutMicrophone?: (reason: Error) => void): Promise<void> {
    holder = this;
    const whileOpen = <Result>(step: () => Promise<Result>) => whileOwned(() => !this.#closing, INACTIVE, step);
    await whileOpen(() => setMicrophoneCapture(false));
    await whileOpen(() => this.#askForMicrophone(withoutMicrophone));
    setVoicePlaybackActive(true);
    await whileOpen(() => startVoiceAudio(silent()));
  }

  /** A browser may never be told whether the app may listen: nobody is kept by its question who leaves, or can write. */
  async #askForMicrophone(withoutMicrophone?: (reason: Error) => void): Promise<void> {
    const { signal } = this.#closed;
    const microphone = abortable(prepareRealtimeMicrophone(), signal);
    if (!withoutMicrophone) return microphone;
    const answered = microphone.catch((reason) => {
      if (!signal.aborted) withoutMicrophone(reason);
    });
    await (microphoneQuestionCallsAway() ? answered : patience(LONGEST_QUESTION_MS)(answered));
  }
}
