import { Worker } from "node:worker_threads";

type Waiting<Answer> = { resolve(answer: Answer): void; reject(error: unknown): void };

/**
 * A thread that does one order after another. It starts with the first, never keeps the process alive, and a new one takes
 * the place of one that broke. Node runs its file as it is, so that imports nothing of ours; it answers each order's `id`
 * with the result, or an `error`.
 */
export class WorkerThread<Order extends object, Answer> {
  readonly #file: URL;
  readonly #waiting = new Map<number, Waiting<Answer>>();
  #worker: Worker | undefined;
  #orders = 0;

  constructor(file: URL) {
    this.#file = file;
  }

  run(order: Order): Promise<Answer> {
    this.#worker ??= this.#start();
    const id = ++this.#orders;
    return new Promise((resolve, reject) => {
      this.#waiting.set(id, { resolve, reject });
      this.#worker?.postMessage({ ...order, id });
    });
  }

  /** Frees its memory once it has nothing to do; the next order starts it again. */
  rest(): void {
    void this.#worker?.terminate();
    this.#worker = undefined;
  }

  #start(): Worker {
    const started = new Worker(this.#file, { execArgv: ["--disable-warning=ExperimentalWarning"] });
    started.on("message", ({ id, error, ...answer }) => {
      const { resolve, reject } = this.#waiting.get(id) ?? {};
      this.#waiting.delete(id);
      if (error) reject?.(error);
      else resolve?.(answer);
    });
    started.on("error", (error) => {
      this.#worker = undefined;
      for (const { reject } of this.#waiting.values()) reject(error);
      this.#waiting.clear();
    });
    started.unref();
    return started;
  }
}
