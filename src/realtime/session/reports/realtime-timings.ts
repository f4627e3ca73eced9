/*
 * Times the stages of a connection attempt and gathers such marks, together with those of turns,
 * into batches for a send callback. `RealtimeConnectionTimings` decides which stages count and
 * hands each accepted one to its report callback at once. `RealtimeTimingReporter` checks, rounds
 * and buffers samples; a full batch or a timer starts `flush`, and a finished send looks for more.
 * A callback that fails doesn't disturb whoever made the mark.
 */
import { finite, integer, oneOf, uuid } from "../../../common/read-json";
import { TimerSlot } from "../../../common/timer-slot";
import { RTC_TURN_STAGES, type TurnStage } from "../../protocol/turn-timings";

export type RealtimeMode = "free_chat" | "topic" | "daily" | "story" | "coach";

/** What a connection attempt goes through, in order; the last two end it early. */
export const RTC_CONNECTION_STAGES = [
  "connection_requested",
  "saves_and_settings_ready",
  "audio_session_ready",
  "local_offer_ready",
  "server_answer_received",
  "remote_description_applied",
  "channel_open",
  "greeting_output_signal",
  "failed",
  "cancelled",
] as const;
export type ConnectionStage = (typeof RTC_CONNECTION_STAGES)[number];

export type ConnectionMark = { mode: RealtimeMode; stage: ConnectionStage; elapsedMs: number };
export type TurnMark = { turnId: string; stage: TurnStage; elapsedMs: number; occurrence: number };

export type RealtimeTimingSample = {
  kind: "connection" | "turn";
  /** The attempt's id or the turn's. */
  sampleId: string;
  stage: ConnectionStage | TurnStage;
  elapsedMs: number;
  occurrence: number;
};

/** The body of one report. */
export type RealtimeTimingBatch = {
  attemptId: string;
  mode: RealtimeMode;
  variant: "baseline";
  samples: RealtimeTimingSample[];
};

const MAX_BATCH = 48;
/**
 * Two full batches can wait while another is being sent; beyond that the new marks are dropped,
 * not the older ones.
 */
const MAX_BUFFERED = 96;
const FLUSH_MS = 5000;
const elapsedTime = finite({ min: 0, max: 600_000 });
const occurrences = integer({ min: 1, max: 8 });
const stages = { connection: oneOf(RTC_CONNECTION_STAGES), turn: oneOf(RTC_TURN_STAGES) };

/** Collects the marks of one connection attempt and sends them in batches. A lost batch stays lost. */
export class RealtimeTimingReporter {
  readonly #attemptId: string;
  readonly #mode: RealtimeMode;
  readonly #variant: RealtimeTimingBatch["variant"];
  readonly #send: (batch: RealtimeTimingBatch) => Promise<unknown>;
  readonly #timer = new TimerSlot();
  readonly #buffer: RealtimeTimingSample[] = [];
  #sending = false;
  #closed = false;

  constructor(
    attemptId: string,
    mode: RealtimeMode,
    variant: RealtimeTimingBatch["variant"],
    send: (batch: RealtimeTimingBatch) => Promise<unknown>,
  ) {
    this.#attemptId = attemptId;
    this.#mode = mode;
    this.#variant = variant;
    this.#send = send;
  }

  connection({ stage, elapsedMs }: Omit<ConnectionMark, "mode">): void {
    this.#add({ kind: "connection", sampleId: this.#attemptId, stage, elapsedMs, occurrence: 1 });
  }

  turn({ turnId, stage, elapsedMs, occurrence }: TurnMark): void {
    this.#add({ kind: "turn", sampleId: turnId, stage, elapsedMs, occurrence });
  }

  /** Takes no more marks and sends the ones it has. */
  close(): void {
    // Set before `flush`, so that `#schedule` sends what is left batch after batch without the
    // timer, even when a send is already under way.
    this.#closed = true;
    this.#timer.cancel();
    void this.flush();
  }

  #add(sample: RealtimeTimingSample): void {
    const { kind, sampleId, stage, elapsedMs, occurrence } = sample;
    // The elapsed time is compared with undefined because 0 is within its range. It is checked
    // before rounding, so 600,000.4 is refused.
    const valid =
      stages[kind](stage) && uuid(sampleId) && elapsedTime(elapsedMs) !== undefined && occurrences(occurrence);
    if (this.#closed || !valid || this.#buffer.length === MAX_BUFFERED) return;
    // Only waiting samples are compared: a mark whose twin has already left is taken again. The
    // elapsed time plays no part, so the first reading stands.
    if (this.#buffer.some((other) => sameMark(other, sample))) return;
    this.#buffer.push({ ...sample, elapsedMs: Math.round(elapsedMs) });
    this.#schedule();
  }

  #schedule(): void {
    if (this.#closed || this.#buffer.length >= MAX_BATCH) void this.flush();
    else if (this.#buffer.length > 0) this.#timer.armOnce(FLUSH_MS, () => void this.flush());
  }

  /** Sends what has been marked so far. */
  async flush(): Promise<void> {
    // A call during a send can return at once, since the running one calls `#schedule` when it
    // ends.
    if (this.#sending || this.#buffer.length === 0) return;
    this.#timer.cancel();
    this.#sending = true;
    // Taken out before the send, so marks that arrive meanwhile gather behind, and a failed batch
    // isn't put back.
    const samples = this.#buffer.splice(0, MAX_BATCH);
    try {
      await this.#send({ attemptId: this.#attemptId, mode: this.#mode, variant: this.#variant, samples });
    } catch {
      // Only a measurement.
    }
    this.#sending = false;
    this.#schedule();
  }
}

function sameMark(a: RealtimeTimingSample, b: RealtimeTimingSample): boolean {
  return a.sampleId === b.sampleId && a.stage === b.stage && a.occurrence === b.occurrence && a.kind === b.kind;
}

const ENDS: readonly ConnectionStage[] = ["channel_open", "failed", "cancelled"];

/** Measures a connection attempt from now until it opens, fails or is cancelled; each stage counts once. */
export class RealtimeConnectionTimings {
  readonly #mode: RealtimeMode;
  readonly #report: (mark: ConnectionMark) => void;
  readonly #now: () => number;
  readonly #started: number;
  readonly #seen = new Set<ConnectionStage>();

  /**
   * Reports the first stage before the constructor returns, so `report` must not need the new
   * object.
   */
  constructor(mode: RealtimeMode, report: (mark: ConnectionMark) => void, now = () => performance.now()) {
    this.#mode = mode;
    this.#report = report;
    this.#now = now;
    this.#started = now();
    this.mark("connection_requested");
  }

  mark(stage: ConnectionStage): void {
    const ended = ENDS.some((end) => this.#seen.has(end));
    // After `channel_open` only the greeting may still follow; after `failed` or `cancelled`,
    // nothing. A greeting before any end passes as an ordinary stage.
    const greetingHeard = stage === "greeting_output_signal" && this.#seen.has("channel_open");
    const elapsedMs = this.#now() - this.#started;
    // The negation refuses NaN along with negative times. A stage refused for its time isn't
    // remembered and may be marked again.
    if (this.#seen.has(stage) || (ended && !greetingHeard) || !(elapsedMs >= 0)) return;
    // Remembered before the report, so a stage whose callback throws isn't reported twice.
    this.#seen.add(stage);
    try {
      this.#report({ mode: this.#mode, stage, elapsedMs });
    } catch {
      // Only a measurement.
    }
  }
}
