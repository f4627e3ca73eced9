import { ApiError } from "../../api/api-error";
import { currentAccountId } from "../../api/learner";
import { replayState } from "../../audio/replay-store";
import { withDeadline } from "../../common/deadline";
import { TimerSlot } from "../../common/timer-slot";
import { muteVoice } from "../../platform/webrtc";
import { LivePreferences } from "../../realtime/protocol/live-preferences";
import type { SentEvent } from "../../realtime/protocol/realtime-event";
import { VoiceLine } from "../../realtime/session/connection/voice-line";
import { patientRequest } from "../../realtime/session/reports/patient-request";
import { TakeMark } from "../../realtime/session/saving/take-mark";
import { PushToTalk } from "../../realtime/session/turns/push-to-talk";
import { TrackRecorder } from "../../realtime/session/turns/track-recorder";
import type { ConversationState } from "../../topics/conversation-session";
import type { CoachConversation } from "../coach-conversation";
import { giveUpReply } from "../model/due-reply";
import { receive } from "../model/model-events";
import { ReplyInHand } from "../model/reply-in-hand";
import { timeReply } from "../model/reply-timings";
import { ResponseLatency } from "../model/response-latency";
import { voiceToolsHost } from "../tools/tool-calls";
import { VoiceTools } from "../tools/voice-tools";
import { TakesInHand } from "../turns/takes-in-hand";
import type { CompiledTopicTurn } from "../turns/topic-turn";
import { LONGEST_TAKE_MS, voiceTakePort } from "../turns/voice-take";
import { opened } from "./speak-first";
import { loseVoice, stopVoice } from "./stop-voice";
import type { CoachVoiceContext } from "./voice-context";

/** A backend that can be reached takes a report sooner. */
const LONGEST_REPORT_MS = 3000;

/** One connection to the speech model, from the wish to talk until its end. It is never used again. */
export class VoiceConnection {
  readonly context: CoachVoiceContext;
  readonly conversation: CoachConversation;
  /** Nobody asked for it: it gives way to whatever the learner chooses. */
  readonly automatic: boolean;
  /** Rises with everything that the learner does: what began before is out of date. */
  intentVersion = 0;

  /** What the backend says of the session. */
  languages: { target: string; native: string } | undefined;
  sessionInstructions = "";
  topicPolicyScene: string | undefined;
  /** The model must report the learner's words before it may speak. */
  nextTurnGate = false;
  nextTurnParameters: object | undefined;
  /** Set while the learner follows a course. */
  course: unknown;
  courseInstructions: string | undefined;

  readonly takes = new TakesInHand();
  /** What the learner said or wrote last. */
  heard = "";
  readonly reply = new ReplyInHand(() => this.intentVersion);
  topicTurn: CompiledTopicTurn | undefined;
  /** The coach's words are being recorded. */
  readonly replyRecorder = new TrackRecorder();
  readonly recordings = new Set<Promise<void>>();
  /** The coach speaks, and the learner hasn't gone on. */
  sounding = false;
  #muted = false;
  #mark: TakeMark | undefined;
  /** What the backend or the app itself does for the learner, and for which wish. */
  #work: { status: "thinking" | "speaking"; intentVersion: number } | undefined;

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
  readonly livePreferences = new LivePreferences((event) => {
    if (!this.open) throw new Error("Disconnected");
    this.line.send(event);
  });
  readonly tools = new VoiceTools(voiceToolsHost(this));
  readonly talk = new PushToTalk(voiceTakePort(this));
  readonly latency = new ResponseLatency((observation) => timeReply(this, observation));
  readonly line: VoiceLine;

  constructor(context: CoachVoiceContext, conversation: CoachConversation, automatic: boolean) {
    this.context = context;
    this.conversation = conversation;
    this.automatic = automatic;
    this.line = new VoiceLine({
      mode: conversation.topicId ? "topic" : "coach",
      idle: context.idle,
      maxTakeSeconds: LONGEST_TAKE_MS / 1000,
      owned: () => currentAccountId() === context.accountId,
      post: (path, body) => context.ask(path, body),
      journalOwner() {
        const { id: sessionId } = conversation;
        if (!sessionId) throw new Error("Conversation ID unavailable");
        return { sessionId };
      },
      waits: (waitingStage) => this.show({ waitingStage }),
      opened: () => opened(this),
      received: (event) => receive(this, event),
      silent: () => giveUpReply(this),
      journalFailed: async (message, cause) => {
        if ((await this.#hasNetwork(cause)) && !this.closed) stopVoice(context, { message, next: "pause" });
      },
      lost: () => this.loseNetwork(),
    });
  }

  get closed(): boolean {
    return this.line.closed;
  }

  /** Keeps in mind whether the learner has said something that nobody has understood yet. */
  followTake(): void {
    const { id } = this.conversation;
    if (id) this.#mark ??= new TakeMark(this.context.accountId, id);
    const unheard = !this.closed && (this.talk.recording || this.takes.unheard);
    this.#mark?.follow(this.conversation.lostTake || unheard);
  }

  /** The model can be reached. */
  get open(): boolean {
    return this.line.open;
  }

  /** What the learner said will be told soon, or given up. */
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
    return this.open && !this.talking && !this.takes.unnamed;
  }

  /** Whoever connected still learns. */
  get owned(): boolean {
    return !this.closed && currentAccountId() === this.context.accountId;
  }

  get status(): "listening" | "thinking" | "speaking" {
    return this.work ?? this.conversation.transcript.status;
  }

  /** The learner waits for something in which the model has no part, or hears it. */
  get work(): "thinking" | "speaking" | undefined {
    return this.#work?.intentVersion === this.intentVersion ? this.#work.status : undefined;
  }

  /** Lasts until the learner goes on, or until the status is set. */
  beginWork(status: "thinking" | "speaking", change: Partial<ConversationState> = {}): void {
    this.#work = { status, intentVersion: this.intentVersion };
    this.show({ ...change, status });
  }

  /** The learner has said something that the coach hasn't answered to the end. */
  get answering(): boolean {
    return this.takes.unheard || this.timers.reply.armed || this.status !== "listening";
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
    this.#work = undefined;
    this.conversation.transcript.status = status;
    this.show({ ...change, status });
  }

  showConversation(): void {
    this.show(this.conversation.shown());
  }

  /** Hands an event to the journal, which sends it. */
  send(event: SentEvent): void {
    if (this.open) this.line.send(event);
  }

  /** A request that a turn can't go on without: a moment without network delays it. */
  async patiently<Answer>(request: () => Promise<Answer>): Promise<Answer> {
    try {
      return await patientRequest(() => this.line.whileOpen(request));
    } catch (error) {
      await this.#hasNetwork(error);
      throw error;
    }
  }

  /**
   * Tells whether only the request that failed is in trouble. With the whole network gone, the connection is lost, and
   * made anew; that wouldn't help the request alone, which would fail again on each connection.
   */
  async #hasNetwork(failure: unknown): Promise<boolean> {
    if (this.closed || failure instanceof ApiError) return true;
    const report = { sessionId: this.conversation.id, category: "connection_failed" };
    const reached = await withDeadline(LONGEST_REPORT_MS, () => this.context.ask("voice/error", report)).then(
      () => true,
      (error) => error instanceof ApiError,
    );
    if (!reached && !this.closed) this.loseNetwork();
    return reached;
  }

  /** The reply under way, or the next one, isn't to be heard. */
  get muted(): boolean {
    return this.#muted;
  }

  setMuted(muted: boolean): void {
    const { coach } = this.line;
    if (coach && muted !== this.#muted) muteVoice(coach, muted);
    this.#muted = muted;
  }

  loseNetwork(): void {
    loseVoice(this.context, "connection_failed", "Network interrupted. Reconnecting…");
  }

  /** Reports a failure. */
  reportError(category: string, details: object = {}): void {
    this.context.tell("voice/error", { sessionId: this.conversation.id, category, ...details });
  }
}
