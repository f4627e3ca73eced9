/*
 * Takes one sentence from the microphone question to the upload: `begin` opens the recorder,
 * `finish` stops it, reads the file and hands it to the port, and `cancel` or `interrupt` gives it
 * up. `begin` and `finish` each register a take and check after their awaits that it is still
 * current, so a step that was overtaken leaves the state alone. The store drives the screen, while
 * private fields tell which phase a recording is in.
 */
import { playbackAudioMode } from "../audio/open-audio-session";
import { failureText } from "../common/failure-text";
import { LatestOnly } from "../common/latest-only";
import { Store } from "../common/store";
import {
  askForMicrophone,
  type ClipRecorder,
  createClipRecorder,
  microphonePermission,
} from "../platform/audio-recorder";
import { setAudioMode } from "../platform/audio-session";
import { files } from "../platform/files";
import { refusedMicrophone } from "../platform/microphone-access";
import { type InterfaceLanguage, uiText } from "../ui/ui-text";
import type { Recording } from "./text-client";

/**
 * A recording of exactly 250 ms still passes; 249 is refused as unusable.
 */
const shortestMs = 250;
/**
 * Compared with the file's size before encoding. Base64 adds a third, so 3,000,000 bytes become
 * 4,000,000 characters.
 */
const largestFile = 3_000_000;

type RecorderPort = { language: InterfaceLanguage; current(): boolean; send(recording: Recording): Promise<void> };

type RecorderState = {
  busy: boolean;
  recording: boolean;
  error: string;
  /** The microphone isn't open yet: a browser may wait for ever to be told whether the app may listen. */
  preparing?: boolean;
};

/** Records one sentence at a time. What is overtaken by leaving never reaches anybody. */
export class SentenceRecorder {
  readonly state = new Store<RecorderState>({ busy: false, recording: false, error: "" });
  readonly #port: RecorderPort;
  readonly #takes = new LatestOnly();
  /**
   * Set from the moment recording starts until `#stop` takes it over; while it is set, `begin`
   * does nothing.
   */
  #recorder: ClipRecorder | undefined;
  /** Of a recording that isn't on its way yet. */
  #startedAt: number | undefined;
  #asking = false;
  #sending = false;

  constructor(port: RecorderPort) {
    this.#port = port;
  }

  async begin(): Promise<void> {
    if (this.#recorder || this.state.get().busy) return;
    const take = this.#takes.begin(this.#port.current);
    this.state.set({ busy: true, recording: false, error: "", preparing: true });
    let recorder: ClipRecorder | undefined;
    try {
      await this.#allowMicrophone();
      // The question may stay open for long. If the take was overtaken meanwhile, the audio mode
      // hasn't been touched and needs no reset.
      if (!take.current()) return;
      await setAudioMode(playbackAudioMode(true));
      recorder = createClipRecorder();
      await recorder.prepare();
      if (take.current()) {
        recorder.record();
        this.#recorder = recorder;
        this.#startedAt = performance.now();
        this.state.set({ busy: false, recording: true, error: "" });
        // Leaves before the release below: the recorder now belongs to the field, and `#stop` will
        // release it.
        return;
      }
    } catch (error) {
      if (take.current()) this.#fail(failureText(error, "Microphone unavailable"));
    }
    // Reached when opening failed or was overtaken. The recorder is undefined if the failure came
    // before it was created.
    recorder?.release();
    await quietly(setAudioMode(playbackAudioMode(false)));
  }

  async finish(): Promise<void> {
    const recorder = this.#recorder;
    if (!recorder || this.state.get().busy) return;
    const take = this.#takes.begin(this.#port.current);
    // Measured before stopping, so the time that the recorder needs to close isn't counted.
    const durationMs = Math.round(performance.now() - (this.#startedAt ?? 0));
    this.state.set({ busy: true, recording: false, error: "" });
    try {
      const uri = await this.#stop(recorder);
      if (!take.current()) return;
      const audio = await this.#read(uri, durationMs);
      if (!take.current()) return;
      this.#sending = true;
      // Together with `#sending` this marks the recording as on its way. Until here `interrupt`
      // would still cancel it and say so.
      this.#startedAt = undefined;
      await this.#port.send({ audio, durationMs, mimeType: "audio/mp4" });
      if (take.current()) this.state.patch({ busy: false });
    } catch (error) {
      if (take.current()) this.#fail(failureText(error, "Could not prepare recording"));
    } finally {
      this.#sending = false;
    }
  }

  /**
   * The app went out of sight. Its own question about the microphone does that too, and changes nothing; nor does it stop
   * what is on its way.
   */
  interrupt(): void {
    if (this.#asking || this.#sending) return;
    // Read before `cancel`, which clears the start time at once. The message comes after it,
    // because `cancel` also empties the error.
    const recorded = this.#startedAt !== undefined;
    void this.cancel();
    if (recorded) this.#fail("Recording cancelled while the app was in the background.");
  }

  /** Nothing of it is sent. */
  async cancel(): Promise<void> {
    this.#takes.cancel();
    this.#startedAt = undefined;
    this.state.set({ busy: false, recording: false, error: "" });
    if (this.#recorder) await quietly(this.#stop(this.#recorder));
  }

  async #stop(recorder: ClipRecorder): Promise<string | undefined> {
    // Cleared before the first await, so a `cancel` during `finish` finds no recorder and can't
    // stop the same one twice.
    this.#recorder = undefined;
    try {
      return await recorder.stop();
    } finally {
      recorder.release();
      await quietly(setAudioMode(playbackAudioMode(false)));
    }
  }

  async #read(uri: string | undefined, durationMs: number): Promise<string> {
    const { language } = this.#port;
    if (!uri || durationMs < shortestMs)
      throw new Error(
        uiText(language, "No usable recording was captured. Please record again.", "没有录到有效声音，请重新录音。"),
      );
    const { isFile, size } = await files.info(uri);
    if (!isFile || size > largestFile)
      throw new Error(
        uiText(language, "Recording is too large. Please make a shorter recording.", "录音过大，请录短一些。"),
      );
    return files.readBase64(uri);
  }

  async #allowMicrophone(): Promise<void> {
    let permission = await microphonePermission();
    if (!permission.granted && permission.canAskAgain) {
      this.#asking = true;
      // Reset even if the question fails; otherwise `interrupt` would go on ignoring the app's
      // leaving.
      permission = await askForMicrophone().finally(() => {
        this.#asking = false;
      });
    }
    if (!permission.granted)
      throw new Error(
        uiText(this.#port.language, `${refusedMicrophone.recording}.`, `${refusedMicrophone.recordingZh}。`),
      );
  }

  #fail(error: string): void {
    this.#startedAt = undefined;
    this.state.set({ busy: false, recording: false, error });
  }
}

async function quietly(work: Promise<unknown>): Promise<void> {
  await work.catch(() => {});
}
