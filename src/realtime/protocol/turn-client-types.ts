import type { FreeChatCard } from "../../learning/cards/practice-modes";
import type { ExpressionHelp, ExpressionHelpState } from "../../learning/expression-help";
import type { ReviewTaskPolicy } from "../../learning/free-chat-state";
import type { FreeChatInterestUpdate } from "../../learning/interests";
import type { ProfileProposal, ProfileQuestion } from "../../learning/learner-profile";
import type { OnboardingEvent } from "../../learning/onboarding-event";
import type { FreeChatReviewContext, FreeChatReviewEvent } from "../../learning/review/review-records";
import type { Preferences } from "../../settings/preferences";
import type { RealtimeEvent, RealtimeTool, SentEvent } from "./realtime-event";
import type { CardOpening } from "./recognition/recognition-actions";
import type { Recognition, RecognitionExecution } from "./recognition/recognition-contract";
import type { SpokenPreferenceCommand } from "./spoken-preferences";
import type { TurnTimingSample } from "./turn-timings";

export type InputType = "user_question" | "extension";
export type StoryAction = "wait" | "advance" | "replay" | "pause" | "stop";
export type ConversationFlow = "continuing" | "needs_topic";

/** One learner turn and its reply. */
export type ReadingTurn = {
  id: string;
  /** The learner's words; empty until they are known. */
  user: string;
  /** The spoken reply so far. */
  assistant: string;
  /** What the reply offers: card ids in free chat. */
  extensions: string[];
  inputType: InputType;
  done: boolean;
  voiceTurnIndex?: number;
  failed?: boolean;
  inputCaptionUnavailable?: boolean;
  /** Nobody spoke to the coach: nothing of it is shown or saved. */
  unheard?: true;
  unassessed?: "assessment_unavailable";
  partialReply?: true;
  silentContinue?: true;
  review?: FreeChatReviewEvent;
  profile?: ProfileProposal;
  interestUpdates?: FreeChatInterestUpdate[];
  expressionHelp?: ExpressionHelp;
  onboarding?: OnboardingEvent | null;
  cardOpening?: CardOpening;
  requestedContent?: boolean;
  unseenOnly?: boolean;
  storyRecognitionExecution?: RecognitionExecution;
  dailyRecognitionExecution?: RecognitionExecution;
};

/** What `searchCards` is asked for, in the order in which it is posted. */
export type FreeChatCardQuery = {
  query: string;
  mode: string;
  requested: boolean;
  unseenOnly?: boolean;
  subjects: string[];
  excludedSubjects: string[];
};

export type CardInvitationContext = { query: string; nativeLanguage: string; usage: string };

export type FreeChatCardSearchResult = {
  sessionInstructions: string;
  cards: FreeChatCard[];
  spokenCardInvitation?: string;
  cardInvitationContext?: CardInvitationContext | null;
};

export type PreparedFreeChatReview = {
  learningReview: FreeChatReviewContext;
  sessionInstructions: string;
  reviewTaskPolicy?: ReviewTaskPolicy;
  reviewTeachingInstructions?: string;
  reviewAssessmentInstructions?: string;
  reviewSelectionInstructions?: string;
  reviewDecision?: unknown;
};

export type FreeChatProfilePlan = { question?: ProfileQuestion | null };

export type PreparedReply = { requestId?: string; status?: string; phase?: string; instructions?: string };

/** How the coach speaks from now on, for the session that is open. */
export type LivePreferenceChange = {
  instructions: string;
  speed: number;
  tools?: RealtimeTool[];
  /** The instructions are the whole session's, not just the learner's latest preferences. */
  replaceInstructions?: boolean;
};

/** The backend's answer to a dispatched recognition or a spoken settings change. */
export type SpokenPreferenceReceipt = {
  ok?: boolean;
  persisted?: boolean;
  preferences?: Partial<Preferences>;
  livePreferences?: LivePreferenceChange;
  deliveryInstructions?: string;
  instructions?: string;
  recognitionExecution?: RecognitionExecution;
  conversationReply?: PreparedReply;
  operationReply?: PreparedReply;
  conversationEnded?: boolean;
  /** The free-chat session state after the end, as the backend sent it. */
  conversationState?: unknown;
  nativeOnboarding?: { onboarding: OnboardingEvent | null; query?: Record<string, unknown> | null };
  nativeProactiveInvitation?: unknown;
  nativeCardInvitation?: { query?: Record<string, unknown> | null };
};

export type DailyDispatchAnswer = {
  ok?: boolean;
  recognitionExecution?: RecognitionExecution;
  persisted?: boolean;
  preferences?: Partial<Preferences>;
  livePreferences?: LivePreferenceChange;
  livePreferenceProof?: { version: number; speed: number; instructionsSha256: string };
};

export type DailyLivePreferenceReceipt = {
  status: "applied" | "failed";
  speed: number;
  instructionsSha256: string;
  requestEventId?: string;
};

export type DailyConnection = {
  compiled(): boolean;
  connection(): string | undefined;
  dispatch(
    requestId: string,
    recognition: Recognition,
    learnerText: string,
    turnIndex: number,
  ): Promise<DailyDispatchAnswer>;
  acknowledgeLivePreferences?(
    requestId: string,
    learnerText: string,
    turnIndex: number,
    receipt: DailyLivePreferenceReceipt,
  ): Promise<{ ok?: boolean; recognitionExecution?: RecognitionExecution }>;
};

export type StoryConnection = {
  compiled(): boolean;
  connection(): string | undefined;
  segmentCompleted(): boolean;
  discussionBreak(): boolean;
  introduced(): void;
  action(action: StoryAction): void;
  checkpoint(turn: ReadingTurn): void;
};

/**
 * Everything that the turn client may reach: its callbacks, the connection's switches and the backend's operations.
 * Getters are read at the moment of use. Members that a kind of connection doesn't have are absent.
 */
export type ReadingRealtimeDependencies = {
  send(event: SentEvent): void;
  id(): string;
  changed(turns: ReadingTurn[]): void;
  completed(turn: ReadingTurn): void;
  status(value: "thinking" | "speaking" | "ready"): void;
  /** A failure that ends the connection. */
  error(message: string): void;
  /** A notice; the connection stays. */
  recoverableError?(message: string): void;
  /** A take held no words of the learner, and is forgotten; with a reason, nobody could hear them. */
  nobodySpoke?(reason?: string): void;
  usage?(event: RealtimeEvent): void;
  timing?(sample: TurnTimingSample): void;
  conversationEnded?(state: unknown): void;

  freeChat?: boolean;

  instructions(): string;
  freeChatSpokenDelivery?(): string | undefined;
  freeChatConversationInstructions?(): string | undefined;
  freeChatRecognitionInstructions?(): string | undefined;
  reviewTeachingInstructions?(): string | undefined;
  reviewAssessmentInstructions?(): string | undefined;
  cardSearchEnabled?(): boolean;
  cardSearchVersion?(): number;
  /** What the learner can choose from, as they see it. */
  cardsOnScreen?(): readonly { title: string }[];
  expressionHelpState?(): ExpressionHelpState | undefined;
  learningReview?(): FreeChatReviewContext | null | undefined;
  reviewTaskPolicy?(): ReviewTaskPolicy | undefined;
  profileGuidance?(): boolean;
  interestLearning?(): boolean;
  prepareReviewEnabled?(): boolean;
  directReviewStart?(): boolean;
  freeChatPolicyMode?(): string | undefined;
  freeTalkGoalEvidenceEnabled?(): boolean;
  operationAcknowledgementEnabled?(): boolean;

  searchCards?(query: FreeChatCardQuery, requestId: string, voiceTurnIndex: number): Promise<FreeChatCardSearchResult>;
  prepareProfile?(
    requestId: string,
    voiceTurnIndex: number,
    profile: ProfileProposal,
    ordinary: boolean,
  ): Promise<FreeChatProfilePlan>;
  /** `focus` is absent once the whole history is at hand. */
  prepareReview?(
    requestId: string,
    voiceTurnIndex: number,
    focus: string | null | undefined,
  ): Promise<PreparedFreeChatReview>;
  dispatchRecognition?(
    requestId: string,
    recognition: Recognition,
    learnerText: string,
    proactiveOnboarding: boolean,
    operationAcknowledgement: boolean,
    conversationFlow: ConversationFlow | undefined,
    evidence: unknown,
  ): Promise<SpokenPreferenceReceipt>;
  prepareOperationResult?(
    requestId: string,
    recognition: Recognition,
    learnerText: string,
  ): Promise<SpokenPreferenceReceipt>;
  changePreferences?(
    requestId: string,
    command: SpokenPreferenceCommand,
    learnerText: string,
    story?: { recognition: Recognition; turnIndex: number },
  ): Promise<SpokenPreferenceReceipt>;

  daily?: DailyConnection;
  story?: StoryConnection;
};
