import { api, apiForAccount } from "../../api/client";
import { currentAccountId } from "../../api/learner";
import type { JsonRecord } from "../../common/read-json";
import { TimerSlot } from "../../common/timer-slot";
import { whileOwned } from "../../common/while-owned";
import { createPeerConnection } from "../../platform/webrtc";
import type { ReadingRealtimeClient } from "../protocol/turn-client";
import type { RealtimeEvent } from "../protocol/turn-client-types";
import { connectionTerms } from "./connection/connect-answer";
import { Gate } from "./connection/gate";
import type { RealtimeIdleTimer } from "./connection/idle-timer";
import type { RealtimeTransportLoss } from "./connection/transport-loss";
import type { Conversation } from "./conversation";
import type { RealtimePeerDiagnostics } from "./reports/connection-reports";
import type { RealtimePromptJournal } from "./reports/prompt-journal";
import type { RealtimeConnectionTimings, RealtimeTimingReporter } from "./reports/realtime-timings";
import type { VoiceMeter } from "./reports/voice-meter";
import type { PushToTalk } from "./turns/push-to-talk";
import type { VoiceSessionContext } from "./voice-session-context";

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
