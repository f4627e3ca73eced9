/*
 * Binds the session's functions to one shared context, so a screen gets an object of ready
 * operations and doesn't hand the context around itself. The parts of the session meet in
 * `session`: whatever one call leaves there, such as the connection, is what the next call finds.
 * Connecting and retrying a daily input also look at which kind of conversation the current
 * connection holds.
 */
import type { InputType, ReadingTurn } from "../protocol/turn-client-types";
import { sendTextOnly } from "./article/article-question";
import { DailyVoice } from "./article/daily-voice";
import { connectVoice } from "./connection/connect-voice";
import { endVoice } from "./connection/end-voice";
import { checkReadyReview, prepareTextAction } from "./free-chat/ready-review";
import { flushSaves, retrySaving } from "./saving/turn-saving";
import {
  introduceStory,
  prepareStoryDiscussion,
  prepareStoryPlayback,
  recordNarration,
  resetConversation,
  restoreConversation,
  setStoryListening,
  showNarration,
} from "./story/story-listening";
import { StoryVoice } from "./story/story-voice";
import { sendText, startTalk, stopTalk } from "./turns/voice-turns";
import type { VoiceSessionContext } from "./voice-session";

/** What a screen can do with its voice session. */
export type VoiceOperations = ReturnType<typeof voiceOperations>;

export function voiceOperations(session: VoiceSessionContext) {
  return {
    /** `openingPending` also lets the coach speak about the story as soon as possible. */
    async connect(openingPending = false, speakGreeting = false): Promise<void> {
      // Not awaited yet: connectVoice runs up to its first await, and the next lines look at
      // whatever connection is on the session by then. Awaiting here would hold back the request
      // for a checkpoint until the whole attempt has settled.
      const attempt = connectVoice(session, { speakGreeting });
      const { conversation } = session.connection ?? {};
      // Without a connection `conversation` is undefined and instanceof is false, so
      // `openingPending` has no effect there, nor in a conversation of another kind.
      if (openingPending && conversation instanceof StoryVoice) conversation.speakCheckpoint();
      await attempt;
    },
    /** Connections are only made when the learner asks for one. */
    preconnect: async (): Promise<void> => {},
    disconnect: () => endVoice(session),

    startTalk: () => startTalk(session),
    stopTalk: (cancel?: boolean) => stopTalk(session, cancel),
    sendText: (text: string, inputType?: InputType) => sendText(session, text, inputType),
    sendTextOnly: (text: string, inputType?: InputType) => sendTextOnly(session, text, inputType),
    prepareTextAction: () => prepareTextAction(session),
    checkReadyReview: () => checkReadyReview(session),
    async retryDailyInput(): Promise<void> {
      const { conversation } = session.connection ?? {};
      // Without a connection, or in another kind of conversation, this resolves without doing
      // anything.
      if (conversation instanceof DailyVoice) await conversation.retry();
    },

    flushSaves: () => flushSaves(session),
    retrySaving: () => retrySaving(session),

    prepareStoryPlayback: () => prepareStoryPlayback(session),
    introduceStory: () => introduceStory(session),
    prepareStoryDiscussion: () => prepareStoryDiscussion(session),
    setStoryListening: (on: boolean) => setStoryListening(session, on),
    showNarration: (text: string, part: number) => showNarration(session, text, part),
    recordNarration: (text: string) => recordNarration(session, text),
    resetConversation: () => resetConversation(session),
    restoreConversation: (sessionId: string, turns: readonly ReadingTurn[]) =>
      restoreConversation(session, sessionId, turns),
  };
}
