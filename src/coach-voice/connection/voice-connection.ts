import { ApiError } from "../../api/api-error";
import { currentAccountId } from "../../api/learner";
import { replayState } from "../../audio/replay-store";
import { TimerSlot } from "../../common/timer-slot";
import { whileOwned } from "../../common/while-owned";
import { randomUuid } from "../../platform/ids";
import { createPeerConnection, muteVoice } from "../../platform/webrtc";
import { LivePreferences } from "../../realtime/protocol/live-preferences";
import type { RealtimeEvent } from "../../realtime/protocol/realtime-event";
import { PhoneAudio } from "../../realtime/session/connection/phone-audio";
import { RealtimeTransportLoss } from "../../realtime/session/connection/transport-loss";
import { patientRequest } from "../../realtime/session/reports/patient-request";
import { RealtimePromptJournal } from "../../realtime/session/reports/prompt-journal";
import { RealtimeConnectionTimings, RealtimeTimingReporter } from "../../realtime/session/reports/realtime-timings";
import { VoiceMeter } from "../../realtime/session/reports/voice-meter";
import { PushToTalk } from "../../realtime/session/turns/push-to-talk";
import { TrackRecorder } from "../../realtime/session/turns/track-recorder";
import type { ConversationState } from "../../topics/conversation-session";
import { connectionWaitingStage } from "../../ui/waiting-stages";
import type { CoachConversation } from "../coach-conversation";
import { timeReply } from "../model/reply-timings";
import { type LatencyInput, ResponseLatency } from "../model/response-latency";
import { voiceToolsHost } from "../tools/tool-calls";
import type { CompiledTopicTurn } from "../tools/topic-turn";
import { VoiceTools } from "../tools/voice-tools";
import { LONGEST_TAKE_MS, voiceTakePort } from "../turns/voice-take";
import { forgetUnheardTakes, loseVoice, stopVoice } from "./stop-voice";
import type { VoiceContext } from "./voice-context";

const LONGEST_RECOGNITION_MS = 25_000;

/** One connection to the speech model, from the wish to talk until its end. It is never used again. */
export class VoiceConnection {
  readonly context: VoiceContext;
  readonly conversation: CoachConversation;
  /** Nobody asked for it: it gives way to whatever the learner chooses. */
  readonly automatic: boolean;
  closed = false;
  /** Rises with everything that the learner does: what began before is out of date. */
  intentVersion = 0;

  readonly peer = createPeerConnection();
  readonly sender = this.peer.addTransceiver("audio", { direction: "sendrecv" }).sender;
  readonly channel = this.peer.createDataChannel("oai-events");
  readonly phone = new PhoneAudio(this.sender);
  /** The coach's voice. */
  coach: MediaStream | undefined;

  /** What the backend says of the session. */
  languages: { target: string; native: string } | undefined;
  sessionInstructions = "";
  topicPolicyScene: string | undefined;
  usageCallId: string | undefined;
  /** The model must report the learner's words before it may speak. */
  nextTurnGate = false;
  nextTurnParameters: object | undefined;
  /** Set while the learner follows a course. */
  course: unknown;
  courseInstructions: string | undefined;

  /** A take was submitted that the model hasn't named yet. */
  awaitingCommit = false;
  /** Its sound. */
  takeSound: Promise<Uint8Array | undefined> | undefined;
  /** The takes whose words nobody has told yet, with their length. */
  readonly takes = new Map<string, number | undefined>();
  /** The take that still has to be answered. */
  unanswered: string | undefined;
  /** The take whose words the model's silent call tells. */
  modelTranscriptItemId: string | undefined;
  /** What the learner said or wrote last. */
  heard = "";
  latencyInput: LatencyInput | undefined;

  /** The newest request for a response, the wish of the learner that it belongs to, and whether the response came. */
  lastReply: { event: RealtimeEvent; intentVersion: number; came?: boolean } | undefined;
  replyRetries = 0;
  topicTurn: CompiledTopicTurn | undefined;
  /** The coach's words are being recorded. */
  readonly replyRecorder = new TrackRecorder();
  readonly recordings = new Set<Promise<void>>();
  #muted = false;
  /** What the waiting stage and the timings of a reply belong to. */
  timedReply: { responseId: string; turnId: string } | undefined;
  /** The learner's wish that the backend works on. */
  request: number | undefined;

  readonly timers = {
    connect: new TimerSlot(),
    renewal: new TimerSlot(),
    level: new TimerSlot(),
    repaint: new TimerSlot(),
    transcript: new TimerSlot(),
    reply: new TimerSlot(),
    replyRetry: new TimerSlot(),
    save: new TimerSlot(),
    /** Armed when the learner has left while the coach still answers. */
    farewell: new TimerSlot(),
  };
  readonly journal = new RealtimePromptJournal({
    connectionId: randomUuid(),
    open: () => this.open,
    send: (event) => this.channel.send(JSON.stringify(event)),
    save: async (record) => {
      const { id: sessionId } = this.conversation;
      if (!sessionId) throw new Error("Conversation ID unavailable");
      return this.context.ask("voice/prompt-audit", { ...record, sessionId });
    },
    failed: (message, cause) => {
      if (this.closed) return;
      if (cause instanceof ApiError) stopVoice(this.context, { message, next: "pause" });
      else this.loseNetwork();
    },
  });
  readonly livePreferences = new LivePreferences((event) => {
    if (!this.open) throw new Error("Disconnected");
    this.journal.send(event);
  });
  readonly tools = new VoiceTools(voiceToolsHost(this));
  readonly talk = new PushToTalk(voiceTakePort(this));
  readonly latency = new ResponseLatency((observation) => timeReply(this, observation));
  readonly meter = new VoiceMeter({
    maxSeconds: () => LONGEST_TAKE_MS / 1000,
    callId: () => this.usageCallId,
    owned: () => currentAccountId() === this.context.accountId,
    post: (report) => this.context.ask("voice/meter", report),
  });
  readonly transportLoss = new RealtimeTransportLoss(
    () => !this.closed,
    () => this.loseNetwork(),
  );
  readonly timingReporter: RealtimeTimingReporter;
  readonly timings: RealtimeConnectionTimings;

  constructor(context: VoiceContext, conversation: CoachConversation, automatic: boolean) {
    const mode = conversation.topicId ? "topic" : "coach";
    this.context = context;
    this.conversation = conversation;
    this.automatic = automatic;
    this.timingReporter = new RealtimeTimingReporter(randomUuid(), mode, (batch) =>
      context.ask("voice/timings", batch),
    );
    this.timings = new RealtimeConnectionTimings(mode, (mark) => {
      this.timingReporter.connection(mark);
      const waitingStage = connectionWaitingStage(mark.stage);
      if (waitingStage) this.show({ waitingStage });
    });
  }

  /** The model can be reached. */
  get open(): boolean {
    return !this.closed && this.channel.readyState === "open";
  }

  /** Nobody has told yet what the learner said. */
  get holdsTake(): boolean {
    return this.awaitingCommit || this.takes.size > 0;
  }

  /** It will be told soon, or given up. */
  get awaitsWords(): boolean {
    return this.timers.transcript.armed;
  }

  /** The learner speaks, or is about to. */
  get talking(): boolean {
    const { recording, preparing } = this.context.session.get();
    return recording || preparing;
  }

  /** The learner can say or ask something by other means than their voice. */
  get takesTurn(): boolean {
    return this.open && !this.talking && !this.awaitingCommit;
  }

  /** Whoever connected still learns. */
  get owned(): boolean {
    return !this.closed && currentAccountId() === this.context.accountId;
  }

  get status(): "listening" | "thinking" | "speaking" {
    return this.request === this.intentVersion ? "thinking" : this.conversation.transcript.status;
  }

  /** The learner has said something that the coach hasn't answered to the end. */
  get answering(): boolean {
    return this.holdsTake || this.timers.reply.armed || this.status !== "listening";
  }

  /** Nobody would notice another connection taking this one's place. */
  get quiet(): boolean {
    return !this.answering && !this.talking && replayState().status === "idle";
  }

  /** Changes what the screen shows, as long as it shows this connection. */
  show(change: Partial<ConversationState>): void {
    if (this.context.connection === this) this.context.publish(change);
  }

  setStatus(status: "listening" | "thinking" | "speaking", change: Partial<ConversationState> = {}): void {
    this.request = undefined;
    this.conversation.transcript.status = status;
    this.show({ ...change, status });
  }

  showConversation(): void {
    this.show(this.conversation.shown());
  }

  /** Hands an event to the journal, which sends it. */
  send(event: RealtimeEvent): void {
    if (this.open) this.journal.send(event);
  }

  /** A request that a turn can't go on without: a moment without network delays it, a longer one ends the connection. */
  async ask<Answer>(path: string, body: object): Promise<Answer> {
    try {
      return await patientRequest(() => this.whileOpen(() => this.context.ask<Answer>(path, body)));
    } catch (error) {
      if (!this.closed && !(error instanceof ApiError)) this.loseNetwork();
      throw error;
    }
  }

  /** A step that is given up when the connection ends. */
  whileOpen<Result>(step: () => Promise<Result>): Promise<Result> {
    return whileOwned(() => !this.closed, "Voice connection is no longer active", step);
  }

  setMuted(muted: boolean): void {
    if (this.coach && muted !== this.#muted) muteVoice(this.coach, muted);
    this.#muted = muted;
  }

  /** A take has its words, or will never have any. */
  wordsSettled(itemId: string): void {
    this.takes.delete(itemId);
    if (!this.holdsTake) this.timers.transcript.cancel();
  }

  awaitWords(): void {
    this.timers.transcript.arm(LONGEST_RECOGNITION_MS, () =>
      this.giveUpTakes("That took too long to recognize. Hold the button and say it again."),
    );
  }

  /** Nothing more is expected of what was said so far: it is the learner's turn again. */
  giveUpTakes(error: string): void {
    this.timers.transcript.cancel();
    this.awaitingCommit = false;
    this.takes.clear();
    forgetUnheardTakes(this);
    this.setStatus("listening", { ...this.conversation.shown(), error });
  }

  loseNetwork(): void {
    loseVoice(this.context, "connection_failed", "Network interrupted. Reconnecting…");
  }

  /** Reports a failure. */
  reportError(category: string, details: object = {}): void {
    this.context.tell("voice/error", { sessionId: this.conversation.id, category, ...details });
  }
}
