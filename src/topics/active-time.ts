import { currentAccountId } from "../api/learner";
import { SerialChain } from "../common/serial-chain";
import { Store } from "../common/store";
import { appState, onAppState } from "../platform/app-state";
import { keyValueStore } from "../platform/key-value-store";

const tickMs = 1000;
/** A pause between two ticks counts for no more than this. */
const longestStepMs = 2000;
const ticksBetweenSaves = 15;

/** Counts how long the learner really takes part in a conversation. The device keeps the count, so that it goes on later. */
export class ActiveTime {
  /** Milliseconds in the conversation that is followed; 0 until its earlier count has been read. */
  readonly elapsed = new Store(0);
  readonly #accountId: string;
  readonly #storage = new SerialChain();
  #sessionId: string | undefined;
  #loaded = false;
  #counting = false;
  #foreground = true;
  #last = 0;
  #ticks = 0;

  constructor(accountId: string) {
    this.#accountId = accountId;
  }

  /** Returns the function that ends it. */
  start(): () => void {
    this.#foreground = appState() === "active";
    const timer = setInterval(() => this.#tick(), tickMs);
    const stopFollowing = onAppState((state) => {
      this.#step();
      this.#foreground = state === "active";
      this.#save();
    });
    return () => {
      this.follow(undefined, false);
      clearInterval(timer);
      stopFollowing();
    };
  }

  readonly now = () => ({ sessionId: this.#sessionId, activeMilliseconds: this.elapsed.get() });

  /** Says which conversation is on screen, and whether its time counts now. */
  follow(sessionId: string | undefined, counting: boolean): void {
    if (sessionId === this.#sessionId && counting === this.#counting) return;
    this.#step();
    this.#save();
    this.#counting = counting;
    if (sessionId !== this.#sessionId) void this.#load(sessionId);
  }

  async #load(sessionId: string | undefined): Promise<void> {
    this.#sessionId = sessionId;
    this.#loaded = false;
    this.elapsed.set(0);
    if (!sessionId) return;
    const stored = await this.#storage.run(() => keyValueStore.get(this.#key(sessionId))).catch(() => null);
    if (sessionId !== this.#sessionId || this.#loaded) return;
    this.#loaded = true;
    this.#last = Date.now();
    this.elapsed.set(savedActiveTime(stored));
  }

  #tick(): void {
    this.#step();
    if (this.#loaded && this.#counting && this.#foreground && ++this.#ticks % ticksBetweenSaves === 0) this.#save();
  }

  /** Adds what has passed since the last step. */
  #step(): void {
    const now = Date.now();
    const counts = this.#loaded && this.#counting && this.#foreground;
    this.elapsed.set(activeTimeStep(this.elapsed.get(), this.#last, now, counts));
    this.#last = now;
  }

  #save(): void {
    // Whoever has gone leaves nothing behind.
    if (!this.#loaded || !this.#sessionId || currentAccountId() !== this.#accountId) return;
    const key = this.#key(this.#sessionId);
    const elapsed = `${this.elapsed.get()}`;
    this.#storage.run(() => keyValueStore.set(key, elapsed)).catch(() => {});
  }

  #key(sessionId: string): string {
    return `quorvel.active-time.v1:${this.#accountId}:${sessionId}`;
  }
}

export function activeTimeStep(elapsed: number, last: number, now: number, counting: boolean): number {
  return counting ? elapsed + Math.min(longestStepMs, Math.max(0, now - last)) : elapsed;
}

export function savedActiveTime(stored: string | null): number {
  const elapsed = Number(stored);
  return Number.isFinite(elapsed) && elapsed > 0 ? elapsed : 0;
}
