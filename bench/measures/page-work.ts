import type { CDPSession, Page } from "playwright";

/** Lets the browser count what a page costs. */
export async function followWork(page: Page): Promise<CDPSession> {
  const browser = await page.context().newCDPSession(page);
  await browser.send("Performance.enable");
  return browser;
}

/** Seconds for which scripts, styles and layout have kept the page busy. */
export async function busySeconds(browser: CDPSession): Promise<number> {
  const metrics = await metricsOf(browser);
  const busy = metrics.filter(([name]) => /^(Script|Layout|RecalcStyle)Duration$/.test(name));
  return busy.reduce((sum, [, seconds]) => sum + seconds, 0);
}

/** What the page's scripts hold, in bytes. */
export async function heldBytes(browser: CDPSession): Promise<number> {
  await browser.send("HeapProfiler.collectGarbage");
  return new Map(await metricsOf(browser)).get("JSHeapUsedSize") ?? 0;
}

async function metricsOf(browser: CDPSession): Promise<[name: string, value: number][]> {
  const { metrics } = await browser.send("Performance.getMetrics");
  return metrics.map(({ name, value }) => [name, value]);
}
