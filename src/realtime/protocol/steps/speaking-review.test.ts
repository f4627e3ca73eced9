/*
 * Plays whole speaking reviews through a fake connection: asking for one, trying a sentence,
 * having the try assessed and hearing the answer. A turn usually goes from recognition by the
 * model to a receipt from the backend, then to an assessment and to a teaching request. The tests
 * follow this path through request metadata, tool outputs and saved turns, and break it at
 * different points. The shared fixtures describe one sentence in practice, and the receipt's basis
 * has to agree with that state for a try to go on.
 */
import { expect, test } from "vitest";
import { freeChatTools } from "../../../../backend/speech-model/session-tools";
import { emptyReviewPractice } from "../../../learning/review/practice-attempts";
import type { FreeChatReviewContext } from "../../../learning/review/review-records";
import { freeChat, NO_RECOGNITION, plainTool, settled } from "../played-connection.fixture";
import { RECOGNITION_PREAMBLE, recognitionRealtimeTools } from "../recognition/recognition-tools";
import type { ReadingRealtimeDependencies, SpokenPreferenceReceipt } from "../turn-client-types";

const SENTENCE = "I go to the park yesterday.";
const POINT = {
  sourceId: "u_1",
  original: SENTENCE,
  improved: "I went to the park yesterday.",
  explanation: "Yesterday needs the past.",
};
const UNTRIED = emptyReviewPractice();
/**
 * What the backend must echo for the untried sentence. The client compares it in serialised form,
 * so a changed index, progress or even order of keys makes the try fail.
 */
const BASIS = {
  index: 0,
  sourceId: "u_1",
  original: POINT.original,
  improved: POINT.improved,
  promptMode: "repeat",
  modelProvided: false,
  progress: UNTRIED,
};
/**
 * Each phase has its own opening words, which lets a test tell from a request whose rules it
 * carries.
 */
const POLICY = {
  recognition: { instructions: "Recognise the try." },
  assessment: { instructions: "Assess the try." },
  teaching: { instructions: "Teach the sentence." },
};
/**
 * The fixture's ordinary context is the base for the history and practice states below, which
 * change only what they need.
 */
const chat = freeChat().session.learningReview?.() as FreeChatReviewContext;
const withSource = { ...chat, sources: [{ id: "u_1", scope: "history", position: 0, content: SENTENCE }] };
/**
 * Points and progress go by position: the one progress entry belongs to the one point.
 */
const practice = {
  ...chat,
  status: "practice" as const,
  points: [POINT],
  promptMode: "repeat" as const,
  progress: [UNTRIED],
};

/**
 * By default the receipt holds all that a try needs: the turn's own id, the review handler, the
 * pending outcome and the matching basis.
 */
const routed = (requestId: string, basis: object = BASIS): SpokenPreferenceReceipt => ({
  ok: true,
  persisted: false,
  conversationReply: { requestId, status: "prepared", instructions: "Answer." },
  recognitionExecution: {
    routing: { status: "routed", handler: "applyFreeChatReview", reason: null },
    program: { outcome: "native_review_pending", reviewAssessmentBasis: basis },
  },
});

/**
 * The session is spread last, so a test can replace the policy or the dispatch, or switch the
 * dispatch off with undefined.
 */
const reviewing = (session: Partial<ReadingRealtimeDependencies>) =>
  freeChat({ reviewTaskPolicy: () => POLICY, dispatchRecognition: async (id) => routed(id), ...session });

/**
 * The source names the sentence that the try is meant for; passing another id makes a try at the
 * wrong one.
 */
const tried = (source = "u_1") => ({
  ...NO_RECOGNITION,
  intent: { id: "practice_review", parameters: { quote: POINT.improved, source }, evidence: POINT.improved },
});
const recognise = (recognition: object = tried()) => ({ recognition, latestLearnerText: POINT.improved });
/**
 * The attempt comes without an application and asks for nothing, so a test varies just the kind of
 * try and where the practice goes next.
 */
const assess = (kind: string, action: string) => ({
  action,
  requested: false,
  points: [],
  attempt: { kind, quote: POINT.improved, requested: false, application: null },
  practiceMode: null,
});

const history = { proposedPoints: [] };
/**
 * The history belongs to a usable preparation. A case below leaves it out and expects the same
 * result as for a failed load.
 */
const prepared = {
  learningReview: { ...withSource, history },
  sessionInstructions: "Be kind.",
  reviewTaskPolicy: POLICY,
};
const accept = { action: "accept", requested: true, points: [POINT], attempt: null, practiceMode: null };

/**
 * Plays the learner's request up to the recognition call and leaves the preparation to the test,
 * which still has to wait for it.
 */
function askForReview(prepareReview: ReadingRealtimeDependencies["prepareReview"]) {
  const played = reviewing({ learningReview: () => withSource, prepareReview });
  played.take();
  const intent = { id: "request_review", parameters: { source: null }, evidence: "Can we review?" };
  played.call("set_reading_extensions", {
    recognition: { ...NO_RECOGNITION, intent },
    latestLearnerText: "Can we review?",
    flow: "continuing",
  });
  return played;
}

test("a review that the learner asks for begins with the sentence that the backend chose", async () => {
  const played = askForReview(async () => ({ ...prepared, reviewDecision: accept }));
  await settled();
  // The backend's decision leads straight to teaching, with no call in between in which the model
  // picks a sentence.
  expect(played.request()).toMatchObject({
    input: [],
    metadata: { review_phase: "teaching", review_request_index: "1" },
  });
  played.speak(POINT.improved);
  expect(played.saved).toMatchObject([{ review: { action: "accept", points: [POINT] } }]);
  // The spoken reply doesn't reopen the input by itself: a turn with a review waits until that
  // review is acknowledged.
  expect(played.client.inputReady).toBe(false);
  played.client.acknowledgeReview("turn-1");
  expect(played.client.inputReady).toBe(true);
});

test("a prepared review without rules of its own is taught by those of the connection", async () => {
  // The explicit undefined overrides the policy in the shared fixture, so the teaching text can
  // come only from the session.
  const played = askForReview(async () => ({ ...prepared, reviewTaskPolicy: undefined, reviewDecision: accept }));
  await settled();
  expect(played.request().instructions).toMatch(/^Teach the sentence\./);
});

test("without that choice the model picks from the prepared history", async () => {
  const played = askForReview(async () => prepared);
  await settled();
  // The model sees the source as R1 instead of its real id.
  expect(played.outputs()).toMatchObject([
    { ok: true, reviewPreparation: true, learningReview: { sources: [{ id: "R1" }] } },
  ]);
  expect(played.request()).toMatchObject({ tools: [{ name: "set_free_chat_review" }], max_output_tokens: 4096 });
  expect(played.request().instructions).toContain('"sources":[{"id":"R1"');
  const picked = { ...POINT, sourceId: "R1", kind: "correction", learning: null };
  played.call("set_free_chat_review", { ...accept, points: [picked], preferenceUpdate: null });
  // The model's R1 is turned back into u_1 before the turn keeps the review, so the short name
  // doesn't leave the exchange with the model.
  expect(played.client.turns).toMatchObject([{ review: { points: [{ sourceId: "u_1" }] } }]);
  expect(played.request().metadata?.review_phase).toBe("teaching");
});

// A rejected promise, a context without history and a decision to decline all end alike: the model
// gets one failed output and the talk goes on.
test.each([
  ["can't be prepared", () => Promise.reject(new Error("SPEAKING_REVIEW_BACKGROUND"))],
  ["came without its sources", async () => ({ ...prepared, learningReview: withSource })],
  ["ends in no review", async () => ({ ...prepared, reviewDecision: { ...accept, action: "decline", points: [] } })],
])("a history that %s is never mentioned", async (_case, prepareReview) => {
  const played = askForReview(prepareReview);
  await settled();
  expect(played.outputs()).toEqual([
    { ok: false, error: "Complete history could not be loaded. No review has started." },
  ]);
  // The text begins with the reply from the backend's receipt, so the conversation has something
  // to go on with although the review fell through.
  const { instructions } = played.request();
  expect(instructions).toMatch(/^Answer\.\nContinue the current subject naturally\. Never mention preparation/);
  expect(instructions).toContain('"operationResult":null');
  played.speak("Sure, what did you do today?");
  expect(played.saved).toMatchObject([{ assistant: "Sure, what did you do today?" }]);
  // No acknowledgement is needed here, because the turn ended without a review.
  expect(played.client.inputReady).toBe(true);
});

test("a try is recognised, confirmed by the backend, assessed and answered", async () => {
  const practiceTeaching = { index: 0, mode: "repeat" as const, text: "Say it after me." };
  const played = reviewing({ learningReview: () => ({ ...practice, practiceTeaching }) });
  played.client.recall("Yesterday is over, so we say went.");
  // The match stops at the first comma or quotation mark, so the recalled line shows up below as
  // "Yesterday is over" without its second half.
  const quoted = () => played.request().instructions?.match(/"(coachSaid|learnerSaid)":"[^",]*/g);
  played.take();
  expect(played.request()).toMatchObject({ metadata: { review_phase: "recognition" } });
  // The recognition request can quote the coach alone, as the learner's words aren't known before
  // the model has heard them.
  expect(quoted()).toEqual(['"coachSaid":"Yesterday is over']);
  // Cutting off the outer braces leaves a bare member, which can be found inside a larger object.
  expect(played.request().instructions).toContain(JSON.stringify({ practiceTeaching }).slice(1, -1));
  played.call("set_reading_extensions", recognise());
  await settled();
  expect(played.request()).toMatchObject({
    tools: [{ name: "set_free_chat_review" }],
    metadata: { review_phase: "assessment", review_request_index: "2" },
  });
  played.call("set_free_chat_review", assess("independent_success", "next"));
  await settled();
  expect(played.request()).toMatchObject({ output_modalities: ["audio"], metadata: { review_phase: "teaching" } });
  // By now the recognition has supplied the learner's words, so the teaching request quotes both
  // sides.
  expect(quoted()).toEqual(['"coachSaid":"Yesterday is over', `"learnerSaid":"${POINT.improved}`]);
  expect(played.client.turns).toMatchObject([{ user: POINT.improved, review: { action: "next" } }]);
});

test("whoever makes a mistake in a sentence of their own is asked for that one again, also when they ask something in between", async () => {
  const before = { ...practice, promptMode: "application" as const };
  const progress = { ...UNTRIED, attempts: 1, supported: 1 };
  // The session reads this variable at each call, so assigning to it later gives the next turn a
  // new practice state.
  let review = { ...before, progress: [progress] };
  const played = reviewing({
    learningReview: () => review,
    // The basis is built from the current progress. With a fixed one the second turn would fail,
    // since its progress has two attempts instead of one.
    dispatchRecognition: async (id) =>
      routed(id, { ...BASIS, promptMode: "application", progress: review.progress[0] }),
  });
  const toldAfter = async (kind: string) => {
    played.take();
    played.call("set_reading_extensions", recognise());
    await settled();
    played.call("set_free_chat_review", assess(kind, "none"));
    await settled();
    // Picks the one line of the instructions that is an object with a spoken part. If there is
    // none, the empty object leaves spoken undefined and the test fails when its mode is read.
    const { spoken, ...notes } = JSON.parse(/^\{.*"spoken".*$/m.exec(played.request().instructions ?? "")?.[0] ?? "{}");
    played.speak(POINT.improved);
    // Acknowledging frees the input, without which the second round couldn't begin.
    played.client.acknowledgeReview(played.client.turns.at(-1)?.id ?? "");
    return { practiceMode: spoken.practiceMode, ...notes };
  };
  expect(await toldAfter("needs_work")).toMatchObject({ practiceMode: "application" });
  // Adds the failed try by hand, as a backend would: one supported and one needing work make two
  // attempts.
  review = { ...before, progress: [{ ...progress, attempts: 2, needsWork: 1 }] };
  const lastTry = { kind: "needs_work", quote: POINT.improved };
  // The question changes how the reply is spoken but not the task: the prompt mode stays, and the
  // last try is still the mistake of the first round.
  expect(await toldAfter("clarification")).toMatchObject({
    practiceMode: "clarify",
    promptMode: "application",
    lastTry,
  });
});

test("a wish that can't be carried out is refused with the reason, and the sentence waits", async () => {
  const tellLearner = "The buttons on the side of your phone change the volume.";
  // The unsupported status makes the output a failure, and the program's text becomes its error.
  // The rest of the receipt is an ordinary one.
  const recognitionExecution = { routing: { status: "unsupported" as const }, program: { tellLearner } };
  const dispatchRecognition = async (id: string) => ({ ...routed(id), recognitionExecution });
  const played = reviewing({ learningReview: () => practice, dispatchRecognition });
  played.take();
  const parameters = { operation: "increase", value: null, target: "app_audio" };
  const intent = { id: "set_volume", parameters, evidence: "Louder, please." };
  played.call("set_reading_extensions", recognise({ ...NO_RECOGNITION, intent }));
  await settled();
  expect(played.outputs()).toEqual([{ ok: false, error: tellLearner }]);
  expect(played.request().instructions).toContain(tellLearner);
});

/**
 * All three attempts needed work, so the sentence has no success to its name.
 */
const exhausted = { ...practice, progress: [{ ...UNTRIED, attempts: 3, needsWork: 3 }] };

test.each([
  ["another try", "continue_requested", "none"],
  ["the next sentence", "skip", "next"],
])("after three tries the learner can ask for %s", async (_case, kind, action) => {
  // The basis has to carry the same three attempts, or the receipt would be refused before any
  // assessment.
  const basis = { ...BASIS, progress: exhausted.progress[0] };
  const played = reviewing({ learningReview: () => exhausted, dispatchRecognition: async (id) => routed(id, basis) });
  played.take();
  played.call("set_reading_extensions", recognise());
  await settled();
  // Neither kind quotes a try. Only the wish to continue is marked as requested, in step with its
  // action, which stays on the sentence.
  const attempt = { kind, quote: null, requested: kind === "continue_requested", application: null };
  played.call("set_free_chat_review", { ...assess(kind, action), attempt });
  await settled();
  expect(played.client.turns).toMatchObject([{ review: { action, attempt: { kind } } }]);
});

test("who would rather do something else gets cards, and the practice ends", async () => {
  // The model picks this card by the short name C1, and the saved turn holds its real id again.
  const card = { id: "topic:42", kind: "topic" as const, title: "A train trip", description: "", practiceMode: "any" };
  const routing = { status: "routed", handler: "freeChatCardSearch", reason: null } as const;
  const played = reviewing({
    learningReview: () => practice,
    // The receipt has neither a reply nor a basis. Both may be absent here, because a request for
    // content doesn't aim at the practice and so isn't compared with it.
    dispatchRecognition: async () => ({ ok: true, recognitionExecution: { routing } }),
    searchCards: async () => ({
      sessionInstructions: "Offer.",
      cards: [card],
      spokenCardInvitation: "How about this?",
    }),
  });
  played.take();
  const parameters = { query: "trains", mode: "any", unseenOnly: false, subjects: [], excludedSubjects: [] };
  const intent = { id: "request_content", parameters, evidence: "Something about trains." };
  played.call("set_reading_extensions", recognise({ ...NO_RECOGNITION, intent }));
  await settled();
  const pick = { extensions: ["C1"], requested: true, unseenOnly: false, expressionHelp: null, preferenceUpdate: null };
  played.call("set_reading_extensions", pick);
  played.speak("How about this?");
  // The model's pick says nothing about the review, so its end comes from the switch to cards.
  expect(played.saved).toMatchObject([{ extensions: ["topic:42"], review: { action: "finish" } }]);
});

test.each(["none", "next"])("a practice doesn't go on by “%s” without an assessment of the try", (action) => {
  const played = reviewing({
    learningReview: () => practice,
    // Without a policy mode and a dispatch, the review decision is answered directly, with no
    // recognition receipt before it.
    freeChatPolicyMode: () => undefined,
    dispatchRecognition: undefined,
    reviewAssessmentInstructions: () => "Assess the try.",
  });
  played.client.sendText(POINT.improved);
  // The null replaces the attempt that the helper built, so the kind passed to it has no effect.
  const decision = { ...assess("skip", action), attempt: null };
  played.call("set_free_chat_review", decision);
  expect(played.outputs()).toMatchObject([{ ok: false }]);
});

test("where one answer both recognises and assesses a try, a missing assessment is asked for again", async () => {
  const played = reviewing({
    learningReview: () => practice,
    // The policy has no recognition rules, so a single call has to carry both the recognition and
    // the assessment.
    reviewTaskPolicy: () => ({ assessment: POLICY.assessment, teaching: POLICY.teaching }),
  });
  played.take();
  const decision = { ...assess("skip", "next"), attempt: null };
  played.call("set_free_chat_review", { ...decision, ...recognise() });
  // The error is itself serialised and names each problem by its path, which the test reads
  // instead of the wording.
  const { issues, requiredIntentFields } = JSON.parse(String(played.outputs()[0]?.error));
  expect(issues).toMatchObject([{ path: "attempt", code: "practice_review_missing_assessment" }]);
  expect(requiredIntentFields).toContain("recognition.intent.parameters.source");
});

test("an assessment that is malformed twice gives the turn up, and the next take can begin", async () => {
  const played = reviewing({ learningReview: () => practice });
  played.take();
  played.call("set_reading_extensions", recognise());
  await settled();
  // The first malformed answer brings a new request that describes the problem; the second, an
  // empty object, ends the turn.
  played.call("set_free_chat_review", { ...assess("independent_success", "next"), attempt: null });
  // The validation is a serialised object inside another one, hence the escaped quotation marks.
  expect(played.request().instructions).toContain('"structureValidation":"{\\"contract\\":\\"review_assessment\\"');
  played.call("set_free_chat_review", {});
  expect(played.saved).toMatchObject([{ user: POINT.improved, unassessed: "assessment_unavailable" }]);
  // The turn has no assessment, yet it is acknowledged like one with a review before input is
  // ready again.
  played.client.acknowledgeReview("turn-1");
  expect(played.client.inputReady).toBe(true);
});

test("a malformed recognition is asked for again with what is wrong in it, and its words are kept", () => {
  const played = reviewing({ learningReview: () => practice });
  played.take();
  played.call("set_reading_extensions", { ...recognise(), recognition: {} });
  expect(JSON.parse(String(played.outputs()[0]?.error)).issues).toContainEqual(
    expect.objectContaining({ path: "recognition.needsClarification" }),
  );
  // The same mistake a second time ends the asking. The words come from the text beside the
  // recognition, which was readable both times.
  played.call("set_reading_extensions", { ...recognise(), recognition: {} });
  expect(played.saved).toMatchObject([{ user: POINT.improved }]);
});

// In the first case the recognised source isn't the sentence in hand. In the second the receipt
// has index 1 where the client has 0, and as nothing was saved the outcome is reported as unknown.
test.each([
  [
    "another sentence is named",
    tried("u_2"),
    BASIS,
    "error: Review metadata does not match the recognized intent or accepted target.",
  ],
  [
    "the backend saw another state",
    tried(),
    { ...BASIS, index: 1 },
    "error: 操作回执不可用，请重连后查看实际状态；不会自动重复执行。",
  ],
])("a try isn't assessed when %s, and its words are kept", async (_case, recognition, basis, reason) => {
  const played = reviewing({ learningReview: () => practice, dispatchRecognition: async (id) => routed(id, basis) });
  played.take();
  played.call("set_reading_extensions", recognise(recognition));
  await settled();
  expect(played.reports.at(-1)).toBe(reason);
  expect(played.saved).toMatchObject([{ user: POINT.improved, unassessed: "assessment_unavailable" }]);
});

// Neither case aims at the practice: the first has another intent, and the second needs
// clarification, which counts whatever the intent is.
test.each([
  ["a request to the app", { id: "set_mute", parameters: { muted: true, target: "app_audio" } }, false],
  ["an unclear wish to stop", { id: "decline_review", parameters: { action: "finish" } }, true],
])("%s interrupts the practice without an assessment", async (_case, wish, needsClarification) => {
  const played = reviewing({ learningReview: () => practice });
  played.take();
  const intent = { ...wish, evidence: "Enough." };
  played.call("set_reading_extensions", recognise({ ...NO_RECOGNITION, intent, needsClarification }));
  await settled();
  // The default receipt is routed, so the model reads a plain success even for the unclear wish.
  expect(played.outputs()).toEqual([{ ok: true }]);
  expect(played.request()).toMatchObject({ output_modalities: ["audio"] });
  // The practice is neither advanced nor ended by such a turn.
  expect(played.client.turns[0]?.review).toBeUndefined();
});

// Two ways of describing the intents are tried, because the source has to be narrowed inside
// either form of the tool schema.
test.each([
  ["spelt out", recognitionRealtimeTools([plainTool], RECOGNITION_PREAMBLE, true)],
  ["of one shape", freeChatTools()],
])("the model can name no other sentence than the one in hand where intents are %s", (_case, tools) => {
  const played = freeChat({ reviewTaskPolicy: () => POLICY, learningReview: () => practice }, tools);
  played.take();
  // Excluding the closing brace keeps the match within one object, so a list that belongs to
  // another field can't satisfy it.
  expect(JSON.stringify(played.request().tools)).toMatch(/"source":\{[^}]*"enum":\["u_1"\]/);
});

test("the learner can stop a practice, and hears what they have managed", async () => {
  // One supported try is enough for the sentence to be listed as practised in the closing reply.
  const managed = { ...practice, progress: [{ ...UNTRIED, attempts: 1, supported: 1 }] };
  const played = reviewing({ learningReview: () => managed });
  played.take();
  const intent = { id: "decline_review", parameters: { action: "finish" }, evidence: "Stop." };
  played.call("set_reading_extensions", recognise({ ...NO_RECOGNITION, intent }));
  await settled();
  // The finish comes from the recognised wish itself: the model is asked for no assessment before
  // the teaching request.
  expect(played.client.turns).toMatchObject([{ review: { action: "finish", requested: true } }]);
  expect(played.request()).toMatchObject({ metadata: { review_phase: "teaching" } });
  expect(played.request().instructions).toContain(`"practised":["${POINT.improved}"]`);
});
