import { fork } from "node:child_process";
import { Worker } from "node:worker_threads";

type Message = { id: number; error?: unknown };
type Running = { send(message: object): void; end(): void };
type Listener = { answered(message: Message): void; broken(error: unknown): void };
/** Where the work is done. */
export type Place = (file: URL, listener: Listener) => Running;

type Waiting<Answer> = { resolve(answer: Answer): void; reject(error: unknown): void };

/**
 * Does one order after another beside the backend. It starts with the first, never keeps the backend alive, and a new one
 * takes the place of one that broke. Node runs its file as it is, so that imports nothing of ours; it answers each order's
 * `id` with the result, or an `error`.
 */
export class BackgroundWorker<Order extends object, Answer> {
  readonly #file: URL;
  readonly #place: Place;
  readonly #restsAfter: number | undefined;
  readonly #waiting = new Map<number, Waiting<Answer>>();
  #running: Running | undefined;
  #isReady = false;
  #resting: NodeJS.Timeout | undefined;
  #orders = 0;

  /** Given so many milliseconds, it rests by itself once nobody has needed it for that long. */
  constructor(file: URL, place: Place, restsAfter?: number) {
    this.#file = file;
    this.#place = place;
    this.#restsAfter = restsAfter;
  }

  /** Whether it has started, and answers as fast as it can. */
  get isReady(): boolean {
    return this.#isReady;
  }

  run(order: Order): Promise<Answer> {
    clearTimeout(this.#resting);
    this.#running ??= this.#start();
    const id = ++this.#orders;
    return new Promise((resolve, reject) => {
      this.#waiting.set(id, { resolve, reject });
      this.#running?.send({ ...order, id });
    });
  }

  /** Frees its memory; the next order starts it again. Whoever still waits for an answer gets none. */
  rest(): void {
    this.#running?.end();
    this.#over(new Error("The work was ended"));
  }

  #start(): Running {
    const started: Running = this.#place(this.#file, {
      answered: ({ id, error, ...answer }) => {
        if (this.#running !== started) return;
        const { resolve, reject } = this.#waiting.get(id) ?? {};
        this.#waiting.delete(id);
        this.#isReady = true;
        if (this.#waiting.size === 0 && this.#restsAfter !== undefined)
          this.#resting = setTimeout(() => this.rest(), this.#restsAfter).unref();
        if (error) reject?.(error);
        else resolve?.(answer as Answer);
      },
      broken: (error) => this.#running === started && this.#over(error),
    });
    return started;
  }

  #over(error: unknown): void {
    this.#running = undefined;
    this.#isReady = false;
    for (const { reject } of this.#waiting.values()) reject(error);
    this.#waiting.clear();
  }
}

export const inThread: Place = (file, { answered, broken }) => {
  const thread = new Worker(file, { execArgv: ["--disable-warning=ExperimentalWarning"] });
  thread.on("message", answered).on("error", broken).unref();
  return { send: (message) => thread.postMessage(message), end: () => void thread.terminate() };
};

/** For what takes much memory: a thread that has ended keeps up to half of it. */
export const inProcess: Place = (file, { answered, broken }) => {
  const process = fork(file, {
    execArgv: [],
    serialization: "advanced",
    stdio: ["ignore", "ignore", "ignore", "ipc"],
  });
  process
    .on("message", answered)
    .on("error", broken)
    .on("exit", () => broken(new Error("The process ended")))
    .unref();
  process.channel?.unref();
  return { send: (message) => process.send(message, () => {}), end: () => process.kill("SIGKILL") };
};
