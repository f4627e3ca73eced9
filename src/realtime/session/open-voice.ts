import { LatestOnly } from "../../common/latest-only";
import { appState, onAppState } from "../../platform/app-state";
import type { InputType } from "../protocol/turn-client-types";
import { stopFreeChatForAppState } from "./app-state-rule";
import { connectVoice } from "./connection/connect-voice";
import { cutOffVoice } from "./connection/end-voice";
import { closeVoice, leaveVoice } from "./connection/leave-voice";
import type { Conversation, OpenKind } from "./conversation-kind";
import { discardTurn, followSaves, retrySaving, saveAgain } from "./saving/turn-saving";
import { afterMicrophoneQuestion } from "./turns/microphone";
import { sendText, startTalk, stopTalk } from "./turns/voice-turns";
import { RealtimeVoiceContext, type VoiceOptions } from "./voice-session";
import type { VoiceState } from "./voice-state";

/** The live voice of a screen, with what its kind of conversation adds. */
export type LiveVoice<Options extends VoiceOptions, Operations> = LiveOperations &
  Operations & {
    state(): VoiceState;
    subscribe(listener: () => void): () => void;
    /** Takes what the screen gives it now. */
    follow(options: Options): void;
    /** Only after `close`: a voice is open at first. */
    open(): void;
    /** Ends the connection and makes no other. */
    close(): void;
  };

/** Opens the live voice of a screen: it holds one connection at a time, and ends it with the screen. */
export function openVoice<Options extends VoiceOptions, Talk extends Conversation, Operations>(
  Kind: OpenKind<Options, Talk, Operations>,
  options: NoInfer<Options>,
): LiveVoice<Options, Operations> {
  const session = new RealtimeVoiceContext<Options, Talk, Operations>(options, Kind);
  const { kind, state } = session;
  let saved = "";
  let stopSaves = () => {};
  let stopApp = () => {};

  /** Another article or another learner has other saves. */
  const followTheSaves = () => {
    const now = `${session.accountId} ${session.options.itemId}`;
    if (now === saved) return;
    saved = now;
    stopSaves();
    stopSaves = followSaves(session);
  };
  const open = () => {
    session.onScreen = true;
    followTheSaves();
    stopApp();
    stopApp = onAppState(() => {
      // Another tab may have sent what waited here.
      session.countSaves();
      afterMicrophoneQuestion(() => {
        if (stopFreeChatForAppState(appState(), { freeChat: kind.background === true })) cutOffVoice(session);
      });
    });
  };
  open();

  return {
    ...voiceOperations(session),
    ...kind.operations,
    state: state.get,
    subscribe: state.subscribe,
    follow(options) {
      session.follow(options);
      followTheSaves();
    },
    open,
    close() {
      session.leaveScreen();
      saved = "";
      stopSaves();
      stopApp();
      closeVoice(session);
    },
  };
}

/** What a screen can do with every live voice. */
export type LiveOperations = ReturnType<typeof voiceOperations>;

function voiceOperations(session: RealtimeVoiceContext) {
  const returns = new LatestOnly();
  return {
    /** `openingPending` also lets the coach begin as soon as possible; `speakGreeting` lets it greet. */
    async connect(openingPending = false, speakGreeting = false): Promise<void> {
      if (session.leaving) {
        // Whoever is back before their last answer is there gets a connection of their own after it.
        const { current } = returns.begin();
        await session.leaving;
        if (!current()) return;
      }
      const attempt = connectVoice(session, { speakGreeting });
      if (openingPending) session.connection?.conversation.speakFirst?.();
      await attempt;
    },
    /**
     * Resolves when the connection is over, and with it all that the learner has said; `answered` if it is also to have
     * its answer, in writing.
     */
    disconnect(wish?: { answered: boolean }): Promise<void> {
      returns.cancel();
      return leaveVoice(session, wish);
    },

    startTalk: () => startTalk(session),
    stopTalk: (cancel?: boolean) => stopTalk(session, cancel),
    /** Says something in writing on the voice connection. False when it can't take anything now. */
    sendText: (text: string, inputType?: InputType) => sendText(session, text, inputType),

    /** The learner turns to something else; their voice ends when the screen says so. */
    leaveConversation: () => session.leaveConversation(),
    /** The learner goes on without voice: what went wrong with it is over. */
    goOn: () => session.goOn(),
    flushSaves: () => session.kind.flushSaves(),
    countSaves: () => session.kind.countSaves(),
    retrySaving: () => retrySaving(session),
    /** For a turn that the backend doesn't take. */
    saveAgain: (turnId: string) => saveAgain(session, turnId),
    discardTurn: (turnId: string) => discardTurn(session, turnId),
  };
}
