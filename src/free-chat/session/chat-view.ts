import type { PendingText } from "../../chat/typed-text-staging";
import { remembered } from "../../common/remembered";
import type { FreeChatMessage, FreeChatSessionState } from "../../learning/free-chat-state";
import { learnerId, repliedRequest, replyId } from "../../learning/messages/turn-ids";
import type { ReviewPreparationProgress } from "../../learning/review/preparation-wait";
import type { VoiceState } from "../../realtime/session/voice-state";
import { backgroundReviewView, preparedReviewAction } from "./background-review";
import { type FreeChatLoopEntry, freeChatLoopChoices } from "./loop-entry";
import { messageRows } from "./message-rows";
import { type ActivityAvailability, showsPractice } from "./practice-launch";

/** A typed text on its way; a retry keeps its request id. */
export type TypedText = { text: string; requestId: string; preserveDraft: boolean };

export type CaptionPreferences = { enabled: boolean; nativeLanguage: string };

/** What is known of one conversation while its screen lives. */
export type ChatState = {
  accountId: string;
  /** The conversation as the backend holds it. */
  state: FreeChatSessionState;
  /** Its stored messages in order, with all earlier ones that were loaded. */
  messages: readonly FreeChatMessage[];
  /** Leads to the messages before them. */
  historyCursor?: string | null;
  loadingEarlier: boolean;
  historyError: string;
  voiceEnabled: boolean;
  /** Why it isn't: the learner's settings couldn't be loaded. */
  settingsFailed: boolean;
  foreground: boolean;

  /** A step that the learner started is under way. */
  working: boolean;
  /** The line about what went wrong; empty for none. */
  screenError: string;
  /** The typed text that it is about. */
  failedRequestId?: string;
  settingsVisible: boolean;

  draft: string;
  /** The request by which it was sent as it is, until that is answered. */
  draftRequestId?: string;
  /** The learner chose the keyboard. */
  keyboardMode: boolean;
  /** The typed text that was sent last, until the backend is known to have it. */
  sendingText?: TypedText;
  /** Texts of this conversation that wait on the device. */
  stagedTexts: readonly PendingText[];
  /** The coach's answer to the typed text, as far as it has come; empty for none. */
  replyPreview: string;
  /** A typed turn waits for its review. */
  preparingReview: boolean;
  typedReviewProgress?: ReviewPreparationProgress;
  /** The learner stopped that wait. */
  preparationPaused: boolean;

  captionPreferences?: CaptionPreferences;
  captionToggling: boolean;
  captionSaveFailed: boolean;

  /** What the backend prepares to follow, as it was read last. */
  loopEntry?: FreeChatLoopEntry;
  /** Nobody knows whether that still holds. */
  loopEntryFailed?: boolean;
  activityAvailability?: ActivityAvailability;
  /** A review of an earlier conversation; `index` counts from 0. */
  unfinishedReview?: { sourceSessionId: string; index: number; total: number };
  /** Points to review are due. */
  reviewDue: boolean;
  /** The learner asked for their review, which waits until the coach can take it up. */
  dueReviewRequested: boolean;
  /** The same for the review of the card just finished. */
  cardReviewRequested: boolean;

  /** The last reply is heard again. */
  replaying: boolean;
  /** Voice is back after it had been lost. */
  reconnectedNotice: boolean;
};

/** Everything that the screen draws. What didn't change stays the same object. */
export type FreeChatView = ReturnType<ReturnType<typeof chatViewer>>;

/** Names every condition of a conversation once. */
export function chatViewer() {
  const idsOf = remembered(messageIds);
  const voiceOf = remembered(withoutOldStage);
  const liveTurnsOf = remembered(turnsWithoutStoredReply);
  const uncaptionedOf = remembered(uncaptionedIds);
  const finishedOf = remembered(finishedIds);
  const rowsOf = messageRows();
  const unconfirmedOf = remembered(withoutRow);
  const refusedElsewhereOf = remembered(refusedWithoutRow);
  const offersOf = remembered(offersToShow);
  const loopChoicesOf = remembered(freeChatLoopChoices);
  const backgroundReviewOf = remembered(backgroundReviewView);

  return (chat: ChatState, voice: VoiceState, soundRefused: boolean) => {
    const { state, messages } = chat;
    // Among others that wait, a text has its row only once the coach answers it: until then they stand as they were typed.
    const waitsAlone = chat.stagedTexts.every(({ requestId }) => requestId === chat.sendingText?.requestId);
    const typedRow = waitsAlone || chat.replyPreview !== "" ? chat.sendingText : undefined;
    const { child, closed, speakingReview, cardReview, cardVoiceReturn } = state;
    const reviewWaits = chat.dueReviewRequested || (cardReview?.status === "offered" && cardReview.autoStart);
    const { status, saving, reviewPending } = voice;
    const busy = chat.working || state.replyRequest?.status === "pending";
    const inChat = !child && !closed && !speakingReview;
    const storedIds = idsOf(messages);
    const liveTurns = liveTurnsOf(voice.turns, storedIds);
    const displayMessages = rowsOf(messages, voice.greetingText, liveTurns, typedRow);
    const backgroundReview = backgroundReviewOf(state);
    return {
      ...chat,
      voice: voiceOf(voice),

      /** The chat takes nothing new: a step is under way, or a reply is being made. */
      busy,
      /** Somebody talks or listens, or what was said is being saved. */
      voiceBusy:
        chat.replaying || reviewPending || saving || (status !== "ready" && status !== "idle" && status !== "error"),
      /** The learner is here and hears, and nothing is under way: a moment for what the chat does by itself. */
      quiet: chat.foreground && !busy && !chat.replaying && !saving && !reviewPending && !soundRefused,
      /** The browser refuses sound until something is pressed, and then the coach has something to say. */
      tapToHear: soundRefused && status === "ready" && (voice.greetingWaits || reviewWaits) === true,
      /** The learner types, by choice or because there is no voice. */
      keyboardActive: chat.keyboardMode || !chat.voiceEnabled,
      /** An open conversation without a card or a review. */
      inChat,
      /** The first picture of the screen is complete. */
      settled:
        (status !== "idle" && status !== "connecting") ||
        Boolean(busy || closed || child || cardReview || cardVoiceReturn || chat.settingsFailed),
      /** Nothing would be lost if the app restarted now. */
      atRest:
        (closed || !state.messages.some(({ role }) => role === "user")) &&
        !(busy || child || cardReview || saving || reviewPending),

      storedIds,
      /** The rows of the list: stored messages, the spoken greeting, live turns and the text on its way. */
      displayMessages,
      /** The learner's words of live turns that nobody wrote down. */
      uncaptionedVoiceIds: uncaptionedOf(liveTurns),
      /** Replies of live turns that won't change any more. */
      finishedReplyIds: finishedOf(liveTurns),
      lastAnswerId: displayMessages.findLast(({ role }) => role === "assistant")?.id,
      /** Staged texts that have no row in the list. */
      unconfirmedTexts: unconfirmedOf(chat.stagedTexts, displayMessages),
      refusedTurns: voice.refusedTurns,
      /** Those of them that have no row in the list. */
      refusedElsewhere: refusedElsewhereOf(voice.refusedTurns, displayMessages),
      /** A reply is stored whose recording could be heard again. */
      canReplay: messages.some(({ id, role }) => role === "assistant" && repliedRequest(id) !== undefined),

      visibleOffers: offersOf(state.offers, chat.activityAvailability),
      loopChoices: loopChoicesOf(chat.loopEntryFailed ? undefined : chat.loopEntry),
      backgroundReview,
      preparedAction: preparedReviewAction(backgroundReview),
      reviewDueOffered: chat.reviewDue && inChat && !cardReview,
    };
  };
}

type Messages = readonly FreeChatMessage[];
type Turns = VoiceState["turns"];

const messageIds = (messages: Messages) => new Set(messages.map(({ id }) => id));

/** The stage of a wait says nothing once the wait is over. */
function withoutOldStage(voice: VoiceState): VoiceState {
  const waits = voice.status === "connecting" || voice.status === "thinking";
  return waits || !voice.waitingStage ? voice : { ...voice, waitingStage: undefined };
}

function turnsWithoutStoredReply(turns: Turns, storedIds: ReadonlySet<string>): Turns {
  return turns.filter(({ id }) => !storedIds.has(replyId(id)));
}

function uncaptionedIds(turns: Turns): ReadonlySet<string> {
  return new Set(turns.filter((turn) => turn.inputCaptionUnavailable).map(({ id }) => learnerId(id)));
}

function finishedIds(turns: Turns): ReadonlySet<string> {
  return new Set(turns.filter(({ done }) => done).map(({ id }) => replyId(id)));
}

function withoutRow(staged: readonly PendingText[], rows: Messages) {
  return staged.filter(({ requestId }) => !rows.some(({ id }) => id === learnerId(requestId)));
}

function refusedWithoutRow(refused: VoiceState["refusedTurns"], rows: Messages) {
  return refused.filter((turn) => !rows.some(({ id }) => id === learnerId(turn.id)));
}

function offersToShow(offers: FreeChatSessionState["offers"], availability: ActivityAvailability | undefined) {
  return offers.filter(({ practiceMode }) => showsPractice(practiceMode, availability));
}
