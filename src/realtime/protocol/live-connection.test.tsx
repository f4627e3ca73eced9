/*
 * Holds one spoken exchange over a real WebRTC connection in the browser. The test's own
 * `answerVoiceOffer` command turns the offer into an answer and receives the lines to be spoken;
 * the data channel then carries JSON events between the other side and the chat client.
 */
import { afterEach, expect, test, vi } from "vitest";
import { commands } from "vitest/browser";
import { freeChat } from "./played-connection.fixture";

declare module "vitest/browser" {
  interface BrowserCommands {
    answerVoiceOffer(offer: string, turns: { learner: string; coach: string }[]): Promise<string>;
  }
}

const peer = new RTCPeerConnection();
afterEach(() => peer.close());

/** How loud the coach has been so far, as the browser played it. */
async function soundHeard(): Promise<number> {
  // `totalAudioEnergy` adds up over the whole connection, so a later reading includes the earlier
  // one.
  const report = [...(await peer.getStats()).values()].find(
    ({ type, kind }) => type === "inbound-rtp" && kind === "audio",
  );
  // Before any audio report exists, the loudness counts as 0.
  return report?.totalAudioEnergy ?? 0;
}

test("a browser talks with the speech model and hears it", async () => {
  const microphone = await navigator.mediaDevices.getUserMedia({ audio: true });
  for (const track of microphone.getTracks()) peer.addTrack(track, microphone);
  const loudspeaker = new Audio();
  peer.ontrack = ({ streams, track }) => {
    loudspeaker.srcObject = streams[0] ?? new MediaStream([track]);
    void loudspeaker.play();
  };
  const channel = peer.createDataChannel("oai-events");
  const chat = freeChat({ send: (event) => channel.send(JSON.stringify(event)) });
  channel.onmessage = ({ data }) => chat.client.handle(JSON.parse(data));

  // Without an argument the browser creates the offer itself. The microphone and the channel must
  // be added before this, or the offer would not cover them.
  await peer.setLocalDescription();
  const turns = [{ learner: "I like trains.", coach: "Why do you like them?" }];
  const sdp = await commands.answerVoiceOffer(peer.localDescription?.sdp ?? "", turns);
  await peer.setRemoteDescription({ type: "answer", sdp });
  await vi.waitFor(() => expect(channel.readyState).toBe("open"));

  // Taken before the learner's turn is committed, so the sound measured at the end belongs to the
  // reply.
  const silence = await soundHeard();
  chat.client.commitAudio();
  // The whole list is compared, so an additional notice or error fails the test too.
  await vi.waitFor(() => expect(chat.reports).toEqual(["thinking", "speaking", "ready"]));
  expect(chat.saved).toMatchObject([{ user: "I like trains.", assistant: "Why do you like them?" }]);
  expect(silence).toBeLessThan(0.0001);
  expect(await soundHeard()).toBeGreaterThan(0.01);
});
