type Ports = {
  /** Gives the address of a local file with the picture; stops when it is told to. */
  load(url: string, signal: AbortSignal): Promise<string>;
  remove(uri: string): Promise<void>;
};

export type ThumbnailLease = {
  promise: Promise<string>;
  /** True when the picture may be asked for again. */
  retry(): Promise<boolean>;
  release(): void;
};

type Outcome = { promise: Promise<string>; resolve(uri: string): void; reject(error: Error): void };

type Entry = {
  url: string;
  users: number;
  state: "queued" | "loading" | "ready" | "failed";
  controller: AbortController;
  outcome: Outcome;
  used: number;
  uri?: string;
  /** Takes the place of this entry, whose file couldn't be shown. */
  retryOf?: Entry;
};

/**
 * Lends pictures to the rows that show them: one download for each address, a few at a time, and no file goes while
 * somebody looks at it. A result belongs to its entry, not to its address: another entry may have taken its place.
 */
export class HistoryThumbnailCache {
  readonly #ports: Ports;
  readonly #capacity: number;
  readonly #concurrency: number;
  readonly #entries = new Map<string, Entry>();
  /** Replaced while somebody still shows their file. */
  readonly #retired = new Set<Entry>();
  /** Files that couldn't be shown, until they are gone. */
  readonly #invalid = new Set<string>();
  readonly #removals = new Map<string, Promise<void>>();
  readonly #loads = new Map<string, Promise<void>>();
  #running = 0;
  #clock = 0;

  constructor(ports: Ports, capacity = 32, concurrency = 2) {
    this.#ports = ports;
    this.#capacity = capacity;
    this.#concurrency = concurrency;
  }

  acquire(url: string): ThumbnailLease {
    let entry = this.#entries.get(url);
    if (!entry) {
      this.#makeRoom();
      if (this.#entries.size >= this.#capacity) return busy();
      entry = this.#add(url, "queued");
    }
    const owned = entry;
    owned.users++;
    owned.used = ++this.#clock;
    this.#startLoads();
    let held = true;
    return {
      promise: owned.outcome.promise,
      retry: () => this.retry(url, owned),
      release: () => {
        if (held) this.#leave(owned);
        held = false;
      },
    };
  }

  /** A file that was shown turned out to be no picture. Everybody who asks for it learns so until somebody tries again. */
  invalidate(url: string, uri: string): boolean {
    const entry = this.#entries.get(url);
    if (entry?.uri !== uri || entry.state !== "ready") return false;
    this.#entries.delete(url);
    this.#invalid.add(uri);
    const failed = this.#add(url, "failed");
    failed.retryOf = entry;
    failed.outcome.reject(new Error("Thumbnail could not be decoded"));
    if (entry.users > 0) this.#retired.add(entry);
    else this.#removeQuietly(url, uri);
    return true;
  }

  /** True once the picture may be asked for again; whoever has a lease on it asks for their own. */
  async retry(url: string, owned?: Entry): Promise<boolean> {
    const entry = this.#entries.get(url);
    if (!entry || (owned && entry !== owned && entry.retryOf !== owned)) return true;
    if (entry.users > 0 && entry.state !== "failed") return false;
    this.#entries.delete(url);
    if (entry.uri) await this.#remove(url, entry.uri);
    return true;
  }

  readonly usableFile = (uri: string): boolean => !this.#invalid.has(uri);

  /** Notes the file of a load that is still wanted. */
  readonly reserveFile = (url: string, signal: AbortSignal, uri: string): boolean => {
    const entry = this.#entries.get(url);
    if (entry?.controller.signal !== signal || signal.aborted) return false;
    entry.uri = uri;
    return true;
  };

  /** Whether a file may be deleted to make room. */
  readonly forgetFile = (uri: string): boolean => {
    for (const entry of this.#retired) if (entry.uri === uri) return false;
    for (const entry of this.#entries.values()) {
      if (entry.uri !== uri) continue;
      if (entry.users > 0) return false;
      this.#entries.delete(entry.url);
    }
    return true;
  };

  /** All files are gone: whoever wants a picture again loads it anew. */
  forgetFiles(): void {
    for (const { url, state } of [...this.#entries.values()]) if (state === "ready") this.#entries.delete(url);
  }

  #add(url: string, state: Entry["state"]): Entry {
    const outcome = openOutcome();
    const entry = { url, users: 0, state, controller: new AbortController(), outcome, used: ++this.#clock };
    this.#entries.set(url, entry);
    return entry;
  }

  #leave(entry: Entry): void {
    entry.users--;
    if (entry.users > 0) return;
    if (this.#retired.delete(entry)) {
      if (entry.uri) this.#removeQuietly(entry.url, entry.uri);
    } else if (entry.state === "queued" || entry.state === "loading") {
      if (this.#entries.get(entry.url) === entry) this.#entries.delete(entry.url);
      entry.controller.abort();
      entry.outcome.reject(new Error("Thumbnail owner left"));
    }
  }

  /** Lets the picture go that nobody shows and nobody has asked for longest. */
  #makeRoom(): void {
    if (this.#entries.size < this.#capacity) return;
    const idle = [...this.#entries.values()]
      .filter(({ users, state }) => users === 0 && (state === "ready" || state === "failed"))
      .sort((a, b) => a.used - b.used)[0];
    if (!idle) return;
    this.#entries.delete(idle.url);
    if (idle.uri) this.#removeQuietly(idle.url, idle.uri);
  }

  #remove(url: string, uri: string): Promise<void> {
    const removal = this.#ports.remove(uri).then(() => void this.#invalid.delete(uri));
    this.#removals.set(url, removal);
    const settled = () => {
      if (this.#removals.get(url) === removal) this.#removals.delete(url);
    };
    removal.then(settled, settled);
    return removal;
  }

  #removeQuietly(url: string, uri: string): void {
    this.#remove(url, uri).catch(() => {});
  }

  #startLoads(): void {
    for (const entry of this.#entries.values()) {
      if (this.#running >= this.#concurrency) return;
      if (entry.state !== "queued" || entry.users === 0) continue;
      entry.state = "loading";
      this.#running++;
      const { url } = entry;
      const load = this.#load(entry, this.#loads.get(url));
      this.#loads.set(url, load);
      load.finally(() => {
        if (this.#loads.get(url) === load) this.#loads.delete(url);
        this.#running--;
        this.#startLoads();
      });
    }
  }

  async #load(entry: Entry, earlier: Promise<void> | undefined): Promise<void> {
    const { url, controller, outcome } = entry;
    const wanted = () => !controller.signal.aborted && this.#entries.get(url) === entry;
    try {
      await earlier;
      await Promise.all(this.#removals.values());
      if (controller.signal.aborted) throw new Error("Thumbnail owner left");
      const uri = await this.#ports.load(url, controller.signal);
      if (!wanted()) {
        await this.#remove(url, uri);
        return;
      }
      entry.uri = uri;
      entry.state = "ready";
      outcome.resolve(uri);
    } catch (error) {
      if (this.#entries.get(url) !== entry) return;
      entry.state = "failed";
      outcome.reject(error instanceof Error ? error : new Error("Thumbnail unavailable"));
    }
  }
}

function openOutcome(): Outcome {
  let settle: Omit<Outcome, "promise"> | undefined;
  const promise = new Promise<string>((resolve, reject) => {
    settle = { resolve, reject };
  });
  promise.catch(() => {}); // Nobody may be waiting.
  return { promise, ...settle! };
}

function busy(): ThumbnailLease {
  const promise = Promise.reject(new Error("Thumbnail cache is busy"));
  promise.catch(() => {});
  return { promise, retry: async () => true, release() {} };
}
