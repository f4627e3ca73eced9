import { pause } from "./pause";

export type RetryOptions = {
  /** One pause before each further try: two pauses make three tries. */
  pauses?: readonly number[];
  /** No further try begins once so many milliseconds have passed: whoever waits for one that hangs has waited enough. */
  within?: number;
  retryable?: (error: unknown) => boolean;
  /** Runs before every try; what it throws ends the retries. */
  beforeTry?: () => void;
  wait?: (milliseconds: number) => Promise<void>;
};

/** Tries a few times and fails with the last failure. `work` is told how many tries came before. */
export async function retry<T>(work: (earlier: number) => Promise<T>, options: RetryOptions = {}): Promise<T> {
  const {
    pauses = [250, 500],
    within = Number.POSITIVE_INFINITY,
    retryable = () => true,
    beforeTry,
    wait = pause,
  } = options;
  const since = Date.now();
  for (let attempt = 0; ; attempt++) {
    beforeTry?.();
    try {
      return await work(attempt);
    } catch (error) {
      const next = pauses[attempt];
      if (next === undefined || Date.now() - since + next > within || !retryable(error)) throw error;
      await wait(next);
    }
  }
}
