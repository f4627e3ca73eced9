/*
 * Plays the backend of a free chat with answers drawn from the dice it is given. `learningReview`
 * draws the review state and keeps it in `review`; how a recognition is routed and how often it
 * may be asked for both depend on the state drawn last. Each method that returns a promise goes
 * through `ask`, which gets a function and so decides when the answer is made. The review and
 * guidance methods answer directly.
 */
import type { Dice } from "../../common/dice.fixture";
import { emptyReviewPractice } from "../../learning/review/practice-attempts";
import type { FreeChatReviewContext } from "../../learning/review/review-records";
import { NO_RECOGNITION, quietReview } from "./played-connection.fixture";
import type { Recognition, RecognitionExecution } from "./recognition/recognition-contract";
import { reviewAssessmentBasis } from "./requests/review-tool-schemas";
import type { ReadingRealtimeDependencies, SpokenPreferenceReceipt } from "./turn-client-types";

/** Asks a backend for something about a turn; no turn may ask for it more than so many `times`, by default once. */
export type Ask = <T>(operation: string, requestId: string, answer: () => T, times?: number) => Promise<T>;

export const slower = { instructions: "Speak slowly.", speed: 0.8 };

const point = { sourceId: "u_1", original: "I go there.", improved: "I went there.", explanation: "Past." };
/**
 * The source carries the id and the words that `point` refers to, so the correction can be traced
 * to something the learner said.
 */
const chat = { ...quietReview, sources: [{ id: "u_1", scope: "history", position: 0, content: point.original }] };
const practice: FreeChatReviewContext = { ...quietReview, status: "practice", points: [point], promptMode: "repeat" };
/**
 * The only point has used three attempts, and all three still need work; the status stays
 * "practice".
 */
const exhausted = { ...practice, progress: [{ ...emptyReviewPractice(), attempts: 3, needsWork: 3 }] };
const card = { id: "topic:42", kind: "topic" as const, title: "A trip", description: "A trip.", practiceMode: "any" };
const rules = { instructions: "Follow the review." };

/** A backend that carries out whatever it is told, in whatever review the learner may be. */
export function freeChatBackend({ chance, pick }: Dice, ask: Ask): Partial<ReadingRealtimeDependencies> {
  // Only `learningReview` changes this. Until its first call the learner is in plain chat.
  let review: FreeChatReviewContext = chat;

  // The order of the checks matters: an id such as "review_content" goes to the card search
  // although it also contains "review". In practice, a recognition without any intent still
  // belongs to the review, because the learner is then answering an exercise.
  const carriedOut = ({ intent }: Recognition): RecognitionExecution => {
    const id = intent?.id ?? "";
    if (id.endsWith("_content")) return { routing: { status: "routed", handler: "freeChatCardSearch" } };
    if (/review|invitation/.test(id) || (!intent && review.status === "practice")) {
      const program = { outcome: "native_review_pending", reviewAssessmentBasis: reviewAssessmentBasis(review) };
      return { routing: { status: "routed", handler: "applyFreeChatReview" }, program };
    }
    return { routing: { status: pick(["no_intent", "routed", "unsupported", "needs_clarification"]) } };
  };
  const reply = (requestId: string, phase: string) => ({ requestId, phase, status: "prepared", instructions: "Say." });
  // Built anew for each answer. A failed `chance` spreads `false`, which adds no fields, so the
  // optional parts are absent and not undefined.
  const receipt = (requestId: string, recognition: Recognition): SpokenPreferenceReceipt => ({
    ok: true,
    ...(chance(0.2) && { persisted: true, livePreferences: slower }),
    conversationReply: reply(requestId, "reply"),
    ...(chance(0.2) && { operationReply: reply(requestId, pick(["acknowledgement", "result"])) }),
    recognitionExecution: carriedOut(recognition),
  });
  const reviewDecision = { action: "accept", requested: true, points: [point], attempt: null, practiceMode: null };

  return {
    learningReview() {
      // Two of the four candidates, `practice` and `exhausted`, have the status "practice".
      review = pick([chat, { ...chat, status: "offered" }, practice, exhausted]);
      return review;
    },
    reviewTaskPolicy: () => ({ recognition: rules, assessment: rules, teaching: rules }),
    directReviewStart: () => chance(0.5),
    profileGuidance: () => true,
    // A try in practice is confirmed before it is assessed and after.
    dispatchRecognition: (id, recognition) =>
      ask("recognition", id, () => receipt(id, recognition), review.status === "practice" ? 2 : 1),
    // `operationReply` comes after the spread, so a result is present here even when the receipt
    // drew none or drew an acknowledgement.
    prepareOperationResult: (id, recognition) =>
      ask("result", id, () => ({ ...receipt(id, recognition), operationReply: reply(id, "result") })),
    changePreferences: (id) => ask("change", id, () => receipt(id, NO_RECOGNITION)),
    // The cards are drawn when the search is called, before `ask` decides about the answer; the
    // other methods draw inside the function they hand over.
    searchCards: (_query, id) => {
      const found = { sessionInstructions: "Offer.", cards: chance(0.7) ? [card] : [], spokenCardInvitation: "Look." };
      return ask("search", id, () => found);
    },
    prepareProfile: (id) => ask("question", id, () => ({ question: null })),
    prepareReview: (id) => {
      const prepared = { learningReview: { ...chat, history: {} }, sessionInstructions: "Review." };
      return ask("review", id, () => ({ ...prepared, ...(chance(0.5) && { reviewDecision }) }));
    },
  };
}
