import type { RTCPeerConnection as DeviceConnection, MediaStream as DeviceStream } from "@livekit/react-native-webrtc";
import type { PeerConnection } from "./webrtc-type";

export type { PeerConnection } from "./webrtc-type";

let library: typeof import("@livekit/react-native-webrtc") | undefined;
/** The answer of a conversation that was left may go on beside the next one. */
const live = new Set<DeviceConnection>();
let microphone: DeviceStream | undefined;

/** Loaded with the first conversation, because its native half takes a while to start. */
function webrtc() {
  if (!library) {
    library = require("@livekit/react-native-webrtc") as typeof import("@livekit/react-native-webrtc");
    library.registerGlobals();
  }
  return library;
}

/** A connection whose remote sound plays by itself. */
export function createPeerConnection(): PeerConnection {
  const { RTCPeerConnection } = webrtc();
  for (const peer of live) if (peer.connectionState === "closed") live.delete(peer);
  const peer = new RTCPeerConnection({});
  live.add(peer);
  return peer as unknown as PeerConnection;
}

/** Lets a remote voice go on unheard. */
export function muteVoice(voice: MediaStream, muted: boolean): void {
  for (const track of (voice as unknown as DeviceStream).getAudioTracks()) track._setVolume(muted ? 0 : 1);
}

/** Asks for the permission when it is missing. */
export async function openMicrophone(): Promise<MediaStream> {
  const stream = await webrtc()
    .mediaDevices.getUserMedia({ audio: true, video: false })
    .catch((error) => {
      // The library throws records that are no errors.
      throw error instanceof Error ? error : Object.assign(new Error(error.message), { name: error.name });
    });
  // A stopped microphone keeps its native half until it is released.
  if (microphone?.getTracks().every(({ readyState }) => readyState === "ended")) microphone.release();
  microphone = stream;
  return stream as unknown as MediaStream;
}

/**
 * Switches the recording of the live connections. The stack records exactly while a sender has a track, so switching off
 * takes the tracks away; whoever records again gives the sender a new one first.
 */
export const setMicrophoneRecording: ((on: boolean) => boolean) | undefined = (on) => {
  const senders = on ? [] : [...live].flatMap((peer) => peer.getSenders());
  for (const sender of senders) void sender.replaceTrack(null);
  return true;
};

/** The system asks in front of the app whether it may listen; a browser asks beside the page, which goes on. */
export const microphoneQuestionCallsAway = (): boolean => true;

/** Some browsers have none, or the learner has switched them off. */
export const hasVoiceCalls = (): boolean => true;
