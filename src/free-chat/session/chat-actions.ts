import type { FreeChatOffer } from "../../learning/free-chat-state";

/** The list as the flows move it. */
export type ChatListPort = {
  /** Goes to the newest message and stays with it. */
  followLatest(animated?: boolean): void;
  /** Stays with what the learner reads, whatever arrives. */
  holdReading(): void;
};

export type CardAction = "select" | "dismiss" | "return" | "review-finish";

/**
 * What the learner can do. None of them throws, except `activityReturned`: what fails is shown by the view. A step that
 * changes the conversation does nothing while another one runs.
 */
export type FreeChatActions = {
  /** The screen's list, while it is mounted. */
  attachList(list: ChatListPort): () => void;

  setDraft(draft: string): void;
  /** Sends the draft and empties the field; true once that is done. The draft stays if it fails. */
  sendDraft(): Promise<boolean>;
  /** Sends a text, or with its request id an earlier one again. */
  sendText(text: string, requestId?: string, preserveDraft?: boolean): Promise<void>;
  /** Gives up a text that didn't arrive. */
  discardText(requestId: string): void;
  /** Loads the settings that voice waits for. */
  retrySettings(): void;
  /** Between typing and talking. */
  switchInput(): void;
  /** Stops waiting for the review that a typed turn needs. */
  pausePreparation(): void;

  act(action: CardAction, offer?: FreeChatOffer): Promise<void>;
  resumeTopic(): Promise<void>;
  /** Gives back a practice that this build doesn't have. */
  leavePractice(): Promise<void>;
  /** Takes up the chat again after an activity has given control back; fails with the text that the activity shows. */
  activityReturned(): Promise<void>;
  storyReturned(childSessionId: string, review: boolean, newChat: boolean): Promise<void>;
  /** Tells the backend what happened in the story that is open. */
  observeStory(event: string): void;

  startPreparedReview(): Promise<void>;
  checkReviewPreparation(): Promise<void>;
  startPreparedNextChat(): Promise<void>;
  continueUnfinishedReview(): Promise<void>;
  postponeUnfinishedReview(): void;
  startDueReview(): Promise<void>;
  /** Starts the review that is offered: of the finished card, else of what is due. */
  startOfferedReview(): Promise<void>;
  skipExpression(): Promise<void>;

  /** Connects voice because the learner asks for it. */
  connectVoice(): void;
  stopChatVoice(): void;
  startTalk(): void;
  stopTalk(cancelled: boolean): void;
  retrySaving(): Promise<void>;
  /** Sends a spoken turn again that the backend refused. */
  saveTurnAgain(turnId: string): void;
  discardTurn(turnId: string): void;
  replayLastAnswer(): Promise<void>;
  /** Goes on after voice had been lost. */
  continueTalking(): void;

  loadEarlier(): Promise<void>;
  toggleCaptions(): Promise<void>;
  closeSettings(): void;
  /** Ends this visit and comes in again, for testers. */
  endVisit(): Promise<void>;
};
