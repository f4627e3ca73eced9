import { readFileSync } from "node:fs";
import type { HeardTime } from "../mouth/word-times";

/** Made by `scripts/time-readings.ts`. */
export const timesFile = new URL("word-times.txt", import.meta.url);

/** In hundredths of a second, how long each word is heard; behind a "+", how long nobody speaks before the next one. */
export function written(times: readonly HeardTime[]): string {
  let passed = 0;
  return times
    .flatMap(({ start, end }) => {
      const [from, to] = [Math.round(start * 100), Math.round(end * 100)];
      const silence = from - passed;
      passed = to;
      return [...(silence > 0 ? [`+${silence}`] : []), to - from];
    })
    .join(" ");
}

export function readTimes(text: string): HeardTime[] {
  let passed = 0;
  return text.split(" ").flatMap((part) => {
    const start = passed;
    passed += Number(part);
    return part.startsWith("+") ? [] : [{ start: start / 100, end: passed / 100 }];
  });
}

/** When the words of each reading are heard, by its name: so a text needn't wait until it has been read aloud. */
export const knownTimes: ReadonlyMap<string, string> = new Map(
  readFileSync(timesFile, "utf8")
    .trimEnd()
    .split("\n")
    .map((line) => line.split(": ") as [string, string]),
);
