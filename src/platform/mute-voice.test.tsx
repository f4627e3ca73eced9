/*
 * Joins two real peer connections within one page and checks that muting a voice reaches the audio
 * element that plays it.
 */
import { expect, test, vi } from "vitest";
import { createPeerConnection, muteVoice } from "./webrtc";

test("a remote voice can be muted, though it comes in no stream, and ends with its connection", async () => {
  // Nothing has to sound: the mock also records the element that `play` was called on.
  const play = vi.spyOn(HTMLMediaElement.prototype, "play").mockResolvedValue();
  const peer = createPeerConnection() as unknown as RTCPeerConnection;
  const coach = new RTCPeerConnection();
  coach.addTrack(new AudioContext().createMediaStreamDestination().stream.getAudioTracks()[0]!);
  const heard = new Promise<RTCTrackEvent>((resolve) => peer.addEventListener("track", resolve));
  await coach.setLocalDescription(await coach.createOffer());
  await peer.setRemoteDescription(coach.localDescription!);
  const { streams, track } = await heard;
  // `addTrack` was given no stream, so the test has to wrap the track in one itself.
  expect(streams).toEqual([]);
  const [loudspeaker] = play.mock.contexts as HTMLMediaElement[];
  for (const muted of [true, false]) {
    muteVoice(new MediaStream([track]), muted);
    expect(loudspeaker?.muted).toBe(muted);
  }
  for (const end of [peer, coach]) end.close();
  // By now it may be another one's.
  muteVoice(new MediaStream([track]), true);
  expect(loudspeaker).toMatchObject({ srcObject: null, muted: false });
});
