import { filled, finite, type JsonRecord, recordOf, text } from "../../../common/read-json";
import type { ExpressionHelpState } from "../../../learning/expression-help";
import type { FreeChatSessionState, ReviewTaskPolicy } from "../../../learning/free-chat-state";
import type { FreeChatReviewContext } from "../../../learning/review/review-records";

const calendar = recordOf("dropped", { day: filled, timeZone: text(), serverNow: finite() });

/**
 * What the backend says of a free chat on one connection. The turn client reads it at every step; saved turns and prepared
 * reviews replace parts of it.
 */
export type FreeChatTerms = ReturnType<typeof freeChatTerms>;

/**
 * Backends of several generations are in use. The newest (the only one that the stand-in plays) searches cards by version
 * 3, has the policy "min-v1", under which it prepares every instruction, and compiles articles and stories as tasks of
 * their own. Older ones search by version 1, or 2 (which knows what is new to the learner), have no policy, and leave the
 * wording to the app. What only they need is marked "Older backends" in `realtime/`.
 */
export function freeChatTerms(answer: JsonRecord) {
  const isOn = (name: string) => answer[name] === true;
  const words = (name: string) => text()(answer[name]);
  const { cardSearchVersion } = answer;
  return {
    greetingText: words("greetingText") ?? "",
    greetingId: words("greetingMessageId") ?? words("greetingText"),
    /** The model isn't told what was said until then: the learner has deleted something that may be in it. */
    recallsAfter: finite()(answer.recallsAfter) ?? 0,

    /** The backend's name for a free-chat connection. Without one it searches no cards. */
    connectionId: filled(answer.connectionId),
    cardSearchVersion: cardSearchVersion === 3 || cardSearchVersion === 2 ? cardSearchVersion : 1,
    spokenInstructions: words("spokenInstructions") ?? "",
    conversationInstructions: words("conversationInstructions"),
    recognitionInstructions: words("recognitionInstructions"),
    reviewTeachingInstructions: words("reviewTeachingInstructions"),
    reviewAssessmentInstructions: words("reviewAssessmentInstructions"),
    learningReview: answer.learningReview as FreeChatReviewContext | undefined,
    expressionHelpState: answer.expressionHelpState as ExpressionHelpState | undefined,
    reviewTaskPolicy: answer.reviewTaskPolicy as ReviewTaskPolicy | undefined,
    policyMode: words("policyMode"),
    operationAcknowledgementCapable: isOn("operationAcknowledgementCapable"),
    goalEvidenceEnabled: isOn("goalEvidenceEnabled"),
    directReviewStart: isOn("directReviewStart"),
    profileGuidance: isOn("profileGuidance"),
    wholeHistoryReview: isOn("wholeHistoryReview"),
    interestLearning: isOn("interestLearning"),
    orderedTurns: isOn("orderedTurns"),
    reviewReadyEnabled: answer.reviewReadyEnabled !== false,
    /** What a review is about that the backend prepared ahead; the next preparation uses it up. */
    readyReviewFocus: undefined as unknown,
    /** How many turns the instructions know of. */
    nativeContextThrough: undefined as number | undefined,
    /** The day that the conversation belongs to. */
    calendar: calendar(answer.calendar),
  };
}

/**
 * Takes over what the backend says after it saved a turn, unless a later turn's answer came first. Gives the instructions
 * that the speech model has to follow from now on, if they came along.
 */
export function renewTerms(terms: FreeChatTerms, state: FreeChatSessionState): string | undefined {
  const { nativeContextThrough, goalEvidenceEnabled, sessionInstructions } = state;
  if (!acceptNativeContext(terms.nativeContextThrough, nativeContextThrough)) return undefined;
  terms.nativeContextThrough = nativeContextThrough;
  if (typeof goalEvidenceEnabled === "boolean") terms.goalEvidenceEnabled = goalEvidenceEnabled;
  terms.reviewTaskPolicy = state.reviewTaskPolicy ?? terms.reviewTaskPolicy;
  terms.recognitionInstructions = state.recognitionInstructions ?? terms.recognitionInstructions;
  terms.learningReview = state.learningReview ?? terms.learningReview;
  terms.conversationInstructions = state.conversationInstructions ?? terms.conversationInstructions;
  return sessionInstructions;
}

/** Whether what knows of `incoming` turns may replace what knows of `current` ones. */
export function acceptNativeContext(current: number | undefined, incoming: unknown): boolean {
  if (incoming === undefined) return current === undefined;
  return Number.isSafeInteger(incoming) && Number(incoming) >= Math.max(0, current ?? 0);
}
