import type { JsonRecord } from "../../../common/read-json";
import type { FreeChatCard } from "../../../learning/cards/practice-modes";
import type { ReviewTaskPolicy } from "../../../learning/free-chat-state";
import type { FreeChatReviewContext } from "../../../learning/review/review-records";
import type { ToolCall } from "../calls/tool-call";
import type { OfferedTools } from "../offered-tools";
import type { ItemReference, ResponseRequest, SentItem } from "../realtime-event";
import type { Recognition, RecognitionExecution, RecognitionIntent } from "../recognition/recognition-contract";
import type { CardInvitationContext, ReadingTurn, StoryAction } from "../turn-client-types";
import type { RealtimeTurnTimings, TurnStage } from "../turn-timings";
import type { OperationAcknowledgement } from "./operation-acknowledgement";

/** What the spoken phase tells the model about an executed recognition. */
export type ExecutionReceipt = {
  recognizedIntent: RecognitionIntent | null;
  execution: RecognitionExecution | null;
  persisted: boolean;
  appliedPreferences?: { level?: unknown; balance?: unknown } | null;
  livePreferenceAcknowledged?: boolean;
};

/** Where a compiled practice turn stands: the model recognises the learner's try first and assesses it second. */
export type PracticeStage = { phase: "recognition" } | { phase: "assessment"; recognition: Recognition };

/** The model wants cards for the learner. */
export type CardSearch = {
  /** The backend was asked, which happens once in a turn. Until then, the model's query couldn't be read. */
  made: boolean;
  /** What the model chooses from; nothing is found by a query that stays unreadable. */
  found?: FoundCards;
};

export type FoundCards = {
  cards: readonly FreeChatCard[];
  /** How the coach offers those chosen: ready to be said, and for backends that leave the wording to the app. */
  spokenInvitation?: string;
  invitationContext?: CardInvitationContext | null;
  /** None of the cards is what the learner asked for, as the model sees it: those shown only fill up. */
  noneFits?: boolean;
};

/** What becomes of a story once the coach has spoken. */
export type StoryStep = {
  /** What the listening does next. */
  action: StoryAction;
  /** The coach speaks unasked: to introduce a story, with this text, or at a checkpoint, without one. */
  opening?: { introduction?: string };
  /** The learner only wants to hear on: the story does so without a reply. */
  continuesSilently?: boolean;
  /** The reply's sound has ended; its last response may end before that, or after. */
  soundEnded?: boolean;
};

/** Everything that is known of one turn beyond the turn that is published. It goes when the next turn begins. */
export class TurnWork {
  readonly turn: ReadingTurn;
  /** The turn's place on the connection, from 1. */
  readonly index: number;
  readonly #timings: RealtimeTurnTimings | undefined;
  readonly #replyParts = new Map<string, string>();

  /** The typed message, or the reference to the committed audio. */
  input: (SentItem | ItemReference)[] | undefined;
  /** The learner's words are settled in `turn.user`: at once when typed, with the first accepted call when spoken. */
  captionFinal = false;
  /** What the model wrote down of a spoken take; a later call may leave it out. */
  heard: string | undefined;
  /** Why nobody heard the take, for the learner. */
  whyUnheard: string | undefined;
  /** The response phase began; it begins once. */
  started = false;
  /** Handed to the session, or ended without a save. */
  saved = false;

  /** The silent tool phase: nothing is spoken before one tool call was accepted. */
  silent = true;
  /** The responses that were asked for in this turn. */
  readonly responses = new Map<string, { phase: string | undefined; settled: boolean }>();
  /** The last request. The model service takes it up, or refuses it. */
  request: { request: ResponseRequest; repeated: boolean; taken: boolean; refused?: boolean } | undefined;
  /** The change of settings that the learner asked for is made; a later call may repeat it for the same words. */
  settingsChanged = false;
  /** A recognition or a settings change is being carried out; no second one starts and no input is taken. */
  dispatching = false;

  // Taken from the session when the first response starts, and kept whatever arrives meanwhile.
  review: FreeChatReviewContext | undefined;
  reviewTaskPolicy: ReviewTaskPolicy | undefined;
  asksProfile = false;
  learnsInterests = false;

  // The silent request, its one repair and the missing caption.
  offered: OfferedTools = new Map();
  repairUsed = false;
  captionMissed = false;
  captionRepair: { call: ToolCall; offered: OfferedTools } | undefined;

  // What the backend answered to the accepted recognition.
  recognition: Recognition | undefined;
  receiptText: string | undefined;
  executionReceipt: ExecutionReceipt | undefined;
  operationReply: string | undefined;
  conversationReply: string | undefined;
  /** Ends whatever instructions the reply follows. */
  replyNote = "";
  invitationQuery: JsonRecord | undefined;
  acknowledgement: OperationAcknowledgement | undefined;

  /** A compiled practice, from its first request on. Its stage ends once the call goes on like any other. */
  practice: { stage?: PracticeStage } | undefined;
  /** The learner's whole history, from the moment the backend prepares it for a review: once in a turn. */
  history: { selectionInstructions?: string } | undefined;

  search: CardSearch | undefined;
  /** What a search found, or a prepared history holds, as the call for it was answered. */
  choices: JsonRecord | undefined;
  /** The session instructions that a search or a prepared review brought for the rest of the turn. */
  instructions: string | undefined;

  /** Stories only: from the moment it is known what the story does next until it has done so. */
  story: StoryStep | undefined;

  constructor(turn: ReadingTurn, index: number, timings?: RealtimeTurnTimings) {
    this.turn = turn;
    this.index = index;
    this.#timings = timings;
  }

  /** The learner's words, as far as they are known. */
  get words(): string {
    return this.captionFinal ? this.turn.user : (this.heard ?? this.turn.user);
  }

  /** The backend was asked for cards. */
  get searched(): boolean {
    return this.search?.made === true;
  }

  /** The cards found, which are all that the model can choose from. */
  get cards(): readonly FreeChatCard[] {
    return this.search?.found?.cards ?? [];
  }

  mark(stage: TurnStage): void {
    this.#timings?.mark(stage);
  }

  replyPart(key: string): string {
    return this.#replyParts.get(key) ?? "";
  }

  /** The reply is its parts in the order in which they began. */
  setReplyPart(key: string, text: string): void {
    this.#replyParts.set(key, text);
    this.turn.assistant = [...this.#replyParts.values()].filter(Boolean).join(" ");
  }
}
