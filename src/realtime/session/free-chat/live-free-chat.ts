import { patience } from "../../../common/patience";
import type { FreeChatMessage, FreeChatOffer, FreeChatSessionState } from "../../../learning/free-chat-state";
import { closedVoicesEnded } from "../connection/leave-voice";
import type { ConversationKind, RefusedSave } from "../conversation-kind";
import { type FreeChatOutbox, freeChatOutbox } from "../saving/free-chat-outbox";
import { type ReadingOutbox, readingOutbox } from "../saving/reading-outbox";
import { refusedSaves } from "../saving/refused-saves";
import type { RealtimeConnection, RealtimeVoiceContext, VoiceOptions } from "../voice-session";
import { FreeChatVoice } from "./free-chat-voice";
import { checkReadyReview, prepareTextAction } from "./ready-review";
import type { FreeChatVoiceHandshake } from "./voice-handshake";

export type FreeChatRealtimeOptions = VoiceOptions & {
  accountId: string;
  sessionId: string;
  /** What the learner has before them: what was said, and the cards to choose from. */
  inSight(): { messages: readonly FreeChatMessage[]; offers: readonly FreeChatOffer[] };
  /** Takes the whole conversation as the backend has it. */
  onSaved(state: FreeChatSessionState): void;
};

export type LiveFreeChatContext = RealtimeVoiceContext<FreeChatRealtimeOptions, FreeChatVoice>;

/** Whose conversation something belongs to. */
type FreeChatOwner = { accountId: string | undefined; sessionId: string };

/** Free chat: it goes on while the app is away, and every turn is saved before the next one begins. */
export class LiveFreeChat implements ConversationKind<FreeChatVoice> {
  readonly background = true;
  readonly operations;
  /** The greetings that were heard to their end. */
  readonly greetingsHeard = new Set<string>();
  /** An attempt to connect that the backend may still believe in. */
  unconfirmedStop: FreeChatVoiceHandshake | undefined;
  /** Of whoever opened the chat: what comes late after their account was deleted finds no new one. */
  readonly outbox: FreeChatOutbox;
  /** What the backend refuses of articles and stories shows here, too: nobody may ever open those again. */
  readonly #elsewhere: ReadingOutbox;
  readonly #session: LiveFreeChatContext;

  constructor(session: LiveFreeChatContext) {
    this.#session = session;
    this.outbox = freeChatOutbox(session.options.accountId);
    this.#elsewhere = readingOutbox(session.options.accountId);
    this.operations = {
      checkReadyReview: () => checkReadyReview(session),
      prepareTextAction: () => prepareTextAction(session),
    };
  }

  converse(connection: RealtimeConnection): FreeChatVoice {
    return new FreeChatVoice(connection, this);
  }

  async prepare(): Promise<void> {
    const earlier = this.unconfirmedStop;
    await earlier?.stop();
    if (this.unconfirmedStop === earlier) this.unconfirmedStop = undefined;
  }

  inSight() {
    return this.#session.options.inSight();
  }

  /** The screen still shows this conversation. */
  shows({ accountId, sessionId }: FreeChatOwner): boolean {
    const { options } = this.#session;
    return options.accountId === accountId && options.sessionId === sessionId;
  }

  /** Gives the screen a newer state of its conversation, unless it has moved on. */
  handOver(owner: FreeChatOwner, state: FreeChatSessionState): void {
    if (this.shows(owner)) this.#session.options.onSaved(state);
  }

  countSaves(): Promise<number> {
    return this.outbox.count();
  }

  async flushSaves(): Promise<void> {
    // A coach who stays silent keeps nobody from the next connection.
    await patience(3000)(closedVoicesEnded());
    await this.outbox.flush();
  }

  refusedSaves(): RefusedSave[] {
    const elsewhere = refusedSaves(this.#elsewhere.refused(), this.#elsewhere);
    return [...refusedSaves(this.outbox.refused(), this.outbox), ...elsewhere];
  }

  followSaves(changed: () => void): () => void {
    const { accountId } = this.#session.options;
    const stops = [
      this.outbox.subscribe(changed),
      this.#elsewhere.subscribe(changed),
      this.outbox.subscribeAcknowledged((receipt) => {
        const { payload, state } = receipt;
        const voice = this.#session.connection?.conversation;
        if (voice?.said(payload)) voice.acknowledged(receipt);
        else this.handOver({ accountId, sessionId: payload.sessionId }, state);
      }),
    ];
    return () => {
      for (const stop of stops) stop();
    };
  }
}
