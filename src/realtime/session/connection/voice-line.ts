import { type JsonRecord, parseJson, record } from "../../../common/read-json";
import { whileOwned } from "../../../common/while-owned";
import { appState } from "../../../platform/app-state";
import { randomUuid } from "../../../platform/ids";
import { createPeerConnection, hasVoiceCalls } from "../../../platform/webrtc";
import { uiText } from "../../../ui/ui-text";
import { connectionWaitingStage, type WaitingStage } from "../../../ui/waiting-stages";
import { updateSnapshot } from "../../../update/update-store";
import type { RealtimeEvent, SentEvent } from "../../protocol/realtime-event";
import { RealtimePeerDiagnostics, realtimeUsageReport } from "../reports/connection-reports";
import { RealtimePromptJournal } from "../reports/prompt-journal";
import { RealtimeConnectionTimings, type RealtimeMode, RealtimeTimingReporter } from "../reports/realtime-timings";
import { VoiceMeter } from "../reports/voice-meter";
import { type RealtimeIdleTimer, realtimeActivityEvent } from "./idle-timer";
import { PhoneAudio } from "./phone-audio";
import { ReplyWait } from "./reply-wait";
import { RealtimeTransportLoss } from "./transport-loss";

/** What a line tells its owner, and asks of them. */
export type VoiceLinePort = {
  readonly mode: RealtimeMode;
  /** Begins with the line and hears whenever somebody talks; ending it is its owner's affair. */
  readonly idle: RealtimeIdleTimer;
  readonly maxTakeSeconds: number;
  /** Whoever connected still learns. */
  owned(): boolean;
  /** A request of the account that talks. */
  post(path: string, body: object): Promise<unknown>;
  /** What the journal of the line is kept under. */
  journalOwner(): JsonRecord;
  waits(stage: WaitingStage): void;
  opened(): void;
  received(event: RealtimeEvent): void;
  /** Something came that is no event. */
  garbled?(): void;
  /** The learner waits for the coach, and nothing more comes. */
  silent(): void;
  /** The line can't go on: what goes to the model can't be saved, or the network is gone. */
  journalFailed(message: string, cause: unknown): void;
  lost(): void;
};

/** Trying again is of no use. */
export class NoVoiceCalls extends Error {
  constructor() {
    const english = "This browser has no voice calls. You can type in Chat instead.";
    super(uiText(updateSnapshot().language, english, "这个浏览器没有语音通话功能，你可以在聊天中打字。"));
  }
}

/**
 * One line to the speech model, with all that watches over it: what is sent is saved first, voice time is measured, and
 * its loss is noticed. Both engines of live voice own one for each connection; it is never used again.
 */
export class VoiceLine {
  #callId: string | undefined;
  /** The coach's voice. */
  coach: MediaStream | undefined;
  readonly #port: VoiceLinePort;
  readonly #end = new AbortController();

  readonly #peer = openPeer();
  readonly sender = this.#peer.addTransceiver("audio", { direction: "sendrecv" }).sender;
  readonly phone = new PhoneAudio(this.sender);
  readonly #channel = this.#peer.createDataChannel("oai-events");

  readonly #journal = new RealtimePromptJournal({
    connectionId: randomUuid(),
    open: () => this.open,
    send: (event) => this.#channel.send(JSON.stringify(event)),
    save: async (batch) => this.#port.post("voice/prompt-audit", { ...batch, ...this.#port.journalOwner() }),
    failed: (message, cause) => this.#port.journalFailed(message, cause),
  });
  readonly meter = new VoiceMeter({
    maxSeconds: () => this.#port.maxTakeSeconds,
    callId: () => this.callId,
    owned: () => this.#port.owned(),
    post: (report) => this.#port.post("voice/meter", report),
  });
  readonly timingReporter: RealtimeTimingReporter;
  readonly timings: RealtimeConnectionTimings;
  readonly #diagnostics = new RealtimePeerDiagnostics();
  readonly #reply = new ReplyWait(() => this.#port.silent());
  readonly #loss = new RealtimeTransportLoss(
    () => !this.closed,
    () => this.#port.lost(),
  );

  constructor(port: VoiceLinePort) {
    this.#port = port;
    const { mode } = port;
    this.timingReporter = new RealtimeTimingReporter(randomUuid(), mode, "baseline", (batch) =>
      port.post("voice/timings", batch),
    );
    this.timings = new RealtimeConnectionTimings(mode, (mark) => {
      this.timingReporter.connection(mark);
      const stage = connectionWaitingStage(mark.stage);
      if (stage) port.waits(stage);
    });
    this.#follow();
  }

  /** The speech model's name for the connection, under which its use is counted. */
  get callId(): string | undefined {
    return this.#callId;
  }

  /** It may come when the line is closed already. */
  set callId(id) {
    this.#callId = id;
    if (this.closed) this.#tellOfEnd();
  }

  get closed(): boolean {
    return this.#end.signal.aborted;
  }

  /** The model can be reached. */
  get open(): boolean {
    return !this.closed && this.#channel.readyState === "open";
  }

  /** A step that is given up when the line closes. */
  whileOpen<Result>(step: () => Promise<Result>): Promise<Result> {
    return whileOwned(() => !this.closed, "Voice connection is no longer active", step);
  }

  /** Gets the phone ready to listen and to speak; `withoutMicrophone` to speak only, if it must be. */
  async openSound(withoutMicrophone?: (reason: Error) => void): Promise<void> {
    await this.whileOpen(() => this.phone.open(withoutMicrophone));
    this.timings.mark("audio_session_ready");
  }

  /**
   * Makes an offer, and takes what `ask` brings for it. The channel opens by itself after that. The signal aborts when the
   * line closes.
   */
  async connect(ask: (offer: string, end: AbortSignal) => Promise<string>): Promise<void> {
    const offer = await this.whileOpen(() => this.#peer.createOffer());
    await this.whileOpen(() => this.#peer.setLocalDescription(offer));
    this.timings.mark("local_offer_ready");
    const sdp = await this.whileOpen(() => ask(offer.sdp ?? "", this.#end.signal));
    this.timings.mark("server_answer_received");
    await this.whileOpen(() => this.#peer.setRemoteDescription({ type: "answer", sdp }));
    this.timings.mark("remote_description_applied");
  }

  /** Whether the learner waits for an answer of the model, or hears one: not for ever. */
  awaitReply(waits: boolean): void {
    this.#reply.follow(waits && !this.closed);
  }

  /** Hands an event to the journal, which sends it. */
  send(event: SentEvent): void {
    this.#journal.send(event);
  }

  /** Reports what the model used for an event, if it says so; whether that arrives doesn't matter. */
  reportUsage(event: RealtimeEvent, heard: object = {}): void {
    const usage = realtimeUsageReport(this.callId, event);
    if (usage) this.#port.post("usage/realtime", { ...usage, ...heard }).catch(() => {});
  }

  /** Ends it at once. Resolves when the phone's sound is free again, which waits for an opening that still runs. */
  close({ lost = false } = {}): Promise<void> {
    this.#end.abort();
    this.#loss.stop();
    this.#reply.follow(false);
    this.timings.mark(lost ? "failed" : "cancelled");
    this.timingReporter.close();
    void this.#journal.close();
    this.#channel.close();
    this.#peer.close();
    this.#tellOfEnd();
    return this.phone.close();
  }

  /** The backend may have a call to end that it can't hear. */
  #tellOfEnd(): void {
    const { callId } = this;
    if (callId) this.#port.post("voice/closed", { callId }).catch(() => {});
  }

  #follow(): void {
    const peer = this.#peer;
    const channel = this.#channel;
    channel.addEventListener("open", () => this.#opened());
    channel.addEventListener("message", ({ data }) => this.#receive(data));
    channel.addEventListener("close", this.#loss.channelClosed);
    channel.addEventListener("error", this.#loss.channelError);
    peer.addEventListener("track", ({ streams, track }) => {
      this.coach = streams[0] ?? new MediaStream([track]);
    });
    peer.addEventListener("connectionstatechange", () => {
      this.#diagnostics.observe(() => peer.connectionState, appState);
      this.#loss.peerChanged(peer.connectionState);
    });
  }

  #opened(): void {
    if (this.closed) return;
    const { idle } = this.#port;
    this.#diagnostics.channelOpened();
    this.timings.mark("channel_open");
    if (!idle.running) idle.start();
    this.#port.opened();
  }

  #receive(data: string): void {
    if (this.closed) return;
    const event = record(parseJson(data)) as RealtimeEvent | undefined;
    if (!event?.type) {
      this.#port.garbled?.();
      return;
    }
    if (realtimeActivityEvent(event.type)) this.#port.idle.touch();
    this.#reply.hear(event);
    this.#journal.receive(event);
    // The service ends each session after an hour, and its line a moment later.
    if (event.error?.code === "session_expired") this.#loss.channelClosed();
    else this.#port.received(event);
  }
}

function openPeer() {
  if (!hasVoiceCalls()) throw new NoVoiceCalls();
  return createPeerConnection();
}
