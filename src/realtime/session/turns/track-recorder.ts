import { createTrackRecorder } from "../../../platform/track-recording";

type Recording = ReturnType<typeof createTrackRecorder>;

/** Records the sound of a stream, one recording at a time, as 16-bit little-endian mono PCM at 48,000 Hz. */
export class TrackRecorder {
  #recording: Recording | undefined;
  #taken: Promise<Uint8Array | undefined> = Promise.resolve(undefined);

  get active(): boolean {
    return this.#recording !== undefined;
  }

  start(stream: MediaStream): void {
    this.stop().catch(() => {});
    const recording = createTrackRecorder(stream);
    recording.start();
    this.#recording = recording;
  }

  /** Gives the recording; once it was stopped, the last one again. */
  stop(): Promise<Uint8Array | undefined> {
    const recording = this.#recording;
    this.#recording = undefined;
    if (recording) this.#taken = recording.stop();
    return this.#taken;
  }
}
