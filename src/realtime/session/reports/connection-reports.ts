import { api } from "../../../api/client";
import { SerialChain } from "../../../common/serial-chain";
import { randomUuid } from "../../../platform/ids";
import type { RealtimeEvent } from "../../protocol/realtime-event";

export type ConnectionHealthEvent = "ready" | "setup_failed" | "connection_lost" | "closed";

/** Tells the backend, in order, how a free-chat connection went: perhaps that it was ready, then how it ended. */
export class ConnectionHealth {
  readonly #send: (event: ConnectionHealthEvent) => Promise<unknown>;
  readonly #reports = new SerialChain();
  #requested = false;
  #ready = false;
  #ended = false;

  constructor(send: (event: ConnectionHealthEvent) => Promise<unknown>) {
    this.#send = send;
  }

  /** The backend is about to be asked for the connection; before that there is nothing to report. */
  begin(): void {
    if (!this.#ended) this.#requested = true;
  }

  connected(): void {
    if (!this.#requested || this.#ended || this.#ready) return;
    this.#ready = true;
    this.#report("ready");
  }

  failed(): void {
    if (this.#requested) this.#end(this.#ready ? "connection_lost" : "setup_failed");
  }

  close(): void {
    this.#end("closed");
  }

  #end(event: ConnectionHealthEvent): void {
    if (this.#ended) return;
    this.#ended = true;
    if (this.#requested) this.#report(event);
  }

  #report(event: ConnectionHealthEvent): void {
    this.#reports.run(() => this.#send(event)).catch(() => {});
  }
}

const peerStates = ["new", "connecting", "connected", "disconnected", "failed", "closed"];
const appStates = ["visible", "hidden", "prerender", "active", "inactive", "background"];
const DAY_MS = 86_400_000;

type PeerRecord = {
  state: string;
  elapsedMs: number;
  /** What the time counts from. */
  basis: "connect_start" | "channel_open";
  foreground: string;
};

const logPeer = (record: PeerRecord) => console.debug("[Quorvel peer state]", record);

/** Tells what becomes of a peer connection, for whoever looks into a lost conversation. */
export class RealtimePeerDiagnostics {
  readonly #report: (record: PeerRecord) => void;
  readonly #clock: () => number;
  readonly #started: number;
  #opened: number | undefined;
  #last: string | undefined;
  #records = 0;

  constructor(report = logPeer, clock = () => performance.now()) {
    this.#report = report;
    this.#clock = clock;
    this.#started = clock();
  }

  channelOpened(): void {
    this.#opened ??= this.#clock();
  }

  /** Never fails: it disturbs no talk. */
  observe(readState: () => string, readForeground: () => string | undefined): void {
    try {
      const state = readState();
      if (!peerStates.includes(state) || state === this.#last || this.#records === 64) return;
      const foreground = readForeground() ?? "";
      const elapsed = this.#clock() - (this.#opened ?? this.#started);
      this.#last = state;
      this.#records++;
      this.#report({
        state,
        elapsedMs: Math.round(Math.min(elapsed, DAY_MS)),
        basis: this.#opened === undefined ? "connect_start" : "channel_open",
        foreground: appStates.includes(foreground) ? foreground : "unknown",
      });
    } catch {}
  }
}

export type RealtimeUsage = {
  callId: string;
  responseId: string;
  kind: "response" | "transcription";
  usage: unknown;
};

/** What an event says of the model's usage, if it says anything. */
export function realtimeUsageReport(callId: string | undefined, event: RealtimeEvent): RealtimeUsage | undefined {
  const { type, response, item_id, usage } = event;
  if (!callId) return undefined;
  if (type === "response.done" && response?.id && response.usage) {
    return { callId, responseId: response.id, kind: "response", usage: response.usage };
  }
  if (type === "conversation.item.input_audio_transcription.completed" && item_id && usage) {
    return { callId, responseId: item_id, kind: "transcription", usage };
  }
  return undefined;
}

export type FunnelEvent = "landing_view" | "daily_view" | "post_reading_chat_start" | "daily_question";

/** Reports a step of the learner's way through the app; whether it arrives doesn't matter. */
export function trackFunnel(event: FunnelEvent, fields: Record<string, unknown> = {}): void {
  api("analytics/funnel", { id: randomUuid(), event, ...fields }).catch(() => {});
}
