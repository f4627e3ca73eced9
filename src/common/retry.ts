import { pause } from "./pause";

export type RetryOptions = {
  /** One pause before each further try: two pauses make three tries. */
  pauses?: readonly number[];
  retryable?: (error: unknown) => boolean;
  /** Runs before every try; what it throws ends the retries. */
  beforeTry?: () => void;
  wait?: (milliseconds: number) => Promise<void>;
};

/** Tries a few times and fails with the last failure. */
export async function retry<T>(work: () => Promise<T>, options: RetryOptions = {}): Promise<T> {
  const { pauses = [250, 500], retryable = () => true, beforeTry, wait = pause } = options;
  for (let attempt = 0; ; attempt++) {
    beforeTry?.();
    try {
      return await work();
    } catch (error) {
      const next = pauses[attempt];
      if (next === undefined || !retryable(error)) throw error;
      await wait(next);
    }
  }
}
