import { SingleFlight } from "../../../common/single-flight";

/**
 * The id of one attempt to open a free-chat connection. An attempt that the backend was asked for and that never opened
 * is cancelled there; until that is confirmed, every further `stop` tries again.
 */
export class FreeChatVoiceHandshake {
  readonly #id: string;
  readonly #cancel: (id: string) => Promise<unknown>;
  readonly #cancellation = new SingleFlight<void>();
  #requested = false;
  #ready = false;
  #stopped = false;
  #cancelled = false;

  constructor(id: string, cancel: (id: string) => Promise<unknown>) {
    this.#id = id;
    this.#cancel = cancel;
  }

  get id(): string {
    return this.#id;
  }

  /** Gives the id to the connect request. */
  begin(): string {
    if (this.#stopped) throw new Error("Voice connection was stopped before it started");
    this.#requested = true;
    return this.#id;
  }

  /** The data channel opened; false when that came too late. */
  connected(): boolean {
    if (!this.#stopped) this.#ready = true;
    return !this.#stopped;
  }

  get needsCancellation(): boolean {
    return this.#requested && !this.#ready && !this.#cancelled;
  }

  stop(): Promise<void> {
    this.#stopped = true;
    if (!this.needsCancellation) return Promise.resolve();
    return this.#cancellation.run(async () => {
      await this.#cancel(this.#id);
      this.#cancelled = true;
    });
  }
}

/** The error line after a failed cancellation: the notice never hides another text or speaks of an older connection. */
export function connectionStopNotice(
  currentText: string,
  stopGeneration: number,
  currentGeneration: number,
  connectionActive: boolean,
): string {
  if (currentText || connectionActive || stopGeneration !== currentGeneration) return currentText;
  return "Could not confirm the connection stopped. Reconnect to retry.";
}
