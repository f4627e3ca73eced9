/*
 * Gives each peer connection one audio element from the pool, which plays the remote tracks until
 * the connection is closed and then goes back. A single abort signal per connection ends what
 * hangs on it: the entries that `muteVoice` looks up and the wait for a press after refused
 * playback. Microphone tracks are kept apart from the connections, so recording is switched for
 * all of them together.
 */
import { giveBackPlayer, onPress, takePlayer } from "./audio-pool";
import { microphoneFailure } from "./microphone-access";
import { soundRefused } from "./refused-sound";
import type { PeerConnection } from "./webrtc-type";

export type { PeerConnection } from "./webrtc-type";

const microphoneTracks = new Set<MediaStreamTrack>();
/** By track: not every service puts its voice into a stream, and then each listener makes its own. */
const loudspeakers = new WeakMap<MediaStreamTrack, HTMLAudioElement>();

/** A connection whose remote sound plays by itself until it is closed, as on a phone; once the browser lets it. */
export function createPeerConnection(): PeerConnection {
  const peer = new RTCPeerConnection();
  const loudspeaker = takePlayer();
  const closed = new AbortController();
  // Taken before `close` is replaced; otherwise the new one would call itself without end.
  const hangUp = peer.close.bind(peer);
  peer.close = () => {
    hangUp();
    // A second call must not give the same player back twice, when another connection may already
    // hold it.
    if (closed.signal.aborted) return;
    closed.abort();
    giveBackPlayer(loudspeaker);
  };
  peer.addEventListener("track", ({ streams, track }) => {
    const [voice = new MediaStream([track])] = streams;
    loudspeakers.set(track, loudspeaker);
    // Afterwards the player may serve another connection, which muting this old track must not
    // silence.
    closed.signal.addEventListener("abort", () => loudspeakers.delete(track));
    loudspeaker.srcObject = voice;
    playAloud(loudspeaker, closed.signal);
  });
  return peer;
}

function playAloud(loudspeaker: HTMLAudioElement, closed: AbortSignal): void {
  loudspeaker.play().then(
    () => soundRefused.set(false),
    (error: DOMException) => {
      // Other failures, and a refusal that comes after closing, are dropped without a retry.
      if (error.name !== "NotAllowedError" || closed.aborted) return;
      soundRefused.set(true);
      // Ends one round of waiting, by a press or by closing, and takes the listener on `closed`
      // with it. A retry that is refused again starts a new round.
      const presses = new AbortController();
      const retry = () => {
        presses.abort();
        playAloud(loudspeaker, closed);
      };
      closed.addEventListener(
        "abort",
        () => {
          presses.abort();
          soundRefused.set(false);
        },
        { signal: presses.signal },
      );
      onPress(retry, presses.signal);
    },
  );
}

/** Lets a remote voice go on unheard. */
export function muteVoice(voice: MediaStream, muted: boolean): void {
  for (const track of voice.getAudioTracks()) {
    const loudspeaker = loudspeakers.get(track);
    if (loudspeaker) loudspeaker.muted = muted;
  }
}

export async function openMicrophone(): Promise<MediaStream> {
  const stream = await navigator.mediaDevices.getUserMedia({ audio: true, video: false }).catch((error) => {
    throw microphoneFailure(error);
  });
  for (const track of microphoneTracks) if (track.readyState === "ended") microphoneTracks.delete(track);
  for (const track of stream.getTracks()) microphoneTracks.add(track);
  return stream;
}

export const setMicrophoneRecording: ((on: boolean) => boolean) | undefined = (on) => {
  // A disabled track stays live and sends silence, so it can be switched on again without asking
  // for the microphone.
  for (const track of microphoneTracks) track.enabled = on;
  return true;
};

export const microphoneQuestionCallsAway = (): boolean => false;

export const hasVoiceCalls = (): boolean => "RTCPeerConnection" in globalThis;
