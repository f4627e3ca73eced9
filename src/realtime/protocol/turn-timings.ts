/** What a turn goes through, in order. */
export const RTC_TURN_STAGES = [
  "input_submitted",
  "commit_acknowledged",
  "transcript_final",
  "metadata_requested",
  "metadata_completed",
  "review_preparation_started",
  "review_preparation_finished",
  "review_preparation_failed",
  "profile_gate_started",
  "profile_gate_finished",
  "answer_requested",
  "first_text_signal",
  "audio_packet_arrived",
  "audio_output_started",
] as const;
export type TurnStage = (typeof RTC_TURN_STAGES)[number];

export type TurnTimingSample = {
  turnId: string;
  stage: TurnStage;
  /** Since the turn began; not rounded. */
  elapsedMs: number;
  occurrence: number;
  basis: "client_observed_events";
};

const REPEATED: ReadonlySet<TurnStage> = new Set(["metadata_requested", "metadata_completed"]);

/** Measures the stages of one turn from the moment it begins; all but the silent requests count once. */
export class RealtimeTurnTimings {
  readonly #turnId: string;
  readonly #report: (sample: TurnTimingSample) => void;
  readonly #now: () => number;
  readonly #started: number;
  readonly #counts = new Map<TurnStage, number>();

  constructor(turnId: string, report: (sample: TurnTimingSample) => void, now = () => performance.now()) {
    this.#turnId = turnId;
    this.#report = report;
    this.#now = now;
    this.#started = now();
    this.mark("input_submitted");
  }

  mark(stage: TurnStage): void {
    const elapsedMs = this.#now() - this.#started;
    const seen = this.#counts.get(stage) ?? 0;
    if (!Number.isFinite(elapsedMs) || elapsedMs < 0 || (seen > 0 && !REPEATED.has(stage))) return;
    this.#counts.set(stage, seen + 1);
    try {
      this.#report({
        turnId: this.#turnId,
        stage,
        elapsedMs,
        occurrence: seen + 1,
        basis: "client_observed_events",
      });
    } catch {
      // A measurement never disturbs the turn.
    }
  }
}

export const REALTIME_REASONING_REVEAL_DELAY_MS = 1000;

/** Runs `reveal` once after the delay; the handle can be cancelled with `clearTimeout`. */
export function revealRealtimeReasoning(
  reveal: () => void,
  delay = REALTIME_REASONING_REVEAL_DELAY_MS,
): ReturnType<typeof setTimeout> {
  return setTimeout(reveal, delay);
}
