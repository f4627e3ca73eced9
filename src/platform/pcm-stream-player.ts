import { connected } from "../common/connected";
import { withDeadline } from "../common/deadline";
import { failureText } from "../common/failure-text";
import { ListenerSet } from "../common/listener-set";
import { pause } from "../common/pause";
import { httpFetch } from "./http";
import { keepScreenOn, letScreenSleep } from "./keep-screen-on";
import { PcmSamples, speechRate } from "./pcm-samples";
import { soundPatience } from "./sound-patience";
import { openSoundOutput } from "./web-audio";

const shortestPiece = speechRate / 10;
/** The first sound is planned this far ahead, so that a late piece of the stream leaves no gap. */
const leadSeconds = 0.15;
/** The speech may have to be made first; then it comes faster than it is heard. */
const patience = { ...soundPatience, standstill: 10_000 };

export type PcmEvent =
  /** In this order: sound has come; it is heard; it has ended; the stream is done with. */
  | { type: "pcmStarted" | "pcmProgressStarted" | "pcmPlaybackEnded" | "pcmFinished" }
  | { type: "pcmError"; message: string };

const events = new ListenerSet<[PcmEvent]>();
let running: AbortController | undefined;

/** Plays 16-bit mono PCM at 24,000 Hz while it arrives, one stream at a time. */
export const pcmStreamPlayer = {
  implementationVersion: 2 as number | undefined,

  /** Starts; the events tell how it goes. */
  play(uri: string, headers: Record<string, string>): void {
    pcmStreamPlayer.stop();
    const run = new AbortController();
    running = run;
    keepScreenOn(run);
    run.signal.addEventListener("abort", () => letScreenSleep(run));
    const report = (event: PcmEvent) => {
      if (!run.signal.aborted) events.emit(event);
    };
    playStream(uri, headers, run.signal, report)
      .catch((error) => report({ type: "pcmError", message: failureText(error, "") }))
      // A stream that failed may still be coming in.
      .finally(() => run.abort());
  },

  /** Silence at once, and no further event. */
  stop(): void {
    running?.abort();
    running = undefined;
  },

  onEvent: events.add,
};

async function playStream(
  uri: string,
  headers: Record<string, string>,
  signal: AbortSignal,
  report: (event: PcmEvent) => void,
): Promise<void> {
  const request = () => connected(httpFetch(uri, { headers, signal }));
  const response = await withDeadline(patience.firstSound, request, signal);
  if (!response.ok || !response.body) throw new Error(`Speech request failed (${response.status})`);
  const queue = new SoundQueue(await openSoundOutput());
  signal.addEventListener("abort", queue.close);
  try {
    // It may have been stopped while it was on its way.
    signal.throwIfAborted();
    const pieces = new PcmSamples(shortestPiece);
    const reader = response.body.getReader();
    const add = (samples: Float32Array<ArrayBuffer> | undefined) => {
      if (!samples) return;
      const first = queue.end === 0;
      const start = queue.add(samples);
      if (!first) return;
      report({ type: "pcmStarted" });
      queue.reached(start).then(
        () => report({ type: "pcmProgressStarted" }),
        () => {},
      );
    };
    const next = () =>
      withDeadline(queue.end === 0 ? patience.firstSound : patience.nextSound, () => connected(reader.read()), signal);
    for (let read = await next(); !read.done; read = await next()) add(pieces.push(read.value));
    add(pieces.rest());
    await queue.reached(queue.end);
    report({ type: "pcmPlaybackEnded" });
    report({ type: "pcmFinished" });
  } finally {
    signal.removeEventListener("abort", queue.close);
    queue.close();
  }
}

/** Sounds that follow each other without a gap, on the clock of their own audio context. */
class SoundQueue {
  readonly #output: Awaited<ReturnType<typeof openSoundOutput>>;
  /** When the last sound ends; 0 before there is one. */
  end = 0;
  #closed = false;

  constructor(output: Awaited<ReturnType<typeof openSoundOutput>>) {
    this.#output = output;
  }

  /** Gives the time when the sound will start. */
  add(samples: Float32Array<ArrayBuffer>): number {
    const { context, loudspeaker } = this.#output;
    const start = Math.max(this.end, context.currentTime + (this.end === 0 ? leadSeconds : 0));
    const buffer = context.createBuffer(1, samples.length, speechRate);
    buffer.copyToChannel(samples, 0);
    const source = context.createBufferSource();
    source.buffer = buffer;
    source.connect(loudspeaker);
    source.start(start);
    this.end = start + buffer.duration;
    return start;
  }

  /** Resolves when the clock has come there, or the queue is closed; fails when the clock stands still. */
  async reached(time: number): Promise<void> {
    const { context } = this.#output;
    let still = 0;
    while (!this.#closed && context.currentTime < time) {
      const before = context.currentTime;
      const step = Math.min(1000, Math.max(10, (time - before) * 1000));
      await pause(step);
      // A phone call stops the timers as well: however late they come, only their own time counts.
      still = context.currentTime > before ? 0 : still + step;
      if (still > patience.standstill) throw new Error("Playback stopped responding. Please try again.");
    }
  }

  readonly close = (): void => {
    if (this.#closed) return;
    this.#closed = true;
    this.#output.close().catch(() => {});
  };
}
