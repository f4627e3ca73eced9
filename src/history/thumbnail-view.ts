/*
 * Takes one history row's picture through loading, loaded and failed, and publishes each step in a
 * store. Each showing takes a ticket from the owner and a lease from the cache. A promise that
 * settles later changes the state only while its ticket is still the newest, so leaving the row
 * silences downloads under way. A retry gives its lease back before it shows the picture again.
 */
import { Store } from "../common/store";
import type { HistoryThumbnailCache, ThumbnailLease } from "./thumbnail-cache";

type ThumbnailState =
  | { status: "loading" }
  | { status: "loaded"; uri: string }
  /** `exhausted` once the one retry has been used. */
  | { status: "failed"; exhausted: boolean };

/** Hands out a ticket for each attempt to show a picture, of which only the newest counts, and allows one retry. */
export class ThumbnailViewOwner {
  #source = "";
  #revision = 0;
  #retries = 0;

  select(source: string): void {
    if (source === this.#source) return;
    this.#source = source;
    this.#revision++;
    this.#retries = 0;
  }

  begin(): number {
    return ++this.#revision;
  }

  current(ticket: number): boolean {
    return ticket === this.#revision;
  }

  leave(ticket: number): void {
    if (this.current(ticket)) this.#revision++;
  }

  claimRetry(ticket: number): boolean {
    if (!this.current(ticket) || this.exhausted) return false;
    this.#retries++;
    return true;
  }

  get exhausted(): boolean {
    return this.#retries > 0;
  }
}

/** One row's claim on a picture. It may try once more after a failure. */
export class ThumbnailView {
  readonly state = new Store<ThumbnailState>({ status: "loading" });
  readonly #cache: Pick<HistoryThumbnailCache, "acquire" | "invalidate">;
  readonly #url: string;
  readonly #owner = new ThumbnailViewOwner();
  /**
   * Matches no ticket before the first show, because select in the constructor has already raised
   * the revision to 1. An early leave or retry therefore does nothing.
   */
  #ticket = 0;
  #lease: ThumbnailLease | undefined;

  constructor(cache: Pick<HistoryThumbnailCache, "acquire" | "invalidate">, url: string) {
    this.#cache = cache;
    this.#url = url;
    this.#owner.select(url);
  }

  readonly show = (): void => {
    this.state.set({ status: "loading" });
    const ticket = this.#owner.begin();
    const lease = this.#cache.acquire(this.#url);
    this.#ticket = ticket;
    // Overwrites the field, so an earlier lease has to be released first, as retry does.
    this.#lease = lease;
    lease.promise.then(
      (uri) => this.#owner.current(ticket) && this.state.set({ status: "loaded", uri }),
      () => this.#owner.current(ticket) && this.#fail(),
    );
  };

  readonly leave = (): void => {
    this.#owner.leave(this.#ticket);
    this.#release();
  };

  /** The file is no picture after all. */
  readonly unreadable = (): void => {
    const shown = this.state.get();
    if (shown.status !== "loaded" || !this.#lease) return;
    this.#cache.invalidate(this.#url, shown.uri);
    this.#fail();
  };

  readonly retry = async (): Promise<void> => {
    const ticket = this.#ticket;
    if (!this.#owner.claimRetry(ticket)) return;
    // Kept here because #release clears the field. The claim above has already used up the retry,
    // so #fail publishes exhausted as true while the cache is asked. A leave during that wait
    // outdates the ticket, and show is then not called.
    const lease = this.#lease;
    this.#release();
    this.#fail();
    const free = await lease?.retry().catch(() => false);
    if (free && this.#owner.current(ticket)) this.show();
  };

  #release(): void {
    this.#lease?.release();
    this.#lease = undefined;
  }

  #fail(): void {
    this.state.set({ status: "failed", exhausted: this.#owner.exhausted });
  }
}
