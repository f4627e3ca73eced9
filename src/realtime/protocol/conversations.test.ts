/*
 * Plays scripted talks between the turn client and a scripted speech model, with no network, and
 * checks what is asked for, said and saved. `converse` ties the two into a loop: what the client
 * sends goes to the model, and the model's answers go back into `client.handle`, which may send
 * again. The callbacks write into shared lists (`sent`, `saved`, `reports`) that the tests read
 * after a take. `freeChat` adds the settings of a free chat, while the daily and story tests call
 * `converse` with settings of their own. Some tests change a captured variable between steps, so
 * the order of their lines matters.
 */
import { expect, test, vi } from "vitest";
import { type PlayedTurn, playedTalk, type ScriptedCall } from "../../../backend/speech-model/script";
import { ScriptedModel } from "../../../backend/speech-model/scripted-model";
import { freeChatTools } from "../../../backend/speech-model/session-tools";
import type { FreeChatCard } from "../../learning/cards/practice-modes";
import { emptyReviewPractice } from "../../learning/review/practice-attempts";
import type { FreeChatReviewContext } from "../../learning/review/review-records";
import { dailyRealtimeTools, mobileDailyResponse } from "./daily-protocol";
import { quietReview, toldStory } from "./played-connection.fixture";
import type { RealtimeEvent, RealtimeTool, SentEvent } from "./realtime-event";
import type { RecognitionExecution } from "./recognition/recognition-contract";
import { compiledStoryTools } from "./story-protocol";
import { ReadingRealtimeClient } from "./turn-client";
import type { ReadingRealtimeDependencies, ReadingTurn, SpokenPreferenceReceipt } from "./turn-client-types";

// Whole conversations: the real client against the speech model that also answers browsers.

const overTheWire = (event: RealtimeEvent): RealtimeEvent => JSON.parse(JSON.stringify(event));

/**
 * What a test can set over the defaults of `converse`. The two fields named here are taken out
 * before the rest is spread into the client's dependencies.
 */
type Setting = Partial<ReadingRealtimeDependencies> & {
  /** What the voice session makes of an event on its way out. */
  rewrite?(event: SentEvent, client: ReadingRealtimeClient): SentEvent;
  /**
   * The text handed to `playedTalk` as the opening. Only the story test sets it.
   */
  opening?: string;
};

/**
 * Starts a talk: builds model and client around the same lists, then lets the client handle the
 * model's opening events before the test gets the returned helpers.
 */
function converse(turns: PlayedTurn[], tools: RealtimeTool[], { rewrite, opening = "", ...setting }: Setting) {
  const session = { instructions: "Be kind.", tools, audio: { output: { speed: 1 } } };
  const model = new ScriptedModel({ ...playedTalk(turns, () => opening), session });
  const sent: RealtimeEvent[] = [];
  const saved: ReadingTurn[] = [];
  const reports: string[] = [];
  let ids = 0;
  const client = new ReadingRealtimeClient({
    async send(event) {
      // The rewrite comes before the copy, so both `sent` and the model get the event in its final
      // form. The JSON round trip drops keys whose value is undefined, and later changes to the
      // client's own objects can't reach what was recorded.
      const written = overTheWire(rewrite?.(event, client) ?? event);
      sent.push(written);
      const answers = model.receive(written, new AbortController().signal);
      // The client's handling is not awaited, so the next answer can arrive while an earlier one
      // is still being worked on. A new signal for each event means that nothing here aborts an
      // answer.
      for await (const answer of answers) void client.handle(overTheWire(answer));
    },
    // Ids count up from `turn-1` within one talk, which is why a test can name the id it expects.
    id: () => `turn-${++ids}`,
    changed: () => {},
    completed(turn) {
      saved.push(turn);
      // Put off to a microtask, so the acknowledgement reaches the client only after its
      // `completed` callback has returned, as an answer to a save would.
      queueMicrotask(() => client.acknowledgeReview(turn.id));
    },
    // Statuses, errors and notices go into one list, so tests can check their order among each
    // other and `take` needs to look at one place only.
    status: (status) => reports.push(status),
    error(message) {
      reports.push(message);
      client.close();
    },
    recoverableError: (notice) => reports.push(notice),
    instructions: () => "Be kind.",
    ...setting,
  });
  for (const event of model.open()) client.handle(event);
  return {
    model,
    client,
    saved,
    reports,
    sent,
    /** Lets the learner speak, and waits until the coach has answered and the turn is saved. */
    async take(): Promise<ReadingTurn | undefined> {
      // Only reports added after this point count, so the "ready" of an earlier take can't end the
      // wait for this one.
      const before = reports.length;
      client.commitAudio();
      // The wait ends once the newest report is something other than thinking or speaking. That
      // may be "ready", but also an error or a notice, so takes that fail come back too and can be
      // checked.
      await vi.waitFor(() => expect(reports.slice(before).at(-1)).not.toMatch(/^(thinking|speaking)$/), {
        interval: 1,
      });
      return saved.at(-1);
    },
    // Gives one entry for each `response.create`, undefined where the key is absent. The list
    // therefore shows the number and order of the requests as well as their phases.
    requests: (key = "free_chat_phase") =>
      sent.flatMap(({ type, response }) => (type === "response.create" ? [response?.metadata?.[key]] : [])),
    outputs: () =>
      sent.flatMap(({ item }) => (item?.type === "function_call_output" ? [JSON.parse(item.output ?? "")] : [])),
  };
}

/**
 * A turn for the script. `calls` holds the values for the model's calls by their place in the
 * turn: with `[{ flow: undefined }]` the first call lacks `flow`, and a second call gets no values
 * of its own.
 */
const turn = (learner: string, calls: ScriptedCall["values"][] = [], coach = "I see."): PlayedTurn => ({
  learner,
  call: (_request, place) => ({ values: calls[place] }),
  coach: () => coach,
});

/**
 * The values of a call that recognises one intent. The evidence should be words from the learner's
 * turn; the tests here quote them exactly.
 */
const wish = (id: string, parameters: object, evidence: string) => ({
  recognition: { intent: { id, parameters, evidence }, needsClarification: false, signals: [], profileFacts: [] },
});

/**
 * The review state in which no sentence is being practised yet. Its source `u_1` is the one that
 * the review test's point and practice call refer to.
 */
const chatting = {
  ...quietReview,
  sources: [{ id: "u_1", scope: "history", position: 0, content: "I go to the park yesterday." }],
} satisfies FreeChatReviewContext;

/**
 * The outcome when the learner asked the program for nothing. `receipt` falls back on it, and the
 * daily test hands it out itself.
 */
const noRequest: RecognitionExecution = {
  routing: { status: "no_intent", handler: null, reason: null },
  program: { outcome: "no_business_intent" },
};

/**
 * The reply to a dispatch. It carries the request id that it was given, so the prepared answer
 * belongs to the same request.
 */
const receipt = (requestId: string, recognitionExecution = noRequest): SpokenPreferenceReceipt => ({
  ok: true,
  persisted: false,
  recognitionExecution,
  conversationReply: { requestId, status: "prepared", instructions: "Answer in one sentence." },
});

/**
 * A free chat with working defaults. `setting` is spread last, so a test replaces just the
 * dependencies it cares about, such as `dispatchRecognition`.
 */
function freeChat(turns: PlayedTurn[], setting: Setting = {}) {
  return converse(turns, freeChatTools(), {
    freeChat: true,
    freeChatPolicyMode: () => "min-v1",
    freeChatRecognitionInstructions: () => "Recognise.",
    freeChatConversationInstructions: () => "Talk.",
    cardSearchVersion: () => 3,
    searchCards: vi.fn(),
    learningReview: () => chatting,
    reviewTaskPolicy: () => reviewTaskPolicy,
    dispatchRecognition: async (requestId) => receipt(requestId),
    ...setting,
  });
}

const reviewTaskPolicy = {
  recognition: { instructions: "Recognise the try." },
  assessment: { instructions: "Assess the try." },
  teaching: { instructions: "Teach." },
};

test("without a recognition contract, a take is heard, answered and saved", async () => {
  const parameters = {
    type: "object",
    properties: { extensions: { type: "array" }, requested: { type: "boolean" } },
    required: ["extensions", "requested"],
  };
  // This tool has no `recognition` field, and the talk is set up through `converse` directly,
  // without the policy and dispatch settings that `freeChat` would add.
  const reading = { type: "function" as const, name: "set_reading_extensions", parameters };
  const chat = converse([turn("I like trains.", [], "Why?")], [reading], {
    freeChat: true,
    cardSearchVersion: () => 3,
  });
  expect(await chat.take()).toMatchObject({ user: "I like trains.", assistant: "Why?" });
  expect(chat.reports).toEqual(["thinking", "speaking", "ready"]);
});

test("learner and coach talk, by voice and by typing", async () => {
  const chat = freeChat([turn("I like trains.", [], "Why do you like them?"), turn("", [], "That's true.")]);
  expect(await chat.take()).toMatchObject({ user: "I like trains.", assistant: "Why do you like them?" });
  // Typed words don't go through `take`, which commits audio, so the test waits for the second
  // saved turn instead.
  chat.client.sendText("They are quiet.");
  await vi.waitFor(() => expect(chat.saved).toHaveLength(2));
  expect(chat.saved[1]).toMatchObject({ user: "They are quiet.", assistant: "That's true." });
  // Two requests for each turn: a silent one for the metadata, then one for the answer.
  expect(chat.requests()).toEqual(["metadata", "answer", "metadata", "answer"]);
  expect(chat.outputs()).toMatchObject([{ ok: true }, { ok: true }]);
});

test("a call with a field too few is asked for once more", async () => {
  // The undefined value takes `flow` out of the first call only. The second call is complete, so
  // there are two metadata requests before the answer.
  const chat = freeChat([turn("Hello.", [{ flow: undefined }])]);
  expect(await chat.take()).toMatchObject({ user: "Hello.", assistant: "I see." });
  expect(chat.requests()).toEqual(["metadata", "metadata", "answer"]);
  const [refused] = chat.outputs();
  expect(refused.ok).toBe(false);
  // The error is itself JSON inside the JSON of the output, so it is parsed a second time.
  expect(JSON.parse(refused.error).issues[0].path).toBe("flow");
});

test("only the learner's words are asked for when they alone are missing", async () => {
  const chat = freeChat([turn("Hello.", [{ latestLearnerText: undefined }])]);
  expect(await chat.take()).toMatchObject({ user: "Hello.", assistant: "I see." });
  const [, repair] = chat.sent.filter(({ type }) => type === "response.create");
  // With `conversation` set to "none" the repair stays out of the conversation's history. The
  // match also demands that the repair tool is the only one offered.
  expect(repair?.response).toMatchObject({ conversation: "none", tools: [{ name: "repair_learner_caption" }] });
});

test("a sentence is reviewed and practised over two turns", async () => {
  const improved = "I went to the park yesterday.";
  const point = {
    sourceId: "u_1",
    original: "I go to the park yesterday.",
    improved,
    explanation: "Yesterday needs the past.",
  };
  const progress = emptyReviewPractice();
  const practising: FreeChatReviewContext = {
    ...chatting,
    status: "practice",
    points: [point],
    promptMode: "repeat",
    progress: [progress],
    sources: [],
  };
  // The basis for an assessment holds the point without its explanation, so that field is taken
  // out here.
  const { explanation: _explanation, ...target } = point;
  const reviewAssessmentBasis = { index: 0, ...target, promptMode: "repeat", modelProvided: false, progress };
  const routing = { status: "routed", handler: "applyFreeChatReview", reason: null } as const;
  // Both `learningReview` and `dispatchRecognition` read this variable when they are called.
  // Changing it between the takes moves the talk from finding a sentence to practising it.
  let review: FreeChatReviewContext = chatting;

  const chat = freeChat(
    [
      turn("Can we review?", [wish("request_review", { source: null }, "Can we review?")], improved),
      turn(
        improved,
        [
          wish("practice_review", { quote: improved, source: "u_1" }, improved),
          {
            action: "next",
            attempt: { kind: "independent_success", quote: improved, requested: false, application: null },
          },
        ],
        "Well done.",
      ),
    ],
    {
      learningReview: () => review,
      // The basis is added only while practising. In the first take the spread of `false` adds
      // nothing.
      dispatchRecognition: async (requestId) =>
        receipt(requestId, {
          routing,
          program: { outcome: "native_review_pending", ...(review === practising && { reviewAssessmentBasis }) },
        }),
      prepareReview: async () => ({
        learningReview: { ...chatting, history: { proposedPoints: [] } },
        sessionInstructions: "Review.",
        reviewTaskPolicy,
        reviewDecision: { action: "accept", requested: true, points: [point], attempt: null, practiceMode: null },
      }),
    },
  );
  expect(await chat.take()).toMatchObject({ assistant: improved, review: { action: "accept", points: [point] } });
  // Must stand between the takes: the second one has to start from a review that already holds the
  // accepted point.
  review = practising;
  expect(await chat.take()).toMatchObject({
    user: improved,
    assistant: "Well done.",
    review: { action: "next", attempt: { kind: "independent_success" } },
  });
  // The first take makes two requests, recognition without a review phase and then teaching. The
  // second makes three, since the learner's try is recognised and assessed before the coach
  // teaches.
  expect(chat.requests("review_phase")).toEqual([undefined, "teaching", "recognition", "assessment", "teaching"]);
  expect(chat.requests("review_request_index")).toEqual([undefined, "1", "2", "3", "4"]);
  expect(chat.client.reviewPending).toBe(false);
});

test("cards are found for what the learner asks, and one is offered", async () => {
  const words = "Is there something about a train trip?";
  const query = {
    query: "train trip",
    mode: "role_play",
    unseenOnly: false,
    subjects: ["travel"],
    excludedSubjects: [],
  };
  const card: FreeChatCard = {
    id: "topic:42",
    kind: "topic",
    title: "A train trip",
    description: "Talk about a trip.",
    practiceMode: "role_play",
  };
  const searchCards = vi.fn(async () => ({
    sessionInstructions: "Offer.",
    cards: [card],
    spokenCardInvitation: "We can try a role play.",
  }));
  const routing = { status: "routed", handler: "freeChatCardSearch", reason: null } as const;
  // The model's first call asks for content, its second picks `C1`, and then it speaks. The pick
  // can only follow the search, which gives the card that short name.
  const chat = freeChat(
    [
      turn(
        words,
        [wish("request_content", query, words), { extensions: ["C1"], requested: true }],
        "How about this one?",
      ),
    ],
    {
      searchCards,
      dispatchRecognition: async (requestId) =>
        receipt(requestId, { routing, program: { outcome: "native_search_pending" } }),
      prepareOperationResult: async (requestId) => ({
        ok: true,
        operationReply: { requestId, phase: "result", status: "prepared", instructions: "Tell what was found." },
      }),
    },
  );
  // The model chose `C1`, but the turn is saved with the card's real id, `topic:42`.
  expect(await chat.take()).toMatchObject({ user: words, extensions: ["topic:42"], requestedContent: true });
  expect(searchCards).toHaveBeenCalledExactlyOnceWith({ ...query, requested: true }, "turn-1", 1);
  expect(chat.outputs()[0].cards).toMatchObject([{ id: "C1", title: "A train trip" }]);
  // Of the three requests only the middle one, where the card is picked, carries a decision.
  expect(chat.requests("free_chat_decision")).toEqual([undefined, "selection", undefined]);
  expect(chat.sent.at(-1)?.response?.instructions).toContain("APPLICATION CARD DELIVERY DATA");
});

test("a turn that can't be understood keeps the learner's words, and the next take works", async () => {
  // Both calls of the first turn lack `flow`, so the repair fails as well and no third call is
  // asked for.
  const chat = freeChat([turn("Hello.", [{ flow: undefined }, { flow: undefined }]), turn("Once more.")]);
  expect(await chat.take()).toMatchObject({ user: "Hello.", assistant: "", unassessed: "assessment_unavailable" });
  expect(chat.outputs().map(({ ok }) => ok)).toEqual([false, false]);
  // "speaking" is absent because no reply was requested. The notice comes through
  // `recoverableError`, which leaves the client open for the next take.
  expect(chat.reports).toEqual([
    "thinking",
    "ready",
    "The AI returned incomplete response data. Your words are waiting to be saved; this turn was not assessed.",
  ]);
  expect(await chat.take()).toMatchObject({ user: "Once more.", assistant: "I see." });
});

test("a broken reply ends the connection and keeps what both have said", async () => {
  const chat = freeChat([turn("Hello.")]);
  chat.model.misbehave("failed_reply");
  const kept = { user: "Hello.", assistant: "I ", partialReply: true, unassessed: "assessment_unavailable" };
  expect(await chat.take()).toMatchObject(kept);
  expect(chat.reports).toContain("The answer was interrupted. Please try again.");
  // The `error` callback in `converse` closes the client, so it takes no more input.
  expect(chat.client.inputReady).toBe(false);
});

test("a question about an article is answered by the backend's rules of the moment", async () => {
  let execution: RecognitionExecution | undefined;
  let requests = 0;
  const daily = converse([turn("Why is it cold?", [], "Because of the wind.")], dailyRealtimeTools(), {
    // `execution` is read anew for every event sent. It is undefined for the recognition request
    // and set by `dispatch` before the speech request. The counter rises only for
    // `response.create`, so these two get the indexes 1 and 2.
    rewrite: (event, client) =>
      mobileDailyResponse(
        "Answer.",
        event,
        execution,
        client.turns.at(-1),
        "daily",
        event.type === "response.create" ? ++requests : undefined,
      ),
    daily: {
      compiled: () => true,
      connection: () => "daily",
      async dispatch() {
        execution = noRequest;
        return { ok: true, recognitionExecution: execution };
      },
    },
  });
  await daily.client.refreshDailyContext({ instructions: "A new day.", speed: 1, tools: dailyRealtimeTools() });
  expect(await daily.take()).toMatchObject({ user: "Why is it cold?", assistant: "Because of the wind." });
  expect(daily.requests("daily_phase")).toEqual(["recognition", "speech"]);
  // Shows that the outcome of the dispatch reached the spoken request; without it
  // `programExecution` would be null. The text match relies on the order of the keys.
  expect(daily.sent.at(-1)?.response?.instructions).toContain('"phase":"spoken_reply","programExecution":{"routing"');
});

test("a story opens, stops when it is asked to and goes on", async () => {
  const actions: string[] = [];
  let phase: "introduction" | "reply" = "introduction";
  const pause = wish("control_playback", { action: "pause" }, "Stop please.");
  const story = converse([turn("Stop please.", [pause], "All right.")], compiledStoryTools(), {
    opening: "Let's hear about a cat.",
    // `phase` is read at each send, so it must not change before the introduction is over.
    rewrite: (event, client) => toldStory(event, client.turns.at(-1), phase),
    story: {
      compiled: () => true,
      connection: () => "story",
      segmentCompleted: () => false,
      discussionBreak: () => false,
      introduced: () => actions.push("introduced"),
      action: (action) => actions.push(action),
      checkpoint: ({ assistant }) => actions.push(assistant),
    },
  });
  story.client.startIntroduction("A cat and a dog.");
  // The opening's text is recorded before the story counts as introduced.
  await vi.waitFor(() => expect(actions).toEqual(["Let's hear about a cat.", "introduced"]));
  phase = "reply";
  expect(await story.take()).toMatchObject({ user: "Stop please.", assistant: "All right." });
  expect(actions.at(-1)).toBe("pause");
});
