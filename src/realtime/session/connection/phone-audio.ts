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

/** A learner who can also write isn't kept waiting any longer by the browser's question about the microphone. */
const LONGEST_QUESTION_MS = 3000;

/** Has the phone's sound: the live conversation that opened last. An earlier one may still be answering. */
let holder: PhoneAudio | undefined;

/** The phone's microphone and its sound, for as long as one live conversation has them. */
export class PhoneAudio {
  /** Open while a take is held. */
  microphone: MediaStream | undefined;
  /** Carries what the learner says to the model. */
  readonly #sender: Pick<RTCRtpSender, "replaceTrack" | "track">;
  #opening: Promise<void> | undefined;
  #open = false;
  #closing: Promise<void> | undefined;
  readonly #closed = new AbortController();

  constructor(sender: Pick<RTCRtpSender, "replaceTrack" | "track">) {
    this.#sender = sender;
  }

  /**
   * Resolves when the learner can talk and hear the coach. Fails when it is closed before, and without a microphone,
   * unless `withoutMicrophone` is given: that is then called, and the learner can still listen and write.
   */
  async open(withoutMicrophone?: (reason: Error) => void): Promise<void> {
    this.#opening = this.#prepare(withoutMicrophone);
    await this.#opening;
    this.#opening = undefined;
    this.#open = true;
  }

  /** `close` hasn't been called. The line to the model may last longer than that. */
  get inUse(): boolean {
    return this.#open && !this.#closing;
  }

  /** Called when the learner comes back: another conversation may have had the phone's sound meanwhile. */
  async takeBack(): Promise<void> {
    if (!this.inUse || holder === this) return;
    holder = this;
    setVoicePlaybackActive(true);
    await startVoiceAudio(silent());
  }

  /** Opens the microphone for the model. Returns the function that closes it, or nothing if the learner has let go. */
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
        // On a phone, `replaceTrack` doesn't fail when it can't do that.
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

  /** Gives up the microphone and the sound at once. Resolves when the sound is free for others. */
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

  /** The learner may never answer the browser's question about the microphone: who leaves, or can write, needn't. */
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
