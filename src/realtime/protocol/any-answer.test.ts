import { expect, test } from "vitest";
import { freeChatTools } from "../../../backend/speech-model/session-tools";
import { type JsonRecord, record } from "../../common/read-json";
import { dailyRealtimeTools, mobileDailyResponse } from "./daily-protocol";
import { freeChat, playedConnection, settled } from "./played-connection.fixture";
import { compiledStoryTools, mobileStoryResponse } from "./story-protocol";
import type { ReadingRealtimeDependencies } from "./turn-client-types";

type Dice = <Value>(values: readonly Value[]) => Value;

/** Picks by chance, and the same again for the same seed. */
function dice(seed: number): Dice {
  let state = seed;
  return (values) => {
    state = (Math.imul(state, 1_103_515_245) + 12_345) >>> 0;
    return values[(state >>> 8) % values.length] as (typeof values)[number];
  };
}

/** What a model might write for a schema: mostly what it asks for, now and then something else. */
function written(schema: JsonRecord, pick: Dice): unknown {
  if (pick([...Array(60).keys()]) === 0) return pick([null, "", 7, [], {}]);
  const branches = schema.anyOf ?? schema.oneOf;
  if (Array.isArray(branches)) return written(pick(branches), pick);
  if ("const" in schema) return schema.const;
  if (Array.isArray(schema.enum)) return pick(schema.enum);
  switch (pick([schema.type].flat())) {
    case "object":
      return Object.fromEntries(
        Object.entries(record(schema.properties) ?? {}).map(([name, field]) => [
          name,
          written(record(field) ?? {}, pick),
        ]),
      );
    case "array":
      return pick([0, 0, 1]) < Number(schema.maxItems ?? 1) ? [written(record(schema.items) ?? {}, pick)] : [];
    case "string":
      return "I go there.";
    case "boolean":
      return pick([true, false]);
    case "null":
      return null;
    default:
      return 1;
  }
}

const point = { sourceId: "u_1", original: "I go there.", improved: "I went there.", explanation: "Past." };
const inChat = freeChat().session.learningReview?.();
const instructions = { instructions: "Follow the review." };
const practising: Partial<ReadingRealtimeDependencies> = {
  learningReview: () => inChat && { ...inChat, status: "practice", points: [point] },
  reviewTaskPolicy: () => ({ recognition: instructions, assessment: instructions, teaching: instructions }),
};
const plain = { freeChatPolicyMode: () => undefined, dispatchRecognition: undefined };
const plainTool = { type: "function", name: "set_reading_extensions", parameters: { type: "object", properties: {} } };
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
  [
    "a story",
    () =>
      playedConnection({ story }, compiledStoryTools(), (event, turn) =>
        mobileStoryResponse("Tell.", event, turn, "story", 0, "reply", false),
      ),
  ],
])("in %s every answer leads to the next take or to a reason, and known words are saved", async (_case, connect) => {
  const take = async (seed: number) => {
    const pick = dice(seed);
    const played = connect();
    played.take();
    for (let answered = 0; answered < played.requests().length; ) {
      answered = played.requests().length;
      const { output_modalities: modalities, tools = [] } = played.request();
      const tool = modalities?.includes("text") && pick(tools);
      if (tool) played.call(tool.name ?? "", record(written(tool.parameters ?? {}, pick)) ?? {});
      else played.speak("I see.");
      await settled();
    }
    const { client, reports, saved, session } = played;
    client.acknowledgeReview("turn-1");
    expect(client.inputReady, `${seed}: ${reports}`).toBe(!reports.some((report) => report.startsWith("error")));
    client.close();
    if (session.freeChat) expect(saved.length, `${seed}`).toBe(client.turns[0]?.user ? 1 : 0);
  };
  await Promise.all(Array.from({ length: 300 }, (_, seed) => take(seed)));
});
