/*
 * Lets the browser record the stream in its own compressed format, and decodes the whole recording
 * into PCM samples on `stop`.
 */
import type { TrackRecording } from "./track-recording-type";

const sampleRate = 48_000;

export function createTrackRecorder(stream: MediaStream): TrackRecording {
  const recorder = new MediaRecorder(stream, { audioBitsPerSecond: 128_000 });
  const chunks: Blob[] = [];
  recorder.ondataavailable = ({ data }) => chunks.push(data);
  return {
    start: () => recorder.start(),
    async stop() {
      if (recorder.state === "inactive") return new Uint8Array();
      // The last piece of data arrives before the stop event, so `chunks` is complete afterwards.
      await new Promise((resolve) => {
        recorder.onstop = resolve;
        recorder.stop();
      });
      return pcmOf(new Blob(chunks));
    },
  };
}

async function pcmOf(recording: Blob): Promise<Uint8Array> {
  if (recording.size === 0) return new Uint8Array();
  // Decoding resamples to the context's rate; its length of one frame doesn't matter, as nothing
  // is rendered.
  const decoder = new OfflineAudioContext(1, 1, sampleRate);
  const sound = await decoder.decodeAudioData(await recording.arrayBuffer());
  // Without the limits a level of 1.2 would give 39,320 and wrap round to -26,216.
  const samples = Int16Array.from(sound.getChannelData(0), (level) => Math.max(-1, Math.min(1, level)) * 32_767);
  return new Uint8Array(samples.buffer);
}
