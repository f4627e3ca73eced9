import { currentAccountId } from "../../api/learner";
import { Store } from "../../common/store";
import type { FreeChatSessionState } from "../../free-chat/session-state";
import type { ReviewPreparationProgress } from "../../learning/review/preparation-wait";
import { randomUuid } from "../../platform/ids";
import type { WaitingStage } from "../../ui/waiting-stages";
import type { ReadingTurn, StoryAction } from "../protocol/turn-client-types";
import type { FreeChatVoiceHandshake } from "./connection/voice-handshake";
import { ReadingSaveQueue } from "./saving/reading-save-queue";
import type { VoiceConnection } from "./voice-connection";

export type ReadingRealtimeStatus = "idle" | "connecting" | "ready" | "talking" | "thinking" | "speaking" | "error";

export type StoryRealtimeOptions = {
  accountId: string;
  /** The segment that was just narrated. */
  segmentIndex: number;
  style: string;
  /** The story stops here to be talked about. */
  discussionBreak: boolean;
  /** The introduction or a checkpoint was spoken. */
  onCheckpoint(): void;
  onAction(action: StoryAction): void;
};

export type FreeChatRealtimeOptions = {
  accountId: string;
  sessionId: string;
  /** Takes the whole conversation as the backend has it. */
  onSaved(state: FreeChatSessionState): void;
};

type FreeChatOwner = { accountId: string | undefined; sessionId: string };

/** What a screen gives its voice session: free chat, a story, or neither for a question about an article. */
export type VoiceOptions = {
  /** The article; empty in free chat. */
  itemId: string;
  /** The longest take. */
  maxVoiceSeconds: number;
  story?: StoryRealtimeOptions;
  freeChat?: FreeChatRealtimeOptions;
};

/** `narrationPart` marks a segment of the story that was read out, not said in conversation. */
export type VoiceTurn = ReadingTurn & { narrationPart?: number };

/** What a screen draws of its voice session. */
export type VoiceState = {
  status: ReadingRealtimeStatus;
  /** The line that the learner reads; empty for none. */
  error: string;
  /** The conversation of this screen, across its connections. */
  turns: readonly VoiceTurn[];
  sessionId: string;
  /** What the coach says, or would say, when the connection opens. */
  greetingText: string;
  waitingStage?: WaitingStage;
  /** The microphone is being opened. */
  preparing: boolean;
  /** A turn still has to reach the backend. */
  saving: boolean;
  /** The conversation waits until a change of the speaking review is saved. */
  reviewPending: boolean;
  preparingReview: boolean;
  reviewProgress?: ReviewPreparationProgress;
  /** The backend prepares every instruction of the connection. */
  storyCompiled: boolean;
  dailyCompiled: boolean;
  /** A question about an article waits for its context. */
  pendingDailyInput: boolean;
};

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
