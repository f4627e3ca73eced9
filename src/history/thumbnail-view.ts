import { type Latest, LatestOnly } from "../common/latest-only";
import { Store } from "../common/store";
import type { HistoryThumbnailCache, ThumbnailLease } from "./thumbnail-cache";

type ThumbnailState =
  | { status: "loading" }
  | { status: "loaded"; uri: string }
  /** `exhausted` once the one retry has been used. */
  | { status: "failed"; exhausted: boolean };

/** One row's claim on a picture. It may try once more after a failure. */
export class ThumbnailView {
  readonly state = new Store<ThumbnailState>({ status: "loading" });
  readonly #cache: Pick<HistoryThumbnailCache, "acquire" | "invalidate">;
  readonly #url: string;
  readonly #attempts = new LatestOnly();
  #attempt: Latest | undefined;
  #lease: ThumbnailLease | undefined;
  #retried = false;

  constructor(cache: Pick<HistoryThumbnailCache, "acquire" | "invalidate">, url: string) {
    this.#cache = cache;
    this.#url = url;
  }

  readonly show = (): void => {
    this.state.set({ status: "loading" });
    const attempt = this.#attempts.begin();
    const lease = this.#cache.acquire(this.#url);
    this.#attempt = attempt;
    this.#lease = lease;
    lease.promise.then(
      (uri) => attempt.current() && this.state.set({ status: "loaded", uri }),
      () => attempt.current() && this.#fail(),
    );
  };

  readonly leave = (): void => {
    this.#attempts.cancel();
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
    const attempt = this.#attempt;
    if (!attempt?.current() || this.#retried) return;
    this.#retried = true;
    const lease = this.#lease;
    this.#release();
    this.#fail();
    const free = await lease?.retry().catch(() => false);
    if (free && attempt.current()) this.show();
  };

  #release(): void {
    this.#lease?.release();
    this.#lease = undefined;
  }

  #fail(): void {
    this.state.set({ status: "failed", exhausted: this.#retried });
  }
}
