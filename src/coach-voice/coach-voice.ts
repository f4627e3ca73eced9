/*
 * Runs live voice talks with the coach for one account. The constructor builds a shared context
 * that the functions here read and change; its connection, conversation and outbox decide what a
 * call does. The first `follow` starts the upkeep: a periodic save, a listener for the app's state
 * and one for replays. Later calls start or end the talk when the learner arrives or leaves.
 * `close` undoes this in order and leaves the engine ready to be opened again.
 */
import { currentAccountId } from "../api/learner";
import { replayState, subscribeReplay } from "../audio/replay-store";
import { appState, onAppState } from "../platform/app-state";
import { REALTIME_IDLE_NOTICE } from "../realtime/session/connection/idle-timer";
import { afterMicrophoneQuestion } from "../realtime/session/turns/microphone";
import type { LiveEngine } from "../topics/conversation-session";
import { startVoice } from "./connection/start-voice";
import { stopVoice } from "./connection/stop-voice";
import { CoachVoiceContext, type VoiceOperations } from "./connection/voice-context";
import { discardWords } from "./saving/discard-words";
import { endForReview, parkVoice } from "./saving/leave-conversation";
import { deliverNow, deliverOtherWords, saveConversation, syncSaves, unsavedConversations } from "./saving/voice-saves";
import { requestPractice } from "./turns/chosen-practice";
import { interruptReply, pressToTalk, sayInWriting, suppressReplyPlayback } from "./turns/learner-actions";
import { sendMaterial } from "./turns/send-material";

/**
 * Words that couldn't be saved are tried again with this period for as long as the upkeep runs.
 */
const SWEEP_MS = 15_000;
const LONGEST_FAREWELL_MS = 30_000;

/** Carries conversations with the coach as live voice: one connection at a time, renewed by itself. */
export class CoachVoice implements LiveEngine {
  readonly session;
  readonly #context: CoachVoiceContext;
  /**
   * Does nothing until `#open` replaces it, so `close` also works on an engine that was never
   * followed.
   */
  #stopUpkeep = () => {};

  constructor(accountId: string) {
    this.#context = new CoachVoiceContext(accountId, (context) => ({
      connect: () => void startVoice(context, { automatic: true }),
      // The notice is published after the call to stop, so a state published during that call
      // can't overwrite it.
      fallIdle() {
        stopVoice(context, { next: "pause" });
        context.publish({ error: REALTIME_IDLE_NOTICE });
      },
      operations: operations(context),
    }));
    this.session = this.#context.session;
  }

  /** The first call opens the engine, also after `close`. */
  follow({ active }: { active: boolean }): void {
    const context = this.#context;
    if (!context.onScreen) this.#open();
    // An unchanged `active` ends here, so a repeated call neither arms the farewell again nor cuts
    // off an answer that is still playing.
    if (active === context.active) return;
    context.active = active;
    context.autoConnect.update(active, appState() === "active");
    const { connection } = context;
    // Leaving in the middle of an answer keeps the connection for up to 30 seconds; leaving in
    // silence stops it at once. Coming back in time cancels the farewell, and the same connection
    // goes on.
    if (active) {
      connection?.timers.farewell.cancel();
      connection?.line.phone.takeBack().catch(() => {});
    } else if (connection?.answering) connection.timers.farewell.arm(LONGEST_FAREWELL_MS, () => stopVoice(context));
    else if (connection) stopVoice(context);
  }

  /** A device that can't be read has none. */
  readonly unsaved = () => unsavedConversations(this.#context).catch(() => []);
  readonly deliver = (id: string) => deliverNow(this.#context, id).catch(() => false);

  close(): void {
    const context = this.#context;
    this.#stopUpkeep();
    // Drops a waiting retry, which could otherwise connect after the close.
    context.autoConnect.update(false, false);
    if (context.connection) stopVoice(context);
    // Whose sign-in ended had no time to read of it.
    if (currentAccountId() !== context.accountId) context.leaveLostTake();
    // Reset so that a later `follow` with `active: true` counts as a change, and `onScreen` so
    // that it opens the upkeep again. Until then `startVoice` refuses to connect.
    context.active = false;
    context.onScreen = false;
  }

  #open(): void {
    const context = this.#context;
    context.onScreen = true;
    void syncSaves(context);
    const sweep = setInterval(() => void saveWhatWaits(context), SWEEP_MS);
    const stopFollowing = onAppState(() => afterMicrophoneQuestion(() => followApp(context)));
    // Who has left hears an answer to its end, but not into what they play there.
    const stopListening = subscribeReplay(() => {
      if (!context.active && replayState().status !== "idle") suppressReplyPlayback(context);
    });
    this.#stopUpkeep = () => {
      clearInterval(sweep);
      stopFollowing();
      stopListening();
    };
  }
}

/**
 * In the background the connection stops; in a state between, it stays and just the take is
 * released. Coming back from there counts as an arrival for `autoConnect`, but `startVoice`
 * returns early while a connection lives.
 */
function followApp(context: CoachVoiceContext): void {
  const { connection, active, autoConnect } = context;
  const state = appState();
  if (state === "active") void syncSaves(context);
  else if (state !== "background") connection?.talk.release(true);
  else if (connection) stopVoice(context);
  autoConnect.update(active, state === "active");
}

/**
 * One job per sweep: the outbox is looked at when the current conversation has nothing new to
 * save.
 */
async function saveWhatWaits(context: CoachVoiceContext): Promise<void> {
  const { conversation, outbox } = context;
  if (conversation?.dirty) await saveConversation(context, conversation);
  // A device that can't be read now is asked again with the next sweep.
  else if (await outbox.waits().catch(() => false)) await syncSaves(context);
}

function operations(context: CoachVoiceContext): VoiceOperations {
  return {
    start: (choice) => startVoice(context, choice),
    async resume(resumeSessionId) {
      // Stopped first, because `startVoice` would ignore the choice during a talk that the learner
      // started.
      if (context.connection) stopVoice(context);
      await startVoice(context, { resumeSessionId });
    },
    stop: (message, keepOpen = false) => stopVoice(context, { message, ended: !keepOpen }),
    async sendText(text) {
      sayInWriting(context, text);
    },
    sendMaterial: (text, attachment) => sendMaterial(context, text, attachment),
    requestPractice: (selection) => requestPractice(context, selection),
    pressToTalk: () => pressToTalk(context),
    releaseToTalk: () => context.connection?.talk.release(),
    cancelTalk: () => context.connection?.talk.release(true),
    interruptReply: (toRead) => interruptReply(context, toRead),
    suppressReplyPlayback: () => suppressReplyPlayback(context),
    async flushSaves() {
      // What was said last may only just be on its way to the device.
      await context.rest;
      await syncSaves(context);
      await deliverOtherWords(context);
    },
    retrySave: () => void syncSaves(context),
    discardUnsaved: () => void discardWords(context),
    prepareReview: (ended = true, waitForIdle = false) => endForReview(context, ended, waitForIdle),
    park: () => parkVoice(context),
    clearConversation() {
      // A live connection still writes to its conversation, so clearing waits until there is none.
      // Afterwards the next start finds no last conversation and creates one.
      if (context.connection) return;
      context.turnTo(undefined);
      context.publish({ sessionId: undefined, messages: [], task: undefined, picture: undefined });
    },
  };
}
