import { api, apiForAccount } from "../../api/client";
import { currentAccountId } from "../../api/learner";
import type { JsonRecord } from "../../common/read-json";
import { Store } from "../../common/store";
import { TimerSlot } from "../../common/timer-slot";
import { randomUuid } from "../../platform/ids";
import type { SentEvent } from "../protocol/realtime-event";
import type { ReadingRealtimeClient } from "../protocol/turn-client";
import { Gate } from "./connection/gate";
import type { RealtimeIdleTimer } from "./connection/idle-timer";
import type { VoiceLine } from "./connection/voice-line";
import type { Conversation, ConversationKind, OpenKind } from "./conversation-kind";
import type { PushToTalk } from "./turns/push-to-talk";
import { shownTurns } from "./turns/shown-turns";
import { sayAgain } from "./turns/take-notices";
import type { ReadingRealtimeStatus, VoiceState, VoiceTurn } from "./voice-state";

// A session and its connection work on each other, so they stand together.

/** What a screen gives its live voice, whatever kind of conversation it is. */
export type VoiceOptions = {
  /** The article that it is about. */
  itemId?: string;
  /** The longest take; a minute by default. */
  maxVoiceSeconds?: number;
  /** Who talks; by default whoever is signed in. */
  accountId?: string;
  /** The conversation, when the backend has named it. */
  sessionId?: string;
};

/** What a screen's voice session keeps from one connection to the next. All its parts work on this. */
export class RealtimeVoiceContext<
  Options extends VoiceOptions = VoiceOptions,
  Talk extends Conversation = Conversation,
  Operations = unknown,
> {
  readonly kind: ConversationKind<Talk, Operations>;
  readonly state: Store<VoiceState>;
  #options: Options;
  /** False once the screen is gone: nothing connects any more. */
  onScreen = true;
  connection: RealtimeConnection<Talk> | undefined;
  /** Rises with every connect and every end: tells what began before from what began after. */
  generation = 0;
  /** Counts the changes of the status. */
  statusRevision = 0;
  /** The learner's last sentence went with its connection, and they haven't gone on. */
  takeLost = false;
  /** It has marked the lost take on the device, and takes the mark back where no other connection is open. */
  #lostWith: RealtimeConnection<Talk> | undefined;
  /** The learner has turned to something else: what is lost with this connection from then on is told at the next visit. */
  #left: RealtimeConnection<Talk> | undefined;
  /** While what the learner said before they left is still answered: settles with the end of the connection. */
  leaving: Promise<void> | undefined;
  /** Settles when the last connection has given the phone's sound back. */
  silence: Promise<void> = Promise.resolve();
  /** Finds out again whether anything still has to be saved. */
  countSaves: () => unknown = () => {};

  constructor(options: Options, Kind: OpenKind<Options, Talk, Operations>) {
    this.#options = options;
    this.state = new Store<VoiceState>({
      status: "idle",
      error: "",
      turns: [],
      sessionId: options.sessionId ?? randomUuid(),
      greetingText: "",
      preparing: false,
      saving: false,
      refusedTurns: [],
      reviewPending: false,
      preparingReview: false,
      storyCompiled: false,
      dailyCompiled: false,
      pendingDailyInput: false,
    });
    this.kind = new Kind(this);
  }

  /** Always the latest that the screen gave. */
  get options(): Options {
    return this.#options;
  }

  follow(options: Options): void {
    this.#options = options;
  }

  get accountId(): string | undefined {
    return this.options.accountId ?? currentAccountId();
  }

  get sessionId(): string {
    return this.options.sessionId ?? this.state.get().sessionId;
  }

  showTurns(turns: readonly VoiceTurn[]): void {
    this.state.patch({ turns: shownTurns(this.state.get().turns, turns) });
  }

  setStatus(status: ReadingRealtimeStatus, change: Partial<VoiceState> = {}): void {
    if (status !== this.state.get().status) this.statusRevision++;
    const { error } = change;
    this.state.patch({ ...change, ...(error !== undefined && { error: this.#withLostTake(error) }), status });
    this.followActivity();
  }

  setPreparing(preparing: boolean): void {
    this.state.patch({ preparing });
    this.followActivity();
  }

  setPreparingReview(preparingReview: boolean): void {
    this.state.patch({ preparingReview, reviewProgress: undefined });
    this.followActivity();
  }

  showError(error: string): void {
    this.state.patch({ error: this.#withLostTake(error) });
  }

  leaveScreen(): void {
    this.onScreen = false;
    this.leaveConversation();
  }

  /**
   * The notice of lost words goes with the conversation. The next visit tells of them again where the sign-in ended and took
   * the screen away at once.
   */
  leaveConversation(): void {
    if (this.takeLost && this.#lostWith?.owned() === false) this.#lostWith.loseTakeUnseen();
    this.#left = this.connection;
    this.goOn();
  }

  /** What is lost must be said again: the learner reads so beside whatever else is to say, until they go on. */
  loseTake(): void {
    if (this.connection === this.#left) {
      this.connection?.loseTakeUnseen();
      return;
    }
    this.takeLost = true;
    this.#lostWith = this.connection;
    this.showError(this.state.get().error);
  }

  /** The learner speaks or writes: what went wrong before is over. */
  goOn(): void {
    this.takeLost = false;
    (this.connection ?? this.#lostWith)?.followTake();
    this.showError("");
  }

  #withLostTake(error: string): string {
    const again = sayAgain();
    return this.takeLost && !error.includes(again) ? `${error} ${again}`.trim() : error;
  }

  fail(error: string): void {
    this.setStatus("error", { error });
  }

  /** Tells the connection what goes on: it never ends by itself while somebody talks, listens or prepares to. */
  followActivity(): void {
    const { status, preparing, preparingReview } = this.state.get();
    const talking = status === "talking" || status === "speaking";
    const { idle, line, conversation } = this.connection ?? {};
    this.connection?.followTake();
    line?.awaitReply((status === "thinking" || status === "speaking") && !preparingReview);
    idle?.setBusy(conversation?.busy || preparing || preparingReview || talking);
    conversation?.phase?.(preparing ? "preparing" : status);
  }
}

/** One connection to the speech model, from the wish to talk until its end. It is never used again. */
export abstract class RealtimeConnection<Talk extends Conversation = Conversation> {
  readonly session: RealtimeVoiceContext;
  /** The coach begins, if the backend has a greeting. */
  readonly speakGreeting: boolean;
  readonly sessionId: string;
  readonly itemId: string;
  /** Who talks. Requests and voice time are this account's. */
  readonly accountId: string | undefined;
  readonly maxVoiceSeconds: number;
  readonly audioReady = new Gate();
  /** Opens with the data channel, and also when the connection ends before. */
  readonly connected = new Gate();
  /** Waits for the connection to open. */
  readonly opening = new TimerSlot();
  /** What was sent last is a suggestion that the learner tapped: nobody has said it, or has to say it again. */
  suggested = false;
  /** What the model is told at every step, unless the step has words of its own. */
  instructions = "";

  abstract readonly conversation: Talk;
  abstract readonly client: ReadingRealtimeClient;
  abstract readonly talk: PushToTalk;
  abstract readonly idle: RealtimeIdleTimer;
  abstract readonly line: VoiceLine;

  constructor(session: RealtimeVoiceContext, { speakGreeting }: { speakGreeting: boolean }) {
    const { itemId = "", maxVoiceSeconds = 60 } = session.options;
    this.session = session;
    this.speakGreeting = speakGreeting;
    this.sessionId = session.sessionId;
    this.accountId = session.accountId;
    this.itemId = itemId;
    this.maxVoiceSeconds = maxVoiceSeconds;
  }

  get closed(): boolean {
    return this.line.closed;
  }

  /** Keeps in mind whether the learner has said something that nobody has understood yet. */
  abstract followTake(): void;
  /** What they said is lost, and no screen can say so now. */
  abstract loseTakeUnseen(): void;
  /** They have an answer now: what was lost before is over, also where they haven't read of it. */
  abstract forgetLostTakes(): void;

  /** A request of the account that talks. */
  post<Answer = JsonRecord>(path: string, body: unknown, method?: string, signal?: AbortSignal): Promise<Answer> {
    const { accountId } = this;
    const answer = accountId ? apiForAccount(accountId, path, body, method, signal) : api(path, body, method, signal);
    return answer as Promise<Answer>;
  }

  /** Sends an event to the speech model, in the form that this conversation gives it. */
  readonly send = (event: SentEvent): void => {
    this.line.send(this.conversation.outgoing?.(event) ?? event);
  };

  /** Whoever connected still learns. */
  readonly owned = (): boolean => !this.accountId || this.accountId === currentAccountId();
}
