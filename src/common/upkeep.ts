import { sameItems } from "./remembered";
import { SerialChain } from "./serial-chain";

/** Something that a chat asks for by itself. Nobody waits for it, so its failures are passed over. */
export type Upkeep<View> = {
  /** What it depends on: a change begins it anew. Nothing while it isn't wanted. */
  when(view: View): readonly unknown[] | undefined;
  /** Gets the view with which it began. What comes after `wanted` has become false is not to be shown. */
  run(view: View, wanted: () => boolean): Promise<unknown>;
  /** Repeats it, in milliseconds. */
  every?: (view: View) => number | undefined;
  /** The first run comes only after that time, too. */
  later?: boolean;
  /** It isn't wanted any more. */
  over?(): void;
};

/** Keeps one thing up while it is wanted. Runs never overlap, and a repetition is left out while the last one is out. */
export class UpkeepRunner<View> {
  readonly #upkeep: Upkeep<View>;
  readonly #runs = new SerialChain();
  #reasons: readonly unknown[] | undefined;
  #stop = () => {};

  constructor(upkeep: Upkeep<View>) {
    this.#upkeep = upkeep;
  }

  follow(view: View): void {
    const reasons = this.#upkeep.when(view);
    const before = this.#reasons;
    if (reasons === before || (reasons && before && sameItems(reasons, before))) return;
    this.#reasons = reasons;
    this.#stop();
    if (reasons) this.#start(view);
    else this.#upkeep.over?.();
  }

  close(): void {
    this.#reasons = undefined;
    this.#stop();
  }

  #start(view: View): void {
    const every = this.#upkeep.every?.(view);
    let wanted = true;
    let running = false;
    const run = async () => {
      if (running) return;
      running = true;
      await this.#runs.run(async () => wanted && this.#upkeep.run(view, () => wanted)).catch(() => {});
      running = false;
    };
    const timer = every === undefined ? undefined : setInterval(run, every);
    this.#stop = () => {
      wanted = false;
      clearInterval(timer);
    };
    if (!this.#upkeep.later) void run();
  }
}
