import { DeviceEventEmitter, type EmitterSubscription } from "react-native";
import { bytesOfBase64 } from "../common/base64";
import type { TrackRecording } from "./track-recording-type";
import { voiceAudio } from "./voice-audio.native";

/** The coach's track knows its connection by number; the microphone's has none. */
type PhoneTrack = MediaStreamTrack & { remote: boolean; _peerConnectionId: number };

export function createTrackRecorder(stream: MediaStream): TrackRecording {
  const [track] = stream.getAudioTracks() as PhoneTrack[];
  if (!track) throw new Error("There is no sound to record");
  const peerId = track.remote ? track._peerConnectionId : -1;
  const chunks: Uint8Array[] = [];
  let sink = "";
  let sound: EmitterSubscription | undefined;
  return {
    start() {
      sink = voiceAudio().createAudioSinkListener(peerId, track.id);
      sound = DeviceEventEmitter.addListener("LK_AUDIO_DATA", ({ id, data }: { id: string; data: string }) => {
        if (id === sink) chunks.push(bytesOfBase64(data));
      });
    },
    async stop() {
      sound?.remove();
      if (sink) voiceAudio().deleteAudioSinkListener(sink, peerId, track.id);
      // Each piece holds 10 ms, and tells by its length how many samples of two bytes the phone takes in a second.
      return atRate(48_000, joined(chunks), (chunks[0]?.length ?? 0) * 50);
    },
  };
}

function joined(parts: readonly Uint8Array[]): Uint8Array<ArrayBuffer> {
  const whole = new Uint8Array(parts.reduce((length, part) => length + part.length, 0));
  let end = 0;
  for (const part of parts) {
    whole.set(part, end);
    end += part.length;
  }
  return whole;
}

/** Sound at another rate; what lies between two samples is drawn straight. */
function atRate(rate: number, pcm: Uint8Array<ArrayBuffer>, recordedRate: number): Uint8Array {
  if (recordedRate === rate || pcm.length === 0) return pcm;
  const samples = new Int16Array(pcm.buffer);
  const sampleAt = (place: number) => {
    const before = samples[Math.floor(place)]!;
    const after = samples[Math.ceil(place)] ?? before;
    return before + (after - before) * (place % 1);
  };
  const length = Math.floor((samples.length * rate) / recordedRate);
  const result = Int16Array.from({ length }, (_, index) => sampleAt((index * recordedRate) / rate));
  return new Uint8Array(result.buffer);
}
