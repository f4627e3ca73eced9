import { freeChatDay } from "../../../learning/local-day";

/** The day that a free-chat session belongs to, and the server's clock (epoch ms) when it said so. */
export type FreeChatCalendar = { day: string; timeZone: string; serverNow: number };

type RolloverPort = {
  /** The server's time in epoch milliseconds. */
  now(): number;
  /** The connection and its conversation are still the ones on screen. */
  current(): boolean;
  rotate(): void;
};

/**
 * Moves a conversation on to the new day: once, at the first quiet moment after midnight, when every turn of the
 * connection has been saved.
 */
export class FreeChatRollover {
  readonly #calendar: FreeChatCalendar;
  readonly #port: RolloverPort;
  readonly #acknowledged = new Set<string>();
  #watch: ReturnType<typeof setInterval> | undefined;
  #ready = false;
  #unsaved = 0;
  #stopped = false;
  #checking = false;
  #rotating = false;

  constructor(calendar: FreeChatCalendar, port: RolloverPort) {
    this.#calendar = calendar;
    this.#port = port;
  }

  start(): void {
    if (this.#stopped || this.#watch) return;
    this.#watch = setInterval(() => this.#check(), 10_000);
    this.#check();
  }

  /** Follows the connection's status. */
  phase(status: string): void {
    this.#ready = status === "ready";
    this.#check();
  }

  /** Asked before a learner's turn begins: false when the new day comes first. */
  input(): boolean {
    if (this.#stopped || this.#rotating || !this.#port.current()) return false;
    if (this.#due()) {
      this.#check();
      return false;
    }
    this.#ready = false;
    return true;
  }

  submitted(): void {
    if (this.#stopped) return;
    this.#unsaved++;
    this.#ready = false;
  }

  /** The turn is saved, or it ended with nothing to save. */
  acknowledged(requestId: string): void {
    if (this.#stopped || this.#acknowledged.has(requestId)) return;
    this.#acknowledged.add(requestId);
    this.#unsaved = Math.max(0, this.#unsaved - 1);
    this.#check();
  }

  stop(): void {
    this.#stopped = true;
    clearInterval(this.#watch);
  }

  #due(): boolean {
    return freeChatDay(new Date(this.#port.now()), this.#calendar.timeZone) !== this.#calendar.day;
  }

  #quiet(): boolean {
    const idle = !this.#stopped && !this.#rotating && this.#ready && this.#unsaved === 0;
    return idle && this.#port.current() && this.#due();
  }

  /** Looks twice: between the end of a take and its submission the connection is ready for a moment. */
  #check(): void {
    if (this.#checking || !this.#quiet()) return;
    this.#checking = true;
    queueMicrotask(() => {
      this.#checking = false;
      if (!this.#quiet()) return;
      this.#rotating = true;
      this.#port.rotate();
    });
  }
}
