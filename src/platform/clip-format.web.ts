import { AudioModule } from "expo-audio";
import { withDeadline } from "../common/deadline";
import { cacheFolder, files } from "./files";
import { randomUuid } from "./ids";
import { MissingMicrophone, microphoneFailure } from "./microphone-access";

/** Those that hear how loud the learner is. They share one context, which would keep the processor busy for ever. */
const listening = new Set<AudioRecorder>();

/** A meter that doesn't run by then may never do so: the take begins without it. */
const longestStartMs = 2000;

/** Firefox records nothing until the meter runs. Others do at once, however long a headset takes to start. */
const recordsWithMeter = () => CSS.supports("-moz-appearance", "none");

export class AudioRecorder extends AudioModule.AudioRecorderWeb {
  #meter: AudioContext | undefined;

  override async prepareToRecordAsync(): Promise<void> {
    await super.prepareToRecordAsync().catch((error: unknown) => {
      throw microphoneFailure(error);
    });
    this.#meter = this["analyserSource"]?.context as AudioContext | undefined;
    listening.add(this);
    // It may just be going to rest after the take before.
    const running = this.#meter?.resume().catch(() => {});
    if (recordsWithMeter()) await withDeadline(longestStartMs, async () => running).catch(() => {});
  }

  /** Once the microphone is gone it has ended by itself: nothing would come any more, and nothing is recorded. */
  override async stop(): Promise<void> {
    if (this["mediaRecorder"]?.state !== "inactive") await super.stop();
  }

  /** A microphone that was readied and never used would stay open. */
  override release(): void {
    for (const track of this["stream"]?.getTracks() ?? []) track.stop();
    listening.delete(this);
    if (listening.size === 0) this.#meter?.suspend().catch(() => {});
  }
}

/** AAC in an MP4 file, as on a phone; a browser that can't make that takes its own format. */
export const clipFormat = { mimeType: "audio/mp4" };

/** Gives a recording a place where it outlives the page, under a name that tells its format. */
export async function keptClip(address: string): Promise<string> {
  const recording = await (await fetch(address)).blob();
  const [, format] = /\/(\w+)/.exec(recording.type) ?? ["", "mp4"];
  const kept = `${cacheFolder()}recording-${randomUuid()}.${format}`;
  await files.writeBytes(kept, new Uint8Array(await recording.arrayBuffer()));
  URL.revokeObjectURL(address);
  return kept;
}

export async function mustHaveMicrophone(): Promise<void> {
  const devices = await navigator.mediaDevices.enumerateDevices();
  if (!devices.some(({ kind }) => kind === "audioinput")) throw new MissingMicrophone();
}
