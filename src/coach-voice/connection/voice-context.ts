import { apiForAccount } from "../../api/client";
import type { JsonRecord } from "../../common/read-json";
import { SingleFlight } from "../../common/single-flight";
import { Store } from "../../common/store";
import { RealtimeIdleTimer } from "../../realtime/session/connection/idle-timer";
import { TakeMark } from "../../realtime/session/saving/take-mark";
import { type ConversationSession, type ConversationState, noConversation } from "../../topics/conversation-session";
import type { CoachConversation } from "../coach-conversation";
import { Outbox } from "../saving/voice-outbox";
import { AutoConnect } from "./auto-connect";
import type { VoiceConnection } from "./voice-connection";

export type VoiceOperations = Omit<ConversationSession, keyof ConversationState>;

type VoicePort = { connect(): void; fallIdle(): void; operations: VoiceOperations };

/** What one learner's coach keeps from one connection to the next. All parts of the voice work on this. */
export class CoachVoiceContext {
  readonly accountId: string;
  readonly session: Store<ConversationSession>;
  readonly outbox: Outbox;
  /** Sends the words of other conversations, beside those of the one under way. */
  readonly others = new SingleFlight<unknown>();
  readonly autoConnect: AutoConnect;
  /** False until a screen shows the coach, and once it is gone: nothing connects, and nothing is shown. */
  onScreen = false;
  /** The learner has the conversation in front of them, as long as the app is. */
  active = false;
  #conversation: CoachConversation | undefined;
  connection: VoiceConnection | undefined;
  /** Settles when the last connection has given the phone's sound back and its words are on the device. */
  rest: Promise<unknown> = Promise.resolve();
  /** Runs on while one connection takes the place of another, so that nobody's silence lasts for ever. */
  readonly idle: RealtimeIdleTimer;
  #busy = false;

  constructor(accountId: string, port: (context: CoachVoiceContext) => VoicePort) {
    const { connect, fallIdle, operations } = port(this);
    this.accountId = accountId;
    this.session = new Store<ConversationSession>({ ...noConversation, ...operations });
    this.outbox = new Outbox(accountId);
    this.autoConnect = new AutoConnect(connect);
    this.idle = new RealtimeIdleTimer(fallIdle);
  }

  /** The newest conversation. The next connection takes it up unless it has ended. */
  get conversation(): CoachConversation | undefined {
    return this.#conversation;
  }

  /** Goes over to another conversation, or to none. Whoever comes back to this one hears again what they must repeat. */
  turnTo(next: CoachConversation | undefined): void {
    if (next !== this.#conversation && !this.#conversation?.ended) this.leaveLostTake();
    this.#conversation = next;
  }

  /** The next visit tells that the learner's last sentence is lost. */
  leaveLostTake(): void {
    const { id, lostTake } = this.#conversation ?? {};
    if (id && lostTake) new TakeMark(this.accountId, id).lose();
  }

  /** The backend doesn't take some of what was said in this conversation. */
  get refusedWords(): boolean {
    const id = this.conversation?.id;
    return id !== undefined && this.outbox.refused(id).length > 0;
  }

  publish(change: Partial<ConversationState>): void {
    if (!this.onScreen) return;
    const { connection } = this;
    const { status } = { ...this.session.get(), ...change };
    const waits = status === "connecting" || status === "thinking";
    this.session.patch({
      ...change,
      ...(!waits && { waitingStage: undefined }),
      canFinish: !connection?.awaitsWords,
      mayDiscard: this.refusedWords,
      playingId: connection?.conversation.transcript.playingId,
    });
    this.#followActivity();
    connection?.followTake();
  }

  #followActivity(): void {
    const { status, recording, preparing } = this.session.get();
    const busy = recording || preparing || status === "speaking";
    if (busy !== this.#busy) this.idle.setBusy(busy);
    this.#busy = busy;
    const { connection } = this;
    connection?.line.awaitReply(connection.status !== "listening" && !connection.work);
  }

  /** A request of this learner, whoever is signed in by now. */
  ask<Answer = JsonRecord>(path: string, body?: object): Promise<Answer> {
    return apiForAccount(this.accountId, path, body) as Promise<Answer>;
  }

  /** Reports something; whether it arrives doesn't matter. */
  tell(path: string, body: object): void {
    this.ask(path, body).catch(() => {});
  }
}
