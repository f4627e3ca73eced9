import { TimeOut } from "../../../common/deadline";
import { SerialChain } from "../../../common/serial-chain";
import { reportedFailure } from "../../../ui/reported-failures";
import { patientRequest } from "./patient-request";

/** The longest single utterance that the voice transport accepts. */
export const VOICE_TRANSPORT_MAX_SECONDS = 300;

const SHORTEST_UTTERANCE_SECONDS = 0.25;
const MAX_REPORTED_SECONDS = 600;

/** Nobody can tell how long a take may be. */
export const UNKNOWN_VOICE_LIMIT = reportedFailure("unknownVoiceLimit");

/** Checks the longest take that a screen allows. */
export function readingVoiceLimit(seconds: number): { seconds: number } {
  if (!Number.isFinite(seconds) || seconds < SHORTEST_UTTERANCE_SECONDS) throw new Error(UNKNOWN_VOICE_LIMIT);
  if (seconds > VOICE_TRANSPORT_MAX_SECONDS) {
    throw new Error(reportedFailure("limitTooHigh", VOICE_TRANSPORT_MAX_SECONDS));
  }
  return { seconds };
}

/** The length to report for a take; nothing for a typed turn. */
export function readingMeterUtterance(
  seconds: number | undefined,
  maxSeconds: number,
): number | "too_short" | undefined {
  if (seconds === undefined) return undefined;
  if (!Number.isFinite(seconds) || seconds < SHORTEST_UTTERANCE_SECONDS) return "too_short";
  if (!Number.isFinite(maxSeconds) || maxSeconds <= 0) throw new Error(UNKNOWN_VOICE_LIMIT);
  if (seconds > VOICE_TRANSPORT_MAX_SECONDS) {
    throw new Error(reportedFailure("recordingTooLong", VOICE_TRANSPORT_MAX_SECONDS));
  }
  if (seconds > maxSeconds) {
    const refusal = new Error(reportedFailure("takeTooLong", maxSeconds));
    throw Object.assign(refusal, { code: "voice_utterance_too_long", maxSeconds });
  }
  return seconds;
}

/** What the learner reads when voice time couldn't be reported: the reason, and the code or status that the backend gave. */
export function readingMeterError(error: unknown): string {
  const { message, code, status } = (error ?? {}) as { message?: unknown; code?: unknown; status?: unknown };
  const text = typeof message === "string" && message.trim() ? message : reportedFailure("voiceTimeUnsaved");
  const answered = typeof status === "number" && !(error instanceof TimeOut);
  const mark = typeof code === "string" ? code : answered ? status : undefined;
  return mark === undefined ? text : `${text}（${mark}）`;
}

/** Seconds between two times in milliseconds; a pause that still goes on doesn't count. */
export function realtimeVoiceElapsedSeconds(since: number, now: number, pausedSince = now): number {
  return Math.max(0, pausedSince - since) / 1000;
}

/** The body of a report. */
export type VoiceMeterReport = {
  callId: string;
  /** Counts the reports of a connection from "1". */
  turnId: string;
  seconds: number;
  /** The length of the take; absent for a typed turn. */
  utteranceSeconds?: number;
};

type VoiceMeterPort = {
  /** The longest take of this connection. */
  maxSeconds(): number;
  callId(): string | undefined;
  /** The account that the voice time belongs to still learns. */
  owned(): boolean;
  post(report: VoiceMeterReport): Promise<unknown>;
};

/**
 * Measures the voice time of one connection, from the learner's first word to the end of the reply, and reports it.
 * What counts is read when a report is asked for; the reports go out one after another.
 */
export class VoiceMeter {
  readonly #port: VoiceMeterPort;
  readonly #reports = new SerialChain();
  #since: number | undefined;
  #takeSeconds: number | undefined;
  #pausedSince: number | undefined;
  #count = 0;

  constructor(port: VoiceMeterPort) {
    this.#port = port;
  }

  /** Somebody begins to speak, or a typed turn goes out. */
  begin(): void {
    this.#since = performance.now();
    this.#takeSeconds = undefined;
  }

  /** The take counts for nothing. */
  discard(): void {
    this.#since = undefined;
  }

  /** A take was submitted. Its timer may have ended it a moment after the limit: what is over doesn't count. */
  submitTake(milliseconds: number | undefined): void {
    this.#since ??= performance.now();
    this.#takeSeconds = milliseconds === undefined ? undefined : Math.min(milliseconds / 1000, this.#port.maxSeconds());
  }

  /** While a speaking review is prepared, no voice time passes. */
  pause(): void {
    this.#pausedSince = performance.now();
  }

  resume(): void {
    if (this.#since !== undefined && this.#pausedSince !== undefined) {
      this.#since += performance.now() - Math.max(this.#since, this.#pausedSince);
    }
    this.#pausedSince = undefined;
  }

  /** Reports the time since `begin`, if any; fails with what `readingMeterError` puts into words. */
  async report(): Promise<void> {
    const { maxSeconds, callId: call, owned, post } = this.#port;
    const callId = call();
    if (this.#since === undefined || !callId) return;
    const elapsed = realtimeVoiceElapsedSeconds(this.#since, performance.now(), this.#pausedSince);
    const seconds = Math.min(MAX_REPORTED_SECONDS, elapsed);
    this.#since = undefined;
    const utteranceSeconds = readingMeterUtterance(this.#takeSeconds, maxSeconds());
    if (utteranceSeconds === "too_short") return;
    await this.#reports.run(async () => {
      if (!owned()) return;
      const turnId = String(++this.#count);
      const report = { callId, turnId, seconds, ...(utteranceSeconds !== undefined && { utteranceSeconds }) };
      await patientRequest(() => post(report));
    });
  }

  /** Settles when every report asked for so far has ended. */
  settled(): Promise<void> {
    return this.#reports.settled();
  }
}
