import { whileOwned } from "../../../common/while-owned";
import type { FreeChatSessionState } from "../../../learning/free-chat-state";
import type {
  FreeChatCardSearchResult,
  FreeChatProfilePlan,
  ReadingRealtimeDependencies,
  SpokenPreferenceReceipt,
} from "../../protocol/turn-client-types";
import { endVoice } from "../connection/end-voice";
import { announcePreferences } from "../turns/spoken-settings";
import type { FreeChatTerms } from "./free-chat-terms";
import type { FreeChatVoice } from "./free-chat-voice";
import { prepareReview } from "./prepare-review";

/** What the turn client may reach in free chat only: its terms, and the backend's work while a turn goes on. */
export function freeChatPort(voice: FreeChatVoice): Partial<ReadingRealtimeDependencies> {
  const { connection, terms } = voice;
  const { session, sessionId, accountId: expectedAccount } = connection;

  const mustBeOpen = () => {
    if (connection.closed || !terms.connectionId) throw new Error("Voice connection is no longer active");
  };
  const showWait = (waitingStage: "card_search" | "response_wait") => {
    if (!connection.closed) session.state.patch({ waitingStage });
  };
  const askForSettings = (fields: Record<string, unknown>) =>
    connection.post<SpokenPreferenceReceipt>("preferences/spoken", { sessionId, ...fields });

  return {
    freeChat: true,
    cardSearchEnabled: () => terms.connectionId !== undefined,
    cardSearchVersion: () => terms.cardSearchVersion,
    cardsOnScreen: () => voice.offers,
    freeChatSpokenDelivery: () => terms.spokenInstructions,
    freeChatConversationInstructions: () => terms.conversationInstructions,
    reviewTeachingInstructions: () => terms.reviewTeachingInstructions,
    reviewAssessmentInstructions: () => terms.reviewAssessmentInstructions,
    expressionHelpState: () => terms.expressionHelpState,
    learningReview: () => terms.learningReview,
    profileGuidance: () => terms.profileGuidance,
    interestLearning: () => terms.interestLearning,
    directReviewStart: () => terms.directReviewStart,
    prepareReviewEnabled: () => terms.wholeHistoryReview,
    freeChatPolicyMode: () => terms.policyMode,
    freeTalkGoalEvidenceEnabled: () => terms.goalEvidenceEnabled,
    freeChatRecognitionInstructions: () => terms.recognitionInstructions,
    reviewTaskPolicy: () => terms.reviewTaskPolicy,
    operationAcknowledgementEnabled: () => acknowledgesOperations(terms),

    async searchCards(query, requestId, voiceTurnIndex) {
      mustBeOpen();
      showWait("card_search");
      const { connectionId } = terms;
      const search = { sessionId, connectionId, requestId, ...query, voiceTurnIndex };
      const found = await connection.post<FreeChatCardSearchResult>("chat2/card-search", search);
      showWait("response_wait");
      return found;
    },

    async prepareProfile(requestId, voiceTurnIndex, profile, ordinary) {
      mustBeOpen();
      const { connectionId } = terms;
      const proposal = { sessionId, connectionId, requestId, voiceTurnIndex, profile, ordinary, expectedAccount };
      return connection.post<FreeChatProfilePlan>("chat2/profile-plan", proposal);
    },

    prepareReview: (requestId, voiceTurnIndex, focus) => prepareReview(voice, requestId, voiceTurnIndex, focus),

    async dispatchRecognition(requestId, recognition, learnerText, proactive, acknowledge, conversationFlow, evidence) {
      const owned = () => voice.current() && terms.connectionId !== undefined;
      const answer = await whileOwned(owned, "Native compiled connection changed", () =>
        askForSettings({
          requestId,
          command: null,
          recognition,
          learnerText,
          proactiveOnboarding: proactive || undefined,
          conversationFlow,
          evidence,
          operationAcknowledgement: (acknowledge && acknowledgesOperations(terms)) || undefined,
        }),
      );
      announcePreferences(connection, answer);
      return answer;
    },

    prepareOperationResult: (requestId, recognition, learnerText) =>
      whileOwned(
        () => !connection.closed,
        "Native operation owner changed",
        () => askForSettings({ requestId, command: null, recognition, learnerText, operationResultOnly: true }),
      ),

    conversationEnded(state) {
      if (connection.closed) return;
      voice.forgetDraft();
      const ended = state as FreeChatSessionState | undefined;
      if (ended?.sessionId === sessionId) voice.handOver(ended);
      void endVoice(session);
    },
  };
}

/** The backend lets the coach confirm aloud what was done. */
function acknowledgesOperations({ policyMode, operationAcknowledgementCapable }: FreeChatTerms): boolean {
  return policyMode === "min-v1" && operationAcknowledgementCapable;
}
