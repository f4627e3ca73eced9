// Every kind of silent request, as the turn client really sends it.
import { createBackend } from "../../backend/backend";
import { connectionInstructions } from "../../backend/free-chat/instructions";
import { freeChatTools } from "../../backend/speech-model/session-tools";
import type { JsonRecord } from "../../src/common/read-json";
import { freeChatFindCardsTool } from "../../src/learning/cards/card-search-tool";
import { emptyReviewPractice } from "../../src/learning/review/practice-attempts";
import { freeChatReviewParameters } from "../../src/learning/review/review-decision-tool";
import {
  FREE_CHAT_CARD_REVIEW_REQUEST,
  FREE_CHAT_DUE_REVIEW_REQUEST,
  type FreeChatReviewContext,
} from "../../src/learning/review/review-records";
import { closedObject } from "../../src/learning/tool-schema";
import { dailyRealtimeTools, mobileDailyResponse } from "../../src/realtime/protocol/daily-protocol";
import {
  freeChat,
  NO_RECOGNITION,
  playedConnection,
  quietReview,
  settled,
} from "../../src/realtime/protocol/played-connection.fixture";
import type { RealtimeTool } from "../../src/realtime/protocol/realtime-event";
import { reviewAssessmentBasis } from "../../src/realtime/protocol/requests/review-tool-schemas";
import { compiledStoryTools, mobileStoryResponse } from "../../src/realtime/protocol/story-protocol";
import type { ReadingRealtimeDependencies } from "../../src/realtime/protocol/turn-client-types";

type Session = Partial<ReadingRealtimeDependencies>;
type Played = ReturnType<typeof playedConnection>;
type Step = (played: Played) => void;

const READING = "set_reading_extensions";
const backend = connectionInstructions(createBackend(), "learner");

const point = {
  sourceId: "u_1",
  original: "I go to the park yesterday.",
  improved: "I went to the park yesterday.",
  explanation: "Yesterday needs the past.",
};
const practice: FreeChatReviewContext = {
  ...quietReview,
  status: "practice",
  points: [point],
  promptMode: "repeat",
  progress: [emptyReviewPractice()],
};
const prepared = { ...quietReview, history: { proposedPoints: [] } };
const card = { id: "topic:42", kind: "topic" as const, title: "A train trip", description: "A trip." };

const chat: Session = {
  instructions: () => backend.sessionInstructions,
  profileGuidance: () => true,
  interestLearning: () => true,
  directReviewStart: () => true,
  searchCards: async () => ({ sessionInstructions: backend.sessionInstructions, cards: [card] }),
  prepareReview: async () => ({ learningReview: prepared, sessionInstructions: backend.sessionInstructions }),
};

/** A chat whose turns are recognised, with the instructions that the backend prepares. */
const recognising: Session = {
  ...chat,
  freeChatRecognitionInstructions: () => backend.recognitionInstructions,
  reviewTaskPolicy: () => backend.reviewTaskPolicy,
  dispatchRecognition: async (requestId) => ({
    ok: true,
    conversationReply: { requestId, status: "prepared", instructions: "Answer." },
    recognitionExecution: {
      routing: { status: "routed", handler: "applyFreeChatReview" },
      program: { outcome: "native_review_pending", reviewAssessmentBasis: reviewAssessmentBasis(practice) },
    },
  }),
};

/** The same where the app writes the instructions itself. */
const recognisingByApp: Session = {
  ...recognising,
  freeChatPolicyMode: () => undefined,
  reviewTaskPolicy: () => undefined,
};

/** A chat in which the model itself decides about cards and reviews. */
const deciding: Session = { ...chat, freeChatPolicyMode: () => undefined, dispatchRecognition: undefined };

const decision = closedObject(
  { extensions: { type: "array" }, requested: { type: "boolean" }, review: freeChatReviewParameters },
  ["extensions", "requested", "review"],
);
const decidingTools: RealtimeTool[] = [
  { type: "function", name: READING, parameters: decision },
  freeChatFindCardsTool(2),
];

const take: Step = (played) => played.take();
const press =
  (request: string): Step =>
  ({ client }) =>
    client.sendText(request, "extension");
const call =
  (name: string, values: JsonRecord): Step =>
  (played) =>
    played.call(name, { latestLearnerText: "Please.", ...values });
const wrongCall = call("no_such_tool", {});

const wish = (id: string, parameters: JsonRecord, more: JsonRecord = { flow: "continuing" }) => {
  const intent = { id, parameters, evidence: "Please." };
  return call(READING, { ...more, recognition: { ...NO_RECOGNITION, intent } });
};

const query = { query: "train", mode: "any", subjects: [], excludedSubjects: [], unseenOnly: false };
const search = (subject: string) => call("find_free_chat_cards", { ...query, query: subject, requested: true });
const tried = wish("practice_review", { quote: point.improved, source: point.sourceId }, {});

type Chat = { session: Session; tools: RealtimeTool[]; search: Step; wrongSearch: Step };

const recognised = {
  tools: freeChatTools(),
  search: wish("request_content", query),
  wrongSearch: wish("open_content", { title: "a".repeat(300) }),
};
const decided = { tools: decidingTools, search: search("train"), wrongSearch: search("") };

const chats: Record<string, Chat> = {
  "recognised by the backend's rules": { session: recognising, ...recognised },
  "recognised by the app's rules": { session: recognisingByApp, ...recognised },
  "a tool for each decision": { session: deciding, ...decided },
  "one tool for every decision": { session: { ...deciding, cardSearchVersion: () => 2 }, ...decided },
};

const reviewing = (review: FreeChatReviewContext): Session => ({ learningReview: () => review });
const invited = reviewing({ ...quietReview, status: "offered" });

const moments = (chat: Chat): Record<string, [Session, ...Step[]]> => ({
  "a take": [{}, take],
  "no cards to search": [{ cardSearchEnabled: () => false }, take],
  "words that are missing": [{}, take, call(READING, { latestLearnerText: "" })],
  "an open invitation": [invited, take],
  "the review of a card": [invited, press(FREE_CHAT_CARD_REVIEW_REQUEST)],
  "a prepared review": [{}, press(FREE_CHAT_DUE_REVIEW_REQUEST)],
  "a try": [reviewing(practice), take, tried],
  "found cards": [{}, take, chat.search],
  "a wrong search": [{}, take, chat.wrongSearch],
});

const story = (compiled: boolean): Session => ({
  story: {
    compiled: () => compiled,
    connection: () => "story",
    segmentCompleted: () => false,
    discussionBreak: () => false,
    introduced: () => {},
    action: () => {},
    checkpoint: () => {},
  },
});
const daily: Session = {
  daily: { compiled: () => true, connection: () => "daily", dispatch: async () => ({ ok: true }) },
};
const readingTool = (...fields: string[]): RealtimeTool => {
  const properties = Object.fromEntries(fields.map((field) => [field, { type: "string" }]));
  return { type: "function", name: READING, parameters: closedObject(properties, fields) };
};
const compiled = backend.recognitionInstructions;

/** Stories and articles; a compiled one is sent with the backend's instructions in place of the app's. */
const readings: Record<string, Parameters<typeof playedConnection>> = {
  "a story": [{ ...chat, ...story(false) }, [readingTool("storyAction", "extensions")]],
  "an article": [chat, [readingTool("extensions")]],
  "a compiled story": [
    story(true),
    compiledStoryTools(),
    (event, turn) => mobileStoryResponse(compiled, event, turn, "story", 0, "reply", false),
  ],
  "a compiled article": [
    daily,
    dailyRealtimeTools(),
    (event, turn) => mobileDailyResponse(compiled, event, undefined, turn, "daily"),
  ],
};

export type SilentRequest = { name: string; instructions: string; tools: RealtimeTool[]; answers: string[] };

/** The silent requests of a play, each with what the model read of its calls before. */
async function requestsOf(name: string, played: Played, steps: Step[]): Promise<SilentRequest[]> {
  for (const step of [...steps, wrongCall]) {
    step(played);
    await settled();
  }
  const requests: SilentRequest[] = [];
  let answers: string[] = [];
  for (const { type, item, response } of played.sent) {
    if (item?.type === "function_call_output") answers.push(String(JSON.parse(item.output ?? "").error ?? ""));
    if (type !== "response.create" || !response?.output_modalities?.includes("text")) continue;
    const { instructions = "", tools = [] } = response;
    requests.push({ name: `${name}, request ${requests.length + 1}`, instructions, tools, answers });
    answers = [];
  }
  return requests;
}

export async function silentRequests(): Promise<SilentRequest[]> {
  const requests: SilentRequest[] = [];
  for (const [kind, chat] of Object.entries(chats)) {
    for (const [moment, [session, ...steps]] of Object.entries(moments(chat))) {
      const played = freeChat({ ...chat.session, ...session }, chat.tools);
      requests.push(...(await requestsOf(`${kind}: ${moment}`, played, steps)));
    }
  }
  for (const [kind, connection] of Object.entries(readings)) {
    requests.push(...(await requestsOf(kind, playedConnection(...connection), [take])));
  }
  return requests;
}
