import { api, apiForAccount } from "../../api/client";
import { currentAccountId } from "../../api/learner";
import type { JsonRecord } from "../../common/read-json";
import { Store } from "../../common/store";
import { TimerSlot } from "../../common/timer-slot";
import { whileOwned } from "../../common/while-owned";
import type { FreeChatSessionState } from "../../learning/free-chat-state";
import { randomUuid } from "../../platform/ids";
import { createPeerConnection } from "../../platform/webrtc";
import type { RealtimeEvent } from "../protocol/realtime-event";
import type { ReadingRealtimeClient } from "../protocol/turn-client";
import { connectionTerms } from "./connection/connect-answer";
import { Gate } from "./connection/gate";
import type { RealtimeIdleTimer } from "./connection/idle-timer";
import { PhoneAudio } from "./connection/phone-audio";
import type { RealtimeTransportLoss } from "./connection/transport-loss";
import type { FreeChatVoiceHandshake } from "./connection/voice-handshake";
import type { Conversation } from "./conversation";
import type { RealtimePeerDiagnostics } from "./reports/connection-reports";
import type { RealtimePromptJournal } from "./reports/prompt-journal";
import type { RealtimeConnectionTimings, RealtimeTimingReporter } from "./reports/realtime-timings";
import type { VoiceMeter } from "./reports/voice-meter";
import { ReadingSaveQueue } from "./saving/reading-save-queue";
import type { PushToTalk } from "./turns/push-to-talk";
import type { ReadingRealtimeStatus, VoiceOptions, VoiceState, VoiceTurn } from "./voice-state";

// A session and its connection work on each other, so they stand together.

type FreeChatOwner = { accountId: string | undefined; sessionId: string };

/** What a screen's voice session keeps from one connection to the next. All its parts work on this. */
export class VoiceSessionContext {
  #options: VoiceOptions;
  readonly state = new Store<VoiceState>({
    status: "idle",
    error: "",
    turns: [],
    sessionId: randomUuid(),
    greetingText: "",
    preparing: false,
    saving: false,
    reviewPending: false,
    preparingReview: false,
    storyCompiled: false,
    dailyCompiled: false,
    pendingDailyInput: false,
  });
  /** False once the screen is gone: nothing connects any more. */
  onScreen = true;
  connection: VoiceConnection | undefined;
  /** Rises with every connect and every end: tells what began before from what began after. */
  generation = 0;
  /** Counts the changes of the status. */
  statusRevision = 0;
  /** An attempt to connect that the backend may still believe in. */
  unconfirmedStop: FreeChatVoiceHandshake | undefined;
  /** Settles when the last connection has given the phone's sound back. */
  silence: Promise<void> = Promise.resolve();
  /** The greetings that were heard to their end. */
  readonly greetingsHeard = new Set<string>();
  /** Turns of a session without an account. */
  readonly saveQueue = new ReadingSaveQueue();
  /** Finds out again whether anything still has to be saved. */
  countSaves: () => unknown = () => {};
  /** Where the learner is in a story: every round of listening is a new epoch. */
  readonly listening: { on: boolean; epoch: number; narratedSegment?: number } = { on: false, epoch: 0 };

  constructor(options: VoiceOptions) {
    this.#options = options;
  }

  /** Always the latest that the screen gave. */
  get options(): VoiceOptions {
    return this.#options;
  }

  follow(options: VoiceOptions): void {
    this.#options = options;
  }

  get accountId(): string | undefined {
    return (this.options.freeChat ?? this.options.story)?.accountId ?? currentAccountId();
  }

  get sessionId(): string {
    return this.options.freeChat?.sessionId ?? this.state.get().sessionId;
  }

  /** In free chat a turn must be saved before the next one begins. */
  get unsavedTurn(): boolean {
    return this.options.freeChat !== undefined && this.state.get().saving;
  }

  /** The screen still shows this free chat. */
  shows({ accountId, sessionId }: FreeChatOwner): boolean {
    const { freeChat } = this.options;
    return freeChat?.accountId === accountId && freeChat?.sessionId === sessionId;
  }

  /** Gives the screen a newer state of its free chat, unless it has moved on. */
  handOver(owner: FreeChatOwner, state: FreeChatSessionState): void {
    if (this.shows(owner)) this.options.freeChat?.onSaved(state);
  }

  /** A turn that is shown again takes the place of its earlier copy; new ones come last. */
  showTurns(turns: readonly VoiceTurn[]): void {
    const byId = new Map(this.state.get().turns.map((turn) => [turn.id, turn]));
    for (const turn of turns) byId.set(turn.id, turn);
    this.state.patch({ turns: [...byId.values()] });
  }

  setStatus(status: ReadingRealtimeStatus, change: Partial<VoiceState> = {}): void {
    if (status !== this.state.get().status) this.statusRevision++;
    this.state.patch({ ...change, status });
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
    this.state.patch({ error });
  }

  fail(error: string): void {
    this.setStatus("error", { error });
  }

  /** Tells the connection what goes on: it never ends by itself while somebody talks, listens or prepares to. */
  followActivity(): void {
    const { status, preparing, preparingReview } = this.state.get();
    const talking = status === "talking" || status === "speaking";
    this.connection?.idle.setBusy(this.listening.on || preparing || preparingReview || talking);
    this.connection?.conversation.phase?.(preparing ? "preparing" : status);
  }
}

/** One connection to the speech model, from the wish to talk until its end. It is never used again. */
export abstract class VoiceConnection {
  readonly session: VoiceSessionContext;
  /** The coach begins, if the backend has a greeting. */
  readonly speakGreeting: boolean;
  readonly sessionId: string;
  readonly itemId: string;
  /** Who talks. Requests and voice time are this account's. */
  readonly accountId: string | undefined;
  readonly maxVoiceSeconds: number;
  closed = false;
  readonly audioReady = new Gate();
  /** Opens with the data channel, and also when the connection ends before. */
  readonly connected = new Gate();
  /** First waits for the connection to open, then for each reply. */
  readonly watchdog = new TimerSlot();
  /** Filled by the backend's answer. */
  readonly terms = connectionTerms({});

  readonly peer = createPeerConnection();
  readonly phone = new PhoneAudio(this.peer.addTransceiver("audio", { direction: "sendrecv" }).sender);
  readonly channel = this.peer.createDataChannel("oai-events");
  /** The coach's voice. */
  coach: MediaStream | undefined;

  abstract readonly conversation: Conversation;
  abstract readonly client: ReadingRealtimeClient;
  abstract readonly talk: PushToTalk;
  abstract readonly journal: RealtimePromptJournal;
  abstract readonly meter: VoiceMeter;
  abstract readonly idle: RealtimeIdleTimer;
  abstract readonly transportLoss: RealtimeTransportLoss;
  abstract readonly diagnostics: RealtimePeerDiagnostics;
  abstract readonly timingReporter: RealtimeTimingReporter;
  abstract readonly timings: RealtimeConnectionTimings;

  constructor(session: VoiceSessionContext, { speakGreeting }: { speakGreeting: boolean }) {
    const { itemId, maxVoiceSeconds } = session.options;
    this.session = session;
    this.speakGreeting = speakGreeting;
    this.sessionId = session.sessionId;
    this.accountId = session.accountId;
    this.itemId = itemId;
    this.maxVoiceSeconds = maxVoiceSeconds;
  }

  /** A request of the account that talks. */
  post<Answer = JsonRecord>(path: string, body: unknown, method?: string): Promise<Answer> {
    const { accountId } = this;
    return (accountId ? apiForAccount(accountId, path, body, method) : api(path, body, method)) as Promise<Answer>;
  }

  /** Sends an event to the speech model, in the form that this conversation gives it. */
  readonly send = (event: RealtimeEvent): void => {
    this.journal.send(this.conversation.outgoing?.(event) ?? event);
  };

  /** Whoever connected still learns. */
  readonly owned = (): boolean => !this.accountId || this.accountId === currentAccountId();

  /** A step that is given up when the connection ends. */
  readonly whileOpen = <Result>(step: () => Promise<Result>): Promise<Result> =>
    whileOwned(() => !this.closed, "Voice connection is no longer active", step);
}
