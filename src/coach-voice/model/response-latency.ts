export type LatencyInput = { submittedAt: number; kind: "voice" | "text" | "practice" };

export type LatencyObservation = {
  responseId: string;
  requestToOutputMs: number;
  /** From the end of what the learner said, wrote or chose. */
  inputToOutputMs?: number;
  inputKind?: LatencyInput["kind"];
  outputSignal: string;
};

type Request = { at: number; input?: LatencyInput };
type Response = { request?: Request; signals: Set<string>; firstAudioAt?: number };

const signals = [
  "output_audio_buffer.started",
  "response.output_audio.delta",
  "response.output_audio_transcript.delta",
];

export function startsSpokenOutput(eventType: string): boolean {
  return signals.includes(eventType);
}

export function shouldStartSpokenRecording(eventType: string, recorderActive: boolean): boolean {
  return !recorderActive && startsSpokenOutput(eventType);
}

const isTime = (at: number) => Number.isFinite(at) && at >= 0;
const plausible = (milliseconds: number) => milliseconds >= 0 && milliseconds <= 120_000;

/** How long the learner waits for the coach to begin. Requests and responses pair by their order. */
export class ResponseLatency {
  readonly #observe: (observation: LatencyObservation) => void;
  readonly #requests: Request[] = [];
  readonly #responses = new Map<string, Response>();
  #active: string | undefined;

  constructor(observe: (observation: LatencyObservation) => void) {
    this.#observe = observe;
  }

  request(at = Date.now(), input?: LatencyInput): void {
    if (!isTime(at)) return;
    // The clock can have been set back since.
    const known = input && isTime(input.submittedAt) && input.submittedAt <= at;
    this.#requests.push({ at, ...(known && { input: { ...input } }) });
  }

  created(responseId: string, at = Date.now()): void {
    if (this.#responses.has(responseId)) return;
    this.#active = responseId;
    const request = this.#requests.shift();
    const measured = request && request.at <= at;
    this.#responses.set(responseId, { ...(measured && { request }), signals: new Set() });
  }

  /** Each kind of signal is measured once for each response. */
  audioStarted(at = Date.now(), responseId = this.#active, signal = "output_signal"): void {
    const response = responseId === undefined ? undefined : this.#responses.get(responseId);
    if (!response || responseId === undefined) return;
    const { request } = response;
    if (request && !response.signals.has(signal)) {
      response.signals.add(signal);
      const requestToOutputMs = at - request.at;
      const { submittedAt = Number.NaN, kind } = request.input ?? {};
      const inputToOutputMs = at - submittedAt;
      const asked = plausible(inputToOutputMs) && { inputToOutputMs, inputKind: kind };
      try {
        if (plausible(requestToOutputMs))
          this.#observe({ responseId, requestToOutputMs, ...asked, outputSignal: signal });
      } catch {
        // Only a measurement.
      }
    }
    response.firstAudioAt ??= at;
  }

  /** The time from the request to the first sound, if both are known. */
  done(responseId: string): number | undefined {
    const { request, firstAudioAt } = this.#responses.get(responseId) ?? {};
    this.#responses.delete(responseId);
    if (this.#active === responseId) this.#active = undefined;
    if (!request || firstAudioAt === undefined) return undefined;
    const waited = firstAudioAt - request.at;
    return plausible(waited) ? waited : undefined;
  }
}
