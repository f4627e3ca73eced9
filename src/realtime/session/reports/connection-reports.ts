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

/** Logs what becomes of a peer connection, for whoever looks into a lost conversation. */
export class RealtimePeerDiagnostics {
  readonly #started = performance.now();
  #opened: number | undefined;
  #last: string | undefined;
  #records = 0;

  channelOpened(): void {
    this.#opened ??= performance.now();
  }

  observe(state: string, appState: string | undefined): void {
    if (!peerStates.includes(state) || state === this.#last || this.#records === 64) return;
    this.#last = state;
    this.#records++;
    const elapsed = performance.now() - (this.#opened ?? this.#started);
    console.debug("[Quorvel peer state]", {
      state,
      elapsedMs: Math.round(Math.min(elapsed, DAY_MS)),
      basis: this.#opened === undefined ? "connect_start" : "channel_open",
      foreground: appState && appStates.includes(appState) ? appState : "unknown",
    });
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
