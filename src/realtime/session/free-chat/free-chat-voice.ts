import { ApiError } from "../../../api/api-error";
import { saveLocalAudio } from "../../../audio/local-voice-files";
import type { JsonRecord } from "../../../common/read-json";
import type { FreeChatSessionState } from "../../../learning/free-chat-state";
import { randomUuid } from "../../../platform/ids";
import type { RealtimeEvent } from "../../protocol/realtime-event";
import { unfinishedTurn } from "../../protocol/turn/unfinished-turn";
import type { ReadingTurn } from "../../protocol/turn-client-types";
import { endVoice, pauseVoice } from "../connection/end-voice";
import type { Conversation } from "../conversation-kind";
import { ConnectionHealth } from "../reports/connection-reports";
import type { FreeChatSaveAcknowledgement, FreeChatSavePayload } from "../saving/free-chat-outbox";
import { TrackRecorder } from "../turns/track-recorder";
import type { RealtimeConnection } from "../voice-session";
import { FreeChatSaveDrain } from "./close-after-reply";
import { FreeChatRollover } from "./day-rollover";
import { freeChatPort } from "./free-chat-port";
import { freeChatTerms, renewTerms } from "./free-chat-terms";
import type { LiveFreeChat } from "./live-free-chat";
import { moveToNewDay } from "./new-day";
import { FreeChatAudioCapture } from "./reply-capture";
import { UnaskedWords } from "./unasked-words";
import { connectionStopNotice, FreeChatVoiceHandshake } from "./voice-handshake";

/** Free chat on one connection: what opens it, its saves, its recordings, and the end of its day. */
export class FreeChatVoice implements Conversation {
  readonly mode = "free_chat";
  readonly savesFirst = true;
  readonly keepsWords = true;
  readonly dependencies;
  readonly connection: RealtimeConnection;
  /** Filled by the backend's answer. */
  readonly terms = freeChatTerms({});
  readonly unasked: UnaskedWords;
  readonly #chat: LiveFreeChat;
  readonly #accountId: string;
  readonly #handshake: FreeChatVoiceHandshake;
  readonly #health: ConnectionHealth;
  readonly #drain: FreeChatSaveDrain;
  readonly #capture: FreeChatAudioCapture;
  #rollover: FreeChatRollover | undefined;
  /** The words of the turn in hand are on their way to the device. */
  #drafting = false;

  constructor(connection: RealtimeConnection, chat: LiveFreeChat) {
    const { sessionId, accountId = "" } = connection;
    const report = (path: string, fields: JsonRecord) =>
      connection.post(path, { sessionId, ...fields, expectedAccount: accountId });
    this.connection = connection;
    this.#chat = chat;
    this.unasked = new UnaskedWords(connection, chat);
    this.#accountId = accountId;
    this.dependencies = freeChatPort(this);
    const handshake = new FreeChatVoiceHandshake(randomUuid(), (connectionId) =>
      report("chat2/realtime-cancel", { connectionId }).catch((error) => {
        // What the backend doesn't know needn't be cancelled.
        if (!(error instanceof ApiError && error.status === 404)) throw error;
      }),
    );
    this.#handshake = handshake;
    this.#health = new ConnectionHealth((event) =>
      report("chat2/connection-health", { connectionId: handshake.id, event }),
    );
    this.#drain = new FreeChatSaveDrain(() => {
      if (!connection.closed) void endVoice(connection.session);
    });
    this.#capture = new FreeChatAudioCapture({
      sessionId,
      current: this.current,
      recorder: () => replyRecorder(connection),
      save: (id, pcm) => saveLocalAudio(accountId, id, pcm),
    });
  }

  /** The connection is open and its conversation on screen. */
  readonly current = (): boolean => !this.connection.closed && this.#chat.shows(this.connection);

  /** The cards that the learner can choose from. */
  get offers() {
    return this.#chat.inSight().offers;
  }

  /** Gives the screen a newer state of this conversation. */
  handOver(state: FreeChatSessionState): void {
    this.#chat.handOver(this.connection, state);
  }

  request() {
    this.#health.begin();
    return {
      path: "chat2/realtime",
      body: {
        connectionId: this.#handshake.begin(),
        expectedAccount: this.#accountId,
        cardSearch: true,
        cardSearchVersion: 3,
        cardHandles: true,
        orderedTurns: true,
        learningReview: true,
        wholeHistoryReview: true,
        profileGuidance: true,
        interestLearning: true,
        reviewSourceHandles: true,
      },
    };
  }

  async answered(answer: JsonRecord): Promise<void> {
    const { terms } = this;
    const { session } = this.connection;
    const { rotated, state } = answer;
    Object.assign(terms, freeChatTerms(answer));
    if (rotated && state) {
      await endVoice(session);
      this.handOver({ ...(state as FreeChatSessionState), resumeVoice: true });
      return;
    }
    session.state.patch({ greetingText: terms.greetingText });
    if (terms.calendar) {
      const ahead = terms.calendar.serverNow - performance.now();
      this.#rollover = new FreeChatRollover(terms.calendar, {
        now: () => performance.now() + ahead,
        current: this.current,
        rotate: () => void moveToNewDay(this),
      });
      this.#rollover.start();
    }
  }

  opened(): void {
    this.#handshake.connected();
    this.#health.connected();
    this.unasked.begin(this.terms);
  }

  incoming(event: RealtimeEvent): void {
    this.#capture.handle(event);
    this.unasked.handle(event);
  }

  mayBegin(): boolean {
    return this.#rollover?.input() ?? true;
  }

  submit(_input: "voice" | "text", commit: () => void): void {
    this.#rollover?.submitted();
    this.#drain.begin();
    commit();
  }

  phase(phase: string): void {
    this.#rollover?.phase(phase);
    if (phase === "ready") this.#drain.playbackEnded();
  }

  published(turns: readonly ReadingTurn[]): void {
    const turn = turns.at(-1);
    if (!turn) return;
    // Nobody heard what was said: there is nothing to wait for.
    if (turn.failed && turn.inputCaptionUnavailable) this.#rollover?.acknowledged(turn.id);
    if (turn.user && !turn.done && !turn.failed && !this.#drafting) void this.#keepWords(turn);
  }

  journalOwner() {
    const { orderedTurns, connectionId } = this.terms;
    return { freeChatConnectionId: orderedTurns ? connectionId : undefined };
  }

  save(turn: ReadingTurn): Promise<void> {
    return this.#chat.outbox.save(savedTurn(this, turn));
  }

  saveFailed(turnId: string, refused: boolean): void {
    // A practice can't go on before the backend has its step.
    if (refused && !this.connection.client.reviewPending) this.#rollover?.acknowledged(turnId);
    else this.#drain.closeSoon();
  }

  /** The turn was said on this connection. */
  said({ sessionId, connectionId }: FreeChatSavePayload): boolean {
    return sessionId === this.connection.sessionId && connectionId === this.terms.connectionId;
  }

  /** The backend has a turn of this connection, and may have learnt from it. */
  acknowledged({ payload, state }: FreeChatSaveAcknowledgement): void {
    const { connection } = this;
    if (!this.current()) return;
    if (state.voiceReplaced) {
      pauseVoice(connection, "Another voice connection is open. Reconnect before continuing.");
      return;
    }
    const instructions = renewTerms(this.terms, state);
    if (instructions) {
      connection.instructions = instructions;
      connection.send({ type: "session.update", session: { type: "realtime", instructions } });
    }
    if (payload.unassessed) {
      connection.session.showError(
        "Your words were saved without an assessment. Your review is unchanged; you can keep speaking.",
      );
    }
    connection.client.acknowledgeReview(payload.requestId);
    this.#rollover?.acknowledged(payload.requestId);
    this.handOver(state);
    // The coach's goodbye was saved; it may still sound.
    if (state.closed) this.#drain.closeSoon();
  }

  /** If the app ends before the reply does, this is all that is left of the turn. */
  async #keepWords(turn: ReadingTurn): Promise<void> {
    this.#drafting = true;
    await this.#chat.outbox.draft(savedTurn(this, unfinishedTurn(turn))).catch(() => {});
    this.#drafting = false;
  }

  /** The backend has the last turn already, and takes no other for this conversation. */
  forgetDraft(): void {
    const turn = this.connection.client.turns.at(-1);
    if (turn) void this.#chat.outbox.discard(savedTurn(this, turn));
  }

  close(lost: boolean): void {
    const { session } = this.connection;
    if (lost) this.#health.failed();
    this.#health.close();
    this.unasked.close();
    this.#rollover?.stop();
    this.#drain.stop();
    this.#capture.close();
    if (this.#handshake.needsCancellation) this.#chat.unconfirmedStop = this.#handshake;
    const stopGeneration = session.generation;
    this.#handshake.stop().catch(() => {
      const { error } = session.state.get();
      const connectionActive = session.connection !== undefined;
      session.showError(connectionStopNotice(error, stopGeneration, session.generation, connectionActive));
    });
  }
}

function savedTurn({ connection: { sessionId }, terms }: FreeChatVoice, turn: ReadingTurn): FreeChatSavePayload {
  return {
    sessionId,
    requestId: turn.id,
    user: turn.user,
    assistant: turn.assistant,
    unassessed: turn.unassessed,
    partialReply: turn.partialReply,
    cardOpening: turn.cardOpening,
    extensions: turn.extensions,
    profile: turn.profile,
    expressionHelp: turn.expressionHelp,
    onboarding: turn.onboarding,
    interestUpdates: turn.interestUpdates,
    review: turn.review,
    requested: turn.requestedContent === true,
    unseenOnly: turn.unseenOnly === true,
    connectionId: terms.connectionId,
    voiceTurnIndex: turn.voiceTurnIndex,
  };
}

/** Records the coach's voice. */
function replyRecorder(connection: RealtimeConnection) {
  const recorder = new TrackRecorder();
  return {
    start() {
      const { coach } = connection.line;
      if (!coach) throw new Error("Remote audio unavailable");
      recorder.start(coach);
    },
    stop: () => recorder.stop(),
  };
}
