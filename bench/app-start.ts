/*
 * Measures five times, each in a page of its own, how long the sign-in screen takes to be ready:
 * on the first visit, and again after a reload that can use what the first one cached.
 */
import type { Page } from "playwright";
import { openStage } from "../journeys/stage";

export const title = "Time until the sign-in screen stands behind its cover, in a browser, median of 5";

export async function run(): Promise<string[]> {
  await using stage = await openStage();
  const empty: number[] = [];
  const warm: number[] = [];
  for (let time = 0; time < 5; time++) {
    const page = await stage.open();
    empty.push(await readyAfter(page));
    await page.reload();
    warm.push(await readyAfter(page));
    await page.close();
  }
  return [`empty cache  ${median(empty)} ms`, `warm cache   ${median(warm)} ms`];
}

/** Milliseconds from the navigation until the screen was laid out. */
async function readyAfter(page: Page): Promise<number> {
  await page.getByRole("button", { name: "Sign in with email" }).waitFor();
  // This clock starts anew with each navigation, so a reload is timed from its own beginning.
  return page.evaluate(() => performance.now());
}

/**
 * Sorts the given list in place; of five times it takes the one at index 2.
 */
function median(times: number[]): number {
  return Math.round(times.sort((one, other) => one - other)[Math.floor(times.length / 2)] ?? 0);
}
