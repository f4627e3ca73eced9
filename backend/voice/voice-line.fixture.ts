import { randomUUID } from "node:crypto";
import { afterAll } from "vitest";
import type { ChattingLearner } from "../free-chat/chatting-learner.fixture";
import { RTCPeerConnection } from "../speech-model/node-webrtc";

/** Connects learners to the coach's voice, for all tests of the file that asks for it. */
export function voiceLine() {
  const phone = new RTCPeerConnection();
  phone.addTransceiver("audio");
  phone.createDataChannel("oai-events");
  const offer = phone.createOffer();
  afterAll(() => phone.close());
  return async ({ ask, state }: ChattingLearner) => {
    const { sdp } = await offer;
    const { sessionId } = state;
    return ask("chat2/realtime", { sessionId, sdp, connectionId: randomUUID(), conversationHistory: [] });
  };
}
