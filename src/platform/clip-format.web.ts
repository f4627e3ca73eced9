import { AudioModule } from "expo-audio";
import { cacheFolder, files } from "./files";
import { randomUuid } from "./ids";

export class AudioRecorder extends AudioModule.AudioRecorderWeb {
  /** A microphone that was readied and never used would stay open. */
  override release(): void {
    for (const track of this["stream"]?.getTracks() ?? []) track.stop();
  }
}

/** AAC in an MP4 file, as on a phone; a browser that can't make that takes its own format. */
export const clipFormat = { mimeType: "audio/mp4" };

/** Gives a recording a place where it outlives the page. */
export async function keptClip(address: string): Promise<string> {
  const kept = `${cacheFolder()}recording-${randomUuid()}`;
  const recording = await fetch(address);
  await files.writeBytes(kept, new Uint8Array(await recording.arrayBuffer()));
  URL.revokeObjectURL(address);
  return kept;
}
