import { pause } from "./pause";

export type PollOptions = {
  attempts: number;
  every: number;
  wait?: (milliseconds: number) => Promise<void>;
};

/** Asks at once and then at every interval; true as soon as `ready` is, false when the attempts are used up. */
export async function pollUntil(ready: () => boolean | Promise<boolean>, options: PollOptions): Promise<boolean> {
  const { attempts, every, wait = pause } = options;
  for (let attempt = 0; attempt < attempts; attempt++) {
    if (attempt > 0) await wait(every);
    if (await ready()) return true;
  }
  return false;
}
