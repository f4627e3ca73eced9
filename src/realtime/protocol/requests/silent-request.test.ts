/*
 * Plays turns on a simulated connection and checks the silent requests that come out: which tools
 * are offered and forced, their limits, fields and instructions. The tests vary the session's
 * dependencies and its tools, let the learner type or speak, and read the requests, reports and
 * saved turns back from the connection. The shared constants hold a plain session tool, a review
 * in practice and the overrides that make a session behave like an older backend.
 */
import { expect, test } from "vitest";
import {
  FREE_CHAT_CARD_REVIEW_REQUEST,
  FREE_CHAT_DUE_REVIEW_REQUEST,
  type FreeChatReviewContext,
} from "../../../learning/review/review-records";
import { cardSearchTool, freeChat, playedConnection, recognisingTool, settled } from "../played-connection.fixture";
import type { RealtimeTool } from "../realtime-event";
import type { ReadingRealtimeDependencies } from "../turn-client-types";

const READING = "set_reading_extensions";
const REVIEW = "set_free_chat_review";
const SEARCH = "find_free_chat_cards";
const plain: RealtimeTool = {
  type: "function",
  name: READING,
  parameters: { type: "object", properties: { extensions: {}, requested: {} }, required: ["extensions", "requested"] },
};
/**
 * The review that the fixture supplies serves as a base; tests spread it and replace only what
 * they are about.
 */
const chat = freeChat().session.learningReview?.() as FreeChatReviewContext;
const point = {
  sourceId: "u_1",
  original: "I go.",
  improved: "I went.",
  explanation: "Past.",
  kind: "correction" as const,
};
const practice = { ...chat, status: "practice" as const, points: [point] };
/**
 * Without a policy mode and a dispatch for recognitions there is no single decision for
 * everything, so each decision gets its own tool. The first two rows of the table below show the
 * difference.
 */
const legacy = { freeChatPolicyMode: () => undefined, dispatchRecognition: undefined };

// Each row gives a title, the overrides of the session, its declared tools, the names expected in
// the request and the expected tool choice. The names are compared as a list, so their order
// counts too.
test.each<[string, Partial<ReadingRealtimeDependencies>, RealtimeTool[], string[], unknown]>([
  [
    "one decision for everything",
    {},
    [recognisingTool, cardSearchTool],
    [READING],
    { type: "function", name: READING },
  ],
  ["a tool for each decision", legacy, [plain], [READING, REVIEW, SEARCH], "required"],
  [
    "no search without a connection for it",
    { ...legacy, cardSearchEnabled: () => false },
    [plain],
    [READING, REVIEW],
    "required",
  ],
  [
    "only the review while one is offered",
    { ...legacy, learningReview: () => ({ ...chat, status: "offered" }) },
    [plain],
    [REVIEW, SEARCH],
    "required",
  ],
  [
    "the session's own tools without a review",
    { ...legacy, learningReview: () => null },
    [plain],
    [READING],
    "required",
  ],
  [
    "the session's own tools before reviews had one",
    { ...legacy, cardSearchVersion: () => 2 },
    [plain],
    [READING],
    "required",
  ],
])("free chat asks for %s", (_case, session, tools, names, choice) => {
  const played = freeChat(session, tools);
  played.client.sendText("Hello");
  expect(played.request().tools?.map((tool) => tool.name)).toEqual(names);
  expect(played.request()).toMatchObject({ tool_choice: choice, max_output_tokens: 2048, parallel_tool_calls: false });
});

test("a spoken take asks for the learner's words, a typed one doesn't", () => {
  // Looks at the first tool of the newest request, which is why the same connection can be asked
  // again after the spoken take.
  const fields = (played: ReturnType<typeof freeChat>) => played.request().tools?.[0]?.parameters;
  const played = freeChat(legacy, [plain]);
  played.client.sendText("Hello");
  expect(fields(played)?.properties).not.toHaveProperty("latestLearnerText");
  played.take();
  expect(fields(played)?.properties).toHaveProperty("latestLearnerText.maxLength", 4000);
  // The order is part of the check: first the two fixed fields, then what the turn always has to
  // give, and last the fields for the transcript and the preferences.
  expect(fields(played)?.required).toEqual([
    "extensions",
    "requested",
    "unseenOnly",
    "latestLearnerText",
    "preferenceUpdate",
  ]);
  // Outside free chat the learner's words have a limit of 500 characters instead of 4000.
  const story = playedConnection({}, [plain]);
  story.take();
  expect(fields(story)?.properties).toHaveProperty("latestLearnerText.maxLength", 500);
});

test("an assessment without a compiled recognition shows the point in hand, and nothing of the tools' prose", () => {
  // The policy has no recognition entry, so the practice starts at its assessment. The teaching
  // text is there to show that the request doesn't open with it.
  const teaching = { instructions: "Teach." };
  const policy = () => ({ assessment: { instructions: "Assess." }, teaching });
  const played = freeChat({ learningReview: () => practice, reviewTaskPolicy: policy });
  played.take();
  const { instructions, tools, metadata, input } = played.request();
  expect(instructions).toMatch(/^Assess\.\n\nAPPLICATION REVIEW TURN DATA:\n/);
  // Matches the JSON text itself, so the two keys have to stay side by side and in this order.
  expect(instructions).toContain('"explanation":"Past.","targetCategory":"correction"');
  expect(JSON.stringify(tools)).not.toContain('"description"');
  // The model is given the recorded audio by reference, as the only input.
  expect([metadata?.review_phase, input]).toEqual(["assessment", [{ type: "item_reference", id: "audio-1" }]]);
});

// Each row takes away one thing that the first request depends on. Instructions made of blanks
// count as missing, just like an empty text.
test.each<[string, Partial<ReadingRealtimeDependencies>, string]>([
  ["rules", { ...legacy, instructions: () => " " }, "Conversation rules are unavailable. Please reconnect."],
  [
    "a recognition",
    { freeChatRecognitionInstructions: () => "" },
    "Recognition preparation is unavailable. Please reconnect.",
  ],
  [
    "an assessment",
    { learningReview: () => practice },
    "Compiled Review assessment preparation is unavailable. Please reconnect.",
  ],
])("without %s nothing is asked and the connection ends", (_case, session, reason) => {
  const played = freeChat(session);
  played.client.sendText("Hello");
  expect(played.requests()).toEqual([]);
  expect(played.reports).toEqual([`error: ${reason}`]);
  // The learner's words are still saved, marked as unassessed, although no request went out.
  expect(played.saved).toMatchObject([{ user: "Hello", unassessed: "assessment_unavailable" }]);
});

test("a review that is due can start without a question to the model", async () => {
  // The prepared review brings a history, and that limits the next request to the review tool
  // alone.
  const played = freeChat({
    directReviewStart: () => true,
    prepareReview: async () => ({ learningReview: { ...chat, history: {} }, sessionInstructions: "Choose." }),
  });
  played.client.sendText(FREE_CHAT_DUE_REVIEW_REQUEST, "extension");
  // The preparation is asynchronous, so nothing may have been sent yet; the request appears only
  // once it has settled.
  expect(played.requests()).toEqual([]);
  await settled();
  expect(played.request()).toMatchObject({
    tools: [{ name: REVIEW }],
    tool_choice: { name: REVIEW },
    max_output_tokens: 4096,
  });
});

test("the review of a card accepts nothing but its start", () => {
  // An offered review would otherwise leave the card search on offer as well, as the table above
  // shows. The request to review a card is what forces the review tool here.
  const learningReview = () => ({ ...chat, status: "offered" as const });
  const played = freeChat({ ...legacy, learningReview }, [plain]);
  played.client.sendText(FREE_CHAT_CARD_REVIEW_REQUEST, "extension");
  expect(played.request().tool_choice).toEqual({ type: "function", name: REVIEW });
  const decline = { action: "decline", requested: true, focus: null };
  // The same refusal is played twice, and only the last report is checked: by then the turn is
  // given up as not assessed instead of the refusal being accepted.
  played.call(REVIEW, decline);
  played.call(REVIEW, decline);
  expect(played.reports.at(-1)).toMatch(/^notice: That turn was not assessed/);
});
