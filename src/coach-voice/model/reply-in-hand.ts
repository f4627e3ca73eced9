import { randomUuid } from "../../platform/ids";
import type { RealtimeError, SentEvent } from "../../realtime/protocol/realtime-event";
import type { LatencyInput } from "./response-latency";

const MOST_RETRIES = 2;

type RequestedReply = {
  event: SentEvent;
  requestId: string;
  /** The wish of the learner that it belongs to. */
  intentVersion: number;
  /** The coach has spoken, or won't. */
  settled?: boolean;
};

/**
 * What becomes of the coach's reply on one connection: it is requested, begins, is tried again if it fails, and is settled
 * in the end. It counts only until the learner goes on.
 */
export class ReplyInHand {
  /** What the learner said, wrote or chose last. */
  latencyInput: LatencyInput | undefined;
  /** The newest request, whether or not the learner has gone on since. */
  #requested: RequestedReply | undefined;
  #retries = 0;
  /** The newest response that began after the learner had gone on. */
  #overtaken: string | undefined;
  /** What the timings of a response belong to. */
  #timed: { responseId: string; turnId: string } | undefined;
  readonly #intentVersion: () => number;

  constructor(intentVersion: () => number) {
    this.#intentVersion = intentVersion;
  }

  /** The newest request, if the learner still wants its answer. */
  get wanted(): RequestedReply | undefined {
    return this.#requested?.intentVersion === this.#intentVersion() ? this.#requested : undefined;
  }

  /** The learner still waits for it. */
  get due(): boolean {
    return this.wanted !== undefined && !this.wanted.settled;
  }

  /** The learner has said, written or chosen something just now: the next reply answers that. */
  answers(kind: LatencyInput["kind"]): void {
    this.latencyInput = { submittedAt: Date.now(), kind };
  }

  request(event: SentEvent, requestId: string): void {
    this.#requested = { event, requestId, intentVersion: this.#intentVersion() };
    if (event.response?.instructions?.includes("TOOL_RESULT_READY")) this.tryAnew();
  }

  /** A response begins. False when the learner has gone on since it was requested. */
  begin(responseId: string | undefined): boolean {
    if (!this.#requested || this.wanted) return true;
    this.#overtaken = responseId;
    return false;
  }

  isOvertaken(responseId: string | undefined): boolean {
    return responseId !== undefined && responseId === this.#overtaken;
  }

  /** What comes next is another reply, with all its tries. */
  tryAnew(): void {
    this.#retries = 0;
  }

  /** Counts another try; false when there have been enough. */
  retry(): boolean {
    if (this.#retries === MOST_RETRIES) return false;
    this.#retries++;
    return true;
  }

  /** Whether an error means the newest request. */
  isRefusedBy({ event_id }: RealtimeError): boolean {
    return this.#requested !== undefined && this.#requested.requestId === event_id;
  }

  settle(): void {
    if (this.#requested) this.#requested.settled = true;
  }

  /** There was nothing to answer. */
  forget(): void {
    this.#requested = undefined;
  }

  /** The name under which the timings of a response are reported. */
  timedTurn(responseId: string): string {
    if (this.#timed?.responseId !== responseId) this.#timed = { responseId, turnId: randomUuid() };
    return this.#timed.turnId;
  }
}
