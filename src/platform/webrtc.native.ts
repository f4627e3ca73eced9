import {
  type MediaStream as DeviceStream,
  mediaDevices,
  RTCPeerConnection,
  registerGlobals,
} from "@livekit/react-native-webrtc";
import type { PeerConnection } from "./webrtc-type";

export type { PeerConnection } from "./webrtc-type";

registerGlobals();

let live: RTCPeerConnection | undefined;
let microphone: DeviceStream | undefined;

/** The sound of the other side plays by itself. */
export function createPeerConnection(): PeerConnection {
  live = new RTCPeerConnection({});
  return live as unknown as PeerConnection;
}

/** Asks for the permission when it is missing. */
export async function openMicrophone(): Promise<MediaStream> {
  const stream = await mediaDevices.getUserMedia({ audio: true, video: false }).catch((error) => {
    // The library throws records that are no errors.
    throw error instanceof Error ? error : new Error(error.message);
  });
  // A stopped microphone keeps its native half until it is released.
  if (microphone?.getTracks().every(({ readyState }) => readyState === "ended")) microphone.release();
  microphone = stream;
  return stream as unknown as MediaStream;
}

/**
 * Switches the recording of the live connection. The stack records exactly while a sender has a track, so switching off
 * takes the tracks away; whoever records again gives the sender a new one first.
 */
export const setMicrophoneRecording: ((on: boolean) => boolean) | undefined = (on) => {
  if (!on) for (const sender of live?.getSenders() ?? []) void sender.replaceTrack(null);
  return true;
};
