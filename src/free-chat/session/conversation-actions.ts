/*
 * Builds the object of handlers that the screen calls, most of them a thin link to a flow or to
 * the chat context. Steps that change the conversation mostly run through chat.work, which hands
 * them a claim to pass on, while the controls of voice, draft and settings act directly. Handlers
 * that depend on what is shown read chat.view when they run, so they keep no copy that could grow
 * old, and write changes back with chat.know.
 */
import { apiForAccount } from "../../api/client";
import { checkReviewPreparation } from "./background-checks";
import type { CaptionSwitch } from "./caption-switch";
import { act, leavePractice, resumeTopic, startPreparedNextChat } from "./card-actions";
import type { FreeChatActions } from "./chat-actions";
import type { ChatContext } from "./chat-context";
import type { LastReply } from "./last-reply";
import { loadEarlier } from "./load-earlier";
import { endVisit, newChatAfterStory } from "./new-chat";
import type { ReviewStarts } from "./review-starts";
import type { TypedTurns } from "./typed-turns";
import type { VoiceStarts } from "./voice-starts";

type Flows = {
  typing: TypedTurns;
  lastReply: LastReply;
  reviews: ReviewStarts;
  voiceStarts: VoiceStarts;
  captions: CaptionSwitch;
};

/** Puts every control of the screen through to the flow that carries it out. */
export function conversationActions(chat: ChatContext, flows: Flows): FreeChatActions {
  const { typing, lastReply, reviews, voiceStarts, captions } = flows;
  const { accountId, sessionId, voice } = chat;

  const sendText: FreeChatActions["sendText"] = (text, ...more) =>
    chat.work((claim) => typing.send(claim, text, ...more));

  const stopChatVoice = async () => {
    if (!chat.isShown) return;
    chat.takeCharge();
    // The ending is started first but awaited last, so a replay is stopped at once and doesn't
    // sound on while the voice winds down.
    const ended = chat.endVoice({ answered: true });
    lastReply.stop();
    await ended;
  };

  /** What went wrong with voice matters no more to who types, unless words still wait to be saved. */
  const forgetVoiceError = async (error: string) => {
    // The view is read anew because time has passed since the error was noted. If the learner went
    // back to voice, or another error has replaced the given one, nothing is retried.
    const { keyboardActive, voice: shown } = chat.view.get();
    if (keyboardActive && error && shown.error === error) await voice.retrySaving();
  };

  return {
    attachList(list) {
      chat.list = list;
      return () => {
        // A list that was attached later stays: the late detaching of an older one must not clear
        // it.
        if (chat.list === list) chat.list = undefined;
      };
    },

    setDraft(draft) {
      const { voiceEnabled, draft: before } = chat.view.get();
      if (!voiceEnabled) {
        // Whoever had to begin by typing goes on with it when voice comes.
        chat.takeCharge();
        chat.know({ keyboardMode: true });
      }
      // A change of outer spaces alone keeps the request id, because sendDraft trims the text
      // anyway: "Hi" and "Hi " are the same message, "Hi!" is a new one.
      if (draft.trim() !== before.trim()) chat.know({ draftRequestId: undefined });
      chat.know({ draft });
    },
    async sendDraft() {
      const text = chat.view.get().draft.trim();
      if (text) await sendText(text);
      // True means that the field is empty after the attempt. An empty draft gives true without
      // sending, one of spaces alone gives false.
      return chat.view.get().draft === "";
    },
    sendText,
    discardText: (requestId) => typing.discard(requestId),
    retrySettings: () => chat.props.onRetrySettings(),
    switchInput() {
      const { keyboardActive, voice: shown } = chat.view.get();
      // The switch below is made before this promise goes on, so forgetVoiceError already finds
      // the keyboard active. The error passed along is the one shown before the voice was stopped.
      if (!keyboardActive) void stopChatVoice().then(() => forgetVoiceError(shown.error));
      chat.know({ keyboardMode: !keyboardActive });
    },
    pausePreparation() {
      typing.pause();
      void stopChatVoice();
    },

    act: (action, offer) => chat.work((claim) => act(chat, claim, action, { offer })),
    resumeTopic: () => chat.work(() => resumeTopic(chat)),
    leavePractice: () => chat.work((claim) => leavePractice(chat, claim)),
    // Runs outside chat.work, so a failed request reaches the caller as a rejection.
    async activityReturned() {
      const claim = chat.claim();
      claim.take(await claim.request("snapshot", { sessionId }), { forced: true });
    },
    storyReturned: (childSessionId, review, newChat) =>
      chat.work((claim) =>
        newChat
          ? newChatAfterStory(chat, claim, childSessionId)
          : act(chat, claim, "return", { childSessionId, review }),
      ),
    observeStory(event) {
      const { selectionId: visitId, child } = chat.state;
      if (!chat.isShown || !visitId || !child) return;
      const observation = { sessionId, visitId, cardId: child.id, event, expectedAccount: accountId };
      // The story loses nothing by a lost observation.
      apiForAccount(accountId, "chat2/material-visit-observation", observation).catch(() => {});
    },

    startPreparedReview: () => chat.work((claim) => reviews.startPrepared(claim)),
    checkReviewPreparation: () => checkReviewPreparation(chat),
    startPreparedNextChat: () => chat.work((claim) => startPreparedNextChat(chat, claim)),
    continueUnfinishedReview: () => chat.work((claim) => reviews.continueUnfinished(claim)),
    postponeUnfinishedReview: () => chat.know({ unfinishedReview: undefined }),
    startDueReview: () => reviews.startDue(),
    // An offered card review goes first; in every other case the same control starts the review of
    // due points.
    startOfferedReview: () =>
      chat.state.cardReview?.status === "offered" ? reviews.enterCardReview() : reviews.startDue(),
    // The review flow chooses the text, which is then sent under the same claim as the skip
    // itself.
    skipExpression: () =>
      chat.work((claim) => reviews.skip(claim, (text) => typing.send(claim, text, undefined, true))),

    connectVoice: () => voiceStarts.connect(),
    stopChatVoice,
    startTalk() {
      chat.followLatest();
      voice.startTalk();
    },
    stopTalk: (cancelled) => voice.stopTalk(cancelled),
    retrySaving: () => voice.retrySaving(),
    saveTurnAgain: (turnId) => void voice.saveAgain(turnId),
    discardTurn: (turnId) => void voice.discardTurn(turnId),
    replayLastAnswer: () => lastReply.replay(),
    continueTalking() {
      chat.know({ reconnectedNotice: false });
      chat.followLatest();
    },

    loadEarlier: () => loadEarlier(chat),
    toggleCaptions: () => captions.toggle(),
    closeSettings: () => chat.know({ settingsVisible: false }),
    endVisit: () => chat.work((claim) => endVisit(chat, claim)),
  };
}
