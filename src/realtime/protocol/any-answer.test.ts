/*
 * Plays a single take in five kinds of session, 300 times each, with a model that answers at
 * random. A seed decides whether a request gets a tool call, with arguments written from the
 * tool's own schema, or plain speech. Answers go on until the client asks for nothing more, and
 * then the end state is checked.
 */
import { expect, test } from "vitest";
import { freeChatTools } from "../../../backend/speech-model/session-tools";
import { record } from "../../common/read-json";
import { dailyRealtimeTools, mobileDailyResponse } from "./daily-protocol";
import { gameDice, written } from "./moody-service.fixture";
import { freeChat, plainTool, playedConnection, settled, toldStory } from "./played-connection.fixture";
import { compiledStoryTools } from "./story-protocol";
import type { ReadingRealtimeDependencies } from "./turn-client-types";

const point = { sourceId: "u_1", original: "I go there.", improved: "I went there.", explanation: "Past." };
const inChat = freeChat().session.learningReview?.();
const instructions = { instructions: "Follow the review." };
const practising: Partial<ReadingRealtimeDependencies> = {
  // Spreads the fixture's own review and overrides only its status and points, so the practice has
  // a single sentence in hand.
  learningReview: () => inChat && { ...inChat, status: "practice", points: [point] },
  reviewTaskPolicy: () => ({ recognition: instructions, assessment: instructions, teaching: instructions }),
};
/**
 * Without `dispatchRecognition`, `carriesRecognition` is false for every tool, so calls are read
 * without a recognition.
 */
const plain = { freeChatPolicyMode: () => undefined, dispatchRecognition: undefined };
const daily = { compiled: () => true, connection: () => "daily", dispatch: async () => ({ ok: true }) };
const story = {
  compiled: () => true,
  connection: () => "story",
  segmentCompleted: () => true,
  discussionBreak: () => false,
  introduced() {},
  action() {},
  checkpoint() {},
};

test.each([
  ["free chat", () => freeChat({ profileGuidance: () => true }, freeChatTools())],
  ["free chat without a recognition", () => freeChat(plain, [plainTool])],
  ["a practice", () => freeChat(practising, freeChatTools())],
  [
    "an article",
    () =>
      playedConnection({ daily }, dailyRealtimeTools(), (event, turn) =>
        mobileDailyResponse("Read.", event, undefined, turn, "daily"),
      ),
  ],
  ["a story", () => playedConnection({ story }, compiledStoryTools(), (event, turn) => toldStory(event, turn))],
])("in %s every answer leads to the next take or to a reason, and known words are saved", async (_case, connect) => {
  const take = async (seed: number) => {
    const luck = gameDice(seed);
    const played = connect();
    played.take();
    // Ends when an answer has brought no new request: after answering request 1, a length still at
    // 1 stops the loop, a length of 2 goes round again.
    for (let answered = 0; answered < played.requests().length; ) {
      answered = played.requests().length;
      const { output_modalities: modalities, tools = [] } = played.request();
      const tool = modalities?.includes("text") && luck.pick(tools);
      if (tool) played.call(tool.name ?? "", record(written(tool.parameters ?? {}, luck, 1 / 60)) ?? {});
      else played.speak("I see.");
      await settled();
    }
    const { client, reports, saved, session } = played;
    client.acknowledgeReview("turn-1");
    // Both ways round: input that is open after an error fails as much as input that stays shut
    // without one.
    expect(client.inputReady, `${seed}: ${reports}`).toBe(!reports.some((report) => report.startsWith("error")));
    client.close();
    // Exactly one save when the first turn has the learner's words, none when it has not, so a
    // double save fails too.
    if (session.freeChat) expect(saved.length, `${seed}`).toBe(client.turns[0]?.user ? 1 : 0);
  };
  // The takes overlap, but each has its own dice and connection, so a seed in a failure message
  // names one take.
  await Promise.all(Array.from({ length: 300 }, (_, seed) => take(seed)));
});
