import { vi } from "vitest";

export const pass = (seconds: number) => vi.advanceTimersByTimeAsync(seconds * 1000);

/** Calls "method argument" after "method argument"; a number lets seconds pass. */
export async function play(target: object, steps: readonly (string | number)[]) {
  for (const step of steps) {
    if (typeof step === "number") {
      await pass(step);
    } else {
      const [method = "", argument] = step.split(" ");
      (target as Record<string, (argument?: string) => void>)[method]?.(argument);
    }
  }
}
