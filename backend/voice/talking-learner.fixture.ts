import { randomUUID } from "node:crypto";
import { vi } from "vitest";
import type { JsonRecord } from "../../src/common/read-json";
import { waitForFreeChatReview } from "../../src/learning/review/preparation-wait";
import type { RealtimeEvent } from "../../src/realtime/protocol/realtime-event";
import { ReadingRealtimeClient } from "../../src/realtime/protocol/turn-client";
import type { ReadingTurn } from "../../src/realtime/protocol/turn-client-types";
import type { Backend } from "../backend";
import { sessionOf } from "../free-chat/chat-sessions";
import type { ChattingLearner } from "../free-chat/chatting-learner.fixture";
import { scriptedWords } from "../free-chat/conversation";
import { freeChatTools } from "../speech-model/session-tools";
import { freeChatScript } from "./free-chat-script";

const overTheWire = (event: RealtimeEvent): RealtimeEvent => JSON.parse(JSON.stringify(event));

/** A learner who talks: the app's own client between the speech model and the backend, without sound or network. */
export function talkingLearner(backend: Backend, { email, ask, state }: ChattingLearner, connection: JsonRecord) {
  const { sessionId } = state;
  const { connectionId } = connection;
  const owned = { sessionId, connectionId };
  let known = connection;
  const saved: JsonRecord[] = [];
  const reports: string[] = [];

  const save = async ({
    id: requestId,
    requestedContent: requested = false,
    done,
    inputType,
    ...turn
  }: ReadingTurn) => {
    const payload = { ...turn, ...owned, requestId, requested };
    saved.push(payload);
    known = { ...known, ...(await ask("chat2/realtime-log", payload)) };
    client.acknowledgeReview(requestId);
  };
  let said = "";
  const model = backend.mind.speechModel({
    script: freeChatScript(backend, email, sessionId),
    session: {
      instructions: String(connection.sessionInstructions),
      tools: freeChatTools(),
      audio: { output: { speed: 1 } },
    },
    hear: async () => said,
  });
  const value = (name: string) => known[name] as never;

  const client = new ReadingRealtimeClient({
    async send(event) {
      const answers = model.receive(overTheWire(event), new AbortController().signal);
      for await (const answer of answers) void client.handle(overTheWire(answer));
    },
    id: randomUUID,
    changed: () => {},
    completed: (turn) => void save(turn),
    status: (status) => reports.push(status),
    error: (message) => reports.push(message),
    recoverableError: (message) => reports.push(message),
    conversationEnded: (state) => reports.push(`ended: ${(state as { closed: boolean }).closed}`),
    freeChat: true,
    instructions: () => value("sessionInstructions"),
    freeChatPolicyMode: () => value("policyMode"),
    freeChatRecognitionInstructions: () => value("recognitionInstructions"),
    freeChatConversationInstructions: () => value("conversationInstructions"),
    cardSearchEnabled: () => true,
    cardSearchVersion: () => value("cardSearchVersion"),
    learningReview: () => value("learningReview"),
    reviewTaskPolicy: () => value("reviewTaskPolicy"),
    directReviewStart: () => value("directReviewStart"),
    prepareReviewEnabled: () => value("wholeHistoryReview"),
    searchCards: (query, requestId) => ask("chat2/card-search", { ...owned, ...query, requestId }),
    prepareReview: (requestId) =>
      waitForFreeChatReview(() => ask("chat2/review-context", { ...owned, requestId }), { wait: async () => {} }),
    operationAcknowledgementEnabled: () => value("operationAcknowledgementCapable"),
    dispatchRecognition: (requestId, recognition, learnerText, proactiveOnboarding, operationAcknowledgement) =>
      ask("preferences/spoken", {
        ...{ sessionId, requestId, command: null, recognition, learnerText },
        ...{ proactiveOnboarding, operationAcknowledgement },
      }),
    profileGuidance: () => value("profileGuidance"),
    prepareProfile: (requestId, _index, profile, ordinary) =>
      ask("chat2/profile-plan", { ...owned, requestId, profile, ordinary }),
    prepareOperationResult: (requestId, recognition, learnerText) =>
      ask("preferences/spoken", { sessionId, requestId, recognition, learnerText, operationResultOnly: true }),
  });
  for (const event of model.open()) client.handle(event);

  /** Waits until the turn has been answered and saved. */
  const answered = async () => {
    const before = saved.length;
    await vi.waitFor(() => {
      if (saved.length === before || !client.inputReady || client.reviewPending) throw new Error(reports.join(", "));
    });
    return client.turns.at(-1) as ReadingTurn;
  };
  return {
    client,
    reports,
    saved,
    /** Says something aloud; by default what a learner would who follows the coach. */
    take(words = scriptedWords(backend, sessionOf(backend, email, sessionId))) {
      said = words;
      client.commitAudio();
      return answered();
    },
    /** What the app asks between two turns. */
    async invitation() {
      const answer = await ask("chat2/review-ready", owned);
      known = { ...known, ...answer };
      return answer;
    },
    type(words: string) {
      client.sendText(words);
      return answered();
    },
  };
}
