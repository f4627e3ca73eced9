import { Worker } from "node:worker_threads";
import type { FliteOrder } from "./flite-worker";

export type FliteAnswer = { wav: Uint8Array; printed: string };

type Waiting = { resolve(answer: FliteAnswer): void; reject(error: unknown): void };

/**
 * A thread with the speech synthesiser, which does one order after another. It starts with the first, never keeps the
 * process alive, and a new one takes the place of one that broke.
 */
export class FliteThread {
  readonly #waiting = new Map<number, Waiting>();
  #worker: Worker | undefined;
  #orders = 0;

  run(args: readonly string[], text = ""): Promise<FliteAnswer> {
    this.#worker ??= this.#start();
    const order: FliteOrder = { id: ++this.#orders, args, text };
    return new Promise((resolve, reject) => {
      this.#waiting.set(order.id, { resolve, reject });
      this.#worker?.postMessage(order);
    });
  }

  /** Frees its memory once it has nothing to do; the next order starts it again. */
  rest(): void {
    void this.#worker?.terminate();
    this.#worker = undefined;
  }

  #start(): Worker {
    const started = new Worker(new URL("./flite-worker.ts", import.meta.url), {
      execArgv: ["--disable-warning=ExperimentalWarning"],
    });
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
