import { api, apiForAccount } from "../../api/client";
import { currentAccountId } from "../../api/learner";
import type { JsonRecord } from "../../common/read-json";
import { TimerSlot } from "../../common/timer-slot";
import { whileOwned } from "../../common/while-owned";
import { randomUuid } from "../../platform/ids";
import { createPeerConnection } from "../../platform/webrtc";
import { connectionWaitingStage } from "../../ui/waiting-stages";
import { ReadingRealtimeClient } from "../protocol/turn-client";
import type { RealtimeEvent } from "../protocol/turn-client-types";
import { connectionTerms } from "./connect-answer";
import { RealtimePeerDiagnostics } from "./connection-reports";
import type { Conversation } from "./conversation";
import { failVoice, pauseVoice } from "./end-voice";
import { Gate } from "./gate";
import { REALTIME_IDLE_NOTICE, RealtimeIdleTimer } from "./idle-timer";
import { RealtimePromptJournal } from "./prompt-journal";
import { PushToTalk } from "./push-to-talk";
import { RealtimeConnectionTimings, RealtimeTimingReporter } from "./realtime-timings";
import { RealtimeTransportLoss } from "./transport-loss";
import { turnClientPort } from "./turn-client-port";
import { VoiceMeter } from "./voice-meter";
import type { VoiceSessionContext } from "./voice-session-context";
import { pushToTalkPort } from "./voice-turns";

/** One live connection to the speech model, from the wish to talk until its end. It is never used again. */
export class VoiceConnection {
  readonly session: VoiceSessionContext;
  readonly sessionId: string;
  readonly itemId: string;
  /** Who talks. Requests and voice time are this account's. */
  readonly accountId: string | undefined;
  readonly maxVoiceSeconds: number;
  closed = false;
  /** Runs until the phone's sound is ready. */
  preparation: Promise<void> | undefined;
  readonly audioReady = new Gate();
  /** Opens with the data channel, and also when the connection ends before. */
  readonly connected = new Gate();
  /** First waits for the connection to open, then for each reply. */
  readonly watchdog = new TimerSlot();
  /** Filled by the backend's answer. */
  readonly terms = connectionTerms({});

  readonly peer = createPeerConnection();
  readonly sender = this.peer.addTransceiver("audio", { direction: "sendrecv" }).sender;
  readonly channel = this.peer.createDataChannel("oai-events");
  /** The coach's voice. */
  coach: MediaStream | undefined;
  /** Open while a take is held. */
  microphone: MediaStream | undefined;

  readonly conversation: Conversation;
  readonly client: ReadingRealtimeClient;
  readonly talk: PushToTalk;
  readonly journal: RealtimePromptJournal;
  readonly meter: VoiceMeter;
  readonly idle: RealtimeIdleTimer;
  readonly transportLoss: RealtimeTransportLoss;
  readonly diagnostics = new RealtimePeerDiagnostics();
  readonly timingReporter: RealtimeTimingReporter;
  readonly timings: RealtimeConnectionTimings;

  constructor(session: VoiceSessionContext, converse: (connection: VoiceConnection) => Conversation) {
    const { itemId, maxVoiceSeconds } = session.options;
    this.session = session;
    this.sessionId = session.sessionId;
    this.accountId = session.accountId;
    this.itemId = itemId;
    this.maxVoiceSeconds = maxVoiceSeconds;

    this.conversation = converse(this);
    this.client = new ReadingRealtimeClient(turnClientPort(this));
    this.talk = new PushToTalk(pushToTalkPort(this));
    this.journal = new RealtimePromptJournal({
      connectionId: randomUuid(),
      open: () => !this.closed && this.channel.readyState === "open",
      send: (event) => this.channel.send(JSON.stringify(event)),
      save: (record) => {
        const { orderedTurns, connectionId } = this.terms;
        const freeChatConnectionId = orderedTurns ? connectionId : undefined;
        return this.post("voice/prompt-audit", { ...record, sessionId: this.sessionId, freeChatConnectionId });
      },
      failed: (message) => pauseVoice(this, message),
    });
    this.meter = new VoiceMeter({
      maxSeconds: () => maxVoiceSeconds,
      callId: () => this.terms.callId,
      owned: this.owned,
      post: (report) => this.post("voice/meter", report),
    });
    this.idle = new RealtimeIdleTimer(() => pauseVoice(this, REALTIME_IDLE_NOTICE));
    this.transportLoss = new RealtimeTransportLoss(
      () => !this.closed,
      () => failVoice(this, "Connection lost. Please reconnect.", { lost: true }),
    );
    const { mode } = this.conversation;
    this.timingReporter = new RealtimeTimingReporter(randomUuid(), mode, (batch) => this.post("voice/timings", batch));
    this.timings = new RealtimeConnectionTimings(mode, (mark) => {
      this.timingReporter.connection(mark);
      const waitingStage = connectionWaitingStage(mark.stage);
      if (waitingStage && !this.closed) session.state.patch({ waitingStage });
    });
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
